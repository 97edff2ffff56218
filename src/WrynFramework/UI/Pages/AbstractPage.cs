using Anvil;

namespace WrynFramework;

/// <summary>
/// The base of all that the panel manager shows: a whole panel, or a page inside one. A panel and its pages open, close and
/// refresh together.
/// </summary>
public abstract class AbstractPage : AbstractUIElement
{
    int m_PanelID = -1;
    EventRegister? m_EventRegisterHelper;
    ResLoader? m_GlobalResLoader;

    /// <summary>The page around this one; none for a panel.</summary>
    [NotAuthored] public AbstractPage? parentPage { get; set; }

    /// <summary>The id of the panel that this page is or belongs to.</summary>
    [NotAuthored] public int panelID { get => GetParentPanelID(); set => m_PanelID = value; }

    /// <summary>The kind of the page.</summary>
    [NotAuthored] public int uiID { get; set; }

    public string uiName => UIDataTable.Get(uiID)?.name ?? "";
    public bool hasOpen { get; private set; }
    public PanelEventLogType panelEventLogType { get; set; }

    public int GetParentPanelID()
    {
        var page = this;
        while (page.parentPage is { } outer) page = outer;
        return page.m_PanelID;
    }

    public virtual void CloseSelfPanel() => SendViewEvent(ViewEvent.Action_ClosePanel);
    public void HideSelfPanel() => SendViewEvent(ViewEvent.Action_HidePanel);
    public void ShowSelfPanel() => SendViewEvent(ViewEvent.Action_ShowPanel);

    /// <summary>Tells the panel and all its pages.</summary>
    public void SendViewEvent(ViewEvent key, params object[] args) => UIMgr.S.uiEventSystem.Send(GetParentPanelID(), key, args);

    public void OpenPage()
    {
        if (hasOpen) return;
        hasOpen = true;
        OnOpen();
        if (parentPage is null) UIMgr.S.LogPanelOpen(uiName, panelEventLogType);
    }

    public void ClosePage()
    {
        if (!hasOpen) return;
        hasOpen = false;
        UnRegisterAllEvent();
        OnClose();
        if (parentPage is null) UIMgr.S.LogPanelClose(uiName, panelEventLogType);
        if (UIDataTable.IsNeedRefreshHomePanel(uiID)) EnumEventSystem.S.Send(EngineEventID.OnPanelUpdate);
    }

    /// <summary>Listens on the global bus until the page closes.</summary>
    public void RegisterEvent<T>(T key, OnEvent callback) where T : struct
    {
        if (m_EventRegisterHelper is null)
        {
            m_EventRegisterHelper = ObjectPool<EventRegister>.S.Allocate();
            m_EventRegisterHelper.eventSystem = EnumEventSystem.S;
        }
        m_EventRegisterHelper.Register(key, callback);
    }

    public void UnRegisterAllEvent()
    {
        ObjectPool<EventRegister>.S.Recycle(m_EventRegisterHelper);
        m_EventRegisterHelper = null;
    }

    /// <summary>Loads a resource now. The page holds it until it is destroyed.</summary>
    public object? LoadPageRes(string resName) => (m_GlobalResLoader ??= ResLoader.Allocate("AbstractPage")).LoadSync(resName);

    public Picture? FindSprite(string spriteName)
    {
        if (LoadPageRes(spriteName) is Picture sprite) return sprite;
        Log.e($"Not Find Sprite:{spriteName}");
        return null;
    }

    public void ReleasePageRes(string resName) => m_GlobalResLoader?.ReleaseRes(resName);

    public void ReleaseAllGlobalRes()
    {
        m_GlobalResLoader?.Recycle2Cache();
        m_GlobalResLoader = null;
    }

    public void SendEvent<T>(T key, params object[] args) where T : struct => EnumEventSystem.S.Send(key, args);

    /// <summary>Opens a panel beside this one, which closes with it.</summary>
    public void OpenDependPanel<T>(params object[] args) where T : AbstractPanel => UIMgr.S.OpenDependPanel<T>(panelID, null, args);
    public void OpenDependPanel<T>(Action<T>? callBack, params object[] args) where T : AbstractPanel =>
        UIMgr.S.OpenDependPanel(panelID, callBack, args);
    /// <param name="sortIndexOffset">Where it stands, seen from this one: -1 right below.</param>
    public void OpenDependPanel<T>(int sortIndexOffset, Action<T>? callBack, params object[] args) where T : AbstractPanel =>
        UIMgr.S.OpenDependPanel(panelID, callBack, sortIndexOffset, args);
    public void OpenDependPanel<E>(E uiID, Action<AbstractPanel>? callBack, params object[] args) where E : struct, Enum =>
        UIMgr.S.OpenDependPanel(panelID, uiID, callBack, args);
    public void OpenDependPanel<E>(E uiID, int sortIndexOffset, params object[] args) where E : struct, Enum =>
        UIMgr.S.OpenDependPanel(panelID, uiID, null, sortIndexOffset, args);

    public void CloseDependPanel<T>() where T : AbstractPanel => UIMgr.S.CloseDependPanel<T>(panelID);
    public void CloseDependPanel<E>(E uiID) where E : struct => UIMgr.S.CloseDependPanel(panelID, uiID);

    public AbstractPage? GetPage<E>(E uiID) where E : struct => UIMgr.S.FindPanelPage(panelID, uiID);

    /// <summary>Puts another page into this one's panel.</summary>
    /// <param name="singleton">Whether a second call gets the same page.</param>
    public void AttachPage<E>(E uiID, Node parent, Action<AbstractPage>? listener = null, bool singleton = true) where E : struct =>
        UIMgr.S.AttachPage(panelID, uiID, parent, listener, singleton);

    /// <summary>Sets what the page needs of its template; by default the bound fields. Runs once, before <see cref="OnUIInit"/>.</summary>
    protected virtual void AutoUIInit() => UIBinding.Bind(this);

    /// <summary>Runs once, when the page first wakes.</summary>
    protected virtual void OnUIInit() { }
    protected virtual void OnOpen() { }
    protected virtual void OnClose() { }
    protected virtual void BeforeDestroy() { }
    protected virtual void OnSortingLayerUpdate() { }
    protected virtual void OnParamUpdate() { }
    protected virtual void OnViewEvent(ViewEvent e, object[] args) { }

    protected sealed override void OnCreate()
    {
        Journal.Guard(AutoUIInit, $"{Node.Name}auto init UI failed");
        if (GetParentPanelID() is > 0 and var id) UIMgr.S.uiEventSystem.Register(id, OnParentPanelEvent);
        OnUIInit();
    }

    protected sealed override void OnDestroy()
    {
        ClosePage();
        if (GetParentPanelID() is > 0 and var id) UIMgr.S.uiEventSystem.UnRegister(id, OnParentPanelEvent);
        BeforeDestroy();
        ReleaseAllGlobalRes();
        parentPage = null;
    }

    void OnParentPanelEvent(int key, object[] args)
    {
        if (args is not [ViewEvent e, .. var rest]) return;
        switch (e)
        {
            case ViewEvent.OnPanelOpen: OpenPage(); break;
            case ViewEvent.OnPanelClose: ClosePage(); break;
            case ViewEvent.OnParamUpdate: OnParamUpdate(); break;
            case ViewEvent.OnSortingLayerUpdate: OnSortingLayerUpdate(); break;
        }
        OnViewEvent(e, rest);
    }
}
