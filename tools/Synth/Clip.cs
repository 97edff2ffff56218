namespace Tilewren.Sound;

/// <summary>A finished sound: 16-bit samples, left and right in turn.</summary>
public sealed record Clip(int Rate, short[] Samples)
{
    public const int Channels = 2;

    public double Seconds => Samples.Length / Channels / (double)Rate;
}
