/*
 * Runs SQL over one shared SQLite connection, one caller at a time. Execute, List and First turn
 * an interpolated string into a command with parameters, and Together wraps several such calls in
 * one transaction. They share one lock, which its holder may enter again, so work inside Together
 * can call the others on the same thread.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>
/// One SQLite file behind one connection. Values stand in the text as <c>{value}</c> and travel as parameters:
/// <c>Execute($"DELETE FROM session WHERE userid = {userid}")</c>.
/// </summary>
internal sealed class Database : IDisposable
{
    readonly Lock gate = new();
    readonly SqliteConnection connection;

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
            // The write-ahead log and its index move along with the main file, because SQLite
            // would otherwise find them beside the new, empty database.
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

    /// <summary>
    /// Reads all matching rows and returns the first. Without a row the result is the default of T,
    /// so 0 for an int.
    /// </summary>
    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> read) => List(sql, read).FirstOrDefault();

    /// <summary>All of the work holds, or none of it; nobody else reads or writes meanwhile.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (gate)
        {
            // Takes SQLite's write lock at once instead of at the first write. If the work throws,
            // disposal without a commit rolls everything back. Calls cannot be nested, as a
            // connection holds one transaction at a time.
            using var all = connection.BeginTransaction(deferred: false);
            var result = work();
            all.Commit();
            return result;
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
            // The first value becomes $0, the second $1, so "userid = {userid}" is sent as "userid
            // = $0" and the value never becomes part of the SQL.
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
            // Without pooling this closes the file, so that the constructor can move it.
            opened.Dispose();
            throw;
        }
    }
}
