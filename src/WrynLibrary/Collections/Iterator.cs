namespace WrynFramework;

/// <summary>Walks a collection as it is at each step; reading <see cref="Next"/> advances.</summary>
public interface Iterator<out T>
{
    bool HasNext { get; }
    T? Next { get; }
}
