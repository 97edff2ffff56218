using System.Buffers.Binary;

namespace Tilewren.Tests.Saves;

/// <summary>
/// Every state that the saved game ever had on the disk, one for each single write: what a game finds that was killed before the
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

    /// <summary>Leaves the saves in another folder as they were after this write.</summary>
    public void Restore(int write, string to)
    {
        File.WriteAllBytes(Path.Combine(to, "save.db"), _states[write].File);
        File.WriteAllBytes(Path.Combine(to, "save.db-wal"), _states[write].Log);
    }
}
