using Anvil;
using SkiaSharp;

namespace WrynFramework.Tests;

public sealed class CaptureTests : PlayerTest
{
    /// <summary>A red square in the lower left quarter of the screen.</summary>
    void ShowSquare()
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new(0, 0, 100, 100)).Clear(SKColors.Red);
        var node = new Node("square", Root);
        node.Add(new Image { Picture = new("red", recorder.EndRecording()) });
        (node.Rect.Size, node.Rect.AnchoredPosition) = (new(100, 100), new(-300, -400));
    }

    [Fact]
    public void APartOfTheScreenIsSavedAsItIsSeen()
    {
        ShowSquare();
        string? saved = null;
        PlinthBehaviour.S.Run(CaptureHelper.CaptureScreenTexture("part", 540 - 350, 960 - 450, 100, 200, (_, path) => saved = path, false));
        Step(3);
        using var picture = SKBitmap.Decode(saved);
        Assert.Equal((100, 200), (picture.Width, picture.Height));
        // The square fills the lower half.
        Assert.True(picture.GetPixel(50, 150).Red > 200 && picture.GetPixel(50, 50).Red < 50);
        Assert.Equal(saved, CaptureHelper.GetTextureSavePath("part"));
    }

    [Fact]
    public void ThereIsNoPictureOfWhatLiesOutside()
    {
        bool? success = null;
        PlinthBehaviour.S.Run(CaptureHelper.CaptureScreenTexture("part", 5000, 0, 10, 10, (saved, _) => success = saved, false));
        Step(3);
        Assert.False(success);
    }

    [Fact]
    public void TheWholeScreenCanBeShownAgain()
    {
        var image = new Node("image", Root).Add<Image>();
        image.Node.Add(new CaptureHelperTester { m_Image = image });
        Step(3);
        Assert.Equal(Stage.Size, image.Picture!.Size);
    }
}
