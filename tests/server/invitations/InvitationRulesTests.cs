/*
 * Checks who counts as an invited friend and when the host may claim the reward for it. A host's
 * link is entered by players on other devices, who then report finished levels; the host claims a
 * target, which is a number of friends. Code 80301 answers a target not yet reached, 80303 an
 * entry or claim that is not allowed.
 */
namespace Pelvane.Tests;

public class InvitationRulesTests
{
    static async Task<Player> LogIn(TestServer server, string device)
    {
        var player = server.Player(device);
        await player.LogIn();
        return player;
    }

    static async Task<string> LinkOf(Player player) => (string)(await player.Post("/v2/share/link"))["data"]!["share_link"]!;

    /// <summary>
    /// The tests pass the whole link as the code, and the server accepts it in that form.
    /// </summary>
    static Task<int> Enter(Player player, string code) => player.Code("/v2/share/inputsharecode", ("sharecode", code));

    /// <summary>
    /// The id lets the server recognise a claim that is sent again, so repeating one succeeds
    /// without counting as a second.
    /// </summary>
    static Task<int> Claim(Player player, int target, string id) =>
        player.Code("/v2/share/complete", ("sharetarget", $"{target}"), ("claimid", id));

    [Fact]
    public async Task AFriendCountsOnceAndOnlyFromTheTargetLevel()
    {
        await using var server = new TestServer();
        var host = await LogIn(server, "host");
        var friend = await LogIn(server, "friend");
        Assert.Equal(80303, await friend.Code("/v2/share/invitedrereward"));
        Assert.Equal(80303, await Enter(friend, ""));
        Assert.Equal(0, await Enter(friend, await LinkOf(host)));
        // Entering a link is not enough for the friend's own reward.
        Assert.Equal(80303, await friend.Code("/v2/share/invitedrereward"));

        // Level 8 is one short: the friends who count in the test with deleted accounts have
        // reached 9.
        await friend.Post("/v2/share/levelfinish", ("finishlevel", "8"));
        Assert.Equal(80301, await Claim(host, target: 1, "a"));
        // Levels 9 to 12 are four reports past the target, but from one friend, so target 1 is
        // reached and target 3 is not.
        for (int level = 9; level < 13; level++)
            await friend.Post("/v2/share/levelfinish", ("finishlevel", $"{level}"));
        Assert.Equal(80301, await Claim(host, target: 3, "b"));
        Assert.Equal(0, await Claim(host, target: 1, "a"));

        await server.Restart();
        // The same id is answered with success even after a restart, while a new id for the same
        // target is refused as a second claim.
        Assert.Equal(0, await Claim(host, target: 1, "a"));
        Assert.Equal(80303, await Claim(host, target: 1, "c"));
        // Claim ids are kept apart by player: the host's "a" is of no use to the friend, who has
        // invited nobody.
        Assert.Equal(80301, await Claim(friend, target: 1, "a"));
    }

    [Fact]
    public async Task AnInvitationOutlivesTheAccountThatSentIt()
    {
        await using var server = new TestServer();
        var host = await LogIn(server, "host");
        var friend = await LogIn(server, "friend");
        string link = await LinkOf(host);
        await Enter(friend, link);
        Assert.Equal(0, await host.Code("/v2/account/destroy"));

        var other = await LogIn(server, "other");
        // The link dies with its host's account, but the friend stays bound to that invitation and
        // can't enter another.
        Assert.Equal(80303, await Enter(other, link));
        Assert.Equal(80303, await Enter(friend, await LinkOf(other)));
        Assert.Equal(0, await friend.Code("/v2/share/taskbase"));
    }

    [Fact]
    public async Task AFriendWhoHasReachedTheTargetLevelCountsAlsoAfterDeletingTheAccount()
    {
        await using var server = new TestServer();
        var host = await LogIn(server, "host");
        string link = await LinkOf(host);
        // The first friend stops at level 8 and doesn't count, so the claim before "third" still
        // sees only two. The last one makes three, although all four accounts are gone by then.
        foreach (var (device, level) in ((string, int)[])[("early", 8), ("first", 9), ("second", 9), ("third", 9)])
        {
            Assert.Equal(80301, await Claim(host, target: 3, $"before {device}"));
            var friend = await LogIn(server, device);
            await Enter(friend, link);
            await friend.Post("/v2/share/levelfinish", ("finishlevel", $"{level}"));
            Assert.Equal(0, await friend.Code("/v2/account/destroy"));
        }
        Assert.Equal(0, await Claim(host, target: 3, "after all"));
    }

    [Fact]
    public async Task TheLinkShowsItsCodeAndItsServerAndNothingThatAStrangerWrote()
    {
        await using var server = new TestServer();
        string link = await LinkOf(await LogIn(server, "host"));
        using var page = await server.Get(link);
        string html = await page.Content.ReadAsStringAsync();
        // The last eight characters of the link are the code.
        Assert.Contains($"<h1>{link[^8..]}</h1>", html);
        Assert.Contains($"--server {new Uri(link).GetLeftPart(UriPartial.Authority)}<", html);
        // The escaped text decodes to a script tag; an invitation of that form gets no page at
        // all.
        using var forged = await server.Get("/invite?invite=%3Cscript%3E");
        Assert.Equal(404, (int)forged.StatusCode);
    }
}
