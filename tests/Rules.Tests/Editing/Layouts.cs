using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

/// <summary>Small levels for the editor's rules, every colour on one pair.</summary>
public static class Layouts
{
    public static EditorLevelConfig Level(params IReadOnlyCollection<Cell> cells) => new()
    {
        count = cells.Count,
        colors = cells.Count / 2,
        layers = TileEditorUtil.GetLayers(cells),
    };

    /// <summary>Blocks of tiles side by side in rows of four, one on the other.</summary>
    public static EditorLevelConfig Blocks(params int[] tiles) =>
        Level([.. tiles.SelectMany((count, layer) => Enumerable.Range(0, count).Select(i => new Cell(layer, i / 4 * 2, i % 4 * 2)))]);
}
