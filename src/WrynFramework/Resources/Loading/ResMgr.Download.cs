namespace WrynFramework;

public sealed partial class ResMgr
{
    /// <summary>Whether the bundle that holds the resource is on this machine.</summary>
    public bool CheckResReady(string name) => AppConfig.S.loadInEditor || BundleOf(name) is { } bundle && PathHelper.ResExistInLocal(bundle.abName);

    public bool CheckResReady(IEnumerable<string> names) => names.All(CheckResReady);

    /// <summary>Fetches the bundles that aren't here, and tells whether all resources are ready then.</summary>
    public async Task<bool> CheckResReadyAndDownload(IReadOnlyCollection<string> names)
    {
        var missing = names.Where(name => !CheckResReady(name)).Select(BundleOf).OfType<ABUnit>().Distinct().ToList();
        if (missing.Count > 0) await TryDownloadRemoteRes(missing, PathHelper.AssetBundleName2PersistPath);
        return CheckResReady(names);
    }

    /// <summary>Fetches bundles from the server. False when not all have come.</summary>
    /// <param name="path">Where the bundle of a name is to lie.</param>
    public async Task<bool> TryDownloadRemoteRes(IEnumerable<ABUnit> bundles, Func<string, string> path)
    {
        if (ResUpdateConfig.RES_WEB_URL.Length == 0) return false;
        var loader = ResLoader.Allocate("ResPackageHolder");
        foreach (var bundle in bundles)
        {
            var name = HotUpdateRes.PREFIX_KEY + bundle.abName;
            loader.Add2Load(name, (came, _) =>
            {
                if (came) Log.i($"remote res download success -> {bundle.abName}");
            });
            (loader.GetRes(name) as HotUpdateRes)?.SetUpdateInfo(path(bundle.abName), ResUpdateConfig.RES_WEB_URL + bundle.abName, bundle.IsRight);
        }
        var ended = new TaskCompletionSource();
        loader.LoadAsync(ended.SetResult);
        await ended.Task;
        var complete = loader.IsAllResLoadSuccess;
        loader.Recycle2Cache();
        return complete;
    }

    static ABUnit? BundleOf(string name) =>
        AssetDataTable.S.GetAssetData(name) is { } data && AssetDataTable.S.GetAssetBundleName(data.assetName, data.assetBundleIndex) is { } bundle
            ? AssetDataTable.S.GetABUnit(bundle) : null;
}
