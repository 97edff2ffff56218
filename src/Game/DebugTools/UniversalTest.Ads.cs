/*
 * Opens Max's own debug screens and takes a CloudX test interstitial through its stages, one step
 * for each press that reaches TestCloudX. The two flags and the kept m_TestCloudXInter choose the
 * step: StartCloudX runs while neither flag is set, then the advertisement is made and loaded, and
 * later presses show it if it is ready or load it again.
 */
namespace MainGame;

// The advertising services' own screens, and a full-screen advertisement of CloudX that the game doesn't know of.
public sealed partial class UniversalTest
{
    const int TestPriority = 5;
    /// <summary>A unit at CloudX for developers only.</summary>
    const string TestCloudXUnit = "q7MZrD_w3KcYt9XbVuJ5N";

    bool m_CloudXSdkInited, m_CloudXSdkInitializing;
    CloudXInterstitial? m_TestCloudXInter;

    static IAdService Max => OutsideServices.S.Max;

    internal static void ShowCreativeDebugger() => Max.ShowCreativeDebugger();
    internal static void ShowMediationDebugger() => Max.ShowMediationDebugger();

    /// <summary>Starts the service, then loads an advertisement, then shows it: a press for each.</summary>
    void TestCloudX()
    {
        if (!m_CloudXSdkInited && !m_CloudXSdkInitializing) StartCloudX();
        else if (m_TestCloudXInter is null)
        {
            var config = new AdConfig(AdPlatform.CloudX, AdType.Interstitial, Define.InterScene, TestCloudXUnit, TestPriority);
            config.OnLoaded();
            m_TestCloudXInter = new();
            m_TestCloudXInter.Init(config);
            m_TestCloudXInter.LoadAd((int)AdLoadScenario.Initialization);
            AdsMgr.S.Log("cloudx test inter loading...");
        }
        else if (m_TestCloudXInter.IsReady()) m_TestCloudXInter.ShowAd();
        else
        {
            m_TestCloudXInter.LoadAd((int)AdLoadScenario.Initialization);
            AdsMgr.S.Log("cloudx test inter not ready, loading...");
        }
    }

    void StartCloudX()
    {
        m_CloudXSdkInitializing = true;
        var service = OutsideServices.S.CloudX;
        // Subscribed before Initialize is called, so that an answer given during that call isn't
        // missed.
        service.Initialized += start =>
        {
            // A failure clears the starting flag, so the next press calls StartCloudX again. After
            // a success m_CloudXSdkInited keeps it from running a second time.
            if (start.Error is null) m_CloudXSdkInited = true;
            else m_CloudXSdkInitializing = false;
            AdsMgr.S.Log(start.Error is null ? "cloudx test sdk init success" : $"cloudx test sdk init failed: {start.Error.Message}", start.Error is not null);
        };
        service.Initialize(GameAdMgr.CloudXAppId, null);
        AdsMgr.S.Log("cloudx test sdk initializing...");
    }
}
