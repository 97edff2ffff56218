using Anvil;

namespace MainGame;

/// <summary>The banner before a hard level, for the groups that get it.</summary>
public sealed partial class GamePanel
{
    const float BannerMoveDuration = 0.5f, BannerShowDuration = 1;

    /// <summary>The banners for hard levels and for the hardest. What is seen is a copy.</summary>
    public Node hardLevelObj = null!, superHardLevelObj = null!;

    Node? _hardLevelBanner;

    /// <summary>One group has every fifth level announced, the other those that are marked as hard.</summary>
    Node? HardLevelBanner => (GameVersionMgr.S.GetTestLevelHardGroup(), LevelMgr.S.Level, LevelMgr.S.LevelInfo?.levelDiff) switch
    {
        (1, var level, _) when level % 10 == 0 => superHardLevelObj,
        (1, var level, _) when level % 5 == 0 => hardLevelObj,
        (2, _, 3) => superHardLevelObj,
        (2, _, 2) => hardLevelObj,
        _ => null,
    };

    /// <summary>A level that goes on isn't announced again.</summary>
    public bool IsHardLevel() => LevelMgr.S.LevelCache.clickOperationCount == 0 && HardLevelBanner is not null;

    public Task OnDealing() => IsHardLevel() ? DoShowHardLevelAnim() : Task.CompletedTask;

    /// <summary>The banner comes in from the right, stays a moment, and leaves to the left.</summary>
    public async Task DoShowHardLevelAnim()
    {
        if (HardLevelBanner is not { Parent: { } parent } template) return;
        var banner = _hardLevelBanner = template.Clone(parent);
        var (place, away, group) = (banner.Rect.AnchoredPosition with { X = 0 }, parent.Rect.Width, parent.Get<Group>()!);
        banner.Rect.AnchoredPosition = place with { X = away };
        banner.Active = true;
        // A wide window shows where it comes from.
        group.Alpha = 0;
        _ = group.FadeTo(1, BannerMoveDuration);
        await banner.Rect.MoveTo(place, BannerMoveDuration).Ease(Ease.OutCubic).Wait(banner.Destroyed);
        await Wait.Seconds(BannerShowDuration, banner.Destroyed);
        _ = group.FadeTo(0, BannerMoveDuration);
        await banner.Rect.MoveTo(place with { X = -away }, BannerMoveDuration).Ease(Ease.InCubic).Wait(banner.Destroyed);
        banner.Destroy();
    }
}
