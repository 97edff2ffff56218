namespace Tilewren.Rules;

/// <summary>
/// Which tiles of a shape still lie on the board, and which of them are free: nothing on top, and not
/// hemmed in on both sides. Taking a tile costs a few subtractions and no memory.
/// </summary>
public sealed class BoardState
{
    // One number a tile: how many tiles lie on it, how many stand on its left and right, and whether it is gone.
    const int Cover = 1, Left = 1 << 8, Right = 1 << 16, Gone = 1 << 24;
    const int AnyCover = Left - Cover, AnyLeft = Right - Left, AnyRight = Gone - Right;

    readonly int[] _full;
    readonly int[] _blocks;
    readonly int[] _freed;

    public BoardState(BoardShape shape)
    {
        Shape = shape;
        _full = new int[shape.Count];
        for (var i = 0; i < _full.Length; i++)
            _full[i] = shape.Above(i).Length * Cover + shape.Left(i).Length * Left + shape.Right(i).Length * Right;
        _blocks = [.. _full];
        _freed = new int[shape.Count];
        Count = shape.Count;
    }

    public BoardShape Shape { get; }

    /// <summary>How many tiles are left.</summary>
    public int Count { get; private set; }

    /// <summary>Puts every tile back.</summary>
    public void Reset()
    {
        _full.CopyTo(_blocks, 0);
        Count = _full.Length;
    }

    public bool IsPresent(int tile) => (_blocks[tile] & Gone) == 0;

    public bool IsFree(int tile) => IsFreeWith(_blocks[tile]);

    /// <summary>How many of the tiles on top of this one are left.</summary>
    public int Covers(int tile) => _blocks[tile] & AnyCover;

    public bool IsHemmedIn(int tile) => (_blocks[tile] & AnyLeft) != 0 && (_blocks[tile] & AnyRight) != 0;

    public MahjongLocalState Blocking(int tile)
    {
        var blocks = _blocks[tile];
        if ((blocks & AnyCover) != 0)
            return MahjongLocalState.Top;
        return ((blocks & AnyLeft) != 0 ? MahjongLocalState.Left : 0) | ((blocks & AnyRight) != 0 ? MahjongLocalState.Right : 0);
    }

    /// <summary>Takes a tile away. Returns the tiles that this made free; the list lasts until the next call.</summary>
    public ReadOnlySpan<int> Remove(int tile)
    {
        if (!IsPresent(tile))
            return [];
        _blocks[tile] |= Gone;
        Count--;
        var freed = 0;
        Unblock(Shape.Below(tile), Cover, ref freed);
        Unblock(Shape.Left(tile), Right, ref freed);
        Unblock(Shape.Right(tile), Left, ref freed);
        return _freed.AsSpan(0, freed);
    }

    /// <summary>Puts a tile back in its place.</summary>
    public void Restore(int tile)
    {
        if (IsPresent(tile))
            return;
        _blocks[tile] &= ~Gone;
        Count++;
        foreach (var other in Shape.Below(tile))
            _blocks[other] += Cover;
        foreach (var other in Shape.Left(tile))
            _blocks[other] += Right;
        foreach (var other in Shape.Right(tile))
            _blocks[other] += Left;
    }

    void Unblock(ReadOnlySpan<int> tiles, int by, ref int freed)
    {
        foreach (var tile in tiles)
        {
            var wasFree = IsFree(tile);
            _blocks[tile] -= by;
            if (!wasFree && IsFree(tile))
                _freed[freed++] = tile;
        }
    }

    static bool IsFreeWith(int blocks) =>
        (blocks & (Gone | AnyCover)) == 0 && ((blocks & AnyLeft) == 0 || (blocks & AnyRight) == 0);
}
