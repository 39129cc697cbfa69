namespace Pelvane.Tests;

public class SessionTests
{
    const string Renew = "/v2/account/verifylogin",
        Anything = "/v2/client/getlittlebee";

    static async Task<Player> Guest(TestServer server, string device = "a")
    {
        var player = server.Player(device);
        await player.LogIn();
        return player;
    }

    [Fact]
    public async Task A_stolen_session_can_be_neither_renewed_elsewhere_nor_outlive_the_owners_logins()
    {
        await using var server = new TestServer();
        var owner = await Guest(server);
        var thief = server.Player("thief");
        (thief.UserId, thief.Session) = (owner.UserId, owner.Session);
        Assert.Equal(100, await thief.Code(Renew));
        Assert.Equal(0, await thief.Code(Anything));
        for (int i = 0; i < 3; i++)
            await owner.LogIn();
        Assert.Equal(100, await thief.Code(Anything));
        Assert.Equal(0, await owner.Code(Renew));
    }

    [Fact]
    public async Task A_session_sleeps_after_months_without_use_until_its_own_device_renews_it()
    {
        await using var server = new TestServer();
        Player player = await Guest(server),
            absent = await Guest(server, "b");
        for (int month = 0; month < 8; month++)
        {
            server.Time.Advance(TimeSpan.FromDays(30));
            Assert.Equal(0, await player.Code(Anything));
        }
        var thief = server.Player("thief");
        (thief.UserId, thief.Session) = (absent.UserId, absent.Session);
        Assert.Equal(100, await thief.Code(Renew));
        Assert.Equal(100, await absent.Code(Anything));
        Assert.Equal(0, await absent.Code(Renew));
        Assert.Equal(0, await absent.Code(Anything));
    }

    /// <summary>The response to a login may get lost, so the old session ends only when the new one is used.</summary>
    [Fact]
    public async Task Leaving_an_account_ends_its_session_at_the_first_use_of_the_next_one()
    {
        await using var server = new TestServer();
        var old = await Guest(server);
        var next = server.Player("b");
        next.Session = old.Session;
        await next.LogIn();
        Assert.Equal(0, await old.Code(Anything));
        Assert.Equal(0, await next.Code(Anything));
        Assert.Equal(100, await old.Code(Anything));
    }

    [Fact]
    public async Task An_account_keeps_a_few_sessions_however_many_devices_log_in_to_it()
    {
        await using var server = new TestServer();
        var owner = await Guest(server);
        await server.Restart(() => server.Rows("UPDATE session SET device = '' RETURNING device")); // A session from before devices were known.
        string session = owner.Session;
        for (int i = 0; i < 50; i++)
        {
            var copy = server.Player($"device {i}");
            (copy.UserId, copy.Session) = (owner.UserId, session);
            Assert.Equal(0, await copy.Code(Renew));
        }
        Assert.InRange(int.Parse(server.Rows("SELECT COUNT(*) FROM session")[0]), 1, 21);
        Assert.Equal(0, await owner.Code(Anything));
    }
}
