using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Starts the program: four steps, each to its end before the next.</summary>
public abstract class AbstractApplicationMgr<T> : TAnvilSingleton<T> where T : AbstractApplicationMgr<T>, new()
{
    public TimeDebugger timeDebugger { get; private set; } = new();

    protected abstract void ShowLogoPanel();
    protected abstract IEnumerator InitAppEnvironment();
    protected abstract IEnumerator InitThirdSDK();
    protected abstract IEnumerator InitFramework();
    protected abstract IEnumerator StartGame();

    /// <summary>The times logged all count from here. A step that fails is logged, and the next one still comes.</summary>
    public IEnumerator StartApp()
    {
        RandomHelper.Start(Stage.Current.Host.Random.Next());
        timeDebugger = new TimeDebugger();
        timeDebugger.StartRecord();
        yield return Run(InitAppEnvironment());
        timeDebugger.ShowCostTime("init app env");
        yield return Run(InitFramework());
        timeDebugger.ShowCostTime("init framework");
        yield return Run(InitThirdSDK());
        timeDebugger.ShowCostTime("init third lib");
        yield return Run(StartGame());
    }

    /// <summary>Starts a service. One that fails must not keep the player from the game.</summary>
    protected static void Guard(Action start) => Journal.Guard(start);

    /// <summary>The same for a service that takes some frames: a task or a routine's steps. The caller waits for the answer.</summary>
    protected Routine Guard(Func<object> start)
    {
        return Run(Steps());

        IEnumerator Steps()
        {
            yield return start();
        }
    }
}
