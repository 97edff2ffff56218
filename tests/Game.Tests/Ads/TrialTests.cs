/*
 * Checks advertisement rules that depend on trial groups and remote settings. Most tests go
 * through the local Start, which fills the shared singletons before it calls the inherited one.
 * Then Load, See and Service.Tell play the advertisement service and Step lets time pass, while
 * Service.Asked and Events hold what the game did in return. The last test works one level deeper
 * and takes the place of the Java bridge.
 */
using MainGame;
using MainGame.Manager;
using PlinthMaxAds;
using SdkAdapter;

namespace Tilewren.Tests.Ads;

/// <summary>What is switched off for everybody works all the same.</summary>
public sealed class TrialTests : AdTest
{
    /// <summary>
    /// Answers from a fixed dictionary, with an empty text for an unknown key. Fetch and Activate
    /// are complete at once, so nothing has to wait for them.
    /// </summary>
    sealed class Settings(Dictionary<string, string> texts) : IRemoteConfig
    {
        public Task Fetch(TimeSpan cacheExpiration) => Task.CompletedTask;
        public Task Activate() => Task.CompletedTask;
        public string GetText(string key) => texts.GetValueOrDefault(key, "");
    }

    /// <summary>
    /// The install time is counted back from the test's clock, so the player is five days old
    /// whatever the real date. The inherited Start comes last, so that it already finds these
    /// settings and trials.
    /// </summary>
    void Start(Dictionary<string, string> settings, params (string Question, int Answer)[] trials)
    {
        OutsideServices.S.RemoteConfig = new Settings(settings);
        foreach (var (question, answer) in trials) GameVersionMgr.S.Trials[question] = answer;
        GameData.S.SetInstallTimeStamp(new DateTimeOffset(Clock.Now.DateTime.AddDays(-5)).ToUnixTimeMilliseconds());
        WrynFramework.StoredPreferences.SetInt("inter_vf_show_count", 12);
        Start();
    }

    [Fact]
    public void Advertisements_that_would_pay_too_little_are_left_out_but_not_twice_in_a_row()
    {
        Start(new() { ["AD_VF_T3_D4_D7"] = "0.01" }, ("GetAdVfTestGroup", 1));
        Load(AdType.Interstitial, "i0", 0.004);
        Load(AdType.Interstitial, "i1", 0.02);
        Assert.True(GameAdMgr.S.ShowInterstitial(InterAdScene.Default));
        // With a threshold of 0.01, i0 at 0.004 is filtered and then i1 at 0.02 passes, so one
        // call reports two results.
        Assert.Equal(["filtered", "pass"], Events.Where(line => $"{line["name"]}" == "game_inter_value_filter").Select(line => $"{line["args"]!["result"]}"));
        Assert.Equal("show i1", Service.Asked[^1]);
        See(AdType.Interstitial, "i1", 0.02);

        Load(AdType.Interstitial, "i0", 0.004);
        Load(AdType.Interstitial, "i1", 0.004);
        Assert.False(GameAdMgr.S.ShowInterstitial(InterAdScene.Default));
        // The refusal just before lets i0 through now, at the same 0.004 that was too little;
        // isForcedDisplay is reported for this show alone.
        Service.Tell(AdSignal.Loaded, AdType.Interstitial, "i0", 0.004);
        Step(0.3);
        Assert.True(GameAdMgr.S.ShowInterstitial(InterAdScene.Default));
        Assert.Single(Names("isForcedDisplay"));
    }

    /// <summary>0.85 of what the player's own paid, at most 1.2 of the country's worst: 0.012.</summary>
    [Theory]
    [InlineData(0.0119, false)]
    [InlineData(0.0121, true)]
    public void The_player_and_the_country_set_the_threshold(double revenue, bool shown)
    {
        Start(new() { ["AD_VF_P10_ZA"] = "0.01" }, ("GetAdVfTestGroup", 2));
        // 0.85 of 0.02 is 0.017, which is more than 1.2 times 0.01, so the cap of 0.012 decides.
        // The two revenues lie just below and just above it.
        AdsMgr.S.RecordAdRevenue(AdType.Interstitial, 0.02);
        Load(AdType.Interstitial, "i0", revenue);
        Assert.Equal(shown, GameAdMgr.S.ShowInterstitial(InterAdScene.Default));
    }

    [Theory]
    [InlineData(0.01, "c")]
    [InlineData(0.011, "i0")]
    public void The_service_that_pays_more_is_shown(double max, string expected)
    {
        var other = new FakeAds();
        OutsideServices.S.CloudX = other;
        Start([], ("IsCloudXTest", 1), ("GetCloudXTestGroup", 2));
        Step(16);
        other.Start();
        Step(0.3);
        var unit = AdsMgr.S.GetPlatConfig(AdPlatform.CloudX)!.interAds[0].adConfig.adUnit;
        Load(AdType.Interstitial, "i0", max);
        other.Tell(AdSignal.Loaded, AdType.Interstitial, unit, 0.01);
        Step(0.3);
        Assert.True(GameAdMgr.S.ShowInterstitial(InterAdScene.Default));
        // At an equal 0.01 the second service wins; i0 needs more, as with 0.011. The unit's name
        // is read from the configuration, so the data can only say "c" for it.
        Assert.Contains(expected == "c" ? $"show {unit}" : "show i0", Service.Asked.Concat(other.Asked));
    }

    [Fact]
    public void After_the_days_limit_native_advertisements_take_over()
    {
        Start(new() { ["InterIV_other"] = "1" }, ("IsTestInterIV2", 1));
        FirebaseRCMgr.S.Init(default);
        FirebaseMgr.S.Init();
        Step(1);
        Load(AdType.Interstitial, "i0");
        GameAdMgr.S.ShowInterstitial(InterAdScene.Default);
        // Set while the advertisement is still open, so that the limit is already reached when See
        // ends it.
        AnalyseData.S.interMax = true;
        See(AdType.Interstitial, "i0", 0.01);
        Assert.Empty(AdsMgr.S.GetAds(AdType.Interstitial, "inter0")!);
        Step(1.5);
        Assert.True(GameAdMgr.S.IsNativeReady());
        var next = 0;
        Clock.Now += TimeSpan.FromMinutes(5);
        // A silent advertisement gives no answer, so next has to be called by the game's own time
        // limit: not at once, but once within six seconds.
        AdScript.S.Next = AdCourse.Silent;
        GameAdMgr.S.TryShowLevelInter(InterAdScene.PassLevel, () => next++);
        Assert.Equal(0, next);
        Step(6);
        Assert.Equal((1, true), (next, Names("game_native_ad").Length > 0));
    }

    [Fact]
    public void The_plug_in_is_called_by_the_names_it_knows()
    {
        var calls = new List<string>();
        PlinthMaxNativeAdCallbackProxy? proxy = null;
        PlinthMaxNativeAdsBridge.LoadNativeAd("n");
        PlinthMaxNativeAdsBridge.CallJava = (type, method, args) =>
        {
            calls.Add($"{type}.{method}({string.Join(',', args.OfType<string>())})");
            // The first callback proxy that is handed over is kept, for through it the test speaks
            // as the plug-in.
            proxy ??= args.OfType<PlinthMaxNativeAdCallbackProxy>().FirstOrDefault();
            return true;
        };
        try
        {
            OutsideServices.S.NativeAds = new PlinthMaxNativeAdsRuntimeService();
            PlinthMaxNativeAds.Initialize();
            Start();
            Ad("n").LoadAd(1);
            proxy!.onAdLoaded("n");
            Step(0.3);
            Assert.True(AdsMgr.S.IsAdReady(AdType.Native, "native0"));
            Assert.Equal("com.plinth.max.ads.PlinthMaxNativeAds.Initialize()", calls[0]);
            Assert.Contains("com.plinth.max.ads.PlinthMaxNativeAds.LoadNativeAd(n)", calls);
            AdsMgr.S.ShowNative("native0");
            // Revenue arrives here in millionths: 2500 is reported as 0.0025.
            proxy.onAdRevenuePaid("n", "", 1, 2500, "");
            Step(0.5);
            var args = Assert.Single(Events, line => $"{line["name"]}" == "ad_impression_revenue")["args"]!;
            Assert.Equal((0.0025, "USD", "max_unknown"), ((double)args["value"]!, $"{args["currency"]}", $"{args["network"]}"));
            AdsMgr.S.Clear(AdType.Native, "native0");
        }
        finally
        {
            // The delegate is static and would otherwise outlive this test and take the calls of
            // later ones.
            PlinthMaxNativeAdsBridge.CallJava = null;
        }
    }
}
