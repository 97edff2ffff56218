/*
 * Plays sounds through SDL's disk driver, which writes the mixed samples to a file, and checks the
 * recording for jumps, heights and gaps. Record sets the driver up, runs the test's actions in
 * real time and returns the samples as numbers between -1 and 1. Tone makes sine waves of 100
 * samples a period, so the index it begins or ends at decides the height there. The sleeps are
 * part of the tests, as the output goes on playing during them.
 */
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Anvil.Tests;

public class SdlOutputTests
{
    const int Rate = 44100;
    const float Amplitude = 0.4f;

    /// <summary>A click is a jump between two samples that the sounds themselves don't have.</summary>
    [Fact]
    public void LoopsVolumePausesAndEndsPassWithoutAClick()
    {
        var samples = Record(output =>
        {
            // Whole periods, so that the end meets the beginning; the short one ends at its height.
            var music = output.Play(Tone(0, 2000), loop: true, 1, 1);
            Thread.Sleep(150);
            music.Volume = 0.4f;
            Thread.Sleep(50);
            var cut = output.Play(Tone(0, 2025), loop: false, 0.5f, 1);
            Thread.Sleep(100);
            music.Paused = true;
            Thread.Sleep(60);
            music.Paused = false;
            Thread.Sleep(60);
            Assert.True(music.Playing);
            Assert.True(Ends(cut));
            music.Stop();
        });

        // The music alone at full volume reaches this height; later 0.4 and 0.5 together stay
        // below it.
        Assert.InRange(samples.Max(), Amplitude * 0.95f, Amplitude * 1.05f);
        Assert.Equal(0, samples[^1], 0.001f);
        // The sine's steepest step is 0.4 * 6.28 / 100 = 0.025, and a fade over 4 ms adds 0.4 /
        // 176 = 0.002. Cutting the short sound off at its height would jump by 0.2.
        var steepest = Amplitude * MathF.Tau / 100 + Amplitude / (0.004f * Rate);
        Assert.True(samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max() < 1.1f * steepest);
    }

    [Fact]
    public void AShortSoundBeginsWithItsFullStroke()
    {
        // Sample 25 is a quarter of a period, so the tone begins at its peak and a fade at the
        // start would show.
        var samples = Record(output => Assert.True(Ends(output.Play(Tone(25, 2000), loop: false, 0.5f, 1))));

        Assert.Equal(Amplitude / 2, samples.First(sample => sample != 0), 0.01f);
    }

    [Fact]
    public void SilenceLetsGoOfTheSoundCardAndNothingIsLost()
    {
        var samples = Record(output =>
        {
            var music = output.Play(Tone(0, 2000), loop: true, 0.5f, 1);
            // Half a second long, so it is still unfinished when the output falls silent after a
            // tenth.
            var sound = output.Play(Tone(0, Rate / 2), loop: false, 0.5f, 1);
            Thread.Sleep(100);
            output.Silent = true;
            Assert.Equal(default, SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO));
            output.Silent = false;
            Assert.True(sound.Playing);
            Assert.True(Ends(sound));
            Assert.True(music.Playing);
            music.Stop();
        });

        // The recording begins anew with the card: both come back gently.
        Assert.Equal(0, samples.First(sample => sample != 0), 0.01f);
        // One voice peaks at 0.4 * 0.5 = 0.2, so passing 0.16 shows that the sound has come back
        // to its strength.
        Assert.True(samples.Max() > Amplitude * 0.4f);
    }

    /// <summary>
    /// Gives up after five seconds and returns false, so a voice that never ends fails the test
    /// instead of hanging it.
    /// </summary>
    static bool Ends(IVoice sound) => SpinWait.SpinUntil(() => !sound.Playing, 5000);

    static float[] Record(Action<SdlOutput> play)
    {
        var file = Path.GetTempFileName();
        // Whatever the environment says.
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk", SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        // SDL reads the hints when it opens the device, so they have to be set before Open.
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        SDL_SetHint(SDL_HINT_AUDIO_FREQUENCY, $"{Rate}");
        SDL_SetHint(SDL_HINT_AUDIO_FORMAT, "S16LE");

        var output = SdlOutput.Open()!;
        play(output);
        // Gives the last fade time to reach the file before the output is closed.
        Thread.Sleep(100);
        output.Update(0.1);
        output.Dispose();

        // The format asked for above has two bytes a sample, low byte first, as the cast expects
        // on a little-endian machine.
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Select(s => s / 32768f).ToArray();
        File.Delete(file);
        return samples;
    }

    /// <summary>A hundred samples are a period.</summary>
    static SoundClip Tone(int from, int to) =>
        new("tone", Enumerable.Range(from, to - from).SelectMany(i => BitConverter.GetBytes((short)(32767 * Amplitude * MathF.Sin(i * MathF.Tau / 100)))).ToArray(), 1, Rate);
}
