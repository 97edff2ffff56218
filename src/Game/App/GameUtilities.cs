using System.Net;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using WrynFramework;

namespace GameScripts.Core.Utilities;

public static partial class GameUtilities
{
    public static bool NetAvailable => CustomExtensions.GetInternetState();

    /// <summary>The address with what the game's own servers want to know, signed with a key that they share.</summary>
    public static string GetSignWebRequestUrl(string url, string key)
    {
        var address = new Uri(url);
        var query = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var pair in WebUtility.UrlDecode(address.Query).TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split('=');
            query.Add(parts[0], parts.ElementAtOrDefault(1) ?? "");
        }
        query.TryAdd("app_ver", $"{AppUtilities.GetAppVersionCode()}");
        query.TryAdd("timestamp", $"{TimeUtilities.CurrentTimeMillis()}");
        query.TryAdd("platform", "android");
        var joined = string.Join('&', query.Select(pair => $"{pair.Key}={pair.Value}"));
        return $"{address.Scheme}://{address.Authority}{address.AbsolutePath}?{joined}&sign={GetMD5Lower(joined + key)}";
    }

    public static string GetMD5Lower(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <param name="angle">In degrees, counter-clockwise from the right.</param>
    public static Vector3 GetPositionWithAngleAndDistance(Vector3 pos, float distance, float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new(pos.X + cos * distance, pos.Y + sin * distance, 0);
    }

    /// <summary>The way over a point above the start's height, somewhat nearer to the end.</summary>
    /// <param name="segments">Changes nothing: the way has three points.</param>
    public static Vector3[] GetPath(Vector3 start, Vector3 end, float height, int segments = 3) =>
        [start, start + new Vector3(0.6f * (end.X - start.X), height, 0), end];
}
