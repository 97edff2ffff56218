namespace WrynFramework;

/// <summary>A bundle: its name, the bundles it needs, and by what it is told from another version of itself.</summary>
public sealed record ABUnit(string abName, string[]? abDepends, string md5, int fileSize, long buildTime)
{
    public override string ToString() =>
        $"ABName:{abName}<{md5}>-<{buildTime}>-<{fileSize}B>{string.Concat((abDepends ?? []).Select(depend => $" #:{depend}"))}";
}
