using System.Globalization;

namespace MainGame.Manager;

// Two tests: from some number of full-screen advertisements a day on, another unit or native ones take their place. Switched off for everybody.
public sealed partial class GameAdMgr
{
    const string m_InterUnit = "94978278947bec54", m_NativeUnit = "0a2123e7cefa30c1";

    /// <summary>Countries with a limit of their own.</summary>
    static readonly string[] m_InterIVCountries = ["US", "JP", "KR"];

    bool m_Fetched, m_ChangedAd;

    /// <summary>Today's limit.</summary>
    public int m_InterIV { get; private set; } = 999;

    public int GetInterIV() => m_InterIV;
    public bool IsInterCountMax() => AnalyseData.S.interMax;

    /// <summary>Changes the units once the limit is reached.</summary>
    void TryChangeAd()
    {
        var (isOther, isNative) = (GameVersionMgr.S.IsTestInterIV1(), GameVersionMgr.S.IsTestInterIV2());
        if (isOther || isNative && FirebaseRCMgr.S.fetched && !m_Fetched) FetchCloudConfig();
        if (m_ChangedAd || !IsInterCountMax()) return;
        m_ChangedAd = true;
        if (isOther) ChangeIntersNew();
        else if (isNative) ChangeNativeInters();
    }

    void FetchCloudConfig()
    {
        var country = m_InterIVCountries.Contains(Country) ? Country : "other";
        if (FirebaseRCMgr.S.GetValue($"InterIV_{country}") is not { Length: > 0 } text) return;
        m_Fetched = true;
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var limit)) return;
        m_InterIV = limit;
        WrynFramework.Log.i($"inter iv:{limit}");
    }

    static void ChangeIntersNew()
    {
        Replace(new MaxInterstitial(), AdType.Interstitial, Define.InterScene, m_InterUnit);
        AdsMgr.S.Log("change inters new");
    }

    static void ChangeNativeInters()
    {
        AdsMgr.S.Clear(AdType.Interstitial, Define.InterScene);
        Replace(new MaxNativeAd(), AdType.Native, Define.NativeScene, m_NativeUnit);
        AdsMgr.S.Log("change native inters");
    }

    static void Replace(BaseAd ad, AdType type, string scene, string unit) =>
        AdsMgr.S.Replace(ad, new(AdPlatform.Max, type, scene, unit, TestPriority));
}
