namespace WrynFramework;

/// <summary>Keeps used objects of one type for the next use. For the main thread.</summary>
public sealed class ObjectPool<T> : TSingleton<ObjectPool<T>>, CountObserverAble where T : class, ICacheAble, new()
{
    readonly Stack<T> m_CacheStack = new();

    public int currentCount => m_CacheStack.Count;

    /// <summary>How many objects it keeps; 0 or less: any number. Lowering it drops the surplus.</summary>
    public int maxCacheCount
    {
        get;
        set
        {
            field = value;
            while (value > 0 && m_CacheStack.Count > value) m_CacheStack.Pop();
        }
    }

    /// <summary>Up to where made objects are counted; 0: without end. It never keeps the pool from making one.</summary>
    public int maxCreateCount { get; set; }

    public int createCount { get; private set; }

    /// <summary>Sets the cap and makes objects ahead.</summary>
    public void Init(int maxCount, int initCount)
    {
        maxCacheCount = maxCount;
        if (maxCount > 0) initCount = Math.Min(initCount, maxCount);
        while (m_CacheStack.Count < initCount) Recycle(new T());
    }

    public T Allocate()
    {
        if (m_CacheStack.TryPop(out var cached))
        {
            cached.cacheFlag = false;
            return cached;
        }
        if (maxCreateCount == 0 || createCount < maxCreateCount) createCount++;
        return new T();
    }

    /// <summary>Resets the object and keeps it. False when it already lies here or the pool is full.</summary>
    public bool Recycle(T? t)
    {
        if (t is null || t.cacheFlag) return false;
        var full = maxCacheCount > 0 && m_CacheStack.Count >= maxCacheCount;
        t.cacheFlag = !full;
        t.OnCacheReset();
        if (!full) m_CacheStack.Push(t);
        return !full;
    }
}
