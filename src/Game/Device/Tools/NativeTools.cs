/*
 * Passes clipboard texts to and from AndroidNativeHelpter; reading may give null.
 */
namespace Vesko.Tools.Utilities;

public static class NativeTools
{
    public static void CopyTextToClipboard(string content) => AndroidNativeHelpter.saveToClipboard(content);
    public static string? ReadClipboardText() => AndroidNativeHelpter.readClipboard();
}
