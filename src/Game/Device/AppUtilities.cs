using WrynFramework;

namespace GameScripts.Core.Utilities;

public static class AppUtilities
{
    public static int GetAppVersionCode() => AndroidNativeHelper.S.GetAppVersionCode();

    /// <summary>The version as players know it, such as "1.0.1".</summary>
    public static string GetAppVersionName() => typeof(AppUtilities).Assembly.GetName().Version!.ToString(3);
}
