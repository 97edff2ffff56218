/*
 * Posts pointer events to the stage and checks which of a tile's callbacks answer, and in what
 * order. Listen hooks a tile up so that each callback adds a word to _heard, and Point posts one
 * event and steps a frame. A test presses, moves or lifts a finger, or changes the tile's
 * situation in between, and compares the words with what it expects. The tile's place is read as
 * well where a drag should move it.
 */
using System.Numerics;
using Anvil;
using MainGame;

namespace Tilewren.Tests.Tiles;

/// <summary>What a tile makes of fingers.</summary>
public sealed class TouchTests : TileScene
{
    /// <summary>
    /// xUnit makes a new object of the class for each test, so the list starts out empty.
    /// </summary>
    readonly List<string> _heard = [];

    MahjongItem Listen(MahjongItem item)
    {
        // The board's part is played here: it answers a press by calling UpdateTouchMove(true) on
        // the tile.
        item.OnTouchMahjongStart = tile => { _heard.Add("start"); tile.UpdateTouchMove(true); };
        item.OnTouchMahjongStartMove = _ => _heard.Add("move");
        item.OnTouchMahjongEnd = (_, moved) => _heard.Add(moved ? "drop" : "tap");
        item.OnTouchMahjongLost = _ => _heard.Add("lost");
        item.OnHolderClick = _ => _heard.Add("tray");
        return item;
    }

    void Point(PointerAction action, Vector2 place, int finger = 0)
    {
        Stage.Pointers.Post(action, place, finger);
        Player.Frames(1);
    }

    [Theory]
    [InlineData(0, "start tap")]
    [InlineData(50, "start tap")]
    [InlineData(51, "start move drop")]
    public void A_finger_drags_once_it_is_far_enough_from_where_it_pressed(float way, string expected)
    {
        var item = Listen(Deal(1101)[0]);
        Player.Wait(0.5);
        var place = PlaceOf(item);
        // The press is off the tile's middle by 20 and 10. A dragged tile has to keep that
        // distance, so it moves by the finger's way and doesn't centre itself under it.
        Point(PointerAction.Down, place + new Vector2(20, 10));
        Point(PointerAction.Move, place + new Vector2(20 + way, 10));
        Player.Wait(0.2);
        Assert.Equal(way > 50 ? place + new Vector2(way, 0) : place, PlaceOf(item));
        Point(PointerAction.Up, place + new Vector2(20 + way, 10));
        Assert.Equal(expected, string.Join(' ', _heard));
    }

    [Fact]
    public void The_tile_closes_up_to_the_finger_without_a_jump()
    {
        var item = Listen(Deal(1101)[0]);
        Player.Wait(0.5);
        var place = PlaceOf(item);
        Point(PointerAction.Down, place);
        var last = place;
        // The drag starts only beyond 50, when the tile is already 60 behind the finger. It may
        // catch up by at most 40 a frame, yet must be level with the finger at 200.
        for (var way = 10; way <= 200; way += 10)
        {
            Point(PointerAction.Move, place + new Vector2(way, 0));
            Assert.InRange(Vector2.Distance(last, PlaceOf(item)), 0, 40);
            last = PlaceOf(item);
        }
        Assert.Equal(place + new Vector2(200, 0), last);
    }

    [Fact]
    public void A_second_finger_on_a_held_tile_changes_nothing()
    {
        var item = Listen(Deal(1101)[0]);
        Player.Wait(0.5);
        Point(PointerAction.Down, PlaceOf(item));
        // Neither the press nor the release of finger 1 may be heard, and the release must not end
        // the touch of the first finger.
        Point(PointerAction.Down, PlaceOf(item), finger: 1);
        Point(PointerAction.Up, PlaceOf(item), finger: 1);
        Assert.Equal(["start"], _heard);
        Point(PointerAction.Up, PlaceOf(item));
        Assert.Equal(["start", "tap"], _heard);
    }

    [Fact]
    public void A_window_that_loses_the_focus_ends_the_touch_without_a_move()
    {
        var item = Listen(Deal(1101)[0]);
        Player.Wait(0.5);
        Point(PointerAction.Down, PlaceOf(item));
        Stage.SetFocused(false);
        // The loss is told within SetFocused, before another frame, and as "lost" instead of "tap"
        // or "drop".
        Assert.Equal(["start", "lost"], _heard);
        Stage.SetFocused(true);
        Player.Tap(PlaceOf(item));
        Assert.Equal(["start", "lost", "start", "tap"], _heard);
    }

    [Fact]
    public void A_tile_that_went_to_the_pool_under_the_finger_answers_on_the_next_board()
    {
        var item = Deal(1101)[0];
        Player.Wait(0.5);
        Point(PointerAction.Down, PlaceOf(item));
        // The tile goes to the pool while the finger is still down, and the next deal hands out
        // the same object. A touch remembered from its former life would block or distort the new
        // one.
        item.DoDestroy();
        var again = Listen(Deal(1102)[0]);
        Assert.Same(item, again);
        Player.Wait(0.5);
        // This release belongs to the press on the old board, so it must leave no word. Only the
        // full tap after it counts.
        Point(PointerAction.Up, PlaceOf(again));
        Player.Tap(PlaceOf(again));
        Assert.Equal(["start", "tap"], _heard);
    }

    [Fact]
    public void A_turning_tile_doesn_t_answer()
    {
        var item = Listen(Deal(-1101)[0]);
        Player.Wait(0.5);
        item.OpenCover(instant: false).Forget();
        // A tap takes five frames, about 0.08 s, so it falls within the turn.
        Player.Tap(PlaceOf(item));
        Assert.Empty(_heard);
        Player.Wait(0.5);
        Player.Tap(PlaceOf(item));
        Assert.Equal(["start", "tap"], _heard);
    }

    [Fact]
    public void A_tile_in_the_tray_only_tells_that_it_was_tapped()
    {
        var item = Listen(Deal(1101)[0]);
        Player.Wait(0.5);
        Board.Collect(item.Tile);
        // CleanEvents drops the callbacks for touches on the board, but OnHolderClick has to
        // outlive it, as the tap in the tray shows.
        item.CleanEvents();
        Tray.Place(item, instant: true).Forget();
        Player.Tap(PlaceOf(item));
        Assert.Equal(["tray"], _heard);
    }

    [Fact]
    public void A_flying_tile_lets_the_touch_through()
    {
        var items = Deal(1101, 1102);
        Player.Wait(0.5);
        Listen(items[1]);
        Board.Collect(items[0].Tile);
        Tray.Place(items[0], instant: false).Forget();
        Player.Frames(2);
        // The flying tile is put right on top of the other one. Only the lower tile is listened
        // to, so "start" proves that the press went through.
        items[0].Node.Position = items[1].Node.Position;
        Point(PointerAction.Down, PlaceOf(items[1]));
        Assert.Equal(["start"], _heard);
    }
}
