namespace WrynFramework;

/// <summary>Says which node of the scene carries the singleton: a path of names from the top.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TAnvilSingletonName(string relativePath) : Attribute
{
    public string AbsolutePath => relativePath;
}
