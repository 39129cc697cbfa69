using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>Opens the SQLite file, keeps rolling backups beside it, and restores the newest sound one when the file is damaged.</summary>
internal sealed class DatabaseFile(string file, Action<string> log)
{
    const int BackupCount = 3;

    const int SqliteCorrupt = 11,
        SqliteNotADatabase = 26;

    /// <summary>How long a statement waits for another program that has locked the database. A game waits six seconds for a response.</summary>
    const int BusySeconds = 4;

    readonly Lock backupGate = new();

    /// <summary>The backups' paths, newest first.</summary>
    readonly string[] backups = [.. Enumerable.Range(1, BackupCount).Select(number => $"{file}.backup-{number}")];

    public Action<string> Log => log;

    /// <summary>
    /// Whether the database was written to since its newest backup, which has the time of the file that it was made of. The times need not
    /// be in order, because the clock may have been ahead.
    /// </summary>
    bool DiffersFromBackups => File.GetLastWriteTimeUtc(file) != File.GetLastWriteTimeUtc(backups[0]);

    /// <param name="mayStartEmpty">Whether a damaged file without a sound backup is replaced by an empty database.</param>
    public SqliteConnection Open(bool mayStartEmpty)
    {
        PrivateFolder.Create(Path.GetDirectoryName(Path.GetFullPath(file))!);
        bool isNew = !File.Exists(file) && !backups.Any(File.Exists);
        if (!isNew && !IsSound(file))
            Recover(mayStartEmpty);
        var connection = Connect(file);
        try
        {
            Run(connection, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA secure_delete = ON");
            if (!isNew)
                BackUp();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Writes a new backup and drops the oldest, unless nothing has changed since the newest one.</summary>
    public void BackUp()
    {
        lock (backupGate)
            if (DiffersFromBackups)
                TryBackUp();
    }

    /// <summary>The old backups stay when the new one cannot be written. They then go one by one with the next ones.</summary>
    public void ReplaceBackups()
    {
        lock (backupGate)
            if (TryBackUp())
                Array.ForEach(backups[1..], File.Delete);
    }

    /// <summary>
    /// A failure is only logged, since the server works without backups. The copy is made by a connection of its own, so that players need
    /// not wait for it.
    /// </summary>
    bool TryBackUp()
    {
        string unfinished = file + ".backup-part";
        try
        {
            File.Delete(unfinished);
            var written = File.GetLastWriteTimeUtc(file);
            using (var connection = Connect(file))
            using (var command = connection.CreateCommand())
            {
                command.CommandText = "VACUUM INTO $file";
                command.Parameters.AddWithValue("$file", unfinished);
                command.ExecuteNonQuery();
            }
            File.SetLastWriteTimeUtc(unfinished, written);
            for (int i = backups.Length - 1; i > 0; i--)
                if (File.Exists(backups[i - 1]))
                    File.Move(backups[i - 1], backups[i], overwrite: true);
            File.Move(unfinished, backups[0], overwrite: true);
            return true;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"{file} could not be backed up: {e.Message}");
            if (File.Exists(unfinished))
                File.Delete(unfinished);
            return false;
        }
    }

    void Recover(bool mayStartEmpty)
    {
        string? backup = Array.Find(backups, IsSound);
        if (backup == null && !mayStartEmpty)
            throw new DatabaseException($"{file} is damaged and has no sound backup. Restore it, or empty its folder to start anew.");
        string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        foreach (string suffix in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + suffix))
                File.Move(file + suffix, aside + suffix, overwrite: true);
        if (backup != null)
            File.Copy(backup, file);
        log($"{file} is damaged and was set aside as {aside}. The server goes on with {backup ?? "an empty database"}.");
    }

    static bool IsSound(string path)
    {
        // SQLite takes a file of no bytes for a valid empty database.
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
            return false;
        try
        {
            using var connection = Connect(path);
            return Run(connection, "PRAGMA quick_check(1)") is "ok";
        }
        catch (SqliteException e) when (e.SqliteErrorCode is SqliteCorrupt or SqliteNotADatabase)
        {
            return false;
        }
    }

    static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = BusySeconds,
            }.ConnectionString
        );
        connection.Open();
        return connection;
    }

    static object? Run(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}

/// <summary>The database cannot be used. The message tells the server's operator what to do.</summary>
internal sealed class DatabaseException(string message) : Exception(message);
