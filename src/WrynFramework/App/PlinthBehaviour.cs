using Anvil;

namespace WrynFramework;

/// <summary>Passes the engine's calls on to plain objects. A listener that fails ends its list for this call, not for the next.</summary>
[TAnvilSingletonName("[App]/Plinth")]
public sealed class PlinthBehaviour : TAnvilSingleton<PlinthBehaviour>, IUpdate, ILateUpdate
{
    const float PhysicsStep = 0.02f;

    Action? m_FixUpdateAction, m_UpdateAction, m_LateUpdateAction, m_AppQuitAction;
    Action<bool>? m_AppPauseAction, m_PanelPauseAction;
    float m_PhysicsTime;
    bool m_Minimised, m_Covered, m_Paused;

    public void AddFixUpdateListener(Action listener) => m_FixUpdateAction += listener;
    public void RemoveFixUpdateListener(Action listener) => m_FixUpdateAction -= listener;
    public void AddUpdateListener(Action listener) => m_UpdateAction += listener;
    public void RemoveUpdateListener(Action listener) => m_UpdateAction -= listener;
    public void AddLateUpdateListener(Action listener) => m_LateUpdateAction += listener;
    public void RemoveLateUpdateListener(Action listener) => m_LateUpdateAction -= listener;
    /// <summary>The listener gets true when the program pauses and false when it goes on.</summary>
    public void AddAppPauseListener(Action<bool> listener) => m_AppPauseAction += listener;
    public void RemoveAppPauseListener(Action<bool> listener) => m_AppPauseAction -= listener;
    /// <summary>Like those for the program, but called after them.</summary>
    public void AddPanelPauseListener(Action<bool> listener) => m_PanelPauseAction += listener;
    public void RemoveAllPanelPauseListener() => m_PanelPauseAction = null;
    public void AddAppQuitListener(Action listener) => m_AppQuitAction += listener;
    public void RemoveAppQuitListener(Action listener) => m_AppQuitAction -= listener;

    /// <summary>
    /// Something else has the whole screen, such as an advertisement, and the program is to pause as when its window is minimised.
    /// Both at once are one pause.
    /// </summary>
    public void SetCovered(bool covered)
    {
        m_Covered = covered;
        TellPause();
    }

    public void Update()
    {
        for (m_PhysicsTime += Stage.Current.Clock.Delta; m_PhysicsTime >= PhysicsStep; m_PhysicsTime -= PhysicsStep)
            Guard(m_FixUpdateAction, "anvil fix update error:");
        Guard(m_UpdateAction, "anvil update error:");
    }

    public void LateUpdate() => Guard(m_LateUpdateAction, "anvil late update error:");

    protected override void OnCreate()
    {
        Stage.Current.PauseChanged += OnPause;
        Stage.Current.QuitStarted += OnQuit;
    }

    protected override void OnDestroy()
    {
        Stage.Current.PauseChanged -= OnPause;
        Stage.Current.QuitStarted -= OnQuit;
    }

    void OnPause(bool paused)
    {
        m_Minimised = paused;
        TellPause();
    }

    void TellPause()
    {
        var paused = m_Minimised || m_Covered;
        if (paused == m_Paused) return;
        m_Paused = paused;
        Guard(() =>
        {
            m_AppPauseAction?.Invoke(paused);
            m_PanelPauseAction?.Invoke(paused);
        }, "anvil pause error:");
    }

    void OnQuit() => Guard(m_AppQuitAction, "anvil quit error:");

    static void Guard(Action? listeners, string error)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception e)
        {
            Journal.Error(error + e.Message);
        }
    }
}
