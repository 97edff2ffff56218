using System.Collections.Concurrent;
using System.Reflection;

namespace WrynFramework;

/// <summary>Makes a panel class known under a name, which is also the name of its template.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UIInfoConfigAttribute : Attribute
{
    static readonly ConcurrentDictionary<Type, UIInfoConfigAttribute?> Known = new();

    /// <param name="isNeedRefreshHome">Whether the home screen refreshes itself when such a panel closes.</param>
    /// <param name="cacheCount">How many closed ones are kept for reuse.</param>
    public UIInfoConfigAttribute(string uiName, int uiType = 0, bool isPermanent = false, bool isNeedRefreshHome = false, int cacheCount = 0)
    {
        (this.uiType, this.isPermanent, this.isNeedRefreshHome, this.cacheCount) = (uiType, isPermanent, isNeedRefreshHome, cacheCount);
        hashID = UIDataTable.NameToHash(uiName);
        UIDataTable.AddPanelData(hashID, uiName, null, true, cacheCount);
        Mark(hashID);
    }

    public int hashID { get; }
    public int uiType { get; }
    public int cacheCount { get; }
    public bool isPermanent { get; }
    public bool isNeedRefreshHome { get; }

    /// <summary>The record of a panel class; null when it has none. Reading it the first time registers the kind.</summary>
    public static UIInfoConfigAttribute? Of(Type type) => Known.GetOrAdd(type, static t => t.GetCustomAttribute<UIInfoConfigAttribute>());

    /// <summary>Gives another kind of the same class what this record says about it.</summary>
    internal void Mark(int uiID)
    {
        if (isPermanent) UIDataTable.AddPermanentPanel(uiID);
        if (isNeedRefreshHome) UIDataTable.AddNeedRefreshHomePanel(uiID);
    }
}
