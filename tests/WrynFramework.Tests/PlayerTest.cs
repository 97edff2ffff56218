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

    /// <summary>Makes files known to the resource manager by their names, as an added bundle does.</summary>
    protected static void AddBundle(string folder, params (string File, byte[] Bytes)[] files)
    {
        var bundle = $"game/{folder}.pack";
        var package = new AssetDataPackage("game", buildTime: 1);
        var index = package.AddAssetBundleName(new(bundle, null, "", 0, 1));
        foreach (var (file, _) in files) package.AddAssetData(new(Path.ChangeExtension(file, null), eResType.kABAsset, index));
        IOHelper.WriteFile(PathHelper.persistentDataPath4Res + AssetDataPackage.FileName, package.Write());
        var path = PathHelper.AssetBundleName2PersistPath(bundle);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, AssetPack.Write(folder, files));
        ResMgr.S.Init();
    }

    public override void Dispose()
    {
        base.Dispose();
        PlayerFolder.Close();
        Directory.Delete(m_Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
