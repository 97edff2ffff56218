using System.Buffers.Binary;
using WrynFramework;

namespace Tilewren.Tests.Saves;

/// <summary>
/// Every state that the saved game had on the disk, one for each single write: what is left when the game is killed before the
/// next. The database appends its writes to a log, each with a mark where it is whole: https://www.sqlite.org/fileformat2.html
/// </summary>
sealed class WriteHistory(string folder)
{
    const int LogHeader = 32, FrameHeader = 24, PageSize = 4096, Frame = FrameHeader + PageSize;

    readonly List<(byte[] File, byte[] Log)> _states = [];
    byte[] _file = [];
    long _round, _length;
    int _seen;

    string FilePath => Path.Combine(folder, "save.db");
    string LogPath => FilePath + "-wal";

    public int Count => _states.Count;

    /// <summary>To be called after each frame.</summary>
    public void Follow()
    {
        var length = new FileInfo(LogPath).Length;
        if (length == _length || length < LogHeader) return;
        byte[] log;
        try
        {
            log = File.ReadAllBytes(LogPath);
        }
        catch (EndOfStreamException)
        {
            // It is being taken over into the file.
            return;
        }
        _length = length;
        // The file took the log over, which began anew.
        if (BinaryPrimitives.ReadInt64BigEndian(log.AsSpan(16)) is var round && round != _round) (_round, _seen, _file) = (round, LogHeader, File.ReadAllBytes(FilePath));
        for (; _seen + Frame <= log.Length; _seen += Frame)
            if (BinaryPrimitives.ReadInt32BigEndian(log.AsSpan(_seen + 4)) != 0) _states.Add((_file, log[..(_seen + Frame)]));
    }

    /// <summary>Starts anew on each of these states and reads what it tells. The game itself must have ended.</summary>
    public List<T> Read<T>(Func<T> read, int from = 0)
    {
        var copy = Directory.CreateTempSubdirectory("cut").FullName;
        var found = new List<T>();
        foreach (var (file, log) in _states.Skip(from))
        {
            File.WriteAllBytes(Path.Combine(copy, "save.db"), file);
            File.WriteAllBytes(Path.Combine(copy, "save.db-wal"), log);
            Singletons.Reset();
            PlayerFolder.Open(copy);
            found.Add(read());
            PlayerFolder.Close();
        }
        Directory.Delete(copy, recursive: true);
        return found;
    }
}
