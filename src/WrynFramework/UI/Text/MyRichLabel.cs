namespace WrynFramework;

/// <summary>A text with tags, which may be translated.</summary>
public sealed class MyRichLabel : LocalizedLabel
{
    string? m_LanguageKey;

    /// <summary>Names the text where <see cref="LocalizedLabel.key"/> doesn't.</summary>
    public string? languageKey
    {
        get => m_LanguageKey;
        set
        {
            m_LanguageKey = value;
            isOnlyText &= string.IsNullOrEmpty(value);
        }
    }

    public void UpdateText() => Translate(language);

    /// <summary>The height that the whole text needs.</summary>
    public float GetPreHeight() => PreferredSize.Y;

    protected override void OnStart() => FontManager.S.TryReplaceFont(this);

    protected override string? Find(AllLanguage lan) =>
        base.Find(lan) ?? (string.IsNullOrEmpty(m_LanguageKey) ? null : I18NMgr.S.GetFormatLanguageStr(lan, m_LanguageKey));
}
