using System.Numerics;

namespace Anvil;

/// <summary>Shows what lies below its node only inside the node's rectangle, which stands upright.</summary>
public sealed class Clip : Component
{
    internal Clip? Outer;

    /// <summary>The open area in the world, the clips around it included.</summary>
    internal (Vector2 Min, Vector2 Max) Area()
    {
        Vector2 a = Node.ToWorld(Node.Rect.Min), b = Node.ToWorld(Node.Rect.Max);
        var (min, max) = (Vector2.Min(a, b), Vector2.Max(a, b));
        if (Outer is null) return (min, max);
        var (outerMin, outerMax) = Outer.Area();
        return (Vector2.Max(min, outerMin), Vector2.Min(max, outerMax));
    }

    internal static bool Shows(Clip? clip, Vector2 point)
    {
        if (clip is null) return true;
        var (min, max) = clip.Area();
        return point.X >= min.X && point.Y >= min.Y && point.X <= max.X && point.Y <= max.Y;
    }
}
