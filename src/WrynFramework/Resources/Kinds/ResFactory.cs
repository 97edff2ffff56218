/*
 * Turns a name into a resource object that isn't loaded yet. Create asks the asset table for a
 * type and switches on it; a name that the table lacks goes to the registered creators, which the
 * static constructor fills with the built-in prefixes. A name that nobody takes gives null after a
 * log line.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Makes the resource that a name stands for: first by the asset table, then by how the name begins.</summary>
public static class ResFactory
{
    /// <summary>Makes the resources of the names that it takes.</summary>
    public interface IResCreatorWrap
    {
        bool CheckResType(string name);
        IRes CreateRes(string name);
    }

    static readonly List<IResCreatorWrap> s_CreatorList = [];

    /// <summary>
    /// Runs before the first use of the class, so whatever is registered from outside comes later
    /// in the list and wins over these.
    /// </summary>
    static ResFactory()
    {
        RegisterResCreate(InternalRes.PREFIX_KEY, InternalRes.Allocate);
        RegisterResCreate(NetImageRes.PREFIX_KEY, NetImageRes.Allocate);
        RegisterResCreate(NetTextRes.PREFIX_KEY, NetTextRes.Allocate);
        RegisterResCreate(HotUpdateRes.PREFIX_KEY, HotUpdateRes.Allocate);
        RegisterResCreate(LocalAudioRes.PREFIX_KEY, LocalAudioRes.Allocate);
    }

    /// <summary>Of several that fit a name, the last registered makes the resource.</summary>
    public static void RegisterResCreateWarp(IResCreatorWrap? wrap)
    {
        if (wrap == null) Journal.Error("Register InValid Wrap.");
        else s_CreatorList.Add(wrap);
    }

    /// <summary>The same for all names that begin so.</summary>
    public static void RegisterResCreate(string? prefix, Func<string, IRes>? creator)
    {
        if (creator == null || string.IsNullOrEmpty(prefix)) Journal.Error("Register InValid Creator.");
        else RegisterResCreateWarp(new ResCreatorWrap(prefix, creator));
    }

    public static IRes? Create(string name)
    {
        // A name in the table never reaches the creators, even when it begins with one of their
        // prefixes.
        if (AssetDataTable.S.GetAssetData(name) is { } data) return Create(name, data.assetType);
        // "NetText:" with an address behind it, when not in the table, is taken by the NetTextRes
        // creator, which cuts the prefix off.
        if (s_CreatorList.FindLast(creator => creator.CheckResType(name)) is { } creator) return creator.CreateRes(name);
        Journal.Error($"Not Find ResCreate For Res:{name}");
        return null;
    }

    /// <summary>
    /// Takes the type as given and doesn't look at the prefix. NetImageRes still cuts its 9
    /// characters off, so such a name must carry the prefix. NetTextRes and LocalAudioRes have no
    /// type here and come only by prefix.
    /// </summary>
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

    sealed class ResCreatorWrap(string prefix, Func<string, IRes> creator) : IResCreatorWrap
    {
        /// <summary>
        /// Ordinal, so case counts: "nettext:" doesn't match "NetText:".
        /// </summary>
        public bool CheckResType(string name) => name.StartsWith(prefix, StringComparison.Ordinal);
        public IRes CreateRes(string name) => creator(name);
    }
}
