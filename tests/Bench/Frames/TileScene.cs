/*
 * Builds one board twice, as nodes on a stage and as prepared images, so that the cost of the
 * engine can be set against that of Skia alone. Frame steps and draws the stage, Update steps it
 * without drawing, and BareFrame paints the images by itself. Both ways share the window, the tile
 * places and the faces, so a change to one layout has to be made in the other too.
 */
using System.Numerics;
using Anvil;
using SkiaSharp;
using WrynFramework;
using static SDL.SDL3;

namespace Tilewren.Bench.Frames;

/// <summary>A level of 120 tiles of which 20 are under way, once on the engine and once as bare calls of Skia.</summary>
sealed class TileScene : IDisposable
{
    const int Tiles = 120, Moving = 20, Width = 720, Height = 1280;
    const double Step = 1 / 60.0;

    static readonly Vector2 TileSize = new(121, 149);

    readonly WindowHost _host = new("Bench", "", new(Width, Height));
    readonly SKPaint _paint = new() { IsAntialias = true };
    readonly SKImage _back, _tile;
    readonly SKImage[] _faces;

    public TileScene()
    {
        // Without this a frame could wait for the display, and the timing would show its refresh
        // rate. It needs the window's context, which the host's field initializer has set up by
        // now.
        SDL_GL_SetSwapInterval(0);
        Stage = new(_host);
        // Has to come before the first Show, which loads its picture through these assets.
        Stage.Assets.Read = PackagedContent.Read;
        Show("scenes/dawn", Stage.Root, Vector2.Zero, Stage.Size);
        for (var i = 0; i < Tiles; i++)
        {
            var tile = Show("tile/mahjong1_blue", Stage.Root, Place(i), TileSize);
            Show(Face(i), tile, new(-5, 7), new(100, 125));
            // Repeating without end keeps these tiles under way however many frames are measured.
            // The face is a child of its tile and moves along.
            if (i < Moving) tile.MoveLocalTo(new(Place(i) + new Vector2(60, 90), 0), 0.7f).Ease(Ease.InOutSine).Repeat(-1, yoyo: true);
        }

        _back = Pixels("scenes/dawn", Stage.Size);
        _tile = Pixels("tile/mahjong1_blue", TileSize);
        _faces = [.. Enumerable.Range(0, Tiles).Select(i => Pixels(Face(i), new(100, 125)))];
    }

    public Stage Stage { get; }

    public void Frame()
    {
        Stage.Step(Step, _host.BeginFrame());
        _host.EndFrame();
    }

    public void Update() => Stage.Step(Step);

    public void BareFrame(int frame)
    {
        var canvas = _host.BeginFrame().Canvas;
        const float scale = Width / 1080f;
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        canvas.DrawImage(_back, SKRect.Create(Width, Height), Linear, _paint);
        for (var i = 0; i < Tiles; i++)
        {
            var place = Place(i) + (i < Moving ? new Vector2(60, 90) * (0.5f + 0.5f * MathF.Sin(frame / 20f)) : Vector2.Zero);
            // Turns layout units with y upwards into pixels with y downwards. At a scale of 2/3,
            // tile 0 at (-450, 700) lands at x = 360 - 300 = 60 and y = 640 - 466.7 = 173.3.
            canvas.SetMatrix(new SKMatrix(scale, 0, Width / 2f + place.X * scale, 0, scale, Height / 2f - place.Y * scale, 0, 0, 1));
            canvas.DrawImage(_tile, SKRect.Create(-TileSize.X / 2, -TileSize.Y / 2, TileSize.X, TileSize.Y), Linear, _paint);
            // The face's offset of (-5, 7) with y turned round, less half its size.
            canvas.DrawImage(_faces[i], SKRect.Create(-5 - 50, -7 - 62.5f, 100, 125), Linear, _paint);
        }
        _host.EndFrame();
    }

    public void Dispose()
    {
        // The stage was built on the host, so it goes first.
        Stage.Dispose();
        _host.Dispose();
    }

    static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);

    /// <summary>
    /// Ten tiles to a row, filled from the top left: tile 119 lies at (450, -565).
    /// </summary>
    static Vector2 Place(int i) => new(-450 + i % 10 * 100, 700 - i / 10 * 115);

    static string Face(int i) => $"faces/11{i % 9 + 1:00}";

    static Node Show(string picture, Node parent, Vector2 place, Vector2 size)
    {
        var node = new Node(picture, parent) { LocalPosition = new(place, 0) };
        node.Rect.Size = size;
        node.Add(new Image { Picture = Stage.Current.Assets.Picture(picture) });
        return node;
    }

    /// <summary>As many pixels as the picture takes on this surface.</summary>
    SKImage Pixels(string picture, Vector2 size)
    {
        // Drawing the picture once at its final size spares BareFrame from replaying it. A tile of
        // 121 x 149 units becomes 81 x 100 pixels, rounded up.
        using var data = SKData.CreateCopy(PackagedContent.Read($"art/{picture}.skp"));
        using var drawing = SKPicture.Deserialize(data)!;
        var info = new SKImageInfo((int)MathF.Ceiling(size.X * Width / 1080f), (int)MathF.Ceiling(size.Y * Width / 1080f));
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(info.Width / drawing.CullRect.Width, info.Height / drawing.CullRect.Height);
        surface.Canvas.DrawPicture(drawing);
        var image = surface.Snapshot();
        // With a GPU context the image is uploaded here, so that the upload doesn't fall into a
        // measured frame.
        return _host.BeginFrame().Context is GRContext gpu ? image.ToTextureImage(gpu) : image;
    }
}
