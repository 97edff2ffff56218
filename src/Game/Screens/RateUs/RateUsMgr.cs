using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Asks players now and then how they like the game, until they give it five stars.</summary>
public sealed class RateUsMgr : TSingleton<RateUsMgr>
{
    const string RatedKey = "user_rate_us";

    /// <summary>The player has given five stars.</summary>
    public static bool Rated { get => CPlayerPrefs.GetBool(RatedKey, false); set => CPlayerPrefs.SetBool(RatedKey, value); }

    /// <summary>Asks after some levels. Answers whether it does now.</summary>
    /// <param name="callback">What follows when the player has answered.</param>
    public bool CheckAndShowRateUs(Action callback)
    {
        if (Rated || LevelMgr.S.Level is not (4 or 300)) return false;
        UIMgr.S.OpenDialogPanel<RateUsPanel>(callback);
        return true;
    }

    /// <summary>Leads to the store's review.</summary>
    public void ShowRateUs() => GameUtility.Rate();
}
