/*
 * Turns typed calls into calls by name on the plug-ins that OutsideServices holds, passing a
 * class, a method and the arguments. The answers come back as plain objects and are narrowed here:
 * "as string" makes null of whatever isn't a text, and "is true" makes false of whatever isn't a
 * true bool. Callers therefore can't tell a refusal from a missing answer.
 */
using NativePlugin.Scripts.Utilities;
using Vesko.Tools.Callbacks;

namespace Vesko.Tools;

/// <summary>The functions of the phone's plug-ins, by their names. Where there are none, texts are null and answers false.</summary>
public static class AndroidNativeHelpter
{
    /// <summary>
    /// The compiler can't check these class names or the method names below against the plug-ins,
    /// so a change on one side must be made on the other.
    /// </summary>
    const string DeviceTools = "com.vesko.plinth.tools.DeviceTools";
    const string NativeTools = "com.vesko.plinth.tools.NativeTools";
    const string PlinthShareTools = "com.vesko.plinth.tools.PlinthShareTools";
    const string ProcessTools = "com.vesko.plinth.tools.ProcessTools";

    static INativePlugins Plugins => OutsideServices.S.Plugins;

    public static void AddLifecycleObserver(AppLifecycleObserver observer) => Plugins.Call(ProcessTools, "addLifecycleObserver", observer);
    public static string? getGoogleAdvertisingID() => Plugins.Call(DeviceTools, "getGoogleAdvertisingID") as string;
    public static string? getDeviceID() => Plugins.Call(DeviceTools, "getDeviceID") as string;

    /// <param name="packageName">The app; empty to let the player choose.</param>
    public static bool ShareToApp(string packageName, string message) => Plugins.Call(PlinthShareTools, "shareToApp", packageName, message) is true;
    /// <summary>
    /// The message goes before the path. Both are strings, so swapped arguments would still
    /// compile.
    /// </summary>
    public static bool ShareImageToApp(string packageName, string message, string path) =>
        Plugins.Call(PlinthShareTools, "shareImageToApp", packageName, message, path) is true;

    public static void ShareToEmail(string content) => Plugins.Call(PlinthShareTools, "shareToEmail", content);
    public static void ShareToSMS(string content) => Plugins.Call(PlinthShareTools, "shareToSMS", content);

    /// <summary>Puts a picture among the player's own.</summary>
    public static void SaveImage(string path) => Plugins.Call(PlinthShareTools, "saveImage", path);
    /// <summary>
    /// The callback travels inside an object, whose onSaveImageCallback hands the result on to it.
    /// </summary>
    public static void SaveImage(string path, Action<bool> callback) =>
        Plugins.Call(PlinthShareTools, "saveImage", path, new AndroidSaveImageCallback { callback = callback });

    public static string? readClipboard() => Plugins.Call(NativeTools, "readClipboard") as string;
    public static void saveToClipboard(string content) => Plugins.Call(NativeTools, "saveToClipboard", content);
}
