using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A gift to be collected as it is, or more of it for an advertisement.</summary>
public abstract class BaseRewardPage : GiftPage
{
    [Bind("buttons/collect2")] protected readonly MyButton collect2 = null!;

    protected int _rewardMultiplier = 2;

    protected abstract RewardType[] Boosters { get; }
    protected virtual RewardAdScene GetAdScene() => RewardAdScene.MultiReward;
    protected virtual string GetAdSceneName() => "endpage";

    /// <param name="addCount">How many of each booster.</param>
    public void ShowRewardPage(int addCount, Action? onClose = null)
    {
        Open([.. Boosters.Select(booster => (booster, addCount))], onClose);
        PlayEnterAnim().Forget();
        GameReportHelper.S.ReportRewardBtn(GetAdScene());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        BindAds();
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    /// <summary>Gives the second button its work.</summary>
    protected virtual void BindAds() => collect2.Clicked += OnAdsClick;

    void OnAdsClick()
    {
        ShowReward();
        LogRewardClickEvent();
    }

    protected abstract Task PlayEnterAnim();

    protected void ShowReward()
    {
        // Where none is ready the manager goes on trying, and may pay later.
        if (GameAdMgr.S.ShowReward(OnAdEnded, GetAdScene())) return;
        OnAdFailed();
        EventHelper.LogNoReward(GetAdSceneName());
    }

    /// <summary>There was none, or the player left it early.</summary>
    protected virtual void OnAdFailed() { }

    /// <summary>What was earned with the advertisement is shown and paid.</summary>
    protected virtual void OnRewardShown() => Leave();

    protected override void Pay(int gainType, int times = 1)
    {
        base.Pay(gainType, times);
        OwedGifts.Remove(Node.Name);
    }

    protected override void PlayExitAnim()
    {
        base.PlayExitAnim();
        EnumEventSystem.S.Send(EventID.OnCollectLevelReward);
    }

    protected virtual void LogRewardClickEvent() { }
    protected virtual void LogRewardSuccessEvent() { }

    void OnAdEnded(bool earned)
    {
        if (!earned) OnAdFailed();
        else if (!_isReceivedReward) DoRewardAd().Forget();
    }

    async Task DoRewardAd()
    {
        buttons.Interactable = false;
        Pay(AdGain, _rewardMultiplier);
        collect.Node.Active = collect2.Node.Active = false;
        if (_rewardTarget is not null) await PlayRewardFlyEffects(collect2.Node.Position);
        await PlayRewardFeedbackAnim();
        LogRewardSuccessEvent();
        OnRewardShown();
    }

    /// <summary>The counts swell while they change.</summary>
    async Task PlayRewardFeedbackAnim()
    {
        foreach (var item in items.Items) item.CountTo(item.Count * _rewardMultiplier);
        AudioHelper.S.PlaySoundShoot("sound_flydone");
        await Wait.Seconds(0.9, Node.Destroyed);
    }
}
