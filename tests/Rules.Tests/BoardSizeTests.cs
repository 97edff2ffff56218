/*
 * Checks how BoardSize fits a level into an area. Cells count in half tiles, so a side measures
 * its span divided by two, plus one tile. A BoardSize is built from the tiles of the whole level;
 * GetContentTransform is then given the tiles that remain and answers with a further scale and an
 * offset for them.
 */
using System.Numerics;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class BoardSizeTests
{
    [Fact]
    public void AWideLevelIsLimitedByItsWidthAndASmallOneByTheLargestTile()
    {
        var wide = new Board(RandomBoards.Level((new(0, 0, 0), 1), (new(0, 8, 12), 1), (new(3, 0, 0), 1)));
        // Columns 0 to 12 make 12 / 2 + 1 = 7 tiles, the divisor here.
        Assert.Equal((1000 - 42) / 242f / 7, new BoardSize(wide.Tiles, 1000, 2000).Scale, 0.0001f);
        Assert.Equal(0.85f, new BoardSize(RandomBoards.Row("A").Tiles, 1000, 2000).Scale);
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void TheBoardStandsCentredInsideItsArea(int seed)
    {
        var random = new SeededRandom(seed);
        var tiles = new Board(RandomBoards.Level(random)).Tiles;
        var (width, height) = (200f + random.Next(900), 200f + random.Next(1500));
        var size = new BoardSize(tiles, width, height, isLowerLeft: seed % 2 == 0);
        Vector2[] places = [.. tiles.Select(size.GetTilePosition)];
        var (low, high) = (places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max));
        // The lowest and the highest place cancel out only when the middle lies at the origin.
        Assert.True((low + high).Length() < 0.1f);
        Assert.InRange(high.X, 0, width / 2 + 0.01f);
        Assert.InRange(high.Y, 0, height / 2 + 0.01f);
        Assert.Equal((1, Vector2.Zero), size.GetContentTransform(tiles));
    }

    [Fact]
    public void WhatRemainsGrowsOnceBothSidesShrankAndStaysInTheMiddle()
    {
        var board = new Board(RandomBoards.Level((new(0, 0, 0), 1), (new(0, 0, 4), 1), (new(0, 6, 0), 1), (new(0, 12, 12), 1)));
        var size = new BoardSize(board.Tiles, 1000, 2000);
        var remaining = board.Tiles.Take(3).ToArray(); // seven whole tiles each way became four by three
        var (scale, offset) = size.GetContentTransform(remaining);
        Assert.Equal(1.2f * 1.2f * 1.2f, scale, 0.001f);
        // Tiles 1 and 2 stand at column 4 and row 6, so their midpoint is the middle of what
        // remains; scaled and moved, it must come to the origin.
        Assert.True((offset + (size.GetTilePosition(remaining[1]) + size.GetTilePosition(remaining[2])) / 2 * scale).Length() < 0.01f);
        // The far corner at row 12, column 12 remains, so neither side shrank.
        Assert.Equal(1, size.GetContentTransform([board.Tiles[0], board.Tiles[1], board.Tiles[3]]).Scale);

        // A half tile less is no whole one.
        var odd = new Board(RandomBoards.Level((new(0, 0, 0), 1), (new(0, 10, 10), 1), (new(0, 11, 11), 1)));
        Assert.Equal(1, new BoardSize(odd.Tiles, 1000, 2000).GetContentTransform([.. odd.Tiles.Take(2)]).Scale);
    }
}
