/*
 * Checks the parser of drawn levels, which takes a name and then the layers from the bottom up,
 * parted by blank lines, and refuses layouts that can't be built.
 */
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class LayoutDrawingTests
{
    [Fact]
    public void HalfTilesAreDrawnOnBothAxes()
    {
        var layout = LayoutDrawing.Parse("Hill\n\n[][]\n[][]\n\n.{}.\n\n.{}.\n");
        Assert.Equal("Hill", layout.Name);
        // A drawing four half tiles wide is centred on the field of 16, so it starts at 6. The dot
        // moves a tile half a tile right, braces half a tile down: 7,7.
        Assert.Equal([new(0, 6, 6), new(0, 6, 8), new(0, 8, 6), new(0, 8, 8), new(1, 7, 7), new(2, 7, 7)], layout.Cells);
    }

    [Theory]
    [InlineData("[].[", "a tile is")]
    [InlineData("[][][]", "3 tiles")]
    [InlineData("{}{}\n[][]", "overlaps")]
    [InlineData("[]\n\n.[]", "hangs in the air")]
    [InlineData("[][][][][][][][][][]", "more than eight")]
    [InlineData("[][]\n\n....", "Layer 1 has no tile")]
    public void WhatCannotBeBuiltIsRefused(string drawing, string problem) =>
        Assert.Contains(problem, Assert.Throws<FormatException>(() => LayoutDrawing.Parse("Name\n\n" + drawing)).Message);
}
