using GameEditorScripts;

namespace Tilewren.Rules;

/// <summary>Deals colourings onto a layout, plays them, and keeps those whose difficulty is closest to what is asked.</summary>
public sealed class LevelDealer
{
    /// <summary>Every level gets so many colourings.</summary>
    public const int SeedCount = 3;

    const int Candidates = 120;
    /// <summary>Plays that show roughly how hard a candidate is; the closest are then played in earnest.</summary>
    const int TrialPlays = 40;
    const int Finalists = 15;
    const int SimplePlays = 400;
    const int CarefulPlays = 20;
    /// <summary>A level must be fair: who looks ahead wins nearly always.</summary>
    const float FairWins = 0.85f;
    /// <summary>Every further colouring is for who has lost the one before.</summary>
    const float Relief = 0.08f;

    readonly LayoutDrawing _layout;
    readonly BoardShape _shape;
    readonly SeededRandom _random;

    sealed record Candidate(EditorSeed Seed, SimulatedPlayer Player, float Wins, float CarefulWins = 0);

    /// <param name="chance">The same number deals the same levels.</param>
    public LevelDealer(LayoutDrawing layout, int chance)
    {
        _layout = layout;
        _shape = new BoardShape(layout.Cells);
        _random = new SeededRandom(chance);
    }

    /// <param name="number">The level's place in the sequence.</param>
    /// <param name="twice">The share of tiles whose face lies on four tiles instead of two. The more, the fewer faces.</param>
    public DealtLevel Deal(int number, LevelPlace place, float twice)
    {
        var level = CreateLevel(twice);
        var chosen = Choose(CreateCandidates(level), place.Wins);
        var faceDown = (int)MathF.Round(place.FaceDown * _layout.Cells.Count);
        var infos = chosen.ConvertAll(candidate => Finish(level, candidate.Seed, faceDown));
        level.level = number;
        level.layersCount = level.layers!.Count;
        level.seeds = new(chosen.Select((candidate, slot) => KeyValuePair.Create(slot, candidate.Seed)));
        level.simulates = new(chosen.Zip(infos, (candidate, info) => KeyValuePair.Create(candidate.Seed.seed, info)));
        return new DealtLevel(level, chosen[0].Wins, chosen[0].CarefulWins);
    }

    EditorLevelConfig CreateLevel(float twice)
    {
        var count = _layout.Cells.Count;
        var colors4 = Math.Max((int)(count * twice) / 4, count / 2 - TileEditorUtil.MaxColors);
        return new EditorLevelConfig
        {
            count = count,
            colors = count / 2 - 2 * colors4,
            colors4 = colors4,
            layers = TileEditorUtil.GetLayers(_layout.Cells),
        };
    }

    List<Candidate> CreateCandidates(EditorLevelConfig level)
    {
        var generation = new SeedGeneration(level, SeedFilter.Default, _random);
        var candidates = new List<Candidate>();
        for (var i = 0; i < Candidates; i++)
        {
            EditorSeed seed;
            try
            {
                seed = generation.CreateRandomSeed();
            }
            catch (InvalidOperationException)
            {
                continue; // This deal ended in a corner.
            }
            var player = new SimulatedPlayer(_shape, seed.ids!);
            candidates.Add(new Candidate(seed, player, player.Rate(careful: false, TrialPlays)));
        }
        return candidates;
    }

    List<Candidate> Choose(IEnumerable<Candidate> candidates, float wins)
    {
        var finalists = candidates
            .OrderBy(candidate => Math.Abs(candidate.Wins - wins - Relief))
            .Take(Finalists)
            .Select(candidate => candidate with { Wins = candidate.Player.Rate(careful: false, SimplePlays) })
            .ToList();
        var chosen = new List<Candidate>();
        while (chosen.Count < SeedCount)
        {
            var wish = Math.Min(wins + Relief * chosen.Count, 1);
            var closest = finalists.MinBy(candidate => Math.Abs(candidate.Wins - wish))
                ?? throw new InvalidOperationException($"{_layout.Name}: only {chosen.Count} colourings can be won.");
            finalists.Remove(closest);
            var careful = closest.Player.Rate(careful: true, CarefulPlays);
            if (careful >= FairWins)
                chosen.Add(closest with { CarefulWins = careful });
        }
        return chosen;
    }

    /// <summary>Lays tiles face-down, and says how the colouring fares.</summary>
    SimulateInfo Finish(EditorLevelConfig level, EditorSeed seed, int faceDown)
    {
        var stat = new SimulateGame(level, seed, editor: true, chance: _random.Next()).SimulateSync(SimplePlays);
        if (faceDown > 0 && CoverTiles.AllocateBackTiles(level, faceDown, _random) is { Count: > 0 } types)
            seed.types = types;
        var info = stat.CreateSimulateInfo(seed);
        info.deadlockProgressAvg = MathF.Round(info.deadlockProgressAvg, 3);
        info.deadlockProgressMedian = MathF.Round(info.deadlockProgressMedian, 3);
        info.dangerFactor = MathF.Round(info.dangerFactor, 3);
        return info;
    }
}
