using SkiaSharp;

namespace Anvil;

/// <summary>A few rectangles of the window. What lies close together becomes one, since each is drawn by itself.</summary>
sealed class Areas
{
    const int Most = 6;

    /// <summary>So many pixels may be drawn for nothing before it pays to draw once more.</summary>
    const int Spare = 10_000;

    readonly SKRectI[] _areas = new SKRectI[Most + 1];
    int _count;

    public ReadOnlySpan<SKRectI> All => _areas.AsSpan(0, _count);

    public void Clear() => _count = 0;

    public void Add(SKRectI area)
    {
        if (area.IsEmpty) return;
        // A union may reach others in turn.
        for (var i = 0; i < _count; i++)
            if (Waste(_areas[i], area) <= Spare)
            {
                area = SKRectI.Union(_areas[i], area);
                _areas[i] = _areas[--_count];
                i = -1;
            }
        _areas[_count++] = area;
        if (_count > Most) JoinClosest();
    }

    void JoinClosest()
    {
        var (first, second, least) = (0, 1, long.MaxValue);
        for (var i = 0; i < _count; i++)
            for (var j = i + 1; j < _count; j++)
                if (Waste(_areas[i], _areas[j]) is var waste && waste < least) (first, second, least) = (i, j, waste);
        var joined = SKRectI.Union(_areas[first], _areas[second]);
        _areas[second] = _areas[--_count];
        _areas[first] = _areas[--_count];
        Add(joined);
    }

    static long Waste(SKRectI a, SKRectI b) => Size(SKRectI.Union(a, b)) - Size(a) - Size(b);

    static long Size(SKRectI area) => (long)area.Width * area.Height;
}
