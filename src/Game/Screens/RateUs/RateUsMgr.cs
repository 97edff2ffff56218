using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Asks players now and then how they like the game. It doesn't yet.</summary>
public sealed class RateUsMgr : TSingleton<RateUsMgr>
{
    /// <summary>Whether it asks now.</summary>
    /// <param name="callback">What follows when the player has answered.</param>
    public bool CheckAndShowRateUs(Action callback) => false;
}
