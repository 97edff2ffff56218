/*
 * Holds a value and raises Changed when a set one differs by the type's default equality.
 */
namespace WrynFramework;

/// <summary>A value that tells of its changes.</summary>
public sealed class BindableProperty<T>(T initial)
{
    public event Action<T>? Changed;

    public T Value
    {
        get;
        set
        {
            if (EqualityComparer<T>.Default.Equals(field, value)) return;
            // Stored first, so handlers reading Value get the new one.
            field = value;
            Changed?.Invoke(value);
        }
    } = initial;
}
