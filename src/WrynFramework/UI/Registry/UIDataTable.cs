/*
 * Holds what is registered about panel kinds, keyed by int ids that come from enum values or from
 * hashed names. Panel data, permanent ids and ids that refresh the home screen are kept apart, so
 * an id can be marked without having data. A further map leads from a panel class to an id.
 */
namespace WrynFramework;

/// <summary>The kinds of panel there are. The first registration of an id stands.</summary>
public static class UIDataTable
{
    static readonly Dictionary<int, UIData> m_UIDataMap = [];
    static readonly HashSet<int> m_PermanentPanelList = [];
    static readonly HashSet<int> m_NeedRefreshHomePanelList = [];
    static readonly Dictionary<Type, int> m_TypeToHashIDMap = [];

    public static void AddPanelData(int uiHashID, string uiName, Type? pType, bool singleton, int cacheCount) =>
        Add(new(uiHashID, pType, uiName, singleton, cacheCount));

    public static void AddPanelData<E>(E uiID, Type? pType, bool singleton, int cacheCount) where E : struct, Enum =>
        AddPanelData(EnumEventSystem.ToInt(uiID), uiID.ToString(), pType, singleton, cacheCount);

    public static void AddPanelDataCache<E>(E uiID, int cacheCount) where E : struct, Enum => AddPanelData(uiID, null, true, cacheCount);

    public static void Add(UIData? data)
    {
        // A later entry with the same id is dropped silently, even if its cache count differs.
        if (data is not null) m_UIDataMap.TryAdd(data.uiID, data);
    }

    public static UIData? Get<E>(E uiID) where E : struct => m_UIDataMap.GetValueOrDefault(EnumEventSystem.ToInt(uiID));

    public static void AddPermanentPanel(int uiID) => m_PermanentPanelList.Add(uiID);
    public static void AddNeedRefreshHomePanel(int uiID) => m_NeedRefreshHomePanelList.Add(uiID);
    public static bool IsPermanentPanel(int uiID) => m_PermanentPanelList.Contains(uiID);
    public static bool IsNeedRefreshHomePanel(int uiID) => m_NeedRefreshHomePanelList.Contains(uiID);

    /// <summary>The id under which a panel class was last opened.</summary>
    public static bool TryGetHashIDByType(Type? type, out int hashID)
    {
        // The id is 0 for a null or unknown type, so callers go by the returned bool.
        hashID = 0;
        return type is not null && m_TypeToHashIDMap.TryGetValue(type, out hashID);
    }

    public static void RegisterTypeToHashID(Type? type, int hashID)
    {
        // The latest id wins here, unlike in Add.
        if (type is not null) m_TypeToHashIDMap[type] = hashID;
    }

    public static void UnregisterType(Type? type)
    {
        if (type is not null) m_TypeToHashIDMap.Remove(type);
    }

    /// <summary>The id that belongs to a name. It is the same in every run, unlike .NET's own hash.</summary>
    public static int NameToHash(string name)
    {
        // Characters at even and odd positions feed separate sums, and the product is taken before
        // the XOR. For "A", even becomes 177573 ^ 65 = 177636 and odd stays 5381.
        uint even = 5381, odd = 5381;
        for (var i = 0; i < name.Length && name[i] != 0; i++)
            if (i % 2 == 0) even = even * 33 ^ name[i];
            else odd = odd * 33 ^ name[i];
        // The cast can give a negative id.
        return (int)(even + odd * 1566083941);
    }
}
