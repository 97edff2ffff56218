using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Looks for a colouring of a level that plays as a designer asks. Works on a copy, so it may run on any thread while the
/// level is edited; the caller drops the result when the level has changed by then.
/// </summary>
public sealed class SeedGeneration(EditorLevelConfig level, SeedFilter filter, SeededRandom random)
{
    public const int MaxLoop = 20;
    const int SeedFilterSimulationCount = 100;

    readonly EditorLevelConfig _level = level.Copy();

    /// <summary>Which candidate is being tried, from 1. May be read while it runs.</summary>
    public int Tried { get; private set; }

    /// <summary>The first candidate that the filter accepts, else the last one tried.</summary>
    public SeedGenerationResult Run(CancellationToken cancel = default, int maxLoop = MaxLoop)
    {
        for (Tried = 1; ; Tried++)
        {
            var seed = CreateRandomSeed();
            var info = EvaluateSeed(seed, cancel);
            var matched = filter.IsSeedWithinRange(info);
            if (matched || Tried >= maxLoop)
                return new SeedGenerationResult(seed, info, matched);
        }
    }

    public EditorSeed CreateRandomSeed()
    {
        if (!TileEditorUtil.CheckMapValid(_level.count, _level.colors, _level.colors4))
            throw new InvalidOperationException("[RandomSeed] 当前色块配置与题板块数不匹配，无法生成随机种子");
        var seed = new EditorSeed
        {
            color = _level.colors,
            color4 = _level.colors4,
            seed = 100000 + random.Next(900000),
            groups = TileEditorUtil.GetRandomGroups(_level.count, _level.colors, _level.colors4, random),
            types = [.. new int[_level.count]],
        };
        var deal = new MahjongSequentialRandom(_level.layers!, seed);
        deal.Random();
        seed.ids = deal.GetIds();
        return seed;
    }

    public SimulateInfo EvaluateSeed(EditorSeed seed, CancellationToken cancel = default) =>
        new SimulateGame(_level, seed, editor: true, chance: random.Next()).SimulateOnAllCores(SeedFilterSimulationCount, cancel).CreateSimulateInfo(seed);
}
