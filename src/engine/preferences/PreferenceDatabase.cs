using Microsoft.Data.Sqlite;

namespace Pelvane;

/// <summary>One SQLite file of keys and values.</summary>
sealed class PreferenceDatabase : IDisposable
{
    // These are SQLite's result codes, and the extended code for a file that ends before its last page.
    const int Corrupt = 11,
        NoDatabase = 26,
        ShortRead = 522;

    /// <summary>
    /// How long a command waits for another program, such as a backup, to unlock the file. A write during play is short of time, because it
    /// holds up the frame and is tried again anyway.
    /// </summary>
    const int SecondsToOpen = 5,
        SecondsToWrite = 1;

    readonly SqliteConnection connection;

    /// <summary>Opens or creates the file, loads its values and checks its integrity.</summary>
    /// <param name="values">Receives the values. When the file is damaged, it keeps those that could be read.</param>
    public PreferenceDatabase(string file, Dictionary<string, string> values)
    {
        connection = Connect(file);
        try
        {
            // With a write-ahead log and normal syncing, a killed process loses nothing and a power cut at most the last seconds.
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            Run("CREATE TABLE IF NOT EXISTS preference (key TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID");
            using var all = Command("SELECT key, value FROM preference");
            using (var rows = all.ExecuteReader())
                while (rows.Read())
                    if (!rows.IsDBNull(0) && !rows.IsDBNull(1))
                        values[rows.GetString(0)] = rows.GetString(1); // Corrupt pages can return nulls.
            using var check = Command("PRAGMA quick_check(1)");
            if ((string)check.ExecuteScalar()! is var health and not "ok")
                throw new SqliteException(health, Corrupt);
            connection.DefaultTimeout = SecondsToWrite;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Whether an error means a damaged file, as opposed to a full or read-only disk.</summary>
    public static bool IsDamage(SqliteException e) =>
        e is { SqliteErrorCode: Corrupt or NoDatabase } or { SqliteExtendedErrorCode: ShortRead };

    /// <summary>Writes the changed keys in one transaction. A key that has no value is deleted.</summary>
    public void Write(IEnumerable<string> changed, Dictionary<string, string> values, bool deletesAllFirst)
    {
        using var all = connection.BeginTransaction();
        if (deletesAllFirst)
            Run("DELETE FROM preference");
        using var write = Command("INSERT INTO preference VALUES ($key, $value) ON CONFLICT DO UPDATE SET value = $value");
        using var delete = Command("DELETE FROM preference WHERE key = $key");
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

    /// <summary>Replaces a file with a copy of the database. When that fails, the file stays as it was.</summary>
    public void CopyTo(string file)
    {
        string unfinished = file + ".new";
        File.Delete(unfinished);
        using (var copy = Connect(unfinished))
            connection.BackupDatabase(copy);
        File.Move(unfinished, file, overwrite: true);
    }

    /// <summary>Replaces a file with a new database of the given values. Unlike a copy, it holds no trace of deleted ones.</summary>
    public static void Create(string file, Dictionary<string, string> values)
    {
        string unfinished = file + ".new";
        File.Delete(unfinished);
        using (var made = new PreferenceDatabase(unfinished, []))
            made.Write(values.Keys, values, deletesAllFirst: false);
        File.Move(unfinished, file, overwrite: true);
    }

    public void Dispose() => connection.Dispose();

    static SqliteConnection Connect(string file)
    {
        var address = new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Pooling = false,
            DefaultTimeout = SecondsToOpen,
        };
        var opened = new SqliteConnection(address.ConnectionString);
        opened.Open();
        return opened;
    }

    void Run(string text)
    {
        using var command = Command(text); // An undisposed command would keep the file open.
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string text)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        return command;
    }
}
