using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane;

/// <summary>
/// A key-value store on SQLite. Changes apply in memory at once and are written at most once a frame, in one transaction. Killing the
/// process loses at most the last frame and never corrupts the file.
/// </summary>
public sealed class Preferences : IDisposable
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> changed = [];
    readonly Dictionary<string, Func<string>> unwritten = [];
    readonly SqliteConnection? store;
    double pausedUntil;
    bool wiped;

    const int Corrupt = 11,
        NoDatabase = 26; // These are SQLite's result codes.

    /// <param name="file">The database file. Null keeps everything in memory.</param>
    internal Preferences(string? file)
    {
        if (file == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        try
        {
            store = Open(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            changed.UnionWith(values.Keys); // The readable values are copied to the new database.
            string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            Log.Error($"{file}: damaged, set aside as {aside}; {values.Count} values could be read", e);
            foreach (string part in (string[])["", "-wal", "-shm"])
                if (File.Exists(file + part))
                    File.Move(file + part, aside + part);
            store = Open(file);
        }
    }

    /// <summary>Opens the database, loads all values into memory and checks its integrity.</summary>
    SqliteConnection Open(string file)
    {
        var opened = new SqliteConnection($"Data Source={file};Pooling=False");
        try
        {
            opened.Open();
            // With a write-ahead log and normal syncing, a killed process loses nothing and a power cut at most the last seconds.
            Run(
                opened,
                "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA secure_delete = ON; CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID"
            );
            using var all = Command(opened, "SELECT key, value FROM preference");
            using (var rows = all.ExecuteReader())
                while (rows.Read())
                    if (!rows.IsDBNull(0) && !rows.IsDBNull(1))
                        values[rows.GetString(0)] = rows.GetString(1); // Corrupt pages can return nulls.
            using var check = Command(opened, "PRAGMA quick_check(1)");
            string health = (string)check.ExecuteScalar()!;
            return health == "ok" ? opened : throw new SqliteException(health, Corrupt);
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    /// <summary>Whether writes are ignored. It is set after a wipe, so that late writers cannot bring old values back.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>The number of calls to <see cref="DeleteAll"/>. Caches compare it to notice that they are stale.</summary>
    public int Wipes { get; private set; }

    public bool Has(string key) => Find(key) != null;

    public IReadOnlyCollection<string> Keys
    {
        get
        {
            WriteTexts();
            return values.Keys;
        }
    }

    public string GetText(string key, string otherwise = "") => Find(key) ?? otherwise;

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float v) ? v : otherwise;

    string? Find(string key)
    {
        if (unwritten.TryGetValue(key, out var write))
            Set(key, write());
        return values.GetValueOrDefault(key);
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    /// <summary>
    /// Sets a value lazily, for large records that change often in one frame. The callback runs once, when the value is read or flushed.
    /// </summary>
    public void Set(string key, Func<string> write)
    {
        if (!IsFrozen)
            unwritten[key] = write;
    }

    public void Set(string key, string value)
    {
        unwritten.Remove(key);
        if (IsFrozen || values.TryGetValue(key, out var old) && old == value)
            return;
        values[key] = value;
        changed.Add(key);
    }

    void WriteTexts()
    {
        foreach (string key in unwritten.Keys.ToArray())
            Find(key);
    }

    public void Delete(string key)
    {
        unwritten.Remove(key);
        if (!IsFrozen && values.Remove(key))
            changed.Add(key);
    }

    public void DeleteAll()
    {
        if (IsFrozen)
            return;
        unwritten.Clear();
        values.Clear();
        changed.Clear();
        wiped = true;
        Wipes++;
    }

    /// <summary>Flushes the frame's changes, unless a failed write has paused flushing.</summary>
    internal void Step()
    {
        if (Engine.Clock.Real >= pausedUntil)
            Flush();
    }

    /// <summary>Writes the pending changes. If that fails, as on a full disk, they stay pending and a later frame retries.</summary>
    public void Flush()
    {
        if (unwritten.Count > 0)
            WriteTexts();
        if (changed.Count == 0 && !wiped)
            return;
        try
        {
            if (store != null)
                Write(store);
        }
        catch (SqliteException e)
        {
            pausedUntil = Engine.Clock.Real + 10;
            Log.Error("Preferences cannot be written", e);
            return;
        }
        changed.Clear();
        wiped = false;
    }

    void Write(SqliteConnection store)
    {
        using var all = store.BeginTransaction();
        if (wiped)
            Run(store, "DELETE FROM preference");
        using var write = Command(store, "INSERT INTO preference VALUES ($key, $value) ON CONFLICT DO UPDATE SET value = $value");
        using var delete = Command(store, "DELETE FROM preference WHERE key = $key");
        var key = write.Parameters.Add("$key", SqliteType.Text);
        var value = write.Parameters.Add("$value", SqliteType.Text);
        var gone = delete.Parameters.Add("$key", SqliteType.Text);
        foreach (var name in changed)
        {
            if (!values.TryGetValue(name, out var text))
            {
                gone.Value = name;
                delete.ExecuteNonQuery();
                continue;
            }
            key.Value = name;
            value.Value = text;
            write.ExecuteNonQuery();
        }
        all.Commit();
    }

    /// <summary>Copies the database to another file, for use before a wipe.</summary>
    public void Backup(string file)
    {
        if (store == null)
            return;
        Flush();
        using var copy = new SqliteConnection($"Data Source={file};Pooling=False");
        copy.Open();
        store.BackupDatabase(copy);
    }

    public void Dispose()
    {
        Flush();
        store?.Dispose();
    }

    static void Run(SqliteConnection store, string text)
    {
        using var command = Command(store, text); // An undisposed command would keep the file open.
        command.ExecuteNonQuery();
    }

    static SqliteCommand Command(SqliteConnection store, string text)
    {
        var command = store.CreateCommand();
        command.CommandText = text;
        return command;
    }
}
