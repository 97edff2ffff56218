using System.Xml.Serialization;
using Anvil;

namespace WrynFramework;

/// <summary>Objects to and from files: as JSON, readable or encrypted, and as XML.</summary>
public static class SerializeHelper
{
    static readonly string Key = BuildSettings.Get("FileKey");
    static readonly string StartValue = BuildSettings.Get("FileStartValue");

    /// <summary>Whether the file now holds the object.</summary>
    public static bool SerializeJson(string path, object? obj, bool encry)
    {
        if (!Check(path, obj, "SerializeJson")) return false;
        var text = JsonHelper.ToJson(obj);
        if (text.Length == 0) return false;
        return IOHelper.WriteFile(path, encry ? EncryptUtil.AesStr(text, Key, StartValue) : text);
    }

    /// <summary>The object that the file holds, or the default when there is no such file or it can't be read.</summary>
    public static T? DeserializeJson<T>(string path, bool encry)
    {
        if (string.IsNullOrEmpty(path))
        {
            Log.w("DeserializeJson Without Valid Path.");
            return default;
        }
        try
        {
            return File.Exists(path) ? DeserializeJsonByConnect<T>(IOHelper.ReadFile(path), encry) : default;
        }
        catch (Exception e)
        {
            Journal.Error($"deserialize json error:{e.Message}");
            return default;
        }
    }

    /// <summary>The same for a file that came with the program or was added later, by its path from there.</summary>
    public static T? DeserializeJsonRelativePath<T>(string path, bool encry) => DeserializeJson<T>(FileMgr.S.FindFilePath(path), encry);

    public static T? DeserializeJson<T>(Stream stream, bool encry)
    {
        using var reader = new StreamReader(stream);
        return DeserializeJsonByConnect<T>(reader.ReadToEnd(), encry);
    }

    public static T? DeserializeJsonByConnect<T>(string? context, bool encry) =>
        string.IsNullOrEmpty(context) ? default : JsonHelper.ToObject<T>(encry ? EncryptUtil.UnAesStr(context, Key, StartValue) : context);

    public static bool SerializeXML(string path, object? obj)
    {
        if (!Check(path, obj, "SerializeXML")) return false;
        using var text = new StringWriter();
        new XmlSerializer(obj!.GetType()).Serialize(text, obj);
        return IOHelper.WriteFile(path, text.ToString());
    }

    public static T? DeserializeXML<T>(string path)
    {
        if (!File.Exists(path)) return default;
        using var file = File.OpenRead(path);
        return (T?)new XmlSerializer(typeof(T)).Deserialize(file);
    }

    static bool Check(string path, object? obj, string operation)
    {
        if (string.IsNullOrEmpty(path)) Log.w($"{operation} Without Valid Path.");
        else if (obj == null) Log.w($"{operation} obj is Null.");
        else return true;
        return false;
    }
}
