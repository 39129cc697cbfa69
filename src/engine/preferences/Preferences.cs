using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane;

/// <summary>
/// A key-value store on SQLite. Changes apply in memory at once and are written at most once a frame, in one transaction. Killing the
/// process loses at most the last frame and never corrupts the file.
/// </summary>
public sealed partial class Preferences : IDisposable
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> changed = [];
    readonly HashSet<string> keysRead = [];
    readonly Dictionary<string, Func<string>> unwritten = [];
    readonly PreferenceDatabase? store;
    double pausedUntil;
    bool wiped;

    /// <param name="file">The database file. Null keeps everything in memory.</param>
    internal Preferences(string? file)
    {
        if (file == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        goodFile = file + GoodSuffix;
        store = OpenOrRecover(file);
    }

    /// <summary>Opens an empty database in memory. The library's first use is slow, so a program can do it beside other work.</summary>
    public static void PreloadLibrary()
    {
        using var database = new PreferenceDatabase(":memory:", []);
    }

    /// <summary>Whether the last attempt to write has failed, as on a full disk.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>Every key that has been asked for in this run, whether or not it has a value.</summary>
    public IReadOnlyCollection<string> KeysRead => keysRead;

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

    string? Find(string key)
    {
        keysRead.Add(key);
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
        ForgetGoodCopy();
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
            store?.Write(changed, values, deletesAllFirst: wiped);
        }
        catch (SqliteException e)
        {
            IsFailing = true;
            pausedUntil = Engine.Clock.Real + 10;
            Log.Error("Preferences cannot be written", e);
            return;
        }
        changed.Clear();
        wiped = false;
        IsFailing = false;
    }

    /// <summary>Copies the database to another file.</summary>
    public void Backup(string file)
    {
        if (store == null)
            return;
        Flush();
        store.CopyTo(file);
    }

    /// <summary>Writes the values that pass the filter to another file.</summary>
    public void Export(string file, Func<string, bool> isWanted)
    {
        if (store == null)
            return;
        WriteTexts();
        PreferenceDatabase.Create(file, values.Where(pair => isWanted(pair.Value)).ToDictionary());
    }

    public void Dispose()
    {
        Flush();
        if (keepsGoodCopy)
            KeepGoodCopy();
        keepsGoodCopy = false;
        lastGood.Wait();
        store?.Dispose();
    }
}
