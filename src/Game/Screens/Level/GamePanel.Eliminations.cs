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
    const int FlySortOrder = 1050;

    public async Task ExecuteMagnetElimination(IReadOnlyList<(Tile First, Tile Second)> pairs)
    {
        try
        {
            AudioHelper.S.PlaySoundShoot("MagicWand");
            var wand = EffectMgr.S.ShowUIEffectInPanel("eff_magic", effectRoot.Position, 2.3f, effectRoot, sortOrder: 1000);
            await Wait.Seconds(MagnetTipDelay, Node.Destroyed);
            // The wand's tip is its fourth child down.
            for (var depth = 0; depth < 4 && wand is { Children: [var child, ..] }; depth++) wand = child;
            await PullPairs(pairs, wand?.Position ?? effectRoot.Position, shakeWait: 0.1f, MagnetPairDelay);
        }
        finally
        {
            m_IsUsingProp = false;
        }
    }

    public async Task ExecuteStreakStarElimination(IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 mergePos)
    {
        m_IsUsingProp = true;
        try
        {
            AudioHelper.S.PlaySoundShoot("MagicWand");
            await PullPairs(pairs, mergePos, StreakStarShakeWait, StreakStarPairDelay);
        }
        finally
        {
            m_IsUsingProp = false;
        }
    }

    public async Task ExecuteRemovalCardElimination(IReadOnlyList<(Tile First, Tile Second)> pairs)
    {
        m_IsUsingProp = true;
        try
        {
            await CollectPairs(pairs, RemovalCardDelayBetweenPairs);
        }
        finally
        {
            m_IsUsingProp = false;
        }
    }

    /// <summary>Two tiles become streak stars.</summary>
    public Task PlayStreakStarIntroAnim(MahjongItem first, MahjongItem second) => Task.CompletedTask;

    /// <summary>Sparks fly to the tiles, the tiles shake, and one pair after the other goes into the tray.</summary>
    async Task PullPairs(IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 from, float shakeWait, float pairDelay)
    {
        await Task.WhenAll(OnBoard().Select(item => PlaySingleMagnetFlyEffect(from, item.Node.Position)).ToArray());
        await Task.WhenAll(OnBoard().Select(Shake).ToArray());
        await Wait.Seconds(shakeWait, Node.Destroyed);
        await CollectPairs(pairs, pairDelay);
        foreach (var item in OnBoard()) item.ReturnToLayer();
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

    async Task CollectPairs(IReadOnlyList<(Tile First, Tile Second)> pairs, float delay)
    {
        List<Task> collects = [];
        foreach (var pair in pairs)
        {
            if (collects.Count > 0) await Wait.Seconds(delay, Node.Destroyed);
            collects.Add(GameBoard.ForceMagnetCollect(pair));
        }
        await Task.WhenAll(collects);
    }

    async Task PlaySingleMagnetFlyEffect(Vector3 start, Vector3 end)
    {
        if (EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P1", start, FlyDuration + 0.1f, effectRoot, FlySortOrder) is not { } spark) return;
        var top = (start + end) / 2 + new Vector3(0, 0.35f * Vector3.Distance(start, end), 0);
        await spark.MoveAlong([top, end], FlyDuration).Ease(Ease.Linear);
    }
}
