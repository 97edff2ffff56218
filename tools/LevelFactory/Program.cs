using Tilewren.LevelFactory;
using Tilewren.Rules;

// Makes the game's levels from the drawings in content/levels. The same drawings give the same files.
// LevelFactory [content folder] [--sheet picture.png]: with a sheet, only draws all layouts on one picture.
var content = args.Length > 0 && !args[0].StartsWith('-') ? args[0] : "content";
var layouts = ReadLayouts(Path.Combine(content, "levels"));

if (Array.IndexOf(args, "--sheet") is var option and >= 0)
{
    LayoutSheet.Save([.. layouts.Values], args[option + 1]);
    return;
}

var levels = LevelSet.Deal([.. layouts.Values]);
var files = new LevelFiles(content);
files.Write(levels);
files.WriteLayouts(layouts.Select(layout => (layout.Key, layout.Value)));
new LevelTables(content).Write(levels);
LevelReport.Write(levels, Path.Combine(content, "levels", "report.md"));

// By the name of their files.
static OrderedDictionary<string, LayoutDrawing> ReadLayouts(string folder) =>
    new(Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal).Select(file =>
    {
        try
        {
            return KeyValuePair.Create(Path.GetFileNameWithoutExtension(file), LayoutDrawing.Parse(File.ReadAllText(file)));
        }
        catch (FormatException e)
        {
            throw new FormatException($"{file}: {e.Message}");
        }
    }));
