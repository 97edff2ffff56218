/*
 * Runs the robot on a range of seeds, by default 1 to 10, with a new robot for each that is
 * disposed before the next begins. A failure is wrapped with its seed and the robot's story, so
 * that board can be played again.
 */
namespace Tilewren.Tests.Boards;

public sealed class RobotTests
{
    /// <summary>ROBOT_BOARDS plays more boards, ROBOT_SEED begins at the board of a failure.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hasty_player_never_finds_the_board_at_odds_with_itself(bool tryAll)
    {
        var first = Setting("ROBOT_SEED", 1);
        for (var seed = first; seed < first + Setting("ROBOT_BOARDS", 10); seed++)
        {
            using var robot = new Robot(seed, tryAll);
            try
            {
                robot.Play();
            }
            catch (Exception e)
            {
                throw new InvalidOperationException($"Board {seed}: {e.Message}\n{robot.Story}", e);
            }
        }
    }

    static int Setting(string name, int value) => int.TryParse(Environment.GetEnvironmentVariable(name), out var given) ? given : value;
}
