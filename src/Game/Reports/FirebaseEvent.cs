/*
 * Holds the event names for screens, dialogs, lessons and settings as compile-time texts, with
 * three helpers that build such names from parts. Each constant is its own identifier through
 * nameof, so its spelling and case are exactly what a service receives. Callers pass these texts
 * to the reporting code, which also uses them to find the row in the event table and to remember
 * events that are reported once. Renaming a constant therefore starts a new event, and the table
 * needs the same change.
 */
namespace MainGame;

/// <summary>What happens on the screens, as the reports name it.</summary>
public static class FirebaseEvent
{
    // The start, the network and advertisements
    public const string start_app = nameof(start_app);
    /// <summary>
    /// Off and on are two events, not one event with an argument, so a count of either needs no
    /// look at the arguments.
    /// </summary>
    public const string ad_net_open_off = nameof(ad_net_open_off);
    public const string ad_net_open_on = nameof(ad_net_open_on);
    public const string user_net = nameof(user_net);
    public const string game_interstitial_ad_prepare = nameof(game_interstitial_ad_prepare);
    public const string game_reward_ad_prepare = nameof(game_reward_ad_prepare);
    public const string game_no_internet_toast_show = nameof(game_no_internet_toast_show);
    public const string game_loading_toast_show = nameof(game_loading_toast_show);
    /// <summary>
    /// Lower and upper case are mixed among these names. The case is part of the name, so bringing
    /// them into one style would split an event's counts in two.
    /// </summary>
    public const string Loading_Page_Show = nameof(Loading_Page_Show);
    public const string ATT_Pop_Show = nameof(ATT_Pop_Show);
    /// <summary>
    /// The answer is in the name: yes and no are counted as separate events, and the showing before
    /// them as a third.
    /// </summary>
    public const string ATT_Pop_Yes = nameof(ATT_Pop_Yes);
    public const string ATT_Pop_No = nameof(ATT_Pop_No);

    // Boosters, and the dialog that offers them
    public const string Prop_Use = nameof(Prop_Use);
    /// <summary>
    /// Stands outside the Prop_Pop family below: this text has no "Pop" and no booster in it, so
    /// Prop_Pop can't build it.
    /// </summary>
    public const string Prop_Reward_Suc = nameof(Prop_Reward_Suc);
    /// <summary>
    /// Each of the four boosters Shuffle, Hint, Undo and Extra has the same four steps: Show,
    /// Close, Click_Reward and Reward_Suc. Prop_Pop builds the same 16 texts: a booster that prints
    /// as Shuffle, with "Show", gives "Prop_Pop_Shuffle_Show". A search for uses of a constant
    /// doesn't find names built that way, so look for calls of Prop_Pop too before changing one.
    /// </summary>
    public const string Prop_Pop_Shuffle_Show = nameof(Prop_Pop_Shuffle_Show);
    public const string Prop_Pop_Shuffle_Close = nameof(Prop_Pop_Shuffle_Close);
    public const string Prop_Pop_Shuffle_Click_Reward = nameof(Prop_Pop_Shuffle_Click_Reward);
    public const string Prop_Pop_Shuffle_Reward_Suc = nameof(Prop_Pop_Shuffle_Reward_Suc);
    public const string Prop_Pop_Hint_Show = nameof(Prop_Pop_Hint_Show);
    public const string Prop_Pop_Hint_Close = nameof(Prop_Pop_Hint_Close);
    public const string Prop_Pop_Hint_Click_Reward = nameof(Prop_Pop_Hint_Click_Reward);
    public const string Prop_Pop_Hint_Reward_Suc = nameof(Prop_Pop_Hint_Reward_Suc);
    public const string Prop_Pop_Undo_Show = nameof(Prop_Pop_Undo_Show);
    public const string Prop_Pop_Undo_Close = nameof(Prop_Pop_Undo_Close);
    public const string Prop_Pop_Undo_Click_Reward = nameof(Prop_Pop_Undo_Click_Reward);
    public const string Prop_Pop_Undo_Reward_Suc = nameof(Prop_Pop_Undo_Reward_Suc);
    /// <summary>
    /// The four Prop_Click_ names are also what the Prop_Click method returns for boosters that
    /// print as Shuffle, Hint, Undo and Extra. A constant and the method must keep giving the same
    /// text, or one click is counted under two names.
    /// </summary>
    public const string Prop_Click_Shuffle = nameof(Prop_Click_Shuffle);
    public const string Prop_Click_Hint = nameof(Prop_Click_Hint);
    public const string Prop_Click_Undo = nameof(Prop_Click_Undo);
    public const string Prop_Click_Extra = nameof(Prop_Click_Extra);
    public const string Prop_Pop_Extra_Show = nameof(Prop_Pop_Extra_Show);
    public const string Prop_Pop_Extra_Close = nameof(Prop_Pop_Extra_Close);
    public const string Prop_Pop_Extra_Click_Reward = nameof(Prop_Pop_Extra_Click_Reward);
    public const string Prop_Pop_Extra_Reward_Suc = nameof(Prop_Pop_Extra_Reward_Suc);

    // Levels and what comes between them
    public const string Background_Change_Show = nameof(Background_Change_Show);
    /// <summary>
    /// Repeats the stem of the event above, so that the showing of a screen and the click on it
    /// sort together. The pairs are kept by spelling alone; nothing in the code ties them.
    /// </summary>
    public const string Background_Change_Click_Continue = nameof(Background_Change_Click_Continue);
    public const string Game_Page_Show = nameof(Game_Page_Show);
    public const string Revive_Page_Show = nameof(Revive_Page_Show);
    public const string Revive_Page_Close = nameof(Revive_Page_Close);
    /// <summary>
    /// Its sibling that ends in "Reward" stands in the last group of this class. The two differ
    /// only in that ending.
    /// </summary>
    public const string Revive_Page_Click_Shuffle_Use = nameof(Revive_Page_Click_Shuffle_Use);
    public const string User_Revive = nameof(User_Revive);
    public const string User_Click_Restart = nameof(User_Click_Restart);
    public const string Ending_Suc_Pop_Show = nameof(Ending_Suc_Pop_Show);
    public const string Ending_Suc_Level_Click = nameof(Ending_Suc_Level_Click);
    public const string Pass_Level_Reward_Get = nameof(Pass_Level_Reward_Get);
    public const string Ending_Gift_Page_Show = nameof(Ending_Gift_Page_Show);
    public const string Ending_Gift_Page_Click_Reward = nameof(Ending_Gift_Page_Click_Reward);
    public const string Ending_Gift_Page_Reward_Suc = nameof(Ending_Gift_Page_Reward_Suc);
    public const string Ending_Gift_Page_Collect = nameof(Ending_Gift_Page_Collect);
    /// <summary>
    /// The capital W belongs to the reported text.
    /// </summary>
    public const string PassWord_Show = nameof(PassWord_Show);
    public const string Toast_Many_Hint = nameof(Toast_Many_Hint);

    // First lessons
    public const string Guide_First_Click = nameof(Guide_First_Click);
    /// <summary>
    /// First to Fourth each have a Click and an End here, which Guide builds as well: "Second" and
    /// "End" give "Guide_Second_End". The Show names of the same lessons are in the last group.
    /// </summary>
    public const string Guide_First_End = nameof(Guide_First_End);
    public const string Guide_Second_Click = nameof(Guide_Second_Click);
    public const string Guide_Second_End = nameof(Guide_Second_End);
    public const string Guide_Third_Click = nameof(Guide_Third_Click);
    public const string Guide_Third_End = nameof(Guide_Third_End);
    public const string Guide_Fourth_Click = nameof(Guide_Fourth_Click);
    public const string Guide_Fourth_End = nameof(Guide_Fourth_End);
    /// <summary>
    /// From here on the names don't follow the pattern of lesson and step that Guide is meant for,
    /// and are used as constants.
    /// </summary>
    public const string Guide_Force_Undo = nameof(Guide_Force_Undo);
    public const string Guide_Succeed_Encourage = nameof(Guide_Succeed_Encourage);
    public const string Guide_Special_Show = nameof(Guide_Special_Show);
    public const string Guide_Special_Click = nameof(Guide_Special_Click);

    // Settings and reminders
    public const string Setting_Show = nameof(Setting_Show);
    public const string Setting_Close = nameof(Setting_Close);
    public const string Setting_Music = nameof(Setting_Music);
    public const string Setting_Sound = nameof(Setting_Sound);
    public const string Setting_Vibration = nameof(Setting_Vibration);
    public const string Setting_Language = nameof(Setting_Language);
    /// <summary>
    /// Differs from Setting_Language only by its ending and is an event of its own.
    /// </summary>
    public const string Setting_Language_Show = nameof(Setting_Language_Show);
    public const string Push_Permission_Yes = nameof(Push_Permission_Yes);
    public const string Push_Permission_No = nameof(Push_Permission_No);
    public const string Notification_Click_Close = nameof(Notification_Click_Close);
    public const string Notification_Click_Open = nameof(Notification_Click_Open);
    /// <summary>
    /// Push_Pop and Push_Setting_Page each have Show, Yes and No, while Push_Permission above has
    /// only the two answers.
    /// </summary>
    public const string Push_Pop_Show = nameof(Push_Pop_Show);
    public const string Push_Pop_Yes = nameof(Push_Pop_Yes);
    public const string Push_Pop_No = nameof(Push_Pop_No);
    public const string Push_Setting_Page_Show = nameof(Push_Setting_Page_Show);
    public const string Push_Setting_Page_Yes = nameof(Push_Setting_Page_Yes);
    public const string Push_Setting_Page_No = nameof(Push_Setting_Page_No);

    // What players think of the game
    public const string Review_Pop_Show = nameof(Review_Pop_Show);
    public const string Review_Pop_Close = nameof(Review_Pop_Close);
    /// <summary>
    /// First and Second are events beside the plain Review_Pop_Show, not arguments of it. No helper
    /// builds them.
    /// </summary>
    public const string Review_Pop_Show_First = nameof(Review_Pop_Show_First);
    public const string Review_Pop_Show_Second = nameof(Review_Pop_Show_Second);
    public const string Review_Pop_Star = nameof(Review_Pop_Star);
    public const string Review_Pop_Submit = nameof(Review_Pop_Submit);
    public const string Review_Pop_5Star_Submit = nameof(Review_Pop_5Star_Submit);

    // Names that services know and this version doesn't report
    public const string Revive_Page_Click_Shuffle_Reward = nameof(Revive_Page_Click_Shuffle_Reward);
    public const string game_reward_ad_show_close = nameof(game_reward_ad_show_close);
    public const string game_reward_ad_show_success = nameof(game_reward_ad_show_success);
    public const string game_reward_ad_click = nameof(game_reward_ad_click);
    /// <summary>
    /// Not the same event as Game_Start in GameReportEvents, though the names are close. The same
    /// holds for Fail here and Game_Fail there.
    /// </summary>
    public const string Game_Level_Start = nameof(Game_Level_Start);
    public const string Game_Level_Fail = nameof(Game_Level_Fail);
    public const string Game_Level_Suc = nameof(Game_Level_Suc);
    public const string Hot_Return = nameof(Hot_Return);
    public const string Setting_Game_Restart = nameof(Setting_Game_Restart);
    public const string Guide_First_Show = nameof(Guide_First_Show);
    public const string Guide_Second_Show = nameof(Guide_Second_Show);
    public const string Guide_Third_Show = nameof(Guide_Third_Show);
    public const string Guide_Fourth_Show = nameof(Guide_Fourth_Show);
    public const string Guide_Special_Close = nameof(Guide_Special_Close);
    public const string Game_Encourage_Toast = nameof(Game_Encourage_Toast);
    public const string Toast_Perfect_Combo = nameof(Toast_Perfect_Combo);
    public const string User_FCM_Token = nameof(User_FCM_Token);
    public const string User_Country_Get = nameof(User_Country_Get);

    /// <summary>
    /// Uses whatever text the booster prints as, so one that prints as Hint gives
    /// "Prop_Click_Hint". The result isn't compared with the constants: a new booster yields a new
    /// name by itself, which needs a row of its own when it is reported through the event table.
    /// GameReportEvents has a constant Prop_Click without a booster, which is a different event.
    /// </summary>
    public static string Prop_Click(RewardType booster) => $"Prop_Click_{booster}";

    /// <param name="what">"Show", "Close", "Click_Reward" or "Reward_Suc".</param>
    public static string Prop_Pop(RewardType booster, string what) => $"Prop_Pop_{booster}_{what}";

    /// <param name="lesson">"First" to "Fourth".</param>
    /// <param name="what">"Click" or "End".</param>
    public static string Guide(string lesson, string what) => $"Guide_{lesson}_{what}";
}
