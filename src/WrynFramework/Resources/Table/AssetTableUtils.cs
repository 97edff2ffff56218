namespace WrynFramework;

/// <summary>For the content build, which makes the asset table.</summary>
public static class AssetTableUtils
{
    public static AssetDataTable BuildEditorDataTable()
    {
        Log.Log_FrameWork("Start BuildAssetDataTable!");
        return new();
    }

    /// <summary>The name that the game asks for the file by.</summary>
    public static string AssetPath2Name(string assetPath) => Path.GetFileNameWithoutExtension(assetPath).ToLowerInvariant();
}
