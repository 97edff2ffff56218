namespace Anvil;

public enum JournalLevel { Info, Warning, Error, Exception }

/// <summary>Where the engine and the game write what happened. Usable from any thread.</summary>
public static class Journal
{
    /// <summary>Gets every line. While nobody listens lines go to the console.</summary>
    public static event Action<JournalLevel, string>? Written;

    public static void Info(string text) => Write(JournalLevel.Info, text);
    public static void Warning(string text) => Write(JournalLevel.Warning, text);
    public static void Error(string text) => Write(JournalLevel.Error, text);
    public static void Exception(Exception exception, string? context = null) =>
        Write(JournalLevel.Exception, context is null ? exception.ToString() : $"{context}: {exception}");

    /// <summary>Calls, and notes a failure instead of passing it on: whatever else is to be called goes on.</summary>
    /// <param name="who">What the note names.</param>
    public static void Guard(Action call, object? who = null) => Guard(call, static action => action(), who);

    internal static void Guard<T>(T target, Action<T> call, object? who = null)
    {
        try
        {
            call(target);
        }
        catch (Exception exception)
        {
            Exception(exception, who?.ToString());
        }
    }

    static void Write(JournalLevel level, string text)
    {
        if (Written is { } written) written(level, text);
        else Print(level, text);
    }

    public static void Print(JournalLevel level, string text) => (level < JournalLevel.Error ? Console.Out : Console.Error).WriteLine(text);
}
