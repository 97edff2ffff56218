using SkiaSharp;

namespace Anvil.Tests;

/// <summary>A stage without a window, stepped by the test. Nothing may be logged as a failure unless the test expects it.</summary>
public abstract class StageTest : IDisposable
{
    protected const double Frame = 1 / 60.0;

    protected readonly Stage Stage = new();
    protected readonly List<string> Log = [];
    protected readonly List<string> Failures = [];

    protected StageTest() => Journal.Written += Note;

    protected virtual bool ExpectsFailures => false;

    public void Dispose()
    {
        Journal.Written -= Note;
        Stage.Dispose();
        if (!ExpectsFailures) Assert.Empty(Failures);
        GC.SuppressFinalize(this);
    }

    protected void Step(int frames = 1, double seconds = Frame)
    {
        for (var i = 0; i < frames; i++) Stage.Step(seconds);
    }

    /// <summary>Plays a frame and brings the surface up to date.</summary>
    protected void Show(SKSurface surface)
    {
        Step();
        Stage.Refresh(surface);
    }

    void Note(JournalLevel level, string text)
    {
        if (level >= JournalLevel.Error) Failures.Add(text);
    }
}

/// <summary>Notes each hook under its node's name.</summary>
sealed class Noting(List<string> log) : Component, IUpdate, ILateUpdate
{
    public Noting() : this([]) { }

    protected override void OnCreate() => Add("create");
    protected override void OnEnable() => Add("enable");
    protected override void OnStart() => Add("start");
    public void Update() => Add("update");
    public void LateUpdate() => Add("late");
    protected override void OnDisable() => Add("disable");
    protected override void OnDestroy() => Add("destroy");

    void Add(string hook) => log.Add($"{Node.Name} {hook}");
}
