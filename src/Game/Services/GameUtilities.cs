/*
 * Passes the question whether there is internet on to CustomExtensions.
 */
using WrynFramework;

namespace GameScripts.Core.Utilities;

public static class GameUtilities
{
    public static bool NetAvailable => CustomExtensions.GetInternetState();
}
