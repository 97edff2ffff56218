using Anvil;

namespace WrynFramework;

/// <summary>Makes the resource that a name stands for: first by the asset table, then by how the name begins.</summary>
public static class ResFactory
{
    static readonly List<(string Prefix, Func<string, IRes> Create)> s_CreatorList = [];

    static ResFactory()
    {
        RegisterResCreate(InternalRes.PREFIX_KEY, InternalRes.Allocate);
        RegisterResCreate(NetImageRes.PREFIX_KEY, NetImageRes.Allocate);
        RegisterResCreate(NetTextRes.PREFIX_KEY, NetTextRes.Allocate);
        RegisterResCreate(HotUpdateRes.PREFIX_KEY, HotUpdateRes.Allocate);
        RegisterResCreate(LocalAudioRes.PREFIX_KEY, LocalAudioRes.Allocate);
    }

    /// <summary>Of several that fit a name, the last registered makes the resource.</summary>
    public static void RegisterResCreate(string prefix, Func<string, IRes> creator) => s_CreatorList.Add((prefix, creator));

    public static IRes? Create(string name)
    {
        if (AssetDataTable.S.GetAssetData(name) is { } data) return Create(name, data.assetType);
        if (s_CreatorList.FindLast(creator => name.StartsWith(creator.Prefix, StringComparison.Ordinal)).Create is { } create) return create(name);
        Journal.Error($"Not Find ResCreate For Res:{name}");
        return null;
    }

    public static IRes? Create(string name, eResType assetType)
    {
        switch (assetType)
        {
            case eResType.kAssetBundle: return AssetBundleRes.Allocate(name);
            case eResType.kABAsset: return AssetRes.Allocate(name);
            case eResType.kABScene: return SceneRes.Allocate(name);
            case eResType.kInternal: return InternalRes.Allocate(name);
            case eResType.kNetImageRes: return NetImageRes.Allocate(name);
            case eResType.kHotUpdateRes: return HotUpdateRes.Allocate(name);
            default:
                Journal.Error($"Invalid assetType :{assetType}");
                return null;
        }
    }
}
