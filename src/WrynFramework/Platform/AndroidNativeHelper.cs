using System.Globalization;

namespace WrynFramework;

/// <summary>What the device says about itself. On the desktop the system's language and region stand in for a phone's.</summary>
public sealed class AndroidNativeHelper : TSingleton<AndroidNativeHelper>
{
    /// <summary>Grows with each version of the program; the first is 1.</summary>
    public int GetAppVersionCode() => int.Parse(BuildSettings.Get("VersionCode"), CultureInfo.InvariantCulture);

    /// <summary>The region of the system's language, such as "BR"; empty when it names none.</summary>
    public string GetCountryFormResources()
    {
        var last = CultureInfo.CurrentUICulture.Name.Split('-')[^1];
        return last.Length == 2 && last != CultureInfo.CurrentUICulture.Name ? last.ToUpperInvariant() : "";
    }

    /// <summary>The system's language, such as "pt"; "zh-tw" where traditional Chinese is written, else "zh-cn".</summary>
    public string GetLanguageFromResources()
    {
        var language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        if (language != "zh") return language == "iv" ? "" : language;
        return GetCountryFormResources() is "TW" or "HK" or "MO" ? "zh-tw" : "zh-cn";
    }

    /// <summary>There is no phone network.</summary>
    public string GetCountryFromSim() => "";

    /// <summary>A line that goes by itself, as the system's own do.</summary>
    public void ShowToast(string msg) => FloatMessagePanel.ShowFloatMsg(msg);
}
