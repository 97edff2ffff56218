using Tilewren.Sound.Instruments;

namespace Tilewren.Sound;

/// <summary>An instrument and how it is played. content/sound/README.md says what each setting does.</summary>
public sealed record Voice(IInstrument Instrument)
{
    public double Gain { get; init; } = 1;
    public double Pan { get; init; }
    public double Width { get; init; }
    public double Attack { get; init; } = 0.001;
    public double Decay { get; init; } = 1;
    public double Bright { get; init; } = 0.5;
    public double Glide { get; init; }
    public double Strum { get; init; }
    public double Loose { get; init; }
}
