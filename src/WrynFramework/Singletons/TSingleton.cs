using Anvil;

namespace WrynFramework;

/// <summary>The base of a plain class with one instance in the process, made when <see cref="S"/> is first read.</summary>
public abstract class TSingleton<T> : ISingleton where T : TSingleton<T>, new()
{
    static readonly object m_Lock = new();
    static volatile T? m_Instance;

    public static T S
    {
        get
        {
            if (m_Instance is { } made) return made;
            lock (m_Lock)
            {
                if (m_Instance is { } meanwhile) return meanwhile;
                // Stored before it is set up, so that its own set-up may already reach it here.
                var instance = m_Instance = new T();
                instance.OnSingletonInit();
                AllSingletons.AddSingleton(instance);
                return instance;
            }
        }
    }

    public static T ResetInstance()
    {
        var instance = m_Instance = new T();
        instance.OnSingletonInit();
        return instance;
    }

    public virtual void OnSingletonInit() { }

    public virtual void ReleaseInstance()
    {
        m_Instance?.OnSingletonRelease();
        m_Instance = null;
    }

    public virtual void OnSingletonRelease() => Journal.Info($"OnSingletonRelease {typeof(T).Name}");
}
