/*
 * Checks the helpers that find, build, walk, place and delay things on scene nodes. The tests
 * share the scene of StageTest and move it on with Step, because destroying nodes and running
 * delayed calls take effect only when a frame passes. Node positions are checked against parents
 * with their own offset and scale, so local and world values differ.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests;

public class NodeTests : StageTest
{
    /// <summary>Builds "A(X) B" below a node of that name.</summary>
    Node Tree()
    {
        var root = new Node("root", Root);
        // This X is inactive and lies deeper than the other, so a search shows whether it sees
        // inactive nodes and which of the two it meets first.
        _ = new Node("X", new Node("A", root)) { Active = false };
        _ = new Node("X", root);
        return root;
    }

    [Fact]
    public void PathsAreFoundOrBuilt()
    {
        Assert.Null(SceneNodeHelper.FindSceneNode(null, "Tools/Timer", build: false, dontDestroy: true));
        var built = SceneNodeHelper.FindSceneNode(null, "Tools/Timer", build: true, dontDestroy: true)!;
        // Only the topmost node of a built path is marked persistent, not the one asked for.
        Assert.Equal(("Tools/Timer", true, false), (built.Path, built.Parent!.Persistent, built.Persistent));
        Assert.Same(built, SceneNodeHelper.FindSceneNode(null, "Tools/Timer", build: true, dontDestroy: true));
        Assert.Same(built, SceneNodeHelper.FindSceneNode(null, "Timer", build: false, dontDestroy: false));
        Assert.Null(SceneNodeHelper.FindSceneNode(built, "Timer", build: false, dontDestroy: false));
        Assert.Null(SceneNodeHelper.FindSceneNode(built, "", build: true, dontDestroy: false));
    }

    [Fact]
    public void TreesAreWalkedAndSearched()
    {
        var root = Tree();
        var names = "";
        root.IterateSceneNode(node => names += node.Name[0]);
        Assert.Equal("rAXX", names);
        // The two searches differ: FindFunc returns the X directly below the root,
        // FindChildRecursively the one below A.
        Assert.Same(root, root.FindFunc("X")!.Parent);
        Assert.Equal("A", Helper.FindChildRecursively(root, "X")!.Parent!.Name);
        Assert.Equal(2, Helper.FindChildrenRecursively(root, "X").Count);
        Assert.Null(root.FindFunc("root"));
        Assert.True(Helper.IsMyChild(root, root.Children[0].Children[0]));
        Assert.False(Helper.IsMyChild(root, root));

        root.SetAllLayer(7);
        root.Children[1].Layer = 3;
        // Only nodes on layer 7 move to 8, so the child set to 3 keeps its layer.
        Helper.SwitchLayerRecursively(root, 8, 7);
        Assert.Equal([8, 8, 3, 8], new[] { root, root.Children[0], root.Children[1], root.Children[0].Children[0] }.Select(node => node.Layer));

        SceneNodeHelper.DestroyChilds(root);
        // Children are still listed until the next frame, so code after DestroyChilds must not
        // expect an empty node yet.
        Assert.Equal(2, root.Children.Count);
        Step();
        Assert.Empty(root.Children);
    }

    [Fact]
    public void PlacesAreSetAndReset()
    {
        var parent = new Node("parent", Root) { LocalPosition = new(100, 0, 0), Scale = new(2) };
        var node = new Node("node", parent) { LocalPosition = new(5, 6, 0), Angle = 30 };
        // SetX takes a world position: with the parent at 100 and scaled by 2, the local value is
        // (50 - 100) / 2 = -25.
        node.SetX(50);
        Assert.Equal(new Vector3(-25, 6, 0), node.LocalPosition);
        node.ResetTrans(3);
        Assert.Equal((Vector3.Zero, 0, new Vector3(3)), (node.LocalPosition, node.Angle, node.Scale));
        Assert.Equal(Vector3.Zero, node.GetMeshSize());
        Assert.Equal(node.Position, node.GetMeshCenter());
        node.Add<RaycastArea>();
        Assert.Equal(new Vector3(600, 600, 0), node.GetMeshSize());

        var copy = SceneNodeHelper.Instantiate(node, parent, new(1, 2, 0));
        // The copy starts with a scale of one and does not take over the 3 of its source.
        Assert.Equal((new Vector3(1, 2, 0), Vector3.One), (copy.LocalPosition, copy.Scale));
        Helper.SetParent(copy, null, resetPosition: false);
        Assert.Same(Root, copy.Parent);
    }

    [Fact]
    public void ADelayedCallWaitsForGameTimeAndItsNode()
    {
        var calls = "";
        var timer = Timer.S;
        timer.CallWithDelay(-1, () => calls += "a");
        timer.CallWithDelay(0.5f, () => calls += "b");
        timer.CallWithDelay(0.1f, null);
        new Node("gone", Root).Add<RaycastArea>().CallWithDelay(0.2f, () => calls += "c");
        // Even a negative delay does not run the callback at once; it waits for the next step.
        Assert.Equal("", calls);
        // Destroyed before its 0.2 seconds are over, the node takes its pending call with it, so
        // "c" must never appear.
        Root.Find("gone")!.Destroy();
        Step();
        Assert.Equal("a", calls);
        // Delays count game time, so a clock scaled to zero holds "b" back however many frames
        // pass.
        Stage.Clock.Scale = 0;
        Step(20);
        Assert.Equal("a", calls);
        Stage.Clock.Scale = 1;
        Step(5);
        Assert.Equal("ab", calls);
    }
}
