namespace WrynFramework;

/// <summary>Where a list's items stand across its way; in the middle also along it, when they are few.</summary>
public enum Alignment { Left, Mid, Right, Top, Bottom }
