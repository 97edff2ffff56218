namespace GameScripts.Model;

/// <summary>An experiment and its groups.</summary>
public sealed class LoadABTestInfo
{
    public int id;
    public string? name;
    public LoadABTestConfig[]? config;
}
