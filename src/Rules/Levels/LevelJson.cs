using System.Text.Encodings.Web;
using System.Text.Json;

namespace GameScripts.Model;

/// <summary>How level records stand in JSON: public fields by name, in declaration order, compact.</summary>
public static class LevelJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>The record, or null when the text is "null". Throws a <see cref="JsonException"/> when it isn't one.</summary>
    public static T? Read<T>(string text) where T : class => JsonSerializer.Deserialize<T>(text, Options);
}
