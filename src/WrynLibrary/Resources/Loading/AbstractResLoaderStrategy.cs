namespace WrynFramework;

/// <summary>A strategy that leaves a loader to itself, but for what it overrides.</summary>
public abstract class AbstractResLoaderStrategy : IResLoaderStrategy
{
    public virtual void OnAllTaskFinish(IResLoader loader) { }
    public virtual void OnSyncLoadFinish(IResLoader loader, IRes res) { }
    public virtual void OnAsyncLoadFinish(IResLoader loader, IRes res) { }
}
