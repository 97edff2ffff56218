using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Answers that many screens ask for.</summary>
public static partial class GameUtility
{
    /// <summary>Which way tiles fly into the tray.</summary>
    public static int GetFlyGroup() => 2;

    /// <summary>Whether the game was installed today.</summary>
    public static bool IsFirstDay()
    {
        Log.Log_Game($"IsFirstDay:{GameData.S.installTime}");
        return IsToday(GameData.S.installTime);
    }

    /// <summary>Whether today began less than so many days after the game was installed, to the minute.</summary>
    public static bool IsPreDay(int days) => (DateHelper.GetToday() - GameData.S.installTime).TotalDays < days;

    public static bool IsToday(DateTime time) => time.Date == DateHelper.GetToday();
    public static bool IsOnLine() => CustomExtensions.GetInternetState();

    /// <summary>Whether the days with a victory are counted for this player.</summary>
    public static bool IsDailySign() => GameData.S.LoginReward123TestGroup == 1;

    /// <summary>Whether tiles answer a tap with the first kind of faces.</summary>
    public static bool IsEmojiTestGroup() => false;

    /// <summary>Whether a lost level can always be gone on with for an advertisement.</summary>
    public static bool IsAdReviveTestGroup() => false;

    /// <summary>Whether comments run over the level screen.</summary>
    public static bool IsDanmuTestGroup() => GameVersionMgr.S.IsDanmu();

    /// <summary>Asks for a review in the store.</summary>
    public static void Rate() => GooglePlayMgr.S.InAppReview().Forget();

    /// <summary>The least number of seconds between two full-screen advertisements in levels.</summary>
    public static int GetLevelCaps() => GameVersionMgr.S.GetInterCap();

    /// <summary>The share of the level's tiles that are gone, from 0 to 1.</summary>
    public static double GetLevelProgress()
    {
        var tiles = LevelMgr.S.LevelInfo?.count ?? 0;
        if (tiles <= 0 || LevelMgr.S.GetLeveCache() is not { } board) return 0;
        return (double)(tiles - board.items!.Values.Sum(layer => layer.Count(card => !card.merged))) / tiles;
    }
}
