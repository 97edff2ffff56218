/*
 * Checks the two searches that help a player: HintSearch, whose tiles must be playable by ordinary
 * taps, and MagnetSearch, which may also pull buried tiles. The random tests play each answer to
 * its end and compare it with what the board allows; the small ones fix the order of preference.
 * Take collects, lands and merges in one go, so no tile is left in flight between moves.
 */
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class BoosterTests
{
    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void EveryHintCanBePlayedAndNoneIsMissed(int seed)
    {
        var random = new SeededRandom(seed);
        var board = new Board(RandomBoards.Level(random));
        while (!board.IsFinished && !board.IsFailed)
        {
            // Now and then a free tile is taken without a plan, so that hints are also sought with
            // a partly filled holder.
            if (random.Next(3) == 0 && board.FreeTiles.FirstOrDefault() is { } any)
                Take(board, any);
            else if (HintSearch.FindHintTargets(board, random) is { } hint)
            {
                // Blockers go first, since the pair may not be free before; tiles that are already
                // in the holder need no tap.
                foreach (var tile in hint.Blockers.Append(hint.Second).Append(hint.First).Where(tile => !tile.InHolder))
                {
                    Assert.Equal(CollectOutcome.Taken, board.Decide(tile).Outcome);
                    Take(board, tile);
                    Assert.False(board.IsFailed);
                }
                Assert.True(hint.First.Merged && hint.Second.Merged);
            }
            else
            {
                Assert.False(board.HasBoardMatchForHolder);
                // Without a match for the holder, a new pair needs two free slots, so a missing
                // hint is right only if these or the pairs have run out.
                Assert.True(board.Holder.FreeSlots < 2 || board.MergeCount == 0);
                return;
            }
        }
    }

    [Fact]
    public void AHintBringsOpenTilesAndStarsTogetherBeforeHiddenOnes()
    {
        var board = RandomBoards.Row("AAABBCC");
        board.Tiles[0].UnknownCardState = UnknownCardState.Hidden;
        board.Tiles[3].IsStreakStarCard = board.Tiles[4].IsStreakStarCard = true;
        var random = new SeededRandom(1);
        // Only the B have two stars, so they win whatever the random draw says.
        Assert.All(Enumerable.Range(0, 30), _ => Assert.Equal('B', HintSearch.FindHintTargets(board, random)!.First.IconId));

        board.Tiles[3].IsStreakStarCard = false;
        var hints = Enumerable.Range(0, 60).Select(_ => HintSearch.FindHintTargets(board, random)!).ToArray();
        // A single star gives no preference: all three icons turn up again. The A still offer two
        // open tiles, so the hidden one is never needed.
        Assert.Equal(3, hints.Select(hint => hint.First.IconId).Distinct().Count());
        Assert.DoesNotContain(hints, hint => hint.Contains(board.Tiles[0]));
    }

    [Fact]
    public void ATutorialPointsAtWhatBuriesTheHint()
    {
        // A free A and one under X; then one between Y and Z.
        var covered = new Board(RandomBoards.Level((new(0, 0, 0), 'A'), (new(0, 0, 8), 'A'), (new(1, 0, 8), 'X')));
        var hemmed = new Board(RandomBoards.Level((new(0, 0, 0), 'A'), (new(0, 0, 6), 'Y'), (new(0, 0, 8), 'A'), (new(0, 0, 10), 'Z')));
        // X covers the second A, while Y and Z hem it in from both sides. Taking either of these
        // is enough, so one target frees the tile in both cases.
        foreach (var (board, blockers, type) in new[] { (covered, "X", HintGuideType.Covered), (hemmed, "YZ", HintGuideType.Blocker) })
        {
            var hint = HintSearch.FindHintTargets(board, new SeededRandom(1))!;
            var (tile, found) = HintSearch.TryGetHintGuideTarget(hint)!.Value;
            Assert.Equal(type, found);
            Assert.Contains((char)tile.IconId, blockers);
            Take(board, tile);
            Assert.Null(HintSearch.TryGetHintGuideTarget(hint));
            Assert.True(HintSearch.HasUnlockedEliminableAfterCollect(board, [hint.First]));
        }
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void TheMagnetPullsWholePairsAndServesTheHolderFirst(int seed)
    {
        var random = new SeededRandom(seed);
        var board = new Board(RandomBoards.Level(random));
        while (!board.IsFinished)
        {
            // One slot at least stays free, so these moves can't fill the holder.
            if (board.Holder.FreeSlots > 1 && random.Next(2) == 0 && board.FreeTiles.LastOrDefault() is { } any)
                Take(board, any);
            int[] waiting = [.. board.Holder.ProjectedIcons.Reverse()];
            var pairs = MagnetSearch.FindMagnetPairs(board, 2, random);
            // Each waiting icon makes one pair, and an icon makes one more if two tiles are left
            // after its partner is set aside. One A waiting and three on the board give two pairs;
            // four on the board with none waiting give one.
            var possible = waiting.Length + board.TilesOnBoard.CountBy(tile => tile.IconId)
                .Count(icon => icon.Value - (waiting.Contains(icon.Key) ? 1 : 0) >= 2);
            Assert.Equal(Math.Min(2, possible), pairs.Count);
            // Pairs for the holder come from the end of its icons, with the waiting tile as First.
            Assert.Equal(waiting.Take(2), pairs.Where(pair => pair.First.InHolder).Select(pair => pair.First.IconId));
            Assert.Equal(pairs.Count * 2, pairs.SelectMany(pair => new[] { pair.First, pair.Second }).Distinct().Count());
            foreach (var (first, second) in pairs)
            {
                if (!first.InHolder)
                    Take(board, first);
                Take(board, second);
                Assert.True(first.Merged && second.Merged);
            }
        }
    }

    [Fact]
    public void TheMagnetTakesFreeTilesBeforeBuriedAndKnownBeforeUnknown()
    {
        // Four A: one free, one buried, one free but unknown, one free star.
        var board = new Board(RandomBoards.Level(
            (new(0, 0, 0), 'A'), (new(0, 0, 4), 'A'), (new(0, 0, 8), 'A'), (new(0, 0, 12), 'A'), (new(1, 0, 4), 'X')));
        board.Tiles[2].UnknownCardState = UnknownCardState.Hidden;
        board.Tiles[3].IsStreakStarCard = true;
        // The buried tile is preferred to the unknown one and to the star, with any of these
        // seeds. Two pairs are asked for, but one icon gives only one.
        for (var seed = 0; seed < 20; seed++)
            Assert.Equal((board.Tiles[0], board.Tiles[1]), Assert.Single(MagnetSearch.FindMagnetPairs(board, 2, new SeededRandom(seed))));
        board.Collect(board.Tiles[1]); // in flight: never chosen twice
        // The flying tile now counts as waiting, so it comes first and gets the free tile as its
        // partner.
        Assert.Equal((board.Tiles[1], board.Tiles[0]), Assert.Single(MagnetSearch.FindMagnetPairs(board, 2, new SeededRandom(0))));
    }

    static void Take(Board board, Tile tile)
    {
        board.Collect(tile);
        board.Land(tile);
        while (board.Holder.FindPair() is var (first, second))
            board.Merge(first, second);
    }
}
