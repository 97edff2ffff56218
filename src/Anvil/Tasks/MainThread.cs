using System.Collections.Concurrent;

namespace Anvil;

/// <summary>Brings what other threads finish back to the frame loop. A task that ends on the main thread continues at once.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();
    readonly Thread _thread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback call, object? state) => _posted.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Thread.CurrentThread == _thread) { call(state); return; }
        using var done = new ManualResetEventSlim();
        Post(_ => { try { call(state); } finally { done.Set(); } }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was posted until now; what is posted meanwhile waits for the next frame.</summary>
    public void RunPosted()
    {
        for (var count = _posted.Count; count > 0 && _posted.TryDequeue(out var item); count--)
            Journal.Guard(item, static posted => posted.Call(posted.State));
    }
}
