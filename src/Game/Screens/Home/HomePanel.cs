/*
 * Fills the home screen, fades it in and leads into a level. OnPanelOpen subscribes the buttons at
 * once, but their handlers do nothing until PlayEnterAnim has set _entered, and Play clears it
 * again when the way into the level begins. The streak star follows the same rule, though its
 * click reaches this class through the callback given to Init. Game events rerun ShowLevel and
 * InitDailySign, so both must stay repeatable.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The screen between levels: a landscape and one big button. Nothing answers until it has faded in.</summary>
[UIInfoConfig("HomePanel")]
public sealed partial class HomePanel : AbstractPanel
{
    const int FromHome = 1;

    /// <summary>The screen's whole content.</summary>
    public Group group = null!;
    /// <summary>The landscape, and the one that a test may show instead.</summary>
    public Picture normal = null!, loading = null!;

    [Bind] readonly Image Background = null!;
    /// <summary>The bird and the logo.</summary>
    [Bind("Homeland/front")] readonly Group front = null!;
    [Bind] readonly MyButton Settings = null!;
    [Bind("GameArea/+Play")] readonly MyButton Play_MyButton = null!;
    [Bind("GameArea/+Play")] readonly Group Play_CanvasGroup = null!;
    [Bind] readonly MyRichLabel Level = null!;
    [Bind] readonly HomePanel_StreakStar StreakStar = null!;
    [Bind("GameArea/+dailySignBtn")] readonly MyButton dailySignBtn = null!;
    /// <summary>Today without its victory, and with it.</summary>
    [Bind("GameArea/+dailySignBtn/+dailySignImg1")] readonly Image dailySignImg1 = null!;
    [Bind("GameArea/+dailySignBtn/+dailySignImg2")] readonly Image dailySignImg2 = null!;
    [Bind("GameArea/+dailySignBtn/++dailySignTxt")] readonly MyRichLabel dailySignTxt = null!;

    bool _entered;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        // Runs before ShowLevel, which reads the level from the same manager.
        LevelMgr.S.UpdateGameLevel();
        ShowLevel();
        // Group B alone gets the loading picture; whatever else the test answers falls back to
        // normal.
        Background.Picture = ABTestMgr.S.GetABTestGroup(ABTestMgr.TestFirstPage) == ABGroup.TestGroupB ? loading : normal;
        InitStreakStarIcon();
        PlayEnterAnim().Forget();
        Settings.Clicked += OnSettingsClick;
        Play_MyButton.Clicked += OnPlayClick;
        dailySignBtn.Clicked += OnDailySignClick;
        RegisterEvent(EngineEventID.OnLanguageChange, (_, _) => ShowLevel());
        RegisterEvent(GameEvent.DebugChangeLevel, (_, _) => ShowLevel());
        RegisterEvent(GameEvent.OnNewDay, (_, _) => InitDailySign());
        InitDailySign();
        AudioHelper.S.PlayHomeBGM();
        GameAdMgr.S.ShowBanner();
    }

    async Task PlayEnterAnim()
    {
        // Both start invisible, so the Play button stays hidden while the rest appears. The fades
        // run one after the other: 0.5 s and then 0.4 s, so taps count after about 0.9 s.
        group.Alpha = Play_CanvasGroup.Alpha = 0;
        await group.FadeTo(1, 0.5f);
        await Play_CanvasGroup.FadeTo(1, 0.4f);
        _entered = true;
        OwedGifts.Show(this, group, front);
    }

    void InitDailySign()
    {
        // Comes first, so that the signed state and the count below are read after a change of day
        // was handled.
        DailySignMgr.S.CheckNewDay();
        var signed = DailySignMgr.S.IsTodaySigned();
        dailySignBtn.Node.Active = GameUtility.IsDailySign() && !GameUtility.IsFirstDay();
        (dailySignImg1.Node.Active, dailySignImg2.Node.Active) = (!signed, signed);
        dailySignTxt.Text = $"x{DailySignData.S.consecutiveDays}";
    }

    void InitStreakStarIcon()
    {
        StreakStar.Node.Active = StreakStarMgr.S.IsUnlocked;
        StreakStar.Init(clickable: true, OnStreakStarClick);
    }

    void ShowLevel() => Level.Text = $"{I18NMgr.GetCurStr(nameof(LanguageDefine.Gamepage_Level))} {LevelMgr.S.Level}";

    void OnSettingsClick()
    {
        if (_entered) PanelHelper.OpenSettings(FromHome);
    }

    void OnStreakStarClick()
    {
        if (_entered) StreakStarPanel.Show();
    }

    void OnDailySignClick()
    {
        if (!_entered) return;
        DailySignPanel.Show(DailySignPanel.FromHome, () =>
        {
            // Asks again when the callback runs, because the day may have been signed since the
            // panel opened. Going through OnPlayClick keeps the check of _entered.
            if (!DailySignMgr.S.IsTodaySigned()) OnPlayClick();
        });
    }

    void OnPlayClick()
    {
        if (_entered) Play().Forget();
    }

    /// <summary>Leads into the level.</summary>
    public async Task Play()
    {
        // Cleared before the game panel opens, so that taps during the half second of waiting
        // can't start play twice. StreakStarPanel calls Play directly, without the check in
        // OnPlayClick.
        _entered = false;
        UIMgr.S.OpenPanel<GamePanel>();
        // The level fades in over this screen.
        await WaitForSeconds(0.5f);
        CloseSelfPanel();
    }
}
