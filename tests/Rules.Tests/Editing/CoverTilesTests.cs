/*
 * Checks how covers are shared out over a level: validating the typed total, splitting it among
 * the middle layers and choosing the tiles. Layouts.Blocks builds the levels from tile counts per
 * layer, bottom first. The bottom and top layers get no covers, so the middle ones alone set the
 * limit.
 */
using GameEditorScripts;

namespace Tilewren.RulesTests;

public class CoverTilesTests
{
    [Theory]
    [InlineData(new[] { 20, 10, 4 }, "5", null)]
    [InlineData(new[] { 20, 10, 4 }, " 11 ", "总盖牌数量不能超过 10 个（可分配牌数）")]
    [InlineData(new[] { 20, 4 }, "1", "没有可分配盖牌的层级（中间层为空）")]
    [InlineData(new[] { 20, 10, 4 }, "x", "总盖牌数量必须是正整数")]
    [InlineData(new[] { 20, 10, 4 }, "0", "总盖牌数量必须大于 0")]
    [InlineData(new[] { 20, 10, 4 }, " ", "请输入总盖牌数量")]
    public void ATypedTotalIsCheckedAgainstTheMiddleLayers(int[] tiles, string text, string? problem) =>
        Assert.Equal(problem, CoverTiles.ValidateTotalBackTileCount(Layouts.Blocks(tiles), text, out _));

    /// <summary>
    /// The split goes by size: of 2 covers, layers of 10 and 30 tiles get 0.5 and 1.5, rounded to 0
    /// and 2. Layers with none are left out, so 1 cover over three equal layers gives an empty
    /// plan.
    /// </summary>
    [Theory]
    [InlineData(new[] { 8, 10, 30, 4 }, 2, new[] { 2, 2 })] // A half goes to the even neighbour: none for layer 1.
    [InlineData(new[] { 20, 10, 4 }, 5, new[] { 1, 5 })]
    [InlineData(new[] { 8, 10, 10, 10, 4 }, 1, new int[0])]
    public void MiddleLayersShareTheTotal(int[] tiles, int total, int[] plan) =>
        Assert.Equal(plan, CoverTiles.CalculateLayerBackCounts(Layouts.Blocks(tiles), total).SelectMany(layer => (int[])[layer.Key, layer.Value]));

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void CoversMirrorEachOther(int leftMargin)
    {
        var level = Layouts.Blocks(8, 8, 8);
        // Shifting the columns by 3 shows that the mirror axis follows the tiles, not the field.
        foreach (var item in level.layers!.Values.SelectMany(layer => layer.items!))
            item.y += leftMargin;
        for (var chance = 0; chance < 10; chance++)
        {
            var types = CoverTiles.AllocateBackTiles(level, 4, new(chance));
            Assert.Equal(24, types.Count);
            Assert.All(types.Take(8).Concat(types.Skip(16)), type => Assert.Equal(0, type));
            var middle = types.Skip(8).Take(8).ToList();
            Assert.Equal(4, middle.Sum());
            Assert.Equal(middle.Take(4), middle.Take(4).Reverse());
            Assert.Equal(middle.Skip(4), middle.Skip(4).Reverse());
        }
    }
}
