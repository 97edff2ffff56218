namespace GameEditorScripts;

/// <summary>Step by step traces of the editor's simulations and dealers, for who looks for a fault in them.</summary>
public static class EditorLogger
{
    public static bool isDebug;

    public static void Logger(string message)
    {
        if (isDebug)
            Console.WriteLine(message);
    }
}
