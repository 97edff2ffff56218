/*
 * Plays short scenes with tiles, the combo counter and the lessons, and checks what the screen
 * objects hold afterwards. Each test starts from the stage that the TileScene constructor builds,
 * gets tiles from Deal or Make, or clones a template, and then calls the animation under test.
 * Animations only move on while Player steps the clock, so a test starts one, lets game time go by
 * and reads nodes, pictures and colours. Asserts that follow a call with no wait between them
 * demand that the change is there at once.
 */
using Anvil;
using GameScripts.Model;
using MainGame;

namespace Tilewren.Tests.Tiles;

public sealed class LookTests : TileScene
{
    [Fact]
    public void A_cover_that_is_closed_while_it_opens_ends_closed()
    {
        var item = Deal(-1101)[0];
        Assert.True(item.back.Active);
        // Both turns are asked for in the same frame and neither is awaited. The closing has to
        // queue behind the opening: at 0.35 s the back must be off, and only later on again.
        var open = item.OpenCover(instant: false);
        var close = item.CloseCover(instant: false);
        Player.Wait(0.35);
        Assert.True(open.IsCompletedSuccessfully);
        Assert.False(item.back.Active);
        Player.Until(() => close.IsCompletedSuccessfully, 1);
        Assert.True(item.back.Active);
        // A turn that was cut short could leave the content squeezed, so the full scale is checked
        // as well.
        Assert.Equal(System.Numerics.Vector3.One, item.content.Scale);
    }

    [Fact]
    public void Only_a_locked_tap_dims_a_tile_until_it_is_free()
    {
        // Deal would put the tiles 3 apart in y, which leaves them free. Here they are 2 apart and
        // touch, so the middle one is locked between its neighbours.
        Board = new([new(0, [.. new[] { 1101, 1102, 1103 }.Select((face, i) => new LevelLayer { y = 2 * i, group = face })])]);
        var items = Board.Tiles.Select((tile, i) => Make(tile, new(250 * (i - 1), 200, 0))).ToArray();
        Player.Wait(0.5);
        // The middle tile is locked already, but being locked alone must not dim it.
        Assert.All(items, item => Assert.Equal(0, item.mask.Color.A));
        items[1].ShowLockedState();
        Player.Wait(0.5);
        Assert.Equal([0, 0.5f, 0], items.Select(item => item.mask.Color.A));
        // Collect hands back tiles of the board, and since the items were made in the order of
        // Board.Tiles, a tile's Index finds its item. The mask is read without a wait, so the
        // dimming has to end at once.
        foreach (var tile in Board.Collect(items[0].Tile)) items[tile.Index].UpdateBlockState();
        Assert.Equal(0, items[1].mask.Color.A);
    }

    [Fact]
    public void A_lesson_s_tile_keeps_its_glow_until_the_lesson_ends()
    {
        var item = Deal(1101)[0];
        item.ShowGuideState();
        item.ShowSelectState();
        item.RemoveSelectState();
        // The selection was taken away, yet its flag stays as long as the guide flag is set. Only
        // CleanAllState takes both and stops the glow.
        Assert.Equal(MahjongState.Select | MahjongState.Guide, item.State);
        Assert.True(item.bonework.IsRunning);
        item.CleanAllState();
        Assert.Equal(MahjongState.None, item.State);
        Assert.False(item.bonework.IsRunning);
    }

    [Fact]
    public void Special_tiles_show_what_they_are_and_can_be_plain_again()
    {
        var item = Deal(1101)[0];
        // The icon's picture is replaced further down, so the plain one is kept here to compare
        // with at the end.
        var face = item.icon.Picture;
        // The trial group and the star count are set before the star card is asked for. They live
        // in singletons, which the scene resets at the start of each test.
        GameVersionMgr.S.Trials["GetStreakStarGroup"] = 1;
        GameData.S.streakStarCount = 6;
        item.SetStreakStarCard();
        item.SetRemovalCard(3);
        item.SetUnknownCard();
        Assert.Same(Stage.Assets.Picture("tile/mahjong_remove_2"), item.icon.Picture);
        Assert.Equal("3", item.removalCardNum!.Text);
        Assert.True(item.streakStarCard!.Active && item.removalCard!.Active && item.unknownCardSticker!.IsRunning);

        // The reveal takes time and has to finish before the unknown card counts as gone, while
        // the two Clear calls after it work without a wait.
        var reveal = item.RevealUnknownCard();
        Player.Until(() => reveal.IsCompletedSuccessfully, 1);
        item.ClearStreakStarCard();
        item.ClearRemovalCard();
        Assert.Same(face, item.icon.Picture);
        Assert.False(item.streakStarCard.Active || item.removalCard.Active || item.unknownCard!.Active);
    }

    [Theory]
    [InlineData(193, 0, true)]
    [InlineData(194, 0, false)]
    [InlineData(0, -238, true)]
    [InlineData(0, -239, false)]
    public void Tiles_know_whether_they_overlap(float x, float y, bool overlap)
    {
        var items = Deal(1101, 1102);
        items[1].Node.Position = items[0].Node.Position + new System.Numerics.Vector3(x, y, 0);
        Assert.Equal(overlap, items[0].CheckIntersect(items[1]));
    }

    [Fact]
    public void The_shuffle_gathers_tiles_in_the_middle_and_brings_them_back()
    {
        var items = Deal(1101, 1102, 1103);
        // The entrance has to be over before the places are noted, as the tiles must come back to
        // exactly these.
        Player.Wait(0.5);
        var places = items.Select(item => item.Node.LocalPosition).ToArray();
        var gathering = Task.WhenAll(items.Select(item => item.PlayNewShuffleEnterAnim()));
        Player.Until(() => gathering.IsCompletedSuccessfully, 1);
        // Places are local to the layer, so a length near 0 means the layer's middle.
        Assert.All(items, item => Assert.InRange(item.Node.LocalPosition.Length(), 0, 0.1));
        for (var i = 0; i < items.Length; i++) items[i].PlayShuffleBackAnim(places[i]);
        Player.Wait(0.6);
        Assert.Equal(places, items.Select(item => item.Node.LocalPosition));
        Assert.All(items, item => Assert.Equal(1, item.shadow.Color.A));
    }

    [Theory]
    [InlineData(9, 9, null)]
    [InlineData(10, 1, 0)]
    [InlineData(120, 9, 9)]
    public void The_combo_shows_its_digits(int combo, int first, int? second)
    {
        var counter = Stage.Assets.Template("ComboAnim").Clone(Stage.Root).Get<ComboAnim>()!;
        counter.ShowCombo(combo);
        Assert.Same(counter.numbers[first], counter.number1!.Picture);
        Assert.Equal(second is not null, counter.number2!.Node.Active);
        if (second is { } digit) Assert.Same(counter.numbers[digit], counter.number2!.Picture);
    }

    [Fact]
    public void The_tip_about_special_tiles_goes_without_the_words_of_other_lessons()
    {
        var guide = Stage.Assets.Template("GameGuide").Clone(Stage.Root).Get<GameGuide>()!;
        Player.Frames(1);
        guide.ShowLevelGuide1();
        guide.ShowGuideLevel8(order: 5);
        // The background goes one order below the lesson: order 5 puts it at 4.
        Assert.Equal((true, 4), (guide.background.Node.Active, guide.background.Order));
        guide.CleanGuide(8);
        Player.Wait(0.35);
        // Lesson 8 takes the background and its own words along, while the message of lesson 1
        // stays until that lesson is cleaned too.
        Assert.Equal((false, false, true), (guide.background.Node.Active, guide.msg2Content.Active, guide.messageContent.Active));
        guide.CleanGuide(1);
        Assert.False(guide.messageContent.Active);
    }

    [Fact]
    public void The_lesson_about_the_full_tray_puts_the_tray_back()
    {
        var guide = Stage.Assets.Template("GameGuide").Clone(Stage.Root).Get<GameGuide>()!;
        Player.Frames(1);
        // The index among the siblings is noted too, because a tray put back under its parent at
        // another index would be drawn in another order.
        var (parent, index, place) = (Tray.Node.Parent, Tray.Node.Index, Tray.Node.Position);
        var lesson = guide.ShowFull(Tray.Node);
        Player.Wait(1);
        // During the lesson the tray hangs below the guide's node, but its place in the world must
        // not change.
        Assert.Equal((guide.full, place), (Tray.Node.Parent, Tray.Node.Position));
        Player.Until(() => lesson.IsCompletedSuccessfully, 2);
        Assert.Equal((parent, index, place), (Tray.Node.Parent, Tray.Node.Index, Tray.Node.Position));
    }
}
