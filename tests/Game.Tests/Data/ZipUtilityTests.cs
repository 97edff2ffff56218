/*
 * Packs a folder and unpacks it again, with and without a password, and feeds the unpacker
 * archives whose entry names point out of the target folder. Everything happens below the test's
 * own Folder, so a misplaced file can be found by searching it.
 */
using GameScripts.Core.Utilities;
using ICSharpCode.SharpZipLib.Zip;

namespace Tilewren.Tests.Data;

public sealed class ZipUtilityTests : GameDataTest
{
    string At(string path) => Path.Combine(Folder, path);

    [Theory]
    [InlineData(null)]
    [InlineData("secret")]
    public void A_folder_comes_back_from_its_archive(string? password)
    {
        Directory.CreateDirectory(At("in/inner"));
        File.WriteAllText(At("in/a.txt"), "a");
        File.WriteAllText(At("in/inner/ü.txt"), "b");
        // The archive is created inside the folder being packed; the count of two files below
        // shows that it doesn't contain itself.
        ZipUtility.Zip(At("in/"), At("in/all.zip"), password);
        Directory.CreateDirectory(At("out"));
        // The old file is longer than the new one: writing without cutting it off would leave "ald
        // and longer".
        File.WriteAllText(At("out/a.txt"), "old and longer");
        ZipUtility.Unzip(File.ReadAllBytes(At("in/all.zip")), At("out/"), password);
        Assert.Equal("a", File.ReadAllText(At("out/a.txt")));
        Assert.Equal("b", File.ReadAllText(At("out/inner/ü.txt")));
        Assert.Equal(2, Directory.GetFiles(At("out"), "*", SearchOption.AllDirectories).Length);
        if (password != null) Assert.ThrowsAny<Exception>(() => ZipUtility.Unzip(At("in/all.zip"), At("none")));
    }

    /// <summary>
    /// The last name starts with the letters of the target folder "out", so comparing paths without
    /// a separator at the end would let it through.
    /// </summary>
    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("inner/../../outside.txt")]
    [InlineData("../out-of-it/outside.txt")]
    public void No_entry_leaves_its_folder(string name)
    {
        using (var zip = new ZipOutputStream(File.Create(At("bad.zip"))))
            foreach (var entry in (string[])[name, "inside.txt"])
            {
                zip.PutNextEntry(new ZipEntry(entry));
                zip.Write("x"u8);
                zip.CloseEntry();
            }
        ZipUtility.Unzip(At("bad.zip"), At("out"));
        Assert.Equal([At("out/inside.txt")], Directory.GetFiles(Folder, "*.txt", SearchOption.AllDirectories));
    }
}
