/*
 * Hooks listeners into PlinthBehaviour and drives the stage by frames, pauses and a quit, noting
 * the calls in one list so that their order can be compared.
 */
namespace WrynFramework.Tests;

public class PlinthBehaviourTests : StageTest
{
    readonly List<string> m_Calls = [];

    void Frame() => m_Calls.Add("frame");

    [Fact]
    public void ListenersRunInEachFrame()
    {
        var hub = PlinthBehaviour.S;
        hub.AddFixUpdateListener(() => m_Calls.Add("physics"));
        hub.AddUpdateListener(Frame);
        // Added twice and removed once, the listener still runs once: each removal undoes a single
        // addition.
        hub.AddUpdateListener(Frame);
        hub.AddLateUpdateListener(() => m_Calls.Add("late"));
        hub.RemoveUpdateListener(Frame);
        // A frame of 0.05 s holds two physics steps, both run before the update.
        Step(seconds: 0.05);
        Assert.Equal("physics physics frame late", string.Join(' ', m_Calls));
    }

    [Fact]
    public void AFailureEndsOnlyThisPause()
    {
        var fail = true;
        var hub = PlinthBehaviour.S;
        hub.AddPanelPauseListener(paused => m_Calls.Add($"panel {paused}"));
        // A throw here skips the app listeners after it and the panel listeners too, and leaves
        // one line in the log.
        hub.AddAppPauseListener(_ => { if (fail) throw new InvalidOperationException("no room"); });
        hub.AddAppPauseListener(paused => m_Calls.Add($"app {paused}"));
        Stage.SetPaused(true);
        Assert.Equal(["anvil pause error:no room"], Texts);
        Assert.Empty(m_Calls);
        fail = false;
        Stage.SetPaused(false);
        // App listeners come before panel listeners, though the panel's was added first.
        Assert.Equal(["app False", "panel False"], m_Calls);
    }

    [Fact]
    public void QuittingIsToldOnce()
    {
        PlinthBehaviour.S.AddAppQuitListener(() => m_Calls.Add("quit"));
        Stage.Quit();
        Stage.Quit();
        Assert.Equal(["quit"], m_Calls);
    }
}
