using Anvil;

namespace WrynFramework.Tests;

/// <summary>Gives each test new singletons, the log's first categories, and the console's lines to read.</summary>
public abstract class FreshProcess : IDisposable
{
    protected readonly List<(LogKind Kind, string Text)> Lines = [];

    protected FreshProcess()
    {
        WrynFramework.Singletons.Reset();
        Log.CurLogFlag = LogFlag.Normal | LogFlag.Warning | LogFlag.Error;
        EngineConsole.Written += Keep;
    }

    public virtual void Dispose()
    {
        EngineConsole.Written -= Keep;
        GC.SuppressFinalize(this);
    }

    protected IEnumerable<string> Texts => Lines.Select(line => line.Text);

    void Keep(LogKind kind, string text, string stack) => Lines.Add((kind, text));
}
