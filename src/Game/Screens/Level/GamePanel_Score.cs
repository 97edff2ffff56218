using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A score of its own in place of the header, where the player's group has it: the higher the combo, the hotter it looks, and
/// it swells when the points of a pair fly in.
/// </summary>
public sealed class GamePanel_Score : Component
{
    const float CountDuration = 0.5f, SwellStay = 0.6f;

    /// <summary>The looks, one for every ten of the combo.</summary>
    static readonly (Color Top, Color Bottom, Color Outline, string Arrival)[] s_Styles =
    [
        (Color.White, Color.White, Color.Parse("#23383B"), "eff_GetScore"),
        (Color.Parse("#41FFE9"), Color.Parse("#D5FFFE"), Color.Parse("#004B74"), "eff_GetScore2"),
        (Color.Parse("#FFB71C"), Color.Parse("#FFFD7E"), Color.Parse("#974B0A"), "eff_GetScore3"),
        (Color.Parse("#FF7C65"), Color.Parse("#FFF36E"), Color.Parse("#831012"), "eff_GetScore4"),
    ];

    /// <summary>Where points fly.</summary>
    public Node root = null!;
    public Node txtRoot = null!;
    public Label txt = null!;
    /// <summary>The same number below, which makes the hotter looks stand out.</summary>
    public Label bottomTxt = null!;
    /// <summary>What lies behind the number, one for each look.</summary>
    public Node[] effectTransforms = [];
    public Node effRoot = null!;

    int m_currentScore;
    Tween? _scoreAnim, _arrivalScaleDownTween;

    public void SetScore(int score)
    {
        _scoreAnim?.Kill();
        _scoreAnim = Moves.Count(m_currentScore, score, CountDuration, value => txt.Text = bottomTxt.Text = $"{m_currentScore = value}").With(this);
    }

    public void SetCombo(int combo)
    {
        var index = GetStyle(combo);
        var (top, bottom, outline, _) = s_Styles[index];
        foreach (var label in (ReadOnlySpan<Label>)[txt, bottomTxt]) (label.Gradient, label.OutlineColor) = ([top, bottom], outline);
        bottomTxt.Node.Active = index > 0;
        for (var i = 0; i < effectTransforms.Length; i++) effectTransforms[i].Active = i == index;
    }

    /// <summary>The points of a pair are here.</summary>
    /// <param name="score">The new score, with them.</param>
    public void PlayArrivalAnim(int score, int combo, Action? onScaleRestored = null)
    {
        EffectMgr.S.ShowUIEffectInPanel(GetArrivalEffectName(combo), root.Position, 5, effRoot, sortOrder: 0);
        _arrivalScaleDownTween?.Kill();
        txtRoot.ScaleTo(1.3f, 0.15f).Ease(Ease.OutBack);
        SetScore(score);
        // In real time: points that come meanwhile put it off.
        _arrivalScaleDownTween = Moves.Call(SwellStay, () => txtRoot.ScaleTo(1, 0.2f).Ease(Ease.OutCubic).Then(onScaleRestored)).InRealTime().With(this);
    }

    public static string GetArrivalEffectName(int combo) => s_Styles[GetStyle(combo)].Arrival;
    public static Color GetComboColor(int combo) => s_Styles[GetStyle(combo)].Top;

    // For developers: the looks without the play.
    public void TestCombo5() => Test(5, 500);
    public void TestCombo10() => Test(10, 1000);
    public void TestCombo20() => Test(20, 1000);
    public void TestCombo30() => Test(30, 1000);

    void Test(int combo, int score)
    {
        SetScore(score);
        SetCombo(combo);
    }

    static int GetStyle(int combo) => Math.Clamp(combo / 10, 0, s_Styles.Length - 1);
}
