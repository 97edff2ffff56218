namespace WrynFramework.Tests.Storage;

public sealed class StoredPreferencesTests : StorageTest
{
    [Fact]
    public void Values_survive_a_restart()
    {
        StoredPreferences.SetString("save_lan", "Português");
        StoredPreferences.SetInt("music", int.MaxValue);
        StoredPreferences.SetFloat("volume", 0.1f);
        StoredPreferences.SetInt("gone", 1);
        StoredPreferences.DeleteKey("gone");
        Restart();
        Assert.Equal("Português", StoredPreferences.GetString("save_lan"));
        Assert.Equal(int.MaxValue, StoredPreferences.GetInt("music"));
        Assert.Equal(0.1f, StoredPreferences.GetFloat("volume"));
        Assert.False(StoredPreferences.HasKey("gone"));
        Assert.Equal(5, StoredPreferences.GetInt("gone", 5));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"music\":")]
    [InlineData("{\"music\":[1]}")]
    public void A_damaged_file_is_set_aside(string text)
    {
        File.WriteAllText(Path.Combine(Folder, "preferences.json"), text);
        Assert.Equal(1, StoredPreferences.GetInt("music", 1));
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "preferences.json.damaged-*"))));
        StoredPreferences.SetInt("music", 0);
        Restart();
        Assert.Equal(0, StoredPreferences.GetInt("music", 1));
    }
}
