namespace Anvil;

/// <summary>Where every diagnostic line ends, from any thread: the process's output, and whoever listens.</summary>
public static class EngineConsole
{
    /// <summary>Raised for each line with its text and, for a failure, its stack; on the thread that wrote it.</summary>
    public static event Action<LogKind, string, string>? Written;

    public static void Info(string text) => Write(LogKind.Info, text);
    public static void Warning(string text) => Write(LogKind.Warning, text);
    public static void Error(string text) => Write(LogKind.Error, text);
    public static void Exception(Exception e) => Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "");

    static void Write(LogKind kind, string text, string stack = "")
    {
        var output = kind == LogKind.Info ? Console.Out : Console.Error;
        output.WriteLine(stack.Length == 0 ? text : $"{text}\n{stack}");
        Written?.Invoke(kind, text, stack);
    }
}
