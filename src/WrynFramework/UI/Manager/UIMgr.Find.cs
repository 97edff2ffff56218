using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    /// <summary>The topmost open panel of this class; null while it loads.</summary>
    public T? FindPanel<T>() where T : AbstractPanel => TryGetID(typeof(T), out var uiID) ? FindPanel(uiID) as T : null;

    public AbstractPanel? FindPanel<E>(E uiID) where E : struct => FindTop(EnumEventSystem.ToInt(uiID))?.abstractPanel;

    /// <summary>The same, whatever name the panel was opened under.</summary>
    public T? FindOpenPanelInstance<T>() where T : AbstractPanel =>
        FindPanel<T>() ?? m_ActivePanelInfoList.FindLast(static info => info.abstractPanel is T)?.abstractPanel as T;

    /// <summary>The open panel of this kind, or one that is kept for reuse.</summary>
    public AbstractPanel? FindExistPanel<E>(E uiID) where E : struct
    {
        var id = EnumEventSystem.ToInt(uiID);
        return FindPanel(id) ?? m_CachedPanelList.FindLast(info => info.uiID == id)?.abstractPanel;
    }

    /// <summary>The kind of the topmost panel: of all, of those listed, or of those not listed. -1 when there is none.</summary>
    public int FindTopPanel<E>(E[]? filter = null, bool white = true) where E : struct =>
        m_ActivePanelInfoList.FindLast(info => filter is null || IsValueInArray(filter, info.uiID) == white)?.uiID ?? -1;

    public static bool IsValueInArray<E>(E[] array, int id) where E : struct => Array.Exists(array, each => EnumEventSystem.ToInt(each) == id);

    public T? ShowPanel<T>() where T : AbstractPanel
    {
        var panel = FindPanel<T>();
        panel?.ShowSelfPanel();
        return panel;
    }

    public void ShowPanel<E>(E uiID) where E : struct => FindPanel(uiID)?.ShowSelfPanel();
    public void HidePanel<T>() where T : AbstractPanel => FindPanel<T>()?.HideSelfPanel();
    public void HidePanel<E>(E uiID) where E : struct => FindPanel(uiID)?.HideSelfPanel();

    public void SetPanelVisible(AbstractPanel panel, bool visible)
    {
        if (FindPanelInfoByPanelID(panel.GetParentPanelID()) is not { } info) return;
        info.customVisibleFlag = visible;
        SetPanelSortingOrderDirty();
    }

    public void SetPanelVisible<E>(E uiID, bool visible) where E : struct
    {
        var id = EnumEventSystem.ToInt(uiID);
        foreach (var info in m_ActivePanelInfoList)
            if (info.uiID == id) info.customVisibleFlag = visible;
        SetPanelSortingOrderDirty();
    }

    /// <summary>The order of the topmost panel.</summary>
    public int GetCurSortOrder() => m_ActivePanelInfoList.LastOrDefault()?.sortOrder ?? 0;

    /// <summary>The panel that <see cref="HiddleHomepanel"/> and <see cref="ShowHomepanel"/> switch.</summary>
    [NotAuthored] public AbstractPanel? homepanel { get; set; }

    public void HiddleHomepanel()
    {
        if (homepanel is { } home) Timer.S.CallWithDelay(0.3f, () => home.Node.Active = false);
    }

    public void ShowHomepanel()
    {
        if (homepanel is { } home) home.Node.Active = true;
    }
}
