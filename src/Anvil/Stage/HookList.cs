namespace Anvil;

/// <summary>Things called in turn once a frame, which may come and go during the call.</summary>
sealed class HookList<T> where T : class
{
    readonly List<T?> _items = [];
    bool _gaps;

    public void Add(T item) => _items.Add(item);

    public void Remove(T item)
    {
        var at = _items.LastIndexOf(item);
        if (at < 0) return;
        _items[at] = null;
        _gaps = true;
    }

    /// <summary>Calls those that were there when the call began and still are.</summary>
    public void ForEach(Action<T> call)
    {
        for (int i = 0, count = _items.Count; i < count; i++)
            if (_items[i] is { } item) Journal.Guard(item, call, item);
        if (!_gaps) return;
        _items.RemoveAll(static item => item is null);
        _gaps = false;
    }
}
