namespace Anvil;

/// <summary>An older name of <see cref="Journal"/>, for callers that still use it.</summary>
public static class EngineConsole
{
    public static void Info(string text) => Journal.Info(text);
    public static void Warning(string text) => Journal.Warning(text);
    public static void Error(string text) => Journal.Error(text);
    public static void Exception(Exception e) => Journal.Exception(e);
}
