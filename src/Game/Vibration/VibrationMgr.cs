using WrynFramework;

namespace MainGame;

/// <summary>The feel of buttons.</summary>
public sealed class VibrationMgr : TSingleton<VibrationMgr>
{
    static readonly (float Amplitude, float Frequency, float Duration)[] preset = [(0.1f, 1, 0.05f), (0.2f, 1, 0.04f), (0.1f, 1, 0.05f), (0.3f, 1, 0.08f)];

    /// <summary>The player's choice, kept at once.</summary>
    public bool vibrationEnable { get => GameData.S.vibrationEnable; set => GameData.S.SetVibrationEnable(value); }

    /// <param name="index">An unknown one plays the first.</param>
    public void Vibrate(int index)
    {
        if (!vibrationEnable) return;
        var (amplitude, frequency, duration) = preset[index >= 0 && index < preset.Length ? index : 0];
        Vibrate(amplitude, frequency, duration);
    }

    /// <summary>Vibrates whatever the player's choice is.</summary>
    public void Vibrate(float amplitude, float frequency, float duration) => VibrateHelper.VibrateAndroid(amplitude, frequency, duration);
}
