namespace Race;

// This part fetches the season and the player's standing into the model.

partial class RaceHallManager
{
    /// <summary>After a failure the model holds no season, and nothing is shown.</summary>
    public IEnumerator UpdateRaceBaseInfo(Component runner, Action<bool, RaceBaseInfo?> callback)
    {
        yield return UnsentRace.Send();
        RaceBaseInfo? info = null;
        yield return new RaceEntryRequest
        {
            callBack = (_, text) => info = WebResult.Read<RaceBaseInfoResult>(text) is { code: WebResultCode.Success } ok ? ok.data : null,
        }.Run(runner);
        Model.RaceBaseInfo = info;
        if (info?.signupinfo is { truckid: 0 })
            Model.PlayerRaceData = null;
        callback(info != null, info);
    }

    /// <param name="isFromUser">Whether the player is entering the hall. Errors are then shown, and the old standing is dropped.</param>
    public IEnumerator UpdateRaceData(bool isFromUser, Component runner, Action<bool, RaceTruckResult?> callback)
    {
        // A refresh in the background keeps the old standing until a new one is there, since the hall or the race still reads it.
        if (isFromUser)
            Model.PlayerRaceData = null;
        RaceTruckResult? result = null;
        yield return SendChallengeTruckRequest(
            (_, text) => result = text == "" ? null : WebResult.Read<RaceTruckResult>(text),
            runner,
            isFromUser
        );

        if (result is { code: WebResultCode.Success, data: { } standing } && RaceFunc.CanRace(standing.truckid))
        {
            Model.PlayerRaceData = standing;
            IsStandingOld = UnsentRace.Exists;
            Model.RaceRankRecord ??= new(standing);
            callback(true, result);
            yield break;
        }
        if (isFromUser && result != null)
        {
            ErrorCodeHandleManager.Instance.HandleRaceError(result.code, result.reason);
            new RaceEnterFailTAEvent
            {
                failreason = $"challenge_truck {result.code}",
                failDetailReason = $"challenge_truck {result.reason}",
            }.Track();
        }
        this.SendEvent(new RaceUpdateRaceDataFailEvent());
        callback(false, result);
    }

    public IEnumerator SendChallengeTruckRequest(Action<RequestOp<object?>, string> callback, Component runner, bool isFromUser)
    {
        yield return UnsentRace.Send();
        yield return new RaceRequest { callBack = callback, isFromUser = isFromUser }.Run(runner);
    }
}
