namespace WrynFramework;

/// <summary>Panels that open one after the other. Only the last is seen; when it closes, the one before comes back.</summary>
public sealed class PanelChain
{
    readonly List<OpenAction> m_Stack = [];

    public AbstractPanel? rootPanel { get; set; }
    public int panelCount => m_Stack.Count;

    /// <param name="masterPanel">The panel that the new one depends on, if any.</param>
    public void Open<E>(E uiID, AbstractPanel? masterPanel, params object[] args) where E : struct
    {
        foreach (var below in m_Stack) below.Hide();
        var action = new OpenAction(EnumEventSystem.ToInt(uiID), masterPanel);
        action.SetParam(args);
        m_Stack.Add(action);
        action.Show();
    }

    public void CloseTopPanel()
    {
        if (m_Stack is not [.., var top]) return;
        m_Stack.Remove(top);
        top.Close();
        if (m_Stack is [.., var next]) next.Show();
    }

    public void CloseRootPanel() => UIMgr.S.ClosePanel(rootPanel);

    /// <summary>One panel of the chain, and how to open it again.</summary>
    public sealed class OpenAction(int uiID, AbstractPanel? masterPanel)
    {
        object[] m_Args = [];
        AbstractPanel? m_Panel;
        bool m_VisibleFlag = true;

        public void SetParam(params object[] args) => m_Args = args;

        public void Show()
        {
            if (m_Panel is not { Alive: true })
                if (masterPanel is null) UIMgr.S.OpenPanel(uiID, OnPanelOpen, m_Args);
                else UIMgr.S.OpenDependPanel(masterPanel.panelID, uiID, OnPanelOpen, m_Args);
            SetVisible(true);
        }

        public void Hide() => SetVisible(false);

        public void Close()
        {
            if (masterPanel is null) UIMgr.S.ClosePanel(m_Panel);
            else if (m_Panel is not null) UIMgr.S.CloseDependPanel(masterPanel.panelID, uiID);
        }

        /// <summary>It may have been hidden while it was loading.</summary>
        public void OnPanelOpen(AbstractPanel panel)
        {
            m_Panel = panel;
            panel.customVisibleFlag = m_VisibleFlag;
        }

        void SetVisible(bool visible)
        {
            m_VisibleFlag = visible;
            if (m_Panel is { Alive: true }) m_Panel.customVisibleFlag = visible;
        }
    }
}
