/*
 * Starts the whole game as a player would and checks that it gets to a playable screen, also when
 * assets, services or files fail. Start gives a Player on the test's own folder, and Until, Gone
 * and Text wait for what is on the stage within a number of seconds. Starting twice on the same
 * folder stands for coming back later, so each test has a new folder.
 */
using Anvil;
using GameScripts.ABTest;
using GameScripts.App;
using GameScripts.Manager;
using MainGame;
using SdkAdapter;
using Tilewren.Playtest;
using Tilewren.Testing;
using Tilewren.Tests.Reports;
using WrynFramework;

namespace Tilewren.Tests;

public sealed class StartTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    public void Dispose()
    {
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
    }

    Player Start(string? language = "en") => new(TilewrenGame.Open, _folder, seed: 1, language);

    static GameData Data => GameData.S;

    [Fact]
    public void A_new_player_goes_straight_into_the_first_level()
    {
        using (var player = Start())
        {
            player.Until("LogoPanel", 2);
            player.Until("GamePanel", 5);
            player.Gone("LogoPanel", 1);
            Assert.Equal((3, 3, 3), (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo));
            Assert.Equal((UserState.New, true, 1), (AppVersionMgr.S.State, Data.newUser, Data.dailySession));
            Assert.Equal(2, ABTestMgr.S.GetABTestGroup(ABTestMgr.TEST_Combo));
            Assert.True(GameVersionMgr.S.IsNewDrag());
        }

        // The second start reads what the first has saved: the props aren't given again, the
        // player still counts as new, and only the session goes from 1 to 2.
        using (var player = Start())
        {
            player.Until("GamePanel", 5);
            Assert.Equal((3, UserState.New, 2), (UserMgr.S.Shuffle, AppVersionMgr.S.State, Data.dailySession));
        }
    }

    [Fact]
    public void An_old_player_comes_home()
    {
        using (var player = Start()) player.Until("GamePanel", 5);
        // Changed between the two starts, so that the second finds a player who is past the
        // beginning and opens HomePanel instead of GamePanel.
        SaveData.GameLevel = 7;
        using (var player = Start())
        {
            player.Until("HomePanel", 5);
            player.Gone("LogoPanel", 1);
        }
    }

    [Fact]
    public void Without_its_splash_the_game_starts_all_the_same()
    {
        using var player = new Player(() =>
        {
            TilewrenGame.Open();
            // The reader set up by Open is kept and still answers for each other path;
            // LogoPanel.xml alone comes back as null.
            var assets = Stage.Current.Assets;
            var read = assets.Read;
            assets.Read = path => path.EndsWith("LogoPanel.xml") ? null : read(path);
        }, _folder, seed: 1, "en");
        player.Until("GamePanel", 10);
    }

    [Fact]
    public void Services_that_all_fail_keep_nobody_from_the_game()
    {
        using var player = new Player(() =>
        {
            TilewrenGame.Open();
            var services = OutsideServices.S;
            var broken = TestServices.Broken;
            (services.Firebase, services.Facebook, services.Adjust, services.RemoteConfig, services.Plugins) = (broken, broken, broken, broken, broken);
        }, _folder, seed: 1, "en");
        player.Until("GamePanel", 5);
        // A whole level is won, so that the calls to the services during play and at its end fail
        // too, and not just those of the start.
        new LevelPlayer(player).Win();
        player.Wait(2);
    }

    [Fact]
    public void Nobody_plays_less_because_events_cannot_be_written()
    {
        // A folder that bears the log's name keeps a file from being opened there, on each system
        // alike.
        Directory.CreateDirectory(Path.Combine(_folder, "events.jsonl"));
        using var player = Start();
        player.Until("hand", 10);
        Assert.NotEmpty(UIMgr.S.FindPanel<GamePanel>()!.GameBoard.Node.GetBelow<MahjongItem>());
    }

    [Fact]
    public void Nobody_plays_for_nothing_when_progress_cannot_be_kept()
    {
        // The same trick with the saved progress has another outcome: here the game must ask to
        // quit, not go on.
        Directory.CreateDirectory(Path.Combine(_folder, "save.db"));
        using var player = Start();
        player.Until(() => player.Stage.Host.QuitAsked, 3);
    }

    [Fact]
    public void Who_plays_on_a_full_disk_is_told_until_there_is_room()
    {
        using var player = Start();
        player.Until("GamePanel", 5);
        // The disk is full only within this block. The notice has to go by itself once it ends,
        // without another change of the level.
        using (new FullDisk(_folder))
        {
            SaveData.GameLevel = 5;
            player.Until("SavingNotice/notice", 1);
            player.Text("SavingNotice/notice", "Can't save right now. Is the disk full?");
        }
        player.Gone("SavingNotice/notice", 2);
    }

    [Fact]
    public void Damaged_files_keep_nobody_on_the_splash()
    {
        using (var player = Start()) player.Until("GamePanel", 5);
        // The folder is closed before its files are overwritten, so that nothing still open gets
        // in the way or writes over the damage.
        PlayerFolder.Close();
        foreach (var file in Directory.GetFiles(_folder)) File.WriteAllText(file, "{ broken");
        using (var player = Start("de"))
        {
            player.Until("GamePanel", 8);
            player.Gone("LogoPanel", 1);
            // The first start was in English. German and a new player show that nothing of the old
            // state was taken over.
            Assert.Equal((AllLanguage.German, UserState.New), (I18NMgr.S.language, AppVersionMgr.S.State));
        }
    }
}
