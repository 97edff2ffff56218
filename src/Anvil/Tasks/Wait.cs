namespace Anvil;

/// <summary>What an async method of the game can wait for. All of it ends on the main thread, once a frame.</summary>
public static class Wait
{
    public static Task NextFrame(CancellationToken token = default) => Frames(1, token);

    public static Task Frames(int count, CancellationToken token = default)
    {
        var last = Stage.Current.Clock.Frame + count;
        return Until(() => Stage.Current.Clock.Frame >= last, token);
    }

    /// <summary>Waits in game time.</summary>
    public static Task Seconds(double seconds, CancellationToken token = default)
    {
        if (seconds <= 0) return token.IsCancellationRequested ? Task.FromCanceled(token) : Task.CompletedTask;
        var clock = Stage.Current.Clock;
        var end = clock.Time + seconds;
        return Until(() => clock.Time >= end, token);
    }

    public static Task RealSeconds(double seconds, CancellationToken token = default)
    {
        var clock = Stage.Current.Clock;
        var end = clock.RealTime + seconds;
        return Until(() => clock.RealTime >= end, token);
    }

    /// <summary>Waits until the condition holds. It is asked at once, then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        return condition() ? Task.CompletedTask : Stage.Current.Waits.Add(condition, token);
    }

    /// <summary>Lets a task run on by itself. A failure is logged; being cancelled is none.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception exception)
        {
            Journal.Exception(exception);
        }
    }
}

/// <summary>The conditions that tasks wait for.</summary>
sealed class Waits
{
    readonly record struct Entry(Func<bool> Condition, TaskCompletionSource Source, CancellationToken Token);

    readonly List<Entry> _entries = [];

    public Task Add(Func<bool> condition, CancellationToken token)
    {
        var source = new TaskCompletionSource();
        _entries.Add(new(condition, source, token));
        return source.Task;
    }

    public void Update(Clock clock)
    {
        // Entries that end are taken out before their task continues, since it may add others.
        var count = _entries.Count;
        for (var i = 0; i < count; i++)
        {
            var (condition, source, token) = _entries[i];
            Exception? failure = null;
            var done = token.IsCancellationRequested;
            try
            {
                done = done || condition();
            }
            catch (Exception exception)
            {
                (failure, done) = (exception, true);
            }
            if (!done) continue;
            _entries.RemoveAt(i--);
            count--;
            if (failure is not null) source.SetException(failure);
            else if (token.IsCancellationRequested) source.SetCanceled(token);
            else source.SetResult();
        }
    }
}
