/*
 * Checks where nodes end up: rectangles held by anchors, nodes that change parents, rows that lay
 * out their children, and copies whose references must point into the copy. The positions are
 * worked out by hand from the settings and read back without stepping the stage, so they have to
 * be up to date as soon as a property is set.
 */
using System.Numerics;

namespace Anvil.Tests;

public class PlaceTests : StageTest
{
    [Fact]
    public void ARectangleHangsByItsAnchors()
    {
        var outer = new Node("outer", Stage.Root);
        outer.Rect.SizeDelta = new(400, 200);
        var inner = new Node("inner", outer);
        inner.Rect.AnchorMin = new(0, 0);
        inner.Rect.AnchorMax = new(1, 0.5f);
        inner.Rect.OffsetMin = new(10, 20);
        inner.Rect.OffsetMax = new(-30, -5);

        // The anchors span 400 by 100; the offsets take 10 + 30 from the width and 20 + 5 from the
        // height.
        Assert.Equal(new Vector2(360, 75), inner.Rect.Size);
        // From -190 to 170 across and from -80 to -5 upwards, seen from the middle of the outer
        // one, gives this centre.
        Assert.Equal(new Vector2(-10, -42.5f), Flat(inner.Position));

        inner.Rect.Pivot = new(0, 1);
        Assert.Equal(new Vector2(360, 75), inner.Rect.Size);
        // The offsets stay as they are when the parent grows: 800 - 40 = 760.
        outer.Rect.Size = new(800, 200);
        Assert.Equal(760, inner.Rect.Width);
    }

    [Fact]
    public void AnotherParentLeavesTheNodeWhereItIs()
    {
        var a = new Node("a", Stage.Root) { LocalPosition = new(100, 50, 0), Angle = 90, Scale = new(2, 2, 1) };
        var b = new Node("b", Stage.Root) { LocalPosition = new(-300, 0, 0), Scale = new(0.5f, 0.5f, 1) };
        var child = new Node("child", a) { LocalPosition = new(10, 0, 0) };
        var before = child.Position;
        // The child's 10 is doubled by its parent's scale and turned upwards by 90 degrees: 50 +
        // 20 = 70.
        Close(new(100, 70), Flat(before));

        child.SetParent(b);
        Close(Flat(before), Flat(child.Position));
        // A world scale of 2 under a parent of 0.5 needs a local scale of 4.
        Close(new(4, 4), new(child.Scale.X, child.Scale.Y));
        Assert.Equal(90, child.WorldAngle, 3);

        // Now the local values are kept instead, so the node moves in the world.
        child.SetParent(a, keepWorld: false);
        Assert.NotEqual(before, child.Position);
    }

    [Theory]
    [InlineData(500, 0.5f, null, "-120 0 120")]
    [InlineData(500, 0, null, "-200 -80 40")]
    [InlineData(310, 0.5f, 0f, "-105 0 105")]
    public void ARowSetsWhatIsShownSideBySide(float width, float align, float? least, string places)
    {
        var row = new Node("row", Stage.Root);
        row.Rect.Size = new(width, 100);
        // Number 1 is switched off and must take no place in the row.
        for (var i = 0; i < 4; i++) new Node($"{i}", row) { Active = i != 1 }.Rect.Size = new(100);
        row.Add(new Row { Spacing = 20, LeastSpacing = least, Align = new(align, 0.5f) }).Layout();
        Assert.Equal(places, string.Join(' ', row.Children.Where(child => child.Active).Select(child => child.LocalPosition.X)));
    }

    [Fact]
    public void ACopyPointsIntoItself()
    {
        var model = new Node("model");
        var icon = new Node("+icon", model) { Active = false };
        var pointer = model.Add(new Pointing { Target = icon, Others = [model.Add(new Image { Color = Color.Black })], Outside = Stage.Root, Count = 3 });

        var copy = model.Clone(Stage.Root);
        var twin = copy.Get<Pointing>()!;

        // References to nodes and components inside the model lead to their twins, and the list is
        // a new one; the reference to the stage's root lies outside and stays.
        Assert.Same(copy.Find("+icon"), twin.Target);
        Assert.Same(copy.Get<Image>(), twin.Others[0]);
        Assert.NotSame(pointer.Others, twin.Others);
        Assert.Same(Stage.Root, twin.Outside);
        Assert.Equal((3, Color.Black, false), (twin.Count, copy.Get<Image>()!.Color, twin.Target!.Active));
    }

    static Vector2 Flat(Vector3 v) => new(v.X, v.Y);

    static void Close(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{expected} is not {actual}");

    /// <summary>
    /// Holds its values in fields, a list and a property, so that copying is tried on these kinds.
    /// </summary>
    sealed class Pointing : Component
    {
        public Node? Target, Outside;
        public List<Image> Others = [];
        public int Count { get; set; }
    }
}
