/*
 * Checks that a letter can be read, claimed and deleted only by its owner, and that the welcome
 * letter comes once. Two players each get their own welcome, and one then tries the other's mail
 * id.
 */
namespace Pelvane.Tests;

public class MailRulesTests
{
    [Fact]
    public async Task ALetterBelongsToItsPlayerAndTheWelcomeComesOnce()
    {
        await using var server = new TestServer();
        var owner = server.Player("owner", language: "de");
        var other = server.Player("other");
        await owner.LogIn();
        await other.LogIn();
        var welcome = Assert.Single((await owner.Post("/v2/mail/maillist"))["data"]!.AsArray())!;
        Assert.Equal(("Willkommen in der Werkstatt", 10), ((string)welcome["title"]!, (int)welcome["status"]!));

        var id = ("mailid", $"{welcome["mailid"]}");
        Assert.Equal(30001, await other.Code("/v2/mail/maildetails", id));
        Assert.Equal(30001, await other.Code("/v2/mail/mailattachment", id));
        // The answer isn't looked at; that the owner can still claim the attachment below shows
        // that nothing was deleted.
        await other.Post("/v2/mail/maildelete", id);
        Assert.Single((await other.Post("/v2/mail/maillist"))["data"]!.AsArray());
        Assert.Equal(0, await owner.Code("/v2/mail/mailattachment", id, ("claimid", "first")));
        // Without the first claim's id this is a new claim on an emptied letter.
        Assert.Equal(30302, await owner.Code("/v2/mail/mailattachment", id));

        server.Time.Advance(TimeSpan.FromDays(30));
        // Another login after the expiry must not bring a second welcome.
        await owner.LogIn();
        Assert.Empty((await owner.Post("/v2/mail/maillist"))["data"]!.AsArray());
        // A claim whose response was lost is still answered after its letter has expired.
        Assert.Equal(0, await owner.Code("/v2/mail/mailattachment", id, ("claimid", "first")));
    }
}
