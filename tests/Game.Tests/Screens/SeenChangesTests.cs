namespace Tilewren.Tests.Screens;

public sealed class SeenChangesTests : LevelScreenTest
{
    /// <summary>The window shows only what has changed since the frame before: it must look as if all were drawn anew.</summary>
    [Fact]
    public void No_change_on_the_screen_goes_unseen()
    {
        Open(12);
        Player.WindowSize = new(270, 480);
        Player.WatchChanges(every: 9);
        for (var i = 0; i < 4; i++) Assert.True(Level.TapPair());
        Player.Wait(6);
        Player.Tap("+Settings");
        Player.Wait(1);
        Player.Tap("SettingsPanel/Content/+Close");
        Player.Wait(1);
        Player.Tap("+Hint");
        Player.Wait(6);
        Player.WindowSize = new(480, 480);
        Player.WatchChanges(every: 9);
        Player.Tap("+Back");
        Player.Wait(2);
        Player.Tap("+Play");
        Player.Wait(1);
    }
}
