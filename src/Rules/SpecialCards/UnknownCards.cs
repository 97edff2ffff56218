namespace Tilewren.Rules;

/// <summary>Tiles of the lower layers that hide their face until they are taken or hinted at.</summary>
public static class UnknownCards
{
    private const int UnlockLevel = 51;
    private const int FixedOneMaxLevel = 52;
    private const int GuideEndLevel = 53;
    private const int RuleStartLevel = 56;
    private const int ExcludeTopLayers = 2;

    /// <summary>The first three levels after they appear, then every level that ends in 3, 6 or 9.</summary>
    public static bool IsUnknownCardLevel(int level) =>
        level is >= UnlockLevel and <= GuideEndLevel || level >= RuleStartLevel && level % 10 is 3 or 6 or 9;

    public static void Assign(Board board, int level, SeededRandom random)
    {
        if (!IsUnknownCardLevel(level))
            return;
        var top = board.Tiles.Max(tile => tile.Layer);
        Tile[] candidates = [.. board.Tiles.Where(tile => tile.Layer <= top - ExcludeTopLayers && tile is { IsBack: false, IsRemovalCard: false })];
        random.Shuffle<Tile>(candidates);
        foreach (var tile in candidates.Take(level <= FixedOneMaxLevel ? 1 : 2))
            tile.UnknownCardState = UnknownCardState.Hidden;
    }
}
