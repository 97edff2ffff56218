using GameEditorScripts;

namespace Tilewren.Rules;

/// <summary>Deals colourings onto a layout, plays them, and keeps those whose difficulty is closest to what is asked.</summary>
public sealed class LevelDealer
{
    /// <summary>Every level gets so many colourings.</summary>
    public const int SeedCount = 3;

    const int Candidates = 300;
    /// <summary>Plays that show roughly how hard a candidate is; the closest are then played in earnest.</summary>
    const int TrialPlays = 40;
    const int Finalists = 20;
    const int CasualPlays = 300;
    const int RegularPlays = 200;
    /// <summary>A level must be fair: who looks what a tile uncovers wins nearly always.</summary>
    const float FairWins = 0.85f;
    /// <summary>Every further colouring is for who has lost the one before.</summary>
    const float Relief = 0.08f;

    readonly LayoutDrawing _layout;
    readonly BoardShape _shape;
    readonly SeededRandom _random;

    sealed record Candidate(EditorSeed Seed, SimulatedPlayer Player, float Wins, float RegularWins = 0);

    /// <param name="chance">The same number deals the same levels.</param>
    public LevelDealer(LayoutDrawing layout, int chance)
    {
        _layout = layout;
        _shape = new BoardShape(layout.Cells);
        _random = new SeededRandom(chance);
    }

    /// <param name="number">The level's place in the sequence.</param>
    /// <param name="twice">The share of tiles whose face lies on four tiles instead of two. The more, the fewer faces.</param>
    public EditorLevelConfig Deal(int number, LevelPlace place, float twice)
    {
        var level = CreateLevel(twice);
        var faceDown = (int)MathF.Round(place.FaceDown * _layout.Cells.Count);
        var seeds = Choose(CreateCandidates(level, faceDown), place.Wins);
        level.level = number;
        level.layersCount = level.layers!.Count;
        level.seeds = new(seeds.Index().Select(seed => KeyValuePair.Create(seed.Index, seed.Item)));
        level.simulates = new(seeds.Select(seed => KeyValuePair.Create(seed.seed, Simulate(level, seed))));
        return level;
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

    List<Candidate> CreateCandidates(EditorLevelConfig level, int faceDown)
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
            if (CoverTiles.AllocateBackTiles(level, faceDown, _random) is { Count: > 0 } types)
                seed.types = types;
            var player = new SimulatedPlayer(_shape, seed.ids!, seed.types);
            candidates.Add(new Candidate(seed, player, player.Rate(Skill.Casual, TrialPlays)));
        }
        return candidates;
    }

    List<EditorSeed> Choose(IEnumerable<Candidate> candidates, float wins)
    {
        var finalists = candidates
            .OrderBy(candidate => Math.Abs(candidate.Wins - wins - Relief))
            .Take(Finalists)
            .Select(candidate => candidate with
            {
                Wins = candidate.Player.Rate(Skill.Casual, CasualPlays),
                RegularWins = candidate.Player.Rate(Skill.Regular, RegularPlays),
            })
            .ToList();
        var chosen = new List<Candidate>();
        while (chosen.Count < SeedCount)
        {
            var wish = Math.Min(wins + Relief * chosen.Count, 1);
            // Fairness outweighs the wish.
            var best = finalists.MinBy(candidate => Math.Abs(candidate.Wins - wish) + 4 * Math.Max(0, FairWins - candidate.RegularWins))
                ?? throw new InvalidOperationException($"{_layout.Name}: only {chosen.Count} colourings can be dealt.");
            finalists.Remove(best);
            chosen.Add(best);
        }
        return [.. chosen.OrderBy(candidate => candidate.Wins).Select(candidate => candidate.Seed)];
    }

    /// <summary>How the colouring fares in the editor's own plays.</summary>
    SimulateInfo Simulate(EditorLevelConfig level, EditorSeed seed)
    {
        var info = new SimulateGame(level, seed, editor: true, chance: _random.Next()).SimulateSync(CasualPlays).CreateSimulateInfo(seed);
        info.deadlockProgressAvg = MathF.Round(info.deadlockProgressAvg, 3);
        info.deadlockProgressMedian = MathF.Round(info.deadlockProgressMedian, 3);
        info.dangerFactor = MathF.Round(info.dangerFactor, 3);
        return info;
    }
}
