namespace GameScripts.Model;

/// <summary>What the experiment server answers.</summary>
public sealed class LoadABTestResult
{
    public const int Success = 200;

    public int code;
    public long st;
    public string? message;
    public LoadABTestInfo[]? result;
}
