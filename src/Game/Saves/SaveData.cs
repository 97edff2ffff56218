using static MainGame.Constants;

namespace MainGame;

/// <summary>The player's single preferences, by name and type. A change is kept at once.</summary>
public static class SaveData
{
    public static int GameLevel { get => Get(KEY_USER_LEVEL, int.MinValue) is > int.MinValue and var level ? level : RestoreLevel(); set => Set(KEY_USER_LEVEL, value); }
    /// <summary>The next file of the cycle played once the numbered levels are through.</summary>
    public static int GameRePlayLevel { get => Get(KEY_USER_REPLAY_LEVEL, 1); set => Set(KEY_USER_REPLAY_LEVEL, value); }
    public static int GuideLevel { get => Get(KEY_USER_GUIDE_LEVEL, 1); set => Set(KEY_USER_GUIDE_LEVEL, value); }
    public static bool Vibration { get => Get(KEY_USER_VIBRATION, true); set => Set(KEY_USER_VIBRATION, value); }
    public static bool MultipleTouch { get => Get(KEY_USER_MULTIPLE_TOUCH, true); set => Set(KEY_USER_MULTIPLE_TOUCH, value); }
    public static string IpInfo { get => Get(KEY_USER_IP_INFO_CACHE); set => Set(KEY_USER_IP_INFO_CACHE, value); }
    public static int WatchRewardAdCount { get => Get(KEY_USER_WATCH_REWARD_COUNT, 0); set => Set(KEY_USER_WATCH_REWARD_COUNT, value); }
    public static bool UserNotificationOpened { get => Get(KEY_USER_NOTIFICATION_OPENED, true); set => Set(KEY_USER_NOTIFICATION_OPENED, value); }
    public static string FCMToken { get => Get(KEY_USER_FCM_TOKEN); set => Set(KEY_USER_FCM_TOKEN, value); }
    public static string LastCallTime { get => Get(KEY_LAST_CALL_NOTIFY_TIME); set => Set(KEY_LAST_CALL_NOTIFY_TIME, value); }
    /// <summary>The lesson about the full tray was given.</summary>
    public static bool GuideFull { get => Get(KEY_USER_GUIDE_FULL, false); set => Set(KEY_USER_GUIDE_FULL, value); }
    public static bool UseUndoHint { get => Get(KEY_USE_UNDO_HINT, false); set => Set(KEY_USE_UNDO_HINT, value); }
    /// <summary>The last ten levels in which the hint was used by hand, with commas between.</summary>
    public static string BoosterHintUseLevels { get => Get("bb_hint_use_levels"); set => Set("bb_hint_use_levels", value); }
    public static string BoosterUndoUseLevels { get => Get("bb_undo_use_levels"); set => Set("bb_undo_use_levels", value); }
    /// <summary>Revive pages left in a row without reviving.</summary>
    public static int ConsecutiveNoReviveCount { get => Get("consecutive_no_revive_count", 0); set => Set("consecutive_no_revive_count", value); }

    /// <summary>A new player begins at level 1. Who lost the number finds it in the record of the level played last.</summary>
    static int RestoreLevel()
    {
        CPlayerPrefs.SetAside(KEY_USER_LEVEL);
        return GameLevel = Math.Max(CPlayerPrefs.GetRecord<LevelInfo>(KEY_USER_LAST_LEVEL)?.level ?? 1, 1);
    }

    static int Get(string key, int defaultValue) => CPlayerPrefs.GetInt(key, defaultValue);
    static bool Get(string key, bool defaultValue) => CPlayerPrefs.GetBool(key, defaultValue);
    static string Get(string key) => CPlayerPrefs.GetString(key, "")!;
    static void Set(string key, int value) => CPlayerPrefs.SetInt(key, value);
    static void Set(string key, bool value) => CPlayerPrefs.SetBool(key, value);
    static void Set(string key, string value) => CPlayerPrefs.SetString(key, value);
}
