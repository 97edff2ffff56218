using System.Numerics;
using Anvil;
using GameEditorScripts;
using GameScripts.App;
using GameScripts.Manager;
using MainGame;
using SdkAdapter;
using Tilewren.Playtest;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>
/// Somebody touches whatever is on the screen, faster than it moves, drags it about, minimises the window and pulls the plug.
/// Nothing may throw. RESTLESS_PLAYERS=100 lets more of them play, RESTLESS_SEED=n the same one again.
/// </summary>
public sealed class RestlessPlayerTests
{
    const int Touches = 800;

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
            UserMgr.S.ClearAllProps();
        }
        Touch(player, random);
        if (UIMgr.S.FindOpenPanelInstance<CoveringPanel>() is null) Assert.Equal(1, player.Stage.Clock.Scale);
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

    static void Touch(Player player, Random random)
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
                case < 30: player.Stage.EnterText($"{random.Next(9)}"); continue;
            }
            var touchable = player.Stage.DrawList.Visible.Where(graphic => graphic.CatchesPointer).ToList();
            if (touchable.Count > 0)
            {
                var node = touchable[random.Next(touchable.Count)].Node;
                var point = node.ToWorld(node.Rect.Center);
                if (random.Next(6) > 0) player.Tap(point);
                else player.Drag(point, point + new Vector2(random.Next(-400, 400), random.Next(-400, 400)), random.NextDouble() / 2);
            }
            player.Frames(random.Next(4) == 0 ? random.Next(90) : random.Next(6));
        }
    }
}
