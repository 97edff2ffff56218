namespace GameEditorScripts;

/// <summary>Where the editor's settings are kept between runs.</summary>
public interface IEditorPreferences
{
    string GetString(string key, string defaultValue);
    int GetInt(string key, int defaultValue);
    float GetFloat(string key, float defaultValue);
    void SetString(string key, string value);
    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void Save();
}
