/*
 * Posts pointer actions to a small fixed level and checks which tiles reach the tray and which
 * return to their place. The constructor builds a new screen for each test and plays on until the
 * board accepts input. Tests name tiles by their index in the level's list, and wait between steps
 * where a tile has to travel.
 */
using System.Numerics;
using Anvil;
using GameScripts.Model;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Boards;

/// <summary>What the board makes of the player's fingers.</summary>
public sealed class TouchHandleTests : IDisposable
{
    readonly BoardScreen _screen;

    /// <summary>Free tiles of the faces A, A, B, C, D; a row of three E, F, E whose middle one is held.</summary>
    public TouchHandleTests()
    {
        // Indices 0 to 4 are the top row, 3 columns apart and so free. Index 6 sits between 5 and
        // 7, only 2 columns from each, and is held. The rest bring each face to exactly two tiles.
        List<LevelLayer> slots = [.. Enumerable.Range(0, 5).Select(i => new LevelLayer(0, 3 * i, 0)),
            new(4, 0, 0), new(4, 2, 0), new(4, 4, 0), new(4, 7, 0), new(4, 10, 0), new(4, 13, 0), new(7, 0, 0)];
        List<int> ids = [0, 0, 1, 2, 3, 4, 5, 4, 1, 2, 3, 5];
        _screen = new(new LevelInfo
        {
            level = 5, real = 5, levelFile = "lv_touch", count = ids.Count, layers = new() { [0] = slots },
            seeds = [new() { seed = 1, ids = ids, groups = new(Enumerable.Range(0, 6).Select(i => new KeyValuePair<int, int>(i, 1))), types = [.. ids.Select(_ => 0)] }],
        });
        GameData.S.Set_dragTestGroup(1);
        _screen.UntilPlaying();
    }

    public void Dispose() => _screen.Dispose();

    MahjongItem Item(int index) => _screen.View.FindMahjongItem(_screen.Board.Tiles[index])!;
    int Taken => _screen.Board.Holder.Items.Count;

    static Vector2 PlaceOf(MahjongItem item) => new(item.Node.Position.X, item.Node.Position.Y);

    /// <summary>
    /// Each action gets a frame of its own, so a press and its release are never handled together.
    /// </summary>
    void Point(PointerAction action, Vector2 place, int finger = 0)
    {
        Stage.Current.Pointers.Post(action, place, finger);
        _screen.Frame();
    }

    void Tap(MahjongItem item, int finger = 0)
    {
        // Read once, so that the release lands where the press did even if the tile has moved by
        // then.
        var place = PlaceOf(item);
        Point(PointerAction.Down, place, finger);
        Point(PointerAction.Up, place, finger);
    }

    /// <summary>
    /// The position is compared without tolerance, so call this only after enough time for the tile
    /// to arrive.
    /// </summary>
    void AssertAtHome(MahjongItem item)
    {
        Assert.Equal("layer_0", item.Node.Parent!.Name);
        Assert.Equal(item.OriginPosition, item.Node.Position);
        Assert.Equal(MahjongState.None, item.State);
    }

    [Fact]
    public void Two_fingers_take_two_tiles_but_only_one_drags()
    {
        Vector2 first = PlaceOf(Item(2)), second = PlaceOf(Item(3));
        Point(PointerAction.Down, first);
        Point(PointerAction.Down, second, finger: 1);
        Point(PointerAction.Up, first);
        Point(PointerAction.Up, second, finger: 1);
        Assert.Equal(2, Taken);

        Point(PointerAction.Down, PlaceOf(Item(0)));
        Point(PointerAction.Move, PlaceOf(Item(0)) + new Vector2(0, 100));
        // The first finger is still dragging, so this tap must take nothing. The same tap after
        // the drag is over brings the count from 2 to 3, which shows that only the drag stood in
        // its way.
        Tap(Item(4), finger: 1);
        Assert.Equal(2, Taken);
        Point(PointerAction.Up, new(0, 0));
        _screen.Wait(0.5);
        AssertAtHome(Item(0));
        Tap(Item(4));
        Assert.Equal(3, Taken);
    }

    [Fact]
    public void A_tile_that_is_caught_on_its_way_back_still_comes_home()
    {
        var item = Item(2);
        var home = PlaceOf(item);
        Point(PointerAction.Down, home);
        Point(PointerAction.Move, home + new Vector2(0, 300));
        _screen.Wait(0.2);
        Point(PointerAction.Up, home + new Vector2(0, 300));
        // Much shorter than the 0.5 seconds given for a whole return, so that the tile is caught
        // while still away from home.
        _screen.Wait(0.05);
        // Caught, pulled a little, and let go again.
        Point(PointerAction.Down, PlaceOf(item));
        Point(PointerAction.Move, PlaceOf(item) + new Vector2(0, 120));
        Point(PointerAction.Up, PlaceOf(item));
        _screen.Wait(0.5);
        // Home is the place in the level, not the point where the tile was caught the second time.
        AssertAtHome(item);
        Assert.Equal(0, Taken);
    }

    [Fact]
    public void A_lost_drag_leaves_the_board_playable()
    {
        var home = PlaceOf(Item(0));
        Point(PointerAction.Down, home);
        Point(PointerAction.Move, home + new Vector2(0, 300));
        // No release is ever posted for this finger; losing the focus has to end the drag by
        // itself. The tap on another tile then shows that no finger is still counted as dragging.
        Stage.Current.SetFocused(false);
        Stage.Current.SetFocused(true);
        _screen.Wait(0.5);
        AssertAtHome(Item(0));
        Tap(Item(1));
        Assert.Equal(1, Taken);
    }

    [Fact]
    public void A_held_tile_says_why_it_stays()
    {
        Tap(Item(6));
        _screen.Wait(0.3);
        Assert.Equal(0, Taken);
        Assert.All(Item(6).locked.locks, image => Assert.True(image.Node.Active));
        _screen.Player.Text("MahjongLockedAnim", I18NMgr.GetCurStr("Toast_Locked_Left_Right"));
    }

    [Fact]
    public void The_tray_explains_itself_before_its_last_slot_is_taken()
    {
        // Set before the first tap, so that the explanation is still due in this test.
        SaveData.GuideFull = false;
        Tap(Item(0));
        Tap(Item(2));
        _screen.Wait(0.6);
        Tap(Item(3));
        // Faces A, B and C are in the tray, and this D would be the fourth tile. It is held back,
        // so the count stays at 3 while the bubble shows.
        Tap(Item(4));
        Assert.Equal(3, Taken);
        _screen.Wait(1);
        Assert.NotNull(_screen.Player.Shown("bubble"));
        // This tap doesn't take the tile either: afterwards the explanation is marked as seen, the
        // mask is gone and the tray still holds 3.
        Tap(Item(4));
        _screen.Wait(2.5);
        Assert.Equal((3, true, false), (Taken, SaveData.GuideFull, GameGuide.IsMaskShowing));
        // The second A joins the one from index 0 and both leave the tray: 3 + 1 - 2 = 2.
        Tap(Item(1));
        _screen.Wait(1.5);
        Assert.Equal(2, Taken);
    }
}
