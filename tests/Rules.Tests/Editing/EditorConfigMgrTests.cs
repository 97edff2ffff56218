/*
 * Exercises the level editor's loading, editing, saving, drafts, reverting and mending against a
 * real temporary folder. A second manager on the same folder and preferences stands for a
 * restarted editor, so what it sees must come from disk or from the shared settings. Levels lie in
 * GameEditor/Levels and unsaved work in drafts; a usable draft is taken before the file.
 */
using GameEditorScripts;
using GameScripts.Model;

namespace Tilewren.RulesTests;

public sealed class EditorConfigMgrTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();
    readonly Preferences _preferences = new();
    readonly EditorConfigMgr _editor;
    int _updates;

    public EditorConfigMgrTests()
    {
        _editor = new EditorConfigMgr(_folder.FullName, Path.Combine(_folder.FullName, "drafts"), _preferences);
        _editor.OnConfigUpdate += () => _updates++;
    }

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public async Task ANewLevelIsWrittenWhenItIsSavedAndComesBackAsItWas()
    {
        // Spaces, folder and the .json ending are cut from the name, while the dot in lake.v2
        // stays. No such file exists, so a new level begins as unsaved, and nothing is written
        // yet.
        await _editor.LoadLevel(" sub/lake.v2_12.json ");
        Assert.Equal(("lake.v2_12", 12, true), (_editor.CurrentFileName, _editor.Config!.level, _editor.IsDirty));
        Assert.False(File.Exists(_editor.GetLevelFilePath()));

        _editor.UpdateTier(0, [new(0, 0), new(0, 2)]);
        _editor.UpdateCount(2);
        _editor.UpdateSeed(5, new EditorSeed { seed = 123, color = 1, groups = new([new(0, 1)]), ids = [0, 0], types = [0, 1] });
        // Results wait under the seed's number, not its slot. Only 123 belongs to a seed of this
        // level, so the save keeps that one and drops 999.
        _editor.SetPendingSimulateInfo(123, new SimulateInfo { count = 7 });
        _editor.SetPendingSimulateInfo(999, new SimulateInfo());
        _editor.SaveLevel();
        Assert.False(_editor.IsDirty);

        var next = new EditorConfigMgr(_folder.FullName, Path.Combine(_folder.FullName, "drafts"), _preferences);
        await next.LoadLastOrDefaultLevel();
        Assert.Equal(LevelJson.Write(_editor.Config), LevelJson.Write(next.Config));
        Assert.Equal((1, 7), (next.Config!.layersCount, Assert.Single(next.Config.simulates!).Value.count));
    }

    [Fact]
    public async Task UnsavedWorkWaitsUntilItsLevelIsOpenedAgain()
    {
        Write("a", LevelJson.Write(Layouts.Blocks(4)));
        Write("b", LevelJson.Write(Layouts.Blocks(2)));
        await _editor.LoadLevel("a");
        _editor.UpdateTier(1, [new(0, 0), new(0, 2)]);
        _editor.UpdateCount(6);
        await _editor.LoadLevel("b");
        Assert.False(_editor.HasUnsavedWork);

        var next = new EditorConfigMgr(_folder.FullName, Path.Combine(_folder.FullName, "drafts"), _preferences);
        await next.LoadLevel("a");
        Assert.Equal((6, true), (next.Config!.count, next.IsDirty));
        // Saving under another name moves the work to c and ends the draft of a, which then reads
        // as its four tiles again.
        next.SaveLevelAs("c");
        await next.LoadLevel("a");
        Assert.Equal((4, false), (next.Config.count, next.IsDirty));

        next.UpdateTier(0, [new(0, 0), new(0, 2)]);
        next.UpdateCount(2);
        // Revert swaps rather than discards: the first call goes back to the four tiles on file,
        // the second brings back the two just drawn.
        await next.Revert();
        Assert.Equal((4, false), (next.Config.count, next.IsDirty));
        await next.Revert();
        Assert.Equal((2, true), (next.Config.count, next.IsDirty));
    }

    /// <summary>The power may go after any step of saving; here the last one can't be taken.</summary>
    [Fact]
    public async Task ASaveThatEndsHalfWayLosesNothing()
    {
        await _editor.LoadLevel("a");
        _editor.UpdateTier(0, [new(0, 0), new(0, 2)]);
        _editor.UpdateCount(2);
        _editor.KeepDraft();
        // A folder in the place of the level file makes the write to that path fail. A new manager
        // must still find the two tiles, even when it reverts.
        Directory.CreateDirectory(_editor.GetLevelFilePath());
        Assert.ThrowsAny<Exception>(_editor.SaveLevel);

        var next = new EditorConfigMgr(_folder.FullName, Path.Combine(_folder.FullName, "drafts"), _preferences);
        await next.LoadLevel("a");
        await next.Revert();
        Assert.Equal(2, next.Config!.count);
    }

    [Fact]
    public async Task AnEmptyDraftHidesNothing()
    {
        Write("a", LevelJson.Write(Layouts.Blocks(4)));
        File.WriteAllText(Path.Combine(_folder.CreateSubdirectory("drafts").FullName, "a.json"), "");
        await _editor.LoadLevel("a");
        Assert.Equal((4, false), (_editor.Config!.count, _editor.IsDirty));
    }

    [Fact]
    public async Task AFileThatCannotBeReadIsNotOverwrittenWithAnotherLevel()
    {
        Write("broken", "{ oops");
        // Four thousand tiles keep the load busy long enough to look at the state in between: the
        // old level must be gone at once, or a save now could write fine into long.
        Write("long", LevelJson.Write(Layouts.Blocks(4000)));
        await _editor.LoadLevel("fine");
        var fine = _editor.Config;
        var loading = _editor.LoadLevel("long");
        Assert.NotSame(fine, _editor.Config);
        await loading;

        await Assert.ThrowsAnyAsync<Exception>(() => _editor.LoadLevel("broken"));
        // The path already names the broken file, but no level is loaded, so saving has to refuse.
        Assert.Throws<InvalidOperationException>(_editor.SaveLevel);
        Assert.Equal("{ oops", File.ReadAllText(_editor.GetLevelFilePath()));
    }

    [Theory]
    [InlineData("""{"layers":{"0":null}}""")]
    [InlineData("""{"layers":{"0":{"items":[null]}}}""")]
    [InlineData("""{"layers":{},"seeds":{"0":null}}""")]
    public async Task ALevelWithHolesIsDamaged(string text)
    {
        Write("broken", text);
        await Assert.ThrowsAsync<InvalidDataException>(() => _editor.LoadLevel("broken"));
    }

    [Fact]
    public async Task OnlyTheLastLevelAskedForBecomesTheCurrentOne()
    {
        Write("long", LevelJson.Write(Layouts.Blocks(4000)));
        Write("short", LevelJson.Write(Layouts.Blocks(2)));
        // The long load starts first, but the later request wins: its two tiles stay, and the
        // dropped load raises no update.
        await Task.WhenAll(_editor.LoadLevel("long"), _editor.LoadLevel("short"));
        Assert.Equal((2, 1), (_editor.Config!.count, _updates));
    }

    [Fact]
    public async Task ALoadedLevelIsMended()
    {
        // Level a has its tiles in reverse, a seed with two pairs but no ids, and a result for 6,
        // which no seed has. Loading sorts the tiles, deals the ids, drops the result and marks
        // the level as changed.
        var level = Layouts.Blocks(4);
        level.layers![0].items!.Reverse();
        level.seeds = new([new(2, new EditorSeed { seed = 5, groups = new([new(0, 2)]) })]);
        level.simulates = new([new(5, new()), new(6, new())]);
        Write("a", LevelJson.Write(level));
        // Level b counts 3 tiles where 4 lie and starts at layer 3. Count and layer numbers are
        // put right, but its seeds and results go.
        level.count = 3;
        level.layers = new() { [3] = level.layers[0] };
        Write("b", LevelJson.Write(level));

        await _editor.LoadLevel("a");
        Assert.Equal([0, 2, 4, 6], _editor.Config!.layers![0].items!.Select(item => item.y));
        Assert.Equal([0, 0, 0, 0], _editor.Config.seeds![2].ids!);
        Assert.Equal([5], _editor.Config.simulates!.Keys);
        Assert.True(_editor.IsDirty);

        await _editor.LoadLevel("b");
        Assert.Equal((4, 0, 0), (_editor.Config!.count, _editor.Config.seeds!.Count, _editor.Config.simulates!.Count));
        Assert.Equal([0], _editor.Config.layers!.Keys);
    }

    [Fact]
    public async Task SeedsKeepTheOrderTheyAreGiven()
    {
        await _editor.LoadLevel("a");
        foreach (var slot in (int[])[0, 1, 2])
            _editor.UpdateSeed(slot, new EditorSeed { seed = slot + 10 });
        _editor.RemoveSeed(0);
        // A plain Dictionary reuses the place of a removed key, so slot 3 would come out first; a
        // new seed has to go to the end.
        _editor.UpdateSeed(3, new EditorSeed { seed = 13 });
        Assert.Equal([1, 2, 3], _editor.Config!.seeds!.Keys);
        _editor.UpdateSeedIndex([3, 1]);
        Assert.Equal([3, 1], _editor.Config.seeds.Keys);
    }

    [Fact]
    public async Task ASeedForOtherColoursIsDealtAgain()
    {
        Write("a", LevelJson.Write(Layouts.Blocks(8)));
        await _editor.LoadLevel("a");
        // The level has 8 / 2 = 4 colours, yet this seed puts four pairs on colour 0. The first
        // call deals it again; the second finds that it fits and keeps the same list.
        var seed = new EditorSeed { seed = 4, groups = new([new(0, 4)]), ids = [0, 0, 0, 0, 0, 0, 0, 0] };
        _editor.UpdateGroups(seed);
        Assert.Equal(4, seed.ids!.Distinct().Count());
        var ids = seed.ids;
        _editor.UpdateGroups(seed);
        Assert.Same(ids, seed.ids);
    }

    [Fact]
    public async Task ADrawnLayoutReplacesTheLevelsOwn()
    {
        Write("a", LevelJson.Write(Layouts.Blocks(4)));
        await _editor.LoadLevel("a");
        _editor.UpdateSeed(0, new EditorSeed { seed = 7 });
        // The drawing's x is the column and its y the row, so x 3, y 5 becomes 5,3. The tile at z
        // -1 is dropped, the empty layer 1 stays, and the old seed goes with the old tiles.
        _editor.ApplyImportedLayout(LevelJson.Read<LayerLayout>("""{"id":"x","data":[{"x":3,"y":5,"z":2,"id":1},{"x":1,"y":5,"z":0},{"x":1,"y":0,"z":0},{"x":0,"y":0,"z":-1}]}""")!);
        var level = _editor.Config!;
        Assert.Equal((3, 0, 2), (level.count, level.seeds!.Count, _updates));
        Assert.Equal(["0,1 5,1", "", "5,3"], level.layers!.Values.Select(layer => string.Join(' ', layer.items!.Select(item => $"{item.x},{item.y}"))));
    }

    [Theory]
    [InlineData("editor_tile_1", 1)]
    [InlineData("tile_", -1)]
    [InlineData("tile7", -1)]
    [InlineData("tile_x", -1)]
    public void TheLevelNumberFollowsTheLastUnderscore(string name, int number) => Assert.Equal(number, EditorConfigMgr.ExtractLevelNumber(name));

    [Fact]
    public void StoredBoundsThatContradictEachOtherCountAsNone()
    {
        // The stored deadlock bounds become 10 and 5. With the minimum above the maximum, both
        // fall back to 0 and 100, while the other bounds keep their values.
        _editor.UpdateSeedFilterRange(new SeedFilter(10, 60, 0, 1, 2, 9));
        _preferences.SetInt("seed_deadlock_max", 5);
        _editor.InitStepCount();
        Assert.Equal(new SeedFilter(0, 100, 0, 1, 2, 9), _editor.SeedFilter);
    }

    void Write(string name, string text)
    {
        var folder = _folder.CreateSubdirectory(Path.Combine("GameEditor", "Levels"));
        File.WriteAllText(Path.Combine(folder.FullName, name + ".json"), text);
    }
}
