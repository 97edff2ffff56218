using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Where reported events end: a file beside the saves, one JSON object a line. No service outside gets any.</summary>
public static class EventLog
{
    const int LargestFile = 4 << 20;

    static readonly JsonSerializerOptions Readable = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public static string FilePath => Path.Combine(PlayerFolder.Path, "events.jsonl");

    /// <param name="args">They are written in their order.</param>
    public static void Write(EventPlatform service, string eventName, Dictionary<string, object?>? args)
    {
        try
        {
            var file = new FileInfo(FilePath);
            // The newest events are enough.
            if (file is { Exists: true, Length: > LargestFile }) file.MoveTo($"{FilePath}.old", overwrite: true);
            var line = new { time = DateTimeOffset.Now.ToString("O"), service = $"{service}", name = eventName, args = args ?? [] };
            File.AppendAllText(FilePath, JsonSerializer.Serialize(line, Readable) + "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"Event {eventName} isn't in the log: {e.Message}");
        }
    }
}
