namespace WrynFramework;

/// <summary>Hears of everything that a loader has loaded, and may have it load more.</summary>
public interface IResLoaderStrategy
{
    void OnAllTaskFinish(IResLoader loader) { }
    void OnSyncLoadFinish(IResLoader loader, IRes res) { }
    void OnAsyncLoadFinish(IResLoader loader, IRes res) { }
}
