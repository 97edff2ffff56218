using System.Diagnostics;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.Bench.Playouts;

/// <summary>Simulated plays of one 104-tile deal, on every core at once.</summary>
public static class PlayoutSpeed
{
    public static Measurement Measurement { get; } =
        new("playouts a second on all cores, thousands", "at least 100", Run);

    private static (double, double) Run()
    {
        // A stepped pyramid, dealt so that a sensible player mostly wins: plays run to their end.
        var slots = 0;
        var layers = Enumerable.Range(0, 4).Select(layer => KeyValuePair.Create(layer, new List<LevelLayer>(
            from row in Enumerable.Range(0, 6 - layer)
            from col in Enumerable.Range(0, 7 - layer)
            select new LevelLayer(row * 2 + layer, col * 2 + layer, slots++ / 4)))).ToList();
        var board = new Board(layers);
        var icons = ShuffleSearch.Run(new ShuffleSnapshot(board), seed: 1, () => true).Assignments;
        Cell[] cells = [.. board.Tiles.Select(tile => tile.Cell)];
        var shape = board.Shape;

        var ours = PerSecond(seed =>
        {
            var simulator = new RuntimeShuffleSimulator(shape);
            var random = new SeededRandom(seed);
            simulator.Deal(icons);
            return () => simulator.Run(random);
        });
        var plain = PerSecond(seed =>
        {
            var random = new Random(seed);
            return () => new PlainSimulator(cells, icons, 4, random).Run();
        });
        return (ours / 1000, plain / 1000);
    }

    private static double PerSecond(Func<int, Action> makeWorker)
    {
        Count(makeWorker, TimeSpan.FromSeconds(1)); // until the compiler has settled
        return Count(makeWorker, TimeSpan.FromSeconds(2)) / 2.0;
    }

    private static long Count(Func<int, Action> makeWorker, TimeSpan time)
    {
        long total = 0;
        Parallel.For(0, Environment.ProcessorCount, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, seed =>
        {
            var play = makeWorker(seed);
            var count = 0;
            for (var clock = Stopwatch.StartNew(); clock.Elapsed < time; count++)
                play();
            Interlocked.Add(ref total, count);
        });
        return total;
    }
}
