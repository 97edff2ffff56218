/*
 * Pins down how single values are stored: the encryption in CryptoUtility, the typed access of
 * CPlayerPrefs, the SaveData properties and the encrypted level file. CPlayerPrefs keeps values as
 * text in MMKV, encrypted if the last argument is true. Restart resets the singletons and reopens
 * the folder, so what is read after it comes from the store. Lines collects the journal, where
 * texts that cannot be decrypted are reported.
 */
using System.Text;
using GameScripts.Core.Utilities;
using GameScripts.Model;
using MainGame;
using Vesko.MMKV;

namespace Tilewren.Tests.Data;

public sealed class PreferencesTests : GameDataTest
{
    const string Key = "0123456789abcdef";

    /// <summary>What was stored once must be read for ever: the bytes come from another AES, "openssl enc -aes-128-ecb".</summary>
    [Fact]
    public void The_ciphers_give_the_bytes_of_plain_aes()
    {
        Assert.Equal("zDrK51kuTBWFwY/xpi19HQ==", CryptoUtility.EncryptString("{\"level\":7}", Key));
        // EncryptLevel gives the raw bytes of what EncryptString gives as Base64.
        Assert.Equal(CryptoUtility.EncryptString("麻雀", Key), Convert.ToBase64String(CryptoUtility.EncryptLevel("麻雀", Key)!));
        Assert.Equal("麻雀", CryptoUtility.DecryptLevel(CryptoUtility.EncryptLevel("麻雀", Key), Key));
        // Empty input is no error: the result is null and the journal stays empty.
        Assert.Null(CryptoUtility.EncryptString("", Key));
        Assert.Null(CryptoUtility.DecryptLevel([], Key));
        Assert.Empty(Lines);
    }

    [Fact]
    public void What_is_not_encrypted_with_the_key_is_told()
    {
        // A text that cannot be decrypted comes back unchanged, while bytes give null. Three bytes
        // are no whole AES block of 16; sixteen are one, but hold nothing this key can read. Each
        // of the three failures writes one line.
        Assert.Equal("plain", CryptoUtility.DecryptString("plain", Key));
        Assert.Null(CryptoUtility.DecryptLevel([1, 2, 3], Key));
        Assert.Null(CryptoUtility.DecryptLevel(new byte[16], Key));
        Assert.Equal(3, Lines.Count);
    }

    [Fact]
    public void Every_type_survives_a_restart_and_nothing_lies_in_the_clear()
    {
        // long.MinValue, 1e-300 and 0.1f show that the way through text loses neither range nor
        // precision.
        CPlayerPrefs.SetString("string", "secret", true);
        CPlayerPrefs.SetInt("int", -5, true);
        CPlayerPrefs.SetLong("long", long.MinValue, true);
        CPlayerPrefs.SetFloat("float", 0.1f, true);
        CPlayerPrefs.SetDouble("double", 1e-300, true);
        CPlayerPrefs.SetBool("bool", true, true);
        CPlayerPrefs.SetFloat("plain", 0.5f, false);
        Restart();
        Assert.Equal("secret", CPlayerPrefs.GetString("string", null, true));
        Assert.Equal(-5, CPlayerPrefs.GetInt("int", 0, true));
        Assert.Equal(long.MinValue, CPlayerPrefs.GetLong("long", 0, true));
        Assert.Equal(0.1f, CPlayerPrefs.GetFloat("float", 0, true));
        Assert.Equal(1e-300, CPlayerPrefs.GetDouble("double", 0, true));
        Assert.True(CPlayerPrefs.GetBool("bool", false, true));
        // Read straight from MMKV: the unencrypted number is plain text, the encrypted one is the
        // cipher of the text "-5".
        Assert.Equal("0.5", MMKV.GetString("plain"));
        Assert.Equal(CryptoUtility.EncryptString("-5", Constants.CryptoKey), MMKV.GetString("int"));
    }

    /// <summary>
    /// "2" is a number, so it reads as false and not as the default true. "abc", "1.5" and the
    /// empty text are no whole numbers, so both getters return their defaults, 9 and true.
    /// </summary>
    [Theory]
    [InlineData("2", 2, false)]
    [InlineData("abc", 9, true)]
    [InlineData("1.5", 9, true)]
    [InlineData("", 9, true)]
    public void A_text_of_another_type_reads_as_the_default(string stored, int asInt, bool asBool)
    {
        CPlayerPrefs.SetString("key", stored, false);
        Assert.Equal(asInt, CPlayerPrefs.GetInt("key", 9, false));
        Assert.Equal(asBool, CPlayerPrefs.GetBool("key", true, false));
        Assert.Equal(stored, CPlayerPrefs.GetString("key", "", false));
    }

    [Fact]
    public void An_empty_text_is_remembered_until_the_next_start()
    {
        CPlayerPrefs.SetString("empty", "", true);
        CPlayerPrefs.SetString("null", null, true);
        Assert.Equal("", CPlayerPrefs.GetString("empty", "x", true));
        // A null text reads as the default at once, while the empty one is still told apart from
        // it until the restart.
        Assert.Equal("x", CPlayerPrefs.GetString("null", "x", true));
        Restart();
        Assert.Equal("x", CPlayerPrefs.GetString("empty", "x", true));

        CPlayerPrefs.SetInt("int", 5, true);
        CPlayerPrefs.DeleteKey("int");
        // Deleting also drops a value set in the same session, or this would still be 5.
        Assert.Equal(1, CPlayerPrefs.GetInt("int", 1, true));
    }

    [Fact]
    public void Typed_preferences_start_at_their_defaults_and_stay()
    {
        Assert.Equal((1, 1, 1, true, true, ""), (SaveData.GameLevel, SaveData.GameRePlayLevel, SaveData.GuideLevel, SaveData.Vibration, SaveData.MultipleTouch, SaveData.FCMToken));
        SaveData.GameLevel = 12;
        SaveData.Vibration = false;
        Restart();
        Assert.Equal((12, false), (SaveData.GameLevel, SaveData.Vibration));
    }

    /// <summary>
    /// The stored level is either changed in one character or removed. In both cases 65 has to come
    /// back from the record of the last level.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_loses_the_level_s_number_stays_at_the_level(bool damaged)
    {
        SaveData.GameLevel = 65;
        CPlayerPrefs.SetRecord(Constants.KEY_USER_LAST_LEVEL, new LevelInfo { level = 65 });
        var text = MMKV.GetString(Constants.KEY_USER_LEVEL)!;
        // Puts 'A' first, or 'B' if an 'A' is there already, so the text always differs from the
        // stored one at the same length.
        var wrong = (text[0] == 'A' ? 'B' : 'A') + text[1..];
        if (damaged) MMKV.SaveString(Constants.KEY_USER_LEVEL, wrong);
        else MMKV.RemoveKey(Constants.KEY_USER_LEVEL);
        Restart();
        Assert.Equal(65, SaveData.GameLevel);
        // The unreadable text is kept under a key of its own; where the entry was merely missing
        // there is nothing to keep.
        Assert.Equal(damaged ? wrong : null, MMKV.GetString(Constants.KEY_USER_LEVEL + ".damaged"));
        // Once recovered, the level no longer depends on the record it was taken from.
        CPlayerPrefs.DeleteKey(Constants.KEY_USER_LAST_LEVEL);
        Assert.Equal(65, SaveData.GameLevel);
    }

    [Fact]
    public void A_level_file_holds_the_level_and_no_word_of_it()
    {
        var file = Path.Combine(Folder, "level");
        // One layer with a single tile, so CountTiles must give 1 after decrypting.
        Assert.True(LevelUtilities.WriteLevelFile(new() { level = 3, layers = new() { [0] = [new(6, 4, 0)] } }, file));
        var bytes = File.ReadAllBytes(file);
        Assert.DoesNotContain("level", Encoding.UTF8.GetString(bytes));
        var level = LevelUtilities.DecryptLevelData(bytes)!;
        Assert.Equal((3, 1), (level.level, level.CountTiles()));
    }
}
