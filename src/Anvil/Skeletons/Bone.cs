using System.Numerics;

namespace Anvil;

/// <summary>A part of a skeleton as it rests: where it hangs on its parent, and what it shows.</summary>
/// <param name="Parent">The parent's place in the list, before the bone's own; -1 for none.</param>
sealed record Bone(string Name, int Parent, BonePose Rest, Vector2 Pivot, Picture? Picture);

struct BonePose
{
    public Vector2 At, Scale;
    public float Angle, Alpha;
    public bool Active;

    public readonly Matrix3x2 Matrix =>
        Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Angle * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(At);

    public void Set(Animated property, Vector4 value)
    {
        switch (property)
        {
            case Animated.At: At = value.AsVector2(); break;
            case Animated.Scale: Scale = value.AsVector2(); break;
            case Animated.Angle: Angle = value.X; break;
            case Animated.Alpha: Alpha = value.X; break;
            case Animated.Active: Active = value.X != 0; break;
        }
    }
}
