/*
 * Draws one ad unit as a status sign, three lines of text and a copy button. The window keeps its
 * rows and uses them again: Show fills a row for whichever unit comes next, and Hide takes it out
 * of the list. Describe builds the text, and SubLine its last line, which depends on the status.
 */
using System.Text;
using Anvil;

namespace SdkAdapter.AdDebugViewer;

/// <summary>What the window says of one unit.</summary>
public sealed class AdDebugRow : Component
{
    const int LongestError = 80;

    static readonly Dictionary<AdDebugStatus, (string Glyph, Color Color)> Signs = new()
    {
        [AdDebugStatus.NotInitialized] = ("◌", new(0.498f, 0.549f, 0.553f)),
        [AdDebugStatus.Initialized] = ("○", new(0.741f, 0.765f, 0.78f)),
        [AdDebugStatus.Loading] = ("◐", new(0.96f, 0.69f, 0.255f)),
        [AdDebugStatus.Ready] = ("●", new(0.345f, 0.82f, 0.553f)),
        [AdDebugStatus.Failed] = ("✕", new(0.906f, 0.298f, 0.235f)),
    };

    public Image back = null!;
    public Label statusText = null!;
    public Label mainText = null!;
    public Button copyBtn = null!;

    /// <summary>
    /// Set anew by each Show, null while the row is hidden.
    /// </summary>
    Action? _copy;

    /// <summary>
    /// Subscribed once and looked up at the click, so a row that is filled again and again doesn't
    /// collect handlers.
    /// </summary>
    protected override void OnCreate() => copyBtn.Clicked += () => _copy?.Invoke();

    public void Show(AdDebugAdUnit unit, Color color, DateTime now, StringBuilder builder, Action<AdDebugAdUnit> copy)
    {
        back.Color = color;
        (statusText.Text, statusText.Color) = Signs.GetValueOrDefault(unit.status, ("?", Color.White));
        mainText.Text = Describe(unit, now, builder);
        _copy = () => copy(unit);
    }

    /// <summary>
    /// Forgetting the callback also lets go of the unit it had captured.
    /// </summary>
    public void Hide()
    {
        _copy = null;
        Node.Active = false;
    }

    /// <summary>
    /// Clears the given builder first, so one builder can serve the rows in turn; nothing may be
    /// kept in it between calls.
    /// </summary>
    public static string Describe(AdDebugAdUnit unit, DateTime now, StringBuilder text)
    {
        text.Clear();
        if (unit.isLoaderCurrent) text.Append("<color=#F5B041>★</color> ");
        text.Append($"<b>{unit.adType}</b>  [{unit.source}]{(unit.isZerk ? " [Zerk]" : "")}   layer={unit.layer}   scene={OrDash(unit.scene)}");
        if (unit.inLoader) text.Append($"   <color=#F5B041>ASLRetry={unit.loaderRetryIndex}/{unit.loaderRetryMax}</color>");
        text.Append($"\n<size=18><color=#9AA4B0>id=</color>{OrDash(unit.adUnit)}");
        if (unit.configKey.Length > 0) text.Append($"   <color=#9AA4B0>key=</color>{unit.configKey}");
        return text.Append($"</size>\n<size=18><color=#9AA4B0>{SubLine(unit, now)}</color></size>").ToString();
    }

    /// <summary>
    /// The cast in the first arm makes the whole switch a FormattableString, so numbers are
    /// formatted only by Invariant, with a decimal point in any culture.
    /// </summary>
    static string SubLine(AdDebugAdUnit unit, DateTime now) => FormattableString.Invariant(unit.status switch
    {
        AdDebugStatus.Initialized => (FormattableString)$"initialized, idle  (lastLoadScene={unit.lastLoadScene})",
        AdDebugStatus.Loading => $"loading…  scene={unit.lastLoadScene}  elapsed={(unit.requestTimeUtc is { } began ? (now - began).TotalSeconds : 0):F1}s  retry={unit.retryCount}/{unit.retryMax}",
        AdDebugStatus.Ready => $"ready  rev=${unit.loadRevenue:F4}  net={OrDash(unit.loadedNetwork)}  retry={unit.retryCount}/{unit.retryMax}",
        AdDebugStatus.Failed => $"failed  code={unit.lastErrorCode}  \"{Cut(unit.lastErrorMessage)}\"  lastLoadScene={unit.lastLoadScene}",
        _ => $"not initialized",
    });

    static string OrDash(string text) => text.Length == 0 ? "-" : text;

    /// <summary>
    /// An error of 95 characters becomes its first 80 and "…"; one of exactly 80 stays whole, and
    /// an empty one becomes "-".
    /// </summary>
    static string Cut(string message) => message.Length > LongestError ? message[..LongestError] + "…" : OrDash(message);
}
