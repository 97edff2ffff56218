using System.Numerics;

namespace WrynFramework;

public static class MathHelper
{
    public static float AngleOfVector(Vector3 v) => MathF.Atan2(v.Y, v.X) * 57.29578f;

    public static float AngleFrom2Position(Vector3 from, Vector3 to) => AngleOfVector(to - from);

    public static eMovingDir Angle2AnimDir(float angle) => angle switch
    {
        >= -45 and <= 30 => eMovingDir.kRight,
        >= -45 and <= 90 => eMovingDir.kUp_Right,
        >= -45 and <= 150 => eMovingDir.kUp_Left,
        < -45 and >= -90 => eMovingDir.kDown_Right,
        < -45 and >= -135 => eMovingDir.kDown_Left,
        _ => eMovingDir.kLeft,
    };
}
