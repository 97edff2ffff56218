/*
 * Feeds short recipes to the synthesizer and checks the sound by number: tuning by the strength of
 * single frequencies, timing and rests by the level within a window, loops by comparing samples.
 * Wrong recipes must end in a RecipeError that names the line, and the WAV writer is checked byte
 * by byte.
 */
namespace Tilewren.Sound.Tests;

public class SynthTests
{
    /// <summary>A loop that starts elsewhere in the same circle must sound the same: tails, echoes and held notes all cross the seam.</summary>
    [Fact]
    public void ALoopHasNoSeam()
    {
        // Four steps of 0.25 s make a loop of one second, shorter than the decay of 2 and the
        // reverb, so the tails must wrap round to the start.
        const string Voices = "loop\nrate 8000\nstep 0.25\nreverb 0.3 1.5\nharp = string decay=2\npad = pad attack=0.3 decay=1\n";
        var loop = Synth.Render(Voices + "harp | G4 . . E4\npad | A3 - . .").Samples;
        var turned = Synth.Render(Voices + "harp | . E4 G4 .\npad | . . A3 -").Samples;

        // The second recipe is the first turned by two of four steps, which is half of the
        // samples. Each sample is thus compared with its twin half a loop further on.
        var half = loop.Length / 2;
        for (var i = 0; i < loop.Length; i++)
            Assert.InRange(turned[(i + half) % loop.Length] - loop[i], -40, 40);
    }

    [Theory]
    [InlineData("string", "E2", 82.41)]
    [InlineData("string", "D4", 293.66)]
    [InlineData("string", "B5", 987.77)]
    [InlineData("marimba", "A4", 440)]
    [InlineData("wood", "F#4", 369.99)]
    [InlineData("kalimba", "C5", 523.25)]
    [InlineData("pad", "G3", 196)]
    [InlineData("whistle", "G6", 1567.98)]
    public void AnInstrumentIsInTune(string instrument, string note, double frequency)
    {
        var clip = Synth.Render($"step 1.5\nvoice = {instrument} decay=2\nvoice | {note}");

        // Tries 121 pitches from 60 cents below to 60 above, where 100 cents are a semitone. The
        // note lasts 1.5 s because Tone reads a full second.
        var loudest = Enumerable.Range(-60, 121).MaxBy(cents => clip.Tone(frequency * Math.Pow(2, cents / 1200.0)));
        Assert.InRange(loudest, -4, 4);
    }

    [Fact]
    public void AVoiceGoesOnWhereItsLastLineEndedAndRestsAreSilent()
    {
        // The first line fills 0 to 0.6 s with a note, a rest and a note at half strength. The
        // second goes on from there with a rest, so its note falls at 0.8 s.
        var clip = Synth.Render("step 0.2\nknock = wood decay=0.1\nknock | G4 . G4*0.5\nknock | . | G4");

        Assert.True(clip.Level(0.15, 0.2) < 1);
        Assert.InRange(clip.Level(0.4, 0.06) / clip.Level(0, 0.06), 0.49, 0.51);
        Assert.Equal(clip.Level(0, 0.06), clip.Level(0.8, 0.06), 1.0);
    }

    [Theory]
    [InlineData("knock = gong\nknock | G4", 1, "gong")]
    [InlineData("# Oops.\n\nknock = wood\nknock | H4", 4, "H4")]
    [InlineData("knock = wood\nnock | G4", 2, "nock")]
    [InlineData("knock = wood loud=3\nknock | G4", 1, "loud")]
    [InlineData("speed 3", 1, "speed")]
    [InlineData("peak loud", 1, "loud")]
    [InlineData("knock = wood", 1, "no notes")]
    [InlineData("loop\na = wood\nb = wood\na | G4 .\nb | G4", 5, "equally long")]
    public void AWrongRecipeIsRefusedWithItsLine(string recipe, int line, string told)
    {
        var error = Assert.Throws<RecipeError>(() => Synth.Render(recipe));
        Assert.Equal(line, error.Line);
        Assert.Contains(told, error.Message);
    }

    [Fact]
    public void AWavFileHoldsTheClipAndNothingElse()
    {
        var clip = new Clip(32000, [1, -2, 3, -4]);
        var stream = new MemoryStream();

        Synth.WriteWav(stream, clip);

        // Numbers are stored lowest byte first. Four samples take 8 bytes, so the RIFF size is 36
        // + 8 = 44, or 2C; 32000 frames of 4 bytes make 128000 bytes a second, or 00F40100; and -2
        // becomes FEFF.
        Assert.Equal("524946462C00000057415645666D742010000000010002" + "00007D000000F4010004001000" + "6461746108000000" + "0100FEFF0300FCFF", Convert.ToHexString(stream.ToArray()));
    }
}
