/*
 * Checks how Migrate brings a database up to date and how transactions nest. Each feature passes
 * its full list of scripts under its own name, and the database remembers how many of them have
 * run. A list may therefore only grow at its end. Notes reads the rows back, which shows which
 * scripts took effect.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

public sealed class MigrationTests : IDisposable
{
    /// <summary>
    /// The braces would break a script that was treated as a format string. Text and stars are read
    /// joined, so the row must come back as {}3.
    /// </summary>
    const string CreateNotes = "CREATE TABLE note (text TEXT); INSERT INTO note VALUES ('{}')",
        AddStars = "ALTER TABLE note ADD COLUMN stars INTEGER NOT NULL DEFAULT 3";

    readonly string folder = Directory.CreateTempSubdirectory("pelvane-database-").FullName;

    Database Open() => new(Path.Combine(folder, "players.db"), Assert.Fail);

    static List<string> Notes(Database database) => database.List($"SELECT text || stars FROM note", static row => row.GetString(0));

    [Fact]
    public void EachFeatureRunsOnlyItsNewMigrations()
    {
        using (var first = Open())
            first.Migrate("notes", [CreateNotes]);
        using var second = Open();
        // Creating the table a second time would fail, so only AddStars may run here, and nothing
        // on the next call.
        second.Migrate("notes", [CreateNotes, AddStars]);
        second.Migrate("notes", [CreateNotes, AddStars]);
        // Another name has a count of its own, so its first script still runs.
        second.Migrate("greeting", ["INSERT INTO note (text) VALUES ('hello')"]);
        Assert.Equal(["{}3", "hello3"], Notes(second));
    }

    [Fact]
    public void AFailedMigrationIsRolledBackAndCanRunAgain()
    {
        using var database = Open();
        // The column is added before the second statement fails. If it stayed, the retry below
        // would fail on a duplicate column.
        var error = Assert.Throws<InvalidOperationException>(() =>
            database.Migrate("notes", [CreateNotes, AddStars + "; DROP TABLE missing"])
        );
        Assert.Contains("migration 2 of \"notes\"", error.Message);
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Equal(["{}3"], Notes(database));
    }

    [Fact]
    public void AnOlderServerRefusesANewerDatabase()
    {
        using var database = Open();
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Throws<InvalidOperationException>(() => database.Migrate("notes", [CreateNotes]));
    }

    [Fact]
    public void ANestedTransactionIsRolledBackWithTheOuterOne()
    {
        using var database = Open();
        database.Migrate("notes", [CreateNotes, AddStars]);
        Assert.Throws<Refusal>(() =>
            database.InTransaction(() =>
            {
                // The inner transaction ends without an error, yet its deletion must not last once
                // the outer one throws.
                database.InTransaction(() => database.Execute($"DELETE FROM note"));
                throw new Refusal(ResultCode.InvalidParameter);
            })
        );
        Assert.Equal(["{}3"], Notes(database));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
