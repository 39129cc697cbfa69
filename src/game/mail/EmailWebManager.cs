/*
 * Posts the mail requests as WebCommands and passes their raw responses to the callers' callbacks.
 * Claims take a separate path through RepeatableClaim, which calls Grant with the mail id and the
 * result, so a grant does not depend on the callback of an open panel. The unread count is
 * requested at login or by event, stored in HallStorageModel and then announced.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using RequestData = System.Collections.Generic.OrderedDictionary<string, object>;

/// <summary>Sends the mail requests, keeps the unread count, and grants attachments whether or not their letter is still open.</summary>
public sealed class EmailWebManager : MonoSingleton<EmailWebManager>, ICanGetModel, ICanSendEvent
{
    /// <summary>
    /// The count is nullable, so that a response without one can be told from a count of 0.
    /// </summary>
    sealed record UnreadCount(int? count);

    readonly RepeatableClaim<EmailClaimResult> claims;

    /// <summary>
    /// The mail id identifies a claim: it is sent as "mailid" and comes back to Grant as text.
    /// </summary>
    public EmailWebManager() => claims = new("/v2/mail/mailattachment", static (command, id) => command.With("mailid", id), Grant);

    protected override void OnCreate()
    {
        this.Hear<WebGetEmailUnReadCount>(_ => RequestUnreadCount());
        this.Hear<UserLoginSuccessEvent>(_ => this.SendEvent(new WebGetEmailUnReadCount()));
        this.Hear<SynchronieResultEvent>(claims.RepeatAfter);
    }

    // ---- request data ----

    public RequestData GetMailListRequestData(int startmailid, int page, int no) =>
        new()
        {
            ["startmailid"] = startmailid,
            ["page"] = page,
            ["no"] = no,
        };

    public RequestData GetMailItemDetailRequestData(int mailid) => new() { ["mailid"] = mailid };

    /// <summary>
    /// WWWClaimMailAttachment reads the "mailid" entry back out of this data, so the key must stay
    /// the same in both places.
    /// </summary>
    public RequestData GetClaimMailAttachmentRequestData(int mailid) => GetMailItemDetailRequestData(mailid);

    public RequestData GetDeleteEmailRequestData(int mailid) => GetMailItemDetailRequestData(mailid);

    // ---- requests ----

    public void WWWGetEmailList(OnCallBack callBack, RequestData clientdata)
    {
        // Loading the list is also an occasion to repeat claims that have had no answer.
        claims.RepeatUnanswered();
        Post("/v2/mail/maillist", callBack, clientdata);
    }

    public void WWWGetEmailItemDetail(OnCallBack callBack, RequestData clientdata) => Post("/v2/mail/maildetails", callBack, clientdata);

    /// <param name="callBack">Gets the response after the attachment has been granted.</param>
    public void WWWClaimMailAttachment(OnCallBack callBack, RequestData clientdata) =>
        claims.Send(JsonUtils_Zanth.ToJson_Zanth(clientdata["mailid"]), callBack.Invoke);

    public void WWWDeleteEmail(OnCallBack callBack, RequestData clientdata) => Post("/v2/mail/maildelete", callBack, clientdata);

    /// <summary>
    /// Writes each value as JSON text under its own name; an empty set, as for the unread count,
    /// adds no fields.
    /// </summary>
    static void Post(string path, OnCallBack callBack, RequestData clientdata)
    {
        var command = new WebCommand(path, callBack);
        foreach (var (name, value) in clientdata)
            command.With(name, JsonUtils_Zanth.ToJson_Zanth(value));
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }

    void RequestUnreadCount()
    {
        if (this.GetModel<UserModel>().isLogin)
            Post("/v2/mail/mailcanread", OnUnreadCount, []);
    }

    void OnUnreadCount(string body)
    {
        // A failure code or a missing count leaves the stored number as it was, while a count of 0
        // passes and clears it.
        if (WebResult<UnreadCount>.Read(body) is not { code: WebResultCode.Success, data.count: { } count })
            return;
        // Stored before the event goes out, because listeners such as MailRedPoint read the number
        // from the model.
        this.GetModel<HallStorageModel>().EmailUnReadCount = count;
        this.SendEvent(new EmailGetUnReadCountEvent());
    }

    void Grant(string mailId, EmailClaimResult claim)
    {
        var display = ClaimedRewards.DisplayFor(UICfg.CommonEmailDetailPanel);
        ClaimedRewards.Grant(EmailAttachment.ToRewards(claim.attachment), PropSource.FromEmail, display);
        // The id was written as JSON from the request's int, so 42 arrives as "42" and parses
        // back. The event also makes MailRedPoint request a new count.
        this.SendEvent(new EmailClaimAttachmentEvent(int.Parse(mailId), claim.status, claim.expireat));
    }

    /// <summary>Returns what a link's action needs: the JSON that goes with a reply, or the address of a web page.</summary>
    public string? GetValueInLinkExtra(JObject? linkExtra) =>
        (linkExtra?["linktype"]?.ToString(), linkExtra?["linkdata"]) switch
        {
            ("feedback", JObject data) when data["reply"] is { } reply => new JObject { ["reply"] = reply }.ToString(Formatting.None),
            ("openbrowser", JObject data) => data["url"] is { Type: JTokenType.String } url ? url.ToString() : null,
            _ => "",
        };
}
