using GameScripts.Manager;
using GameScripts.Model;

namespace Tilewren.Tests.Scenes;

public sealed class ConfigMgrTests : SceneTest
{
    const int LastConfigured = 370;

    static (int, int, string?) Of(SceneInfo scene) => (scene.lv, scene.to, scene.sc);

    [Fact]
    public void A_player_travels_through_all_landscapes_and_then_through_them_again()
    {
        var journey = new List<SceneInfo>();
        for (var level = 1; level <= LastConfigured + 120; level++)
        {
            // As the screens ask: for the level that was won, and on the last one for the next.
            var scene = ConfigMgr.S.GetSceneInfo(level);
            Assert.InRange(level, scene.lv + 1, scene.to);
            if (journey.Count == 0 || journey[^1].lv != scene.lv) journey.Add(new() { lv = scene.lv, to = scene.to, sc = scene.sc });
            Assert.Equal(level == scene.to, ConfigMgr.S.CheckToNextScene(level));
            if (level % 37 == 0) Start();
        }
        Assert.Equal((0, 20), (journey[0].lv, journey[0].to));
        Assert.Equal(10, journey.Take(10).DistinctBy(scene => scene.sc).Count());
        Assert.Equal([(370, 420, journey[0].sc), (420, 470, journey[1].sc), (470, 520, journey[2].sc)], journey.Skip(10).Select(Of));
    }

    [Fact]
    public void Past_the_last_one_landscapes_never_seen_come_first()
    {
        Assert.Equal("spring", ConfigMgr.S.GetSceneInfo(30).sc);
        Assert.Equal((370, 420, "dawn"), Of(ConfigMgr.S.GetSceneInfo(400)));
        Assert.Equal((420, 470, "bamboo"), Of(ConfigMgr.S.GetSceneInfo(421)));

        ConfigMgr.S.FixUsedScenes();
        Start();
        Assert.Equal((470, 520, "dawn"), Of(ConfigMgr.S.GetSceneInfo(471)));
    }

    /// <summary>The scene screen asks for the next level, and the screens below it for the present one: that must not turn back.</summary>
    [Fact]
    public void The_current_landscape_answers_for_all_levels_before_its_end()
    {
        var next = ConfigMgr.S.GetSceneInfo(21);
        Assert.Same(next, ConfigMgr.S.GetSceneInfo(20));
        Assert.Same(next, ConfigMgr.S.GetCurrentSceneInfo());
    }
}
