namespace WrynFramework;

/// <summary>One kind of panel. Its name is also the name of its template.</summary>
/// <param name="panelClassType">The class that the template must carry; null when any will do.</param>
/// <param name="isSingleton">Whether only one can be open at a time.</param>
/// <param name="m_CacheCount">How many closed ones are kept for reuse.</param>
public sealed class UIData(int uiID, Type? panelClassType, string name, bool isSingleton = true, int m_CacheCount = 0)
{
    public int uiID { get; } = uiID;
    public Type? panelClassType { get; } = panelClassType;
    public string name { get; } = name;
    public bool isSingleton { get; } = isSingleton;

    /// <summary>What is kept beyond the kind's own number for a while.</summary>
    public int shortCacheCount { get; set; }

    public int cacheCount => m_CacheCount + shortCacheCount;
}
