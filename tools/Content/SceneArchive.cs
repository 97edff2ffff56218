using System.Text.Json;
using ICSharpCode.SharpZipLib.Zip;
using WrynFramework;

namespace Tilewren.Content;

/// <summary>The landscapes behind the levels, in one archive with a list that names their files.</summary>
static class SceneArchive
{
    public static string Password => BuildSettings.Get("SceneKey");

    /// <summary>The pictures that a list of scenes wants.</summary>
    public static IEnumerable<string> PicturesOf(byte[] sceneList) =>
        JsonSerializer.Deserialize<JsonElement[]>(sceneList)!.Select(scene => scene.GetProperty("sc").GetString()!);

    public static byte[] Write(IEnumerable<(string Name, byte[] Bytes)> pictures)
    {
        var archive = new MemoryStream();
        var files = new Dictionary<string, string>();
        using (var zip = new ZipOutputStream(archive) { Password = Password })
        {
            foreach (var (name, bytes) in pictures)
            {
                files[Path.GetFileNameWithoutExtension(name)] = name;
                Add(zip, name, bytes);
            }
            // Last: where it is, all the others are.
            Add(zip, "config_5.json", JsonSerializer.SerializeToUtf8Bytes(files));
        }
        return archive.ToArray();
    }

    static void Add(ZipOutputStream zip, string name, byte[] bytes)
    {
        zip.PutNextEntry(new ZipEntry(name));
        zip.Write(bytes);
        zip.CloseEntry();
    }
}
