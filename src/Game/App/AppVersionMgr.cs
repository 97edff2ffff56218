/*
 * Compares the stored version code with the running one and keeps the resulting UserState in
 * CPlayerPrefs. Init settles State first, because the test groups at its end depend on it.
 */
using WrynFramework;

namespace GameScripts.App;

/// <summary>Tells at each start whether the player is new, and what follows from that.</summary>
public sealed class AppVersionMgr : TSingleton<AppVersionMgr>
{
    const string UserStateCache = "user_state_code";
    const string AppVersion = "app_version_code";
    const int FirstBoosters = 3;

    /// <summary>New until the first start of a later version.</summary>
    public UserState State { get; private set; }

    public void Init()
    {
        var version = AndroidNativeHelper.S.GetAppVersionCode();
        var before = CPlayerPrefs.GetInt(AppVersion, 0);
        State = (UserState)CPlayerPrefs.GetInt(UserStateCache, (int)UserState.New);
        // With nothing stored and version 12 running, the player is New. Restarts of 12 keep the
        // stored state, and the first start of 13 makes it Old.
        if (before != version)
        {
            State = before == 0 ? UserState.New : UserState.Old;
            CPlayerPrefs.SetInt(UserStateCache, (int)State);
        }
        if (before == 0) HandlerNewUser();
        CPlayerPrefs.SetInt(AppVersion, version);
        GameVersionMgr.S.HandlerVersion();
        InitAbTest();
    }

    public void HandlerNewUser()
    {
        TimeUtilities.SetInstallTime();
        foreach (var booster in new[] { RewardType.Shuffle, RewardType.Hint, RewardType.Undo })
            UserMgr.S.AddProp(booster, FirstBoosters, 0, true);
    }

    public void InitAbTest()
    {
        // State stays New on restarts of the same version, so this runs at those too.
        if (State == UserState.New) ABTestMgr.S.GroupNewUserABTest();
        ABTestMgr.S.GroupAllUserABTest();
        ABTestRemoteMgr.S.Init();
    }
}
