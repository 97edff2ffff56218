/*
 * Keeps running totals of wins and advertisements, today's count of full-screen ones with its
 * limit flag, and the revenue samples behind the player's pool. Each Add method raises its field
 * and saves it in one step. The samples are a JSON text per kind, read, extended and written back
 * whole. RefreshDataByDay clears just the values that belong to the day.
 */
using WrynFramework;

namespace MainGame;

/// <summary>The saved counts of levels won and advertisements seen.</summary>
[BindMMKVData]
public sealed class AnalyseData : BaseMMKVData
{
    public static AnalyseData S => SaveDataMgr.S.GetData<AnalyseData>()!;

    public int passLevelCount;
    public int interCount;
    public int rewardCount;
    public int nativeCount;
    public int dailyInterCount;
    /// <summary>Today's limit of full-screen advertisements is reached.</summary>
    public bool interMax;

    // The first revenues of each kind, as JSON lists, and the pool they put the player in: 1 "H", 0 "R", -1 not known yet.
    public string zerkPoolFirst3InterEcpm = "";
    public string zerkPoolFirst3RewardEcpm = "";
    public int zerkPoolUserPoolInter = -1;
    public int zerkPoolUserPoolReward = -1;

    public void AddPassLevelCount() => Save(ref passLevelCount, passLevelCount + 1);
    public void AddInterCount()
    {
        Save(ref interCount, interCount + 1);
        Save(ref dailyInterCount, dailyInterCount + 1);
        var isLimited = GameVersionMgr.S.IsTestInterIV1() || GameVersionMgr.S.IsTestInterIV2();
        // The limit counts for the two test versions alone. With m_InterIV at 5, the fifth
        // advertisement of the day sets the flag, and it stays set until RefreshDataByDay, even if
        // the limit changes.
        if (isLimited && !interMax && dailyInterCount >= GameAdMgr.S.m_InterIV) Save(ref interMax, true);
    }

    public void AddRewardCount() => Save(ref rewardCount, rewardCount + 1);
    public void AddNativeCount() => Save(ref nativeCount, nativeCount + 1);

    /// <summary>The first revenues of the kind, at most three.</summary>
    public List<double> GetZerkPoolFirst3Ecpm(AdType type)
    {
        var text = type == AdType.Interstitial ? zerkPoolFirst3InterEcpm : zerkPoolFirst3RewardEcpm;
        return string.IsNullOrEmpty(text) ? [] : JsonHelper.ToObject<List<double>>(text) ?? [];
    }

    public void AddZerkPoolFirst3Ecpm(AdType type, double value)
    {
        var first = GetZerkPoolFirst3Ecpm(type);
        // Keeps the earliest three: a third value makes [a, b] into [a, b, c], and a fourth is
        // dropped until Reset_zerkPoolFirst3Ecpm empties the list.
        if (first.Count < 3) SetZerkPoolFirst3Ecpm(type, JsonHelper.ToJson((List<double>)[.. first, value]));
    }

    public void Reset_zerkPoolFirst3Ecpm(AdType type) => SetZerkPoolFirst3Ecpm(type, "");
    public void Set_zerkPoolUserPoolInter(int pool) => Save(ref zerkPoolUserPoolInter, pool);
    public void Set_zerkPoolUserPoolReward(int pool) => Save(ref zerkPoolUserPoolReward, pool);

    public override void RefreshDataByDay()
    {
        base.RefreshDataByDay();
        // The lifetime totals stay, since GameReportHelper compares them with its milestones.
        Save(ref interMax, false);
        Save(ref dailyInterCount, 0);
    }

    void SetZerkPoolFirst3Ecpm(AdType type, string text)
    {
        if (type == AdType.Interstitial) Save(ref zerkPoolFirst3InterEcpm, text);
        else if (type == AdType.Reward) Save(ref zerkPoolFirst3RewardEcpm, text);
    }
}
