namespace WrynFramework;

public enum ResolutionMode
{
    Normal,
    /// <summary>Both directions change by the smaller factor.</summary>
    KeepRatio,
}
