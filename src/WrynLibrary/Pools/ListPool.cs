namespace WrynFramework;

/// <summary>Lends lists for passing use. Give each back once.</summary>
public static class ListPool<T>
{
    static readonly Stack<List<T>> m_CacheStack = new();

    public static List<T> Allocate() => m_CacheStack.TryPop(out var list) ? list : [];

    public static void Recycle(List<T>? t)
    {
        if (t is null) return;
        t.Clear();
        m_CacheStack.Push(t);
    }
}
