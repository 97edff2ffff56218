/*
 * Keeps a group number for each test name, in a dictionary backed by CPlayerPrefs. Reads go to the
 * dictionary first and to the preferences only on a miss, while writes go to both.
 * GroupAllUserABTest draws nothing at random: it writes a fixed table and then a few groups chosen
 * by country.
 */
using WrynFramework;
using static GameScripts.ABTest.ABGroup;

namespace GameScripts.ABTest;

/// <summary>The player's group in each test that goes by a name; 0 where none was given.</summary>
public sealed class ABTestMgr : TSingleton<ABTestMgr>
{
    /// <summary>
    /// These strings are also the preference keys, so changing a value loses touch with the group
    /// stored under the old one.
    /// </summary>
    public const string TestFirstPage = "test_firstpage";
    public const string TestBackground = "test_background";
    public const string TestPush = "test_push";
    public const string TEST_Reward_Price_Show = "TEST_Reward_Price_Show";
    public const string TEST_Zerk_DayX = "TEST_Zerk_DayX";
    public const string TEST_Inter_Cap = "TEST_Inter_Cap";
    public const string TestInsOpenV2 = "test_ins_open_v2";
    public const string TEST_Zerk_Price = "TEST_Zerk_Price";
    public const string TEST_Inter_Cap_V2 = "TEST_Inter_Cap_V2";
    public const string TEST_Mahjong_Max2025 = "TEST_Mahjong_Max2025";
    public const string TEST_Combo = "TEST_Combo";
    public const string TEST_Good1024 = "TEST_Good1024";
    public const string TEST_UI1024 = "TEST_UI1024";
    public const string TEST_Selected = "TEST_Selected";
    public const string TEST_Fail = "TEST_Fail";
    public const string TestLevelV3 = "test_level_V3";
    public const string TEST_Inter_Open_Reverse = "TEST_Inter_Open_Reverse";
    public const string TEST_SDK_CheckIP = "TEST_SDK_CheckIP";
    public const string TEST_Zerk_Inter_2Queue = "TEST_Zerk_Inter_2Queue";
    public const string TEST_Mahjong_Max2025_V2 = "TEST_Mahjong_Max2025_V2";
    public const string TEST_Max_RU_Auto_Retry = "TEST_Max_RU_Auto_Retry";
    public const string TEST_Mahjong_Skin = "TEST_Mahjong_Skin";
    public const string TEST_Voice_Crush = "TEST_Voice_Crush";
    public const string TEST_Voice_BGM = "TEST_Voice_BGM";
    public const string TEST_Mahjong_Button = "TEST_Mahjong_Button";
    public const string TEST_Inter_Timeout_Enable = "TEST_Inter_Timeout_Enable";
    public const string TEST_Mahjong_Bamboo = "TEST_Mahjong_Bamboo";
    public const string TEST_Mahjong_Honor = "TEST_Mahjong_Honor";

    /// <summary>
    /// Applied in this order by GroupAllUserABTest. A name must stand here just once, or the later
    /// entry wins.
    /// </summary>
    static readonly (string Name, int Group)[] ForAll =
    [
        (TEST_Zerk_DayX, TestGroupA), (TEST_Inter_Cap, TestGroupA), (TEST_Reward_Price_Show, TestGroupB), (TestLevelV3, TestGroupB),
        (TEST_Selected, TestGroupB), (TEST_Fail, TestGroupB), (TEST_Good1024, TestGroupB), (TEST_Zerk_Inter_2Queue, TestGroupA),
        (TEST_Combo, TestGroupB), (TEST_Mahjong_Skin, TestGroupA), (TEST_Mahjong_Button, TestGroupA),
        (TEST_Inter_Timeout_Enable, TestGroupA), (TEST_Voice_BGM, TestGroupA), (TEST_Voice_Crush, TestGroupC),
    ];

    readonly Dictionary<string, int> _dict = [];

    /// <summary>
    /// The 0 for a name without a stored group is cached as well, so a value written to the
    /// preferences without SetAbTestGroup isn't seen once the name has been asked for.
    /// </summary>
    public int GetABTestGroup(string name) =>
        _dict.TryGetValue(name, out var group) ? group : _dict[name] = CPlayerPrefs.GetInt(name, 0);

    public void SetAbTestGroup(string name, int group)
    {
        // The cache has to change together with the preference, since an earlier read may already
        // have put the old group there.
        _dict[name] = group;
        CPlayerPrefs.SetInt(name, group);
    }

    /// <summary>Where tests for those who have played before, and for those who won a level, would draw their groups. There are none.</summary>
    public void GroupOldUserABTest() { }
    public void GroupPassLevel() { }

    /// <summary>
    /// Fixed, not drawn: the background test gets group A, which is 1.
    /// </summary>
    public void GroupNewUserABTest() => SetAbTestGroup(TestBackground, TestGroupA);

    /// <summary>Puts everybody into the settled groups, at each start.</summary>
    public void GroupAllUserABTest()
    {
        // Overwrites whatever was stored, so a group set elsewhere for one of these names lasts
        // only until the next call.
        foreach (var (name, group) in ForAll) SetAbTestGroup(name, group);
        // Upper case makes "us" and "US" alike. RU adds nothing, US adds three tests, and any
        // other code falls to the single default one.
        string[] ofCountry = LocationMgr.S.GetCountryCode().ToUpperInvariant() switch
        {
            "RU" => [],
            "US" => [TEST_Mahjong_Max2025_V2, TEST_Inter_Cap_V2, TEST_Zerk_Price],
            _ => [TEST_Mahjong_Max2025],
        };
        // Only adds groups; names of the other branches keep what is stored for them.
        foreach (var name in ofCountry) SetAbTestGroup(name, TestGroupA);
    }
}
