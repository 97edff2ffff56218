/*
 * Rates a simulated player's share of wins on one block layout with fixed random seeds, first as
 * created and then with twelve back tiles allocated.
 */
using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class SimulatedPlayerTests
{
    [Fact]
    public void ThinkingHelpsUnlessFacesAreHidden()
    {
        var level = Layouts.Blocks(32, 16, 16, 4);
        var seed = new SeedGeneration(level, SeedFilter.Default, new(1)).CreateRandomSeed();
        level.seeds = new() { [0] = seed };
        // Casual must win at least 0.05 more than Hasty, yet no more than 0.3.
        Assert.InRange(Wins(Skill.Casual), Wins(Skill.Hasty) + 0.05f, 0.3f);
        Assert.InRange(Wins(Skill.Regular), 0.8f, Wins(Skill.Keen));

        seed.types = CoverTiles.AllocateBackTiles(level, 12, new(1));
        Assert.InRange(Wins(Skill.Regular), 0.3f, 0.6f);

        float Wins(Skill skill) => SimulatedPlayer.Of(level, attempt: 0).Rate(skill, 300);
    }
}
