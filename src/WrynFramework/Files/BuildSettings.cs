using System.Reflection;

namespace WrynFramework;

/// <summary>Values that the build hands to the program, by their names in Directory.Build.props.</summary>
public static class BuildSettings
{
    static readonly Dictionary<string, string?> Values = typeof(BuildSettings).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().ToDictionary(setting => setting.Key, setting => setting.Value);

    public static string Get(string name) => Values[name]!;
}
