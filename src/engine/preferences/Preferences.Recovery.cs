using Microsoft.Data.Sqlite;

namespace Pelvane;

/// <summary>What damage to the stored values has cost the player, from the least to the most.</summary>
public enum PreferenceDamage
{
    None,

    /// <summary>The last good copy has taken the place of what was damaged.</summary>
    Restored,

    /// <summary>There was no good copy, so something is lost.</summary>
    Reset,
}

// This part keeps a copy of the database from the last good run, and falls back on it for a damaged file or a damaged value.

partial class Preferences
{
    /// <summary>
    /// The good copy as it was at the start, because values are found damaged only when they are first read. Another thread reads it, since
    /// hardly any start needs it.
    /// </summary>
    Task<Dictionary<string, string>> lastGood = Task.FromResult(new Dictionary<string, string>());
    const string GoodSuffix = ".good";
    readonly string? goodFile;
    bool keepsGoodCopy;

    /// <summary>The worst damage that the player has not been told of yet.</summary>
    public PreferenceDamage Damage { get; private set; }

    public void AcknowledgeDamage() => Damage = PreferenceDamage.None;

    /// <summary>Returns a value from the last good copy, or null.</summary>
    public string? LastGood(string key) => lastGood.Result.GetValueOrDefault(key);

    /// <summary>Replaces a damaged value, or deletes it when there is no replacement. The damaged text stays under "KEY.damaged".</summary>
    public void Repair(string key, string? replacement)
    {
        Set(key + ".damaged", GetText(key));
        if (replacement == null)
            Delete(key);
        else
            Set(key, replacement);
        Note(replacement == null ? PreferenceDamage.Reset : PreferenceDamage.Restored);
    }

    /// <summary>Marks this run as good: the database is copied now, and again when the program ends.</summary>
    public void KeepGoodCopy()
    {
        keepsGoodCopy = true;
        lastGood.Wait(); // The file must have been read before it is replaced.
        if (goodFile != null)
            TryWithGoodCopy(() => Backup(goodFile));
    }

    void Note(PreferenceDamage damage) => Damage = damage > Damage ? damage : Damage;

    PreferenceDatabase OpenOrRecover(string file)
    {
        if (File.Exists(goodFile))
            lastGood = Task.Run(ReadGoodCopy);
        // SQLite would begin a new database for a file that is gone or was cut down to nothing. A wipe leaves no good copy.
        bool isLost = new FileInfo(file) is not { Exists: true, Length: > 0 } && lastGood.Result.Count > 0;
        try
        {
            return isLost ? Recover(file, "it is missing or empty") : new(file, values);
        }
        catch (SqliteException e) when (PreferenceDatabase.IsDamage(e))
        {
            return Recover(file, e.Message);
        }
    }

    /// <summary>Sets the damaged file aside and starts a new one, with the good copy or else with what could be read.</summary>
    PreferenceDatabase Recover(string file, string why)
    {
        string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        var good = lastGood.Result;
        Log.Error($"{file}: damaged ({why}), set aside as {aside}; {values.Count} values could be read, the good copy has {good.Count}");
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part))
                File.Move(file + part, aside + part, overwrite: true);

        // The copy is taken whole, because values of two ages could hold a refit without its price.
        if (good.Count > 0)
            values.Clear();
        foreach (var (key, value) in good)
            values[key] = value;
        Note(good.Count > 0 ? PreferenceDamage.Restored : PreferenceDamage.Reset);
        var fresh = new PreferenceDatabase(file, []);
        fresh.Write(values.Keys, values, deletesAllFirst: false);
        return fresh;
    }

    /// <summary>Returns the good copy's values, or none when it is damaged itself.</summary>
    Dictionary<string, string> ReadGoodCopy()
    {
        Dictionary<string, string> read = [];
        bool isWhole = TryWithGoodCopy(() => new PreferenceDatabase(goodFile!, read).Dispose());
        return isWhole ? read : [];
    }

    /// <summary>After a wipe, damage must not bring back the previous player's values.</summary>
    void ForgetGoodCopy()
    {
        lastGood.Wait();
        lastGood = Task.FromResult(new Dictionary<string, string>());
        if (goodFile != null)
            TryWithGoodCopy(() => File.Delete(goodFile));
    }

    /// <summary>The game can go on without its good copy, so trouble with it is only logged.</summary>
    bool TryWithGoodCopy(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{goodFile}: {e.Message}");
            return false;
        }
    }
}
