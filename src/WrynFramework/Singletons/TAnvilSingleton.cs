using Anvil;

namespace WrynFramework;

/// <summary>
/// The base of a component with one instance in the scene, found or made when <see cref="S"/> is first read.
/// That must happen on the main thread. Its own <see cref="OnSingletonInit"/> can't read it yet.
/// </summary>
public abstract class TAnvilSingleton<T> : AnvilSingleton, ISingleton where T : TAnvilSingleton<T>, new()
{
    static T? m_Instance;
    static Stage? m_Stage;

    /// <summary>The instance; null when the program quits before one was made.</summary>
    public static T S
    {
        get
        {
            if (m_Instance is { Alive: true } made && (!Stage.IsOpen || m_Stage == Stage.Current)) return made;
            m_Instance = CreateAnvilSingleton<T>();
            m_Stage = m_Instance is null ? null : Stage.Current;
            return m_Instance!;
        }
    }

    public virtual void OnSingletonInit() { }

    public virtual void ReleaseInstance() => m_Instance?.OnSingletonRelease();

    public virtual void OnSingletonRelease() { }
}
