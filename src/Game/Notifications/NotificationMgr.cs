/*
 * Runs the reminders from the first question to the daily start. Init wires the permission
 * helper's callbacks and starts DelayInitNotification, which asks at the first start and otherwise
 * sends the plan to the plug-in at once. Answers come back later through PermissionGranted and
 * PermissionDenied, which store the choice, report it and raise the event. The field _from
 * remembers between question and answer who asked, and _initialized keeps the plan from being sent
 * twice.
 */
using System.Globalization;
using Anvil;
using Vesko.Notification;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Reminds the player of the game: gets the leave for it, plans the reminders and reports the answers.</summary>
public sealed partial class NotificationMgr : TAnvilSingleton<NotificationMgr>
{
    // Where the question for leave came from.
    const int FromStartGame = 0, FromSettings = 1, FromPop = 2;

    const string Checked = "checked_notification_permission";

    /// <summary>Who was in the game so few hours ago needs no reminder.</summary>
    const int SkipHours = 2;

    readonly NotificationPermissionHelper _helper = new(OutsideServices.S.NotificationPermission);
    /// <summary>
    /// Set before asking, since the answer arrives in a callback that doesn't say where the
    /// question came from. It selects the counter, the "from" of the reports and what Answered
    /// does.
    /// </summary>
    int _from;
    bool _initialized;

    /// <summary>The player has answered whether the game may remind.</summary>
    public event Action<bool>? OnNotificationPermissionChange;

    public void Init()
    {
        _from = FromStartGame;
        // The callbacks must be in place before DelayInitNotification can ask, or the answer would
        // be lost.
        _helper.OnRegisterPermission = OnRegisterPermission;
        _helper.PermissionGranted = PermissionGranted;
        _helper.PermissionDenied = PermissionDenied;
        Stage.Current.FocusChanged += OnFocus;
        // Must come before the next call: DelayInitNotification runs up to its first wait at once,
        // and on later starts InitNotification already passes this value to the plug-in.
        SaveData.UserNotificationOpened = NotificationUtilities.HasNotificationPermission();
        DelayInitNotification().Forget();
    }

    /// <summary>The player wants reminders, which may take the system's leave.</summary>
    public async Task OpenNotification()
    {
        _from = FromSettings;
        await Wait.Seconds(0.25);
        // With leave already given, RegisterPermission would return without any callback, so the
        // reminders are opened directly.
        if (NotificationUtilities.HasNotificationPermission()) Open();
        else _helper.RegisterPermission(false);
    }

    public void CloseNotification()
    {
        // Without this reset, a later Open would stop at the guard in InitNotification and the
        // plug-in would stay disabled and without its plan.
        _initialized = false;
        SaveData.UserNotificationOpened = false;
        PlinthNotification.S.UpdateEnable(false);
        PlinthNotification.S.CleanNotifications();
    }

    /// <summary>Reminders are to come in the player's new language.</summary>
    public void UpdateLanguage() => PlinthNotification.S.UpdateLanguage($"{I18NMgr.S.language}");

    /// <summary>Asks at the first start only.</summary>
    async Task DelayInitNotification()
    {
        // The mark is stored before the question, so a start that ends before the answer still
        // counts as the first. On that start InitNotification waits until the leave is known.
        var first = !CPlayerPrefs.GetBool(Checked, false);
        if (first) CPlayerPrefs.SetBool(Checked, true);
        else InitNotification();
        // Meanwhile the services start that get the report.
        await Wait.Seconds(0.15);
        if (first && !NotificationUtilities.HasNotificationPermission())
        {
            // Returns without LogEvent, because the answer isn't known yet; Answered sends that
            // report when it comes.
            _helper.RegisterPermission(false);
            return;
        }
        if (first) Open();
        LogEvent();
    }

    void Open()
    {
        SaveData.UserNotificationOpened = true;
        InitNotification();
    }

    void InitNotification()
    {
        if (_initialized) return;
        _initialized = true;
        var reminders = PlinthNotification.S;
        // The stored choice goes along as the enable flag, which is why Open and PermissionGranted
        // set it before they call this method.
        reminders.InitNotification(TimeUtilities.GetInstallTime(), SkipHours, SaveData.UserNotificationOpened, $"{I18NMgr.S.language}");
        var res = ResLoader.Allocate("NotificationMgr");
        var config = (res.LoadSync("notification_config") as TextAsset)?.text;
        res.Recycle2Cache();
        if (string.IsNullOrEmpty(config))
        {
            EventHelper.LogEvent(GameReportEvents.notify_config_error);
            return;
        }
        // Special reminders from an earlier run are cleared before the usual plan is set and
        // started, so special ones for this run have to be set after this point.
        reminders.ClearSpecialNotificationConfig();
        reminders.SetNotificationConfig(config);
        reminders.StartNotification();
        reminders.LogAppLaunch();
    }

    void OnFocus(bool hasFocus)
    {
        _helper.OnApplicationFocus(hasFocus);
        // Counts as a launch each time the game regains the focus, after the helper has handled an
        // answer given in the settings.
        if (hasFocus) PlinthNotification.S.LogAppLaunch();
    }

    /// <param name="settings">The player is sent to the system's settings, as the system asks no more.</param>
    void OnRegisterPermission(bool settings)
    {
        // Counted before LogAnswer, which reads the counter: the first question from the settings
        // reports times = 1, and its answer normally reports 1 as well.
        CPlayerPrefs.SetInt(TimesKey, GetCheckTimes() + 1);
        // Stored in a sortable form such as "2026-01-31T18:05:00", whatever the device's culture.
        // Questions the player started from the settings leave the time alone.
        if (_from != FromSettings) SaveData.LastCallTime = DateHelper.GetNow().ToString("s", CultureInfo.InvariantCulture);
        LogAnswer(settings ? FirebaseEvent.Push_Setting_Page_Show : FirebaseEvent.Push_Pop_Show);
    }

    void PermissionGranted(bool settings)
    {
        SaveData.UserNotificationOpened = true;
        if (NotificationUtilities.HasNotificationPermission()) InitNotification();
        LogAnswer(settings ? FirebaseEvent.Push_Setting_Page_Yes : FirebaseEvent.Push_Pop_Yes);
        Answered(true, "Push_PreAuth_Toast_Yes");
    }

    void PermissionDenied(bool settings)
    {
        SaveData.UserNotificationOpened = false;
        LogAnswer(settings ? FirebaseEvent.Push_Setting_Page_No : FirebaseEvent.Push_Pop_No);
        Answered(false, "Push_PreAuth_Toast_No");
    }

    void Answered(bool granted, string toast)
    {
        OnNotificationPermissionChange?.Invoke(granted);
        if (_from == FromPop) PanelHelper.ShowMessage(I18NMgr.GetCurStr(toast));
        if (_from == FromStartGame) LogEvent();
    }

    /// <summary>
    /// Each origin has a counter of its own, such as "check_notification_times_setting". The words
    /// from GetFrom are part of the stored key, so changing one starts its count again at 0.
    /// </summary>
    string TimesKey => $"check_notification_times_{GetFrom()}";
    int GetCheckTimes() => CPlayerPrefs.GetInt(TimesKey, 0);
    string GetFrom() => _from switch { FromSettings => "setting", FromPop => "pop", _ => "start" };

    void LogAnswer(string name) => EventHelper.LogEvent(name, new() { ["from"] = GetFrom(), ["times"] = GetCheckTimes() });

    static void LogEvent() =>
        EventHelper.LogEvent(NotificationUtilities.HasNotificationPermission() ? FirebaseEvent.Push_Permission_Yes : FirebaseEvent.Push_Permission_No);
}
