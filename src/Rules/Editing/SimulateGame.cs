using System.Diagnostics;
using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>Rates a colouring by playing it many times with greedy random moves. Face-down tiles play as if they lay open.</summary>
public sealed class SimulateGame
{
    public const int DefaultStorageCapacity = Holder.StartCapacity;

    readonly BoardShape _shape;
    readonly int[] _groups;
    readonly int _storageCapacity;
    readonly int _chance;
    int _played;

    /// <param name="editor">Play the seed's colours even when the level holds no seed yet, instead of those in its layout.</param>
    /// <param name="chance">The same number plays the same batch; none leaves it to the clock.</param>
    public SimulateGame(EditorLevelConfig config, EditorSeed seed, bool editor, int storageCapacity = DefaultStorageCapacity, int? chance = null)
    {
        var layers = config.layers ?? [];
        _shape = new BoardShape(TileEditorUtil.GetCells(layers));
        _groups = [.. layers.Values.SelectMany(layer => layer.items!.OrderBy(item => item.x).ThenBy(item => item.y)).Select(item => item.group)];
        if ((editor || config.seeds is { Count: > 0 }) && seed.ids != null)
            for (var i = 0; i < Math.Min(_groups.Length, seed.ids.Count); i++)
                _groups[i] = seed.ids[i];
        _storageCapacity = storageCapacity;
        _chance = chance ?? Random.Shared.Next();
    }

    /// <summary>How many plays of the batch are over. May be read while it runs.</summary>
    public int Played => _played;

    /// <summary>Plays on all cores, away from the caller's thread.</summary>
    public Task<SimulationStat> Simulate(int count, CancellationToken cancel = default) => Task.Run(() => SimulateOnAllCores(count, cancel), cancel);

    public SimulationStat SimulateOnAllCores(int count, CancellationToken cancel = default)
    {
        var time = Stopwatch.StartNew();
        var results = new ShuffleSimulationResult[count];
        Parallel.For(0, count, new ParallelOptions { CancellationToken = cancel }, CreatePlayout, (i, _, playout) =>
        {
            results[i] = Play(playout, i);
            Interlocked.Increment(ref _played);
            return playout;
        }, _ => { });
        var stat = Collect(results);
        EditorLogger.Logger($"[SimulateGame] 模拟完成，次数:{count} 成功:{stat.succeed} 失败:{stat.failed} 耗时:{time.ElapsedMilliseconds}ms");
        return stat;
    }

    /// <summary>Plays on the caller's thread alone.</summary>
    public SimulationStat SimulateSync(int count)
    {
        var playout = CreatePlayout();
        return Collect(Enumerable.Range(0, count).Select(i => Play(playout, i)));
    }

    EditorPlayout CreatePlayout()
    {
        var playout = new EditorPlayout(_shape);
        playout.Deal(_groups);
        return playout;
    }

    ShuffleSimulationResult Play(EditorPlayout playout, int number) => playout.Run(new SeededRandom(_chance + number), _storageCapacity);

    static SimulationStat Collect(IEnumerable<ShuffleSimulationResult> results)
    {
        var stat = new SimulationStat();
        foreach (var result in results)
        {
            stat.count++;
            stat.initialPairs = result.InitialPairs;
            stat.dangerFactors.Add(result.DangerFactor);
            if (result.Success)
            {
                stat.succeed++;
                continue;
            }
            stat.failed++;
            stat.deadlockProgress.Add(result.Progress);
        }
        return stat;
    }
}
