namespace MainGame;

/// <summary>Reports what happens on the screens, with how far the player is.</summary>
public static class EventHelper
{
    public static void LogEvent(string evt) => LogEvent(evt, []);
    public static void LogEvent(string evt, string key, object? value) => LogEvent(evt, new() { [key] = value });

    public static void LogEvent(string evt, Dictionary<string, object?> args)
    {
        AddCommonArgs(args);
        EventReportMgr.S.ReportEvent(evt, args, EventPlatform.Firebase);
    }

    public static void AddCommonArgs(Dictionary<string, object?> args)
    {
        args["level"] = LevelMgr.S.Level;
        args["reward"] = AnalyseData.S.rewardCount;
    }

    public static void LogFacebookEvent(string evt) => EventReportMgr.S.ReportEvent(evt, EventPlatform.Facebook);

    /// <param name="evt">The event's token.</param>
    public static void TrackAdjustEvent(string evt) => EventReportMgr.S.GetEventReportAdapter(EventPlatform.Adjust)?.ReportEvent(evt);

    /// <summary>Reports to all who count how the game grows.</summary>
    public static void LogIncreaseEvent(string fbEvent, string adjustEvent)
    {
        EventReportMgr.S.ReportEvent(fbEvent, EventPlatform.Firebase);
        LogFacebookEvent(fbEvent);
        EventReportMgr.S.ReportEvent(adjustEvent, EventPlatform.Adjust);
    }

    public static void LogAppOpen()
    {
        LogEvent(FirebaseEvent.start_app);
        LogEvent(GameUtilities.NetAvailable ? FirebaseEvent.ad_net_open_on : FirebaseEvent.ad_net_open_off);
    }

    /// <summary>The player wanted an advertisement that pays, and none was ready.</summary>
    public static void LogNoReward(string from) =>
        LogEvent(GameUtilities.NetAvailable ? FirebaseEvent.game_loading_toast_show : FirebaseEvent.game_no_internet_toast_show, "from", from);

    public static void LogNetState() => LogEvent(FirebaseEvent.user_net, "state", GameUtilities.NetAvailable ? "Yes" : "No");
}
