/*
 * Fixed resource and bundle locations, with the export path built anew at each read.
 */
namespace WrynFramework;

/// <summary>Where the framework finds its own files.</summary>
public static class ProjectPathConfig
{
    public const string appConfigPath = "Resources/Config/AppConfig";
    public const string uiRootPath = "Resources/UI/UIRoot";
    public const string assetsBundleRootFolder = "export_bundles/";
    public const string assetsBundleConfigFile = "asset_bindle_config.bin";

    /// <summary>
    /// Joined as plain text, with no separator added in between.
    /// </summary>
    public static string assetsBundleExportPath => PathHelper.streamingAssetsPath + assetsBundleRootFolder;
}
