using Anvil;
using WrynFramework.Tests.Storage;

namespace WrynFramework.Tests.Resources;

/// <summary>Twelve texts in a bundle that was added to the player's folder: "t0" to "t11".</summary>
public sealed class ResLoaderTests : StorageTest
{
    const string Bundle = "game/texts.pack";
    readonly Stage _stage = new();

    public ResLoaderTests()
    {
        Add(PathHelper.AssetBundleName2PersistPath(Bundle), AssetPack.Write("texts", [.. Enumerable.Range(0, 12).Select(i => ($"t{i}.json", new[] { (byte)('a' + i) }))]));
        var package = new AssetDataPackage("game", buildTime: 1);
        var index = package.AddAssetBundleName(new(Bundle, null, "", 0, 1));
        for (var i = 0; i < 12; i++) package.AddAssetData(new($"t{i}", eResType.kABAsset, index));
        package.AddAssetData(new("place", eResType.kABScene, index));
        package.AddAssetData(new("lost", eResType.kABAsset, index));
        Add(PathHelper.persistentDataPath4Res + AssetDataPackage.FileName, package.Write());
        ResMgr.S.Init();
        Lines.Clear();
    }

    public override void Dispose()
    {
        _stage.Dispose();
        base.Dispose();
    }

    static void Add(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    static string? Text(object? asset) => (asset as TextAsset)?.text;

    void Frames(int count)
    {
        for (; count > 0; count--) _stage.Step(1 / 60.0);
    }

    [Fact]
    public void Two_loaders_share_a_resource_which_goes_when_both_let_go()
    {
        var (first, second) = (ResLoader.Allocate("first"), ResLoader.Allocate("second"));
        Assert.Equal("a", Text(first.LoadSync("t0")));
        var scene = ResLoader.Allocate("scene");
        Assert.Equal("place", scene.LoadSync("place"));
        scene.Recycle2Cache();
        Assert.Same(first.LoadSync("t0"), second.LoadSync("t0"));
        Assert.Equal(2, ResMgr.S.GetRes("t0")!.refCount);

        first.ReleaseRes("t0");
        Frames(1);
        Assert.NotNull(ResMgr.S.GetAsset<TextAsset>("t0"));
        first.Recycle2Cache();
        first.Recycle2Cache();
        second.Recycle2Cache();
        Frames(1);
        Assert.Equal(0, ResMgr.S.totalResCount);

        // A name that comes back gets a fresh resource.
        Assert.Equal("a", Text(ResLoader.Allocate("third").LoadSync("T0")));
    }

    [Fact]
    public void Loading_over_frames_brings_the_bundle_first_and_ends_once()
    {
        var loader = ResLoader.Allocate("test");
        var heard = new List<string>();
        Assert.True(loader.Add2Load("t1", (result, res) => heard.Add($"{res.name} {result}")));
        Assert.True(loader.Add2Load("lost", (result, res) => heard.Add($"{res.name} {result}")));
        loader.LoadAsync(() => heard.Add("end"));
        Assert.Empty(heard);
        Assert.InRange(loader.progress, 0, 0.5f);
        Frames(10);
        Assert.Equal(["t1 True", "lost False", "end"], heard);
        Assert.False(loader.IsAllResLoadSuccess);
        Assert.Equal(1, loader.progress);

        // All there already: the end comes at once, and a listener of a ready resource too.
        loader.Add2Load("t1", (result, _) => heard.Add($"again {result}"));
        loader.LoadAsync(() => heard.Add("at once"));
        Assert.Equal(["again True", "at once"], heard[3..]);
    }

    [Fact]
    public void A_bundle_that_is_gone_fails_what_it_held_and_the_load_ends()
    {
        File.Delete(PathHelper.AssetBundleName2PersistPath(Bundle));
        var loader = ResLoader.Allocate("test");
        var heard = new List<string>();
        loader.Add2Load("t1", (result, _) => heard.Add($"t1 {result}"));
        loader.LoadAsync(() => heard.Add("end"));
        Frames(10);
        Assert.Equal(["t1 False", "end"], heard);
    }

    [Fact]
    public void Releasing_the_last_that_loads_discards_the_listener()
    {
        var loader = ResLoader.Allocate("test");
        var ended = false;
        loader.Add2Load("t1");
        loader.LoadAsync(() => ended = true);
        loader.ReleaseAllRes();
        Frames(10);
        Assert.False(ended);
        Assert.Equal(0, ResMgr.S.totalResCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_text_wanted_now_comes_though_its_bundle_is_under_way(bool forAnother)
    {
        var later = ResLoader.Allocate("later");
        var ended = 0;
        later.Add2Load("t1");
        later.LoadAsync(() => ended++);
        Assert.Equal("c", Text((forAnother ? ResLoader.Allocate("now") : later).LoadSync("t2")));
        Frames(10);
        Assert.Equal(1, ended);
        Assert.Equal("b", Text(later.GetRes("t1")!.asset));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_resource_without_a_loader_tells_its_listener_once(bool isHeld, bool isUnderWay)
    {
        ResLoader.Allocate("bundle").LoadSync(Bundle);
        var heard = new List<bool>();
        var res = ResMgr.S.GetRes("t1", createNew: true)!;
        if (isUnderWay)
        {
            res.AddRef();
            res.LoadAsync();
            res.SubRef();
        }
        if (isHeld) res.AddRef();
        res.RegisterResListener((result, _) => heard.Add(result));
        res.LoadAsync();
        Frames(10);
        Assert.Equal([isHeld], heard);
    }

    [Fact]
    public void What_is_given_up_on_its_way_doesn_t_keep_the_rest_and_what_is_wanted_now_comes_now()
    {
        var loader = ResLoader.Allocate("test");
        var ended = 0;
        loader.Add2Load(["t1", "t2", "t3"]);
        loader.LoadAsync(() => ended++);
        while (ResMgr.S.GetRes("t1")!.resState != eResState.kLoading) Frames(1);
        loader.ReleaseRes("t1");
        Assert.Equal("c", Text(loader.LoadSync("t2")));
        Assert.Equal("d", Text(ResLoader.Allocate("other").LoadSync("t3")));
        Frames(10);
        Assert.Equal(1, ended);
        loader.LoadAsync(() => ended++);
        Assert.Equal(2, ended);
    }

    [Fact]
    public void Eight_load_at_once_in_the_order_of_asking()
    {
        var running = new List<int>();
        var most = 0;
        var started = new List<int>();
        for (var i = 0; i < 20; i++) ResMgr.S.PostIEnumeratorTask(new Work(i, started, running, () => most = Math.Max(most, running.Count)));
        Frames(20);
        Assert.Equal(Enumerable.Range(0, 20), started);
        Assert.Equal(8, most);
        Assert.Empty(running);
    }

    [Theory]
    [InlineData("", "Res Name Is Null.")]
    [InlineData(null, "Failed to Load Res:")]
    [InlineData("nothing", "Not Find ResCreate For Res:nothing")]
    [InlineData("Resources/nothing", "Failed to Load Asset From Resources:nothing")]
    [InlineData("lost", "Failed Load Asset:lost")]
    public void What_cannot_load_is_null_and_logged(string? name, string line)
    {
        Assert.Null(ResLoader.Allocate("test").LoadSync(name));
        Assert.Contains(line, Texts);
    }

    [Fact]
    public void A_text_file_and_a_dead_address_load_over_frames()
    {
        var loader = ResLoader.Allocate("test");
        var heard = new List<bool>();
        loader.Add2Load("NetText:http://127.0.0.1:9/nobody", (result, _) => heard.Add(result));
        var ended = false;
        loader.LoadAsync(() => ended = true);
        for (var i = 0; i < 5000 && !ended; i++)
        {
            Frames(1);
            Thread.Sleep(5);
        }
        Assert.True(ended);
        Assert.Equal([false], heard);
    }

    sealed class Work(int number, List<int> started, List<int> running, Action look) : IEnumeratorTask
    {
        public System.Collections.IEnumerator StartIEnumeratorTask(Action finishCallback)
        {
            started.Add(number);
            running.Add(number);
            look();
            for (var frames = 1 + number % 3; frames > 0; frames--) yield return null;
            running.Remove(number);
            finishCallback();
        }
    }
}
