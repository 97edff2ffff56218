/*
 * Draws the stage on small surfaces and checks single pixels, whole frames or the list of visible
 * graphics. The constructor gives each test a white square of 400 units in the middle, to which
 * the tests add effects. At paints a new frame on every call, so a change to a node shows in the
 * next colour read.
 */
using SkiaSharp;

namespace Anvil.Tests;

public sealed class DrawEffectTests : StageTest
{
    /// <summary>
    /// A tenth of the virtual screen's 1080 by 1920 units, so one pixel stands for ten units.
    /// </summary>
    readonly SKSurface _screen = SKSurface.Create(new SKImageInfo(108, 192));
    readonly Node _node;

    public DrawEffectTests()
    {
        _node = new("square", Stage.Root);
        _node.Rect.Size = new(400);
        _node.Add<Image>();
    }

    /// <summary>The colour at a point of the virtual screen.</summary>
    SKColor At(float x, float y)
    {
        Show(_screen);
        using var pixels = _screen.PeekPixels();
        // The middle of the screen is pixel 54, 96. Heights grow upwards in units and downwards in
        // pixels, hence the minus: At(0, 190) reads row 77.
        return pixels.GetPixelColor((int)(54 + x / 10), (int)(96 - y / 10));
    }

    [Fact]
    public void OnlyWhatCanBeSeenIsDrawn()
    {
        Node Add(string name, Node? parent = null)
        {
            var node = new Node(name, parent ?? Stage.Root);
            node.Add<Image>();
            return node;
        }

        // The screen ends at 540 and the node reaches 50 to each side: at 589 its edge is at 539,
        // just inside, and at 591 it is at 541.
        Add("shown").Position = new(589, 0, 0);
        Add("outside").Position = new(591, 0, 0);
        Add("hidden").Layer = Node.HiddenLayer;
        Add("shrunk").Scale = new(0);
        Add("faded", Add("fading")).Parent!.Add<Group>().Alpha = 0;
        // The window reaches 50 from its middle and the child begins at 150, so the clip leaves
        // nothing of it. The window itself stays visible.
        Add("clipped", Add("window")).Position = new(200, 0, 0);
        Stage.Root.Find("window")!.Add<Clip>();

        Assert.Equal(["square", "shown", "window"], Stage.DrawList.Visible.Select(graphic => graphic.Node.Name));
    }

    [Fact]
    public void AGradientColoursFromTopToBottomAndLetsTheLowerPartGo()
    {
        var gradient = _node.Add(new Gradient { StartColor = new(1, 0, 0), EndColor = new(0, 0, 1) });
        Assert.InRange(At(0, 190).Red, 240, 255);
        Assert.InRange(At(0, -190).Blue, 240, 255);
        gradient.Direction = GradientDirection.Horizontal;
        Assert.InRange(At(-190, -190).Red, 240, 255);
        gradient.VerticalAlphaRatio = 0.5f;
        Assert.Equal(SKColors.Black, At(-190, -100));
        // The opacity falls from full at the top, 200, to nothing at the middle, 0, so at 100
        // about half the red is left.
        Assert.InRange(At(-190, 100).Red, 100, 150);
        gradient.Enabled = false;
        Assert.Equal(SKColors.White, At(-190, -190));
    }

    [Fact]
    public void WhatIsDrawnAsOneLooksTheSame()
    {
        var part = new Node("part", _node) { LocalPosition = new(100, 0, 0) };
        part.Add(new Image { Picture = Picture.Missing("part"), Color = new(1, 0.5f, 0.5f) });
        _node.Get<Image>()!.Picture = Picture.Missing("whole");
        // Two points on the part and two on the square alone, so both a lost part and a wrong
        // background would show.
        SKColor[] Look() => [At(100, 30), At(-100, -130), At(190, 190), At(60, 0)];

        var apart = Look();
        var one = _node.Add<OnePicture>();
        // Gives the single picture some frames first, so that the comparison below sees it in use
        // and not only when new.
        Look();
        Assert.Equal(apart, Look());
        part.LocalPosition = new(-100, 0, 0);
        var moved = Look();
        one.Enabled = false;
        Assert.Equal(moved, Look());
        // Without this, a picture that never noticed the move could pass.
        Assert.NotEqual(apart, moved);
    }

    /// <summary>What lies still is painted once for all. Whatever changes above, below or between must look as if all were drawn anew.</summary>
    [Fact]
    public void WhatHasSettledKeepsItsPlaceInTheOrder()
    {
        // The squares overlap and let 30 percent through, so a wrong order changes the colours.
        var squares = Enumerable.Range(0, 6).Select(i =>
        {
            var node = new Node($"{i}", Stage.Root) { LocalPosition = new(70 * i - 200, 50 * i, 0) };
            return node.Add(new Image { Color = new(i % 2, i / 5f, 0.5f, 0.7f) });
        }).ToArray();
        using var fresh = SKSurface.Create(new SKImageInfo(108, 192));
        // The changes add up, as none is undone before the next: square 0 keeps its order of 5
        // until the last one clears it.
        foreach (var change in (Action[])
            [
                () => { },
                () => squares[2].Node.LocalPosition = new(0, 30, 0),
                () => squares[0].Order = 5,
                () => squares[4].Color = Color.Black,
                () => squares[1].Enabled = false,
                () => squares[0].Order = null,
            ])
        {
            change();
            // Enough frames to compare both those right after a change and those in which all lies
            // still again.
            for (var frame = 0; frame < 15; frame++)
            {
                Show(_screen);
                Stage.Draw(fresh);
                using SKPixmap kept = _screen.PeekPixels(), anew = fresh.PeekPixels();
                Assert.True(kept.GetPixelSpan().SequenceEqual(anew.GetPixelSpan()));
            }
        }
    }

    [Fact]
    public void FourCornersTakeTheDrawingElsewhere()
    {
        // The corners are measured from the node's middle: lower left, upper left, upper right,
        // lower right. The right edge slants from 200 at the bottom to 400 at the top, so at
        // height 50 it is at 225: 150 is inside and 350 outside.
        _node.Add(new UIMeshModify { BindPos = [new(0, 0), new(0, 400), new(400, 400), new(200, 0)] });
        Assert.Equal(SKColors.Black, At(-100, -100));
        Assert.Equal(SKColors.White, At(300, 350));
        Assert.Equal(SKColors.White, At(150, 50));
        Assert.Equal(SKColors.Black, At(350, 50));
    }

    /// <summary>
    /// One window is too wide and one too tall. The drawing keeps its size in the middle, and the
    /// point read lies in the strip beside or below it.
    /// </summary>
    [Theory]
    [InlineData(300, 192, 5, 96)]
    [InlineData(108, 300, 54, 295)]
    public void WhatFillsTheScreenFillsTheWindow(int width, int height, int x, int y)
    {
        using var window = SKSurface.Create(new SKImageInfo(width, height));
        SKColor Beside()
        {
            Show(window);
            using var pixels = window.PeekPixels();
            return pixels.GetPixelColor(x, y);
        }

        _node.Rect.Size = new(1080, 1900);
        Assert.Equal(SKColors.Black, Beside());
        _node.Rect.Size = Stage.Size;
        Assert.Equal(SKColors.White, Beside());
        _node.Get<Image>()!.Color = Color.White.WithAlpha(0.5f);
        // Half white over black gives about 128. Painted twice it would be about 191, so the strip
        // must be covered only once.
        Assert.InRange(Beside().Red, 125, 130);
        // Else only what is let out of the frame is seen beside it.
        _node.Get<Image>()!.Color = Color.White;
        _node.Rect.Size = new(9000, 9000);
        // The square now covers -8900 to 100 on both axes and so the point at -1450 too; only the
        // frame keeps it black there.
        _node.LocalPosition = new(-4400, -4400, 0);
        Assert.Equal(SKColors.Black, Beside());
        _node.Add(new Unframed());
        Assert.Equal(SKColors.White, Beside());
    }
}
