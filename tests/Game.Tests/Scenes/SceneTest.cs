/*
 * Gives scene tests a bare stage that moves only when they step it. Start builds it anew over the
 * restarted game data, and Await and Start step frames until pending work is done.
 */
using Anvil;
using GameScripts.Manager;
using Tilewren.Tests.Data;
using WrynFramework;

namespace Tilewren.Tests.Scenes;

/// <summary>A started game without its screens.</summary>
public abstract class SceneTest : GameDataTest
{
    protected Stage Stage { get; private set; } = null!;

    protected SceneTest() => Start();

    public override void Dispose()
    {
        Stage.Dispose();
        base.Dispose();
    }

    /// <summary>As after a kill.</summary>
    protected void Start()
    {
        // Null on the first call, which comes from the constructor.
        Stage?.Dispose();
        Stage = new();
        Restart();
        ResMgr.S.Init();
        var init = ConfigMgr.S.Init();
        while (!init.IsCompleted) Frame();
    }

    protected T Await<T>(Task<T> task)
    {
        while (!task.IsCompleted) Frame();
        return task.Result;
    }

    protected void Frame() => Stage.Step(1 / 60.0);
}
