/*
 * Plays the removal of given pairs and the entrance of the streak star. PullPairs picks the show
 * by the kind of work, and Show runs it so that a failure is logged instead of reaching the
 * caller. Magnet and streak star share ShakeAndCollect, with sparks and shaking first; the removal
 * card goes straight to CollectPairs. Both ways end in GameBoard.ForceMagnetCollect, called for
 * the pairs in list order.
 */
using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>How pairs go that the player didn't take: pulled by the magnet, a removal card or a streak star.</summary>
public sealed partial class GamePanel
{
    const float MagnetTipDelay = 0.9333f, FlyDuration = 0.3f, MagnetPairDelay = 0.05f;
    const float RemovalCardDelayBetweenPairs = 0.4f, StreakStarShakeWait = 0.4f, StreakStarPairDelay = 0.15f;
    const float IntroIconDuration = 0.5f, IntroRayDuration = 0.5f, IntroTransformDuration = 1, IntroLeaveDuration = 0.3f;
    const int FlySortOrder = 1050;

    /// <summary>The template of the picture that brings streak stars.</summary>
    public HomePanel_StreakStar streakStar = null!;

    /// <summary>Where that picture comes from.</summary>
    [Bind] public readonly Node RightPoint = null!;

    /// <summary>
    /// The choice is made inside the lambda, so that an exception thrown before the first await is
    /// caught by Show too. Only the streak star uses the start position, and work of any other kind
    /// is played as the magnet.
    /// </summary>
    public Task PullPairs(BoardWork work, IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 from) => Show(work, () => work switch
    {
        BoardWork.RemovalCard => ExecuteRemovalCardElimination(pairs),
        BoardWork.StreakStar => ExecuteStreakStarElimination(pairs, from),
        _ => ExecuteMagnetElimination(pairs),
    });

    /// <summary>
    /// Only the entrance: it collects nothing.
    /// </summary>
    public Task ShowStreakStars(MahjongItem first, MahjongItem second) =>
        Show(BoardWork.StreakStar, () => PlayStreakStarIntroAnim(RightPoint.Position, first, second));

    public async Task ExecuteMagnetElimination(IReadOnlyList<(Tile First, Tile Second)> pairs)
    {
        AudioHelper.S.PlaySoundShoot("MagicWand");
        var wand = EffectMgr.S.ShowUIEffectInPanel("eff_magic", effectRoot.Position, 2.3f, effectRoot, sortOrder: 1000);
        await WaitForSeconds(MagnetTipDelay);
        // The wand's tip is its fourth child down.
        for (var depth = 0; depth < 4 && wand is { Children: [var child, ..] }; depth++) wand = child;
        // The tip's position is read after the delay, so the sparks start where it is by then. The
        // descent takes the first child each time and stops early where there is none; without a
        // wand the sparks start at effectRoot.
        await ShakeAndCollect(pairs, wand?.Position ?? effectRoot.Position, shakeWait: 0.1f, MagnetPairDelay);
    }

    public Task ExecuteRemovalCardElimination(IReadOnlyList<(Tile First, Tile Second)> pairs) =>
        CollectPairs(pairs, RemovalCardDelayBetweenPairs);

    /// <param name="mergePos">Where the streak stars met.</param>
    public Task ExecuteStreakStarElimination(IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 mergePos)
    {
        AudioHelper.S.PlaySoundShoot("MagicWand");
        return ShakeAndCollect(pairs, mergePos, StreakStarShakeWait, StreakStarPairDelay);
    }

    /// <summary>The player's streak shows itself, and two tiles are about to become streak stars.</summary>
    public async Task PlayStreakStarIntroAnim(Vector3 iconPos, MahjongItem target1, MahjongItem target2)
    {
        var icon = streakStar.Node.Clone(effectRoot);
        // The copy is destroyed in the finally block, so it doesn't stay on the panel when a step
        // is cancelled or fails.
        try
        {
            var star = icon.Get<HomePanel_StreakStar>()!;
            star.Init(clickable: false, null);
            icon.Position = iconPos;
            var group = star.CanvasGroup;
            (icon.Scale, group.Alpha) = (Vector3.Zero, 0);
            // Not awaited: the icon is opaque after 0.25 s, while it still grows until 0.5 s.
            _ = group.FadeTo(1, IntroIconDuration / 2);
            await icon.ScaleTo(1, IntroIconDuration).Ease(Ease.OutBack).Wait(Node.Destroyed);

            // Taken once, so rays and bursts hit the same spots even if a tile moves meanwhile.
            Vector3[] places = [target1.Node.Position, target2.Node.Position];
            await Task.WhenAll(Array.ConvertAll(places, place => PlaySingleMagnetFlyEffect(iconPos, place, IntroRayDuration)));
            foreach (var place in places) EffectMgr.S.ShowUIEffectInPanel("eff_streak_star", place, IntroTransformDuration, effectRoot, FlySortOrder);
            _ = group.FadeTo(0, IntroLeaveDuration);
            _ = icon.ScaleTo(0, IntroLeaveDuration);
            // The 1 s wait outlasts the 0.3 s fade and shrinking started above, so the icon is
            // gone from view before it is destroyed.
            await WaitForSeconds(IntroTransformDuration);
        }
        finally
        {
            icon.Destroy();
        }
    }

    /// <summary>A show that fails doesn't stop the level.</summary>
    static async Task Show(BoardWork work, Func<Task> show)
    {
        // Cancellation passes through to the caller. After any other exception the task ends
        // normally, and the caller goes on as if the show had played.
        try
        {
            await show();
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            Journal.Exception(exception, $"[{work}]");
        }
    }

    /// <summary>Sparks fly to the tiles, the tiles shake, and one pair after the other goes into the tray.</summary>
    async Task ShakeAndCollect(IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 from, float shakeWait, float pairDelay)
    {
        // OnBoard looks the tiles up anew at each stage: one that leaves the board during the
        // flight gets no shake. ToArray starts the flights together, so they take 0.3 s however
        // many there are.
        await Task.WhenAll(OnBoard().Select(item => PlaySingleMagnetFlyEffect(from, item.Node.Position, FlyDuration)).ToArray());
        await Task.WhenAll(OnBoard().Select(Shake).ToArray());
        await WaitForSeconds(shakeWait);
        await CollectPairs(pairs, pairDelay);
        // Shake moved the tiles under GameBoard.anim. Those still on the board after collecting
        // must go back to their layer and place before the layers are updated.
        foreach (var item in OnBoard())
        {
            item.ReturnToLayer();
            item.Node.Position = item.OriginPosition;
        }
        GameBoard.OnNeedUpdateLayer();

        // The player may take some of them meanwhile.
        MahjongItem[] OnBoard() => [.. pairs.SelectMany(pair => new[] { pair.First, pair.Second })
            .Select(GameBoard.FindMahjongItem).OfType<MahjongItem>().Where(item => !item.IsInactiveOnBoard())];

        // Above all that may cover it.
        Task Shake(MahjongItem item)
        {
            item.Node.SetParent(GameBoard.anim);
            item.UpdateMoveOrder(GameBoard.animCanvas.Order);
            return item.PlayMagnetShakeAnimation();
        }
    }

    /// <summary>
    /// Starts are staggered but don't wait for the pair before to finish: at a delay of 0.4, three
    /// pairs start about 0, 0.4 and 0.8 s in. The task ends when all are collected, and at once for
    /// an empty list.
    /// </summary>
    async Task CollectPairs(IReadOnlyList<(Tile First, Tile Second)> pairs, float delay)
    {
        List<Task> collects = [];
        foreach (var pair in pairs)
        {
            if (collects.Count > 0) await WaitForSeconds(delay);
            collects.Add(GameBoard.ForceMagnetCollect(pair));
        }
        await Task.WhenAll(collects);
    }

    async Task PlaySingleMagnetFlyEffect(Vector3 startPos, Vector3 endPos, float duration)
    {
        // The spark lives 0.1 s longer than its flight, so it doesn't vanish on the way. Without
        // an effect there is nothing to wait for.
        if (EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P1", startPos, duration + 0.1f, effectRoot, FlySortOrder) is not { } spark) return;
        // The arc passes above the midpoint by 35% of the distance: from (0, 0, 0) to (4, 0, 0) it
        // goes through (2, 1.4, 0).
        var top = (startPos + endPos) / 2 + new Vector3(0, 0.35f * Vector3.Distance(startPos, endPos), 0);
        await spark.MoveAlong([top, endPos], duration).Ease(Ease.Linear);
    }
}
