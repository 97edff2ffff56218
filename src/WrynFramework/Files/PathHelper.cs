using Anvil;

namespace WrynFramework;

/// <summary>The folders the game uses, all ending in "/", and the rules by which paths and names are cut.</summary>
public static class PathHelper
{
    const string BundleFolder = "export_bundles/";

    public static string persistentDataPath => PlayerFolder.Path + "/";
    /// <summary>What the content build made, beside the program.</summary>
    public static string streamingAssetsPath => Path.Combine(AppContext.BaseDirectory, "content") + "/";
    public static string persistentDataPath4Res => GetPersistentPath("Res/");
    public static string persistentDownloadCachePath => GetPersistentPath("Download/");
    public static string persistentDataPath4Photo => GetPersistentPath("Photos/");
    /// <summary>For files that may vanish between two runs.</summary>
    public static string temporaryCachePath => GetPersistentPath("Temp/");

    public static string GetPersistentPath(string subFolder)
    {
        var path = persistentDataPath + subFolder;
        Directory.CreateDirectory(path);
        return path;
    }

    public static string AssetBundleName2PersistPath(string name) => persistentDataPath4Res + BundleFolder + name;
    public static string AssetBundleName2StreamingPath(string name) => streamingAssetsPath + BundleFolder + name;
    /// <summary>A downloaded bundle, or else the one that came with the program.</summary>
    public static string AssetsBundleName2Path(string name) => GetResPathInPersistentOrStream(BundleFolder + name);
    public static string AssetsBundlePath2Name(string absPath) => absPath.Replace(AssetBundleName2StreamingPath(""), "");

    public static string GetResPathInPersistentOrStream(string relativePath)
    {
        var downloaded = persistentDataPath4Res + relativePath;
        return File.Exists(downloaded) ? downloaded : streamingAssetsPath + relativePath;
    }

    public static bool ResExistInLocal(string name) => CheckStreamingFileExists(name) || File.Exists(AssetBundleName2PersistPath(name));
    public static bool CheckStreamingFileExists(string name) => File.Exists(AssetBundleName2StreamingPath(name));

    /// <summary>The text before the last dot, wherever that stands; a dot in front doesn't count.</summary>
    public static string? FileNameWithoutSuffix(string? name) => name?.LastIndexOf('.') is > 0 and var dot ? name[..dot] : name;

    /// <summary>The path's last name, without suffix.</summary>
    public static string? PathLastFolderName(string? fullPath)
    {
        var path = FileNameWithoutSuffix(fullPath);
        return path?.LastIndexOf('/') is > 0 and var slash ? path[(slash + 1)..] : path;
    }

    public static string PathFixSplash(string path) => path.Replace('\\', '/');
    public static string GetFolderPath(string filePath) => Path.GetDirectoryName(Path.GetFullPath(filePath)) + "/";

    public static string GetParentDir(string dir, int floor)
    {
        for (; floor > 0 && dir.LastIndexOf('/') is >= 0 and var slash; floor--) dir = dir[..slash];
        return dir;
    }

    public static string GetResourcesRelatedPath(string? path) => From(path, "Resources/", "Resources/".Length);
    public static string GetAssetsRelatedPath(string? path) => From(path, "Assets/", 0);
    public static string GetStreamingAssetsRelatedPath(string? path) => From(path, "StreamingAssets/", "StreamingAssets/".Length);

    /// <summary>Adds the full path of every file of exactly this name, those nearest the folder first.</summary>
    public static void GetFileInFolder(string dirName, string fileName, List<string>? outResult) =>
        Find(new(dirName), fileName, outResult, static folder => folder.EnumerateFiles());

    /// <summary>Adds the full path of every folder of exactly this name.</summary>
    public static void GetFolderInFolder(string dirName, string fileName, List<string>? outResult) =>
        Find(new(dirName), fileName, outResult, static folder => folder.EnumerateDirectories());

    static void Find(DirectoryInfo folder, string name, List<string>? found, Func<DirectoryInfo, IEnumerable<FileSystemInfo>> entries)
    {
        if (found == null || folder.Parent != null && folder.Attributes.HasFlag(FileAttributes.System)) return;
        found.AddRange(entries(folder).Where(entry => entry.Name == name).Select(entry => entry.FullName));
        foreach (var inner in folder.EnumerateDirectories()) Find(inner, name, found, entries);
    }

    static string From(string? path, string folder, int skip)
    {
        if (!string.IsNullOrEmpty(path)) return path[(path.IndexOf(folder, StringComparison.Ordinal) + skip)..];
        Journal.Error("path is empty");
        return "";
    }
}
