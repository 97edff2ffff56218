using System.Numerics;
using Anvil;
using GameEditorScripts;
using GameScripts.App;
using GameScripts.Core.Enums;
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using SdkAdapter;
using SkiaSharp;
using Tilewren.Playtest;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>
/// Somebody touches whatever is on the screen, faster than it moves and two things at once, drags it about, minimises and
/// resizes the window and pulls the plug. Nothing may throw, and afterwards a calm player must be able to go on.
/// RESTLESS_PLAYERS=100 lets more of them play, RESTLESS_SEED=n the same one again.
/// </summary>
public sealed class RestlessPlayerTests
{
    const int Touches = 800;

    /// <summary>The buttons that lead on from each screen, the one to try first before the others.</summary>
    static readonly string[] WaysOn =
    [
        "AdCardPanel/+Card/+Close", "+GotIt", "DailySignPanel/GameArea/+btn", "buttons/collect", "Content/+Close", "+Continue",
        "Content/+Next", "HomePanel/GameArea/+Play",
    ];

    static readonly SKSizeI[] WindowSizes = [new(540, 960), new(300, 900), new(1024, 768), new(1600, 900), new(3440, 1440)];

    static int Setting(string name, int otherwise) => int.TryParse(Environment.GetEnvironmentVariable(name), out var value) ? value : otherwise;

    [Fact]
    public void Nothing_that_is_touched_at_random_breaks_the_game() => ForAll((random, seed) =>
    {
        using var player = new Player(TilewrenGame.Open, seed: seed, language: "en");
        player.Until("GamePanel", 10);
        if (seed % 2 == 0)
        {
            // Who has come far and owns nothing meets all advertisements.
            new LevelPlayer(player).GoTo(random.Next(1, 111));
            AnalyseData.S.passLevelCount = 20;
            GameAdMgr.S.removeAd = false;
            UserMgr.S.ClearAllProps();
        }
        var trials = Trials(random);
        Touch(player, random, () =>
        {
            // Another start knows nothing of them.
            foreach (var (question, answer) in trials) GameVersionMgr.S.Trials[question] = answer;
            EndLevel(random.Next(3) == 0 ? GameEvent.DebugFailedLevel : GameEvent.DebugPassLevel);
        });
        if (UIMgr.S.FindOpenPanelInstance<CoveringPanel>() is null) Assert.Equal(1, player.Stage.Clock.Scale);
        GoOn(player);
    });

    [Fact]
    public void Nothing_that_is_touched_at_random_breaks_the_level_editor() => ForAll((random, seed) =>
    {
        using var player = new Player(() => LevelEditor.Open(Stage.Current.Host.DataFolder), seed: seed);
        // Something to choose from.
        foreach (var name in (string[])["one", "two", "three"])
        {
            LevelEditor.Levels.UpdateTier(0, [.. Enumerable.Range(0, 12).Select(i => new EditorLayerItem(i / 4 * 2, i % 4 * 2))]);
            LevelEditor.Levels.UpdateCount(12);
            LevelEditor.Levels.UpdateColorTypes(6, 0);
            LevelEditor.Levels.SaveLevelAs(name);
        }
        LevelEditor.Levels.RaiseConfigUpdate();
        Touch(player, random);
    });

    static void ForAll(Action<Random, int> play)
    {
        var first = Setting("RESTLESS_SEED", 1);
        for (var seed = first; seed < first + Setting("RESTLESS_PLAYERS", 2); seed++)
            try
            {
                play(new(seed), seed);
            }
            catch (CheckFailed failure)
            {
                Assert.Fail($"seed {seed}: {failure.Message}");
            }
            finally
            {
                PlayerFolder.Close();
            }
    }

    /// <summary>Some of the variants that the game can have.</summary>
    static Dictionary<string, int> Trials(Random random) => typeof(GameVersionMgr).GetMethods()
        .Where(method => method.GetParameters().Length == 0 && (method.ReturnType == typeof(bool) || method.Name.EndsWith("Group", StringComparison.Ordinal)))
        .Where(_ => random.Next(6) == 0)
        .ToDictionary(method => method.Name, method => method.ReturnType == typeof(bool) ? 1 : random.Next(1, 4));

    /// <summary>Hardly anybody wins by touching at random, and the screens after a level want to be touched, too. Lessons can't be lost.</summary>
    static void EndLevel(GameEvent how)
    {
        if (UIMgr.S.FindPanel<GamePanel>() is { gameState: GameState.Gaming } && !LevelMgr.S.IsGuideLevel()) EnumEventSystem.S.Send(how);
    }

    /// <summary>Follows the buttons until a level can be played.</summary>
    static void GoOn(Player player)
    {
        foreach (var booster in (ReadOnlySpan<RewardType>)[RewardType.Shuffle, RewardType.Hint, RewardType.Undo]) UserMgr.S.AddProp(booster, 9);
        player.Frames(60);
        for (var i = 0; i < 200; i++, player.Frames(30))
        {
            var ways = WaysOn.Where(way => player.Shown(way) is not null).ToList();
            var level = UIMgr.S.FindPanel<GamePanel>();
            if (ways.Count == 0 && level is { gameState: GameState.Gaming }) return;
            // A lost level that was given up leads home.
            if (ways.Count == 0 && level is { gameState: GameState.Finished }) ways.Add("GamePanel/GameArea/+Back");
            foreach (var way in ways)
                if (TryTap(player, way)) break;
        }
        throw new CheckFailed($"there is no way on:\n{player.Tree()}");
    }

    /// <summary>False when the button isn't there, something lies above it, or it doesn't answer yet.</summary>
    static bool TryTap(Player player, string path)
    {
        if (player.Shown(path) is not { } node) return false;
        var point = node.ToWorld(node.Rect.Center);
        if (player.Stage.DrawList.HitTest(point)?.Node is not { } hit || !hit.IsBelow(node)) return false;
        player.Tap(point);
        return true;
    }

    static void Touch(Player player, Random random, Action? endLevel = null)
    {
        for (var i = 0; i < Touches; i++)
        {
            switch (random.Next(400))
            {
                case 0: player.Kill(); continue;
                case < 4: player.Stage.SetPaused(true); player.Frames(random.Next(5)); player.Stage.SetPaused(false); continue;
                case < 8: player.Stage.SetFocused(false); player.Frames(2); player.Stage.SetFocused(true); continue;
                case < 15: player.Key("Escape"); continue;
                case < 18: AdScript.S.Next = (AdCourse)random.Next(5); continue;
                case < 28: endLevel?.Invoke(); break;
                case < 33: player.WindowSize = WindowSizes[random.Next(WindowSizes.Length)]; break;
                case < 43: player.Stage.EnterText($"{random.Next(9)}"); continue;
            }
            var touchable = player.Stage.DrawList.Visible.Where(graphic => graphic.CatchesPointer).ToList();
            if (touchable.Count > 0)
            {
                var point = Choose();
                Vector2? second = random.Next(8) == 0 ? Choose() : null;
                if (second is { } down) player.Stage.Pointers.Post(PointerAction.Down, down, 1);
                if (random.Next(6) > 0) player.Tap(point);
                else player.Drag(point, point + new Vector2(random.Next(-400, 400), random.Next(-400, 400)), random.NextDouble() / 2);
                if (second is { } up) player.Stage.Pointers.Post(PointerAction.Up, up, 1);
            }
            player.Frames(random.Next(4) == 0 ? random.Next(90) : random.Next(6));

            Vector2 Choose()
            {
                var node = touchable[random.Next(touchable.Count)].Node;
                // A wide window shows more than the column, and can be touched there.
                return random.Next(20) == 0 ? new(random.Next(-1700, 1700), random.Next(-960, 960)) : node.ToWorld(node.Rect.Center);
            }
        }
    }
}
