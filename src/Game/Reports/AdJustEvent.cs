/*
 * Names the Adjust tokens that code can report, for instance through EventHelper.TrackAdjustEvent,
 * which passes the string on as the event's name. The service sees only the token, so a constant
 * can be renamed freely, while a changed value reports another event.
 */
namespace MainGame;

/// <summary>Tokens by which Adjust knows milestones. The game takes them from the event table; these serve reports from code.</summary>
public static class AdJustEvent
{
    public const string Pass_Level_5 = "sxa8xt";
    public const string Pass_Level_10 = "jmfwzr";
    public const string Pass_Level_20 = "9p7iqm";
    /// <summary>
    /// User_pass_level_30 below holds the same token, so reporting both for one milestone counts
    /// one event twice.
    /// </summary>
    public const string Pass_Level_30 = "bykcuu";
    public const string Pass_Level_15 = "pzr4hi";
    public const string Pass_ThreeDay_Level_20 = "9pe9zw";
    /// <summary>
    /// The steps from 10 to 50 percent exist twice, with OneDay and without, and each has its own
    /// token; the two sets can't stand in for each other.
    /// </summary>
    public const string AdLTV_OneDay_Top10Percent = "3xgngx";
    public const string AdLTV_OneDay_Top20Percent = "c3nf7x";
    public const string AdLTV_OneDay_Top30Percent = "yr42ke";
    public const string AdLTV_OneDay_Top40Percent = "wj3deg";
    public const string AdLTV_OneDay_Top50Percent = "zdpcf5";
    public const string AdLTV_Top10Percent = "mejs9v";
    public const string AdLTV_Top20Percent = "z2jqhk";
    public const string AdLTV_Top30Percent = "bn6bpt";
    public const string AdLTV_Top40Percent = "h7isxs";
    public const string AdLTV_Top50Percent = "4g92su";
    public const string Value_01_3 = "adc6hy";
    public const string Value_01_4 = "zpuky2";
    public const string Value_01_5 = "3jy47w";
    public const string Value_01_6 = "ibn5gb";
    public const string Value_01_7 = "hqy9yx";
    public const string Value_01_8 = "z9xbx8";
    public const string User_pass_level_30 = "bykcuu";
    /// <summary>
    /// The steps are 50 levels up to 200 and 100 levels from there to 600.
    /// </summary>
    public const string User_pass_level_50 = "iznxy8";
    public const string User_pass_level_100 = "4erf5d";
    public const string User_pass_level_150 = "hqd3dq";
    public const string User_pass_level_200 = "ciu4jh";
    public const string User_pass_level_300 = "vmgnzg";
    public const string User_pass_level_400 = "edp95w";
    public const string User_pass_level_500 = "77zvrm";
    public const string User_pass_level_600 = "rfv9x6";
}
