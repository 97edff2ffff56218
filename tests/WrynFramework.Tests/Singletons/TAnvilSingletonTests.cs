/*
 * Checks where singletons that live on scene nodes are put and how long they last: through a
 * cleared scene, after their node is destroyed, after quitting, and across two stages in one
 * process. StageTest supplies the empty scene, so what stands under Root was put there by the
 * test.
 */
using Anvil;

namespace WrynFramework.Tests;

public class TAnvilSingletonTests : StageTest
{
    sealed class Plain : TAnvilSingleton<Plain>
    {
        public int Inits;
        public override void OnSingletonInit() => Inits++;
    }

    [Fact]
    public void EachTakesItsPlaceAndSurvivesAClearedScene()
    {
        var timer = Timer.S;
        _ = SceneNodePoolMgr.S;
        _ = Plain.S;
        Assert.Equal(["[Tools]", "Singleton of Plain"], Root.Children.Select(node => node.Name));
        Assert.Equal("[Tools]/Timer [Tools]/PoolMgr", string.Join(' ', Root.Children[0].Children));
        Stage.ClearScene();
        Step();
        Assert.Same(timer, Timer.S);

        timer.Node.DestroyNow();
        Assert.NotSame(timer, Timer.S);
    }

    [Fact]
    public void OneInTheSceneIsUsedWhereItIs()
    {
        var placed = new Node("here", Root).Add<Plain>();
        Assert.Same(placed, Plain.S);
        // S has been read twice by now, yet the init ran once.
        Assert.Equal(1, Plain.S.Inits);
    }

    [Fact]
    public void NothingIsMadeAfterQuitting()
    {
        var timer = Timer.S;
        Stage.Quit();
        // Plain was not made before the quit, so S gives null, while Timer already existed and is
        // still handed out.
        Assert.Null(Plain.S);
        Assert.Same(timer, Timer.S);
        Assert.Single(Root.Children);
    }

    [Fact]
    public void AnotherGameInTheProcessGetsItsOwn()
    {
        var old = Timer.S;
        Stage.Dispose();
        using var next = new Stage();
        Assert.NotSame(old, Timer.S);
    }
}
