using System.Security.Cryptography;

namespace GameScripts.Core.Utilities;

public static class FileUtility
{
    /// <summary>The digest of the file's contents in small hexadecimal digits; null when there is no such file.</summary>
    public static string? GetFileMD5(string filePath)
    {
        if (!File.Exists(filePath)) return null;
        using var file = File.OpenRead(filePath);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }
}
