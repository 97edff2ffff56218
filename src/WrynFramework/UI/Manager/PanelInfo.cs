using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>
/// One panel that is open, or closed and kept for reuse: who wants it open, where it stands, and the panel once it is loaded.
/// It is shown for the highest of those who want it, its masters.
/// </summary>
public sealed partial class PanelInfo : ICacheAble
{
    const int None = -1;

    readonly List<OpenParam> m_OpenInfoList = [];
    AbstractPanel? m_Panel;
    int m_SortIndex = None;
    Vector3 m_DefaultPos;
    Action<AbstractPanel>? m_OpenListeners;
    bool m_CustomVisibleFlag = true;

    public int panelID { get; private set; } = None;
    public int uiID { get; private set; } = None;
    /// <summary>The master the panel is to be shown for; below 0 when nobody wants it any more.</summary>
    public int nextMaster { get; private set; } = None;
    /// <summary>The master whose wish the panel was last opened with.</summary>
    public int currentMaster { get; private set; } = None;
    public ePanelState state { get; private set; }
    /// <summary>Makes the next re-sort show or hide the panel anew, even if nothing changed.</summary>
    public bool isStateDirty { get; set; }
    public bool cacheFlag { get; set; }

    public bool isReady => m_Panel is not null;
    public int sortOrder => m_Panel?.sortOrder ?? 0;
    public int maxSortingOrder => m_Panel?.maxSortingOrder ?? None;
    public PanelHideMask hideMask => m_Panel is { } panel && m_CustomVisibleFlag ? panel.hideMask : PanelHideMask.None;

    public AbstractPanel? abstractPanel
    {
        get => m_Panel;
        set
        {
            m_Panel = value;
            if (value is null) return;
            (value.panelID, value.uiID) = (panelID, uiID);
            m_DefaultPos = value.Node.LocalPosition;
        }
    }

    /// <summary>Where the panel stands in the stack. A panel class may fix its own place.</summary>
    public int sortIndex
    {
        get => m_Panel is { sortIndex: > 0 } fixedPanel ? fixedPanel.sortIndex : m_SortIndex;
        set => m_SortIndex = value;
    }

    public bool customVisibleFlag
    {
        get => m_CustomVisibleFlag;
        set
        {
            m_CustomVisibleFlag = value;
            if (m_Panel is not null) m_Panel.customVisibleFlag = value;
        }
    }

    public void Set(int uiID, int panelID) => (this.uiID, this.panelID) = (uiID, panelID);

    public void SetSortingOrderDirty() => m_Panel?.SetSortingOrderDirty();

    /// <summary>Calls back with the panel: at once when it is there, else when it opens.</summary>
    public void AddOpenCallback(Action<AbstractPanel>? callBack)
    {
        if (m_Panel is { } panel) callBack?.Invoke(panel);
        else m_OpenListeners += callBack;
    }

    public void AddMaster(int master, int sortIndexOffset, object[] args)
    {
        if (master <= 0) return;
        RemoveOpenInfo(master);
        m_OpenInfoList.Add(ObjectPool<OpenParam>.S.Allocate().Set(master, sortIndexOffset, args));
        SelectNextMaster();
    }

    public void RemoveMaster(int master)
    {
        if (master <= 0) return;
        if (master == panelID && currentMaster > 0 && currentMaster != panelID) RemoveOpenInfo(currentMaster);
        RemoveOpenInfo(master);
        if (master == nextMaster || master == panelID) SelectNextMaster();
    }

    /// <summary>Stands by its master, which may have come to the front meanwhile.</summary>
    public void FollowMaster()
    {
        if (nextMaster > 0 && nextMaster != panelID && UIMgr.S.FindPanelInfoByPanelID(nextMaster) is { } master)
            m_SortIndex = master.sortIndex + FindOpenInfo(nextMaster)!.SortIndexOffset;
    }

    /// <summary>Opens the panel when someone new wants it and it is ready to be seen.</summary>
    public void OpenPanel()
    {
        if (nextMaster == currentMaster) return;
        if (nextMaster < 0) { currentMaster = None; return; }
        if (m_Panel is not { Node.Active: true } panel) return;

        currentMaster = nextMaster;
        if (FindOpenInfo(nextMaster) is not { } request)
        {
            nextMaster = currentMaster = None;
            return;
        }
        var args = request.Args;
        try
        {
            var listeners = m_OpenListeners;
            m_OpenListeners = null;
            // Each may close it, or ask for it anew.
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
                if (m_Panel == panel && nextMaster > 0) listener(panel);
            if (m_Panel == panel && currentMaster > 0) panel.OnPanelOpen(false, args);
        }
        catch (Exception e)
        {
            // The panels above must open all the same.
            Journal.Exception(e, $"Opening '{panel.Node.Name}'");
        }
        Log.Log_FrameWork($"打开界面: {panel.Node.Name}");
    }

    /// <summary>Shows the panel, with or without input, or parks it beside the screen. It stays awake there.</summary>
    public void SetActive(bool visible, bool interactive)
    {
        if (m_Panel is not { } panel) return;
        var wanted = !visible || !m_CustomVisibleFlag ? ePanelState.UnVisible
            : interactive ? ePanelState.Interactive : ePanelState.OnlyVisible;
        if (wanted == state && !isStateDirty) return;
        (state, isStateDirty) = (wanted, false);

        var node = panel.Node;
        var root = UIMgr.S.uiRoot!;
        if (wanted == ePanelState.UnVisible)
        {
            // One that was never shown sleeps on.
            if (!node.Active) return;
            node.Layer = LayerDefine.LAYER_HIDE_UI;
            node.LocalPosition = root.RequireNextFreePos();
            panel.OnBecomeHide();
            return;
        }
        node.Active = true;
        node.Layer = LayerDefine.LAYER_UI;
        UITools.SetGraphicRaycasterState(node, interactive);
        root.ReleaseFreePos(node.LocalPosition);
        node.LocalPosition = m_DefaultPos;
        panel.OnBecomeVisible();
    }

    /// <summary>Runs the panel's close step and destroys it.</summary>
    internal void DestroyPanel()
    {
        if (m_Panel is not { } panel) return;
        panel.OnPanelClose(false);
        panel.Node.Destroy();
        m_Panel = null;
    }

    public void OnCacheReset()
    {
        m_ResLoader?.Recycle2Cache();
        m_ResLoader = null;
        m_PageWrapList.Clear();
        m_Panel = null;
        m_OpenListeners = null;
        foreach (var request in m_OpenInfoList) ObjectPool<OpenParam>.S.Recycle(request);
        m_OpenInfoList.Clear();
        panelID = uiID = nextMaster = currentMaster = m_SortIndex = None;
        state = ePanelState.UnInit;
        isStateDirty = false;
        m_CustomVisibleFlag = true;
    }

    void SelectNextMaster()
    {
        nextMaster = currentMaster = None;
        var best = None;
        OpenParam? chosen = null;
        for (var i = m_OpenInfoList.Count - 1; i >= 0; i--)
        {
            var request = m_OpenInfoList[i];
            if (UIMgr.S.FindPanelInfoByPanelID(request.MasterID) is not { } master)
            {
                m_OpenInfoList.RemoveAt(i);
                ObjectPool<OpenParam>.S.Recycle(request);
            }
            else if (master.sortIndex > best) (best, chosen) = (master.sortIndex, request);
        }
        nextMaster = chosen?.MasterID ?? None;
        m_SortIndex = best;
        FollowMaster();
    }

    OpenParam? FindOpenInfo(int master) => m_OpenInfoList.Find(request => request.MasterID == master);

    void RemoveOpenInfo(int master)
    {
        if (FindOpenInfo(master) is not { } request) return;
        m_OpenInfoList.Remove(request);
        ObjectPool<OpenParam>.S.Recycle(request);
    }
}
