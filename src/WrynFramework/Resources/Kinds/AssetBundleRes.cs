using Anvil;

namespace WrynFramework;

/// <summary>A bundle of assets: a pack file, of which a later download wins over the one that came with the program.</summary>
public sealed class AssetBundleRes : AbstractRes
{
    string[]? m_DependResList;

    /// <summary>How many bundles are loaded.</summary>
    public static int s_ActiveCount => ResMgr.S.CountReady<AssetBundleRes>();

    public static AssetBundleRes Allocate(string name)
    {
        var res = ObjectPool<AssetBundleRes>.S.Allocate();
        res.name = name;
        res.m_DependResList = AssetDataTable.S.GetAllDependenciesByUrl(name);
        return res;
    }

    /// <summary>What was loaded from a bundle is the engine's or its own resource's, so it stays either way.</summary>
    public override bool UnloadImage(bool flag) => true;

    public override IReadOnlyList<string>? GetDependResList() => m_DependResList;

    public override void Recycle2Cache() => ObjectPool<AssetBundleRes>.S.Recycle(this);

    protected override object? Load()
    {
        var path = PathHelper.AssetsBundleName2Path(name);
        if (File.Exists(path)) return new AssetPack(path);
        Journal.Error($"Failed Load AssetBundle:{name}");
        return null;
    }

    protected override void OnReleaseRes(object asset) => ((AssetPack)asset).Dispose();
}
