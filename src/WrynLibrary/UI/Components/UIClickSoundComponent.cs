using Anvil;

namespace WrynFramework;

/// <summary>Gives controls a sound to call by name.</summary>
public sealed class UIClickSoundComponent : Component
{
    /// <summary>What those play that name no sound of their own.</summary>
    public static string? defaultSoundName { get; set; }

    public string? soundName { get; set; }

    public void PlaySound()
    {
        var name = string.IsNullOrEmpty(soundName) ? defaultSoundName : soundName;
        if (string.IsNullOrEmpty(name)) Journal.Error("sound name is null!!!");
        else AudioMgr.S.PlaySound(name, false, null, -1);
    }

    public void PlayToggleSound(bool isOn) => PlaySound();
}
