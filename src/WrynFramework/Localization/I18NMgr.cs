using System.Globalization;
using System.Text;
using Anvil;

namespace WrynFramework;

/// <summary>The game's texts in the player's language.</summary>
public sealed class I18NMgr : TSingleton<I18NMgr>
{
    const string m_StringsFileName = "strings.json";
    const string m_LanSaveKey = "save_lan";

    static readonly string[] Codes =
    [
        "", "en", "es", "id", "pt", "fr", "vi", "ms", "tr", "ru", "th", "pl", "uk", "de", "ro", "bg", "it", "ar", "ko", "ja", "", "zh-cn", "zh-tw",
    ];

    readonly Dictionary<AllLanguage, Dictionary<string, string>> m_AllLanguageDic = [];
    AllLanguage m_FallBackLanguage = AllLanguage.English;
    AllLanguage m_Language
    {
        get;
        set
        {
            field = value;
            if (Stage.IsOpen) Stage.Current.Mirrored = value == AllLanguage.Arabic;
        }
    } = AllLanguage.English;
    AllLanguage[] m_GameLans = [];

    /// <summary>Setting it also keeps it for the next start. It loads nothing and tells nobody.</summary>
    public AllLanguage language
    {
        get => m_Language;
        set
        {
            m_Language = value;
            StoredPreferences.SetString(m_LanSaveKey, value.ToString());
        }
    }

    /// <summary>How numbers are written in the language. Our Arabic texts have Western digits, and the point that goes with them.</summary>
    public CultureInfo culture => CultureInfo.GetCultureInfo(m_Language == AllLanguage.Arabic ? "ar-AE" : GetLanCode(m_Language));

    /// <summary>Whether players can choose the language.</summary>
    public bool Offers(AllLanguage lan) => m_GameLans.Contains(lan);

    public void SetFallBackLanguage(AllLanguage lan) => m_FallBackLanguage = lan;

    /// <summary>Takes the language chosen before, else the given one, else the device's, and loads its texts.</summary>
    public void Init(AllLanguage initLanguage, AllLanguage[]? gameLans)
    {
        if (gameLans is null or [])
        {
            Log.e("gameLans is null or empty, use default language: English");
            gameLans = [AllLanguage.English];
        }
        m_GameLans = gameLans;
        var saved = StoredPreferences.GetString(m_LanSaveKey);
        var chosen = Array.Find(gameLans, lan => lan.ToString() == saved);
        if (chosen != AllLanguage.Unknown) m_Language = chosen;
        else InitGameLanguage(initLanguage);
        TryLoad(m_Language);
        Log.i($"[language]={m_Language}");
    }

    public void InitGameLanguage(AllLanguage initLanguage)
    {
        if (initLanguage == AllLanguage.Unknown)
        {
            initLanguage = GetAndroidLanguage();
            if (initLanguage != AllLanguage.Unknown && !m_GameLans.Contains(initLanguage))
                Log.i($"lan={initLanguage} language is not supported, use fallback language: {m_FallBackLanguage}");
            if (!m_GameLans.Contains(initLanguage)) initLanguage = m_FallBackLanguage;
        }
        language = initLanguage;
    }

    /// <summary>Reads a language's texts unless they are there. A file that names a key twice is refused with an exception.</summary>
    public void LoadLanguageConfig(AllLanguage lan)
    {
        if (m_AllLanguageDic.ContainsKey(lan)) return;
        if (Stage.Current.Assets.Read(GetLocalizationResourcesFilePath(lan, m_StringsFileName) + ".json") is not { } file)
        {
            Journal.Error($"no {lan} config!!!");
            return;
        }
        if (JsonHelper.ToObject<List<LocalizationString>>(Encoding.UTF8.GetString(file)) is { Count: > 0 } strings)
            m_AllLanguageDic[lan] = strings.ToDictionary(text => text.key, text => text.data);
    }

    public static string GetCurStr(string key, params object[]? args) => S.GetCurrentLanguageStr(key, args);

    public string GetCurrentLanguageStr(string key, params object[]? args) => GetFormatLanguageStr(m_Language, key, args);

    /// <summary>The text with its placeholders filled; "no_" and the key where there is none, so that it is seen.</summary>
    public string GetFormatLanguageStr(AllLanguage lan, string key, params object[]? args)
    {
        try
        {
            LoadLanguageConfig(lan);
            var texts = m_AllLanguageDic.GetValueOrDefault(lan) ?? m_AllLanguageDic.GetValueOrDefault(m_FallBackLanguage);
            if (texts is not null && texts.TryGetValue(key, out var text)) return args is null or [] ? text : string.Format(text, args);
        }
        catch (Exception e)
        {
            Log.e($"i18n error key={key}:{e.Message}");
        }
        Log.e($"no language key:{key}");
        return "no_" + key;
    }

    /// <summary>The bare text, if that language is loaded.</summary>
    public string? ForceGetFormatLanguageStr(AllLanguage lan, string key) => m_AllLanguageDic.GetValueOrDefault(lan)?.GetValueOrDefault(key);

    public void ChangeLanguage(AllLanguage lan)
    {
        if (lan == m_Language) return;
        language = lan;
        TryLoad(lan);
        EnumEventSystem.S.Send(EngineEventID.OnLanguageChange);
        Log.i($"change language:{lan}");
    }

    /// <summary>Lets the next look-up read the file again.</summary>
    public void ResetConfig(AllLanguage lan) => m_AllLanguageDic.Remove(lan);

    public string GetLanCode(AllLanguage lan) => Codes.ElementAtOrDefault((int)lan) ?? "";

    public AllLanguage GetAndroidLanguage()
    {
        var code = AndroidNativeHelper.S.GetLanguageFromResources().ToLowerInvariant();
        Log.i($"[language]=android:{code}");
        return GetLanguageByCode(code);
    }

    public AllLanguage GetLanguageByCode(string code) => code switch
    {
        "" => AllLanguage.Unknown,
        "in" => AllLanguage.Indonesian,
        "zh" => AllLanguage.ChineseSimplified,
        _ => (AllLanguage)Math.Max(Array.IndexOf(Codes, code), 0),
    };

    public string GetLocalizationResourcesFilePath(AllLanguage lan, string fileName) =>
        $"Localization/{lan}/{PathHelper.FileNameWithoutSuffix(fileName)}";

    public string GetLocalizationPersistFilePath(AllLanguage lan, string fileName, bool create)
    {
        var folder = $"{PathHelper.persistentDataPath}Localization/{lan}";
        if (create) Directory.CreateDirectory(folder);
        return $"{folder}/{fileName}";
    }

    /// <summary>A broken file must not stop the start or the change of language; look-ups say what is missing.</summary>
    void TryLoad(AllLanguage lan) => Journal.Guard(() => LoadLanguageConfig(lan));
}
