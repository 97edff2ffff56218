namespace Tilewren.Sound;

/// <summary>One note of a voice. Pitch counts semitones, 69 is the A of 440 Hz.</summary>
public readonly record struct Note(Voice Voice, double Start, double Seconds, int Pitch, double Loudness);
