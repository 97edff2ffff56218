using Anvil;

namespace WrynFramework;

/// <summary>
/// Tells the panels of the back key, which is Escape or a swipe from the left edge. Its owner calls it in each late update.
/// </summary>
public sealed class KeyCodeTracker
{
    const float SwipeWidth = 150;

    readonly KeyCodeEventInfo m_BackKeyDownInfo = new();
    Action? m_DefaultProcessListener;
    bool m_KeyBack, m_HasPressRecord;
    float? m_startPos;

    public KeyCodeTracker() => Stage.Current.KeyPressed += key => m_KeyBack |= key == "Escape";

    /// <summary>What to do when no panel wants the key. It is called for every other press.</summary>
    public void SetDefaultProcessListener(Action? listener) => m_DefaultProcessListener = listener;

    public void LateUpdate()
    {
        if (m_KeyBack) ProcessKeyDown();
        m_KeyBack = false;

        var pointers = Stage.Current.Pointers;
        var x = pointers.Position.X + Stage.Size.X / 2;
        if (pointers.PressedThisFrame) m_startPos = x <= Stage.Size.X / 8 ? x : null;
        else if (pointers.HeldCount == 0 && m_startPos is { } start)
        {
            m_startPos = null;
            if (x >= start + SwipeWidth) ProcessKeyDown();
        }
    }

    void ProcessKeyDown()
    {
        m_BackKeyDownInfo.Reset();
        EnumEventSystem.S.Send(EngineEventID.BackKeyDown, m_BackKeyDownInfo);
        if (m_BackKeyDownInfo.IsProcess()) return;
        m_HasPressRecord = !m_HasPressRecord;
        if (m_HasPressRecord) m_DefaultProcessListener?.Invoke();
    }
}
