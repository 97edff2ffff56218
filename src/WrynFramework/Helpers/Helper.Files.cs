using Anvil;

namespace WrynFramework;

public static partial class Helper
{
    /// <summary>The file's bytes; null, and a line in the log, when it can't be read.</summary>
    public static byte[]? LoadDataFromFile(string Path)
    {
        try
        {
            return File.ReadAllBytes(Path);
        }
        catch (IOException e)
        {
            Journal.Error(e.Message);
            return null;
        }
    }

    /// <summary>The name without its last extension; "" for a name that has none.</summary>
    public static string GetFileNameFromPath(string url)
    {
        var name = url[(url.LastIndexOfAny(['/', '\\']) + 1)..];
        return name[..Math.Max(name.LastIndexOf('.'), 0)];
    }

    public static string GetDirFromPath(string url) => BackDir(url.Replace('\\', '/'), 1);

    /// <summary>The folder so many levels up.</summary>
    public static string BackDir(string dir, int floor)
    {
        for (; floor > 0; floor--) dir = dir[..dir.LastIndexOf('/')];
        return dir;
    }
}
