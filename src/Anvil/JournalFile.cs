using System.Text.RegularExpressions;

namespace Anvil;

/// <summary>
/// Keeps the journal in a folder, with times, for whoever looks into a fault later. The present file has the plain name; when it is
/// full it becomes number 1, and the oldest goes.
/// </summary>
public sealed partial class JournalFile : IDisposable
{
    const int Files = 3;

    readonly string _folder;
    readonly long _size;
    readonly Lock _lock = new();
    StreamWriter? _writer;

    /// <param name="size">What one file may hold, in bytes.</param>
    public JournalFile(string folder, long size = 1 << 20)
    {
        (_folder, _size) = (folder, size);
        Journal.Written += Write;
    }

    public static string PathIn(string folder, int number = 0) => Path.Combine(folder, number == 0 ? "journal.txt" : $"journal-{number}.txt");

    public void Dispose()
    {
        Journal.Written -= Write;
        lock (_lock) _writer?.Dispose();
    }

    void Write(JournalLevel level, string text)
    {
        var line = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level,-9} {Colours().Replace(text, "")}";
        lock (_lock)
            try
            {
                _writer ??= Open();
                _writer.WriteLine(line);
                if (_writer.BaseStream.Length < _size) return;
                _writer.Dispose();
                _writer = null;
                for (var i = Files - 1; i > 0; i--)
                    if (File.Exists(PathIn(_folder, i - 1))) File.Move(PathIn(_folder, i - 1), PathIn(_folder, i), overwrite: true);
            }
            // A full disk or a lost folder: there is nobody left to tell, and the game goes on.
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
            {
                _writer = null;
            }
    }

    StreamWriter Open() =>
        new(new FileStream(PathIn(_folder), FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };

    /// <summary>Lines may be coloured for a screen; a file shows the marks.</summary>
    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colours();
}
