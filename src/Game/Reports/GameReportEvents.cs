/*
 * Holds the event names for test groups, milestones, levels, boosters and gifts as compile-time
 * texts. Nothing here decides when a milestone is reached or which group a player is in: callers
 * choose the constant and hand it to the reporting code. Since nameof makes each text equal to its
 * identifier, a rename changes what services receive, which row of the event table is found and
 * under which key a once-only event is remembered. A renamed once-only event can thus go out again
 * on a device that has already sent it.
 */
namespace MainGame;

/// <summary>Milestones and what is counted of levels, boosters and gifts, as the reports name it.</summary>
public static class GameReportEvents
{
    // Groups drawn by chance
    public const string TEST_ADint_cap2_OLD = nameof(TEST_ADint_cap2_OLD);
    /// <summary>
    /// The group is part of the name, not an argument. Names with the same stem belong together,
    /// here one OLD and two NEW.
    /// </summary>
    public const string TEST_ADint_cap2_NEW1 = nameof(TEST_ADint_cap2_NEW1);
    public const string TEST_ADint_cap2_NEW2 = nameof(TEST_ADint_cap2_NEW2);
    public const string TEST_removalCardMAX_OLD = nameof(TEST_removalCardMAX_OLD);
    /// <summary>
    /// This stem has a single NEW without a number, unlike those with NEW1 and NEW2, so the endings
    /// can't be built by one rule for all tests.
    /// </summary>
    public const string TEST_removalCardMAX_NEW = nameof(TEST_removalCardMAX_NEW);
    public const string TEST_Zerk_Pool_OLD = nameof(TEST_Zerk_Pool_OLD);
    public const string TEST_Zerk_Pool_NEW1 = nameof(TEST_Zerk_Pool_NEW1);
    public const string TEST_Zerk_Pool_NEW2 = nameof(TEST_Zerk_Pool_NEW2);
    public const string TEST_MAX_LEVEL_1103_41_110_OLD = nameof(TEST_MAX_LEVEL_1103_41_110_OLD);
    public const string TEST_MAX_LEVEL_1103_41_110_NEW1 = nameof(TEST_MAX_LEVEL_1103_41_110_NEW1);
    public const string TEST_MAX_LEVEL_1103_41_110_NEW2 = nameof(TEST_MAX_LEVEL_1103_41_110_NEW2);
    /// <summary>
    /// The one stem here that goes up to NEW3, which makes four groups with OLD.
    /// </summary>
    public const string TEST_MAX_LEVEL_1103_41_110_NEW3 = nameof(TEST_MAX_LEVEL_1103_41_110_NEW3);
    /// <summary>
    /// This name and the next share a stem that has no OLD beside it. The letters are part of the
    /// reported text and must stay as they are.
    /// </summary>
    public const string TEST_MAX_LEVEL_1_20_ZUQ_YXO3 = nameof(TEST_MAX_LEVEL_1_20_ZUQ_YXO3);
    public const string TEST_MAX_LEVEL_1_20_ZUQ_NEW2 = nameof(TEST_MAX_LEVEL_1_20_ZUQ_NEW2);

    // Milestones: levels won, advertisements seen, what these brought; "D0" on the day of installation, "D3" within three days
    public const string AdLTV_Top10Percent = nameof(AdLTV_Top10Percent);
    /// <summary>
    /// The plain names run from Top10 to Top50 in steps of ten. Of these, only 10, 20 and 30 have a
    /// D0 twin further down.
    /// </summary>
    public const string AdLTV_Top20Percent = nameof(AdLTV_Top20Percent);
    public const string AdLTV_Top30Percent = nameof(AdLTV_Top30Percent);
    public const string AdLTV_Top40Percent = nameof(AdLTV_Top40Percent);
    public const string AdLTV_Top50Percent = nameof(AdLTV_Top50Percent);
    /// <summary>
    /// The plain names end in 3 to 8. Those with D3 end in 6, 8, 10, 13, 15 and 18, so only 6 and 8
    /// are in both sets, and putting "D3_" before a plain name doesn't always give a name that
    /// exists.
    /// </summary>
    public const string Value_01_3 = nameof(Value_01_3);
    public const string Value_01_4 = nameof(Value_01_4);
    public const string Value_01_5 = nameof(Value_01_5);
    public const string Value_01_6 = nameof(Value_01_6);
    public const string Value_01_7 = nameof(Value_01_7);
    public const string Value_01_8 = nameof(Value_01_8);
    /// <summary>
    /// The levels with a name are 1, 3, 5, 10, 15, 20, 25 and 30 for D0. The plain set has these
    /// and 40, 50, 60 and 80; D3 has 10, 15, 20, 25, 30 and 40. Level 10 thus has three names,
    /// level 50 one and level 70 none.
    /// </summary>
    public const string D0_User_pass_level_1 = nameof(D0_User_pass_level_1);
    public const string D0_User_pass_level_3 = nameof(D0_User_pass_level_3);
    public const string D0_User_pass_level_5 = nameof(D0_User_pass_level_5);
    public const string D0_User_pass_level_10 = nameof(D0_User_pass_level_10);
    public const string D0_User_pass_level_15 = nameof(D0_User_pass_level_15);
    public const string D0_User_pass_level_20 = nameof(D0_User_pass_level_20);
    public const string D0_User_pass_level_25 = nameof(D0_User_pass_level_25);
    public const string D0_User_pass_level_30 = nameof(D0_User_pass_level_30);
    /// <summary>
    /// Independent of its D0 twin: a once-only mark is kept for each full name, as in
    /// "Firebase_User_pass_level_1" and "Firebase_D0_User_pass_level_1", so reporting one doesn't
    /// hold back the other.
    /// </summary>
    public const string User_pass_level_1 = nameof(User_pass_level_1);
    public const string User_pass_level_3 = nameof(User_pass_level_3);
    public const string User_pass_level_5 = nameof(User_pass_level_5);
    public const string User_pass_level_10 = nameof(User_pass_level_10);
    public const string User_pass_level_15 = nameof(User_pass_level_15);
    public const string User_pass_level_20 = nameof(User_pass_level_20);
    public const string User_pass_level_25 = nameof(User_pass_level_25);
    public const string User_pass_level_30 = nameof(User_pass_level_30);
    public const string User_pass_level_40 = nameof(User_pass_level_40);
    public const string User_pass_level_50 = nameof(User_pass_level_50);
    public const string User_pass_level_60 = nameof(User_pass_level_60);
    public const string User_pass_level_80 = nameof(User_pass_level_80);
    public const string D0_AdLTV_Top10Percent = nameof(D0_AdLTV_Top10Percent);
    public const string D0_AdLTV_Top20Percent = nameof(D0_AdLTV_Top20Percent);
    public const string D0_AdLTV_Top30Percent = nameof(D0_AdLTV_Top30Percent);
    public const string D3_Value_01_6 = nameof(D3_Value_01_6);
    public const string D3_Value_01_8 = nameof(D3_Value_01_8);
    public const string D3_Value_01_10 = nameof(D3_Value_01_10);
    public const string D3_Value_01_13 = nameof(D3_Value_01_13);
    public const string D3_Value_01_15 = nameof(D3_Value_01_15);
    public const string D3_Value_01_18 = nameof(D3_Value_01_18);
    /// <summary>
    /// Starts at level 10: the lower levels 1, 3 and 5 have no D3 name.
    /// </summary>
    public const string D3_User_pass_level_10 = nameof(D3_User_pass_level_10);
    public const string D3_User_pass_level_15 = nameof(D3_User_pass_level_15);
    public const string D3_User_pass_level_20 = nameof(D3_User_pass_level_20);
    public const string D3_User_pass_level_25 = nameof(D3_User_pass_level_25);
    public const string D3_User_pass_level_30 = nameof(D3_User_pass_level_30);
    public const string D3_User_pass_level_40 = nameof(D3_User_pass_level_40);
    /// <summary>
    /// The number is padded to three digits, and the zeros are part of the text: "purchase_value_1"
    /// would be another event.
    /// </summary>
    public const string purchase_value_001 = nameof(purchase_value_001);
    public const string purchase_value_002 = nameof(purchase_value_002);
    public const string purchase_value_005 = nameof(purchase_value_005);

    // Levels and boosters
    public const string Game_Start = nameof(Game_Start);
    /// <summary>
    /// Finish and Fail are separate events, so the outcome of a level can be counted without
    /// reading arguments.
    /// </summary>
    public const string Game_Finish = nameof(Game_Finish);
    public const string Game_Fail = nameof(Game_Fail);
    public const string Fail_Popup = nameof(Fail_Popup);
    /// <summary>
    /// The name without a booster. The method of the same name in FirebaseEvent adds one, as in
    /// "Prop_Click_Hint", and so reports a different event.
    /// </summary>
    public const string Prop_Click = nameof(Prop_Click);
    public const string Reward_Popup = nameof(Reward_Popup);
    /// <summary>
    /// FirebaseEvent has a constant with the same text. Reports through either are one event to the
    /// services and find the same table row, so change both together.
    /// </summary>
    public const string Prop_Use = nameof(Prop_Use);
    public const string Prop_Gain = nameof(Prop_Gain);
    public const string game_reward_ad_btn_show = nameof(game_reward_ad_btn_show);
    public const string Channel_Adjust = nameof(Channel_Adjust);
    public const string tile_click = nameof(tile_click);
    public const string notify_config_error = nameof(notify_config_error);
    /// <summary>
    /// This and the next name mix lower case with capitals inside a word. Both must be copied
    /// exactly, also into the event table.
    /// </summary>
    public const string game_interstitial_ad_isFiltered = nameof(game_interstitial_ad_isFiltered);
    public const string game_interstitial_ad_isForcedDisplay = nameof(game_interstitial_ad_isForcedDisplay);
    public const string prop_bubble_show = nameof(prop_bubble_show);
    public const string hint_no_find = nameof(hint_no_find);
    public const string hint_no_find_click = nameof(hint_no_find_click);

    // Gifts, victories of the day and streaks
    public const string days7_show = nameof(days7_show);
    /// <summary>
    /// The digit follows the word because an identifier can't begin with one, and nameof needs an
    /// identifier.
    /// </summary>
    public const string days7_reset = nameof(days7_reset);
    public const string days7_reward_click = nameof(days7_reward_click);
    public const string pass_reward_open = nameof(pass_reward_open);
    public const string pass_reward_click = nameof(pass_reward_click);
    public const string pass_reward_collect = nameof(pass_reward_collect);
    /// <summary>
    /// Close to pass_reward_click above but a separate event: "passlevel" is one word here.
    /// </summary>
    public const string passlevel_reward_click = nameof(passlevel_reward_click);
    public const string homepage_streak_click = nameof(homepage_streak_click);
    /// <summary>
    /// Reported with exactly these letters. A row in the event table must spell it the same way to
    /// be found.
    /// </summary>
    public const string streakpage_paly = nameof(streakpage_paly);
    public const string streak_reward_used = nameof(streak_reward_used);
    public const string streak_end = nameof(streak_end);

    // Names that services know and this version doesn't report
    public const string First_Tile = nameof(First_Tile);
    /// <summary>
    /// The names in this group have no helper that builds them, so a search for the constant or its
    /// text finds their uses.
    /// </summary>
    public const string Game_Suspend = nameof(Game_Suspend);
    public const string Next_Level = nameof(Next_Level);
    public const string Back_Home = nameof(Back_Home);
    public const string Settings_Click = nameof(Settings_Click);
    public const string Game_Restart_Click = nameof(Game_Restart_Click);
}
