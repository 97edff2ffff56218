/*
 * Brings the many ways of asking for a panel onto one path. Calls by class settle an id in
 * OpenPanelInternal, calls by id go straight to OpenPanel or OpenDependPanel, and both take a
 * record from LoadPanelInfo and hand it to Open. Open notes master, arguments and callback there,
 * then starts loading or marks the stack dirty. The panel itself opens in a later re-sort, so a
 * null answer can mean that it still loads as well as that it was refused.
 */
using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    /// <summary>Opens a screen. Answers the panel when it is there already; else the callback gets it once it is.</summary>
    public T? OpenPanel<T>(params object[] args) where T : AbstractPanel => OpenPanel<T>(PanelType.Auto, null, args);
    public T? OpenPanel<T>(Action<T>? callBack, params object[] args) where T : AbstractPanel => OpenPanel(PanelType.Auto, callBack, args);
    public T? OpenPanel<T>(PanelType panelType, Action<T>? listener, params object[] args) where T : AbstractPanel =>
        OpenPanelInternal(panelType, listener, null, args);

    public T? OpenTopPanel<T>(params object[] args) where T : AbstractPanel => OpenPanel<T>(PanelType.Top, null, args);
    public T? OpenTopPanel<T>(Action<T>? openAction, params object[] args) where T : AbstractPanel => OpenPanel(PanelType.Top, openAction, args);
    public T? OpenBottomPanel<T>(Action<T>? openAction, params object[] args) where T : AbstractPanel => OpenPanel(PanelType.Bottom, openAction, args);

    /// <summary>Opens a screen class with another template than its own.</summary>
    public T? OpenPanelWithName<T>(string customUiName, params object[] args) where T : AbstractPanel =>
        OpenPanelWithName<T>(PanelType.Auto, customUiName, null, args);
    public T? OpenPanelWithName<T>(string customUiName, Action<T>? callBack, params object[] args) where T : AbstractPanel =>
        OpenPanelWithName(PanelType.Auto, customUiName, callBack, args);
    public T? OpenPanelWithName<T>(PanelType panelType, string customUiName, Action<T>? listener, params object[] args) where T : AbstractPanel =>
        OpenPanelInternal(panelType, listener, customUiName, args);

    /// <summary>The same for an async caller: ends with the open panel, or with null when it can't open or was closed before.</summary>
    public Task<T?> OpenPanelAsync<T>(params object[] args) where T : AbstractPanel => OpenAsync<T>(PanelType.Auto, null, args);
    public Task<T?> OpenTopPanelAsync<T>(params object[] args) where T : AbstractPanel => OpenAsync<T>(PanelType.Top, null, args);
    public Task<T?> OpenPanelWithNameAsync<T>(string customUiName, params object[] args) where T : AbstractPanel =>
        OpenAsync<T>(PanelType.Auto, customUiName, args);

    // By id, which is an integer or a value of an enum. An open one gets the new arguments.
    public void OpenPanel<E>(E uiID, params object[] args) where E : struct => OpenPanel(uiID, PanelType.Auto, null, args);
    public AbstractPanel? OpenPanel<E>(E uiID, Action<AbstractPanel>? callBack, params object[] args) where E : struct =>
        OpenPanel(uiID, PanelType.Auto, callBack, args);
    public AbstractPanel? OpenTopPanel<E>(E uiID, Action<AbstractPanel>? callBack, params object[] args) where E : struct =>
        OpenPanel(uiID, PanelType.Top, callBack, args);
    public void OpenBottomPanel<E>(E uiID, Action<AbstractPanel>? callBack, params object[] args) where E : struct =>
        OpenPanel(uiID, PanelType.Bottom, callBack, args);

    public AbstractPanel? OpenPanel<E>(E uiID, PanelType panelType, Action<AbstractPanel>? listener, params object[] args) where E : struct
    {
        if (LoadPanelInfo(EnumEventSystem.ToInt(uiID)) is not { } info) return null;
        // Taken anew at each opening, so a singleton that is open already also moves within its
        // layer.
        info.sortIndex = uiRoot!.RequireNextPanelSortingOrder(panelType);
        return Open(info, info.panelID, 0, listener, args);
    }

    /// <summary>Opens a panel that stands beside another one, its master, and closes with the last master.</summary>
    public void OpenDependPanel<T>(int panelID, Action<T>? callBack, params object[] args) where T : AbstractPanel
    {
        if (TryGetID(typeof(T), out var uiID)) OpenDependPanel(panelID, uiID, Typed(callBack), 1, args);
        else Log.e($"{typeof(T).Name} 没有定义特性也没有通过 OpenPanelWithName 打开过");
    }

    /// <summary>
    /// An int right after the callback binds here as the offset, not as the first panel argument.
    /// When the master isn't open, this overload returns silently, while the one without an offset
    /// reports an error.
    /// </summary>
    public void OpenDependPanel<T>(int panelID, Action<T>? callBack, int sortIndexOffset, params object[] args) where T : AbstractPanel
    {
        if (!TryGetID(typeof(T), out var uiID))
            Journal.Error($"OpenDependPanel Not Find PanelID: {typeof(T).Name}，没有设置特性也没有通过 OpenPanelWithName 打开过");
        else if (FindPanelInfoByPanelID(panelID) is not null) OpenDependPanel(panelID, uiID, Typed(callBack), sortIndexOffset, args);
    }

    public void OpenDependPanel<E>(int panelID, E uiID, Action<AbstractPanel>? callBack, params object[] args) where E : struct =>
        OpenDependPanel(panelID, uiID, callBack, 1, args);

    public void OpenDependPanel<E>(int panelID, E uiID, Action<AbstractPanel>? callBack, int sortIndexOffset, params object[] args) where E : struct
    {
        // The master is checked first because LoadPanelInfo already enters the record among the
        // open ones. No sort index is requested here, unlike in OpenPanel; the offset is stored
        // with the master instead.
        if (FindPanelInfoByPanelID(panelID) is null) Journal.Error($"OpenDependPanel Not Find PanelID:{panelID}");
        else if (LoadPanelInfo(EnumEventSystem.ToInt(uiID)) is { } info) Open(info, panelID, sortIndexOffset, callBack, args);
    }

    /// <summary>Opens the first screen above all others and tells it which one is to follow.</summary>
    public void SwitchWithTransition<T, N>(AbstractPanel panel, params object[] nextArgs) where T : AbstractPanel where N : AbstractPanel
    {
        // Only the first screen opens here. It finds the old panel in args[0], the id of the next
        // screen in args[1] and that screen's own arguments from args[2] on: nextArgs of (7, 8)
        // arrive as [panel, id, 7, 8].
        if (UIInfoConfigAttribute.Of(typeof(N)) is not { } next) return;
        UIDataTable.RegisterTypeToHashID(typeof(N), next.hashID);
        OpenTopPanel<T>([panel, next.hashID, .. nextArgs]);
    }

    T? OpenPanelInternal<T>(PanelType panelType, Action<T>? listener, string? customUiName, object[] args) where T : AbstractPanel
    {
        if (UIInfoConfigAttribute.Of(typeof(T)) is not { } record) return null;
        var uiID = record.hashID;
        if (customUiName is not null)
        {
            // The id comes from the name, so one class can be open under several names. Its data
            // must be in the table before OpenPanel runs, since LoadPanelInfo refuses an id
            // without data.
            uiID = UIDataTable.NameToHash(customUiName);
            UIDataTable.AddPanelData(uiID, customUiName, typeof(T), true, 0);
            record.Mark(uiID);
        }
        // Calls by class use the latest id: after opening a class as "A" and then as "B",
        // ClosePanel<T> closes "B" and leaves "A" open.
        UIDataTable.RegisterTypeToHashID(typeof(T), uiID);

        // A record that is still loading has no panel, fails this match and goes on to OpenPanel.
        // Past this line neither the listener nor the arguments are used; the caller gets the
        // panel as the result.
        if (FindTop(uiID) is not { abstractPanel: T open } top) return OpenPanel(uiID, panelType, Typed(listener), args) as T;
        // An open one only comes to the front.
        top.sortIndex = uiRoot!.RequireNextPanelSortingOrder(panelType);
        top.SetSortingOrderDirty();
        open.ShowSelfPanel();
        SetPanelSortingOrderDirty();
        return open;
    }

    async Task<T?> OpenAsync<T>(PanelType panelType, string? customUiName, object[] args) where T : AbstractPanel
    {
        T? opened = null;
        // A panel that is there already comes back as the result without a callback, so both ways
        // have to be covered.
        if (OpenPanelInternal<T>(panelType, panel => opened = panel, customUiName, args) is { } open) return open;
        TryGetID(typeof(T), out var uiID);
        if (FindTop(uiID) is not { } info) return null;
        // The id is copied because a closed record may go back to the pool and serve another
        // panel. The wait ends when the callback has run or when this id is no longer open, so
        // closing a panel while it loads yields null.
        var panelID = info.panelID;
        await Wait.Until(() => opened is not null || FindPanelInfoByPanelID(panelID) is null);
        return opened;
    }

    /// <summary>
    /// A panel opened for itself is its own master: number 7 gets master 7, and closing it removes
    /// that one. If it was also opened beside panel 3, it stays until master 3 goes too.
    /// </summary>
    AbstractPanel? Open(PanelInfo info, int master, int sortIndexOffset, Action<AbstractPanel>? callBack, object[] args)
    {
        info.AddMaster(master, sortIndexOffset, args);
        info.AddOpenCallback(callBack);
        // A ready record only needs the next re-sort, which calls its OpenPanel.
        if (info.isReady) SetPanelSortingOrderDirty();
        else info.LoadPanelResAsync();
        return info.abstractPanel;
    }

    /// <summary>The record to open a panel of this kind with: a kept one, the open one when there can be only one, or a new one.</summary>
    PanelInfo? LoadPanelInfo(int uiID)
    {
        if (UIDataTable.Get(uiID) is not { } data)
        {
            Journal.Error($"Failed to OpenPanel, Not Find UIData for UIID:{uiID}, Please Register In UI DataTable!");
            return null;
        }
        // Kept records come before the singleton check, the one kept last first. Such a record
        // isn't Set again and so keeps its panelID; only its visible flag is put back, as it may
        // have been hidden when it closed.
        var info = m_CachedPanelList.FindLast(cached => cached.uiID == uiID);
        if (info is not null)
        {
            m_CachedPanelList.Remove(info);
            info.customVisibleFlag = true;
        }
        else if (data.isSingleton && FindTop(uiID) is { } open) return open;
        else
        {
            info = ObjectPool<PanelInfo>.S.Allocate();
            info.Set(uiID, nextPanelID);
        }
        // Map and list must hold the same records, one for lookup by panelID and one for the
        // order, so the list grows only when the map took the id.
        if (!m_ActivePanelInfoMap.TryAdd(info.panelID, info)) Journal.Error("Already Add Panel to Mgr.");
        else m_ActivePanelInfoList.Add(info);
        // Makes the next Update or LateUpdate sort the stack, even if nobody marks the order
        // dirty.
        m_IsPanelInfoListChange = true;
        return info;
    }

    /// <summary>
    /// A missing callback stays null, and a panel of another class is passed over without a call.
    /// </summary>
    static Action<AbstractPanel>? Typed<T>(Action<T>? callBack) where T : AbstractPanel =>
        callBack is null ? null : panel => { if (panel is T typed) callBack(typed); };
}
