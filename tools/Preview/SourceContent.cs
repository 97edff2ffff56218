using SkiaSharp;
using Svg.Skia;

namespace Tilewren.Preview;

/// <summary>Reads the authored content as it lies in the repository, so that a change is seen without a build of the content.</summary>
public static class SourceContent
{
    public static readonly string Folder = FindFolder();

    /// <summary>All templates by name. Their folders are only for people.</summary>
    public static Dictionary<string, string> Templates() =>
        Directory.EnumerateFiles(Path.Combine(Folder, "ui"), "*.xml", SearchOption.AllDirectories).ToDictionary(static file => Path.GetFileNameWithoutExtension(file));

    public static byte[]? Read(string path)
    {
        if (path.StartsWith("ui/")) return Templates().TryGetValue(Path.GetFileNameWithoutExtension(path), out var template) ? File.ReadAllBytes(template) : null;
        var file = Path.Combine(Folder, path);
        if (File.Exists(file)) return File.ReadAllBytes(file);
        var drawing = Path.ChangeExtension(file, ".svg");
        if (Path.GetExtension(path) != ".skp" || !File.Exists(drawing)) return null;
        using var svg = new SKSvg();
        return svg.Load(drawing)?.Serialize().ToArray();
    }

    static string FindFolder()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "ui"))) return Path.Combine(folder, "content");
        throw new DirectoryNotFoundException("There is no content folder above the program");
    }
}
