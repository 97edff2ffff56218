using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>A combo that has held until five pairs are left may last to the end: then they can go by themselves.</summary>
public sealed partial class GameBoard
{
    const float ComboPairDelay = 0.3f;

    /// <summary>The last pairs in an order that clears the board. The next merge also sounds like it.</summary>
    IReadOnlyList<(Tile First, Tile Second)>? _comboMahjong;

    /// <summary>The last pairs go by themselves: the player only watches.</summary>
    public bool IsPerfectAnim => Holds.Any(BoardWork.PerfectCombo);

    /// <summary>Merges the last pairs of a perfect combo, one soon after the other, and wins the level.</summary>
    public async Task PlayPerfectComboAnim()
    {
        if (_comboMahjong is { } pairs && CanUseMagnet) await Work(BoardWork.PerfectCombo, () => MergeByThemselves(pairs));
    }

    async Task MergeByThemselves(IReadOnlyList<(Tile First, Tile Second)> pairs)
    {
        var board = Board;
        List<Task> merges = [];
        foreach (var (first, second) in pairs)
        {
            foreach (var tile in new[] { first, second })
            {
                // One may wait in the tray.
                if (tile.State != TileState.OnBoard) continue;
                board.Collect(tile);
                board.Land(tile);
            }
            merges.Add(HandleHolderMerge(first, second));
            await Wait.Seconds(ComboPairDelay);
            if (board != Board) return;
        }
        await Task.WhenAll(merges);
    }
}
