namespace WrynFramework;

public interface CountObserverAble
{
    /// <summary>How many objects the pool holds.</summary>
    int currentCount { get; }
}
