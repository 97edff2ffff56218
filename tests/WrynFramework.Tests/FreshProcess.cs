using Anvil;

namespace WrynFramework.Tests;

/// <summary>Gives each test new singletons, the log's first categories, and the console's lines to read.</summary>
public abstract class FreshProcess : IDisposable
{
    protected readonly List<(JournalLevel Kind, string Text)> Lines = [];

    protected FreshProcess()
    {
        Singletons.Reset();
        Log.CurLogFlag = LogFlag.Normal | LogFlag.Warning | LogFlag.Error;
        Journal.Written += Keep;
    }

    public virtual void Dispose()
    {
        Journal.Written -= Keep;
        GC.SuppressFinalize(this);
    }

    protected IEnumerable<string> Texts => Lines.Select(line => line.Text);

    void Keep(JournalLevel kind, string text) => Lines.Add((kind, text));
}
