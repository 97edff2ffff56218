/*
 * Shows the state of the ad layer in a window with filters, copy buttons and test commands. Each
 * refresh goes the same way: Capture asks the provider for a snapshot, and RenderSnapshot sets the
 * bars, then fills pooled headers and rows with the units that pass the filters. Update starts it
 * on a timer while the auto toggle is on; Show, the filters and the buttons start it at once.
 * Create must be used to make the window, since it supplies the provider that a refresh needs.
 */
using System.Globalization;
using System.Text;
using Anvil;
using WrynFramework;

namespace SdkAdapter.AdDebugViewer;

/// <summary>
/// A window above the game with every ad service and unit as it is now. It draws snapshots, once a second, into rows that it keeps.
/// </summary>
public sealed class AdDebugViewerPanel : AbstractUIElement, IUpdate
{
    const float c_AutoRefreshInterval = 1;

    static readonly Color c_RowOddColor = new(0.16f, 0.17f, 0.2f), c_RowEvenColor = new(0.2f, 0.21f, 0.24f);
    static readonly Color c_TabNormalColor = new(0.22f, 0.24f, 0.28f), c_TabSelectedColor = new(0.3f, 0.55f, 0.85f);
    /// <summary>
    /// In the order of the tab buttons below m_TypeTabs, which are found by the same index. Null
    /// lets all types through.
    /// </summary>
    static readonly AdType?[] TabTypes = [null, AdType.Banner, AdType.Interstitial, AdType.Reward];
    /// <summary>
    /// Indexed by m_FilterSource: 1 hides Legacy units and 2 hides New ones, so units marked Both
    /// pass either way.
    /// </summary>
    static readonly string[] SourceNames = ["All", "New", "Legacy"];

    /// <summary>
    /// The pools only grow. Items that a drawing doesn't need are switched off and wait for a later
    /// one.
    /// </summary>
    readonly List<AdDebugPlatformHeader> m_PlatformHeaderPool = [];
    readonly List<AdDebugRow> m_AdRowPool = [];
    readonly StringBuilder m_SharedBuilder = new(256);

    /// <summary>
    /// Create sets it once the clone exists, so OnCreate must not ask for a snapshot.
    /// </summary>
    IAdDebugSnapshotProvider m_Provider = null!;
    AdType? m_FilterType;
    int m_FilterSource;
    double m_NextRefreshAt;

    [Bind("Canvas/Window")] readonly Node m_Window = null!;
    [Bind("Canvas/Window/Header/sub")] readonly Label m_HeaderSubText = null!;
    [Bind("Canvas/Window/Header/close")] readonly Button m_CloseBtn = null!;
    [Bind("Canvas/Window/FilterBar/tabs")] readonly Node m_TypeTabs = null!;
    [Bind("Canvas/Window/FilterBar/source")] readonly Button m_SourceBtn = null!;
    [Bind("Canvas/Window/FilterBar/source/text")] readonly Label m_SourceLabel = null!;
    [Bind("Canvas/Window/SummaryBar/text")] readonly Label m_SummaryText = null!;
    [Bind("Canvas/Window/ZerkPoolBar")] readonly Node m_ZerkPoolBar = null!;
    [Bind("Canvas/Window/ZerkPoolBar/text")] readonly Label m_ZerkPoolText = null!;
    [Bind("Canvas/Window/ZerkPoolActionBar")] readonly Node m_ZerkPoolActionBar = null!;
    [Bind("Canvas/Window/ActionBar/auto")] readonly Toggle m_AutoToggle = null!;
    [Bind("Canvas/Window/ActionBar/refresh")] readonly Button m_RefreshBtn = null!;
    [Bind("Canvas/Window/ActionBar/copy")] readonly Button m_CopyBtn = null!;
    [Bind("Canvas/Window/InjectHeader")] readonly Node m_InjectHeaderBar = null!;
    [Bind("Canvas/Window/InjectHeader/now")] readonly Toggle m_InjectApplyToggle = null!;
    [Bind("Canvas/Window/InjectBar")] readonly Node m_InjectButtonsBar = null!;
    [Bind("Canvas/Window/ErrorBar")] readonly Node m_ErrorBar = null!;
    [Bind("Canvas/Window/ErrorBar/text")] readonly Label m_ErrorText = null!;
    [Bind("Canvas/Window/Scroll")] readonly Node m_Scroll = null!;
    [Bind("Canvas/Window/Scroll/content")] readonly Node m_ContentParent = null!;

    /// <summary>Makes the window, hidden.</summary>
    public static AdDebugViewerPanel Create(IAdDebugSnapshotProvider provider)
    {
        var node = Stage.Current.Assets.Template("AdDebugViewerPanel").Clone(Stage.Current.Root);
        var panel = node.Get<AdDebugViewerPanel>()!;
        panel.m_Provider = provider;
        (node.Persistent, node.Active) = (true, false);
        return panel;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_CloseBtn.Clicked += Hide;
        m_SourceBtn.Clicked += CycleSource;
        m_RefreshBtn.Clicked += RefreshNow;
        m_CopyBtn.Clicked += CopySnapshotJson;
        for (var i = 0; i < TabTypes.Length; i++)
        {
            // A copy for each turn: the lambda would otherwise capture i itself, which is 4 after
            // the loop and past the end at a click.
            var type = TabTypes[i];
            m_TypeTabs.Children[i].Get<Button>()!.Clicked += () => SetTypeFilter(type);
        }
        // The name of the button's node is the command that is sent, so renaming a node in the
        // template changes the command.
        foreach (var button in m_ZerkPoolActionBar.Children) button.Get<Button>()!.Clicked += () => OnZerkPoolAction(button.Name);
        foreach (var button in m_InjectButtonsBar.Children) button.Get<Button>()!.Clicked += () => OnInjectClicked(button.Name);
        m_AutoToggle.SetWithoutNotify(true);
        m_InjectApplyToggle.SetWithoutNotify(true);
        ShowTabs();
    }

    public void Update()
    {
        // Only timed refreshes move m_NextRefreshAt; a refresh by button or filter doesn't put off
        // the next one.
        if (!m_AutoToggle.IsOn || Stage.Current.Clock.RealTime < m_NextRefreshAt) return;
        // Set before drawing, so that a drawing that throws is tried again after the interval and
        // not at each frame.
        m_NextRefreshAt = Stage.Current.Clock.RealTime + c_AutoRefreshInterval;
        RefreshNow();
    }

    public void Show()
    {
        Node.Active = true;
        // Without this the window would open with what it showed last, and stay so when the auto
        // toggle is off.
        RefreshNow();
    }

    public void Hide() => Node.Active = false;

    public void RefreshNow() => RenderSnapshot(Capture());

    public void SetTypeFilter(AdType? type)
    {
        m_FilterType = type;
        ShowTabs();
        RefreshNow();
    }

    public void CycleSource()
    {
        // Goes 0, 1, 2 and back: from "Legacy", (2 + 1) % 3 = 0 is "All".
        m_FilterSource = (m_FilterSource + 1) % SourceNames.Length;
        m_SourceLabel.Text = SourceNames[m_FilterSource];
        RefreshNow();
    }

    public void CopyAdUnit(AdDebugAdUnit unit)
    {
        // A unit without an id leaves the clipboard as it was.
        if (unit.adUnit.Length > 0) CopyToClipboard(unit.adUnit);
    }

    public static void CopyToClipboard(string? text) => Stage.Current.Host.Clipboard = text ?? "";

    /// <summary>
    /// Takes a new snapshot, unfiltered: the JSON can be newer than the rows and holds units that
    /// the filters hide.
    /// </summary>
    public void CopySnapshotJson() => CopyToClipboard(JsonHelper.ToJson(Capture(), indented: true));

    AdDebugSnapshot Capture()
    {
        try
        {
            return m_Provider.Capture();
        }
        catch (Exception e)
        {
            // The window can still draw this: the error bar appears, the list is empty, and the
            // capture time stays at its default, 00:00:00.000.
            return new() { errorMessage = $"capture threw: {e}" };
        }
    }

    void ShowTabs()
    {
        // Two nulls are equal here, so the first tab is lit while no type is chosen.
        for (var i = 0; i < TabTypes.Length; i++) m_TypeTabs.Children[i].Get<Image>()!.Color = TabTypes[i] == m_FilterType ? c_TabSelectedColor : c_TabNormalColor;
    }

    /// <summary>
    /// Redraws everything from the one snapshot. The bars come first, because the height of the
    /// list depends on which of them are active.
    /// </summary>
    void RenderSnapshot(AdDebugSnapshot snapshot)
    {
        m_InjectHeaderBar.Active = m_InjectButtonsBar.Active = snapshot.features.hasDRevInjector;
        m_ZerkPoolBar.Active = snapshot.zerkPool is not null;
        // Without a pool the comparison is null with "NEW2", which is false, so the bar is hidden
        // then too.
        m_ZerkPoolActionBar.Active = snapshot.zerkPool?.variant == "NEW2";
        if (snapshot.zerkPool is { } pool) m_ZerkPoolText.Text = FormatZerkPoolLine(pool);
        m_ErrorBar.Active = !string.IsNullOrEmpty(snapshot.errorMessage);
        m_ErrorText.Text = snapshot.errorMessage ?? "";
        m_HeaderSubText.Text = string.Create(CultureInfo.InvariantCulture,
            $"{(snapshot.features.hasNewAdSwitch ? $"NewAd:{(snapshot.newAdEnabled ? "ON" : "OFF")}  " : "")}AdsMgrReady:{(snapshot.adsMgrReady ? "true" : "false")}  captured {snapshot.capturedAtUtc:HH:mm:ss.fff}Z");
        // The list takes what the bars leave.
        var bars = m_Window.Children.Where(bar => bar.Active && bar != m_Scroll).Sum(bar => bar.Rect.Height);
        // With a window 1000 high and active bars of 340 together, the list gets 660.
        m_Scroll.Rect.Size = m_Scroll.Rect.Size with { Y = m_Window.Rect.Height - bars };

        // Headers and rows count within their own pools, place counts both together. Two services
        // with 2 and 1 visible units put headers at places 0 and 3 and rows at 1, 2 and 4, ending
        // with headers = 2, rows = 3 and place = 5.
        int headers = 0, rows = 0, place = 0;
        Span<int> counts = stackalloc int[5];
        foreach (var platform in snapshot.platforms)
        {
            var visible = platform.units.FindAll(Passes);
            // A service whose units are all filtered out disappears; one that has no units at all
            // keeps its header, so its state can still be read.
            if (visible.Count == 0 && platform.units.Count > 0) continue;
            var header = Next(m_PlatformHeaderPool, headers++, "AdDebugPlatformHeader", place++);
            header.Show(platform, visible.Count);
            for (var i = 0; i < visible.Count; i++)
            {
                // The index starts again for each service, so the first row below a header has the
                // same colour. Elapsed times are measured to the moment of capture, not of
                // drawing.
                Next(m_AdRowPool, rows++, "AdDebugRow", place++).Show(visible[i], i % 2 == 0 ? c_RowOddColor : c_RowEvenColor, snapshot.capturedAtUtc, m_SharedBuilder, CopyAdUnit);
                counts[(int)visible[i].status]++;
            }
        }
        // What is left over from an earlier, longer list.
        for (var i = headers; i < m_PlatformHeaderPool.Count; i++) m_PlatformHeaderPool[i].Node.Active = false;
        for (var i = rows; i < m_AdRowPool.Count; i++) m_AdRowPool[i].Hide();
        m_SummaryText.Text = $"Total {rows}   <color=#58D68D>● Ready {counts[(int)AdDebugStatus.Ready]}</color>   <color=#F5B041>◐ Loading {counts[(int)AdDebugStatus.Loading]}</color>"
            + $"   <color=#BDC3C7>○ Init {counts[(int)AdDebugStatus.Initialized]}</color>   <color=#E74C3C>✕ Fail {counts[(int)AdDebugStatus.Failed]}</color>"
            + $"   <color=#7F8C8D>◌ NotInit {counts[(int)AdDebugStatus.NotInitialized]}</color>{InjectedRevenues(snapshot)}";
    }

    /// <summary>The pool's next item, made when it has none, at its place in the list.</summary>
    T Next<T>(List<T> pool, int index, string template, int place) where T : Component
    {
        // Adds one item at most, so a drawing must ask for the indexes of a pool in order from 0.
        if (index == pool.Count) pool.Add(Stage.Current.Assets.Template(template).Clone(m_ContentParent).Get<T>()!);
        var item = pool[index];
        item.Node.Active = true;
        // Kept items may stand elsewhere after a change of filter, and a new clone has to come
        // before the hidden ones. Items already in place aren't touched.
        if (item.Node.Index != place) item.Node.Index = place;
        return item;
    }

    /// <summary>
    /// Types are compared by name, as the provider writes them. Native units, which have no tab,
    /// and units without configuration, whose type is "?", show only while no type is chosen.
    /// </summary>
    bool Passes(AdDebugAdUnit unit) =>
        (m_FilterType is null || unit.adType == $"{m_FilterType}")
        && !(m_FilterSource == 1 && unit.source == AdDebugSource.Legacy || m_FilterSource == 2 && unit.source == AdDebugSource.New);

    static string InjectedRevenues(AdDebugSnapshot snapshot)
    {
        if (!snapshot.features.hasDRevInjector || snapshot.injectedDRevInter is null && snapshot.injectedDRevReward is null) return "";
        // With 0.5 for interstitials and nothing for rewards this reads "Inject: I=0.5000 R=Auto".
        return $"   <color=#F39C12>Inject: I={Format(snapshot.injectedDRevInter)} R={Format(snapshot.injectedDRevReward)}</color>";

        static string Format(double? revenue) => revenue?.ToString("F4", CultureInfo.InvariantCulture) ?? "Auto";
    }

    /// <summary>
    /// How much is shown depends on the variant: NEW1 adds the stage, NEW2 also the country tier,
    /// both sides and pending swaps, and any other value gives just the variant, or "?" when it is
    /// empty.
    /// </summary>
    public static string FormatZerkPoolLine(AdDebugZerkPoolInfo pool)
    {
        var line = new StringBuilder($"<color=#85C1E9>ZerkPool:</color> <b>{(string.IsNullOrEmpty(pool.variant) ? "?" : pool.variant)}</b>");
        if (pool.variant is not ("NEW1" or "NEW2")) return line.ToString();
        if (!string.IsNullOrEmpty(pool.stage)) line.Append($"  stage={pool.stage}");
        if (pool.variant == "NEW1") return line.ToString();
        if (!string.IsNullOrEmpty(pool.countryTier)) line.Append($"  tier={pool.countryTier}");
        AppendZerkPoolSide(line.Append("   inter:"), pool.interPool, pool.interEvaluated, pool.interFirst3, pool.interThreshold);
        AppendZerkPoolSide(line.Append("   reward:"), pool.rewardPool, pool.rewardEvaluated, pool.rewardFirst3, pool.rewardThreshold);
        if (pool.pendingSwapInter || pool.pendingSwapReward)
            line.Append($"   <color=#F39C12>pendingSwap:{(pool.pendingSwapInter ? "I" : "")}{(pool.pendingSwapReward ? "R" : "")}</color>");
        return line.ToString();
    }

    static void AppendZerkPoolSide(StringBuilder line, string pool, bool evaluated, List<double> first3, double threshold)
    {
        line.Append($"<color={(evaluated ? "#58D68D" : "#F5B041")}>{(string.IsNullOrEmpty(pool) ? "?" : pool)} {(evaluated ? "✓" : "✗")}</color>");
        // Average throws on an empty list, hence the check. Values 0.01 and 0.02 with a threshold
        // of 0.05 give "(2/3 avg 0.0150 / thr 0.0500)"; a threshold of 0 is left out.
        if (first3.Count > 0)
        {
            line.Append(CultureInfo.InvariantCulture, $" ({first3.Count}/3 avg {first3.Average():F4}");
            if (threshold > 0) line.Append(CultureInfo.InvariantCulture, $" / thr {threshold:F4}");
            line.Append(')');
        }
        else if (threshold > 0) line.Append(CultureInfo.InvariantCulture, $" (thr {threshold:F4})");
    }

    void OnZerkPoolAction(string command)
    {
        AdsMgr.S.Log($"[AdDebugViewer] ZerkPool action clicked: {command}");
        // Exceptions of the handler are caught and logged in there, so the refresh below still
        // runs and shows what the command changed.
        AdsMgrSnapshotProvider.InvokeZerkPoolCommand(command);
        RefreshNow();
    }

    /// <param name="button">"I 0.5" or "R 0.05": the kind and the revenue; "Auto" for none of both.</param>
    void OnInjectClicked(string button)
    {
        var now = m_InjectApplyToggle.IsOn;
        try
        {
            // "R 0.05" splits into two parts and sets the reward revenue; a kind other than "I"
            // counts as reward. A name that isn't two parts clears both. An amount that can't be
            // parsed throws before anything is set and ends in the log.
            if (button.Split(' ') is [var kind, var amount])
            {
                var (type, revenue) = (kind == "I" ? AdType.Interstitial : AdType.Reward, double.Parse(amount, CultureInfo.InvariantCulture));
                AdsMgr.S.Log(string.Create(CultureInfo.InvariantCulture, $"[AdDebugViewer] OnInjectClicked adType={type} revenue={revenue:F6} triggerNow={now}"));
                AdsMgr.S.DebugSetInjectedDRevenue(type, revenue, now);
            }
            else
            {
                AdsMgr.S.Log($"[AdDebugViewer] OnInjectAutoClicked (clear both) triggerNow={now}");
                AdsMgr.S.DebugSetInjectedDRevenue(AdType.Interstitial, null, now);
                AdsMgr.S.DebugSetInjectedDRevenue(AdType.Reward, null, now);
            }
        }
        catch (Exception e)
        {
            Journal.Error($"[AdDebugViewer] inject {(button == "Auto" ? "auto-clear " : "")}failed: {e}");
        }
        // Outside the try, so the window is redrawn after a failure too.
        RefreshNow();
    }
}
