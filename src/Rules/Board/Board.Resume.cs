using GameScripts.Model;

namespace Tilewren.Rules;

public sealed partial class Board
{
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
        return board;
    }

    /// <summary>The record of the board as it stands. A tile still flying is stored in its old place.</summary>
    public BoardCache ToCache(int level, bool finished = false)
    {
        var record = new BoardCache { level = level, finished = finished, items = [], holderItems = [] };
        foreach (var layer in _tiles.GroupBy(tile => tile.Layer))
            record.items[layer.Key] = [.. layer.Select(tile => new CardCache
            {
                id = tile.IconId,
                row = tile.Row,
                col = tile.Col,
                layer = tile.Layer,
                merged = tile.Merged,
                back = tile.IsBack,
                coverOpened = tile.IsCoverOpened,
                inHolder = tile.State == TileState.Held,
                isRemovalCard = tile.IsRemovalCard,
                removalCardCount = tile.RemovalCardCount,
                unknownCardState = (int)tile.UnknownCardState,
                isStreakStarCard = tile.IsStreakStarCard,
            })];
        foreach (var tile in Holder.Items.Where(tile => tile.State == TileState.Held))
            record.holderItems.Add(new() { iconId = tile.IconId, row = tile.Row, col = tile.Col, layer = tile.Layer });
        return record;
    }
}
