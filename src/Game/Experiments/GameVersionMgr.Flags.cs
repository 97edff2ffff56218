/*
 * Answers questions about features from three sources: groups stored in GameData, fixed answers,
 * and values worked out from the install day, the level or the country. Fixed answers pass through
 * Settled, which looks in Trials under the name of the asking method and returns the given answer
 * when nothing is there. The stored groups are drawn by the other part of this class, and a
 * negative one there means not drawn yet. The advertisement gap also depends on a counter that
 * OnSessionLevelInterShown raises and that is held in memory only.
 */
using System.Runtime.CompilerServices;
using WrynFramework;

namespace MainGame;

/// <summary>Which variant of each feature the player has. Everybody asks here.</summary>
public sealed partial class GameVersionMgr : TSingleton<GameVersionMgr>
{
    /// <summary>From this level on, the gap between advertisements follows the session.</summary>
    const int SessionCapLevel = 21;

    /// <summary>
    /// GetZerkPoolCountryTier searches the three sets in order, so a code placed in two of them
    /// counts for the first. Case is ignored.
    /// </summary>
    static readonly HashSet<string> s_ZerkPoolT0 = new(["US", "AU"], StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> s_ZerkPoolT1 = new(["CA", "NZ", "JP", "GB", "KR", "CH"], StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> s_ZerkPoolT2 = new(
        ["DE", "NO", "DK", "SE", "BE", "AT", "SG", "IE", "TW", "NL", "FR", "FI", "PR", "IL", "CZ", "BS"], StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// A plain field that starts at 0 and isn't loaded from GameData in this class, so the view
    /// angle answers stay at their defaults until something sets it.
    /// </summary>
    public int Test_viewAngleGroup;
    public int Test_openGameEncourageTestGroup;
    /// <summary>
    /// Goes from 0 to 3 and is never lowered here; a new process starts again at 0.
    /// </summary>
    int m_SessionInterCapCount;

    /// <summary>Answers that a test tries out instead of the settled ones, by the name of the question. 1 stands for yes.</summary>
    public Dictionary<string, int> Trials { get; } = [];

    // The player's group decides.
    public string GetPatternGroup() => GameData.S.pattern127TestGroup == 1 ? "B" : GameData.S.Pattern210TestGroup == 2 ? "C" : "A";
    public bool IsNewCardUI() => GameData.S.Pattern210TestGroup != 0;
    /// <summary>
    /// A group that isn't drawn yet is negative, so testing for more than 0 makes it read as no,
    /// just like group 0.
    /// </summary>
    public bool IsNewDrag() => GameData.S.dragTestGroup > 0;
    public bool IsBoosterChange() => GameData.S.boosterChangeTestGroup > 0;
    public bool IsLevel2free316() => GameData.S.level2free316TestGroup > 0;
    /// <summary>Up to this level an undo, a hint and going on with a lost level cost nothing.</summary>
    public int GetLastFreeLevel() => IsLevel2free316() ? 2 : 1;
    public bool IsNewWanNumber() => GameData.S.iconNumberTestGroup > 0;
    public int GetRemovalCardGroup() => GameData.S.removalCardTestGroup;
    public int GetReviveRewardTestGroup() => GameData.S.reviveRewardTestGroup;
    /// <summary>
    /// Here the settled answer is itself a field, and an entry in Trials under this method's name
    /// goes before it.
    /// </summary>
    public int GetOpenGameEncourageGroup() => Settled(Test_openGameEncourageTestGroup);
    public int GetViewAngleGroup() => Test_viewAngleGroup;
    public bool IsLowerLeftView() => Test_viewAngleGroup == 1;
    /// <summary>
    /// Level 4 is the first with shuffle.
    /// </summary>
    public bool IsShuffleUnlocked() => LevelMgr.S.Level > 3;

    /// <summary>
    /// The first test goes before the second. With a first group of 2 the answer is 2; with 0 or
    /// less there and any positive second group it is 1; everything else gives 0.
    /// </summary>
    public int GetWinstreak32Group() => GameData.S.winStreakBoxTestGroup switch
    {
        1 or 2 or 3 => GameData.S.winStreakBoxTestGroup,
        < 1 when GameData.S.winStreakBoxTest2Group > 0 => 1,
        _ => 0,
    };

    /// <summary>How many wins fill the box of the win streak that is being filled.</summary>
    public int GetNextWinstreak32Size() => GameData.S.GetWinstreak32Size()[GameData.S.winStreak32Index];

    // Settled for everybody.
    public bool IsFlyingItem() => Settled(true);
    /// <summary>
    /// Renaming a method that asks Settled also changes its key in Trials, so entries under the old
    /// name would no longer be found.
    /// </summary>
    public bool IsNewComboParticle() => Settled(true);
    public bool IsBoosterBubbleNew1() => Settled(true);
    public bool IsBoosterBubbleNew2() => Settled(true);
    public bool IsEmoji35TestGroup() => Settled(true);
    /// <summary>
    /// Trials can replace this number as it stands, since the int form of Settled returns the entry
    /// unchanged.
    /// </summary>
    public int GetNextChestSize() => Settled(10);
    public bool IsTestADRestart1() => Settled(false);
    public bool IsTestADRestart2() => Settled(false);
    public bool IsNewGuideTestGroup() => Settled(false);
    public bool IsTestInterIV1() => Settled(false);
    public bool IsTestInterIV2() => Settled(false);
    public bool IsAdReward() => Settled(false);
    public bool IsExtraProp() => Settled(false);
    public bool IsExtraGuide() => Settled(false);
    public bool IsNewNoMatchPopPanel1() => Settled(false);
    public bool IsNewNoMatchPopPanel2() => Settled(false);
    public bool IsCloudXTest() => Settled(false);
    public bool IsNewHiddenMahjongAnim() => Settled(false);
    public bool IsCleanTray() => Settled(false);
    public bool IsDanmu() => Settled(false);
    public bool IsCrunchTime() => Settled(false);
    public bool IsScoreV2() => Settled(false);
    public bool IsNewFlipEffect() => Settled(false);
    public bool IsMahjongShakeTestGroup() => Settled(false);
    public bool IsNewEncouragingLocation() => Settled(false);
    public bool IsTrailingEffect() => Settled(false);
    public bool IsTestBoardSize() => Settled(false);
    public bool IsMultiTouch() => Settled(false);
    public int IsNewClearEffect() => Settled(0);
    public int GetAdVfTestGroup() => Settled(0);
    public int GetHintAnimationGroup() => Settled(0);
    public int GetPassRewardGroup() => Settled(0);
    public int GetScoreGourp() => Settled(0);
    public int GetEncourageWordGroup() => Settled(0);
    public int GetCloudXTestGroup() => Settled(0);
    public int GetSlotGroup() => Settled(0);
    public int GetDailyReduceGroup() => Settled(0);
    /// <summary>
    /// MahjongMergeAnim picks the sound of a merge by this: 1, 3 and 4 have their own, and the
    /// settled 0 takes the common one.
    /// </summary>
    public int GetMahjongSkinGroup() => Settled(0);
    public int GetLogoLanGroup() => Settled(0);
    public int GetUnknownCardGroup() => Settled(0);
    public int GetTestLevelHardGroup() => Settled(0);
    /// <summary>
    /// With 1 the right tile moves to the left one in an ordinary merge; with the settled 0 both
    /// move to the middle.
    /// </summary>
    public int GetMergeV3Group() => Settled(0);
    public int GetSucceedPanelGroup() => Settled(0);
    public int GetRevivePageGroup() => Settled(0);
    public int GetPassWordTestGroup() => Settled(0);
    public int GetItemTipsGroup() => Settled(0);
    public int GetLowerDiffTestGroup() => Settled(0);
    public int GetStreakStarGroup() => Settled(0);
    public int GetBackgroundOrderTestGroup() => Settled(0);

    /// <summary>Calendar days since the game was installed.</summary>
    public int GetInstallDays() => (DateHelper.GetToday() - GameData.S.installTime.Date).Days;

    /// <summary>
    /// The older test goes first when it gave a positive group. Otherwise the second one counts,
    /// with a group not yet drawn turned into 0.
    /// </summary>
    public int GetInterCapGroup() => GameData.S.newInterCapTestGroup > 0 ? GameData.S.newInterCapTestGroup : Math.Max(0, GameData.S.newInterCap2TestGroup);

    /// <summary>The least number of seconds between two full-screen advertisements in levels.</summary>
    public int GetInterCap() => GetInterCapGroup() switch
    {
        3 => GetLifecycleCap(150, 90, 120, 150),
        2 => GetLifecycleCap(120, 90, 90, 120),
        _ when LevelMgr.S.Level < SessionCapLevel => 120,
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
        // In group 1 from level 21 on, the counts 0, 1, 2 and 3 make GetInterCap return 60, 80,
        // 100 and 120 seconds. Below that level the gap is a flat 120 and nothing is counted, so
        // earlier advertisements don't lengthen the first gaps after it.
        if (GetInterCapGroup() == 1 && LevelMgr.S.Level >= SessionCapLevel && m_SessionInterCapCount < 3) m_SessionInterCapCount++;
    }

    public int GetSessionInterCapCount() => m_SessionInterCapCount;

    /// <summary>
    /// Reports a player without a drawn group as 0, the same as one who drew group 0.
    /// </summary>
    public int GetZerkPoolTestGroup() => Math.Max(0, GameData.S.zerkPoolTestGroup);
    public bool IsZerkPoolNEW1() => GameData.S.zerkPoolTestGroup == 1;
    public bool IsZerkPoolNEW2() => GameData.S.zerkPoolTestGroup == 2;
    /// <summary>
    /// Counts calendar days, so a game installed late in the evening is at day 1 after midnight.
    /// Day 3 is still MID and day 4 is OLD.
    /// </summary>
    public string GetZerkPoolLifecycleStage() => GetInstallDays() switch { <= 1 => "NEW", <= 3 => "MID", _ => "OLD" };
    /// <summary>
    /// Must keep the same bounds as GetZerkPoolLifecycleStage, or the reported tag and the stage
    /// drift apart.
    /// </summary>
    public string GetZerkPoolLifecycleStageReportTag() => GetInstallDays() switch { <= 1 => "0-1", <= 3 => "2-3", _ => "4+" };

    public string GetZerkPoolCountryTier()
    {
        // A missing country becomes an empty string, which is in none of the sets and so ends in
        // T3.
        var country = LocationMgr.S.GetCountryCode() ?? "";
        return s_ZerkPoolT0.Contains(country) ? "T0" : s_ZerkPoolT1.Contains(country) ? "T1" : s_ZerkPoolT2.Contains(country) ? "T2" : "T3";
    }

    /// <summary>The pool that the first revenues put the player in; null while it isn't known.</summary>
    public string? GetZerkPoolUserPoolInter() => PoolName(AnalyseData.S.zerkPoolUserPoolInter);
    /// <summary>
    /// Null until the value is 0 or 1; see PoolName.
    /// </summary>
    public string? GetZerkPoolUserPoolReward() => PoolName(AnalyseData.S.zerkPoolUserPoolReward);
    /// <summary>
    /// 0 is a result too, pool R, so only a negative value means that nothing was decided.
    /// </summary>
    public bool IsZerkPoolEvaluatedInter() => AnalyseData.S.zerkPoolUserPoolInter >= 0;
    public bool IsZerkPoolEvaluatedReward() => AnalyseData.S.zerkPoolUserPoolReward >= 0;
    /// <summary>The first revenues, which decide about the pool.</summary>
    public List<double> GetZerkPoolFirst3InterEcpm() => AnalyseData.S.GetZerkPoolFirst3Ecpm(AdType.Interstitial);
    public List<double> GetZerkPoolFirst3RewardEcpm() => AnalyseData.S.GetZerkPoolFirst3Ecpm(AdType.Reward);

    /// <summary>
    /// The compiler fills in the name of the calling member as the key. A call from inside a helper
    /// would pass the helper's name, so such a helper has to hand the question on.
    /// </summary>
    int Settled(int answer, [CallerMemberName] string question = "") => Trials.GetValueOrDefault(question, answer);

    /// <summary>
    /// Passes the question on explicitly; left out, the key would be "Settled" for all yes-or-no
    /// questions. Any entry but 0 counts as yes.
    /// </summary>
    bool Settled(bool answer, [CallerMemberName] string question = "") => Settled(answer ? 1 : 0, question) != 0;

    static string? PoolName(int pool) => pool switch { 1 => "H", 0 => "R", _ => null };
}
