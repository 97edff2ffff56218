/*
 * Loads the templates of a panel and of the pages inside it, and turns them into nodes. A panel
 * loads asynchronously and a page at once, but both ask through Add2Load, which keeps one loader
 * for the whole PanelInfo. What happens on arrival depends on nextMaster, since the panel may have
 * lost its last master in the meantime.
 */
using System.Reflection;
using Anvil;

namespace WrynFramework;

public sealed partial class PanelInfo
{
    readonly List<PageWrap> m_PageWrapList = [];
    ResLoader? m_ResLoader;

    /// <summary>Begins to load the template, unless that was done before.</summary>
    public void LoadPanelResAsync()
    {
        if (state != ePanelState.UnInit || UIDataTable.Get(uiID) is not { } data) return;
        state = ePanelState.Loading;
        // False means the template was not queued, so the failure path is run here with no
        // blueprint.
        if (Add2Load(data, FindOpenInfo(nextMaster)?.Args ?? [], blueprint => OnPanelResLoadSuccess(data, blueprint))) m_ResLoader!.LoadAsync();
        else OnPanelResLoadSuccess(data, null);
    }

    /// <summary>Makes a page inside the panel, now.</summary>
    /// <param name="singleton">Whether the panel has only one of this kind, which later calls get too.</param>
    internal void LoadPageRes(int pageID, Node parent, Action<AbstractPage>? listener, bool singleton)
    {
        if (UIDataTable.Get(pageID) is not { } data)
        {
            Journal.Error($"Failed to load UI, Not Find UIData For:{pageID}");
            return;
        }
        var wrap = singleton ? FindPageWrap(pageID) : null;
        if (wrap is not null)
        {
            wrap.AddListener(listener);
            return;
        }
        wrap = new(pageID);
        wrap.AddListener(listener);
        // Listed before loading, so a request for the same page made meanwhile joins these
        // listeners instead of making a second page.
        if (singleton) m_PageWrapList.Add(wrap);
        if (Add2Load(data, [], blueprint => wrap.page = MakePage(pageID, parent, blueprint))) m_ResLoader!.LoadSync();
        // The next call is to try again.
        if (wrap.page is null) m_PageWrapList.Remove(wrap);
    }

    internal AbstractPage? FindPage(int pageID) => FindPageWrap(pageID)?.page;

    void OnPanelResLoadSuccess(UIData data, Node? blueprint)
    {
        if (nextMaster < 0)
        {
            Log.i("PanelInfo Already Close，But Still Call OnPanelResLoadSuccess");
            // Back to UnInit, or LoadPanelResAsync would refuse to load when someone wants the
            // panel again.
            state = ePanelState.UnInit;
            return;
        }
        if (blueprint?.Get<AbstractPanel>() is null)
        {
            Journal.Error(blueprint is null
                ? $"Failed to Load UI Blueprint:{uiID} Path:{data.name}"
                : $"Not Find Panel Class In Blueprint For Panel:{uiID}");
            UIMgr.S.OnPanelLoadFailed(this);
            return;
        }
        state = ePanelState.Ready;
        var node = UIMgr.S.InstantiateUIBlueprint(blueprint);
        UIMgr.S.InitPanelParem(node);
        var panel = node.Get<AbstractPanel>()!;
        // The flag may have been set before there was a panel to pass it on to.
        panel.customVisibleFlag = m_CustomVisibleFlag;
        UIMgr.CheckClass(data, panel);
        // The setter hands over the ids and records the node's position at this point, which
        // SetActive later restores.
        abstractPanel = panel;
        UIMgr.S.SetPanelSortingOrderDirty();
    }

    AbstractPage? MakePage(int pageID, Node parent, Node? blueprint)
    {
        if (nextMaster < 0)
        {
            Log.i("PanelInfo Already Close，But Still Call OnPageResLoadSuccess");
            return null;
        }
        if (blueprint is null)
        {
            Journal.Error("Failed to Attach Page!");
            return null;
        }
        var node = UIMgr.S.InstantiateUIBlueprint(blueprint);
        UIMgr.S.InitOpenUIParam(node, parent);
        return UIMgr.S.ProcessAttachPage(panelID, pageID, node);
    }

    /// <summary>Asks for the template, and for what the registered class wants besides. False when there is no such thing.</summary>
    bool Add2Load(UIData data, object[] args, Action<Node?> loaded)
    {
        m_ResLoader ??= ResLoader.Allocate("PanelInfo");
        try
        {
            var prepare = data.panelClassType?.GetMethod("PrepareDynamicResource", BindingFlags.Public | BindingFlags.Static, [typeof(object[])]);
            // args is wrapped in another array so that the method gets it whole, as its one
            // parameter. A class without the method gives null, which matches no case.
            switch (prepare?.Invoke(null, [args]))
            {
                case string name: m_ResLoader.Add2Load(name); break;
                case IReadOnlyList<string> names: m_ResLoader.Add2Load(names); break;
            }
        }
        catch (TargetInvocationException e)
        {
            // What the method throws is logged under the template's name, and the template is
            // still requested.
            Journal.Exception(e.InnerException!, data.name);
        }
        // The cast gives null for an asset that is not a Node, which both callbacks treat as a
        // failed load.
        return m_ResLoader.Add2Load(data.name, (_, res) => loaded(res.asset as Node));
    }

    PageWrap? FindPageWrap(int pageID) => m_PageWrapList.Find(wrap => wrap.uiID == pageID);
}
