using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>
/// The server's SQLite database: one file, one connection, one lock. Interpolated values become SQL parameters, never SQL text:
/// <c>Execute($"DELETE FROM session WHERE userid = {userid}")</c>.
/// </summary>
internal sealed class Database : IDisposable
{
    readonly Lock gate = new();
    readonly SqliteConnection connection;
    bool isInTransaction;

    public Database(string file, Action<string> log)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        try
        {
            connection = Open(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            log($"{file}: {e.Message} Set aside as {aside}");
            foreach (string part in new[] { "", "-wal", "-shm" })
                if (File.Exists(file + part))
                    File.Move(file + part, aside + part);
            connection = Open(file);
        }
    }

    public int Execute(FormattableString sql)
    {
        lock (gate)
        {
            using var command = Command(sql);
            return command.ExecuteNonQuery();
        }
    }

    public List<T> List<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        lock (gate)
        {
            using var command = Command(sql);
            using var rows = command.ExecuteReader();
            var all = new List<T>();
            while (rows.Read())
                all.Add(read(rows));
            return all;
        }
    }

    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> read) => List(sql, read).FirstOrDefault();

    /// <summary>
    /// Runs the work in a transaction, which an exception rolls back. Other threads wait until it ends; a nested call joins it.
    /// </summary>
    public T InTransaction<T>(Func<T> work)
    {
        lock (gate)
        {
            if (isInTransaction)
                return work();
            using var transaction = connection.BeginTransaction(deferred: false);
            isInTransaction = true;
            try
            {
                var result = work();
                transaction.Commit();
                return result;
            }
            finally
            {
                isInTransaction = false;
            }
        }
    }

    /// <inheritdoc cref="InTransaction{T}"/>
    public void InTransaction(Action work) =>
        InTransaction(() =>
        {
            work();
            return true;
        });

    /// <summary>
    /// Brings a feature's tables up to date. The migrations are SQL scripts, numbered from 1 by their position. Each runs once per
    /// database, in one transaction with the feature's new version number. Append new ones; never edit or reorder released ones.
    /// </summary>
    public void Migrate(string feature, IReadOnlyList<string> migrations)
    {
        Execute($"CREATE TABLE IF NOT EXISTS schema_version (feature TEXT PRIMARY KEY, version INTEGER NOT NULL)");
        int current = First($"SELECT version FROM schema_version WHERE feature = {feature}", static row => row.GetInt32(0));
        if (current > migrations.Count)
            throw new InvalidOperationException(
                $"{connection.DataSource}: a newer server left \"{feature}\" at version {current}; this one knows only {migrations.Count}."
            );
        for (int version = current + 1; version <= migrations.Count; version++)
            ApplyMigration(feature, version, migrations[version - 1]);
    }

    void ApplyMigration(string feature, int version, string script)
    {
        try
        {
            InTransaction(() =>
            {
                using var command = connection.CreateCommand();
                command.CommandText = script;
                command.ExecuteNonQuery();
                Execute($"INSERT OR REPLACE INTO schema_version (feature, version) VALUES ({feature}, {version})");
            });
        }
        catch (SqliteException e)
        {
            throw new InvalidOperationException($"{connection.DataSource}: migration {version} of \"{feature}\" failed. {e.Message}", e);
        }
    }

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }

    SqliteCommand Command(FormattableString sql)
    {
        var command = connection.CreateCommand();
        var names = new object[sql.ArgumentCount];
        for (int i = 0; i < names.Length; i++)
        {
            names[i] = "$" + i.ToString(CultureInfo.InvariantCulture);
            command.Parameters.AddWithValue((string)names[i], sql.GetArgument(i) ?? DBNull.Value);
        }
        command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
        return command;
    }

    const int Corrupt = 11,
        NoDatabase = 26;

    static SqliteConnection Open(string file)
    {
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ConnectionString);
        try
        {
            opened.Open();
            using var setUp = opened.CreateCommand();
            setUp.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL";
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
