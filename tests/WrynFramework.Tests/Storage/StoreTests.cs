/*
 * Tests the MMKV key-value store against real files in a temporary folder. StorageTest opens that
 * folder before each test; Restart closes and reopens it, so the reads that follow come from what
 * reached the files. The tests cover exact round trips, conversion between number types, damaged,
 * half mended and unopenable files, a full disk, and the moment at which changes reach the log
 * save.db-wal beside save.db.
 */
using Anvil;
using Tilewren.Testing;
using Vesko.MMKV;

namespace WrynFramework.Tests.Storage;

public sealed class StoreTests : StorageTest
{
    [Fact]
    public void Every_type_comes_back_exactly_after_a_restart()
    {
        MMKV.SaveInt("int", int.MinValue);
        MMKV.SaveLong("long", long.MaxValue);
        MMKV.SaveFloat("float", 0.1f);
        MMKV.SaveDouble("double", 0.1);
        MMKV.SaveBool("bool", true);
        // Letters outside ASCII, quotes and a zero character: a store that ended strings at the
        // zero would cut this one.
        MMKV.SaveString("string", "wörter 麻雀 \"\0\"");
        MMKV.SaveString("gone", "x");
        MMKV.RemoveKey("gone");
        Restart();

        Assert.Equal(int.MinValue, MMKV.GetInt("int"));
        Assert.Equal(long.MaxValue, MMKV.GetLong("long"));
        Assert.Equal(0.1f, MMKV.GetFloat("float"));
        Assert.Equal(0.1, MMKV.GetDouble("double"));
        Assert.True(MMKV.GetBool("bool"));
        Assert.Equal("wörter 麻雀 \"\0\"", MMKV.GetString("string"));
        Assert.False(MMKV.HasKey("gone"));
        Assert.Equal("default", MMKV.GetString("gone", "default"));

        MMKV.CleanAll();
        Restart();
        Assert.False(MMKV.HasKey("int"));
    }

    [Fact]
    public void The_store_for_tools_loses_no_digit_either()
    {
        var store = new EditorMMKV();
        Assert.True(store.PutLong("long", long.MaxValue) && store.PutDouble("double", 0.1) && store.PutBool("bool", false) && store.PutFloat("float", 0.1f));
        Restart();
        // The defaults passed here differ from the stored values, so a lost entry can't pass for a
        // kept one; false, for instance, is read with the default true.
        Assert.Equal((long.MaxValue, 0.1, false, 0.1f), (store.GetLong("long", 0), store.GetDouble("double", 0), store.GetBool("bool", true), store.GetFloat("float", 0)));
        Assert.Equal((7L, 0.5, true, "x"), (store.GetLong("none", 7), store.GetDouble("none", 0.5), store.GetBool("none", true), store.GetString("none", "x")));
    }

    /// <summary>An imported save may hold a number under another type than its reader asks for.</summary>
    [Fact]
    public void Numbers_convert_where_nothing_is_lost()
    {
        MMKV.SaveInt("five", 5);
        MMKV.SaveDouble("half", 0.5);
        MMKV.SaveLong("big", long.MaxValue);
        Assert.Equal((5f, 5d, 5L), (MMKV.GetFloat("five"), MMKV.GetDouble("five"), MMKV.GetLong("five")));
        // 0.5 has no whole value and long.MaxValue is past the range of int, so both reads give
        // the default -1 rather than a rounded or cut number.
        Assert.Equal(-1, MMKV.GetInt("half", -1));
        Assert.Equal(-1, MMKV.GetInt("big", -1));
    }

    /// <summary>The first page says what the file is, the second leads to all others; one of the rest holds each entry, or a part of a long one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Whichever_sector_is_damaged_only_its_own_entries_are_lost(bool killed)
    {
        // An entry such as key200 takes about 109 bytes, 6 for the key and 103 for the value, so
        // at most 37 fit into 4096 bytes; 40 leaves a little room.
        const int sector = 4096, perSector = 40;
        for (var i = 0; i < 400; i++) MMKV.SaveString(i < 200 ? $"old{i}" : $"key{i}", $"{i}" + new string('x', 100));
        // In the killed case the log is taken over midway, so the removals and the last saves come
        // after that, and the files are copied with the store still open.
        if (killed) await MMKV.TakeOverLog();
        for (var i = 0; i < 200; i++) MMKV.RemoveKey($"old{i}");
        MMKV.SaveString("board", new('ä', 8000));
        MMKV.SaveLong("long", long.MinValue);
        MMKV.SaveInt("level", 65);
        MMKV.SaveDouble("half", -0.5);
        var whole = new[] { "save.db", "save.db-wal" }.Select(name => Path.Combine(Folder, name)).ToArray();
        if (!killed) PlayerFolder.Close();
        // What isn't disposed of would keep the file open behind its back.
        GC.Collect();
        // A log that is no longer there counts as empty.
        var bytes = whole.Select(file => File.Exists(file) ? File.ReadAllBytes(file) : []).ToArray();
        PlayerFolder.Close();

        var (salvaged, levels, boards) = (0, 0, 0);
        // At least one round is played, even if save.db is shorter than a sector.
        var sectors = Math.Max(bytes[0].Length / sector, 1);
        for (var damaged = 0; damaged < sectors; damaged++)
        {
            // Each round starts from the same copies. The pattern also catches files set aside in
            // the round before, which would otherwise be counted again below.
            foreach (var file in Directory.GetFiles(Folder, "save.db*")) File.Delete(file);
            for (var i = 0; i < 2; i++) File.WriteAllBytes(whole[i], bytes[i]);
            using (var file = File.OpenWrite(whole[0]))
            {
                // One sector is overwritten in place: round 2, for example, spoils bytes 8192 to
                // 12287.
                file.Position = damaged * sector;
                file.Write(Enumerable.Repeat((byte)0xA5, sector).ToArray());
            }
            PlayerFolder.Open(Folder);
            var left = Enumerable.Range(200, 200).Where(i => MMKV.HasKey($"key{i}")).ToList();
            Assert.InRange(left.Count, 200 - perSector, 200);
            Assert.All(left, i => Assert.StartsWith($"{i}x", MMKV.GetString($"key{i}")));
            if (MMKV.GetInt("level") == 65 && MMKV.GetLong("long") == long.MinValue && MMKV.GetDouble("half") == -0.5) levels++;
            if (MMKV.GetString("board") == new string('ä', 8000)) boards++;
            // Removed entries must not come back when the rest is rescued.
            Assert.False(MMKV.HasKey("old1"));
            if (Directory.GetFiles(Folder, "save.db.damaged-*").Length > 0) salvaged++;
            Restart();
            // The second opening finds just as many entries, so what was rescued has itself been
            // stored.
            Assert.Equal(left.Count, Enumerable.Range(200, 200).Count(i => MMKV.HasKey($"key{i}")));
            PlayerFolder.Close();
        }
        // The three short entries may sit in different sectors, so up to three rounds may cost one
        // of them.
        Assert.InRange(levels, sectors - 3, sectors);
        // 8000 times ä is 16000 bytes in UTF-8, nearly four sectors, and losing a part loses the
        // string, so it may fail in up to five rounds.
        Assert.InRange(boards, sectors - 5, sectors);
        // Without a round that set a damaged file aside, the loop would not have tested the rescue
        // at all.
        Assert.NotEqual(0, salvaged);
    }

    /// <summary>The new file was whole, but didn't yet stand in the damaged one's place.</summary>
    [Fact]
    public void A_kill_while_the_store_is_mended_loses_nothing()
    {
        MMKV.SaveInt("level", 65);
        PlayerFolder.Close();
        var file = Path.Combine(Folder, "save.db");
        File.Move(file, file + ".mended");
        File.WriteAllText(file, "damaged");
        // This log belongs to the damaged file and must not be applied to the mended one.
        File.WriteAllText(file + "-wal", "old");
        PlayerFolder.Open(Folder);
        Assert.Equal(65, MMKV.GetInt("level"));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_told_from_one_that_is_held()
    {
        File.WriteAllText(Path.Combine(Folder, "file"), "");
        Assert.ThrowsAny<IOException>(() => PlayerFolder.Open(Path.Combine(Folder, "file")));
        // A directory of this name stands where Open needs a file, which is told by an exception.
        Directory.CreateDirectory(Path.Combine(Folder, "probe"));
        Assert.Throws<UnauthorizedAccessException>(() => PlayerFolder.Open(Folder));
        Assert.False(PlayerFolder.IsOpen);
        Directory.Delete(Path.Combine(Folder, "probe"));
        // A held lock gives false instead of an exception, so a caller can tell the two cases
        // apart.
        using (File.Open(Path.Combine(Folder, "lock"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.False(PlayerFolder.Open(Folder));
        Assert.True(PlayerFolder.Open(Folder));
    }

    [Fact]
    public void A_store_that_cannot_open_says_so_and_the_game_plays_on_unsaved()
    {
        // Works only because save.db isn't made before the store is first used; the directory then
        // keeps the store from opening.
        Directory.CreateDirectory(Path.Combine(Folder, "save.db"));
        MMKV.SaveInt("level", 3);
        Assert.Equal(3, MMKV.GetInt("level"));
        Assert.Contains(Texts, text => text.StartsWith("MMKV Initialize Failed"));
        Assert.NotNull(MMKV.Failure);
    }

    [Fact]
    public void What_a_full_disk_refuses_is_written_when_there_is_room_again()
    {
        MMKV.SaveInt("level", 7);
        MMKV.SaveInt("gone", 1);
        using (new FullDisk(Folder))
        {
            MMKV.SaveInt("level", 10);
            MMKV.RemoveKey("gone");
            Assert.NotNull(MMKV.Failure);
        }
        // The next write that succeeds also brings in the refused ones: level becomes 10 and gone
        // is removed.
        MMKV.SaveInt("other", 1);
        Assert.Null(MMKV.Failure);
        Restart();
        Assert.Equal((10, false), (MMKV.GetInt("level"), MMKV.HasKey("gone")));
    }

    [Fact]
    public void What_a_frame_changes_is_kept_at_its_end()
    {
        var file = new FileInfo(Path.Combine(Folder, "save.db-wal"));
        using var stage = new Stage();
        // The first save opens the store, so that the log exists and has a length to compare with.
        MMKV.SaveInt("price", 1);
        var before = file.Length;
        MMKV.SaveInt("effect", 1);
        Assert.Equal(before, Now());
        stage.Step(0.1);
        var kept = Now();
        Assert.True(kept > before);
        stage.Step(0.1);
        Assert.Equal(kept, Now());

        // No frame follows.
        stage.SetPaused(true);
        MMKV.SaveInt("late", 1);
        // With the stage paused, no frame end writes the last change, so quitting has to.
        stage.Quit();
        Assert.True(Now() > kept);

        long Now()
        {
            // FileInfo keeps the length it read first, so it must be refreshed before each look.
            file.Refresh();
            return file.Length;
        }
    }

    [Fact]
    public async Task The_log_of_writes_can_be_taken_over_while_others_come()
    {
        var log = new FileInfo(Path.Combine(Folder, "save.db-wal"));
        // 300 strings of 12,000 characters come to 3.6 million, well past the million checked
        // next.
        for (var i = 0; i < 300; i++) MMKV.SaveString("board", new((char)('a' + i % 26), 12_000));
        Assert.True(log.Length > 1_000_000);
        var takenOver = MMKV.TakeOverLog();
        // These saves are made before the takeover is awaited, so they may overlap with it.
        for (var i = 0; i < 10; i++) MMKV.SaveInt($"{i}", i);
        await takenOver;
        log.Refresh();
        Assert.True(log.Length < 100_000);
        Restart();
        Assert.Equal((12_000, 9), (MMKV.GetString("board")!.Length, MMKV.GetInt("9")));
    }

    [Fact]
    public void No_write_that_returned_is_lost_by_a_kill() => KillRun.Run(kills: 3, seed: 1);
}
