using System.Text;

namespace WrynFramework.Tests;

/// <summary>A test with a scene, a player's folder that nobody else uses, and content files made of texts.</summary>
public abstract class PlayerTest : StageTest
{
    readonly string m_Folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    protected readonly Dictionary<string, string> Files = [];

    protected PlayerTest()
    {
        PlayerFolder.Open(m_Folder);
        Stage.Assets.Read = path => Files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null;
    }

    public override void Dispose()
    {
        base.Dispose();
        PlayerFolder.Close();
        Directory.Delete(m_Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
