/*
 * Packs files into an archive and unpacks archives from a path or from bytes. Packing lists the
 * files, then writes one entry after another into a single output stream. Both public ways of
 * unpacking open a stream and hand it to the private overload, which closes it through the
 * archive.
 */
using ICSharpCode.SharpZipLib.Zip;

namespace GameScripts.Core.Utilities;

/// <summary>Zip archives, with a password where there is one.</summary>
public static class ZipUtility
{
    public static void Unzip(string zipPath, string extractToPath, string? password = null) => Unzip(File.OpenRead(zipPath), extractToPath, password);
    public static void Unzip(byte[] data, string extractToPath, string? password = null) => Unzip(new MemoryStream(data), extractToPath, password);

    /// <summary>Packs a file, or all files of a folder and its subfolders.</summary>
    public static void Zip(string sourcePath, string zipPath, string? password = null)
    {
        var single = File.Exists(sourcePath);
        // For a single file the root is its own folder, so the entry is just the file's name.
        var root = single ? Path.GetDirectoryName(Path.GetFullPath(sourcePath))! : sourcePath;
        // Listed first: the archive itself may come to lie in the folder.
        string[] files = single ? [sourcePath] : Directory.GetFiles(sourcePath, "*", SearchOption.AllDirectories);
        using var zip = new ZipOutputStream(File.Create(zipPath)) { Password = password };
        zip.SetLevel(9);
        foreach (var file in files)
            if (Path.GetFullPath(file) != Path.GetFullPath(zipPath)) AddFileToZip(zip, file, root);
    }

    static void AddFileToZip(ZipOutputStream stream, string filePath, string rootPath)
    {
        using var file = File.OpenRead(filePath);
        // With root "levels", the file "levels\a\1.json" is stored as "a/1.json".
        stream.PutNextEntry(new ZipEntry(Path.GetRelativePath(rootPath, filePath).Replace('\\', '/')) { DateTime = DateTime.Now, IsUnicodeText = true });
        file.CopyTo(stream);
        stream.CloseEntry();
    }

    static void Unzip(Stream stream, string extractToPath, string? password)
    {
        using var archive = new ZipFile(stream) { Password = password };
        // The closing separator matters to the prefix test below: for "/data/out", the entry
        // "../out2/x" resolves to "/data/out2/x", which starts with "/data/out" but not with
        // "/data/out/".
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(extractToPath)) + Path.DirectorySeparatorChar;
        foreach (ZipEntry entry in archive)
        {
            var target = Path.GetFullPath(root + entry.Name);
            // An entry must not write outside its folder.
            if (!entry.IsFile || !target.StartsWith(root, StringComparison.Ordinal)) continue;
            // Folder entries are skipped above, so each file makes its own folder; a file already
            // there is overwritten.
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            using var content = archive.GetInputStream(entry);
            using var file = File.Create(target);
            content.CopyTo(file);
        }
    }
}
