/*
 * Notes whether the reward signal came during a show, and answers with that when it closes.
 */
namespace SdkAdapter;

/// <summary>A full-screen advertisement that pays the player who watches it to its end.</summary>
public sealed class MaxReward : MaxFullScreenAd
{
    bool m_CanReward;

    protected override string FailedFormat => "reward";

    public override void ShowAd()
    {
        // A reward from an earlier show must not count for this one.
        m_CanReward = false;
        base.ShowAd();
    }

    public override void OnAdClose()
    {
        AdsMgr.S.Log($"ad close {adConfig.platform} {adConfig.adType} reward state: {m_CanReward}");
        // Has to come before the flag is cleared below.
        AdsMgr.S.AnswerReward(m_CanReward);
        base.OnAdClose();
        m_CanReward = false;
    }

    public override void OnAdFailedToShow()
    {
        // A failed show is answered too, without a reward.
        AdsMgr.S.AnswerReward(false);
        base.OnAdFailedToShow();
    }

    protected override void OnReceivedReward() => m_CanReward = true;
}
