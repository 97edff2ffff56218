namespace Anvil;

/// <summary>What tasks wait for: a moment on the clock, or a condition.</summary>
sealed class Waits
{
    readonly record struct Entry(Func<bool>? Condition, Func<Clock, double>? Time, double End, CancellationToken Token, TaskCompletionSource Source)
    {
        public bool IsOver(Clock clock) => Time is null ? Condition!() : Time(clock) >= End;
    }

    readonly List<Entry> _entries = [];

    public Task Add(Func<bool> condition, CancellationToken token) => Add(new(condition, null, 0, token, new()));
    public Task Add(Func<Clock, double> time, double end, CancellationToken token) => Add(new(null, time, end, token, new()));

    public void Update(Clock clock)
    {
        // Entries that end are taken out before their task continues, since it may add others: those wait for the next frame.
        for (int i = 0, count = _entries.Count; i < count; i++)
        {
            var entry = _entries[i];
            Exception? failure = null;
            try
            {
                if (!entry.Token.IsCancellationRequested && !entry.IsOver(clock)) continue;
            }
            catch (Exception exception)
            {
                failure = exception;
            }
            _entries.RemoveAt(i--);
            count--;
            if (failure is not null) entry.Source.SetException(failure);
            else if (entry.Token.IsCancellationRequested) entry.Source.SetCanceled(entry.Token);
            else entry.Source.SetResult();
        }
    }

    Task Add(in Entry entry)
    {
        _entries.Add(entry);
        return entry.Source.Task;
    }
}
