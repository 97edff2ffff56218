using System.Runtime.InteropServices;

namespace Tilewren.Testing;

/// <summary>Until it is disposed of, the saved game can't grow, as on a full disk, nor any larger file of this process. Linux only.</summary>
public sealed class FullDisk : IDisposable
{
    const int FileSize = 1, TooLarge = 25, Ignore = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct Limit
    {
        public nuint Now, Most;
    }

    readonly Limit _before;

    /// <param name="folder">Where the saves lie.</param>
    public FullDisk(string folder)
    {
        // The signal would end the process.
        signal(TooLarge, Ignore);
        getrlimit(FileSize, out _before);
        Set(_before with { Now = (nuint)new FileInfo(Path.Combine(folder, "save.db-wal")).Length });
    }

    public void Dispose() => Set(_before);

    static void Set(Limit limit)
    {
        if (setrlimit(FileSize, limit) != 0) throw new InvalidOperationException("The size of files can't be limited");
    }

    [DllImport("libc")] static extern nint signal(int number, nint handler);
    [DllImport("libc")] static extern int getrlimit(int resource, out Limit limit);
    [DllImport("libc")] static extern int setrlimit(int resource, in Limit limit);
}
