using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    /// <summary>Closes the panel that the given one is or belongs to.</summary>
    public void ClosePanel(AbstractPage? panel)
    {
        if (panel is null) return;
        if (FindPanelInfoByPanelID(panel.GetParentPanelID()) is { } info)
        {
            ClosePanelInfo(info);
            SetPanelSortingOrderDirty();
        }
        else if (panel is AbstractPanel stray && !m_CachedPanelList.Exists(cached => cached.uiID == stray.uiID))
        {
            Journal.Error($"Not Find PanelInfo For Panel:{stray.Node.Name}");
            stray.OnPanelClose(true);
            stray.Node.Destroy();
        }
    }

    public void ClosePanel<T>() where T : AbstractPanel
    {
        if (TryGetID(typeof(T), out var uiID)) ClosePanelAsUIID(uiID);
        else Log.e($"{typeof(T).Name} 没有设置特性也没有通过 OpenPanelWithName 打开过");
    }

    public void ClosePanelAsUIID<E>(E uiID) where E : struct
    {
        var id = EnumEventSystem.ToInt(uiID);
        CloseAll(info => info.uiID == id);
    }

    /// <summary>Withdraws a master's wish for a panel. It closes when no other master wants it.</summary>
    public void CloseDependPanel<T>(int master) where T : AbstractPanel
    {
        if (TryGetID(typeof(T), out var uiID)) CloseDependPanel(master, uiID);
    }

    public void CloseDependPanel<E>(int master, E uiID) where E : struct
    {
        var id = EnumEventSystem.ToInt(uiID);
        CloseAll(info =>
        {
            if (info.uiID != id) return false;
            info.RemoveMaster(master);
            return info.nextMaster <= 0;
        });
        SetPanelSortingOrderDirty();
    }

    /// <summary>Closes the panel for whose sake this one is open, or with <paramref name="allParent"/> the one at the root of them all.</summary>
    public void CloseParentPanel(AbstractPanel panel, bool allParent)
    {
        var info = FindPanelInfoByPanelID(panel.GetParentPanelID());
        while (info is not null && info.currentMaster != info.panelID && FindPanelInfoByPanelID(info.currentMaster) is { } master)
        {
            info = master;
            if (!allParent) break;
        }
        ClosePanel(info?.abstractPanel);
    }

    public void CloseAllPanel() => CloseAll(static _ => true);

    /// <summary>Ends the panels that the filter takes, and all that are kept for reuse.</summary>
    public void DestroyAllPanel(PanelCloseFilter? filter = null)
    {
        foreach (var info in TopDown())
            if (filter is null || filter(info.panelID, info.uiID))
            {
                RemovePanelInfo(info, info.sortIndex);
                Recycle(info);
            }
        foreach (var info in m_CachedPanelList) Recycle(info);
        m_CachedPanelList.Clear();
        CheckDialogGone();
    }

    /// <summary>A panel was destroyed, perhaps behind the manager's back.</summary>
    public void OnPanelForceDestroy(AbstractPanel panel)
    {
        uiEventSystem.Forget(panel.GetParentPanelID());
        if (FindPanelInfoByPanelID(panel.GetParentPanelID()) is { } info) Drop(info);
        else if (m_CachedPanelList.Find(cached => cached.abstractPanel == panel) is { } kept)
        {
            m_CachedPanelList.Remove(kept);
            ObjectPool<PanelInfo>.S.Recycle(kept);
        }
    }

    /// <summary>Keeps one more closed panel of this kind for a while.</summary>
    public void ShortCachePanel<E>(E uiID) where E : struct
    {
        if (UIDataTable.Get(uiID) is { } data) data.shortCacheCount++;
    }

    public void UnShortCachePanel<E>(E uiID, bool clean) where E : struct
    {
        if (UIDataTable.Get(uiID) is not { } data) return;
        data.shortCacheCount--;
        if (!clean || data.cacheCount > 0) return;
        for (var i = m_CachedPanelList.Count - 1; i >= 0; i--)
        {
            var info = m_CachedPanelList[i];
            if (UIDataTable.Get(info.uiID) is { cacheCount: > 0 }) continue;
            m_CachedPanelList.RemoveAt(i);
            Recycle(info);
        }
    }

    /// <summary>The template is missing or no panel: nobody is to wait for it.</summary>
    internal void OnPanelLoadFailed(PanelInfo info)
    {
        if (m_CachedPanelList.Remove(info)) Recycle(info);
        else Drop(info);
    }

    void ClosePanelInfo(PanelInfo info)
    {
        Log.Log_FrameWork($"关闭界面: {info.abstractPanel?.Node.Name ?? $"uiID:{info.uiID}"}");
        var (panelID, panel, sortIndex) = (info.panelID, info.abstractPanel, info.sortIndex);
        info.RemoveMaster(panelID);
        if (info.nextMaster > 0) return;

        var budget = UIDataTable.Get(info.uiID)?.cacheCount ?? 0;
        var keep = budget > 0 && Count(m_CachedPanelList, info.uiID) + Count(m_ActivePanelInfoList, info.uiID) <= budget;
        RemovePanelInfo(info, sortIndex);
        if (keep)
        {
            m_CachedPanelList.Add(info);
            panel?.OnPanelClose(false);
            info.SetActive(false, false);
        }
        else info.DestroyPanel();
        CheckNeedClosePanel(panelID);
        if (!keep) ObjectPool<PanelInfo>.S.Recycle(info);
        CheckDialogGone();

        static int Count(List<PanelInfo> list, int uiID) => list.Count(other => other.uiID == uiID);
    }

    /// <summary>Takes an open record out that has no panel to close.</summary>
    void Drop(PanelInfo info)
    {
        var panelID = info.panelID;
        RemovePanelInfo(info, info.sortIndex);
        ObjectPool<PanelInfo>.S.Recycle(info);
        CheckNeedClosePanel(panelID);
        CheckDialogGone();
        SetPanelSortingOrderDirty();
    }

    static void Recycle(PanelInfo info)
    {
        info.DestroyPanel();
        ObjectPool<PanelInfo>.S.Recycle(info);
    }

    void RemovePanelInfo(PanelInfo info, int sortIndex)
    {
        if (!m_ActivePanelInfoMap.Remove(info.panelID))
        {
            Log.w($"Already Remove Panel:{info.uiID}");
            return;
        }
        m_ActivePanelInfoList.Remove(info);
        m_IsPanelInfoListChange = true;
        uiRoot?.ReleasePanelSortingOrder(sortIndex);
    }

    /// <summary>Closes the panels that were open only for the sake of the closed one.</summary>
    void CheckNeedClosePanel(int closedID)
    {
        var orphans = new List<int>();
        foreach (var info in TopDown())
        {
            // The closed one itself may have been opened again meanwhile.
            if (info.panelID == closedID) continue;
            info.RemoveMaster(closedID);
            if (info.nextMaster <= 0) orphans.Add(info.panelID);
        }
        for (var i = orphans.Count - 1; i >= 0; i--)
            if (FindPanelInfoByPanelID(orphans[i]) is { } orphan) ClosePanelInfo(orphan);
    }

    void CloseAll(Predicate<PanelInfo> which)
    {
        foreach (var info in TopDown())
            if (FindPanelInfoByPanelID(info.panelID) == info && which(info))
            {
                ClosePanelInfo(info);
                SetPanelSortingOrderDirty();
            }
    }

    /// <summary>The open records as they are now: closing one may close others.</summary>
    PanelInfo[] TopDown() => [.. m_ActivePanelInfoList.AsEnumerable().Reverse()];
}
