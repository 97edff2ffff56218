using Anvil;

namespace WrynFramework;

/// <summary>Makes the states of a machine by key, and keeps them unless told to make a new one each time.</summary>
public class FSMStateFactory<T>(bool alwaysCreate)
{
    public delegate FSMState<T> StateCreator();

    readonly Dictionary<int, FSMState<T>> m_StateCache = [];
    Dictionary<int, StateCreator>? m_CreatorMap;

    /// <summary>Throws when the key has a creator already.</summary>
    public void RegisterCreator(IConvertible key, StateCreator? creator)
    {
        if (creator is null) Journal.Error("Can not register null State Creator.");
        else (m_CreatorMap ??= []).Add(key.ToInt32(null), creator);
    }

    public void UnRegisterCreator<K>(K key) where K : IConvertible => m_CreatorMap?.Remove(key.ToInt32(null));

    public void RegisterState<K>(K key, FSMState<T>? state) where K : IConvertible
    {
        if (state is not null) m_StateCache.TryAdd(key.ToInt32(null), state);
    }

    public FSMState<T>? GetState<K>(K key, bool forceCreate) where K : IConvertible
    {
        var k = key.ToInt32(null);
        var create = forceCreate || alwaysCreate;
        if (!create && m_StateCache.TryGetValue(k, out var cached)) return cached;
        if (m_CreatorMap is null) return null;
        if (!m_CreatorMap.TryGetValue(k, out var creator))
        {
            Log.w($"Not Find State Creator For: {key}");
            return null;
        }
        var state = creator();
        if (!create) RegisterState(k, state);
        return state;
    }
}
