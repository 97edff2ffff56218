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

    /// <summary>False, with nothing changed, when another running game holds the folder. Throws when it can't be written.</summary>
    public static bool Open(string path)
    {
        Close();
        Directory.CreateDirectory(path);
        try
        {
            _lock = new FileStream(System.IO.Path.Combine(path, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (IsHeld(e))
        {
            return false;
        }
        try
        {
            Prove(path);
            _path = System.IO.Path.GetFullPath(path);
            StoredPreferences.Open();
        }
        catch
        {
            Close();
            throw;
        }
        return true;
    }

    /// <summary>Others may own the folder, or the disk may be full: that is to be known before the player plays.</summary>
    static void Prove(string path)
    {
        var probe = System.IO.Path.Combine(path, "probe");
        File.WriteAllText(probe, "writable");
        File.Delete(probe);
    }

    /// <summary>Somebody has the file open, as Linux, macOS and Windows say it.</summary>
    static bool IsHeld(IOException e) => (e.HResult & 0xFFFF) is 11 or 35 or 32 or 33;

    /// <summary>Lets go of the folder and its files. What no frame has kept yet is kept now.</summary>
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
        var aside = NameAside(file);
        File.Move(file, aside);
        return aside;
    }

    /// <summary>The same for a file that stays until there is a better one.</summary>
    public static string KeepAside(string file, byte[] bytes)
    {
        var aside = NameAside(file);
        File.WriteAllBytes(aside, bytes);
        return aside;
    }

    static string NameAside(string file) => $"{file}.damaged-{DateTime.Now:yyyyMMdd_HHmmss_fff}";
}
