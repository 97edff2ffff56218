using GameScripts.Model;

namespace Tilewren.Rules;

/// <summary>
/// The level being played: its tiles, its holder and the moves between them. Every move is done when the
/// call returns; views follow at their own pace, and any number of tiles may fly at once.
/// </summary>
/// <example>
/// A tap, from the finger to the merge:
/// <code>
/// if (board.Decide(tile).Outcome != CollectOutcome.Taken)
///     return;
/// board.Collect(tile);
/// try { await Fly(tile); }
/// finally { board.Land(tile); }
/// while (board.Holder.FindPair() is var (first, second))
/// {
///     board.Merge(first, second);
///     await ShowMerge(first, second, score.UpdateCombo());
/// }
/// if (board.IsFinished) Win();
/// else if (board.IsFailed) Lose();
/// </code>
/// </example>
public sealed partial class Board
{
    readonly BoardState _places;
    readonly Tile[] _tiles;

    /// <summary>A fresh board of a prepared level, whose slots carry their icons.</summary>
    public Board(IEnumerable<KeyValuePair<int, List<LevelLayer>>> layers)
        : this([.. layers.SelectMany(layer => layer.Value.Select(slot =>
            new CardCache { id = slot.group, layer = layer.Key, row = slot.x, col = slot.y, back = slot.back }))], [])
    {
    }

    Board(List<CardCache> cards, IEnumerable<int> levelLayers)
    {
        int[] layers = [.. levelLayers.Union(cards.Select(card => card.layer))];
        _places = new BoardState(new BoardShape(cards.Select(card => new Cell(card.layer, card.row, card.col))));
        _tiles = [.. cards.Select((card, i) => new Tile(this, _places, i, Array.IndexOf(layers, card.layer), card.id, card.back))];
    }

    /// <summary>Every tile of the level, merged ones included: layer by layer as the level lists them.</summary>
    public IReadOnlyList<Tile> Tiles => _tiles;

    public BoardShape Shape => _places.Shape;

    public Holder Holder { get; } = new();

    /// <summary>Grows with every change of a tile, so that nobody who shows the board needs to be told.</summary>
    public int Version { get; internal set; }

    /// <summary>The same for those who keep its record: that doesn't tell a tile under way from one that still lies there.</summary>
    public int RecordVersion { get; internal set; }

    /// <summary>The face-down tile on the board that was turned up and not taken yet.</summary>
    public Tile? OpenedBackItem => Array.Find(_tiles, t => t.IsCoverOpened && t.State == TileState.OnBoard);

    /// <summary>Every tile has merged: the level is won.</summary>
    public bool IsFinished => Array.TrueForAll(_tiles, t => t.Merged);

    /// <summary>The holder is full, nothing in it matches and nothing is on its way: the level is lost.</summary>
    public bool IsFailed => Holder.IsDeadlocked && !Holder.HasFlyingCards;

    public IEnumerable<Tile> TilesOnBoard => _tiles.Where(t => t.State == TileState.OnBoard);

    public IEnumerable<Tile> FreeTiles => _tiles.Where(t => t.Touchable);

    public bool HasMovableTileWithIcon(int iconId) => Array.Exists(_tiles, t => t.IconId == iconId && t.Touchable);

    /// <summary>A free tile matches something in the holder.</summary>
    public bool HasBoardMatchForHolder => Holder.Items.Any(t => HasMovableTileWithIcon(t.IconId));

    /// <summary>The icons in the holder that no free tile matches at present.</summary>
    public IEnumerable<int> UnmatchedHolderIcons => Holder.Items.Select(t => t.IconId).Distinct().Where(icon => !HasMovableTileWithIcon(icon));

    /// <summary>One slot is left and no free tile matches the holder: the moment to offer an undo.</summary>
    public bool IsHolderFullAndUnmatchable =>
        Holder.Capacity - Holder.Items.Count == 1 && !Holder.HasFlyingCards && !HasBoardMatchForHolder;

    /// <summary>An undo returns the last of the holder's items, once all have landed.</summary>
    public bool CanUndo => Holder.Items.Count > 0 && !Holder.HasFlyingCards;

    /// <summary>
    /// Takes a tile off the board and gives it a slot. Returns the tiles that this made free. Any tile of the
    /// board may go, also one that isn't free: the magnet pulls it out.
    /// </summary>
    public IReadOnlyList<Tile> Collect(Tile tile)
    {
        Require(tile, TileState.OnBoard);
        tile.State = TileState.Flying;
        tile.IsCoverOpened = tile.IsBack;
        Holder.Add(tile);
        var freed = new List<Tile>();
        foreach (var index in _places.Remove(tile.Index))
            freed.Add(_tiles[index]);
        return freed;
    }

    /// <summary>The tile's flight has ended, well or badly. Pairs to merge: <see cref="Rules.Holder.FindPair"/>.</summary>
    public void Land(Tile tile)
    {
        Require(tile, TileState.Flying);
        tile.State = TileState.Held;
    }

    /// <summary>Two matching tiles leave the holder, and the game.</summary>
    public void Merge(Tile first, Tile second)
    {
        Require(first, TileState.Held);
        Require(second, TileState.Held);
        if (first == second || first.IconId != second.IconId)
            throw new InvalidOperationException($"No pair: {first}; {second}");
        first.State = second.State = TileState.Merged;
        Holder.RemovePair(first, second);
    }

    /// <summary>A tile goes from the holder back to its place, covered again if it lay face-down.</summary>
    public void Return(Tile tile)
    {
        Require(tile, TileState.Held);
        tile.State = TileState.OnBoard;
        tile.IsCoverOpened = false;
        Holder.Remove(tile);
        _places.Restore(tile.Index);
    }

    /// <summary>Turns a face-down tile up. One stays open at a time: turn <see cref="OpenedBackItem"/> back first.</summary>
    public void OpenCover(Tile tile) => tile.IsCoverOpened = tile.IsBack;

    public void CloseCover(Tile tile) => tile.IsCoverOpened = false;

    /// <summary>
    /// Gives the tiles new faces and covers the face-down ones again. The board must keep as many tiles of each
    /// icon as it had, and none may have left it meanwhile. Without <paramref name="isBack"/> the same tiles stay
    /// face-down.
    /// </summary>
    public void ApplyShuffleAssignments(IReadOnlyList<Tile> tiles, IReadOnlyList<int> iconIds, IReadOnlyList<bool>? isBack = null)
    {
        if (!tiles.Select(t => t.IconId).Order().SequenceEqual(iconIds.Order()) || tiles.Any(t => t.State != TileState.OnBoard))
            throw new InvalidOperationException("Shuffle assignments mismatch.");
        for (var i = 0; i < tiles.Count; i++)
        {
            tiles[i].IconId = iconIds[i];
            tiles[i].IsBack = isBack?[i] ?? tiles[i].IsBack;
            tiles[i].IsCoverOpened = false;
        }
    }

    internal void SwapIcons(Tile a, Tile b) => (a.IconId, b.IconId) = (b.IconId, a.IconId);

    static void Require(Tile tile, TileState state)
    {
        if (tile.State != state)
            throw new InvalidOperationException($"The tile should be {state}: {tile}");
    }
}
