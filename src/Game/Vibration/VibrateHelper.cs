using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The feel of the game's moves, where the device can vibrate and the player wants it.</summary>
public static class VibrateHelper
{
    const string AmplitudeKey = "debug_amplitude", FrequencyKey = "debug_frequency", DurationKey = "debug_duration";

    // What the developers' sliders try out.
    public static float Amplitude = 0.85f, Frequency, Duration;

    /// <summary>To be called at the start. The host needs no preparation.</summary>
    public static void Init() { }

    /// <summary>Whether the player wants to feel the moves.</summary>
    public static bool GetHapticSetting() => SaveData.Vibration;

    public static void TouchVibrate() => Vibrate(0.1f, 0.1f, 0.01f);
    public static void CantTouchVibrate() => Vibrate(0.2f, 0.33f, 0.02f);
    public static void MergeVibrate() => Vibrate(0.22f, 0.24f, 0.04f);
    public static void ComboVibrate() => Vibrate(0.35f, 0.25f, 0.04f);
    public static void SuccessVibrate() => Vibrate(0.21f, 0.11f, 0.13f);

    /// <param name="amplitude">From 0 to 1.</param>
    /// <param name="frequency">From 0 to 1.</param>
    /// <param name="duration">In seconds.</param>
    public static void Vibrate(float amplitude, float frequency, float duration)
    {
        if (GetHapticSetting()) VibrateAndroid(amplitude, frequency, duration);
    }

    /// <summary>Vibrates whatever the player's setting is.</summary>
    public static void VibrateAndroid(float amplitude, float frequency, float duration)
    {
        Log.i($"Vibrate-{amplitude}-{frequency}-{duration}");
        Stage.Current.Host.Vibrate(amplitude, frequency, duration);
    }

    /// <summary>Plays what the sliders say.</summary>
    public static void Vibrate()
    {
        InitDebugSave();
        Vibrate(Amplitude, Frequency, Duration);
    }

    public static void DebugSave(float amplitude, float frequency, float duration)
    {
        CPlayerPrefs.SetFloat(AmplitudeKey, amplitude);
        CPlayerPrefs.SetFloat(FrequencyKey, frequency);
        CPlayerPrefs.SetFloat(DurationKey, duration);
    }

    public static void InitDebugSave()
    {
        Amplitude = CPlayerPrefs.GetFloat(AmplitudeKey, 0.85f);
        Frequency = CPlayerPrefs.GetFloat(FrequencyKey, 0);
        Duration = CPlayerPrefs.GetFloat(DurationKey, 0);
    }
}
