namespace Pelvane;

/// <summary>
/// Claims rewards of one kind from the server, each exactly once. A claim gets an idempotency key, which is stored before the request
/// leaves and removed in the frame of the grant. The server answers a known key with its first response, so a claim whose response was
/// lost, or whose game was killed, is simply sent again.
/// </summary>
/// <param name="addFields">Adds the fields that name a subject, such as a letter's id, to the request.</param>
/// <param name="grant">Grants a subject's reward. It must not depend on any panel.</param>
sealed class RepeatableClaim<TData>(string path, Action<WebCommand, string> addFields, Action<string, TData> grant)
    where TData : class
{
    /// <summary>Lower codes are about the session or the server's state, and leave open whether an earlier attempt has succeeded.</summary>
    const int FirstFeatureCode = 1000;

    /// <summary>The idempotency keys of the requests under way, with the callers that wait for the response.</summary>
    readonly Dictionary<string, Action<string>?> inFlight = [];

    /// <summary>Sends a claim, unless the same one is under way.</summary>
    /// <param name="onReply">Gets the response body after the grant. It serves the display and the error tips.</param>
    public void Send(string subject, Action<string>? onReply = null, ENUM_LOADING_TYPE loading = ENUM_LOADING_TYPE.loading_none)
    {
        string claimId = PendingClaims.Remember(path, subject);
        if (!inFlight.TryAdd(claimId, onReply))
        {
            inFlight[claimId] += onReply;
            return;
        }
        var command = new WebCommand(path, body => OnReply(subject, claimId, body));
        addFields(command, subject);
        // The subject tells the server that the progress names this claim, so that it may be offered to a copy without it.
        WebManager.Instance.Post(command.With("claimid", claimId).With("subject", subject), loading);
    }

    /// <summary>Sends every claim again that has had no final answer. Failures stay silent.</summary>
    public void RepeatUnanswered()
    {
        if (!GameArchitecture.Interface.SendQuery(new IsUserLoginQuery()))
            return;
        foreach (string subject in PendingClaims.Load(path).Keys)
            Send(subject);
    }

    /// <summary>Sends them after a cloud save too, unless the server's copy is about to replace the progress and the grants in it.</summary>
    public void RepeatAfter(SynchronieResultEvent save)
    {
        if (save.cover != SynchroniesConst.ServerCopyWins)
            RepeatUnanswered();
    }

    /// <summary>Whether a claim has been made and has had no final answer yet.</summary>
    public bool IsUnanswered(string subject) => PendingClaims.Load(path).ContainsKey(subject);

    /// <summary>Stores a claim without sending it yet.</summary>
    public void Remember(string subject) => PendingClaims.Remember(path, subject);

    void OnReply(string subject, string claimId, string body)
    {
        inFlight.Remove(claimId, out var onReply);
        var reply = WebResult<TData>.Read(body);
        var granted = reply.code == WebResultCode.Success ? reply.data : null;
        bool isRefused = reply.code is WebResultCode.InvalidParameter or >= FirstFeatureCode;
        // The claim no longer waits when the account has changed since the request left. And a copy from another computer may hold the reward.
        if ((granted != null || isRefused) && PendingClaims.Remove(path, subject, claimId))
            if (granted != null && GrantedClaims.TryAdd(claimId))
                Guard.Run(path, () => grant(subject, granted));
        // A success whose reward cannot be read is no answer to the caller either.
        if (granted == null && reply.code is WebResultCode.Success or WebResultCode.NetError)
            body = JsonUtils_Zanth.ToJson_Zanth(new WebErrorResult(WebResultCode.NetError, reply.reason ?? ""));
        onReply?.Invoke(body);
    }
}
