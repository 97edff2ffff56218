/*
 * Checks what is seen on the stage: camera sizes, places converted between cameras, followers,
 * thresholds, fading groups, colours and pictures. Nodes hang under the stage's Root, and where
 * time matters a test calls Step before it looks. The size, trigger and colour text tests need no
 * node and call the code directly.
 */
using System.Numerics;
using Anvil;
using SkiaSharp;

namespace WrynFramework.Tests;

public class ViewTests : StageTest
{
    /// <summary>
    /// The size is half the visible height at 100 pixels to a unit, so 1920 gives 9.6. With fit on,
    /// the larger need wins: a 1080 by 2400 screen needs 12 to keep the width of 1080, but a
    /// reference height of 3000 needs 15.
    /// </summary>
    [Theory]
    [InlineData(MatchMode.Height, 1920, 1080, 1920, true, 9.6f)]
    [InlineData(MatchMode.Height, 1920, 1440, 1920, true, 9.6f)]
    [InlineData(MatchMode.Height, 1920, 1080, 2400, true, 12f)]
    [InlineData(MatchMode.Height, 1920, 1080, 2400, false, 9.6f)]
    [InlineData(MatchMode.Width, 1920, 1080, 2400, true, 12f)]
    [InlineData(MatchMode.Width, 3000, 1080, 2400, true, 15f)]
    public void ACameraShowsItsReference(MatchMode mode, float height, float screenWidth, float screenHeight, bool fit, float size)
    {
        var adjuster = new CameraSizeAdjuster { m_ReferenceResolution = new(1080, height), m_MatchMode = mode, m_NeedFit = fit };
        Assert.Equal(size, adjuster.SizeFor(new(screenWidth, screenHeight)), 4);
    }

    [Fact]
    public void PlacesAreConvertedBetweenCameras()
    {
        var ui = new Node("ui", Root).Add<Camera>();
        var scene = new Node("scene", Root) { Position = new(10, 20, 0) }.Add<Camera>();
        // The scene camera sees half as much, so a point 100 to the right of its centre lies at
        // 200 for the UI camera. The depth of 7 is lost on the way.
        scene.orthographicSize = ui.orthographicSize / 2;
        var node = new Node("mark", Root);
        CustomExtensions.ScenePosition2UIPosition(scene, ui, new(110, 20, 7), node);
        Assert.Equal(200, node.Position.X, 2);
        Assert.Equal(new Vector3(110, 20, 0), Vector3.Round(CustomExtensions.UIPosToScenePos(scene, ui, node.Position)));
        CustomExtensions.ScreenPosition2UIPosition(scene, ui, Vector2.Zero, node);
        Assert.Equal(new Vector3(-540, -960, 0), Vector3.Round(node.Position));
    }

    [Fact]
    public void ANodeFollowsItsTarget()
    {
        // The axis multiplies the target's place before the offset is added: (3, 7, 2) gives (3, 0
        // + 5, 2 - 10).
        var follower = new Node("follower", Root).Add(new FollowTarget { m_Axis = new(1, 0, 1), m_Offset = new(0, 5, -10) });
        var target = new Node("target", Root) { Position = new(3, 7, 2) };
        Step();
        Assert.Equal(Vector3.Zero, follower.Node.Position);
        // Setting the target moves the follower at once; a later move of the target shows after
        // the next step.
        follower.target = target;
        Assert.Equal(new Vector3(3, 5, -8), follower.Node.Position);
        target.SetX(4);
        Step();
        Assert.Equal(new Vector3(4, 5, -8), follower.Node.Position);
    }

    [Fact]
    public void APassedThresholdMovesOn()
    {
        var (place, calls, distance) = (9f, 0, 5f);
        var trigger = new PositionTrigger();
        trigger.Init(new(0, 10, 0), () => new(0, place, 0), () => { calls++; return distance; }, PositionTrigger.DirMode.Y);
        // Reaching 10 counts as passing it. The returned 5 sets the next threshold, so one Update
        // at 27 passes 15, 20 and 25 and brings the calls from 1 to 4.
        foreach (var (next, expected) in new[] { (9f, 0), (10f, 1), (27f, 4) })
        {
            place = next;
            trigger.Update();
            Assert.Equal(expected, calls);
        }
        (place, distance) = (30, 0);
        // A distance of 0 leaves the threshold at 30, which is already reached, so Update has to
        // stop after one call instead of looping for ever.
        trigger.Update();
        Assert.Equal(5, calls);
    }

    [Fact]
    public void GroupsFadeAndCloseToTheHand()
    {
        var group = new Node("group", Root).Add<Group>();
        group.Hide();
        group.DoShow(0.2f);
        Step();
        Assert.Equal((true, false), (group.Alpha > 0, group.Interactable));
        Step(3);
        Assert.Equal((1, true), (group.Alpha, group.Interactable));
        group.DoHide(0.2f);
        Assert.Equal((1, false), (group.Alpha, group.Interactable));
    }

    /// <summary>
    /// A short form doubles its digits, so B is BB or 187, and alpha comes last. Unreadable text
    /// gives transparent black.
    /// </summary>
    [Theory]
    [InlineData("#FFB", 255, 255, 187, 255)]
    [InlineData("#11223344", 17, 34, 51, 68)]
    [InlineData("green", 0, 128, 0, 255)]
    [InlineData("#12345", 0, 0, 0, 0)]
    [InlineData("no colour", 0, 0, 0, 0)]
    public void ColoursAreReadAsHtml(string text, int r, int g, int b, int a) =>
        Assert.Equal(new SKColor((byte)r, (byte)g, (byte)b, (byte)a), ColorHelper.GetColor(text).ToSkia());

    [Fact]
    public void ColoursAreWrittenAndReadAsDigits()
    {
        Assert.Equal("FF007FFF", new Color(1, 0, 0.5f).ToHexString());
        Assert.Equal(new Color(1, 128 / 255f, 0), "#ff8000".HexToColor());
        Assert.Equal(128 / 255f, "FF800080".HexToColor(alpha: true).A);
        Assert.ThrowsAny<Exception>(() => "#FF8000".HexToColor(alpha: true));
    }

    [Fact]
    public void ThePictureOfADrawingIsItsLowerLeftSquare()
    {
        using var drawn = SKSurface.Create(new SKImageInfo(4, 6));
        // Skia counts rows downwards, so rows 4 and 5 of 6 are the lowest.
        drawn.Canvas.DrawRect(0, 4, 2, 2, new SKPaint { Color = SKColors.Red });
        using var shown = SKSurface.Create(new SKImageInfo(9, 16));
        new Node("shown", Root).Rect.Stretch();
        Root.Find("shown")!.Add(new Image { Picture = drawn.toTexture2D(2) });
        Step();
        Stage.Draw(shown);
        using var image = shown.Snapshot();
        Assert.Equal(SKColors.Red, image.PeekPixels().GetPixelColor(4, 8));
    }
}
