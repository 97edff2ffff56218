/*
 * Checks, within a small tolerance, where an angle and a distance lead from a point, and the exact
 * three points of a path.
 */
using System.Numerics;
using GameScripts.Core.Utilities;

namespace Tilewren.Tests.Boards;

public sealed class GameUtilitiesTests
{
    /// <summary>
    /// The start is (1, 2, 5): angle 0 leads along x to (3, 2), 90 along y to (1, 4), and z comes
    /// out as 0, not 5.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 2)]
    [InlineData(90, 1, 4)]
    [InlineData(180, -1, 2)]
    [InlineData(-90, 1, 0)]
    public void A_place_is_found_by_angle_and_distance(float angle, float x, float y) =>
        Assert.True(Vector3.Distance(new(x, y, 0), GameUtilities.GetPositionWithAngleAndDistance(new(1, 2, 5), 2, angle)) < 0.001f);

    [Fact]
    public void A_path_rises_on_its_way() =>
        Assert.Equal([new(0, 0, 1), new(6, 5, 1), new(10, 2, 3)], GameUtilities.GetPath(new(0, 0, 1), new(10, 2, 3), 5));
}
