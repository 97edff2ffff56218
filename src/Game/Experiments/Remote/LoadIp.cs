using WrynFramework;

namespace MainGame.Net;

/// <summary>Asks where the player is.</summary>
public static class LoadIp
{
    /// <param name="timeout">In seconds.</param>
    /// <returns>Null when no answer comes.</returns>
    public static async Task<string?> LoadIPAsync(int timeout)
    {
        try
        {
            return await LocationMgr.S.Fetch(TimeSpan.FromSeconds(timeout));
        }
        catch (Exception e)
        {
            Log.Log_Net($"ip request failed: {e.Message}");
            return null;
        }
    }
}
