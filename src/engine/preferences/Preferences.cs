using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane;

/// <summary>
/// Small values under text keys. A change holds at once in memory and is written at most once a frame, in one transaction:
/// killing the program loses at most the last frame and never the file.
/// </summary>
public sealed class Preferences : IDisposable
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> changed = [];
    readonly SqliteConnection? store;
    bool wiped;

    /// <param name="file">Null keeps everything in memory.</param>
    internal Preferences(string? file)
    {
        if (file == null) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        store = OpenOrSetAside(file);
        using var read = Command("SELECT key, value FROM preference");
        using var rows = read.ExecuteReader();
        while (rows.Read()) values[rows.GetString(0)] = rows.GetString(1);
    }

    /// <summary>While true, nothing is written any more: after a wipe, late writers must not bring old values back.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>Counts <see cref="DeleteAll"/>: who keeps values of its own sees that they are out of date.</summary>
    public int Wipes { get; private set; }

    public bool Has(string key) => values.ContainsKey(key);
    public IReadOnlyCollection<string> Keys => values.Keys;

    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);
    public int GetInt(string key, int otherwise = 0) => int.TryParse(values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int v) ? v : otherwise;
    public float GetFloat(string key, float otherwise = 0) => float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float v) ? v : otherwise;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));
    public void Set(string key, string value)
    {
        if (IsFrozen || values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed.Add(key);
    }

    public void Delete(string key)
    {
        if (!IsFrozen && values.Remove(key)) changed.Add(key);
    }

    public void DeleteAll()
    {
        if (IsFrozen) return;
        values.Clear();
        changed.Clear();
        wiped = true;
        Wipes++;
    }

    public void Flush()
    {
        if (changed.Count == 0 && !wiped) return;
        if (store != null)
        {
            using var all = store.BeginTransaction();
            if (wiped) { using var wipe = Command("DELETE FROM preference"); wipe.ExecuteNonQuery(); }
            using var write = Command("INSERT INTO preference VALUES ($key, $value) ON CONFLICT DO UPDATE SET value = $value");
            using var delete = Command("DELETE FROM preference WHERE key = $key");
            var (key, value, gone) = (write.Parameters.Add("$key", SqliteType.Text), write.Parameters.Add("$value", SqliteType.Text), delete.Parameters.Add("$key", SqliteType.Text));
            foreach (var name in changed)
            {
                if (!values.TryGetValue(name, out var text)) { gone.Value = name; delete.ExecuteNonQuery(); continue; }
                (key.Value, value.Value) = (name, text);
                write.ExecuteNonQuery();
            }
            all.Commit();
        }
        changed.Clear();
        wiped = false;
    }

    /// <summary>A copy of the whole store beside it, before something wipes it.</summary>
    public void Backup(string file)
    {
        if (store == null) return;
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

    SqliteCommand Command(string text)
    {
        var command = store!.CreateCommand();
        command.CommandText = text;
        return command;
    }

    static SqliteConnection OpenOrSetAside(string file)
    {
        try { return Open(file); }
        catch (SqliteException e)
        {
            string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            Log.Error($"{file}: cannot be read, set aside as {aside}", e);
            File.Move(file, aside);
            return Open(file);
        }
    }

    static SqliteConnection Open(string file)
    {
        var opened = new SqliteConnection($"Data Source={file};Pooling=False");
        try
        {
            opened.Open();
            using var setUp = opened.CreateCommand();
            // Written ahead and not synchronised each time: a killed process loses nothing, a power cut at most the last seconds.
            setUp.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID; PRAGMA quick_check";
            setUp.ExecuteNonQuery();
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }
}
