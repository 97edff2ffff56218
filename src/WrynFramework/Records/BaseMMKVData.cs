using System.Reflection;
using System.Runtime.CompilerServices;
using Anvil;
using Vesko.MMKV;

namespace WrynFramework;

/// <summary>
/// The base of a save record: each public field is an entry of its own in the store, under the class name, "_" and the
/// field's name, and is written the moment it changes. Renaming a field or its class loses what players have in it.
/// </summary>
public class BaseMMKVData
{
    string? _keySuffix;

    /// <summary>A suffix for all keys, so that one class can keep several records.</summary>
    public void SetKeySuffix(string suffix) => _keySuffix = suffix;

    /// <summary>Runs at the first start on a new day.</summary>
    public virtual void RefreshDataByDay() { }

    /// <summary>Runs at the first start of another version.</summary>
    public virtual void RefreshDataByUpgrade() { }

    public void SaveFieldToMMKV(string name, object? value)
    {
        var key = GetKey(name);
        switch (value)
        {
            case int number: MMKV.SaveInt(key, number); break;
            case string text: MMKV.SaveString(key, text); break;
            case bool flag: MMKV.SaveBool(key, flag); break;
            case long number: MMKV.SaveLong(key, number); break;
            case float number: MMKV.SaveFloat(key, number); break;
            case double number: MMKV.SaveDouble(key, number); break;
            default: MMKV.SaveString(key, JsonHelper.ToJson(value)); break;
        }
    }

    public void SaveAllFieldsToMMKV() => ForEachField(field => SaveFieldToMMKV(field.Name, field.GetValue(this)),
        (field, e) => Log.ErrorLog_FrameWork($"SaveAllFieldsToMMKV field:{field} error:{e}"));

    /// <summary>Removes the entries; the values in memory stay.</summary>
    public void ClearAllFieldsFromMMKV() => ForEachField(field => MMKV.RemoveKey(GetKey(field.Name)),
        (field, e) => Log.ErrorLog_FrameWork($"ClearAllFieldsFromMMKV field:{field} error:{e}"));

    /// <summary>Fields without an entry, and those whose entry can't be read, keep their value.</summary>
    public void LoadAllFieldsFromMMKV() => ForEachField(
        field =>
        {
            if (LoadFieldFromMMKV(GetKey(field.Name), field.FieldType, field.GetValue(this)) is { } value) field.SetValue(this, value);
        },
        (field, e) => Journal.Error($"LoadAllFieldsFromMMKV field:{field} error:{e}"));

    /// <summary>Assigns a field of this record and keeps it.</summary>
    protected void Save<T>(ref T field, T value, [CallerArgumentExpression(nameof(field))] string name = "")
    {
        field = value;
        SaveFieldToMMKV(name, value);
    }

    public string GetKey(string fieldName) =>
        _keySuffix == null ? $"{GetType().Name}_{fieldName}" : $"{GetType().Name}_{fieldName}_{_keySuffix}";

    static object? LoadFieldFromMMKV(string key, Type type, object? defaultValue)
    {
        if (!MMKV.HasKey(key)) return defaultValue;
        if (type == typeof(int)) return MMKV.GetInt(key, (int)defaultValue!);
        if (type == typeof(string)) return MMKV.GetString(key, (string?)defaultValue);
        if (type == typeof(bool)) return MMKV.GetBool(key, (bool)defaultValue!);
        if (type == typeof(long)) return MMKV.GetLong(key, (long)defaultValue!);
        if (type == typeof(float)) return MMKV.GetFloat(key, (float)defaultValue!);
        if (type == typeof(double)) return MMKV.GetDouble(key, (double)defaultValue!);

        var json = MMKV.GetString(key);
        if (string.IsNullOrEmpty(json) || json == "null") return defaultValue;
        if (JsonHelper.ToObject(json, type) is { } value) return value;
        MMKV.SetAside(key);
        return defaultValue;
    }

    void ForEachField(Action<FieldInfo> act, Action<string, string> fail)
    {
        foreach (var field in GetType().GetFields())
            if (!field.IsStatic)
                try
                {
                    act(field);
                }
                catch (Exception e)
                {
                    fail(field.Name, e.Message);
                }
    }
}
