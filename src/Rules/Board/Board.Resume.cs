using GameScripts.Model;

namespace Tilewren.Rules;

public sealed partial class Board
{
    readonly List<(Tile First, Tile Second)> _promised = [];

    /// <summary>How many pairs are kept as merged and haven't yet.</summary>
    public int PromisedCount => Promised().Count / 2;

    /// <summary>The counts of merged removal cards that haven't had their effect. Kept with the board.</summary>
    public Queue<int> RemovalCards { get; } = new();

    /// <summary>These pairs are going to merge, whatever happens to the game: in its record they have.</summary>
    public void Promise(IEnumerable<(Tile First, Tile Second)> pairs)
    {
        _promised.AddRange(pairs);
        RecordVersion++;
    }

    /// <summary>They have merged, or the player has taken one of them otherwise.</summary>
    public void EndPromise(IEnumerable<(Tile First, Tile Second)> pairs)
    {
        foreach (var pair in pairs) _promised.Remove(pair);
        RecordVersion++;
    }

    /// <summary>
    /// The board of a stored record. <paramref name="layers"/> is the level it was dealt from: a tile keeps its
    /// place on the screen although layers under it may be gone.
    /// </summary>
    public static Board Recover(BoardCache record, IEnumerable<KeyValuePair<int, List<LevelLayer>>> layers)
    {
        List<CardCache> cards = [.. record.items!.Values.SelectMany(layer => layer ?? []).Where(card => card is not null)];
        var board = new Board(cards, layers.Where(layer => layer.Value.Count > 0).Select(layer => layer.Key));
        foreach (var (tile, card) in board._tiles.Zip(cards))
        {
            tile.RemovalCardCount = card.isRemovalCard ? card.removalCardCount : 0;
            tile.UnknownCardState = (UnknownCardState)card.unknownCardState;
            tile.IsStreakStarCard = card.isStreakStarCard;
            if (!card.merged)
                continue;
            tile.State = TileState.Merged;
            board._places.Remove(tile.Index);
        }

        var held = record.holderItems is { Count: > 0 } items
            ? items.Where(item => item is not null).Select(item => (new Cell(item.layer, item.row, item.col), item.iconId))
            : cards.Where(card => card.inHolder).Select(card => (new Cell(card.layer, card.row, card.col), card.id));
        foreach (var place in held)
        {
            if (board.TilesOnBoard.FirstOrDefault(tile => (tile.Cell, tile.IconId) == place) is not { } tile)
                continue;
            board.Collect(tile);
            board.Land(tile);
        }
        foreach (var count in record.removalCards ?? []) board.RemovalCards.Enqueue(count);
        return board;
    }

    /// <summary>The record of the board as it stands. A tile still flying is stored in its old place.</summary>
    public BoardCache ToCache(int level, bool finished = false)
    {
        var record = new BoardCache { level = level, finished = finished, items = [], holderItems = [] };
        var promised = Promised();
        HashSet<Tile> gone = [.. _tiles.Where(tile => tile.Merged), .. promised];
        List<int> owed = [.. RemovalCards, .. promised.Where(tile => tile.IsRemovalCard).Select(tile => tile.RemovalCardCount)];
        if (owed.Count > 0) record.removalCards = owed;
        foreach (var layer in _tiles.GroupBy(tile => tile.Layer))
            record.items[layer.Key] = [.. layer.Select(tile => new CardCache
            {
                id = tile.IconId,
                row = tile.Row,
                col = tile.Col,
                layer = tile.Layer,
                merged = gone.Contains(tile),
                back = tile.IsBack,
                coverOpened = tile.IsCoverOpened,
                inHolder = tile.State == TileState.Held && !gone.Contains(tile),
                isRemovalCard = tile.IsRemovalCard,
                removalCardCount = tile.RemovalCardCount,
                unknownCardState = (int)tile.UnknownCardState,
                isStreakStarCard = tile.IsStreakStarCard,
            })];
        foreach (var tile in Holder.Items.Where(tile => tile.State == TileState.Held && !gone.Contains(tile)))
            record.holderItems.Add(new() { iconId = tile.IconId, row = tile.Row, col = tile.Col, layer = tile.Layer });
        return record;
    }

    /// <summary>The tiles of promised pairs that still have to merge.</summary>
    HashSet<Tile> Promised()
    {
        HashSet<Tile> tiles = [];
        foreach (var (first, second) in _promised)
            if (!first.Merged && !second.Merged && !tiles.Contains(first) && !tiles.Contains(second))
                tiles.UnionWith([first, second]);
        return tiles;
    }
}
