/*
 * Posts the device's message token, with some facts about the device, as JSON to a host from the
 * build settings. PostToken builds the signed address and the body, sends them and logs the
 * outcome; the caller gets no result.
 */
using System.Text;
using Anvil;
using Vesko.Tools.Utilities;
using WrynFramework;

namespace MainGame.Net;

/// <summary>Tells the server that sends messages how to reach this device.</summary>
public static class PostFCMToken
{
    /// <param name="token">The device's address for messages.</param>
    public static async Task PostToken(string token, string location_info)
    {
        await Wait.NextFrame();
        // A build without a host sends nothing and ends quietly.
        if (BuildSettings.Get("PushTokenHost") is not { Length: > 0 } host) return;
        var url = GameUtilities.GetSignWebRequestUrl($"https://{host}/fcm/collect/", BuildSettings.Get("PushTokenKey"));
        var body = GetPostBody(token, location_info);
        Log.i($"[PostFCMToken] {url}");
        try
        {
            using var content = new StringContent(body, Encoding.UTF8, "application/json");
            // An error status such as 500 doesn't throw here: it is logged as "error" below. The
            // catch is for requests that fail on the way.
            using var answer = await Web.Client.PostAsync(url, content);
            Log.i($"[PostFCMToken] {(int)answer.StatusCode}");
            Log.i($"[PostFCMToken] {await answer.Content.ReadAsStringAsync()}");
            Log.i($"[PostFCMToken] {(answer.IsSuccessStatusCode ? "succeed" : "error")}");
        }
        catch (HttpRequestException e)
        {
            Log.i($"[PostFCMToken] error {e.Message}");
        }
    }

    /// <summary>
    /// The names of these members are the names of the JSON fields. The offset is the zone's
    /// standard one without daylight saving, such as "01:00:00" or "-05:00:00".
    /// </summary>
    public static string GetPostBody(string token, string location_info) => JsonHelper.ToJson(new
    {
        uuid = DeviceTools.GetDevice(),
        fcm_token = token,
        utc_offset = $"{TimeZoneInfo.Local.BaseUtcOffset:c}",
        location_info,
        platform = "android",
        push_flag = SaveData.UserNotificationOpened ? "1" : "0",
    });
}
