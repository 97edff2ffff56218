/*
 * Runs 400 random actions in the level editor for each seed and compares the editor and its files
 * with a model after each one. Act chooses the action, EditorHand lets the editor finish, and
 * Check compares the outcome with _left and with the files as they were before. Watch records the
 * level at the end of each frame, which tells what a kill may bring back. Hear counts the errors,
 * to prove that writing was really refused now and then.
 */
using Anvil;
using GameEditorScripts;
using GameScripts.Model;
using Tilewren.Playtest;
using Tilewren.Testing;

namespace Tilewren.Tests.Editor;

/// <summary>
/// Somebody draws, types, switches, plays and saves without a plan, while the disk can't be written half of the time. Every level
/// must be found as it was left.
/// </summary>
public sealed class ImpatientAuthorTests : IDisposable
{
    const int Steps = 400;

    static readonly string[] Names = ["lv_A_001", "lv_A_002", "lv_A_003", "lv_B_001"];
    static readonly string[] Fields =
        ["+level", "+colorType", "+SearchInput", "+countInput1", "+layerInput2", "+totalBackTileCountInput", "deadlock/from", "danger/from", "danger/to", "pairs/to"];
    /// <summary>
    /// Besides valid names and numbers there are texts a parser may trip over: 1e39 is beyond a
    /// float, 99999999999 beyond an int, and 2,5 has a comma.
    /// </summary>
    static readonly string[] Texts = ["", "", "x", "-3", "0", "4", "1e39", "nan", "2.50", "2,5", "99999999999", "lv_A", .. Names];
    /// <summary>
    /// Pick draws evenly, so a button listed three times is tried three times as often.
    /// </summary>
    static readonly string[] Buttons =
    [
        "+nextLevel", "+nextLevel", "+nextLevel", "+lastLevel", "+lastLevel", "+lastLevel", "+skip", "+saveLevelBtn", "+saveLevelBtn", "+revertBtn",
        "seed +", "seed +", "seed 0", "+updateColor", "seeds/Node/+refresh", "seeds/Node/+del", "+play", "+play", "+back", "+back", "+solve", "+shuffle",
        "tier +", "tier 0", "tier 1", "tiers/Node/+del", "+all", "+bottom", "back/Node/+refresh", "+simulateTest", "+showBtn", "+upBtn", "+rightBtn",
    ];

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("levels");
    /// <summary>How each level was left.</summary>
    readonly Dictionary<string, string> _left = [];
    /// <summary>All that was ever drawn, and what is being drawn now.</summary>
    readonly HashSet<string> _drawn = [], _drawing = [];
    int _refusals;

    public ImpatientAuthorTests()
    {
        // Journal.Written is static and would go on calling this object after the test; Dispose
        // takes the handler off again.
        Journal.Written += Hear;
        var levels = _folder.CreateSubdirectory("GameEditor/Levels").FullName;
        foreach (var name in Names) File.WriteAllText(Path.Combine(levels, name + ".json"), Empty(name));
    }

    static EditorConfigMgr Levels => LevelEditor.Levels;

    public void Dispose()
    {
        Journal.Written -= Hear;
        _folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void FindsEveryLevelAsItWasLeft(int seed)
    {
        // The seed decides the actions and is given to the player too, so a failing run can be
        // repeated.
        var random = new Random(seed);
        using var player = new Player(() => LevelEditor.Open(_folder.FullName), seed: seed);
        var drafts = Directory.CreateDirectory(Path.Combine(player.DataFolder, "drafts"));
        player.FrameEnded += Watch;
        var hand = new EditorHand(player);
        hand.Work();
        for (var step = 0; step < Steps; step++)
        {
            // Both are taken before the action, because Check needs the level that was left and
            // the files that had to stay as they were.
            var (name, files) = (Levels.CurrentFileName!, Files());
            var action = Act();
            hand.Work();
            TestContext.Current.TestOutputHelper?.WriteLine($"{action}: {name} -> {Levels.CurrentFileName}, {Levels.Config!.count} tiles");
            Check(action, name, files);
        }
        // Fewer than 3 errors would mean that the blocked folders were hardly ever written to, and
        // the run would prove little.
        Assert.InRange(_refusals, 3, Steps);

        string Act()
        {
            // Out of ten draws three are strokes, one types, one blocks or frees folders, one
            // waits or, one time in four, kills the player, and four press a button. When the
            // board or the field isn't shown, the draw falls through to a button.
            switch (random.Next(10))
            {
                case < 3 when player.Shown("+board/content") is not null:
                    hand.Stroke(new(random.Next(16), random.Next(16)), new(random.Next(16), random.Next(16)));
                    return "stroke";
                case 3 when player.Shown(Pick(Fields)) is { } field:
                    hand.Type(field.Path, Pick(Texts));
                    return "type";
                case 4:
                    // Each folder is tossed for separately, so a level may be writable while its
                    // draft isn't, or the other way round.
                    Block(Levels.LevelsFolder, random.Next(2) == 0);
                    foreach (var folder in drafts.GetDirectories()) Block(folder.FullName, random.Next(2) == 0);
                    return "block";
                case 5 when random.Next(4) == 0:
                    player.Kill();
                    return "kill";
                case 5:
                    player.Wait(3);
                    return "wait";
                default:
                    var button = Pick(Buttons);
                    // The name is returned even if the button wasn't there to be tapped, so Check
                    // can't take it as proof that something happened.
                    if (player.Shown(button) is not null) player.Tap(button);
                    return button;
            }
        }

        string Pick(string[] of) => of[random.Next(of.Length)];
    }

    /// <summary>
    /// A save that reached the disk changes what is expected of that one file. After a kill or a
    /// revert the level may be any state drawn in earlier steps, or the file's. After a change of
    /// level it must be as it was left, or else as its file says, or empty if there is no file.
    /// Otherwise the action was free to alter the level.
    /// </summary>
    void Check(string action, string before, Dictionary<string, string> files)
    {
        var (name, now) = (Levels.CurrentFileName!, Describe(Levels.Config!));
        var saved = Files();
        // A press may have been refused or found no button, so a save counts only if the file now
        // holds what the editor shows.
        if (action == "+saveLevelBtn" && saved.GetValueOrDefault(name) == now)
        {
            // What was drawn in the old level belongs to the new one.
            if (name != before) _left.Remove(before);
            files[name] = now;
        }
        // After a power cut some of it may be gone.
        else if (action is "kill" or "+revertBtn") Assert.Contains(now, _drawn.Append(saved.GetValueOrDefault(name, Empty(name))));
        else if (name != before) Assert.Equal(_left.GetValueOrDefault(name, saved.GetValueOrDefault(name, Empty(name))), now);
        // The other files must not have changed, whatever the action was.
        Assert.Equal(files, saved);
        _left[name] = now;
        // Added only after the comparison: Watch has already seen what came back after a kill, and
        // with that in _drawn the check above could not fail.
        _drawn.UnionWith(_drawing);
        _drawing.Clear();
    }

    void Watch()
    {
        // There may be no level at the end of a frame, for example while one is being loaded.
        if (Levels.Config is { } level) _drawing.Add(Describe(level));
    }

    void Hear(JournalLevel level, string text)
    {
        if (level == JournalLevel.Error) _refusals++;
    }

    /// <summary>A folder stands where each file is first written: there not even the system's owner can write.</summary>
    static void Block(string folder, bool block)
    {
        foreach (var path in Names.Select(name => Path.Combine(folder, name + ".json.new")))
        {
            // What stands there is cleared first, be it a folder from an earlier block or a file
            // left by an unfinished write. File.Delete does nothing if the file is missing.
            if (Directory.Exists(path)) Directory.Delete(path);
            else File.Delete(path);
            if (block) Directory.CreateDirectory(path);
        }
    }

    /// <summary>
    /// Files are read and described again, so that layout and results don't count as differences.
    /// </summary>
    Dictionary<string, string> Files() => EditorConfigMgr.ListFiles(Levels.LevelsFolder)
        .ToDictionary(path => Path.GetFileNameWithoutExtension(path), path => Describe(LevelJson.Read<EditorLevelConfig>(File.ReadAllText(path))!));

    /// <summary>
    /// Also what the editor is expected to show for a level that has no file.
    /// </summary>
    static string Empty(string name) => Describe(new() { level = EditorConfigMgr.ExtractLevelNumber(name), colors = 1, seeds = [], layers = new() { [0] = new(0, []) } });

    /// <summary>A level without its results.</summary>
    static string Describe(EditorLevelConfig level)
    {
        // Works on a copy, since clearing the results in place would change the level that is open
        // in the editor.
        var copy = level.Copy();
        (copy.simulates, copy.layersCount) = ([], 0);
        return LevelJson.Write(copy);
    }
}
