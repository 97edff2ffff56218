namespace WrynFramework.Tests.Storage;

/// <summary>Gives each test a player's folder of its own.</summary>
public abstract class StorageTest : FreshProcess
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("player").FullName;

    protected StorageTest() => Assert.True(PlayerFolder.Open(Folder));

    public override void Dispose()
    {
        PlayerFolder.Close();
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
    }

    /// <summary>As after a kill: nothing but the files is left.</summary>
    protected void Restart()
    {
        PlayerFolder.Close();
        Assert.True(PlayerFolder.Open(Folder));
    }
}
