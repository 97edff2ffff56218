using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The result for most players. Some groups see it in other looks, or with a slot machine above the button.</summary>
[UIInfoConfig("SucceedPanel")]
public class SucceedPanel : ResultPanel
{
    const float SlotDelay = 2.33f, SlotHeight = -455, NextBelowSlot = 52;

    static readonly string[] SucceedPanelNames = ["SucceedV2Panel", "SucceedV2Panel_D1", "SucceedV2Panel_D2", "SucceedV2Panel_D3"];

    SucceedSlotBtn? _slot;

    /// <param name="rating">The grade, for those who see one.</param>
    public static void ShowSucceedPanel(int maxScore, int score, int rating)
    {
        var group = GameVersionMgr.S.GetSucceedPanelGroup();
        if (group is not (1 or 2) && GameVersionMgr.S.GetScoreGourp() == 2)
        {
            UIMgr.S.OpenPanel<SucceedPanel_Score>(maxScore, score, rating);
            return;
        }
        var name = group switch
        {
            1 => GetPanelNameByWinStreak(),
            2 => GetPanelNameByClearCycle(),
            _ => SucceedPanelNames[0],
        };
        UIMgr.S.OpenPanelWithName<SucceedPanel>(name, maxScore, score);
    }

    /// <summary>Three levels with each look, then the next one.</summary>
    public static string GetPanelNameByClearCycle() => SucceedPanelNames[(GameData.S.AddSucceedDailyClearCount() - 1) / 3 % SucceedPanelNames.Length];

    /// <summary>One of the other looks for whoever wins again and again at the first attempt.</summary>
    public static string GetPanelNameByWinStreak()
    {
        if (LevelMgr.S.LevelCache.restart > 0) GameData.S.ResetSucceedDailyWinStreak();
        else if (GameData.S.AddSucceedDailyWinStreak() > 2) return SucceedPanelNames[RandomHelper.Range(1, SucceedPanelNames.Length)];
        return SucceedPanelNames[0];
    }

    protected override async Task PlayEnterAnim()
    {
        if (SlotName is { } name)
        {
            m_Next.Node.LocalPosition -= new Vector3(0, NextBelowSlot, 0);
            await WaitForSeconds(SlotDelay);
            BringSlot(name);
        }
        await base.PlayEnterAnim();
    }

    /// <summary>The machine that the player's group gets, from some level on. The win that opens the chest has its gift.</summary>
    string? SlotName => GameVersionMgr.S.GetSlotGroup() is > 0 and var group && _level > (group is 1 or 3 ? 6 : 15) && !IsChestFull
        ? group < 3 ? "SucceedSlotBtn" : "SucceedSlotBtn_B" : null;

    void BringSlot(string name)
    {
        var node = ((Node)LoadPageRes(name)!).Clone(m_Next.Node.Parent!);
        node.LocalPosition = new(0, SlotHeight, 0);
        node.Active = true;
        _slot = node.Get<SucceedSlotBtn>();
        node.DoBounceInFromBelow(80, 0.4f, interactable: true, onComplete: () =>
        {
            _slot!.Init(OnSlotBtnClick);
            GameReportHelper.S.ReportRewardBtn(RewardAdScene.Slot);
        });
    }

    void OnSlotBtnClick((RewardType Type, int Count)[] finalItems) => GameAdMgr.S.ShowReward(earned =>
    {
        if (earned) ClaimSlot(finalItems);
    }, RewardAdScene.Slot);

    void ClaimSlot((RewardType Type, int Count)[] finalItems)
    {
        // Who pressed again while an advertisement was looked for may see two.
        if (_slot is not { } slot) return;
        _slot = null;
        EventReportMgr.S.ReportEventByConfig(GameReportEvents.passlevel_reward_click,
            new Dictionary<string, object?> { ["type"] = slot.TierIndex + 1, ["level"] = _level });
        if (!Alive)
        {
            // It came so late that the player has gone on.
            foreach (var (type, count) in finalItems) UserMgr.S.AddProp(type, count, GiftPage.FreeGain);
            return;
        }
        var page = LayGift<BaseRewardPageFree>("SucceedRewardPageFree");
        page.Leaving += () => slot.Node.Active = false;
        page.ShowRewardPage(finalItems, showCollectButton: false);
    }
}
