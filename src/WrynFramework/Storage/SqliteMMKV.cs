using Anvil;
using Microsoft.Data.Sqlite;
using WrynFramework;

namespace Vesko.MMKV;

/// <summary>
/// The store as one database file in the player's folder. All values also lie in memory, so that reads cost nothing
/// and a game whose disk fails plays on, unsaved.
/// </summary>
public sealed class SqliteMMKV : BaseMMKV
{
    const string Table = "CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID;";
    const string PutText = "REPLACE INTO entries VALUES ($key, $value)";

    // The write at the end begins the emptied log, which is the one time that a write waits for the disk.
    const string TakeOver = "PRAGMA wal_checkpoint(TRUNCATE); PRAGMA user_version = 1;";

    // long, double or string: what the database itself distinguishes.
    readonly Dictionary<string, object> _values = [];
    // What the file doesn't know yet.
    readonly HashSet<string> _changed = [];
    // Held by whoever uses the database: a worker takes its log over.
    readonly Lock _lock = new();
    SqliteConnection? _database;
    SqliteCommand? _put, _remove, _takeOver;

    public override string? Failure { get; protected set; }

    public override void Init()
    {
        if (_database != null) return;
        var file = Path.Combine(PlayerFolder.Path, "save.db");
        Failure = null;
        try
        {
            // All is read before anything is written: a write into a damaged file may cost what could still be read.
            FinishSalvage(file);
            try
            {
                Connect(file);
                ReadAll();
            }
            catch (Exception e) when (IsDamage(e))
            {
                Salvage(file, e.Message);
            }
            Prepare();
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Close();
            Failure = e.Message;
            Journal.Error($"MMKV Initialize Failed: {e.Message}. Nothing is saved.");
        }
    }

    /// <summary>Of the file itself. Who may not read it, or has no room, would only lose by beginning a new one.</summary>
    static bool IsDamage(Exception e)
    {
        const int permission = 3, busy = 5, locked = 6, memory = 7, readOnly = 8, full = 13, cannotOpen = 14;
        return e is not SqliteException { SqliteErrorCode: permission or busy or locked or memory or readOnly or full or cannotOpen };
    }

    void Connect(string file)
    {
        _database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        _database.Open();
        Execute("PRAGMA locking_mode = EXCLUSIVE");
    }

    void ReadAll()
    {
        _values.Clear();
        using (var tables = Command("SELECT count(*) FROM sqlite_master"))
            if ((long)tables.ExecuteScalar()! == 0) return;
        // The table is its own index, so reading it all proves the file whole.
        using var all = Command("SELECT key, value FROM entries");
        using var rows = all.ExecuteReader();
        while (rows.Read()) _values[rows.GetString(0)] = rows.GetValue(1);
    }

    /// <summary>Puts what can be read of a damaged file into a new one. The old one is kept for whoever may get more out of it.</summary>
    void Salvage(string file, string damage)
    {
        // Before closing, which takes the log over.
        var log = file + "-wal";
        var (bytes, logged) = (ReadAround(file), File.Exists(log) ? ReadAround(log) : []);
        var entries = SalvagedEntries.Read(bytes, logged);
        Close();
        Journal.Error($"The saved game is damaged. {entries.Count} entries could be read; the old file is kept as {PlayerFolder.KeepAside(file, bytes)}: {damage}");
        if (logged.Length > 0) PlayerFolder.KeepAside(log, logged);

        var part = file + ".part";
        File.Delete(part);
        Connect(part);
        using (var whole = _database!.BeginTransaction())
        using (var put = Command(PutText, "$key", "$value"))
        {
            Execute(Table);
            foreach (var (key, value) in entries)
            {
                (put.Parameters[0].Value, put.Parameters[1].Value) = (key, value);
                put.ExecuteNonQuery();
            }
            whole.Commit();
        }
        Close();
        File.Move(part, Mended(file), overwrite: true);
        FinishSalvage(file);
        Connect(file);
        ReadAll();
    }

    static string Mended(string file) => file + ".mended";

    /// <summary>
    /// A mended file takes the damaged one's place, whenever the game was killed: it has this name only when it is whole. The
    /// old log goes first, since it would be taken for the new file's.
    /// </summary>
    static void FinishSalvage(string file)
    {
        if (!File.Exists(Mended(file))) return;
        File.Delete(file + "-wal");
        File.Move(Mended(file), file, overwrite: true);
    }

    /// <summary>The file's bytes, with zeros where the disk doesn't give them.</summary>
    static byte[] ReadAround(string file)
    {
        const int sector = 4096;
        using var handle = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[RandomAccess.GetLength(handle)];
        for (var at = 0; at < bytes.Length; at += sector)
            try
            {
                RandomAccess.Read(handle, bytes.AsSpan(at, Math.Min(sector, bytes.Length - at)), at);
            }
            catch (IOException) { }
        return bytes;
    }

    void Prepare()
    {
        // The write-ahead log makes each write safe against a kill without waiting for the disk. It is taken over into the
        // file here, when that closes and when the game says so, never by itself, where the disk could hold up a frame.
        Execute($"""
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            PRAGMA wal_autocheckpoint = 0;
            {Table}
            {TakeOver}
            """);
        _put = Command(PutText, "$key", "$value");
        _remove = Command("DELETE FROM entries WHERE key = $key", "$key");
        _takeOver = Command(TakeOver);
    }

    public override void Close()
    {
        Keep();
        lock (_lock)
        {
            _database?.Dispose();
            _database = null;
        }
    }

    public override bool Keep()
    {
        if (_changed.Count == 0) return _database is not null;
        lock (_lock)
        {
            try
            {
                using var whole = _database!.BeginTransaction();
                (_put!.Transaction, _remove!.Transaction) = (whole, whole);
                foreach (var key in _changed)
                    if (_values.TryGetValue(key, out var value)) Run(_put, key, value);
                    else Run(_remove, key);
                whole.Commit();
                _changed.Clear();
                if (Failure is not null) Journal.Warning("The saved game can be written again");
                Failure = null;
                return true;
            }
            catch (SqliteException e)
            {
                if (Failure is null) Journal.Error($"The saved game can't be written: {e.Message}");
                Failure = e.Message;
                return false;
            }
        }
    }

    public override Task TakeOverLog() => Task.Run(() =>
    {
        lock (_lock)
            try
            {
                if (_database is not null) Run(_takeOver!);
            }
            catch (SqliteException e)
            {
                Journal.Warning($"The log of writes can't be taken over: {e.Message}");
            }
    });

    public override bool HasKey(string key) => _values.ContainsKey(key);

    public override void RemoveKey(string key)
    {
        if (_values.Remove(key)) Change(key);
    }

    public override void CleanAll()
    {
        string[] keys = [.. _values.Keys];
        _values.Clear();
        Change(keys);
    }

    public override bool PutString(string key, string? value) => Put(key, value ?? "");
    public override bool PutBool(string key, bool value) => Put(key, value ? 1L : 0L);
    public override bool PutInt(string key, int value) => Put(key, (long)value);
    public override bool PutLong(string key, long value) => Put(key, value);
    public override bool PutFloat(string key, float value) => Put(key, (double)value);
    public override bool PutDouble(string key, double value) => Put(key, value);

    public override string? GetString(string key, string? defaultValue) => _values.GetValueOrDefault(key) as string ?? defaultValue;

    public override bool GetBool(string key, bool defaultValue) => GetLong(key, defaultValue ? 1 : 0) == 1;

    public override int GetInt(string key, int defaultValue) =>
        GetLong(key, defaultValue) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : defaultValue;

    public override long GetLong(string key, long defaultValue) => _values.GetValueOrDefault(key) switch
    {
        long number => number,
        double number when number == (long)number => (long)number,
        _ => defaultValue,
    };

    public override float GetFloat(string key, float defaultValue) => (float)GetDouble(key, defaultValue);

    public override double GetDouble(string key, double defaultValue) => _values.GetValueOrDefault(key) switch
    {
        double number => number,
        long number => number,
        _ => defaultValue,
    };

    bool Put(string key, object value)
    {
        _values[key] = value;
        return Change(key);
    }

    bool Change(params ReadOnlySpan<string> keys)
    {
        // What was made up while the file couldn't be read must never get into it.
        if (_database is null) return false;
        foreach (var key in keys) _changed.Add(key);
        return Stage.IsOpen ? Failure is null : Keep();
    }

    static void Run(SqliteCommand command, params ReadOnlySpan<object> values)
    {
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        command.ExecuteNonQuery();
    }

    // Disposed at once: a statement left to the collector would keep the file open after the connection is closed.
    void Execute(string text)
    {
        using var command = Command(text);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string text, params ReadOnlySpan<string> parameters)
    {
        var command = _database!.CreateCommand();
        command.CommandText = text;
        foreach (var name in parameters) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        return command;
    }
}
