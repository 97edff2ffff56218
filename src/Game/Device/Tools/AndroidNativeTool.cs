/*
 * Gathers the lifecycle, the advertising id, vibration and the storage permission in one class.
 * The first three go straight on to AndroidNativeHelpter and VibratorTools. The permission check
 * makes a new AndroidPermissionChecker for each call and narrows its separate answers to the one
 * that matters.
 */
using PlinthNativePlugin.Scripts.Utilities;
using Vesko.Tools.Callbacks;

namespace Vesko.Tools;

/// <summary>What the plug-ins offer, in one place.</summary>
public static class AndroidNativeTool
{
    const string Read = "android.permission.READ_EXTERNAL_STORAGE", Write = "android.permission.WRITE_EXTERNAL_STORAGE";

    public static void AddLifecycleObserver(AppLifecycleObserver observer) => AndroidNativeHelpter.AddLifecycleObserver(observer);
    public static string? getGoogleAdvertisingID() => AndroidNativeHelpter.getGoogleAdvertisingID();
    public static bool HasVibrator() => VibratorTools.HasVibrator();
    public static bool HasAmplitudeControl() => VibratorTools.HasAmplitudeControl();
    public static void CancelVibrator() => VibratorTools.CancelVibrator();
    public static void Vibrator(long milliseconds) => VibratorTools.Vibrator(milliseconds);
    public static void Vibrator(long[] timings, int[] amplitudes, int repeat) => VibratorTools.Vibrator(timings, amplitudes, repeat);

    /// <summary>Asks for leave to use the player's files. Who may write may read: only that answer counts.</summary>
    public static void CheckAndroidExternalStoragePermission(Action<bool> callback) => new AndroidPermissionChecker().CheckPermission([Read, Write], (permission, granted) =>
    {
        // The checker answers for Read and Write separately. Without this test the callback would
        // run for both, and a granted Read could pass for leave to write.
        if (permission == Write) callback(granted);
    });
}
