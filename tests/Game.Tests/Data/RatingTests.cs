using MainGame;

namespace Tilewren.Tests.Data;

public sealed class RatingTests : GameDataTest
{
    /// <summary>Each level is compared with the one before it, won or not with a rating, also over a restart.</summary>
    [Fact]
    public void A_level_is_rated_by_its_best_combo()
    {
        (int Combo, int Tiles, int Rating)[] levels =
        [
            (23, 60, 0), (24, 60, 2), (23, 60, 0), (30, 60, 1), (29, 60, 2), (10, 60, 0), (10, 60, 0), (11, 60, 3), (11, 58, 3), (11, 60, 0), (14, 36, 3), (15, 36, 2),
        ];
        foreach (var (combo, tiles, rating) in levels)
        {
            Assert.Equal((combo, tiles, rating), (combo, tiles, GamePanel.GetRating(combo, tiles)));
            Restart();
        }
    }
}
