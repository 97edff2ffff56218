/*
 * Measures how many plays a second the fast and the plain simulator manage, and what a play of the
 * fast one allocates. Both measurements take their board and icons from Deal. For speed, PerSecond
 * gets a factory, and Count calls it once for each core, so no simulator or random source is
 * shared between workers.
 */
using System.Diagnostics;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.Bench.Playouts;

/// <summary>Simulated plays of one 104-tile deal.</summary>
public static class PlayoutSpeed
{
    public static Measurement OnAllCores { get; } = new("playouts a second on all cores, thousands", "at least 100 x", () =>
    {
        var (board, icons) = Deal();
        Cell[] cells = [.. board.Tiles.Select(tile => tile.Cell)];
        var ours = PerSecond(seed => Playout(board, icons, seed));
        var plain = PerSecond(seed =>
        {
            // The simulator is built anew for each play, as a run uses it up, so its construction
            // is part of the plain time.
            var random = new Random(seed);
            return () => new PlainSimulator(cells, icons, 4, random).Run();
        });
        return (ours / 1000, plain / 1000);
    });

    public static Measurement Memory { get; } = new("memory allocated in a playout, bytes", "none", () =>
    {
        const int plays = 1000;
        var (board, icons) = Deal();
        var play = Playout(board, icons, seed: 1);
        // One play before the first reading keeps what is allocated only once out of the average.
        play();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < plays; i++) play();
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / (double)plays, double.NaN);
    });

    static (Board Board, int[] Icons) Deal()
    {
        // A stepped pyramid, dealt so that a sensible player mostly wins: plays run to their end.
        var slots = 0;
        // The layers hold 42, 30, 20 and 12 tiles, 104 in all, and slots++ / 4 gives each number
        // from 0 to 25 to four of them. ToList makes this happen once; a second enumeration would
        // count on from 104.
        var layers = Enumerable.Range(0, 4).Select(layer => KeyValuePair.Create(layer, new List<LevelLayer>(
            from row in Enumerable.Range(0, 6 - layer)
            from col in Enumerable.Range(0, 7 - layer)
            select new LevelLayer(row * 2 + layer, col * 2 + layer, slots++ / 4)))).ToList();
        var board = new Board(layers);
        return (board, ShuffleSearch.Run(new ShuffleSnapshot(board), seed: 1, () => true).Assignments);
    }

    static Action Playout(Board board, int[] icons, int seed)
    {
        // Set up outside the returned action, so only Run is measured. The random source goes on
        // from play to play.
        var simulator = new RuntimeShuffleSimulator(board.Shape);
        var random = new SeededRandom(seed);
        simulator.Deal(icons);
        return () => simulator.Run(random);
    }

    static double PerSecond(Func<int, Action> makeWorker)
    {
        Count(makeWorker, TimeSpan.FromSeconds(1)); // until the compiler has settled
        return Count(makeWorker, TimeSpan.FromSeconds(2)) / 2.0;
    }

    static long Count(Func<int, Action> makeWorker, TimeSpan time)
    {
        long total = 0;
        Parallel.For(0, Environment.ProcessorCount, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, seed =>
        {
            var play = makeWorker(seed);
            var count = 0;
            // The clock starts after the worker is made and is read between plays, so the last
            // play may run past the time and still counts.
            for (var clock = Stopwatch.StartNew(); clock.Elapsed < time; count++)
                play();
            Interlocked.Add(ref total, count);
        });
        return total;
    }
}
