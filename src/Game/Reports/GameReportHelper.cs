using System.Globalization;
using WrynFramework;

namespace MainGame;

/// <summary>Reports what boosters and pop-ups do, and the milestones of won levels and seen advertisements.</summary>
public sealed class GameReportHelper : TSingleton<GameReportHelper>
{
    /// <summary>A level was won and counted.</summary>
    public void ReportGameFinish()
    {
        var passed = AnalyseData.S.passLevelCount;
        ReportMilestone("User_pass_level_", passed, 1, 3, 5, 10, 15, 20, 25, 30, 40, 50, 60, 80);
        if (GameUtility.IsFirstDay()) ReportMilestone("D0_User_pass_level_", passed, 1, 3, 5, 10, 15, 20, 25, 30);
        if (GameUtility.IsPreDay(3)) ReportMilestone("D3_User_pass_level_", passed, 10, 15, 20, 25, 30, 40);
    }

    /// <summary>An advertisement was seen and counted.</summary>
    public void ReportAdCount()
    {
        var seen = AnalyseData.S.interCount + AnalyseData.S.rewardCount + AnalyseData.S.nativeCount;
        if (GameUtility.IsFirstDay()) ReportMilestone("Value_01_", seen, 3, 4, 5, 6, 7, 8);
        if (GameUtility.IsPreDay(3)) ReportMilestone("D3_Value_01_", seen, 6, 8, 10, 13, 15, 18);
    }

    /// <summary>An advertisement was paid for, and isn't counted yet: is the player among those who brought most?</summary>
    public void CheckReportRevenue()
    {
        Log.i($"ltv{AdsMgr.S.ltv.DoubleToStr()}");
        ReportRevenue("AdLTV_Top10Percent", 10, orEqual: true);
        foreach (var percent in new[] { 20, 30, 40, 50 }) ReportRevenue($"AdLTV_Top{percent}Percent", percent);
    }

    /// <summary>The same for what came on the day of installation.</summary>
    public void CheckReportFirstDayRevenue()
    {
        if (!GameUtility.IsFirstDay()) return;
        Log.i($"d0 ltv{AdsMgr.S.ltv.DoubleToStr()}");
        foreach (var percent in new[] { 10, 20, 30 }) ReportRevenue($"D0_AdLTV_Top{percent}Percent", percent);
    }

    /// <summary>What a player must have brought to be among the top so many percent; -1 when that isn't set for the country.</summary>
    public double GetAdRevenueThreshold(int percent)
    {
        if (AppConfig.S.debugToolMode == DebugTool_MODE.Open)
            return percent switch { 10 => 0.017, 20 => 0.014, 30 => 0.011, 40 => 0.008, 50 => 0.005, _ => 0 };
        var country = LocationUtilities.GetCountyCode().ToUpperInvariant();
        if (country == "US") country += AndroidNativeHelper.S.GetLanguageFromResources().ToUpperInvariant();
        var key = string.Format(Define.adRevenueOneDayConfigKey, percent, country);
        var text = FirebaseRCMgr.S.GetValue(key);
        Log.i($"one day ad {percent} threshold:{key},{text}");
        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var threshold) ? threshold : -1;
    }

    /// <param name="click">1 for the reward, 2 for closing.</param>
    public void ReportRewardPop(int click, RewardType type) => Report(GameReportEvents.Reward_Popup, ("Icon", click), ("Prop_Type", ConvertPropType(type)));
    public void ReportPropGain(RewardType type, int gainType) => Report(GameReportEvents.Prop_Gain, ("Prop_Type", ConvertPropType(type)), ("Gain_Type", gainType));
    public void ReportPropUse(RewardType type) => Report(GameReportEvents.Prop_Use, ("Prop_Type", ConvertPropType(type)));
    public void ReportPropClick(RewardType type, int count) => Report(GameReportEvents.Prop_Click, ("Prop_Type", ConvertPropType(type)), ("Prop_Num", count));
    /// <param name="icon">1 for revive, 2 for restart.</param>
    public void ReportFailPopup(int icon) => Report(GameReportEvents.Fail_Popup, ("Icon", icon));

    /// <summary>The player sees a button that costs an advertisement.</summary>
    public void ReportRewardBtn(RewardAdScene scene) => EventReportMgr.S.ReportEvent(GameReportEvents.game_reward_ad_btn_show,
        new() { ["scene"] = (int)scene, ["level"] = LevelMgr.S.Level }, EventPlatform.Firebase);

    public string GetReportLevelFile() => LevelMgr.S.GetLevelFileName(LevelMgr.S.LevelInfo);

    /// <summary>The number that a booster has in the reports.</summary>
    public int ConvertPropType(RewardType type) => type switch
    {
        RewardType.Undo => 1,
        RewardType.Shuffle => 2,
        RewardType.Hint => 3,
        RewardType.Extra => 4,
        RewardType.FlyingItem => 5,
        _ => 0,
    };

    static void Report(string name, params ReadOnlySpan<(string Name, int Value)> values)
    {
        var args = new Dictionary<string, object?> { ["Level"] = LevelMgr.S.Level, ["Level_File"] = S.GetReportLevelFile() };
        foreach (var (key, value) in values) args[key] = value;
        EventReportMgr.S.ReportEvent(name, args, EventPlatform.Firebase);
    }

    void ReportRevenue(string name, int percent, bool orEqual = false)
    {
        var (value, threshold) = (AdsMgr.S.ltv, GetAdRevenueThreshold(percent));
        if (threshold > 0 && (value > threshold || orEqual && value == threshold)) EventReportMgr.S.ReportEventByConfig(name, single: true, isLog: true);
    }

    static void ReportMilestone(string name, int count, params ReadOnlySpan<int> milestones)
    {
        if (milestones.Contains(count)) EventReportMgr.S.ReportEventByConfig($"{name}{count}", single: true, isLog: true);
    }
}
