/*
 * Checks the animations that join two equal tiles, from the tray to the pool. The Merge helper
 * brings a pair into the tray, merges it on the board, detaches it and starts the chosen animation
 * on a node of its own below Flights. It returns the two items and the unfinished task, and the
 * test then steps the clock. What holds at the moment of meeting is caught in the callback, since
 * the tiles are gone once the task is done.
 */
using System.Numerics;
using Anvil;
using MainGame;

namespace Tilewren.Tests.Tiles;

public sealed class MergeTests : TileScene
{
    (MahjongItem Left, MahjongItem Right, Task Done) Merge(Action<Vector3>? met = null, string style = nameof(MahjongMergeAnim.PlayMergeAnim), params int[] faces)
    {
        // Without faces the pair is two tiles of 1101. Other faces can be given to have one lie
        // face-down.
        var items = Deal(faces is [] ? [1101, 1101] : faces);
        Player.Wait(0.5);
        foreach (var item in items)
        {
            // Board and tray are kept in step: a tile is collected, placed and landed before the
            // next one, and both have landed before the board merges them.
            Board.Collect(item.Tile);
            Tray.Place(item, instant: true).Forget();
            Board.Land(item.Tile);
        }
        Board.Merge(items[0].Tile, items[1].Tile);
        foreach (var item in items) Tray.Detach(item);
        // Handed over from right to left: their places on the screen count.
        var merge = new Node("merge", Flights).Add(new MahjongMergeAnim());
        // The style is the name of a method, and a name that matches neither of the last-pair
        // methods plays the common merge.
        var done = style switch
        {
            nameof(merge.PlayLastPairMergeAnim) => merge.PlayLastPairMergeAnim(items[1], items[0], FlightOrder, null, met),
            nameof(merge.PlayLastPairMergeDownAnim) => merge.PlayLastPairMergeDownAnim(items[1], items[0], FlightOrder, null, met),
            _ => merge.PlayMergeAnim(items[1], items[0], FlightOrder, null, met),
        };
        return (items[0], items[1], done);
    }

    [Fact]
    public void A_pair_swings_out_meets_edge_to_edge_and_goes_back_to_the_pool()
    {
        Vector3? met = null;
        double meeting = 0, start = 0;
        (float, float) touching = default;
        // The callback reads both variables, so they must exist before Merge returns them. It runs
        // only in later frames, when they are set.
        MahjongItem left = null!, right = null!;
        (left, right, var done) = Merge(place => (met, meeting, touching) = (place, Stage.Clock.Time, (left.Node.Position.X, right.Node.Position.X)));
        start = Stage.Clock.Time;
        Player.Wait(0.3);
        // The first two of four slots lie at -210 and -70. At 0.3 s each tile has swung 181.5
        // outwards, to -391.5 and 111.5.
        Assert.Equal((-210 - 181.5, -70 + 181.5), (Math.Round(left.Node.Position.X, 1), Math.Round(right.Node.Position.X, 1)));
        Player.Until(() => done.IsCompletedSuccessfully, 1);
        Assert.Equal(new Vector3(-140, -700, 0), met);
        // The meeting place is the middle of the two slots, -140. The centres are 121 apart there,
        // so each tile reaches 60.5 to the point where they touch.
        Assert.Equal((-140 - 60.5f, -140 + 60.5f), touching);
        Assert.InRange(meeting - start, 0.36, 0.42);
        Assert.False(left.Node.ActiveInTree || right.Node.ActiveInTree);
        Assert.Empty(Flights.Children);
    }

    [Fact]
    public void Tiles_of_a_cleared_board_are_left_alone()
    {
        var met = false;
        var (left, right, done) = Merge(_ => met = true);
        // At 0.2 s the pair is still apart, as it meets no earlier than 0.36 s. Destroying the
        // tiles now leaves the merge without them halfway.
        Player.Wait(0.2);
        left.DoDestroy();
        right.DoDestroy();
        // The new tiles come from the pool that the old ones just went to. A merge that still held
        // on to them would move, fade or hide tiles of the next board.
        var next = Deal(1102, 1103);
        Player.Wait(1);
        Assert.True(done.IsCompletedSuccessfully);
        Assert.False(met);
        Assert.All(next, item => Assert.True(item.Node.ActiveInTree && item.Node.Parent == Layer && item.canvas.Alpha == 1));
        Assert.Equal([new(-125, 200), new(125, 200)], next.Select(PlaceOf));
    }

    [Fact]
    public void A_single_tile_has_nothing_to_merge_with_and_stays()
    {
        var item = Deal(1101)[0];
        var merge = new Node("merge", Flights).Add(new MahjongMergeAnim());
        // With no partner the task is complete on return, and the merge's node goes within two
        // frames while the tile stays on its layer.
        Assert.True(merge.PlayMergeAnim(item, null, FlightOrder, null, null).IsCompletedSuccessfully);
        Player.Frames(2);
        Assert.Equal((false, Layer), (merge.Alive, item.Node.Parent));
    }

    [Theory]
    [InlineData(nameof(MahjongMergeAnim.PlayLastPairMergeAnim))]
    [InlineData(nameof(MahjongMergeAnim.PlayLastPairMergeDownAnim))]
    public void The_last_pair_meets_in_the_left_place(string style)
    {
        (Vector3, Vector3, float) met = default;
        MahjongItem left = null!, right = null!;
        (left, right, var done) = Merge(_ => met = (left.Node.Position, right.Node.Position, left.Node.Angle % 360), style);
        Player.Until(() => done.IsCompletedSuccessfully, 1);
        // Both end in the left slot, -210, instead of halfway. The angle is taken modulo 360, so
        // whole turns count as upright.
        Assert.Equal((new(-210, -700, 0), new(-210, -700, 0), 0), met);
    }

    [Fact]
    public void A_face_down_tile_shows_its_face_before_it_merges()
    {
        // It starts as true, so the test also fails if the callback is never called.
        var hidden = true;
        MahjongItem left = null!;
        (left, _, var done) = Merge(_ => hidden = left.back.Active, faces: [-1101, 1101]);
        // The limit is 2 s rather than 1, because the left tile has to turn over before the merge.
        Player.Until(() => done.IsCompletedSuccessfully, 2);
        Assert.False(hidden);
    }
}
