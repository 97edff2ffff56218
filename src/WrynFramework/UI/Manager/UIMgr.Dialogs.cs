namespace WrynFramework;

public sealed partial class UIMgr
{
    readonly List<AbstractPanel> m_DialogPanels = [];
    readonly Queue<OpenDialogCommand> m_OpenDialogCommands = new();
    OpenDialogCommand? m_DoingCommand;

    /// <summary>Shows a dialog when those asked for before have closed. One that waits already isn't queued twice.</summary>
    public T? OpenDialogPanel<T>(params object[] args) where T : AbstractPanel => OpenDialogPanel<T>(DialogShowType.Normal, true, null, args);

    public T? OpenDialogPanel<T>(DialogShowType showType, bool showAnim, Action<T>? openAction, params object[] args) where T : AbstractPanel
    {
        if (!TryGetID(typeof(T), out var uiID)) return null;
        if (showType == DialogShowType.Normal) return OpenDialogPanel(uiID, showType, showAnim, Typed(openAction), args) as T;
        return OpenDialogPanel(uiID, showType, showAnim, panel =>
        {
            m_DialogPanels.Add(panel);
            if (panel is T typed) openAction?.Invoke(typed);
        }, args) as T;
    }

    public AbstractPanel? OpenDialogPanel<E>(E uiID, DialogShowType showType, bool showAnim, Action<AbstractPanel>? openAction, params object[] args)
        where E : struct
    {
        var id = EnumEventSystem.ToInt(uiID);
        switch (showType)
        {
            case DialogShowType.ShowNew: return OpenPanel(id, openAction, args);
            case DialogShowType.Normal when !m_OpenDialogCommands.Any(waiting => waiting.uiId == id):
                m_OpenDialogCommands.Enqueue(new(id, showAnim, openAction, args));
                return TryDoCommand();
            default: return null;
        }
    }

    public AbstractPanel? TryDoCommand()
    {
        while (m_DoingCommand is null && m_OpenDialogCommands.TryDequeue(out var command))
        {
            m_DoingCommand = command;
            var panel = OpenPanel(command.uiId, opened =>
            {
                m_DialogPanels.Add(opened);
                command.openAction?.Invoke(opened);
            }, command.args);
            if (m_DoingCommand != command || FindTop(command.uiId) is not null) return panel;
            // There is no such dialog: on to the next one.
            m_DoingCommand = null;
        }
        return null;
    }

    public void OnDialogPanelClose()
    {
        m_DoingCommand = null;
        TryDoCommand();
    }

    public void RemoveDialogPanel(AbstractPanel panel) => m_DialogPanels.Remove(panel);

    public bool IsOnlyDialog(AbstractPanel panel) => m_DialogPanels is [var only] && only == panel;

    public bool IsHasDialogOpen() => m_DialogPanels.Count > 0;

    /// <summary>Forgets the dialogs that wait. Open ones stay.</summary>
    public void ClearAllDialogPanel()
    {
        m_OpenDialogCommands.Clear();
        m_DoingCommand = null;
    }

    /// <summary>Goes on to the next dialog when the present one has gone, in whatever way: maybe before it was there.</summary>
    void CheckDialogGone()
    {
        m_DialogPanels.RemoveAll(static panel => !panel.Alive);
        if (m_DoingCommand is { } present && FindTop(present.uiId) is null) OnDialogPanelClose();
    }

    /// <summary>Offers the back key to the open panels from the top down.</summary>
    void OnBackKeyDownEvent(int key, object[] args)
    {
        if (args is not [KeyCodeEventInfo info, ..]) return;
        foreach (var each in TopDown())
        {
            if (each.abstractPanel is not { } panel) continue;
            var result = panel.OnBackKeyDown();
            if (result.HasFlag(BackKeyCodeResult.PROCESS)) info.Process();
            if (result.HasFlag(BackKeyCodeResult.BLOCK)) break;
        }
    }
}
