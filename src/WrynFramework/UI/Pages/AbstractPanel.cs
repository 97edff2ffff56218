using Anvil;

namespace WrynFramework;

/// <summary>The base of every screen: what the panel manager needs to stack it, show it and close it.</summary>
public abstract class AbstractPanel : AbstractPage
{
    bool m_CustomVisibleFlag = true;
    bool m_ForceSortorder, m_Leaving;
    Action? m_OnOpenAction, m_OnCloseAction;
    float m_SafeAreaOffsetMin, m_SafeAreaOffsetMax;

    /// <summary>What the panel does to those below it.</summary>
    public PanelHideMask hideMask
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (panelID > 0 && parentPage is null) UIMgr.S.SetPanelSortingOrderDirty();
        }
    }

    /// <summary>The node that keeps clear of what covers the screen's edges, as a banner does; it stretches over the panel.</summary>
    public Node? safeArea { get; set; }
    public float safeAreaTopOffset { get; set; }
    public float safeAreaBottomOffset { get; set; }
    /// <summary>Stays where it is when a banner shows.</summary>
    public bool ignoreBanner { get; set; }

    /// <summary>A place in the stack that the class always takes; by default the manager gives one.</summary>
    public virtual int sortIndex => -1;

    public Canvas canvas => Node.Get<Canvas>() ?? Node.Add(new Canvas { CatchesPointer = true });
    public Animator? animator => Node.Get<Animator>();
    public int sortOrder { get; private set; } = -1;
    /// <summary>Where the next panel's orders begin.</summary>
    [NotAuthored] public int maxSortingOrder { get; set; } = -1;
    public bool isOrderDirty { get; private set; }
    public long lastOpenFrame { get; private set; } = -1;

    /// <summary>Whether the panel wants to be seen.</summary>
    [NotAuthored] public bool customVisibleFlag
    {
        get => m_CustomVisibleFlag;
        set
        {
            if (m_CustomVisibleFlag == value) return;
            m_CustomVisibleFlag = value;
            if (panelID > 0 && parentPage is null) UIMgr.S.SetPanelVisible(this, value);
        }
    }

    public override void CloseSelfPanel()
    {
        base.CloseSelfPanel();
        RemoveEvent();
    }

    /// <summary>Closes when the clip has played. From now on nothing on it can be used.</summary>
    /// <param name="delayTime">How long to wait; by default as long as the clip is.</param>
    public async Task CloseSelfPanel(string? animatorName, float delayTime = 0)
    {
        if (m_Leaving) return;
        Leave();
        RemoveEvent();
        if (!string.IsNullOrEmpty(animatorName))
        {
            if (animator is { } player)
            {
                player.Play(animatorName);
                var wait = delayTime > 0 ? delayTime : player.Current?.Length ?? 0;
                await Wait.Seconds(MathF.Truncate(wait * 1000) / 1000, Node.Destroyed);
            }
            else Log.e($"{Node.Name} animator is null");
        }
        base.CloseSelfPanel();
    }

    /// <summary>The panel is on its way out: it still keeps touches from what lies below, but no button on it answers.</summary>
    protected void Leave()
    {
        m_Leaving = true;
        Node.GetOrAdd<Group>().Interactable = false;
    }

    /// <summary>Waits in game time, for as long as the panel lives.</summary>
    public virtual Task WaitForSeconds(float duration) => Wait.Seconds(duration, Node.Destroyed);

    /// <summary>Runs once, when the panel opens next.</summary>
    public void RegisterOpenAction(Action action) => m_OnOpenAction += action;

    /// <summary>Runs once, when the panel closes next.</summary>
    public void RegisterCloseAction(Action action) => m_OnCloseAction += action;

    public void SetSortingOrderDirty() => isOrderDirty = true;

    /// <summary>Gives the panel an order that the manager doesn't change.</summary>
    public void ForceSetSortingOrder(int sortingOrder)
    {
        (canvas.OwnOrder, canvas.Order) = (true, sortingOrder);
        m_ForceSortorder = true;
    }

    /// <summary>The panel was asked for with these arguments. Runs at every opening, and when an open one is asked for by id.</summary>
    protected virtual void OnPanelOpen(object[] args) { }
    /// <summary>Where a screen registers its listeners and where it removes them. The latter may run twice.</summary>
    protected virtual void AddEvent() { }
    protected virtual void RemoveEvent() { }
    public virtual void OnBecomeHide() { }
    public virtual void OnBecomeVisible() { }
    public virtual void OnTransitionFinish(bool mode) { }
    public virtual BackKeyCodeResult OnBackKeyDown() => BackKeyCodeResult.NONE;
    /// <summary>Runs after the safe area was fitted for the banner.</summary>
    protected virtual Task FitForBanner() => Wait.NextFrame(Node.Destroyed);

    protected override void OnUIInit()
    {
        // The opening clip brings it in.
        if (animator is not null && Node.Get<Group>() is { } group) group.Alpha = 0;
        AddEvent();
    }

    protected override void OnStart()
    {
        if (parentPage is not null) return;
        // Now that its pages listen, they are to hear of the order too.
        isOrderDirty = true;
        UIMgr.S.SetPanelSortingOrderDirty();
    }

    protected override void BeforeDestroy()
    {
        if (parentPage is null) UIMgr.S.OnPanelForceDestroy(this);
    }

    protected override void OnViewEvent(ViewEvent e, object[] args)
    {
        if (parentPage is not null) return;
        switch (e)
        {
            case ViewEvent.Action_ShowPanel: customVisibleFlag = true; break;
            case ViewEvent.Action_HidePanel: customVisibleFlag = false; break;
            case ViewEvent.Action_ClosePanel: UIMgr.S.ClosePanel(this); break;
        }
    }

    internal void OnPanelOpen(bool firstOpen, object[] args)
    {
        if (safeArea is not null)
        {
            InitViewSafeArea(safeArea);
            MakeRoom();
        }
        if (m_Leaving) Node.Get<Group>()!.Interactable = true;
        m_Leaving = false;
        lastOpenFrame = Stage.Current.Clock.Frame;
        SendViewEvent(ViewEvent.OnPanelOpen);
        OnPanelOpen(args);
        RunOnce(ref m_OnOpenAction);
        SendViewEvent(ViewEvent.OnParamUpdate);
    }

    internal void OnPanelClose(bool destroy)
    {
        SendViewEvent(ViewEvent.OnPanelClose);
        RunOnce(ref m_OnCloseAction);
        RemoveEvent();
    }

    internal void SetSiblingIndexAndSortingOrder(int siblingIndex, int sortingOrder)
    {
        if (!isOrderDirty && sortingOrder == sortOrder) return;
        sortOrder = sortingOrder;
        Node.Index = siblingIndex;
        canvas.Place = siblingIndex + 1;
        UpdateCanvasSortingOrder();
    }

    void UpdateCanvasSortingOrder()
    {
        if (m_ForceSortorder) return;
        maxSortingOrder = sortOrder;
        foreach (var each in Node.GetBelow<Canvas>(includeInactive: true))
        {
            if (each.Node.Get<FixCanvas>() is { skip: true }) continue;
            (each.OwnOrder, each.Order, each.Base) = (true, maxSortingOrder, sortOrder);
            maxSortingOrder += UIMgr.CANVAS_OFFSET;
        }
        SendViewEvent(ViewEvent.OnSortingLayerUpdate);
        foreach (var observer in Node.GetBelow<SortingOrderObserver>(includeInactive: true)) observer.OnSortingOrderUpdate();
        isOrderDirty = false;
    }

    /// <summary>The screen has no notch: the safe area is all of it, but for the panel's own offsets.</summary>
    void InitViewSafeArea(Node area)
    {
        (m_SafeAreaOffsetMin, m_SafeAreaOffsetMax) = (safeAreaBottomOffset, -safeAreaTopOffset);
        area.Rect.OffsetMin = new(0, m_SafeAreaOffsetMin);
        area.Rect.OffsetMax = new(0, m_SafeAreaOffsetMax);
    }

    /// <summary>Fits the safe area between what covers the screen's edges now.</summary>
    internal void MakeRoom()
    {
        if (safeArea is not { Rect: var area } || ignoreBanner) return;
        var ((top, bottom), margin) = (UIMgr.S.covered, Stage.Current.Margin);
        area.OffsetMax = area.OffsetMax with { Y = m_SafeAreaOffsetMax - MathF.Max(top - margin, 0) };
        area.OffsetMin = area.OffsetMin with { Y = m_SafeAreaOffsetMin + MathF.Max(bottom - margin, 0) };
        FitForBanner().Forget();
    }

    static void RunOnce(ref Action? action)
    {
        var once = action;
        action = null;
        once?.Invoke();
    }
}
