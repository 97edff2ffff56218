/*
 * Loads one asset out of a bundle that is a resource of its own. Allocate looks up the bundle and
 * names it as the only dependency, so that loaders bring it in first; Load then takes the open
 * pack from ResMgr and has PackagedContent read the asset from it.
 */
using Anvil;

namespace WrynFramework;

/// <summary>An asset in a bundle, found by its name in the asset table.</summary>
public sealed class AssetRes : BaseRes
{
    string[]? m_AssetBundleArray;

    public static AssetRes Allocate(string name)
    {
        var res = ObjectPool<AssetRes>.S.Allocate();
        res.name = name;
        // Without a bundle the array stays null, CanLoad is false, and a load ends as failed
        // without being started.
        if (FindBundle(name) is { } bundle) res.m_AssetBundleArray = [bundle];
        return res;
    }

    /// <summary>The bundle that holds the name; null, after a log line, when there is none.</summary>
    internal static string? FindBundle(string name)
    {
        if (AssetDataTable.S.GetAssetData(name) is not { } data)
        {
            Journal.Error($"Not Find AssetData For Asset:{name}");
            return null;
        }
        var bundle = AssetDataTable.S.GetAssetBundleName(data.assetName, data.assetBundleIndex);
        if (bundle is null) Journal.Error($"Not Find AssetBundle In Config:{data.assetBundleIndex}");
        return bundle;
    }

    public override IReadOnlyList<string>? GetDependResList() => m_AssetBundleArray;

    public override void OnCacheReset()
    {
        base.OnCacheReset();
        // Allocate sets this only when it finds a bundle, so a reused object would otherwise keep
        // the bundle of its last name.
        m_AssetBundleArray = null;
    }

    public override void Recycle2Cache() => ObjectPool<AssetRes>.S.Recycle(this);

    protected override bool CanLoad => m_AssetBundleArray != null;

    protected override object? Load()
    {
        if (ResMgr.S.GetRes(m_AssetBundleArray![0])?.asset is not AssetPack bundle)
        {
            Journal.Error($"Failed to Load Asset, Not Find AssetBundleImage:{m_AssetBundleArray[0]}");
            return null;
        }
        var loaded = PackagedContent.Load(bundle, name);
        if (loaded == null) Journal.Error($"Failed Load Asset:{name}");
        return loaded;
    }
}
