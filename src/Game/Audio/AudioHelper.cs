using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The game's sounds, and the music of its screens, one fading into the other.</summary>
public sealed class AudioHelper : TSingleton<AudioHelper>
{
    const float FadeInDuration = 5;

    /// <summary>Where the music plays, once there was any.</summary>
    AudioUnit? _unit;

    /// <summary>Plays a sound once. Answers its number; -1 when the player wants no sounds.</summary>
    public int PlaySoundShoot(string name, float volume = 1)
    {
        var id = AudioMgr.S.PlaySoundShoot(name);
        AudioMgr.S.SetVolume(id, volume);
        return id;
    }

    public void StopSound(int id) => AudioMgr.S.Stop(id);

    public void PlayMahjongClickSound() => PlaySoundShoot("tile_click_2");

    public void PlayHomeBGM() => ChangeBGM("bgm3_modern_style", 1).Forget();

    public void PlayGameBGM() => ChangeBGM("bgm_game", 0.6f).Forget();

    /// <summary>Takes the music up again after a break.</summary>
    public void PlayBGM()
    {
        if (_unit is not null && AudioMgr.S.isMusicEnable && !_unit.isPlaying()) _unit.Play();
    }

    /// <summary>Ends the music until a screen brings its own.</summary>
    public void StopBGM() => _unit?.Stop();

    public Task FadeInBGM(float seconds) => FadeBGM(0, 1, seconds);
    public Task FadeOutBGM(float seconds) => FadeBGM(1, 0, seconds);

    async Task FadeBGM(float from, float to, float seconds)
    {
        if (_unit is null) return;
        _unit.FadeVolume(from, to, seconds);
        await Wait.Seconds(seconds);
    }

    async Task ChangeBGM(string name, float volume)
    {
        if (_unit?.GetVolume() is > 0 and var loud) await FadeBGM(loud, 0, loud);
        AudioMgr.S.PlayBg(name);
        _unit = AudioMgr.S.GetBGUnit();
        _unit.SetVolume(0);
        _unit.FadeVolume(0, volume, FadeInDuration);
    }
}
