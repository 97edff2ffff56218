/*
 * Selects the class that ResFactory.Create allocates for a name.
 */
namespace WrynFramework;

public enum eResType : short { kAssetBundle, kABAsset, kABScene, kInternal, kNetImageRes, kHotUpdateRes }
