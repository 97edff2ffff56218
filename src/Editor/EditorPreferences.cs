namespace GameEditorScripts;

/// <summary>Keeps the editor's settings with the user's other ones. Every change is written at once.</summary>
sealed class EditorPreferences : IEditorPreferences
{
    public string GetString(string key, string defaultValue) => StoredPreferences.GetString(key, defaultValue);
    public int GetInt(string key, int defaultValue) => StoredPreferences.GetInt(key, defaultValue);
    public float GetFloat(string key, float defaultValue) => StoredPreferences.GetFloat(key, defaultValue);
    public void SetString(string key, string value) => StoredPreferences.SetString(key, value);
    public void SetInt(string key, int value) => StoredPreferences.SetInt(key, value);
    public void SetFloat(string key, float value) => StoredPreferences.SetFloat(key, value);
    public void Save() { }
}
