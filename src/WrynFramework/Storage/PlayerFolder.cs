using Vesko.MMKV;

namespace WrynFramework;

/// <summary>The folder that keeps everything of one player. The host opens it before the game starts; one running game holds it at a time.</summary>
public static class PlayerFolder
{
    static string? _path;
    static FileStream? _lock;

    /// <summary>Where the system keeps such data for the signed-in user.</summary>
    public static string Default => System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tilewren");

    /// <summary>The folder was let go: what was remembered of its contents is void.</summary>
    public static event Action? Closed;

    public static bool IsOpen => _path is not null;

    public static string Path => _path ?? throw new InvalidOperationException("The player's folder isn't open: the host opens it before the game starts.");

    /// <summary>False, with nothing changed, when another running game holds the folder.</summary>
    public static bool Open(string path)
    {
        Close();
        Directory.CreateDirectory(path);
        try
        {
            _lock = new FileStream(System.IO.Path.Combine(path, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return false;
        }
        _path = System.IO.Path.GetFullPath(path);
        return true;
    }

    /// <summary>Lets go of the folder and its files. Nothing is written: every change was kept when it was made.</summary>
    public static void Close()
    {
        MMKV.Close();
        StoredPreferences.Close();
        _lock?.Dispose();
        _lock = null;
        _path = null;
        Closed?.Invoke();
    }

    /// <summary>Moves a damaged file out of the way under a dated name, for whoever may mend it.</summary>
    public static string SetAside(string file)
    {
        var aside = $"{file}.damaged-{DateTime.Now:yyyyMMdd_HHmmss_fff}";
        File.Move(file, aside);
        return aside;
    }
}
