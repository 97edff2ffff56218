namespace WrynFramework;

/// <summary>Opens the files that came with the program and those that were added later.</summary>
public sealed class FileMgr : TSingleton<FileMgr>
{
    /// <summary>Null when there is no such file.</summary>
    public Stream? OpenReadStream(string? absFilePath) => File.Exists(absFilePath) ? File.OpenRead(absFilePath) : null;

    /// <summary>Adds the path of every file of that name among those that came with the program.</summary>
    public void GetFileInInner(string fileName, List<string> outResult)
    {
        if (Directory.Exists(PathHelper.streamingAssetsPath)) PathHelper.GetFileInFolder(PathHelper.streamingAssetsPath, fileName, outResult);
    }
}
