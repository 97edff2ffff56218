namespace PlinthNativePlugin.Scripts.Utilities;

/// <summary>The phone's own vibration, for patterns that the engine doesn't know.</summary>
public static class VibratorTools
{
    public static bool HasVibrator() => Call("hasVibrator") is true;
    public static bool HasAmplitudeControl() => Call("hasAmplitudeControl") is true;
    public static void CancelVibrator() => Call("cancel");
    public static void Vibrator(long milliseconds) => Call("vibrator", milliseconds);

    /// <param name="timings">Milliseconds, each with its strength.</param>
    /// <param name="repeat">Where to begin again; -1 for not at all.</param>
    public static void Vibrator(long[] timings, int[] amplitudes, int repeat) => Call("vibrator", timings, amplitudes, repeat);

    static object? Call(string method, params object?[] args) => OutsideServices.S.Plugins.Call("com.vesko.plinth.tools.VibratorTools", method, args);
}
