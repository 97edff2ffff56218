/*
 * Checks where the tray puts its tiles, how they fly there and what happens when the tray changes
 * meanwhile. Take does what the game does with a chosen tile: it collects it on the board, then
 * hands it to the tray and returns the flight's task. Slots are 140 apart and centred on the tray,
 * so every change of capacity moves all of them, and Slots turns places back into slot numbers for
 * a tray of four. Most flights are left unawaited while the test steps the clock.
 */
using System.Numerics;
using Anvil;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Tiles;

public sealed class TrayTests : TileScene
{
    Task Take(MahjongItem item, bool instant = false)
    {
        // The board must let go of the tile first, as the tray only deals with how it looks and
        // where it stands.
        Board.Collect(item.Tile);
        return Tray.Place(item, instant);
    }

    /// <summary>Where the tray's tiles stand, in slots from the left.</summary>
    IEnumerable<double> Slots => Tray.Items.Select(item => Math.Round((item.Node.Position.X + 210) / 140, 2));

    [Fact]
    public void Tiles_stand_behind_the_last_one_of_their_face()
    {
        var items = Deal(1101, 1102, 1103, 1101, 1102);
        // The scene's tray has four slots, too few for these five tiles.
        Tray.ResetHolder(5);
        foreach (var item in items) Take(item, instant: true).Forget();
        // The fourth tile, 1101, goes in behind the first and shifts 1102 and 1103 to the right.
        // The fifth then goes in behind 1102.
        Assert.Equal([1101, 1101, 1102, 1102, 1103], Tray.Items.Select(item => item.IconId));
        Assert.All(Tray.Items, (item, i) => Assert.Equal(-280 + 140 * i, item.Node.Position.X, 0.1));
        Assert.All(items, item => Assert.Equal(new(0.5f), item.Node.Scale));
    }

    /// <summary>The way over: a quarter of the curve in the first fifth of 0.35 s, three quarters after four fifths.</summary>
    [Fact]
    public void A_flight_rises_in_an_arc_and_takes_its_time()
    {
        var item = Deal(1101)[0];
        Player.Wait(0.5);
        // The empty tray's first slot is 210 left of its middle, so the tile flies from 0,200 to
        // -210,-700.
        var (start, end) = (item.Node.Position, Tray.Node.Position - new Vector3(210, 0, 0));
        var flight = Take(item);
        var seen = new List<(double Time, Vector3 Place)>();
        // The place is noted before each frame, so the list begins with the start and ends one
        // frame before the task is seen as completed.
        for (var begin = Stage.Clock.Time; !flight.IsCompleted; Player.Frames(1)) seen.Add((Stage.Clock.Time - begin, item.Node.Position));
        Assert.InRange(seen[^1].Time, 0.33, 0.36);
        Assert.Equal(end, item.Node.Position);

        var way = end - start;
        // The way is 210 across and 900 down, which gives 31.5 + 450 + 80 = 561.5.
        var height = 0.15f * 210 + 0.5f * 900 + 80;
        // These are the two inner points of a cubic curve. The first lies at about -52.5,761.5,
        // well above the start, and the second at about -178.5,-503.5, above the slot.
        Vector3 rise = start + new Vector3(way.X * 0.25f, height, 0), fall = end + new Vector3(way.X * -0.15f, height * 0.35f, 0);
        Assert.All(new[] { (0.07, 0.25f), (0.175, 0.5f), (0.28, 0.75f) }, point =>
        {
            var expected = BezierHelper.Calculate3OrderPoint(point.Item2, start, rise, fall, end);
            // Frames come every sixtieth of a second: the curve passes the point between two of them.
            Assert.Contains(seen, s => Math.Abs(s.Time - point.Item1) < 0.017 && Vector3.Distance(s.Place, expected) < 90);
        });
    }

    [Fact]
    public void Tiles_that_fly_together_land_side_by_side()
    {
        var items = Deal(1101, 1102, 1103, 1101);
        Player.Wait(0.5);
        List<Task> flights = [];
        foreach (var item in items)
        {
            flights.Add(Take(item));
            // Flights take 0.35 s and start 0.1 s apart. When the second 1101 sets off, the others
            // are still in the air and two of them must change their slots.
            Player.Wait(0.1);
        }
        Player.Until(() => flights.TrueForAll(flight => flight.IsCompletedSuccessfully), 1);
        Assert.Equal([1101, 1101, 1102, 1103], Tray.Items.Select(item => item.IconId));
        Assert.Equal([0, 1, 2, 3], Slots);
    }

    [Fact]
    public void Gaps_close_at_once_also_for_a_tile_under_way()
    {
        var items = Deal(1101, 1102, 1103);
        Player.Wait(0.5);
        Take(items[0], instant: true).Forget();
        Take(items[1], instant: true).Forget();
        var flight = Take(items[2]);
        Tray.Detach(items[0]);
        var closing = Tray.RefreshLayout();
        Player.Wait(0.25);
        Assert.True(closing.IsCompletedSuccessfully);
        // The second tile has closed up to slot 0. The one in the air was heading for slot 2 and
        // must land in slot 1.
        Assert.Equal(0, Slots.First());
        Player.Until(() => flight.IsCompletedSuccessfully, 1);
        Assert.Equal([0, 1], Slots);
    }

    [Fact]
    public void A_tray_that_is_emptied_lets_go_of_a_flying_tile()
    {
        var item = Deal(1101)[0];
        Player.Wait(0.5);
        var flight = Take(item);
        Player.Wait(0.1);
        // The reset comes 0.1 s into the flight. It has to complete the flight's task and stop
        // moving the tile, which is dealt again two lines below.
        Tray.ResetHolder(4);
        item.DoDestroy();
        var next = Deal(1102)[0];
        Player.Wait(1);
        Assert.True(flight.IsCompletedSuccessfully);
        Assert.Same(item, next);
        // A flight that went on would have put the tile below Flights and shrunk it to the tray's
        // size.
        Assert.Equal((Layer, new(0.8f)), (next.Node.Parent, next.Node.Scale));
        Assert.Equal(new(0, 200), PlaceOf(next));
    }

    [Fact]
    public void A_wider_tray_moves_its_tiles_and_marks_the_new_slot()
    {
        var items = Deal(1101, 1102);
        Take(items[0], instant: true).Forget();
        Take(items[1], instant: true).Forget();
        var widening = Tray.ExpandCapacityWithAnim(5);
        Player.Until(() => widening.IsCompletedSuccessfully, 1);
        // Five slots begin at -280 instead of -210, so both tiles move by half a slot to the left.
        Assert.Equal([-280, -140], Tray.Items.Select(item => MathF.Round(item.Node.Position.X)));
        var slots = (NewTileHolder)Tray.GetHolder();
        Assert.True(slots.extraFrame!.Active);
        Assert.Equal(280, Tray.GetLastSlotWorldPosition().X);
        // Lines stand between slots, so five slots have four.
        Assert.Equal(4, slots.lines!.Children.Count);
        // A smaller number must not shrink the tray.
        Tray.ExpandCapacity(4);
        Assert.Equal(5, Tray.Capacity);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Other_flights_follow_a_slot_that_moves_away(bool leaning)
    {
        var node = Deal(1101)[0].Node;
        Vector3 slot = new(-70, -700, 0);
        // Both flights get a function instead of a fixed place, so they read the changed slot in
        // every later frame. Only the leaning one is given a size to end with, 0.5; the other
        // keeps the 0.8 from Make.
        Task flight = leaning ? MahjongHolderAnimation.PlayFlyAnimGroupA(node, () => slot, 0.35f, 0.5f) : MahjongHolderAnimation.PlayFlyAnim(node, () => slot, 0.35f).Done;
        Player.Wait(0.2);
        slot.X = 70;
        Player.Until(() => flight.IsCompletedSuccessfully, 0.2);
        Assert.Equal((slot, leaning ? 0.5f : 0.8f), (node.Position, node.Scale.X));
    }

    [Fact]
    public void A_plain_tray_has_slots_and_no_lights()
    {
        var tray = Stage.Assets.Template("Tray").Clone(Stage.Root).Get<GameCardHolder>()!;
        // The style has to be set before ResetHolder, which sets up the slots that GetHolder
        // returns.
        tray.holderStyle = HolderStyle.Normal;
        tray.ResetHolder(4);
        tray.GetHolder().UpdateToEight(anim: true);
        Assert.True(tray.GetHolder() is NormalTileHolder { IsRunning: true, MaxSize: 8 });
        Assert.False(tray.Node.Find("NewTileHolder")!.Active);
        // Eight slots begin at -3.5 * 140 = -490. An index of -1 gives that first slot and not a
        // place left of it.
        Assert.Equal(-490, tray.GetHolder().GetTileLocalPos(-1).X);
    }

    [Fact]
    public void A_tile_that_goes_back_to_the_board_gets_its_size_and_shadow_again()
    {
        var item = Deal(1101)[0];
        Take(item, instant: true).Forget();
        Assert.False(item.shadow.IsRunning);
        // The tray has shrunk the tile to 0.5 and stopped its shadow. The size is restored while
        // the tile is still in the tray, and only then is it detached.
        Tray.RestoreItemScale(item);
        Tray.Detach(item);
        Assert.Equal(new(0.8f), item.Node.Scale);
        Assert.True(item.shadow.IsRunning);
        Assert.Empty(Tray.Items);
    }
}
