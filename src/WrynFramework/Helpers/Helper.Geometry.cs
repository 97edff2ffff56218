using System.Numerics;

namespace WrynFramework;

/// <summary>Distances, and angles in degrees.</summary>
public static partial class Helper
{
    public static float Distance(Vector3 pos1, Vector3 pos2) => Vector3.Distance(pos1, pos2);

    /// <summary>On the ground: the height is ignored.</summary>
    public static float Distance2D(Vector3 pos1, Vector3 pos2) => Vector3.Distance(IgnoreHeight(pos1), IgnoreHeight(pos2));

    public static bool IsDistanceLonger(Vector3 pos1, Vector3 pos2, float distance) => Vector3.DistanceSquared(pos1, pos2) > distance * distance;

    public static Vector3 IgnoreHeight(Vector3 point) => point with { Y = 0 };

    /// <summary>The same angle from -180 up to, not including, 180.</summary>
    public static float AngleFit(float angle)
    {
        angle %= 360;
        if (angle < -180) angle += 360;
        return angle >= 180 ? angle - 360 : angle;
    }

    /// <summary>The same angle from 0 up to, not including, 360.</summary>
    public static float AngleFit2(float angle)
    {
        angle %= 360;
        return angle < 0 ? angle + 360 : angle;
    }

    public static Vector3 EulerFit(Vector3 euler) => new(AngleFit(euler.X), AngleFit(euler.Y), AngleFit(euler.Z));

    /// <summary>The destination moved by whole turns, so that the way from the beginning is the shorter one.</summary>
    public static Vector3 GetSmoothEulerDest(Vector3 begin, Vector3 dest) => begin + EulerFit(dest - begin);

    public static float Angle2Radian(float angle) => angle * MathF.PI / 180;
    public static float Radian2Angle(float radian) => radian * 180 / MathF.PI;
}
