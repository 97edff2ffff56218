/*
 * Checks which node the pointer hits and which events it is told. Do posts an action and plays a
 * frame, after which the components have written what they heard into the shared Log; Hit asks the
 * draw list directly and needs no frame. New areas lie at the centre, where the pointer's
 * coordinates are 0,0, so areas overlap unless a test moves them.
 */
using System.Numerics;

namespace Anvil.Tests;

public class PointerTests : StageTest
{
    sealed class Button(List<string> log) : Component, IPointerPress, IPointerClick
    {
        public void PointerDown(PointerEvent pointer) => log.Add($"{Node.Name} down");
        /// <summary>
        /// A press that is taken away ends here too, with Cancelled set, so a press that began is
        /// also ended.
        /// </summary>
        public void PointerUp(PointerEvent pointer) => log.Add($"{Node.Name} {(pointer.Cancelled ? "cancel" : "up")}");
        public void PointerClick(PointerEvent pointer) => log.Add($"{Node.Name} click");
    }

    sealed class Scroller(List<string> log) : Component, IPointerDrag
    {
        public void DragStarted(PointerEvent pointer) => log.Add($"{Node.Name} drag");
        public void Dragged(PointerEvent pointer) { }
        public void DragEnded(PointerEvent pointer) => log.Add($"{Node.Name} drop");
    }

    Node Area(string name, Node? parent = null, float size = 100)
    {
        var node = new Node(name, parent ?? Stage.Root);
        node.Rect.SizeDelta = new(size);
        node.Add<RaycastArea>();
        return node;
    }

    void Do(PointerAction action, float x = 0, float y = 0, int id = 0)
    {
        Stage.Pointers.Post(action, new(x, y), id);
        Step();
    }

    [Fact]
    public void APressStaysWithItsNodeWhereverThePointerGoes()
    {
        var button = Area("a");
        button.Add(new Button(Log));
        Do(PointerAction.Down);
        button.SetParent(new Node("elsewhere", Stage.Root));
        Do(PointerAction.Move, 400, 400);
        // The release is still told to the pressed node, but outside its area it makes no click;
        // the one at 20,20 below does.
        Do(PointerAction.Up, 400, 400);
        Do(PointerAction.Down);
        Do(PointerAction.Up, 20, 20);
        Assert.Equal(["a down", "a up", "a down", "a up", "a click"], Log);
    }

    [Fact]
    public void WhatAClickOpensCoversTheRestBeforeThatIsClicked()
    {
        var (a, b) = (Area("a"), Area("b"));
        b.LocalPosition = new(200, 0, 0);
        a.Add(new Button(Log));
        b.Add(new Button(Log));
        Do(PointerAction.Down);
        Do(PointerAction.Down, 200, id: 1);
        // Posted without a frame, so that both releases wait together for the next step.
        Stage.Pointers.Post(PointerAction.Up, new(200, 0), 1);
        Do(PointerAction.Up);
        Step();
        // Opened two frames after the releases, and it still covers a before a's release is
        // judged: the click on b holds back the one behind it.
        Area("opened", size: 1000);
        Step();
        Assert.Equal(["a down", "b down", "b up", "b click", "a up"], Log);
    }

    [Fact]
    public void ADragOfTheNodeAroundTakesThePressAway()
    {
        var list = Area("list", size: 500);
        list.Add(new Scroller(Log));
        Area("row", list).Add(new Button(Log));
        Do(PointerAction.Down);
        // Five units are too short for a drag, so the row keeps its press; the 40 below begin one,
        // and the list takes over.
        Do(PointerAction.Move, 0, 5);
        Do(PointerAction.Move, 0, 40);
        Do(PointerAction.Up, 0, 40);
        Assert.Equal(["row down", "row cancel", "list drag", "list drop"], Log);
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("switch")]
    [InlineData("destroy")]
    public void ALostReleaseIsStillTold(string how)
    {
        var button = Area("a");
        button.Add(new Button(Log));
        Do(PointerAction.Down);
        // No step follows in the three cases: the cancel has to be told before the call returns.
        if (how == "focus") Stage.SetFocused(false);
        else if (how == "switch") button.Active = false;
        else button.DestroyNow();
        Assert.Equal(["a down", "a cancel"], Log);
        Assert.Equal(0, Stage.Pointers.HeldCount);
    }

    [Fact]
    public void WhatIsDrawnLastIsHitFirst()
    {
        var low = Area("low");
        var high = Area("high");
        Assert.Same(high, Hit());

        // An order of its own lifts the earlier sibling above the later one.
        low.Add(new Canvas { OwnOrder = true, Order = 3, CatchesPointer = true });
        Assert.Same(low, Hit());
        low.Get<Canvas>()!.CatchesPointer = false;
        Assert.Same(high, Hit());

        high.Add(new Group { CatchesPointer = false });
        // The low node's canvas still lets the pointer through, so with the high one shut off too
        // nothing is left.
        Assert.Null(Hit());
        high.Get<Group>()!.Enabled = false;
        // A hidden layer and, below, a depth scale of 0 do not keep the pointer away; with that
        // scale a 3D matrix has no inverse.
        high.Layer = Node.HiddenLayer;
        Assert.Same(high, Hit());
        high.Scale = new(1, 1, 0);
        Assert.Same(high, Hit());
    }

    [Fact]
    public void PanelsKeepTheirOrdersBetweenTheirNeighboursAndTheTopPassLiesAboveAll()
    {
        var first = Panel("first", 0, 0);
        var second = Panel("second", 1, 10);
        Sheet(first, "tile", order: 50, from: 0);
        Sheet(second, "frame", order: 12, from: 10);
        Sheet(first, "effect", order: 1050);
        // By order alone the tile's 50 would lie above the second panel's 10. Its base of 0 ties
        // it to the first panel, while the effect has no base and goes above both.
        Assert.Equal(["first", "tile", "second", "frame", "effect"], Stage.DrawList.Visible.Select(g => g.Node.Name));

        Node Panel(string name, int place, int order)
        {
            var node = Area(name);
            node.Add(new Canvas { OwnOrder = true, Order = order, Base = order, Place = place });
            return node;
        }

        void Sheet(Node panel, string name, int order, int? from = null) =>
            Area(name, panel).Add(new Canvas { OwnOrder = true, Order = order, Base = from });
    }

    [Fact]
    public void WhatWaitsBesideTheScreenIsNotHitThroughTheBars()
    {
        var node = Area("waiting", size: 1000);
        // Reaches from 400 to 1400, while the screen ends at 540 between the two points that are
        // tried.
        node.LocalPosition = new(900, 0, 0);
        Assert.Same(node, Hit(new(530, 0)));
        Assert.Null(Hit(new(550, 0)));
        // A banner lies there and is to be seen.
        node.Add<Unframed>();
        Assert.Same(node, Hit(new(550, 0)));
    }

    [Fact]
    public void AClipHidesFromThePointerWhatItHidesFromTheEye()
    {
        var view = Area("view");
        view.Add<Clip>();
        var content = Area("content", view, size: 600);
        Assert.Same(content, Hit(new(30, 30)));
        // The point lies within the content's 300 to the right but outside the view's 50.
        Assert.Null(Hit(new(80, 0)));
    }

    Node? Hit(Vector2 at = default) => Stage.DrawList.HitTest(at)?.Node;
}
