/*
 * Tests who can use and renew a session, and when it stops working. A thief is a Player with
 * another device id that copies the user id and session of a guest. Code 0 means accepted and 100
 * refused. Renew also depends on the device, while Anything accepts the copied session alone.
 */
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
        // Each login gives the owner a new session, and after three the copied one is refused.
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
        // One player calls every 30 days for 240 days and stays accepted, while the absent one
        // makes no call.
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
}
