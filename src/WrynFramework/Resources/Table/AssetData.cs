namespace WrynFramework;

/// <summary>An entry of the asset table: what a name is, and at which place its bundle stands.</summary>
public sealed record AssetData(string assetName, eResType assetType, int assetBundleIndex);
