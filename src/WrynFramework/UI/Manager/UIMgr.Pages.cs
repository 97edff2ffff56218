using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    /// <summary>Puts a page into an open panel, below a node of that panel. It opens at once and lives with the panel.</summary>
    public void AttachPage<E>(int panelID, E uiID, Node? parent, Action<AbstractPage>? listener, bool singleton) where E : struct =>
        LoadPageAsync(panelID, EnumEventSystem.ToInt(uiID), parent, listener, singleton);

    public void LoadPageAsync(int panelID, int uiID, Node? parent, Action<AbstractPage>? listener, bool singleton)
    {
        if (parent is null) Journal.Error("Failed to Open Page, parent is Null.");
        else if (FindPanelInfoByPanelID(panelID) is not { } info) Journal.Error($"Not Find Panel To Attach Page:{panelID}");
        else info.LoadPageRes(uiID, parent, listener, singleton);
    }

    /// <summary>Makes the page on a node part of an open panel.</summary>
    public AbstractPage? ProcessAttachPage(int panelID, int uiID, Node? node)
    {
        if (node is null) return null;
        if (FindPanelInfoByPanelID(panelID)?.abstractPanel is not { } panel)
        {
            Journal.Error($"AttachPage Failed To Find Panel:{panelID}");
            return null;
        }
        panel.SetSortingOrderDirty();
        SetPanelSortingOrderDirty();
        if (node.Get<AbstractPage>() is not { } page)
        {
            Journal.Error($"Failed To Find Page In UI:{uiID}");
            node.Active = true;
            return null;
        }
        if (UIDataTable.Get(uiID) is { } data) CheckClass(data, page);
        (page.parentPage, page.uiID) = (panel, uiID);
        node.Active = true;
        page.OpenPage();
        return page;
    }

    /// <summary>The page of that kind, of which the panel has only one.</summary>
    public AbstractPage? FindPanelPage<E>(int panelID, E uiID) where E : struct =>
        FindPanelInfoByPanelID(panelID)?.FindPage(EnumEventSystem.ToInt(uiID));

    internal static void CheckClass(UIData data, AbstractPage page)
    {
        if (data.panelClassType is { } expected && expected != page.GetType())
            Journal.Error($"The template carries a {page.GetType().Name}, not the registered {expected.Name}: {data.name}");
    }
}
