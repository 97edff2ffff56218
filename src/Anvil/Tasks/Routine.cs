/*
 * Runs nested enumerators across frames: the stack holds them with the innermost on top, and _wait
 * is the condition that must hold before that one moves on. Stage.Start takes the first step at
 * once and lists the routine for further frames only if it isn't done by then.
 */
using System.Collections;

namespace Anvil;

/// <summary>Steps that a component takes from frame to frame, until they end, are stopped, or its node is switched off.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> _steps = new();
    Func<bool>? _wait;

    internal Routine(IEnumerator steps) => _steps.Push(steps);

    public bool Done { get; private set; }

    public void Stop()
    {
        if (Done) return;
        Done = true;
        foreach (var steps in _steps) (steps as IDisposable)?.Dispose();
        Stage.Current.Stop(this);
    }

    internal void Step()
    {
        if (Done || _wait is { } wait && !wait()) return;
        _wait = null;
        try
        {
            while (!Done && _steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    // An outer routine goes on without waiting for another frame.
                    _steps.Pop();
                    continue;
                }
                if (steps.Current is IEnumerator inner) { _steps.Push(inner); continue; }
                _wait = WaitFor(steps.Current);
                // A condition that holds already costs no frame. Returning here skips the Stop
                // below, which is for routines that ran out of steps or failed.
                if (_wait is null || !_wait()) return;
                _wait = null;
            }
        }
        catch (Exception exception)
        {
            Journal.Exception(exception);
        }
        Stop();
    }

    static Func<bool>? WaitFor(object? yielded)
    {
        switch (yielded)
        {
            case null: return null;
            case Func<bool> condition: return condition;
            case Routine other: return () => other.Done;
            case Task task:
                return () =>
                {
                    // Rethrows the task's own failure. A cancelled task just counts as completed.
                    if (task.IsFaulted) task.GetAwaiter().GetResult();
                    return task.IsCompleted;
                };
            case IConvertible number:
                var clock = Stage.Current.Clock;
                // Fixed in game time when yielded: 0.5 at time 10 waits until 10.5, longer if the
                // clock is slowed.
                var end = clock.Time + number.ToDouble(null);
                return () => clock.Time >= end;
            default: throw new InvalidOperationException($"A routine can't wait for a {yielded.GetType().Name}");
        }
    }
}
