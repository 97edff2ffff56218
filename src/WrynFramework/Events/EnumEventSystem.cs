using System.Runtime.CompilerServices;

namespace WrynFramework;

/// <summary>
/// Calls the listeners of a key, at once and in the order of their registration. Keys are enum values or integers;
/// only their number counts. For the main thread.
/// </summary>
public sealed class EnumEventSystem : TSingleton<EnumEventSystem>, ICacheAble
{
    readonly Dictionary<int, ListenerWrap> m_AllListenerMap = new(50);

    public bool cacheFlag { get; set; }

    /// <summary>False when the listener was already registered for this key.</summary>
    public bool Register<T>(T key, OnEvent fun) where T : struct
    {
        var k = ToInt(key);
        if (!m_AllListenerMap.TryGetValue(k, out var wrap)) m_AllListenerMap[k] = wrap = new ListenerWrap();
        if (wrap.Add(fun)) return true;
        Log.Log_FrameWork($"Already Register Same Event:{key}");
        return false;
    }

    public void UnRegister<T>(T key, OnEvent fun) where T : struct
    {
        if (m_AllListenerMap.TryGetValue(ToInt(key), out var wrap)) wrap.Remove(fun);
    }

    /// <summary>Nobody will use this key again.</summary>
    public void Forget<T>(T key) where T : struct => m_AllListenerMap.Remove(ToInt(key));

    /// <summary>True when the key ever had a listener, even if none is left.</summary>
    public bool Send<T>(T key, params object[] param) where T : struct
    {
        var k = ToInt(key);
        if (!m_AllListenerMap.TryGetValue(k, out var wrap)) return false;
        wrap.Fire(k, param);
        return true;
    }

    public override void OnSingletonRelease()
    {
        base.OnSingletonRelease();
        m_AllListenerMap.Clear();
    }

    public void OnCacheReset() => m_AllListenerMap.Clear();

    public static int ToInt<T>(T key) where T : struct => Unsafe.BitCast<T, int>(key);

    sealed class ListenerWrap
    {
        readonly List<OnEvent?> m_EventList = [];
        int m_Firing;

        public bool Add(OnEvent listener)
        {
            if (m_EventList.Contains(listener)) return false;
            m_EventList.Add(listener);
            return true;
        }

        public void Remove(OnEvent listener)
        {
            var index = m_EventList.IndexOf(listener);
            if (index < 0) return;
            // A running send counts places, so its list only gets a hole, closed when the last send is over.
            if (m_Firing > 0) m_EventList[index] = null;
            else m_EventList.RemoveAt(index);
        }

        public void Fire(int key, object[] param)
        {
            m_Firing++;
            try
            {
                for (var i = 0; i < m_EventList.Count; i++)
                {
                    if (m_EventList[i] is not { } listener) continue;
                    var last = i == m_EventList.Count - 1;
                    listener(key, param);
                    // The last listener may remove itself and register anew; it must not be called for ever.
                    if (last && m_EventList[i] is null) break;
                }
            }
            finally
            {
                if (--m_Firing == 0) m_EventList.RemoveAll(static listener => listener is null);
            }
        }
    }
}
