namespace WrynFramework;

/// <summary>The plain singletons made so far, in the order of their creation.</summary>
public static class AllSingletons
{
    public static readonly List<ISingleton> allSingletons = [];

    public static void AddSingleton(ISingleton singleton)
    {
        lock (allSingletons) allSingletons.Add(singleton);
    }

    public static void RemoveSingleton(ISingleton singleton)
    {
        lock (allSingletons) allSingletons.Remove(singleton);
    }

    public static void ReleaseAllSingletons()
    {
        // By index: a release may touch a singleton that didn't exist yet, which then joins the list.
        for (var i = 0; i < allSingletons.Count; i++) allSingletons[i].ReleaseInstance();
        allSingletons.Clear();
    }
}
