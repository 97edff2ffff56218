using Anvil;

namespace WrynFramework;

/// <summary>
/// Opens, stacks, finds and closes all screens. Opening and closing only mark what changed; once a frame the stack is put in
/// order, and then the panels that are new in it open.
/// </summary>
[TAnvilSingletonName("[Tools]/UIMgr")]
public sealed partial class UIMgr : TAnvilSingleton<UIMgr>, IUpdate, ILateUpdate
{
    /// <summary>What lies between the orders of two canvases of one panel.</summary>
    public const int CANVAS_OFFSET = 10;

    readonly List<PanelInfo> m_ActivePanelInfoList = [];
    readonly Dictionary<int, PanelInfo> m_ActivePanelInfoMap = [];
    readonly List<PanelInfo> m_CachedPanelList = [];
    KeyCodeTracker m_KeyCodeTracker = null!;
    int m_NextPanelID;

    public UIRoot? uiRoot { get; private set; }

    /// <summary>The bus on which a panel and its pages talk, keyed by the panel's id.</summary>
    public EnumEventSystem uiEventSystem { get; } = ObjectPool<EnumEventSystem>.S.Allocate();

    /// <summary>The open panels, the topmost last.</summary>
    public IReadOnlyList<PanelInfo> activePanelInfoList => m_ActivePanelInfoList;

    /// <summary>A new id with each reading.</summary>
    public int nextPanelID => ++m_NextPanelID;

    /// <summary>
    /// How much of the window's top and bottom something of the game's covers, such as a banner. Open panels make room at once
    /// when it is more than before; room that becomes free is taken at the next opening, so that nothing moves away from a finger.
    /// </summary>
    [NotAuthored] public (float Top, float Bottom) covered
    {
        get;
        set
        {
            var more = value.Top > field.Top || value.Bottom > field.Bottom;
            field = value;
            if (more) MakeRoom();
        }
    }

    public override void OnSingletonInit()
    {
        uiRoot = Stage.Current.Root.GetBelow<UIRoot>().FirstOrDefault() ?? LoadUIRoot();
        if (uiRoot is null) Journal.Error("Error:UIRoot Is Null.");
        ObjectPool<PanelInfo>.S.maxCacheCount = 10;
        ObjectPool<OpenParam>.S.maxCacheCount = 20;
        UIDataTable.AddPanelDataCache(EngineUI.FloatMessagePanel, 0);
        EnumEventSystem.S.Register(EngineEventID.BackKeyDown, OnBackKeyDownEvent);
        m_KeyCodeTracker = new();
        Stage.Current.Rearranged += MakeRoom;
    }

    public void Update() => ReSortWhenDirty();

    public void LateUpdate()
    {
        m_KeyCodeTracker.LateUpdate();
        ReSortWhenDirty();
    }

    public PanelInfo? FindPanelInfoByPanelID(int panelID) => m_ActivePanelInfoMap.GetValueOrDefault(panelID);

    public void SetPanelStateDirtyByPanelId(int panelId)
    {
        if (FindPanelInfoByPanelID(panelId) is { } info) info.isStateDirty = true;
    }

    /// <summary>Makes a node from a template. It sleeps until it is switched on.</summary>
    public Node InstantiateUIBlueprint(Node blueprint)
    {
        var node = blueprint.Clone(uiRoot!.hideRoot);
        node.Active = false;
        return node;
    }

    public void InitPanelParem(Node panel) => InitOpenUIParam(panel, uiRoot!.panelRoot);

    /// <summary>Hangs the node below the parent; its place and size now count from there.</summary>
    public void InitOpenUIParam(Node node, Node parent) => node.SetParent(parent, keepWorld: false);

    /// <summary>The id of a panel class: the one it was last opened under, else that of its record.</summary>
    public bool TryResolvePanelHashID(Type type, out int hashID)
    {
        if (!TryGetID(type, out hashID)) return false;
        UIDataTable.RegisterTypeToHashID(type, hashID);
        if (UIDataTable.Get(hashID) is not null) return true;
        Log.e($"UIDataTable 未找到 {type.Name} 的配置，hashID: {hashID}");
        return false;
    }

    static bool TryGetID(Type type, out int hashID)
    {
        if (UIDataTable.TryGetHashIDByType(type, out hashID)) return true;
        if (UIInfoConfigAttribute.Of(type) is not { } record) return false;
        hashID = record.hashID;
        return true;
    }

    static UIRoot? LoadUIRoot() => Stage.Current.Assets.Template("UIRoot").Clone(Stage.Current.Root).Get<UIRoot>();

    void MakeRoom()
    {
        foreach (var info in m_ActivePanelInfoList) info.abstractPanel?.MakeRoom();
    }

    /// <summary>The topmost open panel of a kind.</summary>
    PanelInfo? FindTop(int uiID) => m_ActivePanelInfoList.FindLast(info => info.uiID == uiID);
}
