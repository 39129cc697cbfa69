using Microsoft.Data.Sqlite;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>The database shares its file with other programs.</summary>
public class SharedFileTests
{
    const string Write = "/v2/client/littlebeeshow",
        Read = "/v2/client/getlittlebee";

    [Fact]
    public async Task While_another_program_locks_the_database_readers_are_served_and_writers_wait()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        using var other = new SqliteConnection($"Data Source={Path.Combine(server.Data, "players.db")};Pooling=False");
        other.Open();
        using var transaction = other.BeginTransaction();
        var write = player.Code(Write);
        for (int i = 0; i < 20; i++)
            Assert.Equal(0, await player.Code(Read));
        Assert.False(write.IsCompleted);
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
        string blocked = Path.Combine(server.Data, "players.db.backup-part");
        Directory.CreateDirectory(blocked);
        Assert.Equal(0, await leaving.Code("/v2/account/destroy"));
        Assert.True(File.Exists(Path.Combine(server.Data, "players.db.backup-1")));
        Assert.Contains("could not be backed up", server.Log);
        Directory.Delete(blocked);
        await staying.LogIn();
        Assert.Equal(0, await staying.Code("/v2/account/destroy"));
        Assert.Single(Directory.GetFiles(server.Data, "*backup*"));
    }
}
