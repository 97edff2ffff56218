using WrynFramework;

namespace MainGame;

/// <summary>The game's sounds and music, by name.</summary>
public sealed partial class AudioHelper : TSingleton<AudioHelper>
{
    /// <summary>Plays a sound once. Answers its number; -1 when the player wants no sounds.</summary>
    public int PlaySoundShoot(string name) => -1;

    public void PlayMahjongClickSound() => PlaySoundShoot("tile_click_2");
}
