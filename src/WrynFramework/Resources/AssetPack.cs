/*
 * Keeps many contents in one file: a magic number, the offset of the contents, an index, then the
 * contents end to end. Write builds these bytes; the constructor reads only the index, and Read
 * fetches one content when asked. The index stays as it is after construction and each read gives
 * its own offset, so readers share no file position. Dispose closes the handle that Read needs.
 */
using System.Text;
using Anvil;
using Microsoft.Win32.SafeHandles;

namespace WrynFramework;

/// <summary>The content files of one folder in one, by their name without suffix in any case. Can be read from any thread.</summary>
public sealed class AssetPack : IAsset, IDisposable
{
    const int Magic = 0x314B5054;

    readonly SafeFileHandle _file;
    readonly Dictionary<string, Entry> _entries = new(StringComparer.OrdinalIgnoreCase);

    readonly record struct Entry(string Suffix, long At, int Size);

    public AssetPack(string path)
    {
        _file = File.OpenHandle(path, options: FileOptions.RandomAccess);
        try
        {
            using var reader = new BinaryReader(File.OpenRead(path));
            if (reader.ReadInt32() != Magic) throw new InvalidDataException($"'{path}' is no content pack");
            long at = reader.ReadInt32();
            Folder = reader.ReadString();
            for (var count = reader.ReadInt32(); count > 0; count--)
            {
                // Positions aren't stored, only sizes: with contents from 27 on and sizes 5 and 3,
                // the entries start at 27 and 32. Suffix, size and name must be read in the order
                // in which Write puts them.
                var entry = new Entry(reader.ReadString(), at, reader.ReadInt32());
                _entries[reader.ReadString()] = entry;
                at += entry.Size;
            }
            // The sizes must add up to the exact length, so a file with extra bytes is refused
            // too.
            if (at != reader.BaseStream.Length) throw new InvalidDataException($"'{path}' is cut short");
        }
        catch
        {
            // A constructor that throws leaves the caller nothing to dispose, so the handle is
            // closed here.
            _file.Dispose();
            throw;
        }
    }

    /// <summary>The path of the folder, such as "art/ui".</summary>
    public string Folder { get; }
    public IEnumerable<string> Names => _entries.Keys;

    /// <summary>The suffix of the file of that name, such as ".json"; null when there is none.</summary>
    public string? SuffixOf(string name) => _entries.TryGetValue(name, out var entry) ? entry.Suffix : null;

    public byte[]? Read(string name)
    {
        if (!_entries.TryGetValue(name, out var entry)) return null;
        var bytes = GC.AllocateUninitializedArray<byte>(entry.Size);
        // One read may bring fewer bytes than asked for, so it goes on from there; 0 means the
        // file has ended.
        for (int done = 0, read; done < bytes.Length; done += read)
            if ((read = RandomAccess.Read(_file, bytes.AsSpan(done), entry.At + done)) == 0) throw new EndOfStreamException($"'{Folder}' is cut short");
        return bytes;
    }

    public void Dispose() => _file.Dispose();

    /// <summary>The pack of these files, given by their name with suffix.</summary>
    public static byte[] Write(string folder, IReadOnlyCollection<(string Name, byte[] Bytes)> files)
    {
        using var index = new MemoryStream();
        using (var writer = new BinaryWriter(index, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(folder);
            writer.Write(files.Count);
            foreach (var (name, bytes) in files)
            {
                writer.Write(Path.GetExtension(name));
                writer.Write(bytes.Length);
                writer.Write(Path.GetFileNameWithoutExtension(name));
            }
        }

        var pack = new MemoryStream();
        using (var writer = new BinaryWriter(pack))
        {
            writer.Write(Magic);
            // The two ints in front count as well: an index of 19 bytes puts the first content at
            // 8 + 19 = 27.
            writer.Write(2 * sizeof(int) + (int)index.Length);
            writer.Write(index.ToArray());
            foreach (var (_, bytes) in files) writer.Write(bytes);
        }
        return pack.ToArray();
    }
}
