/*
 * Checks how the server gets on with others that touch its data folder: a program that locks the
 * database, and whatever hinders a backup. Checks inside Restart run while the server is stopped,
 * when the backup of a clean stop must already be there.
 */
using Microsoft.Data.Sqlite;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>The database shares its file with other programs.</summary>
public class SharedFileTests
{
    [Fact]
    public async Task A_request_waits_for_another_program_that_has_locked_the_database()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        // Without pooling, the connection lets go of the file as soon as it is disposed.
        using var other = new SqliteConnection($"Data Source={Path.Combine(server.Data, "players.db")};Pooling=False");
        other.Open();
        // This takes the write lock at once, before anything is written.
        using var transaction = other.BeginTransaction();
        var write = player.Code("/v2/client/littlebeeshow");
        // The delay has to finish first: the request is still waiting after 200 milliseconds and
        // has not failed.
        Assert.NotSame(write, await Task.WhenAny(write, Task.Delay(200)));
        transaction.Commit();
        Assert.Equal(0, await write);
    }

    [Fact]
    public async Task A_clean_stop_writes_a_backup_unless_nothing_has_changed()
    {
        await using var server = new TestServer();
        string Backup(int number) => Path.Combine(server.Data, $"players.db.backup-{number}");
        await server.Player().LogIn();
        await server.Restart(() => Assert.True(File.Exists(Backup(1))));
        await server.Player().Get("/v2/servertime");
        await server.Restart(() => Assert.False(File.Exists(Backup(2))));

        File.SetLastWriteTimeUtc(Backup(1), DateTime.UtcNow.AddYears(1)); // It was made while the clock was ahead.
        // Judged by file dates alone, the backup from next year would seem newer than this login,
        // and the change would get no backup.
        await server.Player("b").LogIn();
        await server.Restart(() => Assert.True(File.Exists(Backup(2))));
    }

    [Fact]
    public async Task A_backup_that_cannot_be_written_leaves_the_old_ones()
    {
        await using var server = new TestServer();
        Player leaving = server.Player("a"),
            staying = server.Player("b");
        await leaving.LogIn();
        await server.Restart();
        // A folder in the place of the unfinished backup makes writing it fail, but the account
        // must still be deleted.
        string blocked = Path.Combine(server.Data, "players.db.backup-part");
        Directory.CreateDirectory(blocked);
        Assert.Equal(0, await leaving.Code("/v2/account/destroy"));
        Assert.True(File.Exists(Path.Combine(server.Data, "players.db.backup-1")));
        Assert.Contains("could not be backed up", server.Log);
        Directory.Delete(blocked);
        await staying.LogIn();
        Assert.Equal(0, await staying.Code("/v2/account/destroy"));
        // One backup is left, with neither an older one nor an unfinished part beside it.
        Assert.Single(Directory.GetFiles(server.Data, "*backup*"));
    }
}
