using Anvil;
using WrynFramework;

namespace Tilewren.Tests.Data;

/// <summary>Gives each test a new player and the log's lines to read.</summary>
public abstract class GameDataTest : IDisposable
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("player").FullName;
    protected readonly List<string> Lines = [];

    protected GameDataTest()
    {
        Singletons.Reset();
        Assert.True(PlayerFolder.Open(Folder));
        Journal.Written += Keep;
    }

    public virtual void Dispose()
    {
        Journal.Written -= Keep;
        PlayerFolder.Close();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>As after a kill: nothing but the files is left.</summary>
    protected void Restart()
    {
        Singletons.Reset();
        Assert.True(PlayerFolder.Open(Folder));
    }

    void Keep(JournalLevel level, string text) => Lines.Add(text);
}
