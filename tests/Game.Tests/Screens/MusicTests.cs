/*
 * Checks that the background music ends up as that of the screen where the player stays. One test
 * calls AudioHelper directly with ever longer gaps, the other taps its way between level and home.
 * Both read the one background unit after the change has had time to finish.
 */
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class MusicTests : LevelScreenTest
{
    static AudioUnit Music => AudioMgr.S.GetBGUnit();

    [Fact]
    public void Whoever_goes_back_and_forth_hears_the_music_of_the_screen_where_he_stays()
    {
        Open(2);
        Player.Wait(5);
        Assert.Equal(("bgm_game", 0.6f), (Music.audioName, Music.GetVolume()));
        // Gaps run from 0 to 65 frames, so that a new request meets the change of music at 14
        // different stages. The halved gap is cut to whole frames: 5 gives 2.
        for (var gap = 0; gap < 70; gap += 5)
        {
            AudioHelper.S.PlayHomeBGM();
            Player.Frames(gap);
            AudioHelper.S.PlayGameBGM();
            Player.Frames(gap / 2);
            AudioHelper.S.PlayHomeBGM();
            Player.Wait(6.7);
            // Name, volume and playing are compared together, since an interrupted fade could
            // leave the right piece too quiet or stopped.
            Assert.Equal(("bgm3_modern_style", 1f, true), (Music.audioName, Music.GetVolume(), Music.isPlaying()));
            AudioHelper.S.PlayGameBGM();
            Player.Frames(gap);
            AudioHelper.S.PlayHomeBGM();
            Player.Frames(gap / 2);
            AudioHelper.S.PlayGameBGM();
            Player.Wait(6.7);
            Assert.Equal(("bgm_game", 0.6f, true), (Music.audioName, Music.GetVolume(), Music.isPlaying()));
        }
    }

    [Fact]
    public void Home_and_straight_back_ends_with_the_level_s_music()
    {
        Open(2);
        Player.Tap("+Back");
        Player.Until("+Play", 3);
        while (Player.Shown("HomePanel") is not null) Player.Tap(Player.Shown("+Play")?.ToWorld(default) ?? default);
        Player.Wait(7);
        Assert.Equal("bgm_game", Music.audioName);
        Player.Tap("+Back");
        Player.Until("HomePanel", 3);
        Player.Wait(7);
        Assert.Equal("bgm3_modern_style", Music.audioName);
    }
}
