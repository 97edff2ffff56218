using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The page after a lost level: shows what filled the tray, and lets the player go on, begin anew or give up.</summary>
[UIInfoConfig("GameFailedPanel")]
public sealed class GameFailedPanel : BaseDialogPanel
{
    const int FirstShuffleLevel = 6, ReviveWordCount = 19;
    const float TallHolder = 400, LowHolder = 250, FrameHeight = 210;

    /// <summary>A tile in the preview of the tray; copied for each.</summary>
    [Bind] readonly Node mahjongItem = null!;
    [Bind] readonly Node holder = null!;
    [Bind] readonly Node HolderRoot = null!;
    [Bind] readonly Node Message = null!;
    [Bind] readonly MyRichLabel ReviveWordTxt = null!;
    [Bind] readonly MyRichLabel ExtraDesc = null!;
    [Bind] readonly Node Column = null!;
    [Bind] readonly MyButton Close = null!;
    [Bind] readonly MyButton Shuffle = null!;
    [Bind] readonly Label Count = null!;
    [Bind] readonly MyButton Revive = null!;
    [Bind] readonly Node FreeMark = null!;
    [Bind] readonly Node CountMark = null!;
    [Bind] readonly Label ReviveCount = null!;
    [Bind] readonly Node ReviveAd = null!;
    [Bind] readonly MyButton Restart = null!;

    /// <summary>The page takes one choice. An advertisement that ends after it changes nothing.</summary>
    bool _chosen;

    /// <summary>The player closed the page and left the level lost.</summary>
    public bool IsGivenUp { get; private set; }

    static bool IsReviveFree => LevelMgr.S.Level <= GameVersionMgr.S.GetLastFreeLevel();

    static int PageGroup => GameVersionMgr.S.GetRevivePageGroup();

    /// <summary>Who goes on gets another slot in the tray, where the group has it: once a level.</summary>
    static bool GivesSlot => PageGroup is 1 or 3 && !LevelMgr.S.LevelCache.holderExpanded;

    protected override void AddEvent()
    {
        Close.Clicked += OnCloseClick;
        Revive.Clicked += OnReviveClick;
        Shuffle.Clicked += OnShuffleClick;
        Restart.Clicked += OnRestartClick;
    }

    /// <param name="args">How many tiles the level has, how many are left, and the icons in the tray.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        CreateHolderIcons(args is [_, _, IReadOnlyList<int> icons, ..] ? icons : []);

        var shuffles = UserMgr.S.Shuffle;
        // Either way the board is revived and keeps its order: a shuffle is merely another price.
        Shuffle.Node.Active = shuffles > 0 && LevelMgr.S.Level >= FirstShuffleLevel;
        Count.Text = $"{shuffles}";

        var revives = UserMgr.S.Revive;
        FreeMark.Active = IsReviveFree;
        CountMark.Active = !IsReviveFree && revives > 0;
        ReviveAd.Active = !IsReviveFree && revives <= 0;
        ReviveCount.Text = $"{revives}";
        RefreshRevivePageLayout();

        GameReportHelper.S.ReportRewardBtn(RewardAdScene.Revive);
        AudioHelper.S.PlaySoundShoot("gamefailed");
        EventHelper.LogEvent(FirebaseEvent.Revive_Page_Show, "shuffle", shuffles);
        if (revives <= 0) AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    void CreateHolderIcons(IReadOnlyList<int> icons)
    {
        foreach (var id in icons)
        {
            var tile = mahjongItem.Clone(holder);
            tile.Active = true;
            tile.Find("face")!.Get<Image>()!.Picture = MahjongIconHelper.GetIconWithId(id);
        }
    }

    /// <summary>Some groups read other words, and the dialog is as high as it must be.</summary>
    void RefreshRevivePageLayout()
    {
        Message.Active = PageGroup == 0;
        HolderRoot.Rect.Height = PageGroup == 0 ? TallHolder : LowHolder;
        ExtraDesc.Node.Active = GivesSlot;
        ExtraDesc.Text = I18NMgr.GetCurStr("new_booster_reward", 1);
        ReviveWordTxt.Node.Active = PageGroup is 2 or 3;
        if (ReviveWordTxt.Node.Active) RefreshReviveWord();

        Layouts.Rebuild(Column);
        animRoot!.Rect.Height = Column.Rect.Height + FrameHeight;
    }

    void RefreshReviveWord()
    {
        var history = GameData.S.GetReviveWordHistory();
        var word = Phrases.Next([.. Enumerable.Range(1, ReviveWordCount)], history);
        GameData.S.SetReviveWordHistory(history);
        ReviveWordTxt.Text = I18NMgr.GetCurStr($"revive_word{word}");
    }

    void OnReviveClick()
    {
        if (_chosen) return;
        GameReportHelper.S.ReportFailPopup(1);
        if (!IsReviveFree && UserMgr.S.Revive <= 0)
        {
            ShowReward();
            return;
        }
        if (!IsReviveFree) UserMgr.S.UseRevive();
        DoRevive();
    }

    void OnShuffleClick()
    {
        if (_chosen) return;
        UserMgr.S.UseProp(RewardType.Shuffle);
        EventHelper.LogEvent(FirebaseEvent.Revive_Page_Click_Shuffle_Use);
        DoRevive(GameEvent.ReviveGame);
    }

    void ShowReward()
    {
        var started = GameAdMgr.S.ShowReward(earned =>
        {
            if (!earned || _chosen || !Alive) return;
            LevelMgr.S.UseRewardAd();
            DoRevive();
        }, RewardAdScene.Revive);
        if (!started) EventHelper.LogNoReward("failpage");
    }

    void DoRevive() => DoRevive(GivesSlot ? GameEvent.ReviveGameWithExtra : GameEvent.ReviveGame);

    void DoRevive(GameEvent revive)
    {
        SaveData.ConsecutiveNoReviveCount = 0;
        EventHelper.LogEvent(FirebaseEvent.User_Revive);
        Choose(revive);
    }

    void OnRestartClick()
    {
        if (_chosen) return;
        SaveData.ConsecutiveNoReviveCount++;
        GameReportHelper.S.ReportFailPopup(2);
        EventHelper.LogEvent(FirebaseEvent.User_Click_Restart, "time", LevelMgr.S.LevelCache.seed + 1);
        Choose(GameEvent.GameFailed);
    }

    void OnCloseClick()
    {
        if (_chosen) return;
        _chosen = IsGivenUp = true;
        StreakStarMgr.S.ReportStreakEnd(2);
        SaveData.ConsecutiveNoReviveCount++;
        EventHelper.LogEvent(FirebaseEvent.Revive_Page_Close);
        CloseSelfPanel();
    }

    void Choose(GameEvent choice)
    {
        _chosen = true;
        SendEvent(choice);
        CloseSelfPanel();
    }
}
