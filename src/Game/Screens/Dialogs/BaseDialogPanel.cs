using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The base of all dialogs: dims what lies below, pops in, and pops out when it closes. While it moves it can't be closed, and no button on it
/// answers.
/// </summary>
public abstract class BaseDialogPanel : AbstractPanel
{
    const float OpenTime = 0.33f, CloseTime = 0.2f;

    Action? m_OpenAnimFinish, m_OnCloseAnimStartAction;

    /// <summary>What pops in and out; without it the dialog is there at once.</summary>
    public Node? animRoot { get; set; }
    public bool showAnim { get; set; } = true;

    /// <summary>Pops in or out now.</summary>
    bool m_IsAnim
    {
        get;
        set
        {
            field = value;
            animRoot?.Get<Group>()!.Interactable = !value;
        }
    }

    /// <summary>Runs once, when the dialog has popped in.</summary>
    public void AddAnimOpenAction(Action action) => m_OpenAnimFinish = action;

    /// <summary>Runs once, when the dialog begins to pop out.</summary>
    public void AddAnimStartCloseAction(Action action) => m_OnCloseAnimStartAction = action;

    public override void CloseSelfPanel()
    {
        if (m_IsAnim) return;
        if (animRoot is null || !showAnim)
        {
            DoClose();
            return;
        }
        Take(ref m_OnCloseAnimStartAction)?.Invoke();
        // Only dialogs from the queue are counted: without any, this one is the last.
        if (!UIMgr.S.IsHasDialogOpen() || UIMgr.S.IsOnlyDialog(this)) EnumEventSystem.S.Send(EventID.OnFadeMask);
        m_IsAnim = true;
        Leave();
        animRoot.DoPopAnim(show: false, CloseTime, DoClose);
    }

    public void DoClose()
    {
        m_IsAnim = false;
        base.CloseSelfPanel();
    }

    protected override void OnUIInit()
    {
        base.OnUIInit();
        animRoot?.GetOrAdd<Group>();
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        OpenDependPanel<MaskPanel>(-1, null);
        if (showAnim) OnShow();
    }

    protected virtual void OnShow()
    {
        if (animRoot is null) return;
        m_IsAnim = true;
        animRoot.DoPopAnim(show: true, OpenTime, () =>
        {
            m_IsAnim = false;
            Take(ref m_OpenAnimFinish)?.Invoke();
        });
    }

    protected override void OnClose()
    {
        base.OnClose();
        UIMgr.S.RemoveDialogPanel(this);
        m_OpenAnimFinish = null;
    }

    static Action? Take(ref Action? action)
    {
        var taken = action;
        action = null;
        return taken;
    }
}
