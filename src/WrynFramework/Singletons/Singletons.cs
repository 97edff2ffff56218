namespace WrynFramework;

/// <summary>Lets a process play more than one game after another, as tests do.</summary>
public static class Singletons
{
    /// <summary>Drops every instance; the next access to a singleton makes a new one.</summary>
    public static void Reset()
    {
        AllSingletons.ReleaseAllSingletons();
        AppConfig.Forget();
    }
}
