/*
 * Fills the dialog for the booster type it is opened with, and trades a watched advertisement for
 * the boosters. A tap on Collect asks GameAdMgr for one: if it starts, further taps are ignored
 * until OnAdClosed; if not, the loading sign shows until AdsMgr reports a load. OnAdClosed goes on
 * to DoCollect only when the reward was earned. Texts, reports and gift all rely on the type and
 * count that OnPanelOpen sets, so it has to run first.
 */
using System.Globalization;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Offers boosters for an advertisement, to a player who has none left.</summary>
[UIInfoConfig("PropPanel")]
public class PropPanel : BaseDialogPanel
{
    const int RewardPopCollect = 1, RewardPopClose = 2, GainByOffer = 1, UndoCount = 4;

    public Picture shuffleBg = null!, hintBg = null!, undoBg = null!, extraBg = null!;
    public Picture shuffleIcon = null!, hintIcon = null!, undoIcon = null!, extraIcon = null!;

    [Bind] readonly MyRichLabel Title = null!;
    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly MyRichLabel CollectText = null!;
    [Bind] readonly Label Count = null!;
    [Bind] readonly Image IconBg = null!;
    [Bind] readonly Image Icon = null!;
    /// <summary>On the button: that an advertisement comes first, or that one is still on its way.</summary>
    [Bind] readonly Image Ads = null!;
    [Bind] readonly Image Loading = null!;
    [Bind] readonly MyButton Close = null!;
    [Bind] protected readonly MyButton Collect = null!;

    RewardType _type;
    /// <summary>
    /// Worked out once on opening, so that the number in the texts is the number DoCollect adds.
    /// </summary>
    int _rewardCount;
    bool _isAdRunning;
    Action? _onRewardSuccess;

    public static int GetRewardCount(RewardType type) => type switch
    {
        RewardType.Undo => GetUndoCount(),
        RewardType.Shuffle => 1,
        RewardType.Hint => 2,
        RewardType.Extra => 1,
        _ => 0,
    };

    protected override void AddEvent()
    {
        Close.Clicked += OnCloseClick;
        Collect.Clicked += OnCollectClick;
    }

    /// <summary>
    /// The cast goes by number, so both enums must give a booster the same value; renumbering one
    /// alone would pick the wrong scene.
    /// </summary>
    public RewardAdScene GetRewardScene() => (RewardAdScene)_type;

    /// <param name="args">Which booster, and what is to be done right before the player gets it.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        _type = (RewardType)args[0];
        // The callback is optional: with [Hint] alone, or with null in second place, nothing runs
        // before the gift.
        _onRewardSuccess = args is [_, Action success, ..] ? success : null;
        _rewardCount = GetRewardCount(_type);
        // The enum's name is part of the language keys: Hint reads Popup_Hint_Title, so renaming a
        // member breaks its texts. Extra has keys of its own.
        var isExtra = _type == RewardType.Extra;
        Title.Text = I18NMgr.GetCurStr(isExtra ? "new_booster_title" : $"Popup_{_type}_Title");
        Message.Text = I18NMgr.GetCurStr(isExtra ? "new_booster_reward" : $"Popup_{_type}_Text", _rewardCount);
        CollectText.Text = I18NMgr.GetCurStr("Popup_Get", _rewardCount);
        Count.Text = $"x{_rewardCount}";
        (IconBg.Picture, Icon.Picture) = _type switch
        {
            RewardType.Shuffle => (shuffleBg, shuffleIcon),
            RewardType.Hint => (hintBg, hintIcon),
            RewardType.Extra => (extraBg, extraIcon),
            _ => (undoBg, undoIcon),
        };
        ShowLoading(false);
        AdsMgr.S.onAdLoaded += OnAdsLoaded;
        GameReportHelper.S.ReportRewardBtn(GetRewardScene());
        LogShowEvent();
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    protected override void OnClose()
    {
        base.OnClose();
        // AdsMgr outlives the panel; without this it would go on calling a closed one.
        AdsMgr.S.onAdLoaded -= OnAdsLoaded;
    }

    /// <summary>Gives the boosters and closes.</summary>
    protected virtual void DoCollect()
    {
        _onRewardSuccess?.Invoke();
        UserMgr.S.AddProp(_type, _rewardCount, GainByOffer);
        LogRewardEvent();
        // The callback may have closed the panel already. The boosters are added by now, so only
        // the closing is left out.
        if (Alive) CloseSelfPanel();
    }

    void OnCollectClick()
    {
        if (_isAdRunning) return;
        // When none is there the player waits, and may ask again if none comes.
        _isAdRunning = GameAdMgr.S.ShowReward(OnAdClosed, GetRewardScene());
        if (!_isAdRunning)
        {
            ShowLoading(true);
            EventHelper.LogNoReward("gamepage");
        }
        GameReportHelper.S.ReportRewardPop(RewardPopCollect, _type);
        LogClickRewardEvent();
    }

    void OnAdClosed(bool earned)
    {
        _isAdRunning = false;
        ShowLoading(false);
        // The flag is already down, so whoever left the advertisement early can tap Collect again.
        if (!earned) return;
        DoCollect();
        LevelMgr.S.UseRewardAd();
        EventHelper.LogEvent(FirebaseEvent.Prop_Reward_Suc, "type", $"{_type}");
    }

    void OnAdsLoaded(AdType type) => ShowLoading(false);

    void ShowLoading(bool isLoading) => (Ads.Node.Active, Loading.Node.Active) = (!isLoading, isLoading);

    void OnCloseClick()
    {
        GameReportHelper.S.ReportRewardPop(RewardPopClose, _type);
        LogCloseEvent();
        CloseSelfPanel();
    }

    void LogShowEvent() => Log("Show");
    void LogCloseEvent() => Log("Close");
    void LogClickRewardEvent() => Log("Click_Reward");
    void LogRewardEvent() => Log("Reward_Suc");
    void Log(string what) => EventHelper.LogEvent(FirebaseEvent.Prop_Pop(_type, what));

    /// <summary>The player's test group may have a number of its own.</summary>
    static int GetUndoCount()
    {
        var group = GameData.S.undoAdTestGroup;
        // Group 1 reads Undo_ad_new1 and group 2 Undo_ad_new2. "3" gives 3; a missing entry, "0",
        // a negative number or text that is no whole number gives UndoCount, as does being in
        // neither group.
        var value = group is 1 or 2 ? TableMgr.S.tableCfg.GetDataConfig<GlobalVarConfig>().Get($"Undo_ad_new{group}")?.value : null;
        return int.TryParse(value, CultureInfo.InvariantCulture, out var count) && count > 0 ? count : UndoCount;
    }
}
