using Anvil;
using WrynFramework;

namespace GameScripts.App;

/// <summary>The way in, for the program and for tests.</summary>
public static class TilewrenGame
{
    /// <summary>Has another core go through what takes long the first time, while the window opens.</summary>
    public static void WarmUp() => Task.Run(static () => JsonHelper.ToObject<AppConfig>("{}"));

    /// <summary>Opens the game on the current stage, on the saves in its host's folder.</summary>
    public static void Open() => Open(debug: false);

    /// <param name="debug">With the developers' tools, whatever the configuration says, and with advertisements that come by themselves.</param>
    public static void Open(bool debug)
    {
        Prepare();
        if (debug) AppConfig.S.debugToolMode = DebugTool_MODE.Open;
        GameAdMgr.S.removeAd = !debug;
        new Node("AppLoader", Stage.Current.Root).Add<AppLoader>();
    }

    /// <summary>Gives the current stage the game's content and saves, and starts nothing.</summary>
    public static void Prepare()
    {
        var stage = Stage.Current;
        Singletons.Reset();
        if (!PlayerFolder.Open(stage.Host.DataFolder)) throw new InvalidOperationException($"Another game runs on the saves in {stage.Host.DataFolder}");
        ResUpdateMgr.S.TakeOver();
        stage.Assets.Read = PackagedContent.Read;
        stage.DrawList.BackColor = Color.Parse("#0E2226");
        Templates.Register(typeof(UIMgr).Assembly);
        Templates.Register(typeof(CircleRotateAnim).Assembly);
        Templates.Register(typeof(TilewrenGame).Assembly);
    }
}
