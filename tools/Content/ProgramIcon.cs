using SkiaSharp;

namespace Tilewren.Content;

/// <summary>The icon of the program and its window, drawn for each size in which systems show it.</summary>
static class ProgramIcon
{
    static readonly int[] Sizes = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>The bytes of an ICO file: a list of PNG pictures with their places, then the pictures.</summary>
    public static byte[] Write(byte[] drawing)
    {
        using var picture = SKPicture.Deserialize(drawing);
        var images = Array.ConvertAll(Sizes, size => Draw(picture, size));
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write((short)1);
        writer.Write((short)images.Length);
        var place = 6 + 16 * images.Length;
        foreach (var (size, image) in Sizes.Zip(images))
        {
            // 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0]);
            writer.Write((short)1);
            writer.Write((short)32);
            writer.Write(image.Length);
            writer.Write(place);
            place += image.Length;
        }
        foreach (var image in images) writer.Write(image);
        return file.ToArray();
    }

    static byte[] Draw(SKPicture picture, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Scale(size / picture.CullRect.Width);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
