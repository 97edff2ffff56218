/*
 * Tests the preferences kept in preferences.json. Restart closes and reopens the folder, so values
 * are read back from the file. A file that can't be parsed or read is renamed and replaced by an
 * empty start; if even the renaming fails, opening the folder throws.
 */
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

    /// <summary>
    /// The cases are an empty file, a JSON null, a document that breaks off, and valid JSON with an
    /// array where a number belongs.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"music\":")]
    [InlineData("{\"music\":[1]}")]
    public void A_damaged_file_is_set_aside(string text)
    {
        File.WriteAllText(Path.Combine(Folder, "preferences.json"), text);
        Restart();
        Assert.Equal(1, StoredPreferences.GetInt("music", 1));
        // The set-aside copy holds the text unchanged, so closing did not write over it first.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "preferences.json.damaged-*"))));
        StoredPreferences.SetInt("music", 0);
        Restart();
        Assert.Equal(0, StoredPreferences.GetInt("music", 1));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_set_aside_and_one_that_cannot_be_moved_either_is_told()
    {
        var file = Path.Combine(Folder, "preferences.json");
        File.WriteAllText(file, "{}");
        // The open handle blocks reading but not renaming: Windows needs FileShare.Delete for
        // that, other systems allow it anyway.
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, OperatingSystem.IsWindows() ? FileShare.Delete : FileShare.None)) Restart();
        Assert.Single(Directory.GetFiles(Folder, "preferences.json.damaged-*"));
        StoredPreferences.SetInt("music", 0);
        Restart();
        Assert.Equal(0, StoredPreferences.GetInt("music", 1));

        PlayerFolder.Close();
        File.Delete(file);
        // A directory can't be read as a file, nor moved as one.
        Directory.CreateDirectory(file);
        var failure = Record.Exception(() => PlayerFolder.Open(Folder));
        Assert.True(failure is IOException or UnauthorizedAccessException, $"{failure}");
        Assert.False(PlayerFolder.IsOpen);
    }
}
