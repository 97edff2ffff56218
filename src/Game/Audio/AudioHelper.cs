using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The game's sounds, and the music of its screens, one fading into the other.</summary>
public sealed class AudioHelper : TSingleton<AudioHelper>
{
    const string HomeBGM = "bgm3_modern_style", GameBGM = "bgm_game";
    const float FadeInDuration = 5;

    /// <summary>Where the music plays.</summary>
    static AudioUnit Unit => AudioMgr.S.GetBGUnit();

    /// <summary>Plays a sound once. Answers its number; -1 when the player wants no sounds.</summary>
    public int PlaySoundShoot(string name, float volume = 1)
    {
        var id = AudioMgr.S.PlaySoundShoot(name);
        AudioMgr.S.SetVolume(id, volume);
        return id;
    }

    public void StopSound(int id) => AudioMgr.S.Stop(id);

    public void PlayMahjongClickSound() => PlaySoundShoot("tile_click_2");

    public void PlayHomeBGM() => ChangeBGM(HomeBGM, 1);

    public void PlayGameBGM() => ChangeBGM(GameBGM, 0.6f);

    /// <summary>Reads a screen's music on another thread, so that the screen needn't wait for it.</summary>
    public void ReadBGM(bool ofGame)
    {
        if (!AudioMgr.S.isMusicEnable) return;
        var assets = Stage.Current.Assets;
        Task.Run(() => assets.Sound(ofGame ? GameBGM : HomeBGM)).Forget();
    }

    /// <summary>Takes the music up again after a break.</summary>
    public void PlayBGM()
    {
        if (AudioMgr.S.isMusicEnable && !Unit.isPlaying()) Unit.Play();
    }

    /// <summary>Ends the music until a screen brings its own.</summary>
    public void StopBGM() => Unit.Stop();

    public Task FadeInBGM(float seconds) => FadeBGM(0, 1, seconds);
    public Task FadeOutBGM(float seconds) => FadeBGM(1, 0, seconds);

    static Task FadeBGM(float from, float to, float seconds)
    {
        if (!Unit.isPlaying()) return Task.CompletedTask;
        Unit.FadeVolume(from, to, seconds);
        return Wait.Seconds(seconds);
    }

    /// <summary>
    /// What plays goes out, and the piece comes in. There is only one fade: whoever asks last gets his piece, and one that was
    /// only on its way out comes back.
    /// </summary>
    static void ChangeBGM(string name, float volume)
    {
        var loud = Unit.isPlaying() ? Unit.GetVolume() : 0;
        if (Unit.audioName == name && loud > 0) Unit.FadeVolume(loud, volume, FadeInDuration * MathF.Abs(volume - loud) / volume);
        else if (loud > 0) Unit.FadeVolume(loud, 0, loud, FadeIn);
        else FadeIn();

        void FadeIn()
        {
            if (AudioMgr.S.PlayBg(name) == -1) return;
            Unit.SetVolume(0);
            Unit.FadeVolume(0, volume, FadeInDuration);
        }
    }
}
