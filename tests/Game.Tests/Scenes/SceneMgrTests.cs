/*
 * Checks how SceneMgr unpacks landscape pictures into the player's folder, and which of them it
 * keeps in memory. Each test calls Init first, and Start before it where a new run of the game is
 * meant. Unknown, missing and cancelled pictures show up under the name of the fallback,
 * scene_bg1.
 */
using Anvil;
using GameScripts.Manager;

namespace Tilewren.Tests.Scenes;

public sealed class SceneMgrTests : SceneTest
{
    string ListFile => Path.Combine(Folder, "Scenes", "config_5.json");

    void Init()
    {
        SceneMgr.S.Init();
        Frame();
        Frame();
    }

    static string Name(string? scene) => Path.GetFileNameWithoutExtension(SceneMgr.S.LoadSceneImage(scene).Name);

    [Fact]
    public void Landscapes_are_unpacked_once_and_again_when_their_list_is_broken()
    {
        Init();
        Assert.Equal(["dawn", "scene_bg1", "scene_bg1"], [Name("dawn"), Name("nowhere"), Name(null)]);
        var picture = Path.Combine(Folder, "Scenes", "dawn.skp");
        var unpacked = File.GetLastWriteTimeUtc(picture);

        Start();
        Init();
        // An unchanged write time proves that the second start didn't unpack again.
        Assert.Equal((unpacked, "dawn"), (File.GetLastWriteTimeUtc(picture), Name("dawn")));

        // A list cut off in the middle is no valid JSON; with the picture gone too, only unpacking
        // anew can bring "dawn" back.
        File.WriteAllText(ListFile, "{\"da");
        File.Delete(picture);
        Start();
        Init();
        Assert.Equal("dawn", Name("dawn"));
    }

    [Fact]
    public void Two_landscapes_are_kept_and_never_one_thrown_away_that_is_seen()
    {
        Init();
        var shown = SceneMgr.S.LoadSceneImage("dawn");
        new Node("back", Stage.Root).Add(new Image { Picture = shown });
        var (spring, _) = (SceneMgr.S.LoadSceneImage("spring"), SceneMgr.S.LoadSceneImage("coast"));
        Assert.Same(shown, SceneMgr.S.LoadSceneImage("dawn"));
        // A new object means that spring was dropped for coast, while dawn stayed because it hangs
        // on the stage.
        Assert.NotSame(spring, SceneMgr.S.LoadSceneImage("spring"));

        Assert.Same(Await(SceneMgr.S.LoadSceneImageAsync("night", default)), SceneMgr.S.LoadSceneImage("night"));
        Assert.Equal("scene_bg1", Path.GetFileNameWithoutExtension(Await(SceneMgr.S.LoadSceneImageAsync("snow", new(canceled: true))).Name));
    }
}
