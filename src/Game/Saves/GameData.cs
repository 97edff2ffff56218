/*
 * Holds the player's lasting state in public fields, with setters that save a field as they change
 * it. Plain values go through Save with a reference to the field; a dictionary is changed in place
 * and then passed to SaveFieldToMMKV with the field's name. Word histories are kept as text, which
 * Numbers and Text turn into lists and back. RefreshDataByDay restarts two daily counts, while the
 * daily streak and clear count restart by their own dates. Code that writes a field directly has
 * to save it too.
 */
using WrynFramework;

namespace MainGame;

/// <summary>The main save record: what is kept about the player beyond the level in play.</summary>
[BindMMKVData]
public sealed partial class GameData : BaseMMKVData
{
    public static GameData S => SaveDataMgr.S.GetData<GameData>()!;

    // The groups that the player is in for each test; -1: not assigned.
    public int pattern127TestGroup = -1;
    public int Pattern210TestGroup = -1;
    public int handHintTestGroup = -1;
    public int undoAdTestGroup = -1;
    public int moveAnimTestGroup = -1;
    public int hotInterTestGroup = -1;
    public int dragTestGroup = -1;
    public int soundTestGroup = -1;
    public int LoginReward123TestGroup = -1;
    public int winStreakBoxTestGroup = -1;
    public int winStreakBoxTest2Group = -1;
    public int propGuideTestGroup = -1;
    public int reviveRewardTestGroup = -1;
    public int boosterChangeTestGroup = -1;
    public int level2free316TestGroup = -1;
    public int newInterCapTestGroup = -1;
    public int newInterCap2TestGroup = -1;
    public int iconNumberTestGroup = -1;
    public int removalCardTestGroup = -1;
    public int zerkPoolTestGroup = -1;
    public int level1103_41_110TestGroup = -1;
    public int level1_20_ZUQTestGroup = -1;

    /// <summary>The app's version code at the latest start; 0: never started before.</summary>
    public int appVersion;
    /// <summary>True from the first start until another version starts.</summary>
    public bool newUser;
    /// <summary>
    /// Milliseconds, as installTime converts them; -1 until SetInstallTimeStamp is called.
    /// </summary>
    public long installTimeStamp = -1;
    public long lastOpenTimeStamp = -1;
    /// <summary>App starts today.</summary>
    public int dailySession;
    public bool vibrationEnable = true;
    public bool isNotiOpen = true;
    public string? adRemoteConfig;
    public int adLayerTestGroup = -1;
    /// <summary>Lasting switches by id; once on, none goes off.</summary>
    public Dictionary<int, bool> gameState = [];
    /// <summary>Rewards given today without an advertisement, because none came.</summary>
    public int rewardAdWaitingCount;
    public Dictionary<int, int> proData = [];
    public int rateCount;
    /// <summary>
    /// Starts at 0, where the install and last-open stamps start at -1, so a check for "not set"
    /// differs between them.
    /// </summary>
    public long rateTimeStamp;
    public bool skipPopBuyPanel;
    public bool skipPopBuyPanelToggle;
    /// <summary>How often the hand has pointed out a blocked tile, and a covered one.</summary>
    public int handHintBlockerCount;
    public int handHintCoverCount;

    // What was said lately, so that words don't repeat: numbers with commas between.
    public string? endingEncourageHistory;
    /// <summary>
    /// Written by Text and read by Numbers; null reads as an empty history.
    /// </summary>
    public string? splashPhraseHistory;

    /// <summary>
    /// 0 means both that nothing was saved and that index 0 was; GetLastEndingPhrase also returns
    /// it for an unknown group.
    /// </summary>
    public int lastEndingPhraseA;
    public int lastEndingPhraseB;
    public int lastEndingPhraseC;
    public int lastEndingPhraseD;
    public int lastEndingPhraseE;
    public bool flyingItemFirstFreeUsed;
    public bool guideExtraShowed;
    public bool guideUnknownCardShown;
    public int currentLevelSkinIndex;
    /// <summary>
    /// -1 until an index is saved, which keeps "none yet" apart from index 0, where
    /// currentLevelSkinIndex starts.
    /// </summary>
    public int lastLevelSkinIndex = -1;
    public int lastComputedSkinLevel = -1;
    public string? reviveWordHistory;
    public string? passWordPhraseHistory;
    public int lastPassWordEmojiIndex = -1;
    /// <summary>Chests collected, other than those of a win streak.</summary>
    public int receivedPassReward;
    /// <summary>Levels won by local date.</summary>
    public Dictionary<string, int> dailyClearRecord = [];
    /// <summary>
    /// The same 5 that TryRefreshNextChestSize sets after a day with fewer than eight wins.
    /// </summary>
    public int nextChestSize = 5;
    /// <summary>Results of the reward bar by local date and multiplier.</summary>
    public Dictionary<string, Dictionary<int, int>> dailyTimingBarRecord = [];
    public bool isLastTimingBarX4;
    /// <summary>Which box of the win streak is being filled, and by how many wins.</summary>
    public int winStreak32Index;
    /// <summary>
    /// Isn't compared with the box size here, so the caller decides when the box is full and calls
    /// NextWinstreak32Index, which sets this to 0.
    /// </summary>
    public int winStreak32Progress;
    public bool winStreak32Opened;
    public int lastMaxCombo;
    public int lastTileCount;

    // Counts of one day, each with the local date it belongs to.
    public int succeedDailyWinStreak;
    /// <summary>
    /// Compared as text with today's date; when they differ, the streak above is out of date and is
    /// cleared on the next read.
    /// </summary>
    public string succeedWinStreakDate = "";
    public int succeedDailyClearCount;
    public string succeedClearCountDate = "";

    public int streakStarCount;
    public bool streakStarFirstUnlocked;
    /// <summary>Slot rewards of the lowest tier in a row.</summary>
    public int slotConsecutiveLowCount;

    /// <summary>
    /// Converts whatever the stamp holds, -1 included, so look at installTimeStamp itself to learn
    /// whether it was set.
    /// </summary>
    public DateTime installTime => DateHelper.GetLocalZoneDateTimeFromStampMil(installTimeStamp);
    public DateTime lastOpenTime => DateHelper.GetLocalZoneDateTimeFromStampMil(lastOpenTimeStamp);
    public DateTime GetRateTimeStamp() => DateHelper.GetLocalZoneDateTimeFromStampMil(rateTimeStamp);

    /// <summary>
    /// Replaces the group without looking at the old one. Whoever assigns groups must check for -1
    /// first if the player is to stay in the same group.
    /// </summary>
    public void Set_undoAdTestGroup(int group) => Save(ref undoAdTestGroup, group);
    public void Set_moveAnimTestGroup(int group) => Save(ref moveAnimTestGroup, group);
    public void Set_dragTestGroup(int group) => Save(ref dragTestGroup, group);
    public void Set_newInterCap2TestGroup(int group) => Save(ref newInterCap2TestGroup, group);
    public void Set_iconNumberTestGroup(int group) => Save(ref iconNumberTestGroup, group);
    public void Set_removalCardTestGroup(int group) => Save(ref removalCardTestGroup, group);
    public void Set_zerkPoolTestGroup(int group) => Save(ref zerkPoolTestGroup, group);
    public void Set_level1103_41_110TestGroup(int group) => Save(ref level1103_41_110TestGroup, group);
    public void Set_level1_20_ZUQTestGroup(int group) => Save(ref level1_20_ZUQTestGroup, group);

    public void SetInstallTimeStamp(long timeStamp) => Save(ref installTimeStamp, timeStamp);
    public void SetLastOpenTimeStamp(long timeStamp) => Save(ref lastOpenTimeStamp, timeStamp);
    public void SetRateTimeStamp(long timeStamp) => Save(ref rateTimeStamp, timeStamp);
    /// <summary>
    /// Overwrites the version of the previous start, so anything that compares the two has to do so
    /// before this call.
    /// </summary>
    public void SetAppVersion(int version) => Save(ref appVersion, version);
    public void SetNewUser(bool isNew) => Save(ref newUser, isNew);
    public void SetVibrationEnable(bool enable) => Save(ref vibrationEnable, enable);
    public void SetAdRemoteConfig(string config) => Save(ref adRemoteConfig, config);
    public void SetAdTestGroup(int group) => Save(ref adLayerTestGroup, group);
    public void SetSkipPopBuyPanel(bool skip) => Save(ref skipPopBuyPanel, skip);
    public void SetSkipPopBuyPanelToggle(bool skip) => Save(ref skipPopBuyPanelToggle, skip);

    /// <summary>
    /// On a new day RefreshDataByDay has to run before this, or it sets the start just counted back
    /// to 0.
    /// </summary>
    public void AddDailySession() => Save(ref dailySession, dailySession + 1);
    /// <summary>
    /// Cleared by RefreshDataByDay as well, so it counts within one day.
    /// </summary>
    public void AddRewardAdWaitingCount() => Save(ref rewardAdWaitingCount, rewardAdWaitingCount + 1);
    public void AddRateCount() => Save(ref rateCount, rateCount + 1);
    public void AddHandHintBlockerCount() => Save(ref handHintBlockerCount, handHintBlockerCount + 1);
    public void AddHandHintCoverCount() => Save(ref handHintCoverCount, handHintCoverCount + 1);
    public void AddReceivedPassReward() => Save(ref receivedPassReward, receivedPassReward + 1);

    public void SetFlyingItemFirstFreeUsed(bool used) => Save(ref flyingItemFirstFreeUsed, used);
    public void SetGuideExtraShowed(bool showed) => Save(ref guideExtraShowed, showed);
    public void SetGuideUnknownCardShown(bool shown) => Save(ref guideUnknownCardShown, shown);
    public void SetCurrentLevelSkinIndex(int index) => Save(ref currentLevelSkinIndex, index);
    public void SetLastLevelSkinIndex(int index) => Save(ref lastLevelSkinIndex, index);
    public void SetLastComputedSkinLevel(int level) => Save(ref lastComputedSkinLevel, level);
    public void SetLastPassWordEmojiIndex(int index) => Save(ref lastPassWordEmojiIndex, index);

    /// <summary>
    /// Keeps the two values in step: both come from the same call, so neither should be saved
    /// alone.
    /// </summary>
    public void SetLastComboData(int maxCombo, int tileCount)
    {
        Save(ref lastMaxCombo, maxCombo);
        Save(ref lastTileCount, tileCount);
    }

    /// <summary>
    /// An id that was not stored yet reads as false, the same as one stored as false.
    /// </summary>
    public bool GetGameState(int guideId) => gameState.GetValueOrDefault(guideId);

    public void SetGameState(int guideId, bool isPass)
    {
        // Stores false as readily as true, so keeping a switch on is up to the caller.
        gameState[guideId] = isPass;
        // The dictionary object stays the same and just its content changes, so it is saved
        // explicitly by name; without this line the change would last in memory alone.
        SaveFieldToMMKV(nameof(gameState), gameState);
    }

    /// <summary>
    /// Builds a new list at each call. Adding to it changes nothing in the record until the list is
    /// given to SetEndingEncourageHistory; the other three histories work the same way.
    /// </summary>
    public List<int> GetEndingEncourageHistory() => Numbers(endingEncourageHistory);
    /// <summary>
    /// Null and an empty list both clear the history. How many entries are kept is the caller's
    /// choice, as nothing is trimmed here.
    /// </summary>
    public void SetEndingEncourageHistory(List<int>? history) => Save(ref endingEncourageHistory, Text(history));
    public List<int> GetSplashPhraseHistory() => Numbers(splashPhraseHistory);
    public void SetSplashPhraseHistory(List<int>? history) => Save(ref splashPhraseHistory, Text(history));
    public List<int> GetReviveWordHistory() => Numbers(reviveWordHistory);
    public void SetReviveWordHistory(List<int>? history) => Save(ref reviveWordHistory, Text(history));
    public List<int> GetPassWordPhraseHistory() => Numbers(passWordPhraseHistory);
    public void SetPassWordPhraseHistory(List<int>? history) => Save(ref passWordPhraseHistory, Text(history));

    /// <summary>
    /// The groups here and in SetLastEndingPhrase must match: a letter added to one alone would be
    /// saved and read as 0, or read and not saved.
    /// </summary>
    public int GetLastEndingPhrase(string group) => group switch
    {
        "A" => lastEndingPhraseA,
        "B" => lastEndingPhraseB,
        "C" => lastEndingPhraseC,
        "D" => lastEndingPhraseD,
        "E" => lastEndingPhraseE,
        _ => 0,
    };

    public void SetLastEndingPhrase(string group, int index)
    {
        // An unknown group, or a small letter such as "a", matches no case, and nothing is saved.
        switch (group)
        {
            case "A": Save(ref lastEndingPhraseA, index); break;
            case "B": Save(ref lastEndingPhraseB, index); break;
            case "C": Save(ref lastEndingPhraseC, index); break;
            case "D": Save(ref lastEndingPhraseD, index); break;
            case "E": Save(ref lastEndingPhraseE, index); break;
        }
    }

    public override void RefreshDataByDay()
    {
        base.RefreshDataByDay();
        // These two are set directly and not through Save, so they depend on the save of the whole
        // record below.
        rewardAdWaitingCount = 0;
        dailySession = 0;
        // Writes the whole record once after both resets. The streak and clear count aren't
        // touched, because their getters compare dates themselves.
        SaveAllFieldsToMMKV();
    }

    /// <summary>
    /// Reads what Text wrote: "4,9" becomes [4, 9], in the same order.
    /// </summary>
    static List<int> Numbers(string? text)
    {
        var numbers = new List<int>();
        // Null is split as an empty text, whose single part isn't a number, so the list stays
        // empty. A damaged part is skipped and the rest kept: "4,x,9" gives [4, 9].
        foreach (var part in (text ?? "").Split(','))
            if (int.TryParse(part, out var number)) numbers.Add(number);
        return numbers;
    }

    /// <summary>
    /// The counterpart of Numbers: [4, 9] becomes "4,9", and null or an empty list becomes an empty
    /// text, which reads back as an empty list.
    /// </summary>
    static string Text(List<int>? history) => string.Join(',', history ?? []);
}
