/*
 * Gathers the key texts for CPlayerPrefs, its default for encryption, and the two encryption keys,
 * which come from the build settings when the class is first used. The key texts are the names in
 * the store itself, so a changed text leaves the player's saved value unread under the old one.
 */
using WrynFramework;

namespace MainGame;

/// <summary>The keys under which single preferences are kept, and how they are encrypted.</summary>
public static class Constants
{
    /// <summary>
    /// Must stay a compile-time constant, because CPlayerPrefs uses it as the default of its crypto
    /// parameters.
    /// </summary>
    public const bool EncryptionPrefs = true;
    /// <summary>
    /// CryptoUtility takes its UTF-8 bytes as the AES key, so the length must be one that AES
    /// accepts; 16 letters give AES-128.
    /// </summary>
    public static readonly string CryptoKey = BuildSettings.Get("PreferencesKey");
    public static readonly string LevelCryptoKey = BuildSettings.Get("LevelKey");

    public const string KEY_USER_LEVEL = "user_level";
    public const string KEY_USER_REPLAY_LEVEL = "user_replay_level";
    public const string KEY_USER_GUIDE_LEVEL = "user_guide_level";
    public const string KEY_USER_VIBRATION = "user_vibration";
    public const string KEY_USER_MULTIPLE_TOUCH = "user_multiple_touch";
    public const string KEY_USER_IP_INFO_CACHE = "user_ip_info_cache";
    public const string KEY_USER_WATCH_REWARD_COUNT = "user_watch_reward_count";
    public const string KEY_USER_NOTIFICATION_OPENED = "user_notification_opened";
    public const string KEY_USER_FCM_TOKEN = "user_fcm_token";
    public const string KEY_LAST_CALL_NOTIFY_TIME = "user_last_call_notify_time";
    public const string KEY_USER_GUIDE_FULL = "user_guide_full";
    public const string KEY_USE_UNDO_HINT = "user_use_undo_hint";

    public const string KEY_USER_LAST_LEVEL = "user_last_level";
    public const string KEY_USER_LEVEL_SEED_STATE = "user_level_seed_state";
    public const string KEY_USER_NOT_PLAYED_LEVELS = "user_not_played_levels";
    public const string KEY_USER_LEVEL_CACHE = "user_level_cache";
    public const string KEY_USER_LEVEL_RESULT = "user_level_result";
    public const string KEY_BOARD_PLAYED_CACHE = "board_played_cache";
    public const string KEY_DAILY_REDUCE_STATE = "daily_reduce_state";
}
