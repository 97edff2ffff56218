namespace Anvil;

/// <summary>What a <see cref="Tween"/> changes of its target. X and Y are parts of the place.</summary>
[Flags]
public enum Property
{
    None = 0, X = 1, Y = 2, Place = X | Y, Scale = 4, Angle = 8, Size = 16, Color = 32, Alpha = 64, Fill = 128, Text = 256, Scroll = 512,
    All = -1,
}
