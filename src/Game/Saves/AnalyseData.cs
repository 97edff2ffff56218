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
    public void AddRewardCount() => Save(ref rewardCount, rewardCount + 1);
    public void AddNativeCount() => Save(ref nativeCount, nativeCount + 1);

    public override void RefreshDataByDay()
    {
        base.RefreshDataByDay();
        Save(ref interMax, false);
        Save(ref dailyInterCount, 0);
    }
}
