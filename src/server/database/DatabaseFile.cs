using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>Opens the SQLite file, keeps rolling backups beside it, and restores the newest sound one when the file is damaged.</summary>
internal sealed class DatabaseFile(string file, Action<string> log)
{
    const int BackupCount = 3;

    const int SqliteCorrupt = 11,
        SqliteNotADatabase = 26;

    /// <summary>The backups' paths, newest first.</summary>
    readonly string[] backups = [.. Enumerable.Range(1, BackupCount).Select(number => $"{file}.backup-{number}")];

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
                BackUp(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Writes a new backup and drops the oldest. A failure is only logged, since the server works without backups.</summary>
    public void BackUp(SqliteConnection connection)
    {
        string unfinished = file + ".backup-part";
        try
        {
            File.Delete(unfinished);
            using var command = connection.CreateCommand();
            command.CommandText = "VACUUM INTO $file";
            command.Parameters.AddWithValue("$file", unfinished);
            command.ExecuteNonQuery();
            for (int i = backups.Length - 1; i > 0; i--)
                if (File.Exists(backups[i - 1]))
                    File.Move(backups[i - 1], backups[i], overwrite: true);
            File.Move(unfinished, backups[0], overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"{file} could not be backed up: {e.Message}");
        }
    }

    public void DeleteBackups() => Array.ForEach(backups, File.Delete);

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
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ConnectionString);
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
