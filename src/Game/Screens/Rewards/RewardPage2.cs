/*
 * Lets a timing bar decide the multiplier of the advertised reward. BindAds connects the page to
 * the bar and starts it with today's record. While the pointer runs, OnZoneChanged rewrites the
 * button's text; a press locks a multiplier, which OnMultiplierLocked stores, and after a delay
 * OnAdTrigger records the result and asks for the advertisement. Pay ends the bar's run before the
 * inherited payout.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The chest's gift where the player's skill decides how much an advertisement makes of it.</summary>
public sealed class RewardPage2 : RewardPage
{
    const int Best = 4;

    [Bind("bar")] readonly TimingBarControler timingBarControler = null!;
    [Bind("bar")] readonly Group timingBarCanvas = null!;
    /// <summary>Says how much there would be now.</summary>
    [Bind("buttons/collect2/text")] readonly MyRichLabel collect2Text = null!;

    bool _hasRecordedTimingBar;

    protected override void BindAds()
    {
        timingBarControler.BindButtons(collect2);
        timingBarControler.OnZoneChanged += OnZoneChanged;
        timingBarControler.OnMultiplierLocked += OnMultiplierLocked;
        timingBarControler.OnAdTrigger += OnAdTrigger;
        // Init shows the first zone without raising OnZoneChanged, so the button keeps its text
        // until the pointer first crosses into another zone.
        timingBarControler.Init(GameData.S.GetDailyTimingBarRecord(TimeUtilities.GetTodayDate(), Best), GameData.S.GetIsLastTimingBarX4());
    }

    /// <summary>
    /// After a failure the bar still waits with its locked multiplier, so a press on collect2
    /// raises OnAdTrigger again at once, without a new run.
    /// </summary>
    protected override void OnAdFailed() => collect.Interactable = collect2.Interactable = !_isReceivedReward;

    protected override void Pay(int gainType, int times = 1)
    {
        // Stops the pointer and a pending trigger first, so that neither a press nor a delay asks
        // for an advertisement once the gift is paid.
        timingBarControler.NotifyAdCompleted();
        base.Pay(gainType, times);
    }

    protected override void PlayExitAnim()
    {
        timingBarCanvas.FadeTo(0, 0.3f);
        base.PlayExitAnim();
    }

    protected override void LogShowEvent() => EventHelper.LogEvent(GameReportEvents.pass_reward_open, "process", GameVersionMgr.S.GetNextChestSize());

    protected override void LogCollectEvent()
    {
        Report(GameReportEvents.pass_reward_collect, 1);
        Report(GameReportEvents.pass_reward_click, 0);
    }

    protected override void LogRewardClickEvent() => Report(GameReportEvents.pass_reward_click, 1);
    protected override void LogRewardSuccessEvent() => Report(GameReportEvents.pass_reward_collect, _rewardMultiplier);
    /// <summary>
    /// Empty, so that the inherited Pass_Level_Reward_Get event isn't sent from here.
    /// </summary>
    protected override void LogRewardGetEvent() { }

    /// <summary>
    /// The digit 2 in the translated text is the placeholder: with a multiplier of 3, each "2"
    /// becomes "3".
    /// </summary>
    void OnZoneChanged(int zone, int multiplier) =>
        collect2Text.Text = I18NMgr.GetCurStr(nameof(LanguageDefine.Collect_Chest_2)).Replace("2", $"{multiplier}");

    void OnMultiplierLocked(int multiplier)
    {
        _rewardMultiplier = multiplier;
        collect2.TryRemoveButtonIdle();
        collect.Interactable = collect2.Interactable = false;
    }

    /// <summary>Comes again with every further press, when the advertisement was missing or left early.</summary>
    void OnAdTrigger(int multiplier)
    {
        // Retries come through here with the same multiplier. With 4 locked and the advertisement
        // failing twice, the day's record still grows by one and the click is logged once.
        if (!_hasRecordedTimingBar)
        {
            _hasRecordedTimingBar = true;
            GameData.S.AddTodayTimingBarRecord(multiplier, 1);
            GameData.S.SetIsLastTimingBarX4(multiplier == Best);
            LogRewardClickEvent();
        }
        ShowReward();
    }
}
