/*
 * Gives the player's country from LocationMgr, with an empty text when that has none, or from the
 * SIM or the resources through AndroidNativeHelper.
 */
using WrynFramework;

namespace GameScripts.Core.Utilities;

public static class LocationUtilities
{
    /// <summary>The player's country, such as "DE".</summary>
    public static string GetCountyCode() => LocationMgr.S.GetCountryCode() ?? "";
    public static string GetCountryFromSim() => AndroidNativeHelper.S.GetCountryFromSim();
    public static string GetCountryFormResources() => AndroidNativeHelper.S.GetCountryFormResources();
}
