/*
 * Checks how a press, drags and a release change the tiles of one layer, on a field of 16 by 16
 * half tiles. A tile covers two rows and two columns from its x and y, and the tiles stay sorted
 * by row, then column.
 */
using GameEditorScripts;

namespace Tilewren.RulesTests;

public class LayerStrokeTests
{
    [Theory]
    [InlineData(0, 14, "0,14 2,2")] // The last column has room.
    [InlineData(0, 15, "2,2")]
    [InlineData(1, 1, "2,2")] // Would overlap.
    [InlineData(1, 0, "1,0 2,2")] // Beside it, half a tile higher.
    [InlineData(3, 3, "")] // Any corner takes the tile away.
    public void APressLaysOrTakesATile(int row, int col, string expected)
    {
        List<EditorLayerItem> items = [new(2, 2)];
        Assert.Equal(expected != "2,2", new LayerStroke(items).Press(row, col));
        Assert.Equal(expected, Text(items));
    }

    [Fact]
    public void AStrokeOnlyAddsOrOnlyTakes()
    {
        List<EditorLayerItem> items = [new(0, 4)];
        var adding = new LayerStroke(items);
        adding.Press(0, 0);
        // Only columns 2 and 6 have room: 4 is laid already, and an odd column overlaps the tile
        // before it. The release lays column 8 and ends the stroke.
        for (var col = 1; col < 8; col++)
            adding.Drag(0, col);
        adding.Release(0, 8);
        Assert.False(adding.Drag(0, 10));
        Assert.Equal("0,0 0,2 0,4 0,6 0,8", Text(items));

        var taking = new LayerStroke(items);
        taking.Press(0, 1);
        taking.Drag(8, 8);
        taking.Release(0, 3);
        Assert.Equal("0,4 0,6 0,8", Text(items));
    }

    [Fact]
    public void TheRowBelowTheFieldTakesTilesButLaysNone()
    {
        List<EditorLayerItem> items = [new(14, 0)];
        Assert.True(new LayerStroke(items).Press(15, 1));
        var stroke = new LayerStroke(items);
        // A tile from row 15 would stick out, so nothing is laid, yet the stroke has begun as an
        // adding one and lays at row 14.
        Assert.False(stroke.Press(15, 1));
        Assert.True(stroke.Drag(14, 1));
        Assert.Equal("14,1", Text(items));
    }

    static string Text(List<EditorLayerItem> items) => string.Join(' ', items.Select(item => $"{item.x},{item.y}"));
}
