namespace WrynFramework;

/// <summary>An object that a pool can keep and hand out again.</summary>
public interface ICacheAble
{
    /// <summary>Drops everything the last use left behind.</summary>
    void OnCacheReset();

    /// <summary>True while the object lies in a pool.</summary>
    bool cacheFlag { get; set; }
}
