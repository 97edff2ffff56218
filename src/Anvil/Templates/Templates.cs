using System.Reflection;

namespace Anvil;

/// <summary>
/// The component types that templates can name, and a check of the templates themselves. A template is an XML file that
/// describes a tree of nodes; <see cref="Assets.Template"/> reads it once and <see cref="Node.Clone"/> makes the nodes.
/// </summary>
public static class Templates
{
    static readonly Dictionary<string, Type> Types = [];

    static Templates() => Register(typeof(Templates).Assembly);

    /// <summary>Lets templates name the components of this assembly. Called at the program's start.</summary>
    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type is { IsAbstract: false, IsGenericType: false } && type.IsSubclassOf(typeof(Component)) && type.GetConstructor([]) is not null)
                Types[type.Name] = type;
    }

    /// <summary>Finds a component type without regard to the case of its first letter.</summary>
    public static Type? Find(string name) => Types.GetValueOrDefault(char.ToUpperInvariant(name[0]) + name[1..]);

    /// <summary>Reads the templates and gives all that is wrong in them, each with file and line.</summary>
    public static List<string> Check(Assets assets, IEnumerable<string> names)
    {
        var problems = new List<string>();
        foreach (var name in names) assets.ReadTemplate(name, problems.Add);
        return problems;
    }
}
