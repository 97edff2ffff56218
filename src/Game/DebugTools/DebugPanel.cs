/*
 * Lets a developer change the level, boosters and vibration of the running game. `OnUIInit` wires
 * the controls, and `OnPanelOpen` fills them with the current values. The buttons that change the
 * level end in `Jump`, which waits for the change, announces it and rewrites the message. Passing
 * and failing only send an event for others to act on. The three sliders share one handler, which
 * relabels and stores them together.
 */
using System.Globalization;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The developers' panel: levels, boosters, the feel of a vibration, and a clean start.</summary>
[UIInfoConfig("DebugPanel")]
public sealed class DebugPanel : AbstractPanel
{
    /// <summary>
    /// The common path of the scrolled controls, a constant because attribute arguments must be.
    /// `Close` lies outside the scroll view and so spells out its own path.
    /// </summary>
    const string Controls = "Content/Scroll View/Viewport/Content/";

    [Bind(Controls + "+Message")] readonly MyRichLabel Message = null!;
    [Bind(Controls + "Level/+Level")] readonly TextInput Level_RichLabel_InputField = null!;
    [Bind(Controls + "Level/+SkipLevel")] readonly MyButton SkipLevel = null!;
    [Bind(Controls + "Level/+LastLevel")] readonly MyButton LastLevel = null!;
    [Bind(Controls + "Level/+NextLevel")] readonly MyButton NextLevel = null!;
    [Bind(Controls + "Level/+PassLevel")] readonly MyButton PassLevel = null!;
    [Bind(Controls + "Level/+FailedLevel")] readonly MyButton FailedLevel = null!;
    [Bind(Controls + "Props/+AddProp")] readonly MyButton AddProp = null!;
    [Bind(Controls + "Ads/+Creative")] readonly MyButton Creative = null!;
    [Bind(Controls + "Ads/+Mediation")] readonly MyButton Mediation = null!;
    [Bind(Controls + "+Vibrate")] readonly MyButton Vibrate = null!;
    [Bind(Controls + "+Clean")] readonly MyButton Clean = null!;
    [Bind(Controls + "+FCM")] readonly MyButton FCM = null!;
    [Bind(Controls + "Amplitude/+Amplitude")] readonly Slider Amplitude = null!;
    [Bind(Controls + "Amplitude/+AmplitudeText")] readonly MyRichLabel AmplitudeText = null!;
    [Bind(Controls + "Frequency/+Frequency")] readonly Slider Frequency = null!;
    [Bind(Controls + "Frequency/+FrequencyText")] readonly MyRichLabel FrequencyText = null!;
    [Bind(Controls + "Duration/+Duration")] readonly Slider Duration = null!;
    [Bind(Controls + "Duration/+DurationText")] readonly MyRichLabel DurationText = null!;
    [Bind("Content/+Close")] readonly MyButton Close = null!;

    /// <summary>Where the rows of test groups go, and what they are made from.</summary>
    public Node? testItems;
    public DebugAbTestItem? testItem;

    protected override void OnUIInit()
    {
        base.OnUIInit();
        InitEvents();
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        InitView();
    }

    /// <summary>
    /// Seed count and index fall back to 0 while no level info or level cache is there.
    /// </summary>
    public void UpdateMessage() => Message.Text =
        $"Level = {LevelMgr.S.Level}\nSeed Count = {LevelMgr.S.LevelInfo?.seeds?.Count ?? 0}\n"
        + $"Seed Index = {LevelMgr.S.LevelCache?.seed ?? 0}\nCountry = {LocationUtilities.GetCountyCode()}";

    /// <summary>Adds a row with the groups of a test, from 1 to the last.</summary>
    public void InitTestItem(string title, string key, int lastGroup) => testItem!.Node.Clone(testItems).Get<DebugAbTestItem>()!.Init(title, key, lastGroup);

    void InitEvents()
    {
        Close.Clicked += () => CloseSelfPanel();
        SkipLevel.Clicked += () => OnSkipLevelClick().Forget();
        // The change starts in the click itself; `Jump` receives its running task and only waits
        // for the end.
        LastLevel.Clicked += () => Jump(LevelMgr.S.DebugUpdateToLastLevel()).Forget();
        NextLevel.Clicked += () => Jump(LevelMgr.S.DebugUpdateToNextLevel()).Forget();
        PassLevel.Clicked += () =>
        {
            EnumEventSystem.S.Send(GameEvent.DebugPassLevel);
            CloseSelfPanel();
        };
        FailedLevel.Clicked += () =>
        {
            CloseSelfPanel();
            EnumEventSystem.S.Send(GameEvent.DebugFailedLevel);
        };
        Vibrate.Clicked += VibrateHelper.Vibrate;
        AddProp.Clicked += () =>
        {
            // Without a gain type these count as gifts, so no gain is reported. Each call saves
            // and sends `UpdateProp` by itself.
            UserMgr.S.AddProp(RewardType.Shuffle, 99);
            UserMgr.S.AddProp(RewardType.Hint, 99);
        };
        Clean.Clicked += SaveCleaner.CleanAndQuit;
        FCM.Clicked += UniversalTest.CopyPushToken;
        Creative.Clicked += UniversalTest.ShowCreativeDebugger;
        Mediation.Clicked += UniversalTest.ShowMediationDebugger;
        // One handler serves all three, since `DebugSave` takes the three values at once.
        foreach (var slider in Sliders) slider.Changed += _ => OnSliderValueChange();
    }

    /// <summary>
    /// Built anew at each read, because a field initializer could not refer to the bound fields.
    /// </summary>
    Slider[] Sliders => [Amplitude, Frequency, Duration];

    void InitView()
    {
        VibrateHelper.InitDebugSave();
        // All three before any label or save: setting one must not store the others as they were.
        Amplitude.SetWithoutNotify(VibrateHelper.Amplitude);
        Frequency.SetWithoutNotify(VibrateHelper.Frequency);
        Duration.SetWithoutNotify(VibrateHelper.Duration);
        // The values were set without notice, so no `Changed` handler has written the labels; that
        // has to be done here.
        ShowSliders();
        Level_RichLabel_InputField.Text = LevelMgr.S.Level.ToString(CultureInfo.InvariantCulture);
        UpdateMessage();
    }

    void ShowSliders()
    {
        // The invariant culture keeps the decimal point whatever the device's language: 0.5 reads
        // "Amplitude: 0.50".
        AmplitudeText.Text = string.Create(CultureInfo.InvariantCulture, $"Amplitude: {Amplitude.Value:F2}");
        FrequencyText.Text = string.Create(CultureInfo.InvariantCulture, $"Frequency: {Frequency.Value:F2}");
        DurationText.Text = string.Create(CultureInfo.InvariantCulture, $"Duration: {Duration.Value:F2}");
    }

    void OnSliderValueChange()
    {
        ShowSliders();
        // Stores all three even when only one slider moved; the other two go along with the values
        // they show.
        VibrateHelper.DebugSave(Amplitude.Value, Frequency.Value, Duration.Value);
    }

    async Task OnSkipLevelClick()
    {
        // Text that is no whole number, such as "12a" or nothing at all, ends the click without
        // any change.
        if (!int.TryParse(Level_RichLabel_InputField.Text, CultureInfo.InvariantCulture, out var level)) return;
        await LevelMgr.S.DebugUpdateToLevel(level);
        // Jumping to level 12 counts 11 levels as passed. It is set before `Jump` sends its event,
        // so listeners already find the new count.
        AnalyseData.S.passLevelCount = level - 1;
        // The level has already changed above, so a finished task is handed over and only the
        // event and the message are left to do.
        await Jump(Task.CompletedTask);
    }

    async Task Jump(Task change)
    {
        // Listeners and the message read the level from `LevelMgr`, so the change must be complete
        // first. If it throws, neither follows.
        await change;
        EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
        UpdateMessage();
    }
}
