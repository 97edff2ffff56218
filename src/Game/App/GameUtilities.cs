using System.Numerics;
using WrynFramework;

namespace GameScripts.Core.Utilities;

public static class GameUtilities
{
    public static bool NetAvailable => CustomExtensions.GetInternetState();

    /// <param name="angle">In degrees, counter-clockwise from the right.</param>
    public static Vector3 GetPositionWithAngleAndDistance(Vector3 pos, float distance, float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(pos.X + cos * distance, pos.Y + sin * distance, 0);
    }

    /// <summary>The way over a point above the start's height, somewhat nearer to the end.</summary>
    public static Vector3[] GetPath(Vector3 start, Vector3 end, float height) =>
        [start, start + new Vector3(0.6f * (end.X - start.X), height, 0), end];
}
