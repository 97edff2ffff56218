using SkiaSharp;

namespace Anvil;

/// <summary>As many pixels as the window has: what lies still is painted on them once, and copied to where something changes above it.</summary>
sealed class Backdrop : IDisposable
{
    readonly SKBitmap? _pixels;
    readonly SKImage? _image;
    readonly SKSurface _surface;

    public Backdrop(SKSizeI size, GRContext? gpu)
    {
        var info = new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        if (gpu is not null)
        {
            _surface = SKSurface.Create(gpu, budgeted: false, info);
            return;
        }
        // A surface copies all its pixels before it changes what was shown of it. An image of the same pixels lets it be.
        _pixels = new(info);
        _image = SKImage.FromPixels(info, _pixels.GetPixels());
        _surface = SKSurface.Create(info, _pixels.GetPixels());
    }

    public SKCanvas Canvas => _surface.Canvas;

    public void CopyTo(SKCanvas canvas)
    {
        if (_image is null) canvas.DrawSurface(_surface, 0, 0);
        else canvas.DrawImage(_image, 0, 0, SKSamplingOptions.Default);
    }

    public void Dispose()
    {
        _surface.Dispose();
        _image?.Dispose();
        _pixels?.Dispose();
    }
}
