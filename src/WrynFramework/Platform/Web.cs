using System.Text;

namespace WrynFramework;

/// <summary>Asks servers. Whoever asks says how long the answer may take.</summary>
public static class Web
{
    /// <summary>Tests answer themselves.</summary>
    public static HttpClient Client { get; set; } = new() { Timeout = Timeout.InfiniteTimeSpan };

    public static async Task<byte[]> GetBytes(string url, TimeSpan timeOut)
    {
        using var end = new CancellationTokenSource(timeOut);
        return await Client.GetByteArrayAsync(url, end.Token);
    }

    public static async Task<string> GetText(string url, TimeSpan timeOut) => Encoding.UTF8.GetString(await GetBytes(url, timeOut));
}
