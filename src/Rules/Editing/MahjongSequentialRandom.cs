using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Deals a seed's pairs onto a layout by playing an imagined game on it. The same seed number deals the same way.
/// </summary>
public sealed class MahjongSequentialRandom
{
    const int MaxAttempts = 65;

    readonly BoardState _board;
    readonly SeededRandom _random;
    readonly OrderedDictionary<int, int> _pairs;
    readonly int[] _groups;
    readonly PairPlaces _places;
    readonly List<(int First, int Second)> _placementSequence = [];

    public MahjongSequentialRandom(IReadOnlyDictionary<int, EditorLayerConfig> layers, EditorSeed seed)
    {
        ArgumentNullException.ThrowIfNull(layers);
        ArgumentNullException.ThrowIfNull(seed);
        _board = new BoardState(new BoardShape(TileEditorUtil.GetCells(layers)));
        _random = new SeededRandom(seed.seed);
        _places = new PairPlaces(_board, _random);
        _pairs = seed.groups ?? [];
        _groups = new int[_board.Count];
        if (WhatIsWrong() is { } problem)
            throw new InvalidOperationException("MahjongSequentialRandom: " + problem);
    }

    /// <summary>The group of every tile, by layer, row and column.</summary>
    public List<int> GetIds() => [.. _groups];

    /// <summary>The pairs in the order of the imagined game, each as two places in that order of tiles.</summary>
    public List<(int First, int Second)> GetPlacementSequence() => [.. _placementSequence];

    /// <summary>Deals every pair. An <see cref="InvalidOperationException"/> says that this draw ended in a corner.</summary>
    public void Random()
    {
        _board.Reset();
        _placementSequence.Clear();
        int[] sequence = [.. _pairs.SelectMany(group => Enumerable.Repeat(group.Key, group.Value))];
        _random.Shuffle<int>(sequence);
        foreach (var group in sequence)
            Place(group);
    }

    string? WhatIsWrong()
    {
        if (_groups.Length == 0)
            return "当前地形没有可用的格子。";
        if (_groups.Length % 2 != 0)
            return $"当前地形总块数({_groups.Length})不是偶数。";
        if (_pairs.Count == 0)
            return "种子中没有图案配置。";
        foreach (var (group, pairs) in _pairs)
            if (pairs <= 0)
                return $"图案 {group} 的数量非法({pairs})。";
        var tiles = 2 * _pairs.Values.Sum();
        return tiles == _groups.Length ? null : $"图案提供的总牌数({tiles})与地形格子数({_groups.Length})不匹配。";
    }

    void Place(int group)
    {
        for (var attempt = 0; attempt < MaxAttempts; attempt++)
        {
            if (_places.Collect() < 2)
                throw new InvalidOperationException($"MahjongSequentialRandom: 可用位置不足，无法放置图案{group}");
            if (!_places.TryPick(out var first, out var second))
                continue;
            _groups[first] = _groups[second] = group;
            _placementSequence.Add((first, second));
            _board.Remove(first);
            _board.Remove(second);
            return;
        }
        throw new InvalidOperationException($"MahjongSequentialRandom: 无法为图案{group}找到合法的第二个位置");
    }
}
