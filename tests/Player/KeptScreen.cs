using Anvil;
using SkiaSharp;

namespace Tilewren.Testing;

/// <summary>
/// A screen as the player's window keeps it, on which only changes are drawn. Now and then it is compared with one that is
/// drawn anew: a change that went unseen fails.
/// </summary>
sealed class KeptScreen(SKSizeI size, int every) : IDisposable
{
    /// <summary>What is drawn in part takes its pictures' colours from places a sixteenth of a pixel away, across and down.</summary>
    const int Tolerance = 2 * 256 / 16;

    readonly SKSurface _kept = Create(size), _fresh = Create(size);
    int _frames;

    public void Follow(Stage stage)
    {
        stage.Refresh(_kept);
        if (++_frames % every != 0) return;
        stage.Draw(_fresh);
        using var kept = _kept.PeekPixels();
        using var fresh = _fresh.PeekPixels();
        ReadOnlySpan<byte> a = kept.GetPixelSpan<byte>(), b = fresh.GetPixelSpan<byte>();
        if (a.SequenceEqual(b)) return;
        var (different, first) = (0, -1);
        for (var i = 0; i < a.Length; i++)
            if (Math.Abs(a[i] - b[i]) > Tolerance && different++ == 0) first = i / 4;
        if (different == 0) return;
        Save(_kept, "kept.png");
        Save(_fresh, "fresh.png");
        throw new CheckFailed($"frame {_frames}: {different} colours of the screen aren't what they should be, first at {first % size.Width},{first / size.Width}; see kept.png and fresh.png");
    }

    public void Dispose()
    {
        _kept.Dispose();
        _fresh.Dispose();
    }

    static SKSurface Create(SKSizeI size) => SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888));

    static void Save(SKSurface surface, string file)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
