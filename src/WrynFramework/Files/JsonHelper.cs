using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Anvil;

namespace WrynFramework;

/// <summary>
/// The one way from objects to JSON and back: compact, public fields by name, maps in their order. A type whose field may
/// hold another type names that with <see cref="JsonDerivedTypeAttribute"/>; only such a type is ever made from a name in a text.
/// </summary>
public static class JsonHelper
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowOutOfOrderMetadataProperties = true,
    };

    /// <summary>The object's text, or "" after a log line when it has none.</summary>
    /// <param name="indented">For people: a line for each member.</param>
    public static string ToJson(object? obj, bool indented = false)
    {
        try
        {
            return JsonSerializer.Serialize(obj, indented ? new(Options) { WriteIndented = true } : Options);
        }
        catch (Exception e)
        {
            Journal.Error($"to json error:{e}");
            return "";
        }
    }

    /// <summary>The object, or the default of its type after a log line when the text isn't one.</summary>
    public static T? ToObject<T>(string json) => (T?)(ToObject(json, typeof(T)) ?? default(T));

    public static object? ToObject(string json, Type type) => Guard(() => JsonSerializer.Deserialize(json, type, Options));

    public static JsonNode? ToObject(string json) => Guard(() => JsonNode.Parse(json));

    public static Dictionary<string, object?> GetDictionary(string? json) =>
        string.IsNullOrWhiteSpace(json) ? [] : JsonSerializer.Deserialize<Dictionary<string, object?>>(json, Options)!;

    static T? Guard<T>(Func<T?> read)
    {
        try
        {
            return read();
        }
        catch (Exception e)
        {
            Journal.Error($"json to obj error :{e.Message} ");
            return default;
        }
    }
}
