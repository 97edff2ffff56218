namespace Tilewren.Rules;

/// <summary>
/// The older search, kept for when <see cref="ShuffleSearch"/> fails: takes the first deal that random pairing
/// clears, and moves the face-down marks to other tiles of their icons. May run on a worker.
/// </summary>
public sealed class GameShuffle
{
    private const int Playouts = 20;

    private readonly BoardShape _shape;
    private readonly int[] _iconIds;
    private readonly int[] _backIcons;
    private readonly int[] _holderIcons;

    public GameShuffle(Board board)
    {
        Tiles = [.. board.TilesOnBoard];
        _shape = new BoardShape(Tiles.Select(tile => tile.Cell));
        _iconIds = [.. Tiles.Select(tile => tile.IconId)];
        _backIcons = [.. Tiles.Where(tile => tile.IsBack).Select(tile => tile.IconId)];
        _holderIcons = [.. board.Holder.ProjectedIcons];
    }

    /// <summary>The tiles to deal to, in the order of the results.</summary>
    public IReadOnlyList<Tile> Tiles { get; }

    /// <summary>The new icons and which tiles lie face-down. When time runs out, the last deal serves as it is.</summary>
    public (int[] IconIds, bool[] IsBack) Run(int seed, Func<bool> hasTime)
    {
        var random = new SeededRandom(seed);
        var dealer = new GameShuffleRandom(_shape, _iconIds);
        int[] dealt;
        do
            dealt = dealer.Deal(random);
        while (!CanBeCleared(dealt, random) && hasTime());
        return (dealt, GetBackPosition(dealt, random));
    }

    private bool CanBeCleared(int[] dealt, SeededRandom random)
    {
        var playout = new PairPlayout(_shape, dealt, _holderIcons);
        for (var i = 0; i < Playouts; i++)
            if (playout.Play(random))
                return true;
        return false;
    }

    private bool[] GetBackPosition(int[] dealt, SeededRandom random)
    {
        int[] places = [.. Enumerable.Range(0, dealt.Length)];
        random.Shuffle<int>(places);
        var isBack = new bool[dealt.Length];
        foreach (var icon in _backIcons)
            isBack[Array.Find(places, place => dealt[place] == icon && !isBack[place])] = true;
        return isBack;
    }
}
