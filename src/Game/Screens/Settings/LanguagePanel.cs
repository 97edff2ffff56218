/*
 * Lists the supported languages as clones of a template row and scrolls to the current one.
 * Picking another changes the language, marks the rows anew and updates the notifications, while
 * the panel stays open. The close button reopens the settings with the same origin code and
 * callback; if the panel closes another way, OnClose runs the callback itself.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The languages to choose from. Opened from the settings, with where those were opened from and what to do when they close, and
/// leads back to them.
/// </summary>
[UIInfoConfig("LanguagePanel")]
public sealed class LanguagePanel : BaseDialogPanel
{
    [Bind("Content/+Close")] readonly MyButton m_Close = null!;
    [Bind("Content/+objItem")] readonly LanguageItem m_Template = null!;
    [Bind("Content/+ScrollContent")] readonly ScrollView m_ScrollView = null!;

    readonly List<LanguageItem> _items = [];
    int _from;
    Action? _onClosed;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        // The template only serves for cloning, so it is hidden and each clone is switched on once
        // it is filled.
        m_Template.Node.Active = false;
        foreach (var language in ApplicationMgr.SupportedLanguages)
        {
            var item = m_Template.Node.Clone(m_ScrollView.Content).Get<LanguageItem>()!;
            item.Init(language, I18NMgr.S.language);
            item.OnLanguageItemClick += OnLanguageClick;
            item.Node.Active = true;
            _items.Add(item);
        }
        ShowCurrent();
        m_Close.Clicked += OnCloseClick;
        _from = (int)args[0];
        _onClosed = args.Length > 1 ? args[1] as Action : null;
        EventHelper.LogEvent(FirebaseEvent.Setting_Language_Show, "from", BaseSettingsPanel.GetFrom(_from));
    }

    protected override void OnClose()
    {
        base.OnClose();
        _onClosed?.Invoke();
    }

    /// <summary>Scrolls to the language in use.</summary>
    void ShowCurrent()
    {
        // The rows have only just been added, so the layout is rebuilt before the position is set.
        Layouts.Rebuild(m_ScrollView.Content!);
        // The first row gives 1 and the last 0: among five languages, the second gives 1 - 1/4 =
        // 0.75.
        m_ScrollView.Position = new(0, 1 - (float)_items.FindIndex(item => item.language == I18NMgr.S.language) / (_items.Count - 1));
    }

    void OnLanguageClick(AllLanguage language)
    {
        if (language == I18NMgr.S.language) return;
        I18NMgr.S.ChangeLanguage(language);
        foreach (var item in _items) item.UpdateSelect(language);
        NotificationMgr.S.UpdateLanguage();
    }

    void OnCloseClick()
    {
        PanelHelper.OpenSettings(_from, 0, _onClosed);
        // The settings hold the callback now; left here, it would also run in OnClose.
        _onClosed = null;
        CloseSelfPanel();
    }
}
