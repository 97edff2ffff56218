namespace Tilewren.Rules;

/// <summary>
/// A tile of the level being played, as the rules see it. Only its <see cref="Board"/> moves it, and learns of each change.
/// </summary>
public sealed class Tile
{
    readonly Board _board;
    readonly BoardState _places;

    internal Tile(Board board, BoardState places, int index, int layerIndex, int iconId, bool isBack)
    {
        _board = board;
        _places = places;
        Index = index;
        LayerIndex = layerIndex;
        IconId = iconId;
        IsBack = isBack;
    }

    /// <summary>The tile's number in its board's <see cref="Board.Tiles"/> and <see cref="Board.Shape"/>.</summary>
    public int Index { get; }

    public Cell Cell => _places.Shape[Index];
    public int Layer => Cell.Layer;
    public int Row => Cell.Row;
    public int Col => Cell.Col;

    /// <summary>How many layers that hold tiles lie under this one's. Places the tile on the screen, for the whole level.</summary>
    public int LayerIndex { get; }

    /// <summary>The face. Tiles match when their faces are equal.</summary>
    public int IconId { get; internal set => Change(ref field, value); }

    /// <summary>The face's colour. It decides nothing: two families of faces have only one each.</summary>
    public int Id => FormatMahjongId(IconId);

    public TileState State { get; internal set => Change(ref field, value); }

    public bool Merged => State == TileState.Merged;

    /// <summary>In the holder or on its way there.</summary>
    public bool InHolder => State is TileState.Flying or TileState.Held;

    /// <summary>Lies on the board with nothing on top and at most one side taken.</summary>
    public bool Touchable => State == TileState.OnBoard && _places.IsFree(Index);

    public MahjongLocalState Blocking => _places.Blocking(Index);

    /// <summary>Nothing of the face is to be seen: one tile lies right on it, or several share it.</summary>
    public bool IsCovered => IsCornerCovered(-1, -1) && IsCornerCovered(-1, 1) && IsCornerCovered(1, -1) && IsCornerCovered(1, 1);

    /// <summary>The tile lies face-down.</summary>
    public bool IsBack { get; internal set => Change(ref field, value); }

    /// <summary>A face-down tile that shows its face at present.</summary>
    public bool IsCoverOpened { get; internal set => Change(ref field, value); }

    /// <summary>How many further pairs a merge of this tile removes; 0 for an ordinary tile.</summary>
    public int RemovalCardCount { get; set => Change(ref field, value); }

    public UnknownCardState UnknownCardState { get; set => Change(ref field, value); }

    public bool IsStreakStarCard { get; set => Change(ref field, value); }

    public bool IsRemovalCard => RemovalCardCount > 0;

    /// <summary>Its face is still hidden under a cover of its own.</summary>
    public bool IsUnknownCard => UnknownCardState == UnknownCardState.Hidden;

    public static int FormatMahjongId(int iconId) => iconId switch
    {
        >= 350 and < 360 => 35,
        >= 360 and < 1000 => 36,
        _ => iconId,
    };

    bool IsCornerCovered(int rowSide, int colSide)
    {
        foreach (var other in _places.Shape.Above(Index))
        {
            var (rows, cols) = (_places.Shape[other].Row - Row, _places.Shape[other].Col - Col);
            if (_places.IsPresent(other) && (rows == 0 || rows == rowSide) && (cols == 0 || cols == colSide))
                return true;
        }
        return false;
    }

    void Change<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value))
            return;
        place = value;
        _board.Version++;
        if (value is not TileState.Flying)
            _board.RecordVersion++;
    }

    public override string ToString() => $"{IconId} at {Cell}, {State}";
}
