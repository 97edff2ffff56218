/*
 * Wins levels through a debug event and checks which wins bring up the rating panel before the
 * success panel. The test runs as one session: Win ends the level and waits for the named panel,
 * Submit sends the stars and waits for the success panel, and Shown counts the show events logged
 * so far. Three stars let the panel come back at level 300. Five stars keep it away, even when
 * level 4 is won again.
 */
using GameScripts.Core.Enums;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class RateUsTests : LevelScreenTest
{
    [Fact]
    public void Players_are_asked_until_they_give_five_stars()
    {
        Open(4);
        Win("RateUsPanel");
        // Still on its way in, and nothing picked: both buttons do nothing.
        Player.Tap("RateUsPanel/Content/+Close");
        Player.Wait(0.5);
        Player.Tap("RateUsPanel/Content/+Submit");
        Assert.Null(Player.Shown("SucceedV2Panel"));
        Player.Tap("RateUsPanel/Content/Content/star2");
        Player.Tap("RateUsPanel/Content/Content/star3");
        Player.Wait(0.5);
        Player.Text("RateUsPanel/Content/Content/+Message", "It's all right");
        Submit();
        Assert.Equal(1, Shown());

        Level.GoTo(5);
        Win("SucceedV2Panel");
        Level.GoTo(300);
        Win("RateUsPanel");
        Player.Wait(0.5);
        Player.Tap("RateUsPanel/Content/Content/star5");
        Player.Wait(0.5);
        Submit();
        Assert.Contains(Events, line => line.Contains("Review_Pop_5Star_Submit"));

        Level.GoTo(4);
        Win("SucceedV2Panel");
        Assert.Equal(2, Shown());
    }

    void Win(string next)
    {
        EnumEventSystem.S.Send(GameEvent.DebugPassLevel);
        Player.Until(next, 3);
    }

    void Submit()
    {
        Player.Tap("RateUsPanel/Content/+Submit");
        Player.Gone("RateUsPanel", 1);
        Player.Until("SucceedV2Panel", 1);
        Player.Wait(1);
        // The wait above would be content with two success panels, so the open ones are counted
        // after a second more.
        Assert.Single(UIMgr.S.activePanelInfoList, info => info.abstractPanel is SucceedPanel);
    }

    /// <summary>
    /// The quotes belong to the search, so longer event names that begin the same aren't counted.
    /// </summary>
    int Shown() => Events.Count(line => line.Contains("\"Review_Pop_Show\""));
}
