using Anvil;
using GameScripts.Core.Utilities;
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame.Manager;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A gift of two boosters, laid over the screen that opens it: to be collected as it is, or more of it for an advertisement.
/// Its template's clip brings in the items and buttons.
/// </summary>
public abstract class BaseRewardPage : Component
{
    protected const int FreeGain = 2, AdGain = 3;
    const float ItemHeight = 411, Backdrop = 0.92f;

    /// <summary>The boosters; each has a group.</summary>
    public Node shuffle = null!, hint = null!;
    public MyRichLabel shuffleCount = null!, hintCount = null!;
    /// <summary>For free, and for an advertisement; each has a group.</summary>
    public MyButton collect = null!, collect2 = null!;
    public Image background = null!;
    /// <summary>Plays the clip when it is switched on.</summary>
    public Animator animator = null!;
    /// <summary>What the clip shows around the boosters.</summary>
    public Node decoration = null!;

    protected int _addCount;
    protected int _rewardMultiplier = 2;
    /// <summary>Moves, and takes no click.</summary>
    protected bool _animing;
    protected bool _isProcessingReward, _isReceivedReward;
    Action? _onCloseCallback;

    protected virtual RewardAdScene AdScene => RewardAdScene.MultiReward;
    protected virtual string AdSceneName => "endpage";

    /// <summary>Players with the third kind of win streak get undos in place of hints.</summary>
    static bool IsNewProp => GameVersionMgr.S.GetWinstreak32Group() == 3;

    /// <param name="addCount">How many of each booster.</param>
    public void ShowRewardPage(int addCount, Action? onClose = null)
    {
        (_onCloseCallback, _addCount, _animing) = (onClose, addCount, true);
        ShowCounts(addCount);
        foreach (var item in new[] { shuffle, hint })
        {
            item.LocalPosition = new(item.LocalPosition.X, ItemHeight, 0);
            item.Scale = new(0);
        }
        foreach (var button in new[] { collect, collect2 })
        {
            button.Interactable = false;
            button.Node.Get<Group>()!.Alpha = 0;
        }
        decoration.Active = animator.Enabled = false;
        background.Color = background.Color.WithAlpha(0);
        background.FadeTo(Backdrop, 0.3f);
        Node.Active = true;
        PlayEnterAnim().Forget();
        LogShowEvent();
        GameReportHelper.S.ReportRewardBtn(AdScene);
    }

    protected override void OnCreate()
    {
        collect.Clicked += () => OnCollectClick().Forget();
        collect2.Clicked += OnAdsClick;
        if (!IsNewProp) return;
        hint.Find("Hint")!.Get<Image>()!.Picture = SpriteLoader.S.GetSpriteByName("btn_return_bottom");
        hint.Find("Hint/Image")!.Get<Image>()!.Picture = SpriteLoader.S.GetSpriteByName("ic_prop_undo");
    }

    protected abstract Task PlayEnterAnim();

    protected async Task PlayRewardAnim()
    {
        animator.Enabled = true;
        AudioHelper.S.PlaySoundShoot("sound_flyreward");
        await Wait.Seconds(animator.Current!.Length, Node.Destroyed);
        collect.Interactable = collect2.Interactable = true;
        _animing = false;
    }

    /// <summary>The advertisement was seen to its end.</summary>
    protected virtual async Task DoRewardAd()
    {
        if (_isReceivedReward) return;
        _isProcessingReward = _isReceivedReward = true;
        collect.Node.Active = collect2.Node.Active = false;
        var count = _addCount * _rewardMultiplier;
        AddProps(count, AdGain);
        _animing = true;
        await PlayRewardFeedbackAnim(count);
        LogRewardSuccessEvent();
        Leave();
    }

    /// <summary>Swells the counts while they change.</summary>
    protected async Task PlayRewardFeedbackAnim(int count)
    {
        await ScaleCounts(1.2f);
        ShowCounts(count);
        await ScaleCounts(1);
        await Wait.Seconds(0.5, Node.Destroyed);
    }

    protected virtual void LogShowEvent() { }
    protected virtual void LogCollectEvent() { }
    protected virtual void LogRewardClickEvent() { }
    protected virtual void LogRewardSuccessEvent() { }
    protected virtual void LogRewardGetEvent() { }

    Tween ScaleCounts(float scale)
    {
        shuffleCount.Node.ScaleTo(scale, 0.2f);
        return hintCount.Node.ScaleTo(scale, 0.2f);
    }

    void ShowCounts(int count) => shuffleCount.Text = hintCount.Text = $"x{count}";

    static void AddProps(int count, int gainType)
    {
        UserMgr.S.AddProp(RewardType.Shuffle, count, gainType, false);
        UserMgr.S.AddProp(IsNewProp ? RewardType.Undo : RewardType.Hint, count, gainType, false);
    }

    async Task OnCollectClick()
    {
        if (_animing || _isProcessingReward || _isReceivedReward) return;
        _isProcessingReward = _isReceivedReward = true;
        collect.Interactable = collect2.Interactable = false;
        await Wait.NextFrame(Node.Destroyed);
        AddProps(_addCount, FreeGain);
        LogCollectEvent();
        Leave();
    }

    void OnAdsClick()
    {
        if (_animing || _isProcessingReward) return;
        // Where none is ready the manager goes on trying, and may pay later.
        if (!GameAdMgr.S.ShowReward(earned => { if (earned) DoRewardAd().Forget(); }, AdScene))
            EventHelper.LogEvent(GameUtilities.NetAvailable ? "game_loading_toast_show" : "game_no_internet_toast_show", "from", AdSceneName);
        LogRewardClickEvent();
    }

    void Leave()
    {
        PlayExitAnim();
        LogRewardGetEvent();
        EnumEventSystem.S.Send(EventID.OnCollectLevelReward);
        _isProcessingReward = false;
    }

    void PlayExitAnim()
    {
        _animing = true;
        AudioHelper.S.PlaySoundShoot("target_card");
        animator.Enabled = shuffleCount.Node.Active = hintCount.Node.Active = decoration.Active = false;
        foreach (var button in new[] { collect, collect2 }) button.Node.Get<Group>()!.FadeTo(0, 0.2f);
        foreach (var item in new[] { shuffle, hint })
        {
            item.MoveLocalYTo(item.LocalPosition.Y + 200, 0.25f);
            item.Get<Group>()!.FadeTo(0, 0.3f);
        }
        background.FadeTo(0, 0.3f).Then(() =>
        {
            Node.Active = false;
            _onCloseCallback?.Invoke();
        });
    }
}
