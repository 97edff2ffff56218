/*
 * Passes texts and pictures on to AndroidNativeHelpter, and drops the answer whether sharing
 * worked.
 */
namespace Vesko.Tools.Utilities;

/// <summary>Gives texts and pictures to other apps.</summary>
public static class PlinthShareTools
{
    /// <summary>No certain app: the player chooses.</summary>
    public const string ShareAppFacebook = "";

    public static void ShareTextContent(string content) => ShareTextContentToApp(content, "");
    public static void ShareTextContentToApp(string content, string packageName) => AndroidNativeHelpter.ShareToApp(packageName, content);
    public static void ShareImageContent(string path, string message) => ShareImageContent("", path, message);
    /// <summary>
    /// The path comes first here but last in the helper, so the order is changed on the way.
    /// </summary>
    public static void ShareImageContent(string packageName, string path, string message) => AndroidNativeHelpter.ShareImageToApp(packageName, message, path);

    public static void SaveImage(string path, Action<bool>? callback)
    {
        // Without a callback the shorter call is used, so the plug-in gets no object to report to.
        if (callback is null) AndroidNativeHelpter.SaveImage(path);
        else AndroidNativeHelpter.SaveImage(path, callback);
    }
}
