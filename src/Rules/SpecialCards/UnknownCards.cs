namespace Tilewren.Rules;

/// <summary>Tiles of the lower layers that hide their face until they are taken or hinted at.</summary>
public static class UnknownCards
{
    const int UnknownCardUnlockLevel = 51;
    const int UnknownCardFixedOneMaxLevel = 52;
    const int UnknownCardGuideEndLevel = 53;
    const int UnknownCardRuleStartLevel = 56;
    const int UnknownCardExcludeTopLayers = 2;
    const int UnknownCardNormalCount = 2;

    /// <summary>The first three levels after they appear, then every level that ends in 3, 6 or 9.</summary>
    public static bool IsUnknownCardLevel(int level) =>
        level is >= UnknownCardUnlockLevel and <= UnknownCardGuideEndLevel || level >= UnknownCardRuleStartLevel && level % 10 is 3 or 6 or 9;

    public static void AssignUnknownCards(Board board, int level, SeededRandom random)
    {
        if (!IsUnknownCardLevel(level))
            return;
        var top = board.Tiles.Max(tile => tile.Layer);
        Tile[] candidates = [.. board.Tiles.Where(tile => tile.Layer <= top - UnknownCardExcludeTopLayers && tile is { IsBack: false, IsRemovalCard: false })];
        random.Shuffle<Tile>(candidates);
        foreach (var tile in candidates.Take(level <= UnknownCardFixedOneMaxLevel ? 1 : UnknownCardNormalCount))
            tile.UnknownCardState = UnknownCardState.Hidden;
    }
}
