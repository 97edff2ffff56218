/*
 * Works out at each start whether this is a first start, an update or a new day, and refreshes
 * saved data to match. HandlerVersion is the entry: a stored version of 0 leads to HandleNewUser,
 * which draws most groups, and anything else to HandleOldUser. Two level tests draw later, when
 * the events registered in OnSingletonInit report the right level. All draws go through Draw,
 * which leaves a group alone once it is 0 or more. Guard logs a failing step and lets the start go
 * on.
 */
using Anvil;
using WrynFramework;
using static MainGame.GameReportEvents;

namespace MainGame;

/// <summary>Tells a first start, an update and a new day, and draws the player's groups.</summary>
public sealed partial class GameVersionMgr
{
    /// <summary>When the game was started the time before.</summary>
    public DateTime lastOpenDateTime { get; private set; } = DateHelper.GetNow();

    /// <summary>
    /// Stays true on later starts as well, until an update clears it in HandleOldUser.
    /// </summary>
    public bool newUser => GameData.S.newUser;

    public override void OnSingletonInit()
    {
        // The two level tests depend on these events; without them their groups would never be
        // drawn from here.
        EnumEventSystem.S.Register(EventID.LevelPass, OnLevelPass);
        EnumEventSystem.S.Register(EventID.LevelEnter, OnLevelEnter);
    }

    /// <summary>Runs once at each start. A part that fails doesn't keep the others back.</summary>
    public void HandlerVersion()
    {
        // Both versions are read before SetAppVersion overwrites the stored one, which would make
        // every start look unchanged.
        var (before, version) = (GameData.S.appVersion, AndroidNativeHelper.S.GetAppVersionCode());
        // Must come before the next line, which stores the present time; HandleOldUser needs the
        // former one to tell a new day.
        lastOpenDateTime = GameData.S.lastOpenTime;
        GameData.S.SetLastOpenTimeStamp(DateHelper.GetNowTimeStampMil());
        if (before == 0) Guard(HandleNewUser, "handle new user error:");
        else Guard(() => HandleOldUser(before != version), "handle old user error:");
        // Has its own guard, so the session is counted even when the step before it failed.
        Guard(() => GameData.S.AddDailySession(), "handle all user error:");
        // Last: a first start that was cut off is one still.
        GameData.S.SetAppVersion(version);
    }

    public void HandleNewUser()
    {
        Log.i("new user");
        GameData.S.SetNewUser(true);
        // GetInstallDays counts from this moment, and with it the advertisement gaps and the pool
        // stages.
        GameData.S.SetInstallTimeStamp(DateHelper.GetNowTimeStampMil());
        AutoHandleNewUser();
    }

    public void HandleOldUser(bool upgrade)
    {
        Log.Log_Game("old user");
        if (upgrade)
        {
            // Any difference in version counts as an upgrade, a lower number included.
            GameData.S.SetNewUser(false);
            // Guarded on its own, so that a failed upgrade doesn't skip the check for a new day
            // below.
            Guard(HandleOldUserUpgrade, "handle old upgrade error:");
        }
        // Compares calendar days, not 24 hours: 23:50 and then 00:10 is a new day.
        if (DateHelper.IsSameDay(lastOpenDateTime, DateHelper.GetNow())) return;
        Log.Log_Game($"new day:last open={lastOpenDateTime},today={DateHelper.GetNow()}");
        SaveDataMgr.S.RefreshDataByDay();
    }

    public void HandleOldUserUpgrade()
    {
        Log.Log_Game("old user upgrade");
        SaveDataMgr.S.RefreshDataByUpgrade();
    }

    public void AutoHandleNewUser()
    {
        // After a first start that was cut off this runs again, and groups already stored are
        // kept. The two level tests aren't here, as they wait for their level.
        Test_undoAdTestGroup();
        Test_moveAnimTestGroup();
        Test_dragTestGroup();
        Test_newInterCap2TestGroup();
        Test_iconNumberTestGroup();
        Test_removalCardTestGroup();
        Test_zerkPoolTestGroup();
    }

    // Each draws once in the life of an installation. Readers know the numbers, gaps included.
    public void Test_undoAdTestGroup() => Draw(GameData.S.undoAdTestGroup, GameData.S.Set_undoAdTestGroup, (1, 1, null));
    /// <summary>
    /// One share up to 1 catches every draw, so this hands out group 2 to everybody without a group
    /// and reports nothing.
    /// </summary>
    public void Test_moveAnimTestGroup() => Draw(GameData.S.moveAnimTestGroup, GameData.S.Set_moveAnimTestGroup, (1, 2, null));
    public void Test_dragTestGroup() => Draw(GameData.S.dragTestGroup, GameData.S.Set_dragTestGroup, (1, 1, null));
    public void Test_iconNumberTestGroup() => Draw(GameData.S.iconNumberTestGroup, GameData.S.Set_iconNumberTestGroup, (1, 1, null));

    /// <summary>
    /// The shares are 40, 30 and 30 percent. A draw of 0.55 is above 0.4 but not above 0.7, so it
    /// stores group 1 and reports the NEW1 event.
    /// </summary>
    public void Test_newInterCap2TestGroup() => Draw(GameData.S.newInterCap2TestGroup, GameData.S.Set_newInterCap2TestGroup,
        (0.4f, 0, TEST_ADint_cap2_OLD), (0.7f, 1, TEST_ADint_cap2_NEW1), (1, 3, TEST_ADint_cap2_NEW2));

    public void Test_removalCardTestGroup()
    {
        // Where this check finds US no group is drawn, and the stored value stays as it was.
        if (!LocationMgr.S.IsContain(["US"]))
            Draw(GameData.S.removalCardTestGroup, GameData.S.Set_removalCardTestGroup, (0.5f, 0, TEST_removalCardMAX_OLD), (1, 2, TEST_removalCardMAX_NEW));
    }

    public void Test_zerkPoolTestGroup() => Draw(GameData.S.zerkPoolTestGroup, GameData.S.Set_zerkPoolTestGroup,
        (0.6f, 0, TEST_Zerk_Pool_OLD), (0.8f, 1, TEST_Zerk_Pool_NEW1), (1, 2, TEST_Zerk_Pool_NEW2));

    /// <summary>
    /// The bounds give 40 percent to group 0 and 20 percent to each of the other three.
    /// </summary>
    public void Test_level1103_41_110TestGroup() => Draw(GameData.S.level1103_41_110TestGroup, GameData.S.Set_level1103_41_110TestGroup,
        (0.4f, 0, TEST_MAX_LEVEL_1103_41_110_OLD), (0.6f, 1, TEST_MAX_LEVEL_1103_41_110_NEW1),
        (0.8f, 2, TEST_MAX_LEVEL_1103_41_110_NEW2), (1, 3, TEST_MAX_LEVEL_1103_41_110_NEW3));

    public void Test_level1_20_ZUQTestGroup() => Draw(GameData.S.level1_20_ZUQTestGroup, GameData.S.Set_level1_20_ZUQTestGroup,
        (0.4f, 0, TEST_MAX_LEVEL_1_20_ZUQ_YXO3), (1, 2, TEST_MAX_LEVEL_1_20_ZUQ_NEW2));

    public void TryTest_level1103_41_110TestGroup(int level)
    {
        // Called on passing a level, so the group is there before level 41 begins.
        if (level == 40) Test_level1103_41_110TestGroup();
    }

    public void TryTest_level1_20_ZUQTestGroup(int level)
    {
        // Called on entering, so the draw comes at the start of level 1 and not after it.
        if (level == 1) Test_level1_20_ZUQTestGroup();
    }

    void OnLevelPass(int key, object[] args) => TryTest_level1103_41_110TestGroup(ListHelper.TryGet(args, 0, 0));
    void OnLevelEnter(int key, object[] args) => TryTest_level1_20_ZUQTestGroup(ListHelper.TryGet(args, 0, 0));

    /// <summary>Draws a group that isn't drawn yet. Each share is given by its upper end, from 0 to 1, and may name an event to report.</summary>
    static void Draw(int group, Action<int> store, params (float UpTo, int Group, string? Event)[] shares)
    {
        // Negative stands for not drawn; 0 is a real group and must not be drawn again.
        if (group >= 0) return;
        var draw = RandomHelper.Range(0f, 1f);
        // The first share whose bound isn't below the draw wins, so bounds must rise and the last
        // must be 1. Without a match Find would return an empty share, which means group 0.
        var share = Array.Find(shares, share => draw <= share.UpTo);
        store(share.Group);
        // Comes after storing, so a failing report doesn't cost the player the group. As a drawn
        // group returns early, the event goes out only with the draw.
        if (share.Event is { } name) EventReportMgr.S.ReportEvent(name, [], EventPlatform.Firebase, false);
    }

    static void Guard(Action step, string error)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            // The colon at the end of the text is cut off for the journal. The exception isn't
            // thrown on, so the caller continues with its next step.
            Journal.Exception(e, error.TrimEnd(':'));
            FirebaseMgr.S.LogException(e);
        }
    }
}
