/*
 * Holds one delayed or repeating callback and hands it back to the object pool when it is done.
 * Allocate registers the item under a new id, Timer keeps it in a heap ordered by sortScore, calls
 * OnTimeTick when it is due, then posts it again or recycles it. The static map lets Timer.Cancel
 * find the item by its id.
 */
using Anvil;

namespace WrynFramework;

/// <summary>A call that waits in one of the timer's heaps.</summary>
public sealed class TimeItem : IBinaryHeapElement, ICacheAble, ICacheType
{
    static readonly Dictionary<int, TimeItem> s_TimeItemMap = [];
    static int s_NextID;

    float m_DelayTime;
    int m_RepeatCount;
    int m_CallbackTick;
    int m_HeapIndex;

    /// <summary>-1 while it lies in the pool.</summary>
    public int id { get; private set; } = -1;
    public Run<int>? callback { get; private set; }
    public bool isEnable { get; private set; } = true;

    /// <summary>When it is due, in seconds of its heap's clock.</summary>
    public float sortScore { get; set; }
    public int heapIndex { get => m_HeapIndex; set => m_HeapIndex = value; }
    public bool cacheFlag { get; set; }

    public static TimeItem Allocate(Run<int>? callback, float delayTime, int repeatCount)
    {
        var item = ObjectPool<TimeItem>.S.Allocate();
        item.Set(callback, delayTime, repeatCount);
        return item;
    }

    public static TimeItem? GetTimeItemByID(int id) => s_TimeItemMap.GetValueOrDefault(id);

    /// <summary>
    /// s_NextID runs on, so an id given out earlier does not come to mean a new item.
    /// </summary>
    internal static void ForgetAll() => s_TimeItemMap.Clear();

    public void Set(Run<int>? callback, float delayTime, int repeatCount)
    {
        this.callback = callback;
        // A negative delay that repeats would be due again and again within one frame.
        m_DelayTime = Math.Max(delayTime, 0);
        m_RepeatCount = repeatCount;
        m_CallbackTick = 0;
        s_TimeItemMap.Remove(id);
        id = ++s_NextID;
        s_TimeItemMap[id] = this;
    }

    public float DelayTime() => m_DelayTime;
    public bool NeedRepeat() => m_RepeatCount != 0;

    /// <summary>
    /// With a repeat count of 2, the calls leave 1 and then 0, and NeedRepeat ends it; a negative
    /// count stays as it is and repeats until cancelled. A callback that throws still uses up its
    /// turn.
    /// </summary>
    public void OnTimeTick()
    {
        try
        {
            callback?.Invoke(++m_CallbackTick);
        }
        catch (Exception e)
        {
            Journal.Error(e.Message);
        }
        if (m_RepeatCount > 0) m_RepeatCount--;
    }

    public void Cancel()
    {
        callback = null;
        // Timer looks at this again after the callback, so a callback that cancels its own item is
        // not posted again.
        isEnable = false;
    }

    public void RebuildHeap<T>(BinaryHeap<T> heap) where T : class, IBinaryHeapElement => heap.RebuildAtIndex(m_HeapIndex);

    public void OnCacheReset()
    {
        s_TimeItemMap.Remove(id);
        id = -1;
        callback = null;
        isEnable = true;
        m_CallbackTick = m_HeapIndex = 0;
    }

    public void Recycle2Cache() => ObjectPool<TimeItem>.S.Recycle(this);
}
