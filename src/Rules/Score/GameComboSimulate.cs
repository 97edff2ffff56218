namespace Tilewren.Rules;

/// <summary>Asks, when five pairs are left, whether they can be merged without a break.</summary>
public static class GameComboSimulate
{
    const int Pairs = 5;
    const int Playouts = 20;

    /// <summary>The last five pairs in an order that clears the board; null when the combo broke before or chance finds none.</summary>
    public static IReadOnlyList<(Tile First, Tile Second)>? CheckPerfectCombo(Board board, int combo, SeededRandom random)
    {
        // A tile in the holder counts where it lay.
        Tile[] tiles = [.. board.Tiles.Where(tile => !tile.Merged)];
        if (tiles.Length != Pairs * 2 || combo + Pairs != board.Tiles.Count / 2)
            return null;
        var playout = new PairPlayout(new BoardShape(tiles.Select(tile => tile.Cell)), [.. tiles.Select(tile => tile.IconId)]);
        for (var i = 0; i < Playouts; i++)
            if (playout.Play(random))
                return [.. playout.Steps.Select(step => (tiles[step.First], tiles[step.Second]))];
        return null;
    }
}
