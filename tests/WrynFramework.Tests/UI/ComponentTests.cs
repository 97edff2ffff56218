/*
 * Tests small UI components one at a time, each added to m_Node, or to nodes beside or below it,
 * in an otherwise empty scene. Frames last 0.1 seconds unless a test says otherwise, so Step(10)
 * is one second of animation. Most checks compare a value halfway with the one at the end.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class ComponentTests : PlayerTest
{
    readonly Node m_Node;

    public ComponentTests() => m_Node = new("node", Root);

    [Fact]
    public void ABarOfPiecesFillsOneAfterTheOther()
    {
        var pieces = Enumerable.Range(0, 3).Select(_ => new Node("piece", m_Node).Add<Image>()).ToArray();
        var bar = m_Node.Add(new MultiStepProgressBar { targetImages = pieces, precents = [0.5f, 0.3f, 0.2f] });
        bar.progress = 0.6f;
        // Of 0.6, the first piece takes its full 0.5; the 0.1 left over fills a third of the
        // second piece's 0.3, and nothing remains for the last.
        Assert.Equal([1, 0.333f, 0], pieces.Select(piece => MathF.Round(piece.Fill, 3)));
        bar.progress = 1.4f;
        // Progress past the end is held at 1.
        Assert.Equal(1, bar.progress);
    }

    [Fact]
    public void ANumberCountsToItsTargetAlsoWhenThatChanges()
    {
        var label = m_Node.Add<Label>();
        var number = m_Node.Add<NumberUpdateAnim>();
        number.InitLabel(0, "x");
        number.SetTargetValue(100, 1);
        Step(5);
        // Five frames are half of the one second, so the count stands near 50; the slice drops the
        // prefix x.
        Assert.InRange(int.Parse(label.Text[1..]), 40, 60);
        number.SetTargetValue(7, 1);
        Step(6);
        Assert.Equal("x7", label.Text);
    }

    [Fact]
    public void ACountPopsOnlyWhenItChangesFromAnother()
    {
        m_Node.Add<Label>();
        var count = m_Node.Add<TextCountChanger>();
        count.SetCount(1, true);
        Step(3);
        // The first count has no earlier one to differ from, so it doesn't pop even though the
        // animation is asked for.
        Assert.Equal(Vector3.One, m_Node.Scale);
        count.SetCount(2, true);
        Step(3);
        // The pop peaks at 1.2 after 0.3 seconds and is back at 1 after 0.6.
        Assert.Equal(1.2f, m_Node.Scale.X, 0.001f);
        Step(3);
        Assert.Equal((1, "2"), (m_Node.Scale.X, m_Node.Get<Label>()!.Text));
    }

    [Fact]
    public void ASwingDiesOutAndSaysSoOnce()
    {
        var ends = 0;
        var swing = m_Node.Add(new CircleRotateAnim { target = m_Node, rotateSpeed = 90 });
        swing.OnFinish += () => ends++;
        swing.StartAction();
        Step(10);
        Assert.InRange(m_Node.Angle, 34, 36);
        Step(34);
        // After 4.4 seconds the swing is still going; by 7.4 it has ended and raised OnFinish
        // once.
        Assert.Equal(0, ends);
        Step(30);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void AWheelTurnsOnlyWhileItIsOn()
    {
        var wheel = m_Node.Add(new RotateForever { duration = 4 });
        Step(10);
        // A full turn takes 4 seconds, so one second gives a quarter of it.
        Assert.Equal(-90, m_Node.Angle, 1);
        wheel.Enabled = false;
        Step(10);
        Assert.Equal(-90, m_Node.Angle, 1);
        wheel.Enabled = true;
        Step(10);
        // The turn goes on from where it stopped: the second spent disabled isn't caught up.
        Assert.Equal(-180, m_Node.Angle, 1);
    }

    [Fact]
    public void AMarkStaysOverWhatItFollowsWhileThatIsInSight()
    {
        var mark = new Node("mark", Root);
        m_Node.Add(new WorldUIBindTransform { followObject = m_Node, targetUI = mark, uiOffset = new(0, 50, 0) });
        m_Node.LocalPosition = new(100, 0, 0);
        Step(3);
        // The node's 100 to the right plus the offset of 50 upwards.
        Assert.Equal(new(100, 50, 0), mark.Position);
        // Far outside the screen, so the mark keeps its last place.
        m_Node.LocalPosition = new(5000, 0, 0);
        Step();
        Assert.Equal(new(100, 50, 0), mark.Position);
    }

    [Theory]
    [InlineData(ResolutionMode.Normal, 2, 1)]
    [InlineData(ResolutionMode.KeepRatio, 1, 1)]
    public void WhatWasMadeForAnotherScreenFitsThisOne(ResolutionMode mode, float x, float y)
    {
        // The design is half as wide as the screen and equally high, which gives the factors 2 and
        // 1. Normal uses each on its own axis, so 10 becomes 20 across; KeepRatio takes the
        // smaller one for both.
        ResolutionHelper.S.designResolution = Stage.Size / new Vector2(2, 1);
        m_Node.Rect.AnchoredPosition = new(10, 10);
        ResolutionHelper.S.AdapterResolution(m_Node.Rect, mode);
        Assert.Equal((new Vector2(10 * x, 10 * y), new Vector3(x, y, 1)), (m_Node.Rect.AnchoredPosition, m_Node.Scale));
        Assert.Equal(new(3 * x, 3 * y, 0), ResolutionHelper.S.TranslateScale(new(3), mode));
    }

    [Fact]
    public void ModelsStandInARowThatBeginsAnewForASingleOne()
    {
        ModelShow3D Show() => new Node("model", m_Node).Add(new ModelShow3D { camera = new Node("camera", m_Node).Add<Camera>() });
        ModelShow3D[] models = [Show(), Show(), Show()];
        Assert.Equal([100, 200, 300], models.Select(model => model.camera.Node.LocalPosition.X));
        foreach (var model in models) model.Node.Destroy();
        Step(2);
        // With all three models gone, the row starts again at 100 instead of going on at 400.
        Assert.Equal(100, Show().camera.Node.LocalPosition.X);
    }

    [Fact]
    public void EmojisTakeThePlaceOfTheirTags()
    {
        Files["Emoji/emoji.txt"] = "id\ttag\tname\tx\ty\tsize\n1\t[smile]\t\t0\t0.5\t0.5\n";
        var text = m_Node.Add<EmojiText>();
        text.Text = "a[smile]b[frown]";
        // The known tag is as wide as an em space, while the unknown one stays as text, so both
        // labels must measure the same.
        var plain = new Node("plain", m_Node).Add(new Label { Text = "a\u2003b[frown]" });
        Assert.Equal(plain.PreferredSize, text.PreferredSize);
    }

    [Fact]
    public void APictureFromElsewhereShowsWhenItIsThereAndAMissingOneNever()
    {
        Files["art/star.png"] = "";
        AddBundle("art", ("star.png", []));
        var (image, shown) = (m_Node.Add<Image>(), 0);
        var view = m_Node.Add(new NetImageView { image = image, prefixKey = "" });
        view.RegisterShowCallback(() => shown++);
        Assert.False(image.Enabled);
        view.imageUrl = "lost";
        // Replaces the address before the first one is done, so only star may show and call back.
        view.imageUrl = "star";
        Step(5);
        Assert.Equal((true, 1), (image.Enabled, shown));
        view.imageUrl = "lost";
        Step(5);
        // A missing picture hides the image again and doesn't call back, so the count stays 1.
        Assert.Equal((false, 1), (image.Enabled, shown));
    }

    /// <summary>
    /// 0 stands for a swipe to the right, 1 for one to the left and 2 for neither: 9 is too short,
    /// and 20 by 25 is steeper than it is wide.
    /// </summary>
    [Theory]
    [InlineData(11, -5, 0)]
    [InlineData(-11, 5, 1)]
    [InlineData(9, 0, 2)]
    [InlineData(20, 25, 2)]
    public void ASwipeHasADirectionWhenItIsLongAndLevel(float x, float y, int expected) =>
        Assert.Equal(expected, MainGame.ScrollInput.Direction(new(x, y)));
}
