using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// The rules of a game on a level being edited: every tile lies open, two of one face merge at once in the tray, and a tray
/// full of different ones loses. Tiles are numbered by layer, row and column.
/// </summary>
public sealed partial class TestPlay
{
    readonly BoardState _board;
    readonly int[] _icons;
    readonly List<int> _holder = [];
    readonly int _capacity;

    public TestPlay(BoardShape shape, IEnumerable<int> icons, int capacity = Holder.StartCapacity)
    {
        _board = new BoardState(shape);
        _icons = [.. icons];
        _capacity = capacity;
    }

    public int Count => _icons.Length;
    public bool IsLost { get; private set; }
    public bool IsWon => _holder.Count == 0 && _board.Count == 0;

    /// <summary>The tiles in the tray, in the order in which they came.</summary>
    public IReadOnlyList<int> HolderTiles => _holder;

    public int IconOf(int tile) => _icons[tile];
    public bool IsOnBoard(int tile) => _board.IsPresent(tile);
    public bool CanTouch(int tile) => _board.IsFree(tile);

    /// <summary>How many pairs can be made with what is free now and what waits in the tray.</summary>
    public int MergeCount => FreeTiles.Concat(_holder).CountBy(IconOf).Sum(icon => icon.Value / 2);

    IEnumerable<int> TilesOnBoard => Enumerable.Range(0, Count).Where(_board.IsPresent);
    IEnumerable<int> FreeTiles => TilesOnBoard.Where(_board.IsFree);

    /// <summary>Takes a free tile into the tray. False when it stays where it is; for want of room that loses.</summary>
    /// <param name="partner">The tile with which it left the game, or null.</param>
    public bool TryCollectCard(int tile, out int? partner)
    {
        partner = null;
        if (!_board.IsFree(tile))
            return false;
        var waiting = _holder.FindIndex(other => _icons[other] == _icons[tile]);
        if (waiting < 0 && _holder.Count >= _capacity)
        {
            IsLost = true;
            return false;
        }
        _board.Remove(tile);
        if (waiting < 0)
            _holder.Add(tile);
        else
        {
            partner = _holder[waiting];
            _holder.RemoveAt(waiting);
        }
        IsLost = _holder.Count >= _capacity;
        return true;
    }

    /// <summary>Deals the faces on the board anew. The tray stays, and a lost game goes on.</summary>
    public void Shuffle(int seed, (int Min, int Max) step1, (int Min, int Max) step2)
    {
        int[] tiles = [.. TilesOnBoard];
        var dealer = new PlayRandom(new BoardShape(tiles.Select(tile => _board.Shape[tile])), [.. tiles.Select(IconOf)], seed);
        dealer.Random(step1, step2);
        foreach (var (tile, icon) in tiles.Zip(dealer.GetIds()))
            _icons[tile] = icon;
        IsLost = false;
    }
}
