using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>Deals a seed's pairs over a whole layout as <see cref="PlayRandom"/> deals a game's: free pairs first, the rest from the bottom up.</summary>
public sealed class MahjongRandom(IReadOnlyDictionary<int, EditorLayerConfig> layers, EditorSeed seed)
    : GameShuffleRandom(new BoardShape(TileEditorUtil.GetCells(layers)), [.. (seed.groups ?? []).SelectMany(group => Enumerable.Repeat(group.Key, 2 * group.Value))])
{
    readonly SeededRandom _random = new(seed.seed);
    int[] _ids = [];

    /// <summary>Lays from <paramref name="cnt1"/> to <paramref name="cnt2"/> pairs in the first step, from <paramref name="cnt3"/> to <paramref name="cnt4"/> in the second.</summary>
    public void Random(int cnt1, int cnt2, int cnt3, int cnt4) => _ids = Deal(_random, (cnt1, cnt2), (cnt3, cnt4));

    /// <summary>The group of every tile, by layer, row and column.</summary>
    public List<int> GetIds() => [.. _ids];
}
