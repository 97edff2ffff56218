/*
 * Plays the game with its developer overlay and checks what the buttons and sliders change. Start
 * opens a player on _folder and waits for the first level; OpenOverlay shows the buttons, and
 * Press fills the shared input field before it clicks one. A test may replace _player with a
 * second one on the same folder to see what was really saved.
 */
using Anvil;
using GameScripts.App;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.DebugTools;

public sealed class DebugToolsTests : IDisposable
{
    /// <summary>
    /// Belongs to the test rather than to one player, so what a player saves here is found by the
    /// next.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;
    Player _player;

    public DebugToolsTests() => _player = Start(debug: true);

    /// <summary>
    /// The player is closed before the folder it was opened on is deleted.
    /// </summary>
    public void Dispose()
    {
        // What the developers typed in outlives the game.
        TimingBarControler.testRoundTripTime = 0;
        _player.Dispose();
        PlayerFolder.Close();
        // What a developer has typed lasts as long as the program.
        TimingBarControler.testRoundTripTime = 0;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_overlay_has_its_buttons_in_order_and_shows_what_they_change()
    {
        OpenOverlay();
        // The keys come in the order of the nodes, because a dictionary that has only been added
        // to lists its entries in that order.
        Assert.Equal(
        [
            "SkipLevel", "LastLevel", "NextLevel", "PassLevel", "FailLevel", "Vibrate", "AddProp", "UseMagic", "OpenLevelByName", "ClearProps",
            "CleanData", "CopyFCM", "CopySeed", "插页", "CreativeDebugger", "MediationDebugger", "MaxCmpFlow", "PrevBG", "NextBG",
            "设置指针移动时间", "展示cloudx广告", "设置newInterCap2组", "设置removalCard组", "设置zerkPool组", "设置lv1103_41_110组", "设置lv1_20_ZUQ组",
        ], Buttons.Keys);

        // Spaces around the number are ignored. The 3 that follows is refused and leaves the group
        // at 2.
        Press("设置zerkPool组", " 2 ");
        Assert.Contains("zerkPool : 2\r\n", Text("AbText"));
        Press("设置zerkPool组", "3");
        Assert.Equal(2, GameData.S.zerkPoolTestGroup);

        // Level 0 can't be jumped to, so the player stays at 1. The jump to 8 also counts the 7
        // levels before it as passed.
        Press("SkipLevel", "0");
        Assert.Equal(1, LevelMgr.S.Level);
        Press("SkipLevel", " 8 ");
        _player.Wait(1);
        Assert.Equal((8, 7), (LevelMgr.S.Level, AnalyseData.S.passLevelCount));
        // Out of the lesson, whose words go, into a level with its usual buttons.
        Assert.Null(_player.Shown("messageContent"));
        Assert.NotNull(_player.Shown("+Shuffle"));
        Press("NextLevel");
        _player.Wait(1);
        Assert.Equal(9, LevelMgr.S.Level);
        Press("PassLevel");
        _player.Until("SucceedV2Panel", 10);
    }

    [Theory]
    [InlineData("")]
    [InlineData("x")]
    [InlineData("-1")]
    [InlineData("12")]
    public void No_button_fails_whatever_is_typed(string input)
    {
        // CleanData is left out below because it asks the game to quit, after which the other
        // buttons couldn't be tried.
        OpenOverlay();
        // The player of the tests ends with an error when the game reports an exception.
        foreach (var button in Buttons.Keys.Except(["CleanData"]))
        {
            Press(button, input);
            // Gives whatever the button started 60 frames to fail before the next one is pressed.
            _player.Frames(60);
        }
        Assert.NotNull(UIMgr.S.FindPanel<GamePanel>());
    }

    [Fact]
    public void What_lies_before_the_first_level_can_be_passed()
    {
        OpenOverlay();
        Press("SkipLevel", "1");
        _player.Wait(2);
        Press("LastLevel");
        _player.Wait(2);
        Press("PassLevel");
        _player.Wait(5);
        // LastLevel stepped back from level 1, so passing what lies there leads to level 1 and not
        // to 2.
        Assert.Equal(1, SaveData.GameLevel);
    }

    [Fact]
    public void The_home_screen_follows_a_jump()
    {
        OpenOverlay();
        Press("SkipLevel", "7");
        _player.Wait(3);
        _player.Tap("UniversalTest/Canvas/adTestBtn");
        _player.Tap("GamePanel/GameArea/+Back");
        _player.Until("+Play", 5);
        Press("SkipLevel", "9");
        // The button was made for level 7; its text has to change while the home screen is already
        // open.
        _player.Text("+Play", "Level 9");
    }

    [Fact]
    public void Clean_data_makes_the_next_start_the_first()
    {
        OpenOverlay();
        Press("SkipLevel", "40");
        _player.Wait(1);
        Press("CleanData");
        // The button only asks to quit. The test does the quitting and closes the player before it
        // opens another on the same folder, where level 1 instead of 40 proves that the data is
        // gone.
        Assert.True(_player.Stage.Host.QuitAsked);
        _player.Stage.Quit();
        _player.Dispose();
        _player = Start(debug: false);
        Assert.Equal(1, LevelMgr.S.Level);
        Assert.Null(_player.Stage.Root.Find("UniversalTest"));
    }

    [Fact]
    public void Developers_see_the_advertisements_that_players_are_spared()
    {
        AnalyseData.S.passLevelCount = 5;
        GameAdMgr.S.ShowBanner();
        _player.Until("AdBannerPanel", 1);
    }

    [Fact]
    public void The_panel_keeps_what_its_sliders_say()
    {
        _player.Tap("DebugGame/tools/button");
        _player.Until("DebugPanel", 2);
        _player.Wait(1);
        // The second slider is the frequency, as the label checked at the end shows. InitDebugSave
        // is called after the change and must leave the 0.5 in place.
        var slider = UIMgr.S.FindPanel<DebugPanel>()!.Node.GetBelow<Slider>()[1];
        slider.Value = 0.5f;
        VibrateHelper.InitDebugSave();
        Assert.Equal((0.85f, 0.5f, 0f), (VibrateHelper.Amplitude, VibrateHelper.Frequency, VibrateHelper.Duration));
        Assert.Equal("Frequency: 0.50", UIMgr.S.FindPanel<DebugPanel>()!.Node.GetBelow<MyRichLabel>().Find(label => label.Node.Name == "+FrequencyText")!.Text);
    }

    /// <summary>
    /// Finds a button by the text of its first label, hidden labels included. Two buttons with the
    /// same text would make ToDictionary throw. The nodes are looked up anew on each use, so the
    /// result also fits a player that was just replaced.
    /// </summary>
    Dictionary<string, Button> Buttons => _player.Stage.Root.Find("UniversalTest/Canvas/ABObj/ListView/btnGo")!.Children
        .ToDictionary(node => node.GetBelow<Label>(includeInactive: true)[0].Text, node => node.Get<Button>()!);

    /// <summary>
    /// Waits until the logo is gone as well, since the level's panel may be there before it. The
    /// fixed seed keeps runs alike.
    /// </summary>
    Player Start(bool debug)
    {
        var player = new Player(() => TilewrenGame.Open(debug), _folder, seed: 1, "en");
        player.Until("GamePanel", 10);
        player.Gone("LogoPanel", 10);
        return player;
    }

    void OpenOverlay()
    {
        _player.Tap("UniversalTest/Canvas/adTestBtn");
        _player.Until("UniversalTest/Canvas/ABObj", 1);
    }

    /// <summary>
    /// The text has to be in the field before the click, because the button's action reads it from
    /// there. An empty input also clears what an earlier press left behind.
    /// </summary>
    void Press(string button, string input = "")
    {
        _player.Stage.Root.Find("UniversalTest")!.Get<UniversalTest>()!.inputField!.Text = input;
        Buttons[button].Click();
        _player.Frames(5);
    }

    string Text(string label) => _player.Stage.Root.Find($"UniversalTest/Canvas/ABObj/{label}")!.Get<Label>()!.Text;
}
