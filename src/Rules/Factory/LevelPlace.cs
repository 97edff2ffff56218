namespace Tilewren.Rules;

/// <summary>
/// What a place in the sequence of levels asks for. Difficulty comes in waves: it falls after every tenth level, rises from
/// there, and every fifth and tenth stands out.
/// </summary>
/// <param name="Letter">The size of the layout, from A to F.</param>
/// <param name="Difficulty">What the level screen announces: 1, 2 for hard, 3 for very hard.</param>
/// <param name="Wins">The share of casual players who should win at the first try.</param>
/// <param name="FaceDown">The share of tiles that start face-down.</param>
public sealed record LevelPlace(char Letter, int Difficulty, float Wins, float FaceDown)
{
    static readonly float[] Wave = [-0.4f, 0.06f, 0, -0.03f, -0.06f, -0.22f, 0.05f, -0.02f, -0.05f, -0.1f];

    public static LevelPlace Of(int level)
    {
        var letter = level <= 3 ? 'A' : (level <= 30 ? "EBCDCDBDBC" : "FDEFDEEFDE")[level % 10];
        var difficulty = level % 10 == 0 ? 3 : level % 5 == 0 ? 2 : 1;
        if (level <= 10)
            return new LevelPlace(letter, difficulty, 1, 0);
        var way = Math.Min((level - 10) / 100f, 1);
        return new LevelPlace(letter, difficulty, 0.9f - 0.32f * way + Wave[level % 10], 0.04f * difficulty + 0.04f * way);
    }

    /// <summary>How many tiles the layout may have. Levels 4 to 20 take smaller ones.</summary>
    public static (int Min, int Max) Size(int level)
    {
        var (min, max) = Of(level).Letter switch
        {
            'A' => (16, 24),
            'B' => (30, 40),
            'C' => (40, 54),
            'D' => (54, 72),
            'E' => (72, 90),
            _ => (90, 120),
        };
        return level is > 3 and <= 20 ? (min * 2 / 3, max * 2 / 3) : (min, max);
    }
}
