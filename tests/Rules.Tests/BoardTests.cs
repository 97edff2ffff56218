/*
 * Checks the rules of play on Board and its holder: which taps are taken, when a level is lost,
 * how pairs merge and how a stored game comes back. A tile is collected, flies, lands and is then
 * merged with its partner, and the tests drive each of these steps themselves. Decide only judges
 * a tap; Tap carries the judgement out, while Fill brings the holder to a given state without
 * merging. Random play checks the agreement of board and holder after each move, and the small
 * tests pin down single cases.
 */
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class BoardTests
{
    /// <summary>
    /// Plays whole levels as an impatient player does: taps anywhere while tiles fly, undoes, pauses, closes the
    /// game and comes back.
    /// </summary>
    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void BoardAndHolderAgreeHoweverTheLevelIsPlayed(int seed)
    {
        var random = new SeededRandom(seed);
        var level = RandomBoards.Level(random);
        // The backs are set before the board is built from the level, so that about one tile in
        // five starts face down.
        foreach (var slot in level.Values.SelectMany(layer => layer))
            slot.back = random.Next(5) == 0;
        var board = new Board(level);

        for (var step = 0; step < 2000 && !board.IsFinished; step++)
        {
            // A pause stops merges and taps but not landings, so pairs can pile up in the holder
            // until play goes on.
            var paused = random.Next(4) == 0;
            Tile[] flying = [.. board.Tiles.Where(t => t.State == TileState.Flying)];
            if (flying.Length > 0 && random.Next(3) == 0)
                board.Land(flying[random.Next(flying.Length)]);
            if (paused)
                continue;
            // The pattern with two parts doesn't match null, so the loop ends when no pair is
            // left.
            while (board.Holder.FindPair() is var (first, second))
                board.Merge(first, second);

            // When there is nothing to undo, case 0 falls to the default and becomes a tap.
            switch (random.Next(12))
            {
                case 0 when board.CanUndo:
                    board.Return(board.Holder.Items[^1]);
                    break;
                case 1:
                    board = ComeBack(board, level);
                    break;
                default:
                    Tap(board, board.Tiles[random.Next(board.Tiles.Count)], random.Next(4) == 0);
                    break;
            }
            CheckAgreement(board);
            // A lost level is carried on by putting the whole holder back on the board. The loop
            // walks a copy because Return changes the holder.
            if (board.IsFailed)
                foreach (var tile in board.Holder.Items.ToArray())
                    board.Return(tile);
        }
    }

    /// <summary>
    /// Each place is the position of a tile on the layer above one at 2,2, in half tiles. "2,1"
    /// leaves half of it in sight, and "1,1 1,3 3,1" leaves one quarter; a fourth tile at 3,3
    /// closes that gap.
    /// </summary>
    [Theory]
    [InlineData(true, "2,2")]
    [InlineData(false, "2,1")]
    [InlineData(true, "2,1 2,3")]
    [InlineData(true, "1,2 3,2")]
    [InlineData(false, "1,1 1,3 3,1")]
    [InlineData(true, "1,1 1,3 3,1 3,3")]
    [InlineData(true, "2,1 1,3 3,3")]
    [InlineData(false, "2,4")]
    public void ATileIsCoveredWhenNothingOfItIsSeen(bool covered, string above)
    {
        // Reads the characters 0 and 2 of each place, so both numbers must have a single digit.
        List<LevelLayer> tops = [.. above.Split(' ').Select(place => new LevelLayer(place[0] - '0', place[2] - '0', 1))];
        var board = new Board([new(0, [new(2, 2, 1)]), new(1, tops)]);
        Assert.Equal(covered, board.Tiles[0].IsCovered);
        // No case has a tile to spare on top, so taking the first one always brings something into
        // sight.
        board.Collect(board.Tiles[1]);
        Assert.False(board.Tiles[0].IsCovered);
    }

    /// <summary>
    /// Carries out what Decide answers: first closes the tile that was open, then opens or
    /// collects. A companion comes only with Taken, and it is collected before the tapped tile.
    /// </summary>
    static void Tap(Board board, Tile tile, bool fromDrag)
    {
        var decision = board.Decide(tile, fromDrag);
        if (decision.Closes is { } closes)
            board.CloseCover(closes);
        if (decision.Outcome == CollectOutcome.Opened)
            board.OpenCover(tile);
        if (decision.Outcome == CollectOutcome.Failed)
            Assert.True(board.IsFailed);
        if (decision.Outcome != CollectOutcome.Taken)
        {
            Assert.Null(decision.Companion);
            return;
        }

        if (decision.Companion is { } companion)
            board.Collect(companion);
        board.Collect(tile);
    }

    static void CheckAgreement(Board board)
    {
        Assert.Equal(board.Tiles.Where(t => t.InHolder).OrderBy(t => t.Index), board.Holder.Items.OrderBy(t => t.Index));
        // Tiles leave by twos of the same icon, so an even number of each must remain, counting
        // those in the holder.
        Assert.All(board.Tiles.Where(t => !t.Merged).GroupBy(t => t.IconId), icon => Assert.True(icon.Count() % 2 == 0));
        Assert.True(board.Tiles.Count(t => t.IsCoverOpened && t.State == TileState.OnBoard) <= 1);
        // ProjectedIcons may not outgrow the holder even while more tiles are on their way to
        // their partners.
        Assert.True(board.Holder.ProjectedIcons.Count() <= board.Holder.Capacity);
        // A loss means that the different icons alone use up the capacity, so no two tiles can
        // make room.
        if (board.IsFailed)
            Assert.Equal(board.Holder.Capacity, board.Holder.Items.Select(t => t.IconId).Distinct().Count());
    }

    /// <summary>
    /// Sends the board through its JSON form and back, and gives the new board, whose tiles are to
    /// be used from then on.
    /// </summary>
    static Board ComeBack(Board board, OrderedDictionary<int, List<LevelLayer>> level)
    {
        var stored = LevelJson.Write(board.ToCache(7));
        var back = Board.Recover(LevelJson.Read<BoardCache>(stored)!, level);
        Assert.Equal(board.Tiles.Select(t => (t.Cell, t.IconId, t.LayerIndex, t.IsBack)), back.Tiles.Select(t => (t.Cell, t.IconId, t.LayerIndex, t.IsBack)));
        Assert.Equal(board.Tiles.Where(t => t.Merged).Select(t => t.Index), back.Tiles.Where(t => t.Merged).Select(t => t.Index));
        // Only tiles that had landed come back in the holder; those in flight when the game was
        // closed do not.
        Assert.Equal(
            board.Holder.Items.Where(t => t.State == TileState.Held).Select(t => t.Index),
            back.Holder.Items.Select(t => t.Index));
        return back;
    }

    // The holder's letters: upper case has landed, the same in lower case still flies.
    [Theory]
    [InlineData("", "A", CollectOutcome.Taken)]
    [InlineData("ABC", "A", CollectOutcome.Taken)]
    [InlineData("ABC", "D", CollectOutcome.Taken)] // into the last slot: the loss follows when it lands
    [InlineData("ABCa", "B", CollectOutcome.Taken)] // full, but its partner waits
    [InlineData("ABCa", "D", CollectOutcome.Refused)] // full, and a pair is about to make room
    [InlineData("ABCa", "A", CollectOutcome.Refused)] // the waiting partner is promised to another
    [InlineData("ABCd", "A", CollectOutcome.Refused)] // nothing can save the level any more
    [InlineData("ABCD", "E", CollectOutcome.Failed)]
    public void ATapIsJudgedByTheHolderAsItWillBe(string holder, string tap, CollectOutcome expected)
    {
        // The tapped tile is the last of the row. Fill takes the first match, so with "ABCa" and
        // "A" it uses the first two A and leaves the third to tap.
        var board = RandomBoards.Row(holder.ToUpperInvariant() + tap);
        Fill(board, holder);
        Assert.Equal(expected, board.Decide(board.Tiles[^1]).Outcome);
    }

    /// <summary>
    /// A drop is judged more strictly than a tap: "C" is refused beside "AB" although there is
    /// room. Beside "ABa" it is taken, as the two A match each other.
    /// </summary>
    [Theory]
    [InlineData("AB", "C", CollectOutcome.Refused)]
    [InlineData("AB", "A", CollectOutcome.Taken)]
    [InlineData("ABa", "C", CollectOutcome.Taken)]
    public void ADropIsTakenOnlyWhenSomethingMatches(string holder, string drop, CollectOutcome expected)
    {
        var board = RandomBoards.Row(holder.ToUpperInvariant() + drop);
        Fill(board, holder);
        Assert.Equal(expected, board.Decide(board.Tiles[^1], fromDrag: true).Outcome);
    }

    [Fact]
    public void AFullHolderLosesAlthoughPartnersLieFreeButNotWhileOneFlies()
    {
        var board = RandomBoards.Row("ABCDABCD");
        Fill(board, "ABCd");
        Assert.False(board.IsFailed);
        // The fourth different icon lands and the level is lost, although a partner for each lies
        // on the board.
        board.Land(board.Tiles[3]);
        Assert.True(board.IsFailed);
        board.Holder.Expand(5);
        // The loss isn't final: IsFailed turns false again once the holder has been expanded.
        Assert.False(board.IsFailed);
    }

    [Fact]
    public void FaceDownTilesTurnUpFirstAndGoInPairs()
    {
        var level = RandomBoards.Level((new Cell(0, 0, 0), 1), (new Cell(0, 0, 4), 1), (new Cell(0, 0, 8), 2), (new Cell(0, 0, 12), 3), (new Cell(0, 0, 16), 4));
        level[0].ForEach(slot => slot.back = true);
        var board = new Board(level);

        Assert.Equal(new(CollectOutcome.Opened), board.Decide(board.Tiles[0]));
        board.OpenCover(board.Tiles[0]);
        // Another icon doesn't match the open tile, so that one is closed and the tapped one opens
        // in its place.
        Assert.Equal(new(CollectOutcome.Opened, Closes: board.Tiles[0]), board.Decide(board.Tiles[2]));
        // The same icon matches, so both go at once without a step in which the second is merely
        // open.
        Assert.Equal(new(CollectOutcome.Taken, Companion: board.Tiles[0]), board.Decide(board.Tiles[1]));
        Assert.Equal(new(CollectOutcome.Taken), board.Decide(board.Tiles[0]));

        board.Collect(board.Tiles[0]);
        Assert.Equal(new(CollectOutcome.Taken), board.Decide(board.Tiles[1])); // its partner is on the way
        board.Land(board.Tiles[0]);
        board.Return(board.Tiles[0]);
        Assert.False(board.Tiles[0].IsCoverOpened);

        // Two at once need two slots.
        foreach (var tile in board.Tiles.Skip(2))
            board.Collect(tile);
        // Three tiles of different icons are in flight now, which leaves one of the four slots.
        board.OpenCover(board.Tiles[0]);
        Assert.Equal(new(CollectOutcome.Opened, Closes: board.Tiles[0]), board.Decide(board.Tiles[1]));
    }

    /// <summary>
    /// Counts the tiles of an icon on the board and in the holder together: four on the board of
    /// which one is collected still make two pairs. Two landed tiles count until they are merged,
    /// but one that waits for a flying partner is spoken for.
    /// </summary>
    [Theory]
    [InlineData("AAAA", "A", 2)]
    [InlineData("AAA", "", 1)]
    [InlineData("AA", "AA", 1)]
    [InlineData("A", "A", 0)]
    [InlineData("AAAB", "Aa", 0)] // the waiting one is promised to the flying one
    public void CountsThePairsThatCanStillBeMade(string tiles, string holder, int pairs)
    {
        var board = RandomBoards.Row(tiles);
        Fill(board, holder);
        Assert.Equal(pairs, board.MergeCount);
    }

    [Fact]
    public void ARecordOfOldComesBackWithoutDoubledOrLostTiles()
    {
        var level = RandomBoards.Level((new Cell(0, 0, 0), 1), (new Cell(2, 0, 4), 1), (new Cell(2, 0, 8), 1));
        // The lowest layer was cleared and forgotten; one slot is listed twice, one names a tile that isn't there.
        var record = LevelJson.Read<BoardCache>("""
            {"level":7,"items":{"1":null,"2":[null,{"id":1,"row":0,"col":4,"layer":2},{"id":1,"row":0,"col":8,"layer":2,"inHolder":true}]},
             "holderItems":[{"iconId":1,"row":0,"col":4,"layer":2},{"iconId":1,"row":0,"col":4,"layer":2},{"iconId":9,"row":9,"col":9,"layer":9}]}
            """)!;
        Assert.True(record.CanResume(7));
        Assert.False(record.CanResume(8));

        var board = Board.Recover(record, level);
        // The list of the holder decides, not the mark on the tile: column 8 is marked as held but
        // isn't listed, so it lies on the board.
        Assert.Equal([4], board.Holder.Items.Select(t => t.Col));
        Assert.Equal([8], board.FreeTiles.Select(t => t.Col));
        // LayerIndex is the place among the layers, not their number: layer 2 has index 1. The
        // tile of the cleared layer 0 must not reappear.
        Assert.All(board.Tiles, t => Assert.Equal(1, t.LayerIndex));
    }

    /// <summary>
    /// No tiles at all, an odd number of one icon, or two tiles in the same place.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"id":1,"col":2},{"id":1,"col":6},{"id":1,"col":10}""")]
    [InlineData("""{"id":1,"col":2},{"id":1,"col":2}""")]
    public void ARecordThatCannotBeWonIsNotTakenUp(string tiles) =>
        Assert.False(LevelJson.Read<BoardCache>("""{"level":7,"items":{"0":[TILES]}}""".Replace("TILES", tiles))!.CanResume(7));

    [Fact]
    public void AComboOfMergesEarnsMoreUntilItBreaks()
    {
        var score = new ComboScore();
        Assert.Equal([350, 400, 450, 500, 550, 600, 650, 700, 750, 800, 800], Enumerable.Range(0, 11).Select(_ => score.UpdateCombo()));
        score.CleanCombo();
        Assert.Equal(350, score.UpdateCombo());
        Assert.Equal(0, score.UpdateCombo(isGuideLevel: true));
        // The eleven merges earn 6550, and the one after the break earns 350. The guide level's
        // merge earns nothing but still raises the combo to 2.
        Assert.Equal((6900, 2, 11, true), (score.Score, score.Combo, score.MaxCombo, score.ComboInterrupted));
    }

    [Fact]
    public void ATightSpotOvercomeIsPraisedOnce()
    {
        var board = RandomBoards.Row("ABCABC");
        var feedback = new HolderFeedback(board.Holder);
        Fill(board, "ABC");
        // The state of the holder is recorded here while it is tight, before the two questions
        // below are asked.
        feedback.UpdateHolderUnmatchableState();
        Assert.True(feedback.CheckCriticalMoment() && feedback.TryShowTurnaround());
        Assert.False(feedback.TryShowTurnaround());

        foreach (var (tile, last) in new[] { (0, false), (1, false), (2, true) })
        {
            board.Collect(board.Tiles[tile + 3]);
            board.Land(board.Tiles[tile + 3]);
            // Asked before the merge, while the pair is still in the holder: only the removal of
            // the third pair would empty it.
            Assert.Equal(last, feedback.ShouldTriggerHolderClearAfterRemove(board.Tiles[tile], board.Tiles[tile + 3], now: 20));
            Assert.False(feedback.TryTriggerHolderClearEffect(now: 20));
            board.Merge(board.Tiles[tile], board.Tiles[tile + 3]);
        }
        // The effect waits until the holder is really empty, and then comes once; later time alone
        // doesn't bring it back.
        Assert.True(feedback.TryTriggerHolderClearEffect(now: 20));
        Assert.False(feedback.TryTriggerHolderClearEffect(now: 40));
    }

    /// <summary>
    /// Collects a tile for each letter in order and lands the upper case ones. The board must still
    /// have a tile for each letter, otherwise First throws. Pairs are left unmerged.
    /// </summary>
    static void Fill(Board board, string holder)
    {
        foreach (var letter in holder)
        {
            var tile = board.TilesOnBoard.First(t => t.IconId == char.ToUpperInvariant(letter));
            board.Collect(tile);
            if (char.IsUpper(letter))
                board.Land(tile);
        }
    }

    /// <summary>
    /// Ids from 350 to 359 share 35, while 360 and 999 both give 36; so this isn't a plain division
    /// by ten. The ids 349 and 1000 stay as they are.
    /// </summary>
    [Theory]
    [InlineData(349, 349)]
    [InlineData(350, 35)]
    [InlineData(359, 35)]
    [InlineData(360, 36)]
    [InlineData(999, 36)]
    [InlineData(1000, 1000)]
    public void TwoFamiliesOfFacesShareAColour(int iconId, int colour) => Assert.Equal(colour, Tile.FormatMahjongId(iconId));
}
