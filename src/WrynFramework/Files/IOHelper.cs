using Anvil;

namespace WrynFramework;

/// <summary>Whole files in and out. A file is replaced in one step: a killed game leaves the old one or the new one, never half.</summary>
public static class IOHelper
{
    public static bool IsFileExist(string path) => File.Exists(path);

    /// <summary>Whether the folder is there, after making it when <paramref name="create"/> is set.</summary>
    public static bool CheckDir(string path, bool create)
    {
        if (create) Directory.CreateDirectory(path);
        return Directory.Exists(path);
    }

    public static bool WriteFile(string path, string contents) => Write(path, part => File.WriteAllText(part, contents));
    public static bool WriteFile(string path, byte[] data) => Write(path, part => File.WriteAllBytes(part, data));

    /// <summary>The file's text; null, after a log line, for an empty path. A missing file throws.</summary>
    public static string? ReadFile(string? path)
    {
        if (!string.IsNullOrEmpty(path)) return File.ReadAllText(path);
        Log.e($"read file error:{path} is null");
        return null;
    }

    public static byte[]? ReadFileBytes(string? path)
    {
        if (!string.IsNullOrEmpty(path)) return File.ReadAllBytes(path);
        Journal.Error($"read file error:{path} is null");
        return null;
    }

    /// <summary>Whether there was a file to delete.</summary>
    public static bool DeleteFile(string path)
    {
        if (!File.Exists(path)) return false;
        File.Delete(path);
        return true;
    }

    static bool Write(string path, Action<string> write)
    {
        try
        {
            write(path + ".part");
            File.Move(path + ".part", path, overwrite: true);
            return true;
        }
        catch (Exception e)
        {
            Log.e($"write file error:{e.Message}");
            return false;
        }
    }
}
