/*
 * Tests the storage helpers: paths, bundle lookup, JSON, encryption, search folders, a byte buffer
 * and zipped text. Files are written below Folder or the persistent path and read back through the
 * helpers, often with Record as the sample object. Several tests pin exact text or bytes, since a
 * change of format would make files already written unreadable. Failed reads are expected to
 * return null, in some cases with a log line.
 */
using WrynFramework.Tests.Storage;

namespace WrynFramework.Tests.Files;

public sealed class FileHelperTests : StorageTest
{
    string At(string path) => Path.Combine(Folder, path);

    /// <summary>
    /// The cut is made at the last dot of the whole path, even inside a folder name, so
    /// "dir.x/name" gives "dir". A dot at the very start isn't a suffix.
    /// </summary>
    [Theory]
    [InlineData(null, null, null)]
    [InlineData("a.b.png", "a.b", "a.b")]
    [InlineData(".hidden", ".hidden", ".hidden")]
    [InlineData("plain", "plain", "plain")]
    [InlineData("dir.x/name", "dir", "dir")]
    [InlineData("ui/panel/home.xml", "ui/panel/home", "home")]
    public void Names_are_cut(string? path, string? withoutSuffix, string? last) =>
        Assert.Equal((withoutSuffix, last), (PathHelper.FileNameWithoutSuffix(path), PathHelper.PathLastFolderName(path)));

    [Fact]
    public void Files_are_found_by_their_exact_name_the_nearest_first()
    {
        // A folder with the wanted name must not be taken for a file, yet the search has to go
        // into it.
        Directory.CreateDirectory(At("in/a/x.bin"));
        foreach (var file in (string[])["in/x.bin", "in/a/b.x.bin", "in/a/x.bin/x.bin"]) File.WriteAllText(At(file), "");
        var found = new List<string>();
        PathHelper.GetFileInFolder(At("in"), "x.bin", found);
        Assert.Equal([At("in/x.bin"), At("in/a/x.bin/x.bin")], found);
    }

    [Fact]
    public void A_downloaded_bundle_wins_over_the_packaged_one()
    {
        // Nothing has been downloaded yet, so the packaged path is the answer. The lookup must
        // check the disk again later, as the same call gives another path once the file exists.
        Assert.Equal(PathHelper.AssetBundleName2StreamingPath("game/x"), PathHelper.AssetsBundleName2Path("game/x"));
        var added = PathHelper.AssetBundleName2PersistPath("game/x");
        Directory.CreateDirectory(Path.GetDirectoryName(added)!);
        File.WriteAllText(added, "");
        Assert.Equal(added, PathHelper.AssetsBundleName2Path("game/x"));
        Assert.Equal("game/x", PathHelper.AssetsBundlePath2Name(PathHelper.AssetBundleName2StreamingPath("game/x")));
    }

    sealed class Record
    {
        /// <summary>
        /// Declared before a, so that alphabetical order would show up in the text.
        /// </summary>
        public int b = 1;
        public string? a;
        public Dictionary<int, bool> map = new() { [9] = true, [1] = false };
        public DayOfWeek day = DayOfWeek.Monday;
        public DateTime time = new(2026, 1, 31, 23, 59, 59, DateTimeKind.Utc);
    }

    [Fact]
    public void Json_is_compact_fields_in_order_and_comes_back()
    {
        var text = JsonHelper.ToJson(new Record { a = "ü \"<麻雀>" });
        // Enums are written as numbers, map keys as strings in order of insertion, and characters
        // beyond ASCII and angle brackets unescaped.
        Assert.Equal("""{"b":1,"a":"ü \"<麻雀>","map":{"9":true,"1":false},"day":1,"time":"2026-01-31T23:59:59Z"}""", text);
        // Record has no equality of its own, so the round trip is compared as text.
        Assert.Equal(text, JsonHelper.ToJson(JsonHelper.ToObject<Record>(text)));
        Assert.Equal("null", JsonHelper.ToJson(null));
        Assert.Null(JsonHelper.ToObject<Record>("{\"b\":"));
        Assert.StartsWith("json to obj error :", Assert.Single(Texts));
    }

    /// <summary>The text comes from another AES, "openssl enc -aes-128-cbc": files written once must be read for ever.</summary>
    [Fact]
    public void The_file_cipher_gives_the_bytes_of_plain_aes()
    {
        // Key and vector are shorter than the sixteen bytes AES-128 takes, so the expected text
        // also fixes how they are brought to length.
        Assert.Equal("I/tBYfTz0Ga0stbTHmRJUQ==", EncryptUtil.AesStr("{\"level\":7}", "abcdefghijk", "lmnopqrstuv"));
        Assert.Equal("{\"level\":7}", EncryptUtil.UnAesStr("I/tBYfTz0Ga0stbTHmRJUQ==", "abcdefghijk", "lmnopqrstuv"));
    }

    [Fact]
    public void Objects_lie_in_files_readable_or_not()
    {
        foreach (var encrypted in (bool[])[true, false])
        {
            Assert.True(SerializeHelper.SerializeJson(At("x"), new Record { b = 5 }, encrypted));
            Assert.Equal(!encrypted, File.ReadAllText(At("x")).Contains("map"));
            Assert.Equal(5, SerializeHelper.DeserializeJson<Record>(At("x"), encrypted)!.b);
        }
        Assert.Null(SerializeHelper.DeserializeJson<Record>(At("none"), false));
        // The loop's last pass left a plain file, and reading it as encrypted gives null instead
        // of an exception.
        Assert.Null(SerializeHelper.DeserializeJson<Record>(At("x"), encry: true));
        // The folder doesn't exist and isn't created, so saving fails with false.
        Assert.False(SerializeHelper.SerializeJson(At("none/x"), new Record(), false));
    }

    [Fact]
    public void Added_files_are_found_before_packaged_ones_in_the_order_of_their_folders()
    {
        Directory.CreateDirectory(At("more/sub"));
        FileMgr.S.AddSearchPath(At("more"));
        File.WriteAllText(At("more/sub/x.json"), "{\"b\":2}");
        Assert.Equal(2, SerializeHelper.DeserializeJsonRelativePath<Record>("sub/x.json", encry: false)!.b);
        Directory.CreateDirectory(PathHelper.persistentDataPath4Res + "sub");
        // The persistent folder is searched before the added one, so the same relative path now
        // gives 3 and not 2. Its path is joined without a separator, so it must end in one.
        File.WriteAllText(PathHelper.persistentDataPath4Res + "sub/x.json", "{\"b\":3}");
        Assert.Equal("{\"b\":3}"u8, FileMgr.S.ReadSync("sub/x.json")!);
        Assert.False(FileMgr.S.FileExists("y.json"));
        Assert.Null(FileMgr.S.ReadSync("y.json"));
        Assert.Contains("Can't Find File y.json", Texts);
    }

    [Fact]
    public void Numbers_go_through_a_buffer_with_their_highest_byte_first()
    {
        // One byte of capacity forces the buffer to grow during the writes.
        var buffer = new ByteBuffer(1);
        buffer.Write((short)-2);
        buffer.Write(0x01020304);
        buffer.Write(1.5);
        buffer.Write("ab"u8);
        Assert.Equal("FFFE010203043FF80000000000006162", Convert.ToHexString(buffer.ToArray()));
        Assert.Equal(-2, buffer.Read<short>());
        buffer.MarkReadIndex();
        Assert.Equal(0x01020304u, buffer.Read<uint>());
        // Going back to the mark lets the same four bytes be read again as two shorts.
        buffer.ResetReadIndex();
        Assert.Equal(0x0102, buffer.Read<ushort>());
        Assert.Equal(0x0304, buffer.Read<short>());
        Assert.Equal(1.5, buffer.ReadDouble());
        // Two bytes are left, too few for an int. The failed read must not use them up, as the
        // next line still gets both.
        Assert.Throws<EndOfStreamException>(() => buffer.Read<int>());
        Assert.Equal("ab"u8, buffer.Read(2));
    }

    [Theory]
    [InlineData("")]
    [InlineData("text ü")]
    public void Zipped_text_comes_back_and_is_zipped_once(string text)
    {
        var zipped = ZipHelper.ZipStr(text);
        Assert.True(ZipHelper.IsGzipped(zipped));
        // Zipping looks for text that is already zipped and returns it as it is, and unzipping
        // does the same with plain text, so callers needn't know which they hold.
        Assert.Equal(zipped, ZipHelper.ZipStr(zipped));
        Assert.Equal(text, ZipHelper.DeZipStr(zipped));
        Assert.Equal(text, ZipHelper.DeZipStr(text));
    }
}
