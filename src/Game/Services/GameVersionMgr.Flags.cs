/*
 * Turns group numbers, mostly from the saved GameData, into the flags and numbers that callers
 * branch on; what is settled returns a constant and reads nothing. For the gap between
 * advertisements, GetInterCapGroup picks the rule and GetInterCap turns it into seconds, by
 * install age, level or session count. That count lives only in this object and grows only through
 * OnSessionLevelInterShown, so the gap of group 1 stays at its shortest unless that is called
 * after an advertisement in a level. The ZerkPool methods sort the player by install age, country
 * and the pools saved in AnalyseData.
 */
using WrynFramework;

namespace MainGame;

/// <summary>Which variant of each feature the player has. Everybody asks here; what is settled is a constant.</summary>
public sealed partial class GameVersionMgr : TSingleton<GameVersionMgr>
{
    /// <summary>From this level on, the gap between advertisements follows the session.</summary>
    const int SessionCapLevel = 21;

    /// <summary>
    /// Case is ignored, so "us" is found as well as "US". No code stands in two of the three sets;
    /// keep it so, or the order of the lookups in GetZerkPoolCountryTier starts to matter.
    /// </summary>
    static readonly HashSet<string> s_ZerkPoolT0 = new(["US", "AU"], StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> s_ZerkPoolT1 = new(["CA", "NZ", "JP", "GB", "KR", "CH"], StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> s_ZerkPoolT2 = new(
        ["DE", "NO", "DK", "SE", "BE", "AT", "SG", "IE", "TW", "NL", "FR", "FI", "PR", "IL", "CZ", "BS"], StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Held in this object and not read from the saves, so both start at 0.
    /// </summary>
    public int Test_viewAngleGroup;
    public int Test_openGameEncourageTestGroup;
    int m_SessionInterCapCount;

    /// <summary>
    /// Fetched anew at each use, so an answer follows the data as it is now. The data must exist by
    /// then: the exclamation mark checks nothing, and a null would throw at the first field read.
    /// </summary>
    static GameData Data => SaveDataMgr.S.GetData<GameData>()!;
    static AnalyseData Counts => SaveDataMgr.S.GetData<AnalyseData>()!;

    // The player's group decides.
    public string GetPatternGroup() => Data.pattern127TestGroup == 1 ? "B" : Data.Pattern210TestGroup == 2 ? "C" : "A";
    public bool IsNewCardUI() => Data.Pattern210TestGroup != 0;
    /// <summary>
    /// Here and in the next three, 0 and negative groups both leave the feature off.
    /// </summary>
    public bool IsNewDrag() => Data.dragTestGroup > 0;
    public bool IsBoosterChange() => Data.boosterChangeTestGroup > 0;
    public bool IsLevel2free316() => Data.level2free316TestGroup > 0;
    public bool IsNewWanNumber() => Data.iconNumberTestGroup > 0;
    /// <summary>
    /// Handed out as saved, so a negative group reaches the caller, unlike in GetZerkPoolTestGroup.
    /// </summary>
    public int GetRemovalCardGroup() => Data.removalCardTestGroup;
    public int GetReviveRewardTestGroup() => Data.reviveRewardTestGroup;
    public int GetOpenGameEncourageGroup() => Test_openGameEncourageTestGroup;
    public int GetViewAngleGroup() => Test_viewAngleGroup;
    public bool IsLowerLeftView() => Test_viewAngleGroup == 1;
    /// <summary>
    /// First true at level 4.
    /// </summary>
    public bool IsShuffleUnlocked() => SaveData.GameLevel > 3;

    /// <summary>
    /// The first test decides when its group is 1 to 3. Only when it is below 1 does the second
    /// count, and any positive group there becomes 1: 0 and 2 give 1, while 4 and 2 give 0.
    /// </summary>
    public int GetWinstreak32Group() => Data.winStreakBoxTestGroup switch
    {
        1 or 2 or 3 => Data.winStreakBoxTestGroup,
        < 1 when Data.winStreakBoxTest2Group > 0 => 1,
        _ => 0,
    };

    /// <summary>How many wins fill the box of the win streak that is being filled.</summary>
    public int GetNextWinstreak32Size() => Data.GetWinstreak32Size()[Data.winStreak32Index];

    // Settled for everybody.
    public bool IsFlyingItem() => true;
    public bool IsNewComboParticle() => true;
    public bool IsBoosterBubbleNew1() => true;
    public bool IsBoosterBubbleNew2() => true;
    public bool IsEmoji35TestGroup() => true;
    public int GetNextChestSize() => 10;
    public bool IsTestADRestart1() => false;
    public bool IsTestADRestart2() => false;
    public bool IsNewGuideTestGroup() => false;
    public bool IsTestInterIV1() => false;
    public bool IsTestInterIV2() => false;
    public bool IsAdReward() => false;
    public bool IsExtraProp() => false;
    public bool IsExtraGuide() => false;
    public bool IsNewNoMatchPopPanel1() => false;
    public bool IsNewNoMatchPopPanel2() => false;
    public bool IsCloudXTest() => false;
    public bool IsNewHiddenMahjongAnim() => false;
    public bool IsCleanTray() => false;
    public bool IsCrunchTime() => false;
    public bool IsScoreV2() => false;
    public bool IsNewFlipEffect() => false;
    public bool IsMahjongShakeTestGroup() => false;
    public bool IsNewEncouragingLocation() => false;
    public bool IsTrailingEffect() => false;
    public bool IsTestBoardSize() => false;
    public bool IsMultiTouch() => false;
    /// <summary>
    /// A group number, not a yes or no, despite its name.
    /// </summary>
    public int IsNewClearEffect() => 0;
    public int GetAdVfTestGroup() => 0;
    public int GetHintAnimationGroup() => 0;
    public int GetPassRewardGroup() => 0;
    public int GetScoreGourp() => 0;
    public int GetEncourageWordGroup() => 0;
    public int GetCloudXTestGroup() => 0;
    public int GetSlotGroup() => 0;
    public int GetDailyReduceGroup() => 0;
    public int GetMahjongSkinGroup() => 0;
    public int GetLogoLanGroup() => 0;
    public int GetUnknownCardGroup() => 0;
    public int GetTestLevelHardGroup() => 0;
    public int GetMergeV3Group() => 0;
    public int GetSucceedPanelGroup() => 0;
    public int GetRevivePageGroup() => 0;
    public int GetPassWordTestGroup() => 0;
    public int GetItemTipsGroup() => 0;
    public int GetLowerDiffTestGroup() => 0;
    public int GetStreakStarGroup() => 0;
    /// <summary>
    /// SceneBackground shows its moving effect only for groups 1 and 3, so with 0 there is none.
    /// </summary>
    public int GetBackgroundOrderTestGroup() => 0;

    /// <summary>Calendar days since the game was installed.</summary>
    public int GetInstallDays() => (DateTime.Today - Data.installTime.Date).Days;

    /// <summary>
    /// A positive first test wins over the second; negative groups end as 0. So 3 and 2 give 3, -1
    /// and 2 give 2, -1 and -1 give 0.
    /// </summary>
    public int GetInterCapGroup() => Data.newInterCapTestGroup > 0 ? Data.newInterCapTestGroup : Math.Max(0, Data.newInterCap2TestGroup);

    /// <summary>The least number of seconds between two full-screen advertisements in levels.</summary>
    public int GetInterCap() => GetInterCapGroup() switch
    {
        3 => GetLifecycleCap(150, 90, 120, 150),
        2 => GetLifecycleCap(120, 90, 90, 120),
        _ when SaveData.GameLevel < SessionCapLevel => 120,
        1 => 60 + 20 * Math.Min(m_SessionInterCapCount, 3),
        _ => 60,
    };

    /// <summary>Chooses by how many days ago the game was installed.</summary>
    public int GetLifecycleCap(int d0, int d1to3, int d4to7, int d8plus) => GetInstallDays() switch
    {
        0 => d0,
        <= 3 => d1to3,
        <= 7 => d4to7,
        _ => d8plus,
    };

    /// <summary>Each of the first advertisements of a session makes the gap longer.</summary>
    public void OnSessionLevelInterShown()
    {
        // Counts under the same conditions in which GetInterCap uses the count: group 1, from
        // level 21 on. Three advertisements lengthen the gap from 60 to 80, 100 and 120 seconds;
        // later ones change nothing.
        if (GetInterCapGroup() == 1 && SaveData.GameLevel >= SessionCapLevel && m_SessionInterCapCount < 3) m_SessionInterCapCount++;
    }

    public int GetSessionInterCapCount() => m_SessionInterCapCount;

    public int GetZerkPoolTestGroup() => Math.Max(0, Data.zerkPoolTestGroup);
    public bool IsZerkPoolNEW1() => Data.zerkPoolTestGroup == 1;
    public bool IsZerkPoolNEW2() => Data.zerkPoolTestGroup == 2;
    /// <summary>
    /// The day limits are the same as in the report tag below; change both together, or reports
    /// will name other days than the stage covers.
    /// </summary>
    public string GetZerkPoolLifecycleStage() => GetInstallDays() switch { <= 1 => "NEW", <= 3 => "MID", _ => "OLD" };
    public string GetZerkPoolLifecycleStageReportTag() => GetInstallDays() switch { <= 1 => "0-1", <= 3 => "2-3", _ => "4+" };

    public string GetZerkPoolCountryTier()
    {
        // An unknown country becomes an empty text, which is in no set and so ends in T3.
        var country = LocationMgr.S.GetCountryCode() ?? "";
        return s_ZerkPoolT0.Contains(country) ? "T0" : s_ZerkPoolT1.Contains(country) ? "T1" : s_ZerkPoolT2.Contains(country) ? "T2" : "T3";
    }

    /// <summary>The pool that the first revenues put the player in; null while it isn't known.</summary>
    public string? GetZerkPoolUserPoolInter() => PoolName(Counts.zerkPoolUserPoolInter);
    public string? GetZerkPoolUserPoolReward() => PoolName(Counts.zerkPoolUserPoolReward);
    /// <summary>
    /// 0 is a result too, the pool "R"; only a negative number means that nothing has been
    /// evaluated.
    /// </summary>
    public bool IsZerkPoolEvaluatedInter() => Counts.zerkPoolUserPoolInter >= 0;
    public bool IsZerkPoolEvaluatedReward() => Counts.zerkPoolUserPoolReward >= 0;

    /// <summary>
    /// Any number but 0 and 1 gives null, the negative ones of an unevaluated pool included.
    /// </summary>
    static string? PoolName(int pool) => pool switch { 1 => "H", 0 => "R", _ => null };
}
