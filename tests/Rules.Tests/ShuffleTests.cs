/*
 * Tries the shuffle code on small boards made from a seed, so a failing case can be repeated. The
 * playout simulator is compared with a plainer one, the dealers must keep the icons they are
 * given, and the searches must find deals that can be won. Tests on a whole board collect some
 * tiles, take a ShuffleSnapshot, get icons for it and hand them back through
 * ApplyShuffleAssignments. Icons match the snapshot's tiles by index, so both must come from the
 * same snapshot.
 */
using GameScripts.Model;
using Tilewren.Bench.Playouts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class ShuffleTests
{
    /// <summary>Chance runs differently in the two, so their averages over many plays must meet.</summary>
    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void TheSimulatorPlaysAsThePlainRulesDo(int seed)
    {
        const int Plays = 200;
        var random = new SeededRandom(seed);
        var cells = RandomBoards.Cells(random);
        var icons = RandomBoards.Icons(random, cells.Length);
        // As in play, the holder's partners lie on the board.
        int[] holder = [.. icons.Distinct().Take(random.Next(3))];
        // Takes one copy of each holder icon off the list: icons 5 5 7 7 with 5 in the holder
        // leave 5 7 7 for the board. The cells are then cut to that number, as a deal needs one
        // icon for each place.
        int[] board = [.. holder.Aggregate(icons.ToList(), (left, icon) => { left.Remove(icon); return left; })];
        cells = cells[..board.Length];

        var simulator = new RuntimeShuffleSimulator(new BoardShape(cells));
        simulator.Deal(board, holder);
        var ours = Enumerable.Range(0, Plays).Select(_ => simulator.Run(random)).ToArray();
        var plain = Enumerable.Range(0, Plays).Select(i => new PlainSimulator(cells, board, 4, new Random(i), holder).Run()).ToArray();

        // The pairs at the start follow from the deal and not from chance, so one plain play
        // serves as the measure for all of ours.
        Assert.All(ours, play => Assert.Equal(plain[0].InitialPairs, play.InitialPairs));
        Assert.Equal(plain.Average(p => p.Success ? 1 : 0), ours.Average(p => p.Success ? 1 : 0), 0.15);
        Assert.Equal(plain.Average(p => p.Progress), ours.Average(p => p.Progress), 0.08);
        Assert.Equal(plain.Average(p => p.DangerFactor), ours.Average(p => p.DangerFactor), 0.15);
    }

    [Fact]
    public void APlayTakesNoMemoryAndCanBeHadAgain()
    {
        var random = new SeededRandom(5);
        var cells = RandomBoards.Cells(random);
        var icons = RandomBoards.Icons(random, cells.Length);
        var simulator = new RuntimeShuffleSimulator(new BoardShape(cells));

        // Seed and deal are both set anew, so a result may depend on nothing left over from the
        // play before.
        ShuffleSimulationResult Play(int seed)
        {
            random.Reset(seed);
            simulator.Deal(icons);
            return simulator.Run(random);
        }
        var first = Enumerable.Range(0, 50).Select(Play).ToArray();
        // This comparison runs before the counter is read, so whatever its first use allocates
        // isn't counted.
        var same = Play(0) == first[0];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var seed = 0; seed < 50; seed++)
            same &= Play(seed) == first[seed];
        // The counter is that of this thread, so tests running on others don't disturb it.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(same);
        // Were all fifty results equal, the comparison by seed would prove nothing.
        Assert.True(first.Distinct().Count() > 1);
    }

    /// <summary>Also with odd icons, whose partners wait in the holder.</summary>
    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void ADealKeepsEveryIconsCountAndOffersPairsAtOnce(int seed)
    {
        var random = new SeededRandom(seed);
        var cells = RandomBoards.Cells(random)[(seed % 4)..];
        // Icons come in pairs, so an odd number of places is rounded up and the surplus cut off: 7
        // places draw 8 icons and keep 7, which leaves one icon without its partner.
        var icons = RandomBoards.Icons(random, cells.Length + cells.Length % 2)[..cells.Length];
        var shape = new BoardShape(cells);
        // Nothing is ever collected from this state, so IsFree tells which places are free at the
        // start.
        var free = new BoardState(shape);
        var dealer = new GameShuffleRandom(shape, icons);
        for (var i = 0; i < 20; i++)
        {
            var dealt = dealer.Deal(random);
            Assert.Equal(icons.Order(), dealt.Order());
            // With an odd icon about, only the count of icons is checked and not the pairs at
            // hand.
            if (icons.CountBy(icon => icon).Any(icon => icon.Value % 2 == 1))
                continue;
            int[] atHand = [.. Enumerable.Range(0, cells.Length).Where(free.IsFree).Select(tile => dealt[tile])];
            // Three of a kind make one pair, by whole division. Two pairs are asked for where
            // there is room: 5 free tiles need two, 3 need one, and a single one needs none.
            Assert.True(atHand.CountBy(icon => icon).Sum(icon => icon.Value / 2) >= Math.Min(2, atHand.Length / 2));
        }
    }

    /// <summary>At a level's end little is left: single tiles whose partners wait in the holder, or nothing.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void TheLastTilesCanBeShuffled(int count)
    {
        int[] icons = [.. Enumerable.Range(10, count)];
        // Each icon lies on the board twice, first all of them and then all again. Collecting the
        // first half leaves one of each, with its partner in the holder; a count of 0 makes an
        // empty board, whose empty deal must still succeed.
        var board = new Board([new(0, [.. icons.Concat(icons).Select((icon, i) => new LevelLayer(0, 3 * i, icon))])]);
        foreach (var tile in board.Tiles.Take(count))
            board.Collect(tile);
        var deal = ShuffleSearch.Run(new ShuffleSnapshot(board), seed: 1, hasTime: () => true);
        Assert.Equal(icons, deal.Assignments.Order());
        Assert.True(deal.Simulation.Success);
    }

    [Fact]
    public void ATowerWithTooFewPlacesStillGetsAllItsIcons()
    {
        // Three places stand on one another and one lies apart. Once the top and the lone tile are
        // gone, the last two can't be free together, so icons can't be laid out purely as pairs of
        // free places.
        var tower = new BoardShape([new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(0, 0, 6)]);
        var dealer = new GameShuffleRandom(tower, [1, 2, 1, 2]);
        var random = new SeededRandom(1);
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal([1, 1, 2, 2], dealer.Deal(random).Order()));
    }

    [Fact]
    public void TheSearchTakesTheSafestDealThatCanBePlayed()
    {
        // The order is success first, then less danger, then more pairs. Dangers 0.00005 apart
        // count as equal, so 4 pairs at 0.50005 beat 3 at 0.5, while 3 pairs at 0.49995 don't. A
        // failed deal isn't better even than none.
        ShuffleCandidateResult Deal(bool success, int pairs, float danger) => new([], new(success, pairs, danger, 1));
        var good = Deal(true, 3, 0.5f);
        Assert.True(good.IsBetterThan(null));
        Assert.True(good.IsBetterThan(Deal(false, 9, 0)));
        Assert.True(Deal(true, 1, 0.4f).IsBetterThan(good));
        Assert.True(Deal(true, 4, 0.50005f).IsBetterThan(good));
        Assert.False(Deal(true, 3, 0.49995f).IsBetterThan(good));
        Assert.False(Deal(false, 9, 0).IsBetterThan(null));
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void AShuffledBoardCanBeWon(int seed)
    {
        var random = new SeededRandom(seed);
        var board = new Board(RandomBoards.Level(random));
        // Different icons are taken so that no two merge in the holder. The array is needed
        // because collecting changes which tiles are free.
        foreach (var tile in board.FreeTiles.DistinctBy(t => t.IconId).Take(3).ToArray())
        {
            board.Collect(tile);
            board.Land(tile);
        }
        var snapshot = new ShuffleSnapshot(board);
        var attempts = 1;
        // The count starts at 1 and grows with each question, so it ends one above the number of
        // questions. Time would last for 999 of them; the search has to stop by its own limit.
        var found = ShuffleSearch.Run(snapshot, seed, () => attempts++ < 1000);
        Assert.True(found.Simulation.Success);
        Assert.Equal(ShuffleSearch.SequentialShuffleMaxAttempts, attempts);
        board.ApplyShuffleAssignments(snapshot.Tiles, found.Assignments);

        board.Collect(snapshot.Tiles[0]); // a tile that left meanwhile, or a deal of other icons, is refused
        Assert.Throws<InvalidOperationException>(() => board.ApplyShuffleAssignments(snapshot.Tiles, found.Assignments));
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void ASequentialDealCanBePlayed(int seed)
    {
        var random = new SeededRandom(seed);
        var board = new Board(RandomBoards.Level(random));
        if (random.Next(2) == 0)
            board.Collect(board.FreeTiles.First());
        var snapshot = new ShuffleSnapshot(board);
        // The solver may give up and return null; just the deals it does return are judged.
        if (SequentialShuffleSolver.Run(snapshot, seed) is not { } deal)
            return;
        Assert.Equal(snapshot.IconIds.Order(), deal.Order());
        var simulator = new RuntimeShuffleSimulator(snapshot.Shape);
        simulator.Deal(deal, snapshot.HolderIcons);
        // The simulator plays by chance, so a deal that can be won may still be lost in one run.
        // One win within a hundred is proof enough.
        Assert.Contains(Enumerable.Range(0, 100), _ => simulator.Run(random).Success);
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void ABoardWithoutAPairGetsOneForTwoFaces(int seed)
    {
        var board = new Board(RandomBoards.Level(new SeededRandom(seed)));
        foreach (var tile in board.FreeTiles.DistinctBy(tile => tile.IconId).Take(1).ToArray())
            board.Collect(tile);
        var snapshot = new ShuffleSnapshot(board);
        var fixedIcons = NotMergeFix.UpdateMahjongLocation(snapshot, seed);
        // Either nothing changes or exactly two places do, as when two tiles trade icons.
        Assert.True(snapshot.IconIds.Zip(fixedIcons).Count(icons => icons.First != icons.Second) is 0 or 2);
        board.ApplyShuffleAssignments(snapshot.Tiles, fixedIcons);
        // With fewer than two free tiles no trade can bring a pair about, so such boards are let
        // through.
        Assert.True(board.MergeCount > 0 || board.FreeTiles.Count() < 2);
    }
}
