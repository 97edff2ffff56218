/*
 * Taps through the settings and language dialogs and checks what lies behind them: the audio
 * flags, the saved reminder choice and the texts of screens already open. Each test starts from
 * level 7 and gives a dialog half a second to arrive before it expects a tap to work.
 */
using GameScripts.Core.Enums;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class SettingsTests : LevelScreenTest
{
    [Fact]
    public void A_switch_flips_once_and_keeps_what_it_says()
    {
        Open(7);
        Player.Tap("GamePanel/GameArea/+Settings");
        Player.Until("+MusicSwitch", 1);
        Player.Tap("SettingsPanel/Content/+Close");
        Player.Wait(0.5);
        // A dialog on its way in takes no tap.
        Assert.Equal(GameState.Pause, Panel.gameState);

        // Two taps with no wait between them must count as one. If both were taken, the music
        // would be on again and the check for false below would fail.
        Player.Tap("+MusicSwitch");
        Player.Tap("+MusicSwitch");
        // The whole row is the switch.
        Player.Tap(Player.Shown("Sound/label")!.ToWorld(default));
        Assert.Equal((false, false), (AudioMgr.S.isMusicEnable, AudioMgr.S.isSoundEnable));
        Player.Wait(0.5);
        Player.Tap("+MusicSwitch");
        Player.Wait(1);
        // The flag alone doesn't show that anything is heard, so the background unit itself must
        // be playing the level's track again.
        Assert.Equal((true, "bgm_game"), (AudioMgr.S.GetBGUnit().isPlaying(), AudioMgr.S.GetBGUnit().audioName));
        Player.Tap("SettingsPanel/Content/+Close");
        Player.Gone("SettingsPanel", 1);
        Player.Wait(0.5);
        Assert.Equal(GameState.Gaming, Panel.gameState);
    }

    [Fact]
    public void Reminders_follow_their_switch()
    {
        Open(7);
        UIMgr.S.OpenPanel<NewSettingsPanel>(2);
        Player.Until("+NotificationSwitch", 1);
        Player.Wait(0.5);
        Player.Tap("+NotificationSwitch");
        Player.Wait(0.5);
        // Read from the save data and not from the switch, so a switch that merely looks flipped
        // fails here.
        Assert.False(SaveData.UserNotificationOpened);
        Player.Tap("+NotificationSwitch");
        Player.Wait(0.5);
        Assert.True(SaveData.UserNotificationOpened);
    }

    [Fact]
    public void A_new_language_is_seen_at_once_on_every_open_screen()
    {
        Open(7);
        Player.Tap("+Back");
        Player.Until("HomePanel", 2);
        Player.Wait(1.5);
        Player.Tap("HomePanel/GameArea/+Settings");
        Player.Until("SettingsPanel/Content/Content/+Language", 1);
        Player.Wait(0.5);
        Player.Tap("SettingsPanel/Content/Content/+Language");
        Player.Until("LanguagePanel", 1);
        // One dialog follows the other: what lies below doesn't light up in between.
        Assert.InRange(UIMgr.S.FindPanel<MaskPanel>()!.img.Color.A, 0.7f, 0.75f);
        Player.Gone("SettingsPanel", 1);
        Player.Wait(0.5);
        // Found by its language, so the order of the list doesn't matter.
        var french = UIMgr.S.FindPanel<LanguagePanel>()!.Node.GetBelow<LanguageItem>().Find(item => item.language == AllLanguage.French)!;
        Assert.Equal("Français", french.text.Text);
        Player.Tap(french.Node.ToWorld(default));
        // The home screen was opened before the choice and still lies below the dialog. Its button
        // must change without being opened again.
        Player.Text("HomePanel/GameArea/+Play", "Niveau 7");
        Player.Tap("LanguagePanel/Content/+Close");
        Player.Until("SettingsPanel", 1);
        Player.Wait(0.5);
        Player.Text("SettingsPanel/Content/+Title", I18NMgr.S.GetFormatLanguageStr(AllLanguage.French, "Setting_Title"));
        // The settings have been on the screen twice by now, but coming back from the language
        // dialog must not log a second show.
        Assert.Single(Events, line => line.Contains("\"Setting_Show\""));
    }
}
