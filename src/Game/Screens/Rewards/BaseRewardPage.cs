using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A gift of two boosters, laid over the screen that opens it: to be collected as it is, or more of it for an advertisement.
/// Its template's clip brings in the items and buttons.
/// </summary>
public abstract partial class BaseRewardPage : Component
{
    protected const int FreeGain = 2, AdGain = 3;
    const float ItemHeight = 411;

    /// <summary>The boosters.</summary>
    public Node shuffle = null!, hint = null!;
    public MyRichLabel shuffleCount = null!, hintCount = null!;
    /// <summary>For free, and for an advertisement.</summary>
    public MyButton collect = null!, collect2 = null!;
    public Group shuffleCanvas = null!, hintCanvas = null!, collectCanvas = null!, collect2Canvas = null!;
    public Image background = null!;
    /// <summary>Plays the clip when it is switched on.</summary>
    public Animator animator = null!;
    /// <summary>What the clip shows around the boosters.</summary>
    public Node anim1 = null!, anim2 = null!;

    protected int _addCount;
    protected int _rewardMultiplier = 2;
    /// <summary>Moves, and takes no click.</summary>
    protected bool _animing;
    protected bool _isProcessingReward, _isReceivedReward;
    Action? _onCloseCallback;

    protected virtual RewardAdScene GetAdScene() => RewardAdScene.MultiReward;
    protected virtual string GetAdSceneName() => "endpage";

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
        collect.Interactable = collect2.Interactable = false;
        collectCanvas.Alpha = collect2Canvas.Alpha = 0;
        anim1.Active = anim2.Active = animator.Enabled = false;
        background.Color = background.Color.WithAlpha(0);
        background.FadeTo(1, 0.3f);
        Node.Active = true;
        PlayEnterAnim().Forget();
        LogShowEvent();
        GameReportHelper.S.ReportRewardBtn(GetAdScene());
    }

    protected override void OnCreate()
    {
        collect.Clicked += () => OnCollectClick().Forget();
        BindAds();
        if (!IsNewProp) return;
        hint.Find("Hint")!.Get<Image>()!.Picture = SpriteLoader.S.GetSpriteByName("btn_return_bottom");
        hint.Find("Hint/Image")!.Get<Image>()!.Picture = SpriteLoader.S.GetSpriteByName("ic_prop_undo");
    }

    /// <summary>Gives the second button its work.</summary>
    protected virtual void BindAds() => collect2.Clicked += OnAdsClick;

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
        if (_rewardTarget is not null) await PlayRewardFlyEffects();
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

    protected void ShowReward()
    {
        // Where none is ready the manager goes on trying, and may pay later.
        if (GameAdMgr.S.ShowReward(OnAdEnded, GetAdScene())) return;
        OnAdFailed();
        EventHelper.LogNoReward(GetAdSceneName());
    }

    /// <summary>There was none, or the player left it early.</summary>
    protected virtual void OnAdFailed() { }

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
        ShowReward();
        LogRewardClickEvent();
    }

    void OnAdEnded(bool earned)
    {
        if (earned) DoRewardAd().Forget();
        else OnAdFailed();
    }

    void Leave()
    {
        PlayExitAnim();
        LogRewardGetEvent();
        EnumEventSystem.S.Send(EventID.OnCollectLevelReward);
        _isProcessingReward = false;
    }

    protected virtual void PlayExitAnim()
    {
        _animing = true;
        AudioHelper.S.PlaySoundShoot("target_card");
        animator.Enabled = shuffleCount.Node.Active = hintCount.Node.Active = anim1.Active = anim2.Active = false;
        collectCanvas.FadeTo(0, 0.2f);
        collect2Canvas.FadeTo(0, 0.2f);
        background.FadeTo(0, 0.3f);
        if (_rewardTarget is not null)
        {
            PlayRewardExitFlyAnim(_rewardTarget);
            return;
        }
        foreach (var item in new[] { shuffle, hint }) item.MoveLocalYTo(item.LocalPosition.Y + 200, 0.25f);
        shuffleCanvas.FadeTo(0, 0.3f);
        hintCanvas.FadeTo(0, 0.3f).Then(Close);
    }

    void Close()
    {
        Node.Active = false;
        _onCloseCallback?.Invoke();
    }
}
