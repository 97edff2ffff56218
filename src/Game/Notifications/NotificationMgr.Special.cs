/*
 * Builds the JSON for reminders bound to a date and hands it to PlinthNotification. Text keys go
 * in; for each entry BuildMultiLanguageContents looks them up in the listed languages, and the
 * result is wrapped in a SpecialNotificationConfig with the first day. The methods for a single
 * reminder wrap it in a list of one and take the same path.
 */
using Vesko.Notification;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Reminders for a certain day, such as one to keep a streak.</summary>
public sealed partial class NotificationMgr
{
    /// <summary>
    /// The order here is the order of the contents in the JSON. A language missing from this list
    /// is never looked up, even when its texts are loaded.
    /// </summary>
    static readonly AllLanguage[] Languages =
    [
        AllLanguage.English, AllLanguage.Portuguese, AllLanguage.Spanish, AllLanguage.Indonesian, AllLanguage.French, AllLanguage.Vietnamese,
        AllLanguage.Malaysia, AllLanguage.Turkish, AllLanguage.Thai, AllLanguage.Russian, AllLanguage.Polish, AllLanguage.Ukrainian,
        AllLanguage.German, AllLanguage.Romanian, AllLanguage.Bulgarian, AllLanguage.Italian, AllLanguage.Arabic, AllLanguage.Korean,
        AllLanguage.Japanese, AllLanguage.ChineseSimplified, AllLanguage.ChineseTraditional,
    ];

    public void ClearSpecialNotificationConfig() => PlinthNotification.S.ClearSpecialNotificationConfig();

    /// <param name="list">The keys of the texts, for reminders and messages by their ids.</param>
    /// <param name="effectDate">The first day, such as "20260131".</param>
    public void SetSpecialNotificationConfigs(List<(int notification, int id, string titleKey, string msgKey)>? list, string effectDate)
    {
        // An empty list sends nothing, so it doesn't remove reminders set before;
        // ClearSpecialNotificationConfig is the call for that.
        if (list is null or []) return;
        Log.logRed($"SetSpecialNotificationConfigs called date :{effectDate} json: {JsonHelper.ToJson(list)}");
        SetSpecialNotificationConfig(BuildSpecialNotificationJsonMultiple(list, effectDate));
    }

    public void SetSpecialNotificationConfig(int notification, int id, string titleKey, string msgKey, string effectDate) =>
        SetSpecialNotificationConfigs([(notification, id, titleKey, msgKey)], effectDate);

    public void SetSpecialNotificationConfig(string json) => PlinthNotification.S.SetSpecialNotificationConfig(json);

    public static string BuildSpecialNotificationJson(int notification, int id, string titleKey, string msgKey, string effectDate) =>
        BuildSpecialNotificationJsonMultiple([(notification, id, titleKey, msgKey)], effectDate);

    static string BuildSpecialNotificationJsonMultiple(List<(int notification, int id, string titleKey, string msgKey)> list, string effectDate)
    {
        // Select is lazy: the texts are looked up when the next line spreads the messages into an
        // array.
        var messages = list.Select(entry => new SpecialNotificationMessage(entry.notification, entry.id, BuildMultiLanguageContents(entry.titleKey, entry.msgKey)));
        return JsonHelper.ToJson(new SpecialNotificationConfig(effectDate, [.. messages]));
    }

    /// <summary>The texts in the languages that are loaded: the player's is among them.</summary>
    static List<SpecialNotificationContent> BuildMultiLanguageContents(string titleKey, string msgKey)
    {
        var contents = new List<SpecialNotificationContent>();
        // A language counts only when both title and message have text. With a title in English
        // and French but a message only in English, the result holds English alone.
        foreach (var language in Languages)
            if (I18NMgr.S.ForceGetFormatLanguageStr(language, titleKey) is { Length: > 0 } title
                && I18NMgr.S.ForceGetFormatLanguageStr(language, msgKey) is { Length: > 0 } message)
                contents.Add(new(I18NMgr.S.GetLanCode(language), title, message));
        // With no complete language, the keys themselves go out as English words, so that an entry
        // always has at least one content.
        return contents is [] ? [new("en", titleKey, msgKey)] : contents;
    }
}
