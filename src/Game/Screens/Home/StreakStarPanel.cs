using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Shows how far the streak of won levels is, and what the next star takes.</summary>
[UIInfoConfig("StreakStarPanel")]
public sealed class StreakStarPanel : AbstractPanel
{
    [Bind("Content/Content/State/+State1")] readonly Image State1 = null!;
    [Bind("Content/Content/+Streak")] readonly MyRichLabel Streak = null!;
    [Bind("Content/Content/bar/+Progress")] readonly Image Progress = null!;
    [Bind("Content/Content/+ConditionTxt")] readonly MyRichLabel ConditionTxt = null!;
    [Bind("Content/Content/+GotIt")] readonly MyButton GotIt = null!;

    /// <summary>The three along the bar. Each bursts when it is lit.</summary>
    public Image[] stars = [];
    public Picture lit = null!;

    Action? _onConfirmed;

    /// <summary>The player wants to know.</summary>
    public static void Show() => UIMgr.S.OpenPanel<StreakStarPanel>();

    /// <summary>Comes before the first level with stars. Ends when the player has read it.</summary>
    public static Task ShowFirstUnlock()
    {
        var confirmed = new TaskCompletionSource();
        UIMgr.S.OpenPanel<StreakStarPanel>((Action)confirmed.SetResult);
        return confirmed.Task;
    }

    protected override void AddEvent() => GotIt.Clicked += OnGotItClick;
    protected override void RemoveEvent() => GotIt.RemoveListeners();

    /// <param name="args">What goes on once the player has read it; without it, play does.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        _onConfirmed = ListHelper.TryGet<Action?>(args, 0, null);
        RefreshUI();
    }

    void RefreshUI()
    {
        var (tier, count) = (StreakStarMgr.S.Tier, StreakStarMgr.S.StreakCount);
        Streak.Text = I18NMgr.GetCurStr("streak_count_display", count);
        RefreshConditionText(tier, count, StreakStarMgr.S.GetTierThresholds());
        RefreshProgress(tier).Forget();
    }

    void RefreshConditionText(int tier, int streakCount, int[] thresholds)
    {
        var condition = tier switch { 0 => "streak_cond_locked", 3 => "streak_cond_max", _ => "streak_cond_tier1" };
        ConditionTxt.Text = I18NMgr.GetCurStr(condition, tier < 3 ? thresholds[tier] - streakCount : 0);
    }

    /// <summary>The bar runs from star to star.</summary>
    async Task RefreshProgress(int tier)
    {
        await WaitForSeconds(0.4f);
        for (var i = 0; i < tier; i++)
        {
            await Progress.FillTo((i + 1f) / stars.Length, 0.35f).Ease(Ease.InOutQuad);
            LightStar(i);
            RefreshStateVisual(i + 1);
        }
    }

    void LightStar(int i)
    {
        stars[i].Picture = lit;
        stars[i].Node.Find("burst")!.Active = true;
        stars[i].Node.PunchScale(new(0.5f), 0.4f, 4);
        AudioHelper.S.PlaySoundShoot(i < stars.Length - 1 ? "sound_flydone" : "succeed_sound_arrow");
    }

    /// <summary>Each star makes the medal finer.</summary>
    void RefreshStateVisual(int tier)
    {
        State1.Picture = SpriteLoader.S.GetSpriteByName(StreakStarMgr.SpriteOf(tier)) ?? State1.Picture;
        State1.Node.PunchScale(new(0.25f), 0.4f, 4);
    }

    void OnGotItClick()
    {
        EventReportMgr.S.ReportEvent(GameReportEvents.streakpage_paly,
            new() { ["level"] = LevelMgr.S.Level, ["streak"] = StreakStarMgr.S.StreakCount }, EventPlatform.Firebase);
        CloseSelfPanel("out").Forget();
        if (_onConfirmed is { } confirmed) confirmed();
        else UIMgr.S.FindPanel<HomePanel>()?.Play().Forget();
    }
}
