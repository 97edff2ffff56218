/*
 * Lays the pictures out in a grid on one canvas and saves it as a PNG, whose path is the first
 * argument; options, files and folders follow in any order. Without a picture it prints the usage
 * and returns 1. Draw fits each picture into its cell, after the tile body if there is one.
 */
using SkiaSharp;
using Svg.Skia;

// Draws SVG files side by side at the size they have on the screen, so that they can be judged by eye.
// -tile draws each picture as a face on the given tile body.
var cell = new SKSizeI(160, 160);
var back = "6F8F8A";
string? tile = null;
var columns = 0;
var colourblind = false;
var files = new List<string>();
for (var i = 1; i < args.Length; i++)
    switch (args[i])
    {
        case "-cell":
            // 160x200 gives width and height; 160 alone is both the first and the last part, so
            // the cell is square.
            var size = args[++i].Split('x');
            cell = new SKSizeI(int.Parse(size[0]), int.Parse(size[^1]));
            break;
        case "-back": back = args[++i]; break;
        case "-tile": tile = args[++i]; break;
        case "-columns": columns = int.Parse(args[++i]); break;
        case "-colourblind": colourblind = true; break;
        case var path when Directory.Exists(path):
            files.AddRange(Directory.GetFiles(path, "*.svg").Order(StringComparer.Ordinal));
            break;
        case var path: files.Add(path); break;
    }

if (files.Count == 0)
{
    Console.Error.WriteLine("usage: ArtSheet OUT.png [-cell WxH] [-back RRGGBB] [-tile BODY.svg] [-columns N] [-colourblind] FILE|FOLDER...");
    return 1;
}

const int gap = 8;
// Makes the sheet about 1.6 times as wide as high: 10 square cells give the root of 16, so 4
// columns, then 3 rows.
if (columns == 0) columns = (int)Math.Ceiling(Math.Sqrt(files.Count * 1.6 * cell.Height / cell.Width));
var rows = (files.Count + columns - 1) / columns;
using var surface = SKSurface.Create(new SKImageInfo(columns * (cell.Width + gap) + gap, rows * (cell.Height + gap) + gap));
var canvas = surface.Canvas;
canvas.Clear(SKColor.Parse(back));

using var layer = new SKPaint();
// What someone without red receptors sees (protanopia).
if (colourblind)
    layer.ColorFilter = SKColorFilter.CreateColorMatrix([
        0.152f, 1.053f, -0.205f, 0, 0,
        0.115f, 0.786f, 0.099f, 0, 0,
        -0.004f, -0.048f, 1.052f, 0, 0,
        0, 0, 0, 1, 0]);
canvas.SaveLayer(layer);
for (var i = 0; i < files.Count; i++)
{
    var place = SKRect.Create(gap + i % columns * (cell.Width + gap), gap + i / columns * (cell.Height + gap), cell.Width, cell.Height);
    if (tile != null)
    {
        Draw(tile, place);
        var unit = Math.Min(place.Width / 242, place.Height / 298);
        // The face's centre lies 11 units left of the tile's middle and 14 above it. In a cell of
        // 160x160 a unit is 160 / 298, so the face gets about 107x134 pixels.
        place = SKRect.Create(place.MidX - 111 * unit, place.MidY - 139 * unit, 200 * unit, 250 * unit);
    }
    Draw(files[i], place);
}
canvas.Restore();

using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
using var output = File.Create(args[0]);
png.SaveTo(output);
return 0;

void Draw(string file, SKRect place)
{
    using var svg = new SKSvg();
    if (svg.Load(file) is not { } picture)
    {
        Console.Error.WriteLine($"{file}: not a picture");
        return;
    }
    var bounds = picture.CullRect;
    var scale = Math.Min(place.Width / bounds.Width, place.Height / bounds.Height);
    canvas.Save();
    // Moved before scaling, so the offset counts in pixels of the sheet; the clip after it counts
    // in the picture's own units.
    canvas.Translate(place.MidX - bounds.Width * scale / 2, place.MidY - bounds.Height * scale / 2);
    canvas.Scale(scale);
    canvas.ClipRect(bounds);
    canvas.DrawPicture(picture);
    canvas.Restore();
}
