namespace Tilewren.Rules;

/// <summary>The points of a level. Every merge of an unbroken combo is worth more than the last, up to a limit.</summary>
public sealed class ComboScore(int score = 0)
{
    public int Score { get; private set; } = Math.Max(0, score);

    /// <summary>Merges since the player last touched a tile that wasn't free.</summary>
    public int Combo { get; private set; }

    public int MaxCombo { get; private set; }

    public bool ComboInterrupted { get; private set; }

    /// <summary>The points of the merge that brings the combo to this number.</summary>
    public static int GetAddScore(int combo) => Math.Min(300 + 50 * combo, 800);

    /// <summary>The score after so many more merges.</summary>
    public int After(int merges) => Score + Enumerable.Range(Combo + 1, merges).Sum(GetAddScore);

    /// <summary>Counts a merge and returns its points. On guide levels it earns none.</summary>
    public int UpdateCombo(bool isGuideLevel = false)
    {
        Combo++;
        MaxCombo = Math.Max(MaxCombo, Combo);
        var points = isGuideLevel ? 0 : GetAddScore(Combo);
        Score += points;
        return points;
    }

    public void CleanCombo()
    {
        ComboInterrupted |= Combo > 0;
        Combo = 0;
    }
}
