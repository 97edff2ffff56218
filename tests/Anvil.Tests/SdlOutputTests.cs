using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Anvil.Tests;

public class SdlOutputTests
{
    /// <summary>A click is a jump between two samples that the sounds themselves don't have.</summary>
    [Fact]
    public void LoopsVolumePausesAndEndsPassWithoutAClick()
    {
        const int rate = 44100;
        const float amplitude = 0.4f;
        var file = Path.GetTempFileName();
        // Whatever the environment says.
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk", SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        SDL_SetHint(SDL_HINT_AUDIO_FREQUENCY, $"{rate}");
        SDL_SetHint(SDL_HINT_AUDIO_FORMAT, "S16LE");

        var output = SdlOutput.Open()!;
        // Whole periods, so that the end meets the beginning; the short one ends at its height.
        var music = output.Play(Tone(2000), loop: true, 1, 1);
        Thread.Sleep(150);
        music.Volume = 0.4f;
        var cut = output.Play(Tone(2025), loop: false, 0.5f, 1);
        Thread.Sleep(100);
        music.Paused = true;
        Thread.Sleep(60);
        music.Paused = false;
        Thread.Sleep(60);
        Assert.True(music.Playing);
        Assert.False(cut.Playing);
        music.Stop();
        Thread.Sleep(100);
        output.Update(0.1);
        output.Dispose();

        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Select(s => s / 32768f).ToArray();
        File.Delete(file);
        Assert.InRange(samples.Max(), amplitude * 0.95f, amplitude * 1.05f);
        Assert.Equal(0, samples[^1], 0.001f);
        var steepest = amplitude * MathF.Tau / 100 + amplitude / (0.004f * rate);
        Assert.True(samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max() < 1.1f * steepest);

        static SoundClip Tone(int frames) =>
            new("tone", Enumerable.Range(0, frames).SelectMany(i => BitConverter.GetBytes((short)(32767 * amplitude * MathF.Sin(i * MathF.Tau / 100)))).ToArray(), 1, rate);
    }
}
