using Anvil;

namespace WrynFramework;

/// <summary>A label that can show a text of the player's language, and changes with it.</summary>
public abstract class LocalizedLabel : Label
{
    string m_Key = "";
    object[] m_Args = [];

    /// <summary>Shows its own text and is never translated. Off once a template names a key.</summary>
    public bool isOnlyText { get; set; } = true;

    /// <summary>The language of <see cref="ReTranslation"/>.</summary>
    public AllLanguage language { get; set; } = AllLanguage.English;

    public TransTxtPostType type { get; set; }

    /// <summary>Names the text to show.</summary>
    public string key
    {
        get => m_Key;
        set
        {
            m_Key = value;
            isOnlyText &= value.Length == 0;
        }
    }

    /// <summary>Shows the text of a key, with its placeholders filled. A label whose template names no key needs isOnlyText="false".</summary>
    public void SetKeyValue(string languageKey, params object[] value)
    {
        (m_Key, m_Args) = (languageKey, value);
        Translate(I18NMgr.S.language);
    }

    public void Translate(AllLanguage lan)
    {
        if (!isOnlyText && Find(lan) is { } text) SetText(text);
    }

    /// <summary>Reads the texts of its language anew.</summary>
    public void ReTranslation()
    {
        I18NMgr.S.ResetConfig(language);
        Translate(language);
    }

    public void SetText(string str) => Text = type switch
    {
        TransTxtPostType.ToUpper => str.ToUpper(),
        TransTxtPostType.ToLower => str.ToLower(),
        TransTxtPostType.Capital1st => str.ToLowerInvariant().FirstToUpper(),
        TransTxtPostType.Capital1stAny => str.ToLowerInvariant().CapitalFirstAny(),
        _ => str,
    };

    protected virtual string? Find(AllLanguage lan) =>
        m_Key.Length == 0 ? null : I18NMgr.S.GetFormatLanguageStr(lan, m_Key, m_Args);

    protected override void OnEnable()
    {
        if (isOnlyText) return;
        EnumEventSystem.S.Register(EngineEventID.OnLanguageChange, HandleEvent);
        Translate(I18NMgr.S.language);
    }

    protected override void OnDisable() => EnumEventSystem.S.UnRegister(EngineEventID.OnLanguageChange, HandleEvent);

    void HandleEvent(int id, object[] args) => Translate(I18NMgr.S.language);
}
