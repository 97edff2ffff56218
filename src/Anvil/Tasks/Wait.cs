namespace Anvil;

/// <summary>What an async method of the game can wait for. All of it ends on the main thread, once a frame.</summary>
public static class Wait
{
    public static Task NextFrame(CancellationToken token = default) => Frames(1, token);
    public static Task Frames(int count, CancellationToken token = default) => For(count, static clock => clock.Frame, token);

    /// <summary>Waits in game time.</summary>
    public static Task Seconds(double seconds, CancellationToken token = default) => For(seconds, static clock => clock.Time, token);
    public static Task RealSeconds(double seconds, CancellationToken token = default) => For(seconds, static clock => clock.RealTime, token);

    /// <summary>Waits until the condition holds. It is asked at once, then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default) =>
        token.IsCancellationRequested ? Task.FromCanceled(token)
        : condition() ? Task.CompletedTask
        : Stage.Current.Waits.Add(condition, token);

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

    static Task For(double span, Func<Clock, double> time, CancellationToken token) =>
        token.IsCancellationRequested ? Task.FromCanceled(token)
        : span <= 0 ? Task.CompletedTask
        : Stage.Current.Waits.Add(time, time(Stage.Current.Clock) + span, token);
}
