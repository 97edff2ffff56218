namespace Tilewren.Sound.Instruments;

/// <summary>What an instrument is asked to play. Seconds is how long the note is held; what is struck or plucked rings on.</summary>
public readonly record struct Tone(Voice Voice, double Frequency, double Seconds, int Rate, int Seed)
{
    public int Frames(double seconds) => (int)(seconds * Rate);

    /// <summary>The factor that, applied once in every period of <paramref name="frequency"/>, falls by 60 dB in <paramref name="seconds"/>.</summary>
    public static double Fall(double seconds, double frequency) => Math.Pow(10, -3 / (seconds * frequency));
}
