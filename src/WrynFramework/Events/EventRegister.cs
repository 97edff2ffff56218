/*
 * Collects an owner's listeners as they are registered on an event bus, so that one call can take
 * them all off again. Reset also lets go of the bus, which must be set anew before the next
 * Register.
 */
namespace WrynFramework;

/// <summary>Remembers the registrations of one owner, to drop them together.</summary>
public sealed class EventRegister : ICacheAble
{
    readonly List<EventRegisterUnit> m_DataList = [];

    public EventRegister() { }

    public EventRegister(EnumEventSystem eventSystem) => this.eventSystem = eventSystem;

    /// <summary>The bus to register on. One from the pool has none yet.</summary>
    public EnumEventSystem? eventSystem { get; set; }

    public bool cacheFlag { get; set; }

    public void Register<T>(T key, OnEvent l) where T : struct
    {
        var bus = eventSystem ?? throw new InvalidOperationException("The register has no event system.");
        // Only what the bus accepts is remembered, with its key as a number.
        if (bus.Register(key, l)) m_DataList.Add(new EventRegisterUnit(EnumEventSystem.ToInt(key), l));
    }

    public void UnRegisterAll()
    {
        // Units don't hold their bus, so they must be dropped before another is set.
        for (var i = m_DataList.Count - 1; i >= 0; i--) m_DataList[i].UnRegister(eventSystem!);
        m_DataList.Clear();
    }

    public void Reset()
    {
        UnRegisterAll();
        eventSystem = null;
    }

    public void OnCacheReset() => Reset();

    readonly record struct EventRegisterUnit(int Key, OnEvent Listener)
    {
        public void UnRegister(EnumEventSystem es) => es.UnRegister(Key, Listener);
    }
}
