using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The header of the level screen: the level, its score, and how many pairs can be made.</summary>
public sealed class GameTop : Component
{
    const int HotCombo = 3;
    const float HotScale = 1.18f;

    /// <summary>Captions, where the template has words in place of pictures.</summary>
    public MyRichLabel? levelTitle, scoreTitle, matchesTitle;
    /// <summary>Their size, and the one for Spanish and Portuguese, whose words are longer.</summary>
    public int fontSize = 40, fontSizePt = 36;
    public MyRichLabel level = null!;
    public Label score = null!;
    public Label matches = null!;
    /// <summary>Grows while a combo runs.</summary>
    public Node scoreAnim = null!;
    public Node? scoreParticle;
    public Color scoreNormal = Color.White;
    public Color scoreCombo = Color.White;

    public void Init(int level, int score, int matches)
    {
        this.level.SetKeyValue(LanguageDefine.Ending_Suc_Next, level);
        UpdateScore(score);
        UpdateMatches(matches);
        UpdateCombo(0);
    }

    /// <summary>The language has changed.</summary>
    public void UpdateFontSize()
    {
        var size = I18NMgr.S.language is AllLanguage.Spanish or AllLanguage.Portuguese ? fontSizePt : fontSize;
        foreach (var title in (ReadOnlySpan<MyRichLabel?>)[levelTitle, scoreTitle, matchesTitle])
            if (title is not null) title.FontSize = size;
    }

    public void UpdateScore(int score) => this.score.Text = $"{score}";

    public void UpdateMatches(int count) => matches.Text = $"{count}";

    public void UpdateCombo(int combo)
    {
        var hot = combo >= HotCombo;
        if (hot) scoreAnim.ScaleTo(HotScale, 0.15f);
        else
        {
            scoreAnim.StopTweens(Property.Scale);
            scoreAnim.Scale = new(1);
        }
        score.Color = hot ? scoreCombo : scoreNormal;
        if (scoreParticle is not null) scoreParticle.Active = hot;
    }
}
