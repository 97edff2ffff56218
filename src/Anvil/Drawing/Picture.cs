using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// A picture of a certain size in units. Drawn art is turned into pixels at the size at which the screen shows it, and kept.
/// </summary>
public sealed class Picture : IAsset, IDisposable
{
    const int MostKept = 8;

    /// <summary>How much finer than the screen the pixels may be and still look right.</summary>
    internal const float LargestExcess = 2.4f;

    readonly SKPicture? _drawing;
    readonly List<(float Scale, SKImage Image, GRContext? Gpu)> _images = [];
    (Vector2 Size, float Scale, SKImage Image, GRContext? Gpu)? _middle;

    Picture(string name, Vector2 size) => (Name, Size) = (name, size);

    public Picture(string name, SKPicture drawing) : this(name, new Vector2(drawing.CullRect.Width, drawing.CullRect.Height)) =>
        _drawing = drawing;

    public Picture(string name, SKImage image) : this(name, new Vector2(image.Width, image.Height)) =>
        _images.Add((1, image, null));

    public string Name { get; }
    public Vector2 Size { get; }

    /// <summary>Insets of the borders that keep their size when the picture is stretched: left, top, right, bottom.</summary>
    public Vector4 Borders { get; init; }

    /// <summary>This picture with other borders. Both share the drawing: neither is to be disposed of before the other.</summary>
    public Picture WithBorders(Vector4 borders) =>
        _drawing is not null ? new(Name, _drawing) { Borders = borders } : new(Name, _images[0].Image) { Borders = borders };

    /// <summary>Makes a picture of a file's contents: a recorded drawing, or an image of a common kind.</summary>
    public static Picture Read(string name, byte[] bytes, Vector4 borders = default)
    {
        using var data = SKData.CreateCopy(bytes);
        if (SKPicture.Deserialize(data) is { } drawing) return new(name, drawing) { Borders = borders };
        return new(name, SKImage.FromEncodedData(data) ?? throw new InvalidDataException("no picture")) { Borders = borders };
    }

    /// <summary>Shown in place of a picture that can't be loaded, so that it is seen.</summary>
    public static Picture Missing(string name)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, 100, 100));
        using var paint = new SKPaint { Color = new(0xE0, 0x30, 0xC0, 0xB0) };
        canvas.DrawRect(0, 0, 100, 100, paint);
        paint.Color = SKColors.White;
        paint.StrokeWidth = 8;
        canvas.DrawLine(15, 15, 85, 85, paint);
        canvas.DrawLine(85, 15, 15, 85, paint);
        return new(name, recorder.EndRecording());
    }

    /// <summary>The pixels for so many of them to a unit, or some more: always the same ones for the same number.</summary>
    internal SKImage At(float scale, GRContext? gpu)
    {
        // Steps of the square root of two: a thing that grows on the screen isn't drawn anew in each frame. What is only a little
        // above a step still belongs to it.
        scale = _drawing is null ? 1 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.008f, 4)) * 2 - 0.05f) / 2);
        foreach (var (keptScale, image, keptGpu) in _images)
            if (keptScale == scale && keptGpu == gpu) return image;
        return Keep(scale, gpu);
    }

    /// <summary>The pixels of the picture's middle only: those of a whole landscape would take ten times the memory.</summary>
    internal SKImage Middle(Vector2 size, float scale, GRContext? gpu)
    {
        if (_middle is { } kept && kept.Size == size && kept.Gpu == gpu && kept.Scale >= scale * 0.99f && kept.Scale <= scale * LargestExcess) return kept.Image;
        _middle?.Image.Dispose();
        var image = Upload(Render((Size - size) / 2, size, scale), gpu);
        _middle = (size, scale, image, gpu);
        return image;
    }

    /// <summary>Draws it as it is, into another drawing.</summary>
    internal void DrawOn(SKCanvas canvas, SKRect area, SKColor color)
    {
        using var tint = color.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(color.WithAlpha(255), SKBlendMode.Modulate);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(color.Alpha), ColorFilter = tint };
        if (_drawing is null)
        {
            canvas.DrawImage(_images[0].Image, area, Brush.Linear, paint);
            return;
        }
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Size.X, area.Height / Size.Y);
        canvas.Translate(-_drawing.CullRect.Left, -_drawing.CullRect.Top);
        if (tint is null && color.Alpha == 255) canvas.DrawPicture(_drawing);
        else canvas.DrawPicture(_drawing, paint);
        canvas.Restore();
    }

    SKImage Keep(float scale, GRContext? gpu)
    {
        var image = _drawing is not null ? Upload(Render(default, Size, scale), gpu) : _images[0].Image.ToTextureImage(gpu) ?? _images[0].Image;
        if (_drawing is not null && _images.Count >= MostKept)
        {
            _images[0].Image.Dispose();
            _images.RemoveAt(0);
        }
        _images.Add((scale, image, gpu));
        return image;
    }

    SKImage Render(Vector2 from, Vector2 size, float scale)
    {
        var info = new SKImageInfo((int)MathF.Ceiling(size.X * scale), (int)MathF.Ceiling(size.Y * scale));
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(info.Width / size.X, info.Height / size.Y);
        surface.Canvas.Translate(-from.X, -from.Y);
        if (_drawing is null) surface.Canvas.DrawImage(_images[0].Image, 0, 0, Brush.Linear);
        else
        {
            surface.Canvas.Translate(-_drawing.CullRect.Left, -_drawing.CullRect.Top);
            surface.Canvas.DrawPicture(_drawing);
        }
        return surface.Snapshot();
    }

    static SKImage Upload(SKImage image, GRContext? gpu)
    {
        if (gpu is null || image.ToTextureImage(gpu) is not { } texture) return image;
        image.Dispose();
        return texture;
    }

    public void Dispose()
    {
        _middle?.Image.Dispose();
        _middle = null;
        foreach (var (_, image, _) in _images) image.Dispose();
        _images.Clear();
        _drawing?.Dispose();
    }
}
