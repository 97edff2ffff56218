/*
 * Gives developers buttons that act on levels, inventory, advertisements, backgrounds and test
 * groups through the game's managers. The methods marked ABTestBtn are the entry points, and typed
 * values come from the shared inputField. Input, ParseLevelInput and SetExperimentGroup check that
 * text, tell the developer by a toast what is wrong, and leave the game unchanged. Level jumps
 * wait for LevelMgr and then call NotifyLevelChanged, which sends DebugChangeLevel and refreshes
 * the debug text.
 */
using System.Globalization;
using Anvil;
using SdkAdapter.AdDebugViewer;
using WrynFramework;

namespace MainGame;

/// <summary>The developers' overlay: jumps between levels, ends them, fills the inventory, forces advertisements and sets test groups.</summary>
public sealed partial class UniversalTest : ABTestBase, IController
{
    const float ToastTime = 2.5f;

    /// <summary>The overlay's one input, read by all buttons that need a number or a name.</summary>
    public TextInput? inputField;

    public PlayerArchitecture GetArchitecture() => PlayerArchitecture.S;

    /// <summary>
    /// The "O" format writes the device's UTC clock in full, ending in Z. While abText is null
    /// nothing is formatted or assigned.
    /// </summary>
    public override void RefreshABText() => abText?.Text = string.Create(CultureInfo.InvariantCulture, $"serverTime:{DateTime.UtcNow:O}\r\n");

    public override void RefreshReportDebugText() => UpdateDebugInfoText();

    public void UpdateDebugInfoText()
    {
        // Without saved AnalyseData the two counts are left blank after their labels, and the
        // level lines are still shown.
        var counts = SaveDataMgr.S.GetData<AnalyseData>();
        debugText?.Text = $"Level Config = {LevelMgr.S.GetLevelConfigName()}\nSeed Name = {LevelMgr.S.GetCurrentSeedName()}\n"
            + $"interMax:{counts?.interMax}\ndailyInterCount:{counts?.dailyInterCount}\n";
    }

    [ABTestBtn("SkipLevel")]
    async Task DebugSkipLevel()
    {
        // Null means that the developer has already been told why, so the method just stops.
        if (ParseLevelInput() is not { } level) return;
        await LevelMgr.S.DebugUpdateToLevel(level);
        // Opening level 12 counts 11 levels as passed, and level 1 counts none. It is set only
        // after the jump has ended, and before listeners hear of the change.
        AnalyseData.S.passLevelCount = Math.Max(level - 1, 0);
        NotifyLevelChanged();
    }

    [ABTestBtn("LastLevel")]
    async Task DebugLastLevel()
    {
        await LevelMgr.S.DebugUpdateToLastLevel();
        NotifyLevelChanged();
    }

    [ABTestBtn("NextLevel")]
    async Task DebugNextLevel()
    {
        await LevelMgr.S.DebugUpdateToNextLevel();
        NotifyLevelChanged();
    }

    /// <summary>
    /// Only sends an event: the level ends through whoever listens for it, and neither
    /// NotifyLevelChanged nor the debug text is touched here.
    /// </summary>
    [ABTestBtn("PassLevel")]
    void DebugPassLevel() => EnumEventSystem.S.Send(GameEvent.DebugPassLevel);

    [ABTestBtn("FailLevel")]
    void DebugFailLevel() => EnumEventSystem.S.Send(GameEvent.DebugFailedLevel);

    [ABTestBtn("Vibrate")]
    void DebugVibrate() => VibrateHelper.Vibrate();

    [ABTestBtn("AddProp")]
    void DebugAddProp()
    {
        foreach (var kind in (ReadOnlySpan<RewardType>)[RewardType.Shuffle, RewardType.Hint, RewardType.Undo]) UserMgr.S.AddProp(kind, 99);
    }

    [ABTestBtn("UseMagic")]
    void DebugUseMagic()
    {
        // A missing panel and a panel without a board both end in the toast.
        if (UIMgr.S.FindPanel<GamePanel>()?.GameBoard is { } board) board.UseMagnet();
        else Toast("GamePanel not found or not active");
    }

    [ABTestBtn("OpenLevelByName")]
    async Task DebugOpenLevelByName()
    {
        // Null is a missing input field, which Input has reported. An empty name gets its own
        // toast, and a name that LevelMgr turns down sends no level change.
        if (Input() is not { } name) return;
        if (name.Length == 0) Toast("请输入关卡文件名");
        else if (await LevelMgr.S.DebugLoadLevelByName(name)) NotifyLevelChanged();
        else Toast("关卡文件名无效");
    }

    [ABTestBtn("ClearProps")]
    void DebugClearProps() => UserMgr.S.ClearAllProps();

    [ABTestBtn("CleanData")]
    void DebugCleanData() => SaveCleaner.CleanAndQuit();

    [ABTestBtn("CopyFCM")]
    void DebugCopyFcmToken() => CopyPushToken();

    [ABTestBtn("CopySeed")]
    void DebugCopySeedName()
    {
        var seed = LevelMgr.S.GetCurrentSeedName();
        AdDebugViewerPanel.CopyToClipboard(seed);
        Toast("Copied: " + seed);
    }

    [ABTestBtn("插页")]
    void DebugForceShowInter() => GameAdMgr.S.ShowInterstitial(InterAdScene.Default);

    [ABTestBtn("CreativeDebugger")]
    void DebugShowCreativeDebugger() => ShowCreativeDebugger();

    [ABTestBtn("MediationDebugger")]
    void DebugShowMediationDebugger() => ShowMediationDebugger();

    [ABTestBtn("MaxCmpFlow")]
    void LoadAndShowCmpFlow() => Max.ShowConsentFlow(error => Toast(error is null ? "Cmp flow loaded and shown" : $"Cmp flow error: {error}"));

    [ABTestBtn("PrevBG")]
    void DebugPrevBackground() => SwitchBackground(false);

    [ABTestBtn("NextBG")]
    void DebugNextBackground() => SwitchBackground(true);

    /// <summary>How many seconds the pointer of the timing bar takes there and back; 0 for what is configured.</summary>
    [ABTestBtn("设置指针移动时间")]
    [ABTestText(nameof(GameData.winStreakBoxTestGroup), "winStreakBox")]
    [ABTestText(nameof(GameData.winStreakBoxTest2Group), "winStreakBox2")]
    void DebugSetPointerMoveTime()
    {
        // Missing, unreadable, infinite, NaN and negative input is dropped without a toast, and
        // the old time stays. The invariant culture takes a point for decimals, so "1.5" is one
        // and a half seconds whatever the device's language. Zero passes, since it brings back the
        // configured time.
        if (inputField is null || !float.TryParse(inputField.Text.Trim(), CultureInfo.InvariantCulture, out var seconds) || !float.IsFinite(seconds) || seconds < 0) return;
        Journal.Info(string.Create(CultureInfo.InvariantCulture, $"[DebugSetPointerMoveTime] before: {TimingBarControler.testRoundTripTime}, after: {seconds}"));
        TimingBarControler.testRoundTripTime = seconds;
    }

    [ABTestBtn]
    void 展示cloudx广告() => TestCloudX();

    [ABTestBtn("设置newInterCap2组")]
    [ABTestText(nameof(GameData.newInterCap2TestGroup), "newInterCap2")]
    void DebugSetNewInterCap2Group() => SetExperimentGroup("newInterCap2TestGroup实验", 0, 3, (data, group) => data.Set_newInterCap2TestGroup(group));

    [ABTestBtn("设置removalCard组")]
    [ABTestText(nameof(GameData.removalCardTestGroup), "removalCard")]
    void DebugSetRemovalCardGroup() => SetExperimentGroup("removalCardTestGroup", 0, 2, (data, group) => data.Set_removalCardTestGroup(group));

    [ABTestBtn("设置zerkPool组")]
    [ABTestText(nameof(GameData.zerkPoolTestGroup), "zerkPool")]
    void DebugSetZerkPoolGroup() => SetExperimentGroup("zerkPoolTestGroup", 0, 2, (data, group) => data.Set_zerkPoolTestGroup(group));

    [ABTestBtn("设置lv1103_41_110组")]
    [ABTestText(nameof(GameData.level1103_41_110TestGroup), "lv1103_41_110")]
    void DebugSetLevel1103_41_110Group() => SetExperimentGroup("level1103_41_110TestGroup", 0, 3, (data, group) => data.Set_level1103_41_110TestGroup(group));

    [ABTestBtn("设置lv1_20_ZUQ组")]
    [ABTestText(nameof(GameData.level1_20_ZUQTestGroup), "lv1_20_ZUQ")]
    void DebugSetLevel1_20_ZUQGroup() => SetExperimentGroup("level1_20_ZUQTestGroup", 0, 2, (data, group) => data.Set_level1_20_ZUQTestGroup(group));

    /// <summary>Tells the player's push token to the clipboard, and the developer whether there is one.</summary>
    internal static void CopyPushToken()
    {
        // The pattern turns down a null token and an empty one alike, so the clipboard keeps its
        // content in both cases.
        if (SaveData.FCMToken is not { Length: > 0 } token)
        {
            Toast("Copy Failed, Token is null");
            return;
        }
        AdDebugViewerPanel.CopyToClipboard(token);
        Toast("Copy Succeed");
    }

    static void Toast(string text) => PanelHelper.ShowMessage(text, ToastTime);

    /// <summary>The typed text without the spaces around it; null when there is nowhere to type.</summary>
    string? Input()
    {
        // The toast is given here, so callers that get null can return without a message of their
        // own.
        if (inputField is null) Toast("InputField not assigned");
        return inputField?.Text.Trim();
    }

    /// <summary>
    /// Gives a level of 1 or more, or null after a toast has told the developer what is wrong.
    /// </summary>
    int? ParseLevelInput()
    {
        if (Input() is not { } text) return null;
        // This looks at the untrimmed text, so a field holding only spaces gets the toast for an
        // invalid number, as do "0", "-3", "abc" and a number too large for an int. The field
        // can't be null here, because Input has returned a text.
        if (inputField!.Text.Length == 0) Toast("请输入关卡编号");
        else if (int.TryParse(text, CultureInfo.InvariantCulture, out var level) && level > 0) return level;
        else Toast("请输入有效的关卡编号");
        return null;
    }

    /// <summary>
    /// Each level jump calls this after its load has ended, so that listeners and the debug text
    /// find the new level.
    /// </summary>
    void NotifyLevelChanged()
    {
        EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
        UpdateDebugInfoText();
    }

    /// <summary>
    /// Holds the checks that the group buttons share, while setAction names the one setting to
    /// write. Both limits are included: with 0 and 3, "3" is set, "4" gets the toast about the
    /// range, and "x" the one about a valid group. If GameData isn't there yet, nothing is set.
    /// </summary>
    void SetExperimentGroup(string experimentName, int minGroup, int maxGroup, Action<GameData, int> setAction)
    {
        if (Input() is not { } text) return;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var group)) Toast($"请输入有效的{experimentName}实验组({minGroup}-{maxGroup})");
        else if (group < minGroup || group > maxGroup) Toast($"{experimentName}实验组范围：{minGroup}-{maxGroup}");
        else if (SaveDataMgr.S.GetData<GameData>() is { } data) setAction(data, group);
        else Toast("GameData not ready");
    }

    void SwitchBackground(bool next)
    {
        // Without a scene to switch to, neither the event nor the toast is sent.
        if (ConfigMgr.S.SwitchScene(next) is not { } scene) return;
        EnumEventSystem.S.Send(GameEvent.SceneChange);
        // A scene without a title is named by its sc instead.
        Toast("Background -> " + (string.IsNullOrEmpty(scene.title) ? scene.sc : scene.title));
        UpdateDebugInfoText();
    }
}
