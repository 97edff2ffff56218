using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>A way out when a hint finds no pair: a shuffle or, for another group, the magic wand. Who has no shuffle left watches an advertisement.</summary>
[UIInfoConfig("NoMatchPopPanel", uiType: 1)]
public sealed class NoMatchPopPanel : BaseDialogPanel
{
    const int CloseClick = 0, ShuffleFromStock = 1, ShuffleByAd = 2, WandByAd = 3;

    public Picture shuffleIcon = null!, wandIcon = null!;
    /// <summary>On the button: how many the player has, or that an advertisement comes first.</summary>
    public Node countGroup = null!, Ads = null!;

    [Bind] readonly MyRichLabel Title = null!;
    [Bind] readonly MyRichLabel Message = null!;
    [Bind] readonly MyRichLabel CollectText = null!;
    [Bind] readonly Label Count = null!;
    [Bind] readonly Image Icon = null!;
    [Bind] readonly MyButton Close = null!;
    [Bind] readonly MyButton Collect = null!;

    int openType;
    /// <summary>The board that needs help.</summary>
    Board? _level;
    bool _isAdRunning;

    protected override void AddEvent()
    {
        Close.Clicked += OnCloseClick;
        Collect.Clicked += OnCollectClick;
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        _level = UIMgr.S.FindPanel<GamePanel>()?.GameBoard.Board;
        openType = !GameVersionMgr.S.IsNewNoMatchPopPanel1() ? WandByAd : UserMgr.S.Shuffle > 0 ? ShuffleFromStock : ShuffleByAd;
        var variant = openType == WandByAd ? 2 : 1;
        Title.Text = I18NMgr.GetCurStr("hint_no_match_title");
        Message.Text = I18NMgr.GetCurStr($"hint_no_match_des{variant}");
        CollectText.Text = I18NMgr.GetCurStr($"hint_no_match_btn{variant}");
        Icon.Picture = openType == WandByAd ? wandIcon : shuffleIcon;
        Count.Text = $"{UserMgr.S.Shuffle}";
        countGroup.Active = openType == ShuffleFromStock;
        Ads.Active = !countGroup.Active;
        if (Ads.Active) AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
        EventReportMgr.S.ReportEventByConfig(GameReportEvents.hint_no_find, new() { ["type"] = openType });
    }

    void OnCollectClick()
    {
        if (_isAdRunning) return;
        ReportClickEvent(openType);
        if (openType == ShuffleFromStock) Help().Forget();
        else _isAdRunning = GameAdMgr.S.ShowReward(OnAdClosed, openType == ShuffleByAd ? RewardAdScene.Shuffle : RewardAdScene.FlyingItem);
    }

    void OnAdClosed(bool earned)
    {
        _isAdRunning = false;
        if (earned) Help().Forget();
    }

    /// <summary>Does what was promised as soon as the board has time for it. What was paid for and comes too late is kept for another level.</summary>
    async Task Help()
    {
        if (Alive) CloseSelfPanel();
        var board = UIMgr.S.FindPanel<GamePanel>()?.GameBoard;
        if (board is null || board.Board != _level || !await board.ComeToRest())
        {
            // There is no stock of wands: a hint comes closest.
            if (openType != ShuffleFromStock) UserMgr.S.AddProp(openType == ShuffleByAd ? RewardType.Shuffle : RewardType.Hint, 1);
            return;
        }
        if (openType == ShuffleFromStock) UserMgr.S.UseProp(RewardType.Shuffle);
        if (openType == WandByAd) board.UseMagnet();
        else board.Shuffle();
    }

    void OnCloseClick()
    {
        ReportClickEvent(CloseClick);
        CloseSelfPanel();
    }

    void ReportClickEvent(int click) => EventReportMgr.S.ReportEventByConfig(GameReportEvents.hint_no_find_click, new() { ["type"] = openType, ["click"] = click });
}
