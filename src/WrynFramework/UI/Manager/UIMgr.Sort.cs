using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    bool m_PanelSortingOrderDirty;
    bool m_IsPanelInfoListChange;

    /// <summary>What covers the whole stack from above.</summary>
    [NotAuthored] public PanelHideMask topPanelHideMask
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SetPanelSortingOrderDirty();
        }
    }

    public void SetPanelSortingOrderDirty() => m_PanelSortingOrderDirty = true;

    void ReSortWhenDirty()
    {
        while (m_PanelSortingOrderDirty || m_IsPanelInfoListChange) ReSortPanel();
    }

    /// <summary>Puts the stack in order, shows and hides, and opens what is new, until an opening panel changes the stack again.</summary>
    void ReSortPanel()
    {
        m_PanelSortingOrderDirty = m_IsPanelInfoListChange = false;
        foreach (var info in m_ActivePanelInfoList) info.FollowMaster();
        SortByIndex();

        var (siblingIndex, sortingOrder) = (0, 0);
        foreach (var info in m_ActivePanelInfoList)
        {
            if (info.abstractPanel is not { } panel) continue;
            panel.SetSiblingIndexAndSortingOrder(siblingIndex++, sortingOrder);
            sortingOrder = panel.maxSortingOrder;
        }
        ProcessPanelSceneNodeActiveState();

        for (var i = 0; i < m_ActivePanelInfoList.Count && !m_PanelSortingOrderDirty && !m_IsPanelInfoListChange; i++)
            m_ActivePanelInfoList[i].OpenPanel();
    }

    /// <summary>Equal ones keep their order. The list is short and mostly sorted.</summary>
    void SortByIndex()
    {
        for (var i = 1; i < m_ActivePanelInfoList.Count; i++)
        {
            var info = m_ActivePanelInfoList[i];
            var at = i;
            for (; at > 0 && m_ActivePanelInfoList[at - 1].sortIndex > info.sortIndex; at--) m_ActivePanelInfoList[at] = m_ActivePanelInfoList[at - 1];
            m_ActivePanelInfoList[at] = info;
        }
    }

    void ProcessPanelSceneNodeActiveState()
    {
        var mask = topPanelHideMask;
        // A panel that wakes here may open others.
        foreach (var info in TopDown())
        {
            if (info.sortIndex < 0)
            {
                info.SetActive(false, false);
                continue;
            }
            info.SetActive(!mask.HasFlag(PanelHideMask.Hide), !mask.HasFlag(PanelHideMask.UnInteractive));
            mask |= info.hideMask;
        }
    }
}
