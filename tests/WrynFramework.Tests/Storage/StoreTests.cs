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

    /// <summary>An imported save may hold a number under another type than its reader asks for.</summary>
    [Fact]
    public void Numbers_convert_where_nothing_is_lost()
    {
        MMKV.SaveInt("five", 5);
        MMKV.SaveDouble("half", 0.5);
        MMKV.SaveLong("big", long.MaxValue);
        Assert.Equal((5f, 5d, 5L), (MMKV.GetFloat("five"), MMKV.GetDouble("five"), MMKV.GetLong("five")));
        Assert.Equal(-1, MMKV.GetInt("half", -1));
        Assert.Equal(-1, MMKV.GetInt("big", -1));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void A_damaged_store_is_set_aside_and_the_game_starts_afresh(int at)
    {
        for (var i = 0; i < 100; i++) MMKV.SaveString($"key{i}", new('x', 100));
        // What isn't disposed of would now keep the file open behind its back.
        GC.Collect();
        PlayerFolder.Close();
        using (var file = File.OpenWrite(Path.Combine(Folder, "save.db")))
        {
            file.Position = at;
            file.Write(Enumerable.Repeat((byte)0xA5, 4096).ToArray());
        }
        PlayerFolder.Open(Folder);

        Assert.False(MMKV.HasKey("key1"));
        Assert.Contains(Texts, text => text.Contains("damaged"));
        Assert.Single(Directory.GetFiles(Folder, "save.db.damaged-*"));
        MMKV.SaveInt("level", 2);
        Restart();
        Assert.Equal(2, MMKV.GetInt("level"));
    }

    [Fact]
    public void A_store_that_cannot_open_says_so_and_the_game_plays_on_unsaved()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "save.db"));
        MMKV.SaveInt("level", 3);
        Assert.Equal(3, MMKV.GetInt("level"));
        Assert.Contains(Texts, text => text.StartsWith("MMKV Initialize Failed"));
    }

    [Fact]
    public async Task The_log_of_writes_can_be_taken_over_while_others_come()
    {
        var log = new FileInfo(Path.Combine(Folder, "save.db-wal"));
        for (var i = 0; i < 300; i++) MMKV.SaveString("board", new((char)('a' + i % 26), 12_000));
        Assert.True(log.Length > 1_000_000);
        var takenOver = MMKV.TakeOverLog();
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
