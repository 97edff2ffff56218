using System.Numerics;
using Anvil;

namespace WrynFramework;

public static partial class TweenKitHelper
{
    /// <summary>Follows a curve in straight steps, each shorter in time than the one before.</summary>
    /// <param name="delta">By how much shorter.</param>
    public static Sequence DoBezierMove(
        this Node target, Vector3 starPos, Vector3 p1, Vector3 p2, Vector3 endPos, int segment, float delay, float time, float delta)
    {
        var sequence = DoSequence();
        var points = BezierHelper.Get3OrderPoints(starPos, p1, p2, endPos, segment);
        for (var i = 0; i < segment; i++) sequence.Append(target.MoveTo(points[i], time / segment - i * delta).Ease(Ease.Linear));
        sequence.After(delay);
        return sequence;
    }

    public static Sequence DoBezierMove(this Node target, Vector3 starPos, Vector3 endPos, int segment, float delay, float time, float delta)
    {
        var way = endPos - starPos;
        var p1 = starPos + new Vector3(0.5f * way.X, 0.125f * way.Y, 0);
        var p2 = new Vector3(endPos.X, starPos.Y + 0.6f * way.Y, starPos.Z);
        return target.DoBezierMove(starPos, p1, p2, endPos, segment, delay, time, delta);
    }

    /// <summary>Moves through a point beside the middle of the way, always on the same side of the screen.</summary>
    /// <param name="offsetRateY">How far the way bends upwards, as a share of its length.</param>
    public static Tween DoPathMove(this Node target, Vector3 start, Vector3 end, float time, float offsetRateX, float offsetRateY)
    {
        var (direction, length) = Way(start, end);
        var side = end.X >= start.X ? new Vector3(-direction.Y, direction.X, 0) : new(direction.Y, -direction.X, 0);
        target.Position = start;
        return target.MoveAlong([(start + end) / 2 + length * side * new Vector3(offsetRateX, offsetRateY, 0), end], time);
    }

    /// <summary>Moves along a shape.</summary>
    /// <param name="curveShape">Points as shares of the distance: how far along, and how far to the left.</param>
    public static Tween DoCurvePath(
        this Node target, Vector3 start, Vector3 end, IReadOnlyList<(float Along, float Across)> curveShape, float duration, Func<float, float> ease)
    {
        var (direction, length) = Way(start, end);
        var left = new Vector3(-direction.Y, direction.X, 0);
        target.Position = start;
        return target.MoveAlong([.. curveShape.Select(p => start + direction * (length * p.Along) + left * (length * p.Across)), end], duration).Ease(ease);
    }

    /// <summary>The same with one of several shapes.</summary>
    public static Tween DoCurvePath(
        this Node target, Vector3 start, Vector3 end, IReadOnlyList<IReadOnlyList<(float, float)>> curveShapes, float duration, Func<float, float> ease) =>
        target.DoCurvePath(start, end, ListHelper.Random(curveShapes)!, duration, ease);

    static (Vector3 Direction, float Length) Way(Vector3 start, Vector3 end)
    {
        var length = Vector3.Distance(start, end);
        return (length > 1e-5f ? (end - start) / length : Vector3.Zero, length);
    }
}
