partial class WebCommonController
{
    sealed record MissingClaim(string? path, string? claimid, string? subject);

    [RegistersHandlers]
    void RegisterClaimHandlers()
    {
        Handle<UserLoginSuccessEvent>(_ => AskForMissingClaims());
        Handle<CloudCopyAppliedEvent>(_ => AskForMissingClaims());
    }

    void AskForMissingClaims()
    {
        int player = WebManager.UserId;
        Post(
            new WebCommand("/v2/claims/missing", text => ClaimAgain(player, WebResult<List<MissingClaim>>.Read(text))).With(
                "granted",
                static () => string.Join(',', GrantedClaims.Load())
            )
        );
    }

    /// <summary>
    /// Stores the claims as if their responses had been lost. The features repeat such claims after each cloud save, and the server answers
    /// with the same rewards.
    /// </summary>
    static void ClaimAgain(int player, WebResult<List<MissingClaim>> reply)
    {
        var saves = SynchroniesController.Instance;
        if (reply is not { code: WebResultCode.Success, data: { Count: > 0 } missing })
            return;
        // A copy that is about to replace the progress asks for itself.
        if (WebManager.UserId != player || saves.IsAboutToReplaceProgress)
            return;
        var granted = GrantedClaims.Load();
        foreach (var claim in missing)
            if (claim is { path: { } path, claimid: { } id, subject: { } subject } && !granted.Contains(id))
                PendingClaims.Remember(path, subject, id);
        saves.TrySynchroniesUserData(SynchroniesTiming.Loading);
    }
}
