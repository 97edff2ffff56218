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
    const int Corrupt = 11, NotADatabase = 26;

    // The write at the end begins the emptied log, which is the one time that a write waits for the disk.
    const string TakeOver = "PRAGMA wal_checkpoint(TRUNCATE); PRAGMA user_version = 1;";

    // long, double or string: what the database itself distinguishes.
    readonly Dictionary<string, object> _values = [];
    // Held by whoever uses the database: a worker takes its log over.
    readonly Lock _lock = new();
    SqliteConnection? _database;
    SqliteCommand? _put, _remove, _clean, _takeOver;

    public override void Init()
    {
        if (_database != null) return;
        var file = Path.Combine(PlayerFolder.Path, "save.db");
        try
        {
            try
            {
                Open(file);
            }
            catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NotADatabase)
            {
                Close();
                // The log of recent writes belongs to the damaged file and goes with it.
                if (File.Exists(file + "-wal")) PlayerFolder.SetAside(file + "-wal");
                Journal.Error($"The saved game is damaged and starts afresh; the old file is kept as {PlayerFolder.SetAside(file)}: {e.Message}");
                Open(file);
            }
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Close();
            Journal.Error($"MMKV Initialize Failed: {e.Message}. Nothing is saved.");
        }
    }

    void Open(string file)
    {
        _database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        _database.Open();
        // The write-ahead log makes each write safe against a kill without waiting for the disk. It is taken over into the
        // file here, when that closes and when the game says so, never by itself, where the disk could hold up a frame.
        // The table is its own index, so reading it all proves the file whole.
        Execute($"""
            PRAGMA locking_mode = EXCLUSIVE;
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            PRAGMA wal_autocheckpoint = 0;
            CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID;
            {TakeOver}
            """);
        _put = Command("REPLACE INTO entries VALUES ($key, $value)", "$key", "$value");
        _remove = Command("DELETE FROM entries WHERE key = $key", "$key");
        _clean = Command("DELETE FROM entries");
        _takeOver = Command(TakeOver);

        _values.Clear();
        using var all = Command("SELECT key, value FROM entries");
        using var rows = all.ExecuteReader();
        while (rows.Read()) _values[rows.GetString(0)] = rows.GetValue(1);
    }

    public override void Close()
    {
        lock (_lock)
        {
            _database?.Dispose();
            _database = null;
        }
    }

    public override Task TakeOverLog() => Task.Run(() => Run(_takeOver));

    public override bool HasKey(string key) => _values.ContainsKey(key);

    public override void RemoveKey(string key)
    {
        if (_values.Remove(key)) Run(_remove, key);
    }

    public override void CleanAll()
    {
        _values.Clear();
        Run(_clean);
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
        return Run(_put, key, value);
    }

    bool Run(SqliteCommand? command, params ReadOnlySpan<object> values)
    {
        lock (_lock)
        {
            if (_database == null) return false;
            try
            {
                for (var i = 0; i < values.Length; i++) command!.Parameters[i].Value = values[i];
                command!.ExecuteNonQuery();
                return true;
            }
            catch (Exception e) when (e is SqliteException or InvalidOperationException)
            {
                Journal.Error($"The saved game can't be written: {e.Message}");
                return false;
            }
        }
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
