using Anvil;

namespace WrynFramework;

/// <summary>Opens the files that came with the program and those that were added later, which win over the former.</summary>
public sealed class FileMgr : TSingleton<FileMgr>
{
    readonly List<string> m_SearchDirList = [];

    /// <summary>Has added files be looked for in this folder too, after the others.</summary>
    public void AddSearchPath(string folder) => m_SearchDirList.Add(folder);

    public bool FileExists(string fileName) => FindFilePath(fileName).Length > 0;

    /// <summary>The file's full path; "" when there is none.</summary>
    public string FindFilePath(string fileName) => FindFilePathInExteral(fileName) is { Length: > 0 } added ? added : FindFilePathInternal(fileName);

    public string FindFilePathInExteral(string fileName) => FirstThatExists([PathHelper.persistentDataPath4Res, .. m_SearchDirList], fileName);
    public string FindFilePathInternal(string fileName) => FirstThatExists([PathHelper.streamingAssetsPath], fileName);

    /// <summary>The file's bytes; null, after a log line, when there is none.</summary>
    public byte[]? ReadSync(string fileName) => Read(fileName, FindFilePath(fileName));

    /// <summary>The same for files that were added later.</summary>
    public byte[]? ReadSyncExtenal(string fileName) => Read(fileName, FindFilePathInExteral(fileName));

    /// <summary>The same for those that came with the program.</summary>
    public byte[]? ReadSyncInternal(string fileName) => Read(fileName, FindFilePathInternal(fileName));

    public byte[]? ReadSyncByAbsoluteFilePath(string absFilePath) => Read(absFilePath, absFilePath);

    /// <summary>Null when there is no such file.</summary>
    public Stream? OpenReadStream(string? absFilePath) => File.Exists(absFilePath) ? File.OpenRead(absFilePath) : null;

    /// <summary>Adds the path of every file of that name among those that came with the program.</summary>
    public void GetFileInInner(string fileName, List<string> outResult)
    {
        if (Directory.Exists(PathHelper.streamingAssetsPath)) PathHelper.GetFileInFolder(PathHelper.streamingAssetsPath, fileName, outResult);
    }

    static byte[]? Read(string name, string path)
    {
        if (File.Exists(path)) return IOHelper.ReadFileBytes(path);
        Journal.Error($"Can't Find File {name}");
        return null;
    }

    static string FirstThatExists(List<string> folders, string fileName) =>
        folders.ConvertAll(folder => Path.Combine(folder, fileName)).Find(File.Exists) ?? "";
}
