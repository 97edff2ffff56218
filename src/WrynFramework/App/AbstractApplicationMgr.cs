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

    /// <summary>The times logged all count from here.</summary>
    public IEnumerator StartApp()
    {
        RandomHelper.Start(Stage.Current.Host.Random.Next());
        timeDebugger = new TimeDebugger();
        timeDebugger.StartRecord();
        yield return InitAppEnvironment();
        timeDebugger.ShowCostTime("init app env");
        yield return InitFramework();
        timeDebugger.ShowCostTime("init framework");
        yield return InitThirdSDK();
        timeDebugger.ShowCostTime("init third lib");
        yield return StartGame();
    }
}
