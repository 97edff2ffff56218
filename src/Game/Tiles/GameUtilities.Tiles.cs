using Tilewren.Rules;
using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>The rules about tiles, asked of those on the screen.</summary>
public static partial class GameUtilities
{
    /// <summary>The second, which is of a higher layer, covers the first.</summary>
    public static bool IsTopItem(MahjongItem item1, MahjongItem item2) => TileGeometry.IsTopItem(item1.Tile.Cell, item2.Tile.Cell);

    /// <summary>The two, which are of one layer, touch side by side.</summary>
    public static bool IsNearbyItem(MahjongItem item1, MahjongItem item2) => TileGeometry.IsNearbyItem(item1.Tile.Cell, item2.Tile.Cell);

    /// <summary>Every two of the tiles.</summary>
    public static List<List<MahjongItem>> GroupMahjongItems(IReadOnlyList<MahjongItem> items) =>
        [.. items.Index().SelectMany(first => items.Skip(first.Index + 1).Select(second => new List<MahjongItem> { first.Item, second }))];

    /// <summary>The tiles of all layers that haven't merged.</summary>
    public static List<MahjongItem> GetAllMahjongItems(IReadOnlyDictionary<int, List<MahjongItem>> items) =>
        [.. items.Values.SelectMany(layer => layer).Where(item => !item.Merged)];

    /// <summary>One of the merged tiles by chance; null when there is none.</summary>
    public static MahjongItem? GetChangeMahjongItem(IEnumerable<MahjongItem> items) => ListHelper.Random([.. items.Where(item => item.Merged)]);

    /// <summary>The tile's place is among those that stay face-down.</summary>
    public static bool CheckNeedBack(IEnumerable<Cell> points, MahjongItem item) => points.Contains(item.Tile.Cell);

    /// <param name="guide">In a lesson each pair brings the same.</param>
    public static int GetAddScore(bool guide, int combo) => guide ? 200 : ComboScore.GetAddScore(combo);

    public static int FormatMahjongId(int id) => Tile.FormatMahjongId(id);
}
