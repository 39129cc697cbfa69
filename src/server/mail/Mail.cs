/*
 * Turns the game's mail requests into calls on Mailboxes and shapes the letters that come back
 * into replies. Listing and opening share Summarize, and opening adds the content, the attachment
 * and the link to it. Opening and claiming read a letter, change its flags and store it again, so
 * the first runs in a transaction and the second goes through claims.Once. The developer command
 * delivers through the same mailboxes, so its letters behave like the others.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>Answers the mail requests, and the developer command that sends a letter.</summary>
internal sealed class Mail(Database database, Clock clock, Accounts accounts, Claims claims)
{
    const string Sender = "Pelvane";

    readonly Mailboxes mailboxes = new(database, clock);
    readonly LocalizedTexts texts = new("letters.json");

    public void MapRoutes(Api api)
    {
        api.Post("/v2/mail/maillist", List);
        api.Post("/v2/mail/mailcanread", call => new(new { count = mailboxes.Of(call.Player).Count(static letter => letter.Waits) }));
        api.Post("/v2/mail/maildetails", call => database.InTransaction(() => Open(call)));
        api.Post("/v2/mail/mailattachment", call => claims.Once(call, Claim));
        api.Post("/v2/mail/maildelete", Delete);
        api.DeveloperCommand("mail", Send);
    }

    /// <summary>A mailbox is small, so the whole of it is one page.</summary>
    Reply List(Call call) => new(mailboxes.Of(call.Player).ConvertAll(letter => Summarize(call, letter)));

    /// <summary>
    /// The expiry goes out as the seconds that remain, not as a moment: a letter sent with 600
    /// seconds shows 500 after 100 seconds.
    /// </summary>
    JsonObject Summarize(Call call, Letter letter) =>
        new()
        {
            ["mailid"] = letter.Id,
            ["title"] = Translate(call, letter, letter.Title),
            ["sendname"] = Sender,
            ["status"] = letter.Status,
            ["createat"] = letter.Created,
            ["expireat"] = letter.Expires - clock.Now,
        };

    string Translate(Call call, Letter letter, string text) => letter.IsTranslated ? texts.Get(text, call.Header("gamelanguage")) : text;

    Reply Open(Call call)
    {
        // SaveStatus returns the changed copy, so the status in the reply already counts the
        // letter as read: 10 becomes 11 while an attachment waits.
        var letter = mailboxes.SaveStatus(mailboxes.Get(call.Player, call.Int("mailid")) with { IsRead = true });
        var details = Summarize(call, letter);
        details["mailtype"] = letter.Link == "" ? 0 : 1;
        details["content"] = Translate(call, letter, letter.Content);
        details["attachment"] = letter.Attachments;
        details["linkextra"] = letter.Link;
        return new(details);
    }

    Reply Claim(Call call)
    {
        var letter = mailboxes.Get(call.Player, call.Int("mailid"));
        // This also keeps the empty text of a letter without attachment away from Deserialize
        // below, which would throw on it.
        if (letter.IsClaimed || letter.Attachments == "")
            throw new Refusal(ResultCode.EmailAttachmentClaimed) { ReasonKey = Reasons.RewardClaimed };
        // Claiming counts as reading, so the status becomes 1 + 10 + 10 = 21 and the letter drops
        // out of the mailcanread count.
        letter = mailboxes.SaveStatus(letter with { IsRead = true, IsClaimed = true });
        return new(
            new
            {
                status = letter.Status,
                expireat = letter.Expires - clock.Now,
                attachment = JsonSerializer.Deserialize<Attachment[]>(letter.Attachments),
            }
        );
    }

    /// <summary>Deleting a letter that is gone succeeds too, because the first response may have been lost.</summary>
    Reply Delete(Call call)
    {
        mailboxes.Delete(call.Player, call.Int("mailid"));
        return Reply.Empty;
    }

    Reply Send(Call call)
    {
        var attachments = call.Form.ContainsKey("attachment") ? call.Json<Attachment[]>("attachment") ?? [] : [];
        // The pattern rejects a null element as well as a count of zero or less.
        if (attachments.Any(static prop => prop is not { attachnum: > 0 }))
            throw new Refusal(ResultCode.InvalidParameter, "every attachment needs a positive attachnum");
        string link = call.Form.ContainsKey("linkextra") ? call.Json<JsonObject>("linkextra")?.ToJsonString() ?? "" : "";
        // IsTranslated stays false here, so title and content are shown as typed and not looked up
        // as keys.
        mailboxes.Deliver(
            accounts.Get(call.Int("userid")).UserId,
            new(call.Text("title"), call.Text("content"), Letter.ToJson(attachments), link),
            call.Form.ContainsKey("seconds") ? call.Int("seconds") : Mailboxes.DefaultLifetimeSeconds
        );
        return Reply.Empty;
    }
}
