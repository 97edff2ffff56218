using System.Text;
using Anvil;
using Microsoft.Win32.SafeHandles;

namespace WrynFramework;

/// <summary>
/// Many content files in one, named by their path without suffix in any case. Files can be read in any order and from any thread.
/// </summary>
public sealed class AssetPack : IAsset, IDisposable
{
    const int Magic = 0x314B5054;

    readonly SafeFileHandle _file;
    readonly Dictionary<string, Entry> _entries = new(StringComparer.OrdinalIgnoreCase);

    readonly record struct Entry(string Suffix, long At, int Size);

    public AssetPack(string path)
    {
        Name = Path.GetFileName(path);
        _file = File.OpenHandle(path, options: FileOptions.RandomAccess);
        try
        {
            using var reader = new BinaryReader(new FileStream(path, FileMode.Open, FileAccess.Read), Encoding.UTF8);
            if (reader.ReadInt32() != Magic) throw new InvalidDataException($"'{path}' is no content pack");
            long at = reader.ReadInt32();
            for (var count = reader.ReadInt32(); count > 0; count--)
            {
                var entry = new Entry(reader.ReadString(), at, reader.ReadInt32());
                _entries[reader.ReadString()] = entry;
                at += entry.Size;
            }
            if (at != reader.BaseStream.Length) throw new InvalidDataException($"'{path}' is cut short");
        }
        catch
        {
            _file.Dispose();
            throw;
        }
    }

    public string Name { get; }
    public IEnumerable<string> Names => _entries.Keys;

    /// <summary>The suffix of the file of that name, such as ".json"; null when there is none.</summary>
    public string? SuffixOf(string name) => _entries.TryGetValue(name, out var entry) ? entry.Suffix : null;

    public byte[]? Read(string name)
    {
        if (!_entries.TryGetValue(name, out var entry)) return null;
        var bytes = new byte[entry.Size];
        for (int done = 0, read; done < bytes.Length; done += read)
            if ((read = RandomAccess.Read(_file, bytes.AsSpan(done), entry.At + done)) == 0) throw new EndOfStreamException($"'{Name}' is cut short");
        return bytes;
    }

    public void Dispose() => _file.Dispose();

    /// <summary>The pack of these files, given by their path with suffix.</summary>
    public static byte[] Write(IReadOnlyCollection<(string Path, byte[] Bytes)> files)
    {
        using var index = new MemoryStream();
        using (var writer = new BinaryWriter(index, Encoding.UTF8, leaveOpen: true))
            foreach (var (path, bytes) in files)
            {
                var suffix = Path.GetExtension(path);
                writer.Write(suffix);
                writer.Write(bytes.Length);
                writer.Write(path[..^suffix.Length]);
            }

        var pack = new MemoryStream();
        using (var writer = new BinaryWriter(pack))
        {
            writer.Write(Magic);
            writer.Write(3 * sizeof(int) + (int)index.Length);
            writer.Write(files.Count);
            writer.Write(index.ToArray());
            foreach (var (_, bytes) in files) writer.Write(bytes);
        }
        return pack.ToArray();
    }
}
