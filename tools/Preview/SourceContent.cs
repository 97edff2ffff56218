/*
 * Serves the game's content straight from the authored files, so that tools can show and check it
 * without a separate conversion run. At start-up the content folder is found and each source file
 * is indexed by the path the game would ask for. Open must come before templates are used: it
 * registers the component assemblies and hooks the stage's reads to that index. Check then goes
 * through templates on such a stage.
 */
using System.Reflection;
using Anvil;
using Tilewren.Content;
using WrynFramework;

namespace Tilewren.Preview;

/// <summary>Gives a stage the authored content as it lies in the repository, each file converted when it is asked for.</summary>
public static class SourceContent
{
    /// <summary>
    /// Static fields are set in the order they are written, and FindSources uses both Folder and
    /// Converter, so these two must stay above Sources.
    /// </summary>
    static readonly string Folder = FindFolder();
    static readonly Converter Converter = new(levelKey: new('0', 16));

    /// <summary>The authored file behind each path that the game reads.</summary>
    static readonly Dictionary<string, string> Sources = FindSources();

    /// <summary>
    /// Cuts "ui/" and ".xml" off: "ui/shop/main.xml" becomes "shop/main".
    /// </summary>
    public static IEnumerable<string> Templates =>
        Sources.Keys.Where(static path => path.StartsWith("ui/") && path.EndsWith(".xml")).Select(static path => path[3..^4]).Order();

    public static void Open(Stage stage)
    {
        Anvil.Templates.Register(Assembly.Load("WrynFramework"));
        Anvil.Templates.Register(Assembly.Load("WrynLibrary"));
        Anvil.Templates.Register(Assembly.Load("Game"));
        Anvil.Templates.Register(Assembly.Load("Editor"));
        // Bytes are read and converted on each request, but the index is built once, so a file
        // added later isn't found. An unknown path gives null.
        stage.Assets.Read = static path =>
            Sources.TryGetValue(path, out var source) ? Converter.Convert(source, File.ReadAllBytes(Path.Combine(Folder, source))) : null;
    }

    /// <summary>All that is wrong in these templates: what they name in vain, texts included, and what their components lack.</summary>
    public static IEnumerable<string> Check(Stage stage, params IEnumerable<string> templates)
    {
        // This is an iterator: nothing is checked until the caller enumerates it, and the
        // templates are gone through twice.
        foreach (var problem in Anvil.Templates.Check(stage.Assets, templates)) yield return $"content/{problem}";
        I18NMgr.S.LoadLanguageConfig(AllLanguage.English);
        foreach (var name in templates)
        {
            var template = stage.Assets.Template(name);
            foreach (var problem in UIBinding.Check(template)) yield return $"content/ui/{name}.xml: {problem}";
            foreach (var component in template.GetBelow<Component>(includeInactive: true))
                if (ComponentType.Of(component.GetType()).Find("languageKey")?.Get(component) is string { Length: > 0 } key
                    && I18NMgr.S.ForceGetFormatLanguageStr(AllLanguage.English, key) is null)
                    yield return $"content/ui/{name}.xml: there is no text '{key}' for '{component.Node}'";
        }
    }

    static Dictionary<string, string> FindSources()
    {
        var sources = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            var source = Path.GetRelativePath(Folder, file).Replace('\\', '/');
            // Files for which the converter has no path are skipped. If two sources lead to the
            // same path, the one enumerated last wins.
            if (Converter.PathOf(source) is { } path) sources[path] = source;
        }
        return sources;
    }

    static string FindFolder()
    {
        // Climbs from the program's own directory until the root's parent comes back as null.
        // Asking for content/art, not just content, passes over a content folder that has no art
        // in it.
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "art"))) return Path.Combine(folder, "content");
        throw new DirectoryNotFoundException("There is no content folder above the program");
    }
}
