/*
 * Drives the level editor through its buttons, fields and board, and checks the open level, its
 * messages and the files. Each test begins with level "a" of 8 tiles open, "b" of 12 beside it and
 * an unreadable "c". EditorHand types and draws, and its Work lets the editor finish what it has
 * begun; tests about late results leave that call out on purpose.
 */
using GameEditorScripts;
using GameScripts.Model;
using MainGame;
using Tilewren.Content;
using Tilewren.Playtest;
using Tilewren.Rules;
using Tilewren.Testing;

namespace Tilewren.Tests.Editor;

public sealed class LevelEditorTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("levels");
    readonly Player _player;
    readonly EditorHand _hand;

    public LevelEditorTests()
    {
        // Tiles lie four to a row and two units apart, so tile 5 is at row 2, column 2. Half as
        // many colours as tiles gives each colour one pair.
        Write("a", 8);
        Write("b", 12);
        File.WriteAllText(PathOf("c"), "{ oops");
        // The files have to be there before the editor is opened on the folder.
        _player = new(() => LevelEditor.Open(_folder.FullName));
        _hand = new(_player);
        _hand.Work();
    }

    static EditorConfigMgr Levels => LevelEditor.Levels;

    public void Dispose()
    {
        _player.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void ASearchMovesOnFromASavedLevelAndLeavesUnsavedWorkAlone()
    {
        _hand.Type("+SearchInput", "b");
        _hand.Work();
        Assert.Equal("b", Levels.CurrentFileName);
        _player.Tap("tier 0");
        // The stroke lies below the rows of the level and adds two tiles, 12 + 2 = 14. They aren't
        // saved, so the next search must not leave "b".
        _hand.Stroke(new(10, 0), new(10, 2));
        _hand.Type("+SearchInput", "a");
        _hand.Work();
        Assert.Equal(("b", 14), (Levels.CurrentFileName, Levels.Config!.count));
    }

    [Fact]
    public void ATypedNameBeginsANewLevel()
    {
        _hand.Type("+level", "pond_3");
        _player.Tap("+skip");
        _hand.Work();
        // The level's number is taken from the end of the typed name.
        Assert.Equal(("pond_3", 3, 0), (Levels.CurrentFileName, Levels.Config!.level, Levels.Config.count));
        // A new level has no file until it is saved.
        Assert.False(File.Exists(PathOf("pond_3")));
    }

    [Fact]
    public void AFileThatCannotBeReadIsLeftAsItIs()
    {
        _hand.Type("+level", "c");
        _player.Tap("+skip");
        _player.Until(() => _player.Shown("toast/back") is not null, 10);
        _player.Text("+count", "关卡无法读取: c.json");
        _player.Tap("tier +");
        _hand.Stroke(new(4, 4), new(4, 8));
        // With no level loaded there is nothing to draw on, so the stroke leaves no tile.
        Assert.Empty(_player.Stage.Root.GetBelow<EditorTile>());
        _player.Tap("+saveLevelBtn");
        _player.Frames(2);
        _player.Text("toast", "关卡尚未加载");
        // Saving was refused; writing an empty level here would destroy what the author could
        // still repair by hand.
        Assert.Equal("{ oops", File.ReadAllText(PathOf("c")));
    }

    [Fact]
    public void AColouringThatIsReadyWhenItsLevelIsGoneIsDropped()
    {
        // There is no Work after this tap, so the colouring is still being made when the level
        // changes.
        _player.Tap("seed +");
        _hand.Type("+level", "b");
        _player.Tap("+skip");
        _hand.Work();
        // Gives the late colouring time to arrive, or the check for no seeds would prove nothing.
        _player.Wait(1);
        Assert.Equal("b", Levels.CurrentFileName);
        Assert.Empty(Levels.Config!.seeds!);

        // Nor does it come to a layout that was changed meanwhile.
        _player.Tap("tier 0");
        _player.Tap("seed +");
        _hand.Stroke(new(10, 0), new(10, 2));
        _hand.Work();
        _player.Wait(1);
        Assert.Empty(Levels.Config.seeds!);
    }

    [Fact]
    public void AResultBelongsToTheColouringThatWasPlayed()
    {
        // Two colourings are needed, so that the selection can move while the first is being
        // played.
        for (var i = 0; i < 2; i++)
        {
            _player.Tap("seed +");
            _hand.Work();
            _player.Wait(0.5);
        }
        // Results that are already waiting would make Assert.Single fail below.
        Levels.ClearPendingSimulateResults();
        var seeds = Levels.Config!.seeds!;
        _player.Tap("seed 0");
        _player.Tap("+simulate");
        // Selected before the simulation is done: its 500 games must still be filed under the seed
        // they were played with.
        _player.Tap("seed 1");
        _hand.Work();
        Assert.Equal((seeds[0].seed, 500), (Assert.Single(Levels.PendingSimulateInfos).Key, Levels.PendingSimulateInfos[seeds[0].seed].count));
    }

    [Fact]
    public void SquaresAreSortedByDragging()
    {
        for (var i = 0; i < 3; i++)
        {
            _player.Tap("seed +");
            _hand.Work();
            _player.Wait(0.5);
        }
        _player.Drag(Middle("seed 2"), Middle("seed 0"), 0.3);
        // The squares keep their keys and only change their order: the third is now before the
        // first.
        Assert.Equal([2, 0, 1], Levels.Config!.seeds!.Keys);
        // The plus button isn't a place in the row, so a drop on it changes nothing.
        _player.Drag(Middle("seed 1"), Middle("seed +"), 0.3);
        Assert.Equal([2, 0, 1], Levels.Config.seeds.Keys);

        System.Numerics.Vector2 Middle(string name) => _player.Shown(name)!.ToWorld(default);
    }

    [Fact]
    public void AnImportedLayoutGoesOnWhereItWasLeft()
    {
        var layouts = _folder.CreateSubdirectory("GameEditor/Layers").FullName;
        // The dot in "pond.small" checks that only the .json ending is taken off a name.
        foreach (var name in (string[])["pond", "pond.small", "a"])
            File.WriteAllText(Path.Combine(layouts, name + ".json"), """{"id":"x","data":[{"x":0,"y":4,"z":0},{"x":2,"y":4,"z":0}]}""");
        _player.Tap("+importAllLayersBtn");
        // "a" is a level already.
        Assert.Equal(("pond", 2), (Levels.CurrentFileName, Levels.Config!.count));
        // The axes are exchanged on import: x 2, y 4 in the layout becomes x 4, y 2 in the level.
        Assert.Equal((4, 2), (Levels.Config.layers![0].items![1].x, Levels.Config.layers[0].items![1].y));

        _player.Tap("tier 0");
        _hand.Stroke(new(10, 0), new(10, 2));
        _player.Tap("+nextLevel");
        _hand.Work();
        Assert.Equal(("pond.small", 2), (Levels.CurrentFileName, Levels.Config.count));
        _player.Tap("+lastLevel");
        _hand.Work();
        // The two tiles drawn before leaving are still there, 2 + 2 = 4, although nothing was
        // saved.
        Assert.Equal(("pond", 4), (Levels.CurrentFileName, Levels.Config!.count));
    }

    [Fact]
    public void ALayoutIsShiftedAsAWholeOrNotAtAll()
    {
        _player.Tap("+editorDirection/+showBtn");
        _player.Tap("+downBtn");
        _player.Tap("+upBtn");
        _player.Tap("+upBtn");
        _player.Frames(2);
        _player.Text("toast", "无法向上移动，已到达边界");
        // Here x is the row. One step down and one up lead back to rows 0 and 2; the second step
        // up would put the first row at -1, so none of the tiles move.
        Assert.Equal([0, 0, 0, 0, 2, 2, 2, 2], Levels.Config!.layers![0].items!.Select(item => item.x));
        _player.Tap("+downBtn");
        Assert.Equal([1, 1, 1, 1, 3, 3, 3, 3], Levels.Config.layers[0].items!.Select(item => item.x));
    }

    [Fact]
    public void AGameThatIsBegunAnewKeepsNoTilesOfTheOld()
    {
        _player.Tap("seed +");
        _hand.Work();
        _player.Wait(0.5);
        _player.Tap("+play");
        _player.Tap("+reset");
        // The solver is started and the game reset right after it, so tiles may still be on their
        // way when the new ones are laid.
        _player.Tap("+solve");
        _player.Tap("+reset");
        _player.Wait(1);
        // Level "a" has 8 tiles; more would be left over from a game before.
        Assert.Equal(8, _player.Stage.Root.GetBelow<EditorGameCard>().Count);
        // What is played doesn't touch the level.
        _player.Tap("+shuffle");
        _player.Tap("+back");
        // Playing gives colours to the cards of the game, while the items of the level keep group
        // 0.
        Assert.All(Levels.Config!.layers![0].items!, item => Assert.Equal(0, item.group));
    }

    [Fact]
    public void ASavedLevelIsOneOfTheGame()
    {
        _player.Tap("seed +");
        _hand.Work();
        _player.Wait(0.5);
        _player.Tap("+saveLevelBtn");
        var saved = Levels.Config!;

        // Takes the saved file through the same steps as a released level: the converter encrypts
        // it and the game's own reader opens it again.
        var file = new Converter(Constants.LevelCryptoKey).Convert("GameEditor/Levels/a.json", File.ReadAllBytes(PathOf("a")));
        var level = GameScripts.Core.Utilities.LevelUtilities.DecryptLevelData(file)!;
        Assert.Equal(saved.layers![0].items!.Select(item => (item.x, item.y)), level.layers![0].Select(tile => (tile.x, tile.y)));
        var seed = Assert.Single(level.seeds!);
        Assert.Equal(saved.seeds![0].ids, seed.ids);
        // Results are kept apart from the colourings in the editor, under the seed's number, and
        // come together in the converted level.
        Assert.Equal(saved.simulates![seed.seed].initialRemovablePairs, seed.initialRemovablePairs);
    }

    /// <summary>
    /// CreateSubdirectory also returns a folder that already exists, so this works before the first
    /// file is written and after.
    /// </summary>
    string PathOf(string name) => Path.Combine(_folder.CreateSubdirectory("GameEditor/Levels").FullName, name + ".json");

    /// <summary>A level of rows of four, every colour on one pair.</summary>
    void Write(string name, int tiles) => File.WriteAllText(PathOf(name), LevelJson.Write(new EditorLevelConfig
    {
        count = tiles,
        colors = tiles / 2,
        layers = TileEditorUtil.GetLayers(Enumerable.Range(0, tiles).Select(i => new Cell(0, i / 4 * 2, i % 4 * 2))),
    }));
}
