/*
 * Checks that a lazily made singleton is built and set up once even when threads race for it, and
 * that a reset releases it.
 */
namespace WrynFramework.Tests;

public class TSingletonTests : FreshProcess
{
    sealed class Manager : TSingleton<Manager>
    {
        public static int Inits;
        public Manager? SeenDuringInit;

        public override void OnSingletonInit()
        {
            Interlocked.Increment(ref Inits);
            // Holds the init open long enough for the other tasks to ask for S meanwhile.
            Thread.Sleep(20);
            // Asking for S inside the init must give this same instance, not start another.
            SeenDuringInit = S;
        }
    }

    [Fact]
    public async Task ThreadsThatMeetGetOneInstanceSetUpOnce()
    {
        Manager.Inits = 0;
        var seen = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => Manager.S)));
        Assert.All(seen, manager => Assert.Same(seen[0], manager));
        Assert.Equal(1, Manager.Inits);
        Assert.Same(seen[0], Manager.S.SeenDuringInit);
    }

    [Fact]
    public void AfterAResetTheNextAccessMakesANewOne()
    {
        var old = Manager.S;
        Singletons.Reset();
        Assert.Contains("OnSingletonRelease Manager", Texts);
        Assert.NotSame(old, Manager.S);
        Assert.Equal([Manager.S], AllSingletons.allSingletons);
    }
}
