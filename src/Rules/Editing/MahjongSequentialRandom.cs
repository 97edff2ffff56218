using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Deals a seed's pairs onto a layout by playing an imagined game on it: each pair goes to two tiles that are free at
/// that moment, or would be once one other free tile, the helper, was lifted. The same seed number deals the same way.
/// </summary>
public sealed class MahjongSequentialRandom
{
    private const int MaxAttempts = 65;
    private const int None = -1;

    private readonly BoardState _board;
    private readonly SeededRandom _random;
    private readonly OrderedDictionary<int, int> _pairs;
    private readonly int[] _groups;
    private readonly List<(int Slot, int Helper)> _candidates = [];
    private readonly List<int> _activeHelpers = [];

    public MahjongSequentialRandom(IReadOnlyDictionary<int, EditorLayerConfig> layers, EditorSeed seed)
    {
        ArgumentNullException.ThrowIfNull(layers);
        ArgumentNullException.ThrowIfNull(seed);
        _board = new BoardState(new BoardShape(TileEditorUtil.GetCells(layers)));
        _random = new SeededRandom(seed.seed);
        _pairs = seed.groups ?? [];
        _groups = new int[_board.Count];
        if (WhatIsWrong() is { } problem)
            throw new InvalidOperationException("MahjongSequentialRandom: " + problem);
    }

    /// <summary>The group of every tile, by layer, row and column.</summary>
    public List<int> GetIds() => [.. _groups];

    /// <summary>Deals every pair. An <see cref="InvalidOperationException"/> says that this draw ended in a corner.</summary>
    public void Random()
    {
        int[] sequence = [.. _pairs.SelectMany(group => Enumerable.Repeat(group.Key, group.Value))];
        _random.Shuffle<int>(sequence);
        foreach (var group in sequence)
            Place(group);
        _board.Reset();
    }

    private string? WhatIsWrong()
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

    private void Place(int group)
    {
        for (var attempt = 0; attempt < MaxAttempts; attempt++)
        {
            CollectCandidates();
            if (_candidates.Count < 2)
                throw new InvalidOperationException($"MahjongSequentialRandom: 可用位置不足，无法放置图案{group}");

            var first = PickCandidate();
            if (first.Helper != None)
                _candidates.RemoveAll(other => other.Slot == first.Helper || other.Helper == first.Helper);
            if (_candidates.Count == 0)
            {
                RestoreHelpers();
                continue;
            }

            var second = PickCandidate();
            // A tile may have been lifted as the other's helper: all go back before the pair is taken.
            RestoreHelpers();
            foreach (var slot in (ReadOnlySpan<int>)[first.Slot, second.Slot])
            {
                _groups[slot] = group;
                _board.Remove(slot);
            }
            return;
        }
        throw new InvalidOperationException($"MahjongSequentialRandom: 无法为图案{group}找到合法的第二个位置");
    }

    private void CollectCandidates()
    {
        _candidates.Clear();
        for (var slot = 0; slot < _groups.Length; slot++)
            if (_board.IsFree(slot))
                _candidates.Add((slot, None));
        for (var slot = 0; slot < _groups.Length; slot++)
            if (_board.IsPresent(slot) && !_board.IsFree(slot) && FindHelper(slot) is var helper and not None)
                _candidates.Add((slot, helper));
    }

    /// <summary>The one free tile whose going would free this one.</summary>
    private int FindHelper(int slot) => (_board.Covers(slot), _board.IsHemmedIn(slot)) switch
    {
        (1, false) => FirstFree(_board.Shape.Above(slot)),
        (0, true) => FirstFree(_board.Shape.Left(slot)) is var left and not None ? left : FirstFree(_board.Shape.Right(slot)),
        _ => None,
    };

    private int FirstFree(ReadOnlySpan<int> tiles)
    {
        foreach (var tile in tiles)
            if (_board.IsFree(tile))
                return tile;
        return None;
    }

    private (int Slot, int Helper) PickCandidate()
    {
        var index = _random.Next(_candidates.Count);
        var candidate = _candidates[index];
        _candidates.RemoveAt(index);
        if (candidate.Helper != None)
        {
            _board.Remove(candidate.Helper);
            _activeHelpers.Add(candidate.Helper);
        }
        return candidate;
    }

    private void RestoreHelpers()
    {
        foreach (var helper in _activeHelpers)
            _board.Restore(helper);
        _activeHelpers.Clear();
    }
}
