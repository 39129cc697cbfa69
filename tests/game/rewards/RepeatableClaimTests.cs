/*
 * Checks that a claim repeated while its answer is held back goes out once, and that the same
 * claim made under another user id is sent with a claimid of its own.
 */
namespace Pelvane.Tests;

public sealed class RepeatableClaimTests
{
    [Fact]
    public void A_claim_of_another_account_is_not_mistaken_for_the_one_under_way()
    {
        const string Path = "/v2/mail/mailattachment";
        using var game = new FeatureGame();
        var claims = new RepeatableClaim<object>(Path, static (_, _) => { }, static (_, _) => { });
        game.Network.HoldResponse(Path);
        claims.Send("1");
        claims.Send("1");
        game.Run(.5f);
        Assert.Single(game.Network.Sent(Path));

        // Nothing but the user id changes; the argument stays "1" and the first answer is still
        // held.
        AccountPlay.User.Userid.Value++;
        claims.Send("1");
        game.Run(.5f);
        Assert.Equal(2, game.Network.Sent(Path).DistinctBy(static sent => sent.Fields["claimid"]).Count());
    }
}
