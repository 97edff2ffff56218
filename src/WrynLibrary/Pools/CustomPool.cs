namespace MainGame;

/// <summary>Keeps objects for their next use.</summary>
/// <param name="factoryMethod">Makes one.</param>
/// <param name="resetMethod">Makes one as good as new when it comes back.</param>
/// <param name="initCount">How many are made at once.</param>
/// <param name="maxCount">How many the owner means to need. All that come back are kept.</param>
public sealed class CustomPool<T>(Func<T> factoryMethod, Action<T>? resetMethod, int initCount, int maxCount)
{
    readonly Stack<T> _cache = new(Enumerable.Range(0, initCount).Select(_ => factoryMethod()));

    public int CurCount => _cache.Count;
    public int MaxCount => maxCount;

    public T Allocate() => _cache.TryPop(out var kept) ? kept : factoryMethod();

    public bool Recycle(T obj)
    {
        resetMethod?.Invoke(obj);
        _cache.Push(obj);
        return true;
    }
}
