/*
 * Checks the two ways of releasing: RefCounter calls its hook when the last user leaves, and
 * DisposableObject releases on Dispose or, failing that, when collected. Small subclasses record
 * the calls so that repeated releases would show.
 */
using System.Runtime.CompilerServices;

namespace WrynFramework.Tests;

public class ReleaseTests
{
    sealed class Counted : RefCounter
    {
        public int Zeros;
        protected override void OnZeroRef() => Zeros++;
    }

    sealed class Held(List<string> releases) : DisposableObject
    {
        protected override void DisposeGC() => releases.Add("explicit");
        protected override void DisposeNGC() => releases.Add("always");
    }

    [Fact]
    public void TheLastUserReleasesOnce()
    {
        var counted = new Counted();
        counted.AddRef();
        counted.AddRef();
        counted.SubRef();
        Assert.Equal(0, counted.Zeros);
        counted.SubRef();
        // One release too many takes the count to -1, but the hook fires only on reaching zero.
        counted.SubRef();
        Assert.Equal((1, -1), (counted.Zeros, counted.refCount));
    }

    [Fact]
    public void DisposeReleasesOnceAndTheCollectorOnlyTheRest()
    {
        List<string> disposed = [], forgotten = [];
        Use(new Held(disposed));
        Forget(forgotten);
        GC.Collect();
        // Finalizers run on their own thread, so the lists may be compared only after waiting for
        // it.
        GC.WaitForPendingFinalizers();
        Assert.Equal(["explicit", "always"], disposed);
        Assert.Equal(["always"], forgotten);

        static void Use(Held held)
        {
            held.Dispose();
            held.Dispose();
        }
    }

    /// <summary>
    /// Kept out of line so that its reference ends with its frame; inlined, it could keep the
    /// object alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Forget(List<string> releases) => _ = new Held(releases);
}
