/*
 * Turns the knots into short chords once, in the constructor, and notes the distance walked up to
 * each; At then searches those distances, so equal shares cover equal lengths.
 */
using System.Numerics;

namespace Anvil;

/// <summary>A smooth curve through points (Catmull-Rom), walked at an even speed.</summary>
public sealed class SmoothPath
{
    const int Samples = 10;

    readonly List<Vector3> _points = [];
    /// <summary>
    /// Runs beside _points: the distance along the chords up to the point of the same index, never
    /// falling.
    /// </summary>
    readonly List<float> _lengths = [0];
    readonly List<Vector3> _knots = [];

    public SmoothPath(Vector3 start, IReadOnlyList<Vector3> points)
    {
        _knots.Add(start);
        // A knot equal to the one before would only add a segment without length.
        foreach (var point in points)
            if (point != _knots[^1]) _knots.Add(point);
        _points.Add(start);
        for (var segment = 0; segment < _knots.Count - 1; segment++)
            for (var i = 1; i <= Samples; i++)
            {
                var point = Curve(segment, i / (float)Samples);
                _lengths.Add(_lengths[^1] + Vector3.Distance(_points[^1], point));
                _points.Add(point);
            }
    }

    public float Length => _lengths[^1];

    public Vector3 At(float share)
    {
        if (_points.Count == 1) return _points[0];
        var along = share * Length;
        var next = _lengths.BinarySearch(along);
        if (next < 0) next = ~next;
        // Share 0 finds index 0, which has no chord before it. Shares outside 0 to 1 run straight
        // on along the first or last chord, as Lerp does not clamp.
        next = Math.Clamp(next, 1, _points.Count - 1);
        var step = _lengths[next] - _lengths[next - 1];
        return Vector3.Lerp(_points[next - 1], _points[next], step > 0 ? (along - _lengths[next - 1]) / step : 1);
    }

    Vector3 Curve(int segment, float t)
    {
        Vector3 b = _knots[segment], c = _knots[segment + 1];
        // An end without a neighbour gets a mirrored one: b = 0, c = 10 gives a = -10.
        var a = segment > 0 ? _knots[segment - 1] : 2 * b - c;
        var d = segment + 2 < _knots.Count ? _knots[segment + 2] : 2 * c - b;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
