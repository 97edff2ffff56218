using Anvil;

namespace WrynFramework.Tests;

/// <summary>Gives each test an empty scene whose frames it plays itself.</summary>
public abstract class StageTest : FreshProcess
{
    protected readonly Stage Stage = new();

    protected Node Root => Stage.Root;

    protected void Step(int frames = 1, double seconds = 0.1)
    {
        for (; frames > 0; frames--) Stage.Step(seconds);
    }

    public override void Dispose()
    {
        Stage.Dispose();
        base.Dispose();
    }
}
