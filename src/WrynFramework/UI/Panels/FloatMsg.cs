namespace WrynFramework;

/// <summary>A short message that passes over the screen.</summary>
public sealed record FloatMsg(string message);
