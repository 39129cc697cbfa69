/*
 * Damages the database file while the server is down and checks what the next start makes of it. A
 * sound backup must bring the accounts back. Without one, a server that may not start empty has to
 * stay unready instead of offering a fresh database to its players.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

public class RecoveryTests
{
    static void Damage(TestServer server, string how)
    {
        string file = Path.Combine(server.Data, "players.db");
        byte[] bytes = File.ReadAllBytes(file);
        switch (how)
        {
            case "halved":
                File.WriteAllBytes(file, bytes[..(bytes.Length / 2)]);
                break;
            case "overwritten after the first page":
                // The first 4096 bytes stay, so the file still begins like a database and the
                // damage shows only further in.
                bytes.AsSpan(4096).Fill(0x55);
                File.WriteAllBytes(file, bytes);
                break;
            case "emptied":
                File.WriteAllBytes(file, []);
                break;
            // Any other word deletes the file, so a misspelt case would pass as "deleted".
            default:
                File.Delete(file);
                break;
        }
    }

    [Theory]
    [InlineData("halved"), InlineData("overwritten after the first page"), InlineData("emptied"), InlineData("deleted")]
    public async Task ADamagedDatabaseComesBackFromItsBackup(string how)
    {
        await using var server = new TestServer();
        await server.Player("first").LogIn();
        await server.Player("second").LogIn();
        // This restart leaves a backup with both players before the next one does the damage.
        await server.Restart();
        await server.Restart(() => Damage(server, how));

        var account = (await server.Player("second").LogIn())["data"]!;
        // An empty database would register the device anew, so number 2 without a registration can
        // only come from the backup.
        Assert.Equal((2, false), ((int)account["userid"]!, (bool)account["register"]!));
        Assert.Contains("players.db.backup-1", server.Log);
    }

    [Fact]
    public async Task AServerForSeveralPlayersNeverStartsEmptyInPlaceOfADamagedDatabase()
    {
        await using var server = new TestServer();
        await server.Player().LogIn();
        string copy = server.Data + "-copy";
        await server.Restart(() =>
        {
            Damage(server, "halved");
            Array.ForEach(Directory.GetFiles(server.Data, "players.db.backup-*"), File.Delete);
            Directory.Move(server.Data, copy);
        });

        // The second start shows that the first failed one leaves nothing behind that would pass
        // for a sound database.
        for (int start = 0; start < 2; start++)
        {
            await using var shared = GameServer.Start(server.Options with { Data = copy, MayStartEmpty = false });
            Assert.False(await shared.IsReady());
        }
        Assert.Contains("no sound backup", server.Log);
    }
}
