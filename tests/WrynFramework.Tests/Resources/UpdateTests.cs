using System.Net;
using System.Security.Cryptography;
using SkiaSharp;

namespace WrynFramework.Tests.Resources;

/// <summary>The player has "old" in a bundle; a server on this machine has "new".</summary>
public sealed class UpdateTests : PlayerTest
{
    const string Bundle = "game/texts.pack";

    readonly Dictionary<string, byte[]> m_Served = [];
    readonly HttpListener m_Server = new();

    public UpdateTests()
    {
        AddBundle("texts", ("word.json", "old"u8.ToArray()));
        var pack = AssetPack.Write("texts", [("word.json", "new"u8.ToArray())]);
        var package = new AssetDataPackage("game", buildTime: 2);
        package.AddAssetData(new("word", eResType.kABAsset, package.AddAssetBundleName(new(Bundle, null, Convert.ToHexString(MD5.HashData(pack)), pack.Length, 2))));
        m_Served["/game/" + AssetDataPackage.FileName] = package.Write();
        m_Served["/" + Bundle] = pack;

        ResUpdateConfig.RES_WEB_URL = $"http://127.0.0.1:{FreePort()}/";
        m_Server.Prefixes.Add(ResUpdateConfig.RES_WEB_URL);
        m_Server.Start();
        _ = Serve();
    }

    [Fact]
    public void AnUpdateTakesItsPlaceAtTheNextStart()
    {
        Assert.True(Run(ResUpdateMgr.S.Update()));
        Assert.Equal("old", Word());
        Restart();
        Assert.Equal("new", Word());
        Assert.True(Run(ResUpdateMgr.S.Update()));
    }

    [Fact]
    public void ABrokenUpdateChangesNothingAndCanBeTriedAgain()
    {
        var right = m_Served["/" + Bundle];
        m_Served["/" + Bundle] = right[..^1];
        Assert.False(Run(ResUpdateMgr.S.Update()));
        Restart();
        Assert.Equal("old", Word());
        m_Served["/" + Bundle] = right;
        Assert.True(Run(ResUpdateMgr.S.Update()));
    }

    [Fact]
    public void AMissingBundleComesWhenItsResourceIsAskedFor()
    {
        AppConfig.S.loadInEditor = false;
        File.Delete(PathHelper.AssetBundleName2PersistPath(Bundle));
        Assert.False(ResMgr.S.CheckResReady("word"));
        Assert.True(Run(ResMgr.S.CheckResReadyAndDownload(["word"])));
        Assert.False(Run(ResMgr.S.CheckResReadyAndDownload(["word", "nothing"])));
        Assert.Equal("new", Word());
    }

    [Fact]
    public void APictureAtAnAddressIsFetchedOnceAndADeadOneIsNone()
    {
        using var surface = SKSurface.Create(new SKImageInfo(3, 2));
        using var image = surface.Snapshot();
        m_Served["/x.png"] = image.Encode().ToArray();
        m_Served["/y.png"] = [1];
        var picture = Run(SpriteLoader.S.LoadSpriteFromURL(ResUpdateConfig.RES_WEB_URL + "x.png"));
        Assert.Equal(new(3, 2), picture!.Size);
        m_Served.Clear();
        Assert.Same(picture, Run(SpriteLoader.S.LoadSpriteFromURL(ResUpdateConfig.RES_WEB_URL + "x.png")));
        foreach (var dead in new[] { "y.png", "z.png" }) Assert.Null(Run(SpriteLoader.S.LoadSpriteFromURL(ResUpdateConfig.RES_WEB_URL + dead)));
        Assert.Null(Run(SpriteLoader.S.LoadSpriteFromURL("no address")));
    }

    public override void Dispose()
    {
        ResUpdateConfig.RES_WEB_URL = "";
        m_Server.Close();
        base.Dispose();
    }

    static string Word()
    {
        var loader = ResLoader.Allocate("test");
        var text = ((TextAsset)loader.LoadSync("word")!).text;
        loader.Recycle2Cache();
        return text;
    }

    void Restart()
    {
        Step(2);
        ResUpdateMgr.S.TakeOver();
        ResMgr.S.ReloadABTable();
    }

    T Run<T>(Task<T> task)
    {
        for (var i = 0; i < 5000 && !task.IsCompleted; i++)
        {
            Step();
            Thread.Sleep(1);
        }
        Assert.True(task.IsCompletedSuccessfully);
        return task.Result;
    }

    async Task Serve()
    {
        while (m_Server.IsListening)
        {
            HttpListenerContext request;
            try
            {
                request = await m_Server.GetContextAsync().ConfigureAwait(false);
            }
            catch (Exception) when (!m_Server.IsListening)
            {
                return;
            }
            var found = m_Served.TryGetValue(request.Request.Url!.AbsolutePath, out var bytes);
            request.Response.StatusCode = found ? 200 : 404;
            request.Response.Close(bytes ?? [], willBlock: false);
        }
    }

    static int FreePort()
    {
        using var socket = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }
}
