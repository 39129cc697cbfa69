/*
 * Tests how the server ties a device to its account and a session to its owner, and how it starts
 * on damaged or unusable data. Most tests run a TestServer of their own and talk to it through
 * Player objects, whose LogIn stores the new session for later calls. An action given to Restart
 * inspects or changes the database file. The last test starts GameServer directly, because its
 * start has to fail.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

public class AccountTests
{
    [Fact]
    public async Task ADeviceKeepsItsAccount()
    {
        await using var server = new TestServer();
        var first = (await server.Player().LogIn())["data"]!;
        // The restart shows that the account is found again from the stored data and not from
        // memory.
        await server.Restart();
        var second = (await server.Player().LogIn())["data"]!;
        var other = (await server.Player("another device").LogIn())["data"]!;

        Assert.True((bool)first["register"]!);
        Assert.False((bool)second["register"]!);
        Assert.Equal((int)first["userid"]!, (int)second["userid"]!);
        Assert.NotEqual((int)first["userid"]!, (int)other["userid"]!);
        Assert.Equal([1, 2], first["supportgame"]!["supportgames"]!.AsArray().Select(static type => (int)type!));
    }

    [Fact]
    public async Task ManyFirstLoginsAtOnceMakeOneAccount()
    {
        await using var server = new TestServer();
        // All twenty logins come from the same device. If looking up and creating the account were
        // separate steps, several could register, so one user id and a single true register flag
        // are expected.
        var answers = await Task.WhenAll(Enumerable.Range(0, 20).Select(_ => server.Player().LogIn()));
        Assert.Single(answers.Select(static answer => (int)answer["data"]!["userid"]!).Distinct());
        Assert.Single(answers, static answer => (bool)answer["data"]!["register"]!);
    }

    [Fact]
    public async Task OnlyTheOwnerOfASessionIsLetIn()
    {
        await using var server = new TestServer();
        Player player = server.Player(),
            other = server.Player("another device");
        await other.LogIn();
        Assert.Equal(100, await player.Code("/v2/client/getlittlebee")); // The device has no account yet.

        await player.LogIn();
        string oldest = player.Session;
        Assert.Equal(0, await player.Code("/v2/client/getlittlebee"));
        player.Session = "";
        Assert.Equal(100, await player.Code("/v2/client/getlittlebee")); // The device id is no credential.

        player.Session = other.Session;
        Assert.Equal(100, await player.Code("/v2/client/getlittlebee"));

        // With these two logins the device has had three sessions. The one before the newest still
        // works, while the oldest is refused.
        await player.LogIn();
        string before = player.Session;
        await player.LogIn();
        player.Session = before;
        Assert.Equal(0, await player.Code("/v2/client/getlittlebee"));
        player.Session = oldest;
        Assert.Equal(100, await player.Code("/v2/client/getlittlebee"));
        // The session set here was just refused, so this shows that the server time is given
        // without a valid one.
        Assert.Equal(0, (int)(await player.Get("/v2/servertime"))["code"]!);
    }

    [Fact]
    public async Task TheDatabaseHoldsNothingThatOpensAnAccount()
    {
        await using var server = new TestServer();
        var player = server.Player("secret-device-id");
        await player.LogIn();
        await server.Restart(() =>
        {
            string file = File.ReadAllText(Path.Combine(server.Data, "players.db"));
            Assert.DoesNotContain("secret-device-id", file);
            Assert.DoesNotContain(player.Session, file);
        });
    }

    [Fact]
    public async Task ADamagedDatabaseIsSetAside()
    {
        await using var server = new TestServer();
        await server.Player().LogIn();
        await server.Restart(() =>
        {
            // Without the backups nothing can bring the account back, so the login below has to
            // register again.
            Array.ForEach(Directory.GetFiles(server.Data, "players.db.backup-*"), File.Delete);
            File.WriteAllText(Path.Combine(server.Data, "players.db"), new string('x', 5000));
        });
        Assert.True((bool)(await server.Player().LogIn())["data"]!["register"]!);
        Assert.Single(Directory.GetFiles(server.Data, "players.db.damaged-*"));
        Assert.Contains("players.db", server.Log);
    }

    [Fact]
    public async Task AServerThatCannotStartRefusesItsCallers()
    {
        // Data is a directory in the other tests. An existing file in its place makes the start
        // fail.
        string file = Path.GetTempFileName(),
            log = "";
        await using var server = GameServer.Start(new() { Data = file, Log = line => log += line });
        // The failed start shows as false and a log line naming the path, not as an exception from
        // Start.
        Assert.False(await server.IsReady());
        Assert.Contains(file, log);
        using var client = new HttpClient();
        await Assert.ThrowsAsync<HttpRequestException>(() => client.GetAsync(server.Address));
        File.Delete(file);
    }
}
