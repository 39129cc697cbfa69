using System.Data;
using System.Globalization;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Pelvane.Server;

/// <summary>
/// The server's SQLite database: one file, one connection, one lock. Interpolated values become SQL parameters, never SQL text:
/// <c>Execute($"DELETE FROM session WHERE userid = {userid}")</c>.
/// </summary>
internal sealed class Database : IDisposable
{
    static readonly TimeSpan firstBackup = TimeSpan.FromMinutes(5),
        backupInterval = TimeSpan.FromHours(6);

    readonly Lock gate = new();
    readonly DatabaseFile file;
    readonly SqliteConnection connection;
    readonly Timer backupTimer;
    bool isInTransaction;

    /// <param name="mayStartEmpty">Whether a damaged file without a sound backup is replaced by an empty database.</param>
    public Database(string path, Action<string> log, bool mayStartEmpty = true)
    {
        file = new(path, log);
        connection = file.Open(mayStartEmpty);
        backupTimer = new(_ => BackUp(), null, firstBackup, backupInterval);
    }

    /// <summary>Raised before each backup, for features to delete what has become useless with time.</summary>
    public event Action? Cleaning;

    /// <summary>Replaces all backups by a new one, so that deleted rows do not live on in them. Call it outside a transaction.</summary>
    public void ReplaceBackups()
    {
        Checkpoint();
        file.ReplaceBackups();
    }

    void BackUp()
    {
        try
        {
            InTransaction(() => Cleaning?.Invoke());
            Checkpoint();
        }
        catch (SqliteException e)
        {
            file.Log($"The database could not be cleaned: {e.Message}");
        }
        file.BackUp();
    }

    public int Execute(FormattableString sql) =>
        InTransaction(() =>
        {
            using var command = Command(sql);
            return command.ExecuteNonQuery();
        });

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
            Run("BEGIN IMMEDIATE");
            isInTransaction = true;
            try
            {
                var result = work();
                Run("COMMIT");
                return result;
            }
            catch
            {
                // SQLite has rolled back by itself after some errors, and then refuses this.
                raw.sqlite3_exec(connection.Handle, "ROLLBACK");
                throw;
            }
            finally
            {
                isInTransaction = false;
            }
        }
    }

    void Run(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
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
                Run(script);
                Execute($"INSERT OR REPLACE INTO schema_version (feature, version) VALUES ({feature}, {version})");
            });
        }
        catch (SqliteException e)
        {
            throw new InvalidOperationException($"{connection.DataSource}: migration {version} of \"{feature}\" failed. {e.Message}", e);
        }
    }

    /// <summary>Deletes a player's rows from every table that has a column "userid", so that no feature can forget its own.</summary>
    public void DeleteRowsOf(int userid) =>
        InTransaction(() =>
        {
            var tables = List(
                $"SELECT t.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' AND c.name = 'userid'",
                static row => row.GetString(0)
            );
            foreach (string table in tables)
                Execute(FormattableStringFactory.Create($"DELETE FROM \"{table}\" WHERE userid = {{0}}", userid));
        });

    /// <summary>Deletes a player's oldest rows in a table.</summary>
    public void KeepLatest(int count, string table, int userid) =>
        Execute(
            FormattableStringFactory.Create(
                $"DELETE FROM {table} WHERE userid = {{0}} AND rowid NOT IN (SELECT rowid FROM {table} WHERE userid = {{0}} ORDER BY rowid DESC LIMIT {{1}})",
                userid,
                count
            )
        );

    /// <summary>Empties the write-ahead log, which still holds deleted rows.</summary>
    public void Checkpoint()
    {
        lock (gate)
            Run("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    public void Dispose()
    {
        using (var ended = new ManualResetEvent(false))
            if (backupTimer.Dispose(ended))
                ended.WaitOne();
        BackUp();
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
}
