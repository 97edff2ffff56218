namespace WrynFramework;

/// <summary>One text of a string file.</summary>
public sealed record LocalizationString(string key, string data);
