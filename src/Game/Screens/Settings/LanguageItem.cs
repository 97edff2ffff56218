/*
 * Shows one language as a row that can be picked. Init ties the row to its language, writes the
 * name and marks it if it is the current one. A click only raises OnLanguageItemClick; the owner
 * changes the language and then calls UpdateSelect on its rows.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>One language in the list, by the name that its speakers give it.</summary>
public sealed class LanguageItem : Component
{
    public Image background = null!;
    /// <summary>Stands beside the language in use.</summary>
    public Node? tick;
    public MyRichLabel text = null!;
    public MyButton button = null!;
    public Picture select = null!, unselect = null!;
    public Color selectText, unselectText;

    public event Action<AllLanguage>? OnLanguageItemClick;

    public AllLanguage language { get; private set; }

    public void Init(AllLanguage ownLanguage, AllLanguage current)
    {
        // Set first, because the name and the selection below are both worked out from it.
        language = ownLanguage;
        text.Text = GetLanguageName();
        // Call Init once per row: a second call would add another handler, and one click would
        // raise the event twice.
        button.Clicked += () => OnLanguageItemClick?.Invoke(language);
        UpdateSelect(current);
    }

    /// <summary>In the language itself.</summary>
    public string GetLanguageName() => I18NMgr.S.GetFormatLanguageStr(language, nameof(LanguageDefine.Language_Name));

    public void UpdateSelect(AllLanguage current)
    {
        var selected = language == current;
        background.Picture = selected ? select : unselect;
        text.Color = selected ? selectText : unselectText;
        if (tick is not null) tick.Active = selected;
    }
}
