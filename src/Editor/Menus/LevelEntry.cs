/*
 * Stands for one file in the list and gives its tile and layer counts, which are read from the
 * file at first use and then kept. Imported layouts are counted tile by tile, level files mostly
 * by the numbers stored in them. The entry never refreshes itself: once IsStale is true, a new
 * entry is needed for new counts.
 */
using System.Text.Json;
using GameScripts.Model;

namespace GameEditorScripts;

/// <summary>A level file or an imported layout in the list.</summary>
public sealed class LevelEntry(string path, bool isLayer)
{
    /// <summary>
    /// Taken once, at construction. For a missing file the platform returns a fixed early date and
    /// does not throw, so a deleted file counts as changed too.
    /// </summary>
    readonly DateTime _written = File.GetLastWriteTimeUtc(path);
    (int Tiles, int Layers)? _counts;

    public string Name { get; } = Path.GetFileNameWithoutExtension(path);
    public bool IsLayer => isLayer;
    public string LayerPath => path;
    /// <summary>
    /// One read serves both counts. A failed read is kept as 0 and 0 and is not tried again.
    /// </summary>
    public int TileCount => (_counts ??= Count()).Tiles;
    public int LayersCount => (_counts ??= Count()).Layers;

    /// <summary>The file has changed since.</summary>
    public bool IsStale => File.GetLastWriteTimeUtc(path) != _written;

    /// <summary>The layout in the file. Throws what reading a file can throw, and <see cref="InvalidDataException"/> when it has no tile.</summary>
    public LayerLayout ReadLayout()
    {
        if (LevelJson.Read<LayerLayout>(File.ReadAllText(path)) is not { data: { Count: > 0 } tiles } layout) throw new InvalidDataException("文件中没有数据");
        return tiles.Contains(null!) ? throw new JsonException("A tile is missing.") : layout;
    }

    /// <summary>
    /// InvalidDataException is named separately because it is not an IOException. Any other
    /// exception passes through Count to the caller.
    /// </summary>
    public static bool IsUnreadable(Exception exception) => exception is IOException or UnauthorizedAccessException or InvalidDataException or JsonException;

    (int, int) Count()
    {
        try
        {
            if (isLayer)
            {
                var tiles = ReadLayout().data!;
                // Tiles below layer 0 are not counted, and there is at least one layer. Tiles at z
                // 0, 0 and 2 give 3 tiles and 3 layers, the empty one between included.
                return (tiles.Count(tile => tile.z >= 0), Math.Max(tiles.Max(tile => tile.z) + 1, 1));
            }
            var level = LevelJson.Read<EditorLevelConfig>(File.ReadAllText(path));
            return level is null ? default : (level.count, level.layersCount > 0 ? level.layersCount : level.layers?.Count ?? 0);
        }
        catch (Exception exception) when (IsUnreadable(exception))
        {
            Journal.Warning($"[TitleMenu] 加载元数据失败 {Name}: {exception.Message}");
            return default;
        }
    }
}
