using Anvil;

namespace WrynFramework;

/// <summary>
/// Calls back after a delay, on game time or on real time, and says when the day changes. For the main thread.
/// A call comes in the first frame whose time is past the due time; a repeated one counts its delay from the frame that called.
/// </summary>
[TAnvilSingletonName("[Tools]/Timer")]
public sealed class Timer : TAnvilSingleton<Timer>, IUpdate
{
    const float DateCheckInterval = 60;

    readonly BinaryHeap<TimeItem> m_UnScaleTimeHeap = new(128, eBinaryHeapSortMode.kMin);
    readonly BinaryHeap<TimeItem> m_ScaleTimeHeap = new(128, eBinaryHeapSortMode.kMin);
    int m_LastDay4Year;

    /// <summary>Game time as the timer last saw it; delays count from here.</summary>
    public float currentScaleTime { get; private set; } = -1;
    public float currentUnScaleTime { get; private set; } = -1;

    public override void OnSingletonInit()
    {
        TimeItem.ForgetAll();
        StartMgr();
        m_LastDay4Year = DateHelper.GetToday().DayOfYear;
        Post2Really(OnPassDayEvent, DateCheckInterval, -1);
    }

    /// <summary>Calls back after a delay of game time.</summary>
    /// <param name="callback">Gets the number of the call, counted from 1.</param>
    /// <param name="repeat">How often; below 0 until it is cancelled.</param>
    /// <returns>The id to cancel it by.</returns>
    public int Post2Scale(Run<int> callback, float delay, int repeat = 1) => Post2Scale(TimeItem.Allocate(callback, delay, repeat));

    /// <summary>The same on real time, which goes on while the game stands still.</summary>
    public int Post2Really(Run<int> callback, float delay, int repeat = 1) => Post2Really(TimeItem.Allocate(callback, delay, repeat));

    /// <summary>Calls back once at a local date, up to a second early.</summary>
    public int Post2Really(Run<int> callback, DateTime toTime)
    {
        var seconds = (toTime - DateHelper.GetNow()).Ticks / TimeSpan.TicksPerSecond;
        if (seconds < 0) Log.w("Timer Set Pass Time...");
        return Post2Really(callback, seconds);
    }

    internal int Post2Scale(TimeItem item) => Post(m_ScaleTimeHeap, item, currentScaleTime);
    internal int Post2Really(TimeItem item) => Post(m_UnScaleTimeHeap, item, currentUnScaleTime);

    /// <summary>False when no waiting call has this id.</summary>
    public bool Cancel(int id)
    {
        if (TimeItem.GetTimeItemByID(id) is not { } item) return false;
        // It stays in its heap until it comes to the top.
        item.Cancel();
        return true;
    }

    public void ResetMgr()
    {
        m_UnScaleTimeHeap.Clear();
        m_ScaleTimeHeap.Clear();
    }

    public void StartMgr()
    {
        currentUnScaleTime = (float)Stage.Current.Clock.RealTime;
        currentScaleTime = (float)Stage.Current.Clock.Time;
    }

    /// <summary>For those who dump all managers: there is nothing to tell of this one.</summary>
    public void Dump() { }

    public void Update()
    {
        StartMgr();
        Fire(m_UnScaleTimeHeap, currentUnScaleTime);
        Fire(m_ScaleTimeHeap, currentScaleTime);
    }

    static int Post(BinaryHeap<TimeItem> heap, TimeItem item, float now)
    {
        item.sortScore = now + item.DelayTime();
        heap.Insert(item);
        return item.id;
    }

    static void Fire(BinaryHeap<TimeItem> heap, float now)
    {
        while (heap.Top() is { } item && (!item.isEnable || item.sortScore < now))
        {
            heap.Pop();
            if (item.isEnable) item.OnTimeTick();
            if (item.isEnable && item.NeedRepeat()) Post(heap, item, now);
            else item.Recycle2Cache();
        }
    }

    void OnPassDayEvent(int count)
    {
        var day = DateHelper.GetToday().DayOfYear;
        if (day == m_LastDay4Year) return;
        m_LastDay4Year = day;
        EnumEventSystem.S.Send(EngineEventID.OnDateUpdate);
    }
}
