namespace WrynFramework;

/// <summary>An item that shows one kind of data.</summary>
public class UListItemView<T> : IUListItemView
{
    /// <param name="s">What the item showed before.</param>
    public virtual void RefreshState(T t, T s) { }
}
