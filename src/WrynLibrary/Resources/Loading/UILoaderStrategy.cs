/*
 * Queues what a bundle holds on the same loader that has just loaded it, in sync or async; a
 * result that isn't an AssetPack adds nothing.
 */
namespace WrynFramework;

/// <summary>Loads everything in each bundle that a loader has loaded.</summary>
public sealed class UILoaderStrategy : TSingleton<UILoaderStrategy>, IResLoaderStrategy
{
    public void OnSyncLoadFinish(IResLoader loader, IRes res) => AddAll(loader, res);
    public void OnAsyncLoadFinish(IResLoader loader, IRes res) => AddAll(loader, res);

    static void AddAll(IResLoader loader, IRes res)
    {
        if (res.asset is not AssetPack pack) return;
        foreach (var name in pack.Names.Reverse()) loader.Add2Load(name, null, lastOrder: false);
    }
}
