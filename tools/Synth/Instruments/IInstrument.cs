namespace Tilewren.Sound.Instruments;

public interface IInstrument
{
    /// <summary>The note from its start until it has died away.</summary>
    float[] Play(in Tone tone);
}
