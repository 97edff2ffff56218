/*
 * Sets up the game's advertising on a stage whose frames and clock are moved by hand, with FakeAds
 * in place of the real service. A test calls Start, then Load to make a unit ready, lets the game
 * show it, and calls See to play it through; each of these steps the stage so that the game can
 * react. Results are read from Service.Asked, the game's own state or the event log. The
 * constructor replaces the process-wide culture and clock, and Dispose puts them back.
 */
using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Anvil;
using GameScripts.App;
using MainGame;
using MainGame.Manager;
using SdkAdapter;
using Tilewren.Tests.Data;
using Tilewren.Tests.Reports;
using WrynFramework;

namespace Tilewren.Tests.Ads;

/// <summary>The ad layer and its rules on a service that answers by hand, without the game's screens.</summary>
public abstract class AdTest : GameDataTest
{
    /// <summary>
    /// The two interstitials share one place. The tests see i1 loaded first, but i0, with priority
    /// 0, shown first when both are ready.
    /// </summary>
    protected const string Units = """
        [{"enable": true, "platformName": "Max", "adConfigs": [
          {"platformName": "Max", "adTypeName": "Banner", "sceneName": "banner0", "adUnit": "b"},
          {"platformName": "Max", "adTypeName": "Interstitial", "sceneName": "inter0", "adUnit": "i1", "priority": 1},
          {"platformName": "Max", "adTypeName": "Interstitial", "sceneName": "inter0", "adUnit": "i0", "priority": 0},
          {"platformName": "Max", "adTypeName": "Reward", "sceneName": "reward0", "adUnit": "r"},
          {"platformName": "Max", "adTypeName": "Native", "sceneName": "native0", "adUnit": "n"}]},
         {"enable": false, "platformName": "CloudX", "appId": "key"}]
        """;

    readonly CultureInfo _culture = CultureInfo.CurrentUICulture;
    protected readonly Stage Stage;
    protected readonly FakeAds Service = new();
    protected readonly SetClock Clock = new();

    protected AdTest()
    {
        CultureInfo.CurrentUICulture = new("en-ZA");
        DateHelper.Clock = Clock;
        Stage = new(new() { DataFolder = Folder });
        Templates.Register(typeof(UIMgr).Assembly);
        Templates.Register(typeof(TilewrenGame).Assembly);
        LogAdapter.Start();
    }

    public override void Dispose()
    {
        Stage.Dispose();
        DateHelper.Clock = TimeProvider.System;
        CultureInfo.CurrentUICulture = _culture;
        base.Dispose();
    }

    /// <summary>Starts advertising for a player who has come far enough for all of it.</summary>
    protected void Start(string configuration = Units, bool answers = true)
    {
        // The configuration and the service must be in place before Init runs. With answers false
        // the service stays silent until the test calls Service.Start itself.
        Stage.Assets.Read = path => path == "Config/ad_configs.json" ? Encoding.UTF8.GetBytes(configuration) : PackagedContent.Read(path);
        OutsideServices.S.Max = Service;
        _ = ThreadMgr.S;
        _ = GameVersionMgr.S;
        foreach (var state in new[] { Define.CanShowInterAd, Define.CanLoadInterAd, Define.CanLoadRewardAd }) GameData.S.SetGameState(state, true);
        PlinthBehaviour.S.Run(GameAdMgr.S.Init());
        Step(0.3);
        if (answers) Service.Start();
        Step(0.3);
    }

    protected void Step(double seconds)
    {
        // The 0.01 taken off keeps a rounding error from adding a frame: 0.3 seconds end after
        // three steps of 0.1, when the clock has passed 0.29.
        for (var end = Stage.Clock.RealTime + seconds - 0.01; Stage.Clock.RealTime < end;) Stage.Step(0.1);
    }

    protected void Load(AdType format, string unit, double revenue = 0.02)
    {
        // The ad object has to be asked to load before the service reports success. First throws
        // when no ad of this format has the unit.
        AdsMgr.S.GetAdsReadOnly(format).First(ad => ad.adConfig.adUnit == unit).LoadAd(1);
        Service.Tell(AdSignal.Loaded, format, unit, revenue);
        Step(0.3);
    }

    /// <summary>What the service tells, on a thread of its own, of an advertisement that is seen, up to its end.</summary>
    protected void See(AdType format, string unit, double revenue, bool earned = true)
    {
        var told = new Thread(() =>
        {
            Service.Tell(AdSignal.Displayed, format, unit, revenue);
            Service.Tell(AdSignal.RevenuePaid, format, unit, revenue);
            if (earned && format == AdType.Reward) Service.Tell(AdSignal.RewardReceived, format, unit);
            Service.Tell(AdSignal.Hidden, format, unit);
        });
        // Joined before the stage moves, so the signals have all been told, in this order, before
        // the game's next frame.
        told.Start();
        told.Join();
        Step(0.5);
    }

    protected static BaseAd Ad(string unit) => Enum.GetValues<AdType>().SelectMany(AdsMgr.S.GetAdsReadOnly).First(ad => ad.adConfig.adUnit == unit);

    /// <summary>
    /// Reads the whole log again at each use, so a test sees what was written up to that moment.
    /// </summary>
    protected static JsonNode[] Events => [.. File.ReadAllLines(EventLog.FilePath).Select(line => JsonNode.Parse(line)!)];
    protected static string[] Names(string part) => [.. Events.Select(line => $"{line["name"]}").Where(name => name.Contains(part))];

    public sealed class SetClock : TimeProvider
    {
        /// <summary>
        /// Stands still until a test moves it, apart from Stage.Clock, which Step moves. A DateTime
        /// without a kind is taken as local, so it is noon in whatever time zone the tests run.
        /// </summary>
        public DateTimeOffset Now = new DateTime(2025, 3, 1, 12, 0, 0);
        public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
    }
}
