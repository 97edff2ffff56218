using Anvil;

namespace WrynFramework.Tests;

public class SceneNodePoolTests : StageTest
{
    sealed class Cleaner : PoolObjectComponent
    {
        public int Resets;
        public override void OnReset2Cache() => Resets++;
    }

    readonly Node m_Template = new("template");

    public SceneNodePoolTests() => m_Template.Add<Cleaner>();

    SceneNodePool Pool(int maxCount, int initCount = 0, ISceneNodePoolStrategy? strategy = null) =>
        SceneNodePoolMgr.S.CreatePool("tiles", m_Template, maxCount, initCount, strategy);

    [Fact]
    public void NodesAreParkedOutOfSightAndUsedAgain()
    {
        var pool = Pool(maxCount: 2, initCount: 5);
        Assert.Equal(2, pool.currentCount);
        var node = pool.Allocate()!;
        Assert.Equal(("tiles", "[Tools]/PoolMgr/tiles", false), (node.Name, $"{node.Parent}", node.ActiveInTree));
        node.SetParent(Root);
        pool.Recycle(node);
        pool.Recycle(node);
        Assert.Same(node, pool.Allocate());
        Assert.Equal(2, node.Get<Cleaner>()!.Resets);
    }

    [Fact]
    public void AFullPoolDestroysWhatComesBack()
    {
        var pool = Pool(maxCount: 1, initCount: 1);
        var nodes = new[] { pool.Allocate()!, pool.Allocate()! };
        foreach (var node in nodes) pool.Recycle(node);
        Step();
        Assert.Equal((1, true, false), (pool.currentCount, nodes[0].Alive, nodes[1].Alive));
    }

    [Fact]
    public void DestroyedNodesAreNeverHandedOut()
    {
        var pool = Pool(maxCount: 0, initCount: 2);
        var parked = pool.Allocate()!;
        pool.Recycle(parked);
        parked.DestroyNow();
        Assert.True(pool.Allocate()!.Alive);
        pool.Recycle(parked);
        Assert.Equal(0, pool.currentCount);
        pool.maxCreateCount = 2;
        Assert.Null(pool.Allocate());
    }

    [Fact]
    public void TheInterfacesPoolHidesByLayer()
    {
        var child = new Node("face", m_Template);
        var pool = Pool(0, 1, UIPoolStrategy.S);
        var node = pool.Allocate()!;
        Assert.Equal((5, 5, true), (node.Layer, node.Children[0].Layer, node.ActiveInTree));
        pool.Recycle(node);
        Assert.Equal((10, 10, child.Name), (node.Layer, node.Children[0].Layer, node.Children[0].Name));
    }

    [Fact]
    public void AFilledPoolIsKnownOnlyWhenItIsFull()
    {
        var pools = SceneNodePoolMgr.S;
        pools.Run(pools.AddPoolAsync("MahjongPool", m_Template, 300, 10, 3));
        pools.Run(pools.AddPoolAsync("Missing", null, 300, 10, 3));
        Step(3);
        Assert.False(pools.HasPool("MahjongPool"));
        Assert.Null(pools.Allocate("MahjongPool"));
        Step();
        var node = pools.Allocate("MahjongPool")!;
        Assert.Equal(9, node.Parent!.Children.Count - 1);
        Assert.Null(pools.Allocate("Missing"));

        node.Name = "mine";
        pools.Recycle(node);
        Step();
        Assert.False(node.Alive);
        Assert.Equal(["Allocate Not Find Pool:MahjongPool", "SceneNodePool Not Init With Blueprint.", "Recycle Not Find Pool:mine"], Texts);
    }

    [Fact]
    public void ARemovedPoolTakesItsNodesButNotTheTemplate()
    {
        var pools = SceneNodePoolMgr.S;
        pools.AddPool("a", m_Template, 5, 2);
        pools.AddPool("a", m_Template, 5, 2);
        pools.RemovePool("a", deleteBlueprint: false);
        Step();
        Assert.Empty(pools.Node.Children);
        Assert.True(m_Template.Alive);
        Assert.Equal(["Already Init SceneNodePool:a"], Texts);
    }
}
