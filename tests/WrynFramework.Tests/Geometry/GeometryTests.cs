/*
 * Tests curve points, a rectangle, whole-number vectors and the choice of a direction from an
 * angle, with most cases at edges, overflow or NaN.
 */
namespace WrynFramework.Tests;

public class GeometryTests
{
    [Fact]
    public void CurvesEndAtTheirEndPoint()
    {
        // The start point is left out: two points lie at a half and at 1 of the curve, so the last
        // one is the end itself.
        Assert.Equal([new(0.5f, 0.75f, 0), new(1, 0, 0)], BezierHelper.Get3OrderPoints(new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0), 2));
        Assert.Equal([new(0.5f, 0.75f, 0), new(1, 1, 0), new(1.5f, 0.75f, 0), new(2, 0, 0)], BezierHelper.Get2OrderPoints(new(0, 0, 0), new(1, 2, 0), new(2, 0, 0), 4));
    }

    [Fact]
    public void ARectangleKeepsItsEdges()
    {
        var rect = new Rect2D(0, 0, 4, 2);
        // The rectangle is centred on its x and y and includes its edges, here 2 and 1. NaN is
        // neither below nor above an edge, so it counts as inside.
        Assert.Equal([true, false, true], new[] { (2f, 1f), (2.01f, 0f), (float.NaN, 0f) }.Select(p => rect.IsInRect(p.Item1, p.Item2)));
        rect.x = 10;
        Assert.Equal((8, 12, -1, 1), (rect.xMin, rect.xMax, rect.yMin, rect.yMax));
        // A negative width puts the left edge to the right of the right one, so not even the
        // centre is inside.
        Assert.False(new Rect2D(0, 0, -2, 2).IsInRect(0, 0));
    }

    [Fact]
    public void WholeVectorsWrapAndNeverFail()
    {
        var a = new Vector3Int(7, -7, int.MinValue);
        Assert.Equal(new Vector3Int(3, -3, int.MinValue / 2), a / 2);
        // Plain C# division throws for int.MinValue / -1 and for a zero divisor. Here the first
        // wraps to int.MinValue and the second gives zero.
        Assert.Equal(new Vector3Int(-7, 7, int.MinValue), a / -1);
        Assert.Equal(Vector3Int.zero, a / 0);
        Assert.Equal(new Vector2Int(int.MinValue, 0), new Vector2Int(int.MaxValue, 0) + new Vector2Int(1, 0));
        var b = new Vector2Int(3, 4);
        // Writing to an index that doesn't exist is ignored, and reading one gives 0.
        b[5] = 9;
        Assert.Equal((3, 4, 0), (b[0], b[1], b[2]));
    }

    /// <summary>
    /// The sectors aren't equal: right runs from -45 to 30 with both ends included, and 150 still
    /// belongs to up-left. Left takes what no other sector claims, which includes NaN, as its
    /// comparisons are false.
    /// </summary>
    [Theory]
    [InlineData(-45, eMovingDir.kRight)]
    [InlineData(30, eMovingDir.kRight)]
    [InlineData(30.5f, eMovingDir.kUp_Right)]
    [InlineData(150, eMovingDir.kUp_Left)]
    [InlineData(151, eMovingDir.kLeft)]
    [InlineData(-90, eMovingDir.kDown_Right)]
    [InlineData(-135, eMovingDir.kDown_Left)]
    [InlineData(-136, eMovingDir.kLeft)]
    [InlineData(float.NaN, eMovingDir.kLeft)]
    public void AnAngleGivesADirection(float angle, eMovingDir direction) => Assert.Equal(direction, MathHelper.Angle2AnimDir(angle));
}
