using System.Security.Cryptography;

namespace WrynFramework;

/// <summary>A bundle: its name, the bundles it needs, and by what it is told from another version of itself.</summary>
public sealed record ABUnit(string abName, string[]? abDepends, string md5, int fileSize, long buildTime)
{
    /// <summary>Whether these are the bundle's bytes. One without a checksum takes any.</summary>
    public bool IsRight(byte[] bytes) => md5.Length == 0 || md5.Equals(Convert.ToHexString(MD5.HashData(bytes)), StringComparison.OrdinalIgnoreCase);

    public override string ToString() =>
        $"ABName:{abName}<{md5}>-<{buildTime}>-<{fileSize}B>{string.Concat((abDepends ?? []).Select(depend => $" #:{depend}"))}";
}
