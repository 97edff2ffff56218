/*
 * Plays LevelMgr through wins, failures and relaunches, and checks which level file it picks and
 * what it remembers. Start acts as a relaunch: it renews the stage and the game's state but keeps
 * the stored preferences, so progress from before must be found again by Init. Tests set the saved
 * progress with GoTo or directly, call Start so that it is read, then move on with Win or
 * UpdateRestart and look at LevelInfo and LevelCache.
 */
using Anvil;
using GameScripts.Core.Utilities;
using GameScripts.Model;
using MainGame;
using MainGame.Manager;
using Tilewren.Tests.Data;
using WrynFramework;

namespace Tilewren.Tests.Levels;

public sealed class LevelMgrTests : GameDataTest
{
    Stage? _stage;

    public LevelMgrTests() => Start();

    static LevelMgr Levels => LevelMgr.S;

    public override void Dispose()
    {
        _stage!.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The old stage goes before the new one comes. The order matters for prepare: it runs after
    /// Restart, so that its changes to tables and trials aren't lost, and before Init, which picks
    /// the level from them.
    /// </summary>
    void Start(Action? prepare = null)
    {
        _stage?.Dispose();
        _stage = new();
        Restart();
        ResMgr.S.Init();
        prepare?.Invoke();
        Levels.Init();
    }

    void Start(string trial, int answer) => Start(() => GameVersionMgr.S.Trials[trial] = answer);

    /// <summary>
    /// A win takes both calls, in this order: the next level is loaded first, and UpdateGameLevel
    /// follows.
    /// </summary>
    static void Win()
    {
        Levels.UpdateAndLoadNextLevel();
        Levels.UpdateGameLevel();
    }

    /// <summary>
    /// Only writes the saved progress; the running LevelMgr takes it up at the next Start. A
    /// GuideLevel of 0 means that no lesson is under way.
    /// </summary>
    static void GoTo(int level) => (SaveData.GameLevel, SaveData.GuideLevel) = (level, 0);

    [Fact]
    public void A_new_player_gets_two_lessons_and_then_levels_without_end()
    {
        List<int> entered = [];
        List<string> deals = [];
        EnumEventSystem.S.Register(EventID.LevelEnter, (_, args) => entered.Add((int)args[0]));
        for (var played = 0; played < 400; played++)
        {
            // The two lessons already count as level 1, and so does the first real level: rounds
            // 0, 1 and 2 give 1, round 3 gives 2.
            var level = Math.Max(1, played - 1);
            Assert.Equal((level, played < 2), (Levels.Level, Levels.IsGuideLevel()));
            Assert.StartsWith(played < 2 ? $"Guide_{played + 1}" : "lv_", Levels.LevelInfo!.levelFile);
            var tiles = Levels.GetLevelInfo().Values.SelectMany(layer => layer).ToList();
            Assert.Equal(Levels.LevelInfo.count, tiles.Count);
            // Tiles are taken in pairs, so an odd number of one face would leave a level that
            // can't be finished.
            Assert.All(tiles.CountBy(tile => tile.group), icon => Assert.Equal(0, icon.Value % 2));
            if (played >= 2)
            {
                var seed = Levels.GetLevelSeed()!;
                Assert.Equal(seed.groups!.Count, tiles.CountBy(tile => tile.group).Count());
                // A deal is the place of each tile with its group from the seed, so the same
                // layout with other groups counts as new. None may come back within 150 levels.
                var deal = string.Join(' ', tiles.Zip(seed.ids!, (tile, group) => $"{tile.x},{tile.y}:{group}"));
                Assert.DoesNotContain(deal, deals.TakeLast(150));
                deals.Add(deal);
            }
            Win();
        }
        // The first win enters the second lesson, told as level 0; the other 399 wins enter levels
        // 1 to 399.
        Assert.Equal([0, .. Enumerable.Range(1, 399)], entered);
        Assert.DoesNotContain(Lines, line => line.Contains("MahjongIconHelper") || line.Contains("not found"));
    }

    [Fact]
    public void Failures_make_a_level_easier_and_a_kill_takes_nothing_back()
    {
        GoTo(30);
        Start();
        var file = Levels.LevelInfo!.levelFile;
        // The count of failures has to outlast the relaunch after each one. The third finds no
        // easier file than _r2, yet the count and the seed index go on to 3.
        foreach (var easier in (string[])["_r1", "_r2", "_r2"])
        {
            Levels.UpdateRestart();
            Start();
            Assert.Equal(file + easier, Levels.LevelInfo!.levelFile);
        }
        Assert.Equal((3, 3), (Levels.LevelCache.restart, Levels.GetSeedIndex()));

        Win();
        Assert.Equal((31, 0), (Levels.Level, Levels.LevelCache.restart));
        Assert.DoesNotContain("_r", Levels.LevelInfo!.levelFile);
    }

    [Fact]
    public void A_level_begun_before_the_tables_lost_it_is_played_to_its_end()
    {
        GoTo(300);
        Start();
        var file = Levels.LevelInfo!.levelFile!;
        // Puts another file name into both stored records, as if the level had been begun with
        // that file; the next Start must trust the records over the table.
        foreach (var key in (string[])[Constants.KEY_USER_LAST_LEVEL, Constants.KEY_USER_LEVEL_SEED_STATE])
            CPlayerPrefs.SetString(key, CPlayerPrefs.GetString(key, "", Constants.EncryptionPrefs)!.Replace(file, "lv_F_1030"), Constants.EncryptionPrefs);
        Start();
        // A failure keeps the file too, with no _r ending added. The tables choose again only
        // after the win.
        Levels.UpdateRestart();
        Assert.Equal((300, "lv_F_1030"), (Levels.Level, Levels.LevelInfo!.levelFile));
        Assert.NotEmpty(Levels.GetLevelInfo());
        Win();
        Assert.Equal(301, Levels.Level);
        Assert.StartsWith("lv_D_", Levels.LevelInfo!.levelFile);
    }

    [Fact]
    public void Two_more_lessons_bring_faces_of_their_own()
    {
        // Has to be saved before Start, because Init reads it.
        SaveData.GuideLevel = 3;
        Start("IsNewGuideTestGroup", 1);
        // The second lesson shows the four faces of the first and three more; the win after it
        // leads to level 1.
        foreach (var faces in (int[][])[[1201, 1101, 1403, 1305], [1201, 1101, 1403, 1305, 1401, 1301, 1202]])
        {
            Assert.True(Levels.IsExtendedGuideLevel());
            Assert.Equal(faces.Order(), Levels.GetLevelInfo().Values.SelectMany(layer => layer).Select(tile => tile.group).Distinct().Order());
            Win();
        }
        Assert.Equal((1, false), (Levels.Level, Levels.IsGuideLevel()));
    }

    [Fact]
    public void After_a_lesson_that_there_is_no_more_comes_the_first_level()
    {
        SaveData.GuideLevel = LevelMgr.MaxGuideLevel + 1;
        Levels.Init();
        // Loading the next level is enough to leave the lessons; UpdateGameLevel isn't called
        // here.
        Levels.UpdateAndLoadNextLevel();
        Assert.Equal((1, 0), (SaveData.GameLevel, SaveData.GuideLevel));
    }

    [Fact]
    public void Help_can_wait_for_a_later_failure()
    {
        GoTo(120);
        Start("GetLowerDiffTestGroup", 2);
        var file = Levels.LevelInfo!.levelFile;
        // Under this trial the first two failures change nothing, the third brings _r1 and the
        // fourth _r2, where it stays. UpdateRestart alone changes LevelInfo, without a relaunch.
        foreach (var easier in (string[])["", "", "_r1", "_r2", "_r2"])
        {
            Levels.UpdateRestart();
            Assert.Equal(file + easier, Levels.LevelInfo.levelFile);
        }
    }

    [Fact]
    public void One_level_a_day_can_begin_at_its_easiest()
    {
        GoTo(30);
        Start("GetDailyReduceGroup", 1);
        Assert.EndsWith("_r2", Levels.LevelInfo!.levelFile);
        Win();
        Assert.DoesNotContain("_r", Levels.LevelInfo.levelFile);

        // The stored use belongs to a day long past, so it doesn't count against today, and level
        // 32 can begin at its easiest again.
        CPlayerPrefs.SetString(Constants.KEY_DAILY_REDUCE_STATE, """{"lastResetDate":"2020-02-02","usedCount":1}""", Constants.EncryptionPrefs);
        GoTo(32);
        Start("GetDailyReduceGroup", 1);
        Assert.EndsWith("_r2", Levels.LevelInfo.levelFile);
    }

    /// <summary>
    /// Level 502 has no file, so level2 serves and 502 is noted as missed. In the last case 3 is
    /// played from the missed list and struck off, while 502 stays.
    /// </summary>
    [Theory]
    [InlineData(7, "[]", "level7", "[]")]
    [InlineData(502, "[]", "level2", "[502]")]
    [InlineData(1201, "[]", "level10", "[100]")]
    [InlineData(1201, "[502,3]", "level3", "[502]")] // Its file has come since.
    public void Without_tables_the_numbered_files_serve(int level, string missed, string file, string missedThen)
    {
        GoTo(level);
        CPlayerPrefs.SetString(Constants.KEY_USER_NOT_PLAYED_LEVELS, missed, Constants.EncryptionPrefs);
        // The table is looked up by its name without the prefix: LevelConfig_1_10_3_C is found as
        // _1_10_3_C. Emptied before Init, it has no row to offer.
        Start(() => TableMgr.S.tableCfg.GetLevelConfig(Levels.GetLevelConfigName()["LevelConfig".Length..]).data.Clear());
        Assert.Equal(file, Levels.LevelInfo!.levelFile);
        Assert.Equal(missedThen, CPlayerPrefs.GetString(Constants.KEY_USER_NOT_PLAYED_LEVELS, "", Constants.EncryptionPrefs));
    }

    [Fact]
    public void A_pause_before_anything_was_played_keeps_the_counts()
    {
        Levels.UpdateRestart();
        Start();
        // The pause comes after a relaunch and before any move; it must not overwrite the stored
        // failure with a fresh count of 0.
        _stage!.SetPaused(true);
        Start();
        Assert.Equal(1, Levels.LevelCache.restart);
    }

    [Fact]
    public void Groups_that_are_drawn_when_a_level_is_won_choose_the_next_table()
    {
        GoTo(40);
        Start();
        // The group changes while the win is entering level 41, so the table has to be chosen
        // after this event, not before it.
        EnumEventSystem.S.Register(EventID.LevelEnter, (_, _) => GameData.S.Set_level1103_41_110TestGroup(2));
        Win();
        Assert.Equal("LevelConfig_1_10_3_C", Levels.GetLevelConfigName());
        Assert.Equal(TableMgr.S.tableCfg.GetLevelConfig("_1_10_3_C").Get(41)!.level_name, Levels.LevelInfo!.levelFile);
    }

    [Fact]
    public void Damaged_records_count_as_none()
    {
        GoTo(5);
        string[] keys =
        [
            Constants.KEY_USER_LAST_LEVEL, Constants.KEY_USER_LEVEL_CACHE, Constants.KEY_USER_LEVEL_SEED_STATE, Constants.KEY_BOARD_PLAYED_CACHE,
        ];
        // The first text breaks off, the second parses to null, and the third is sound JSON whose
        // only layer has no tiles. Put under all four keys, each must lead to a fresh level 5.
        foreach (var text in (string[])["{\"level\":5", "null", "{\"level\":5,\"layers\":{\"0\":[]}}"])
        {
            foreach (var key in keys) CPlayerPrefs.SetString(key, text, Constants.EncryptionPrefs);
            Start();
            Assert.Equal((5, 0), (Levels.LevelInfo!.level, Levels.LevelCache.restart));
            Assert.NotEmpty(Levels.GetLevelInfo());
            // Nothing is compared here; the call only has to get through without an exception.
            Levels.GetLeveCache();
        }
    }

    [Theory]
    [InlineData(1, 9, "lv_")]
    [InlineData(-5, 0, "level1")]
    public void What_has_no_file_gives_way_to_what_has_one(int level, int guide, string file)
    {
        (SaveData.GameLevel, SaveData.GuideLevel) = (level, guide);
        Start();
        Assert.StartsWith(file, Levels.LevelInfo!.levelFile);
        Assert.Equal((0, false), (Levels.GuideLevel, Levels.IsGuideLevel()));
        Assert.NotEmpty(Levels.GetLevelInfo());
    }

    [Fact]
    public void The_figures_of_a_won_level_outlast_it_once()
    {
        GoTo(5);
        Start();
        Levels.LevelCache.time = 2.5f;
        Levels.UseHint();
        Levels.LevelInfo!.seeds![0] = new LevelSeed { dangerFactor = 0.125f, initialRemovablePairs = 3 };
        // Has to come before Win, which moves on to level 6. The snapshot keeps whole numbers: 2.5
        // seconds become 2, a danger of 0.125 becomes 12 percent, and 3 removable pairs become 6
        // tiles.
        Levels.CacheLevelResultSnapshot();
        Win();
        var snapshot = Levels.ConsumeLevelResultSnapshot()!;
        Assert.Equal((5, 2, 1, 12, 6), (snapshot.level, snapshot.passTime, snapshot.hint, snapshot.danger, snapshot.tileStart));
        Assert.Null(Levels.ConsumeLevelResultSnapshot());
    }
}
