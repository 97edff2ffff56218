/*
 * Checks how SplashPhrase.Resolve chooses a phrase, from the fixed first one of the day to the
 * later ones that take turns.
 */
using MainGame;
using Tilewren.Tests.Scenes;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class SplashPhraseTests : SceneTest
{
    [Fact]
    public void The_day_begins_with_its_own_phrase_and_then_none_repeats_before_all_were_said()
    {
        var data = GameData.S;
        Assert.Equal(default, SplashPhrase.Resolve(0));
        var first = SplashPhrase.Resolve(1);
        Assert.Equal(first, SplashPhrase.Resolve(1));
        Assert.Empty(data.GetSplashPhraseHistory());

        data.lastOpenTimeStamp = DateHelper.GetNowTimeStampMil();
        data.dailySession = 2;
        var others = TableMgr.S.tableCfg.GetDataConfig<TableDataConfig.SplashPhraseConfig_A>().data.Values.Count(row => row.type == 0);
        // Each round draws as often as there are other phrases. A repeat within the round, or the
        // first phrase turning up again, makes the count too small.
        for (var round = 0; round < 3; round++)
            Assert.Equal(others, Enumerable.Range(0, others).Select(_ => SplashPhrase.Resolve(1)).Distinct().Except([first]).Count());
    }
}
