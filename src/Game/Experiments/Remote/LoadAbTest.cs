/*
 * Signs a request that carries the app's version, sends it with a five-second limit, and returns
 * the reply's text, turning an exception into a logged null.
 */
using Anvil;
using WrynFramework;

namespace MainGame.Net;

/// <summary>Asks the experiment server.</summary>
public static class LoadAbTest
{
    static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(5);

    /// <summary>The answer's text; null when none comes.</summary>
    public static async Task<string?> LoadABTestAsync(string server, string cryptoKey)
    {
        // Stands outside the try, so only failures from signing onward become null.
        await Wait.NextFrame();
        try
        {
            var url = GameUtilities.GetSignWebRequestUrl($"{server}/api/game/experiment-config/?version={AppUtilities.GetAppVersionName()}", cryptoKey);
            Log.i($"[ABTest] Api Url = {url}");
            return await Web.GetText(url, TimeOut);
        }
        catch (Exception e)
        {
            Log.Log_Net($"[ABTest] {e.Message}");
            return null;
        }
    }
}
