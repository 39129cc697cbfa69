namespace Race;

// This part fetches the season and the player's standing into the model.

partial class RaceHallManager
{
    const float SendAgainSeconds = 10;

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
        if (info?.signupinfo is { truckid: 0 } && !IsRacing) // A race that has begun meanwhile still needs its truck.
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

    /// <summary>
    /// A race that ended without a connection is to count as soon as there is one, wherever the player is by then, and also when he has left the
    /// computer as it is. He may go on at another one. A race that is being driven sends itself.
    /// </summary>
    IEnumerator SendUnsentRaces(bool waits)
    {
        while (true)
        {
            if (waits)
                yield return Wait.RealSeconds(SendAgainSeconds, wakes: false);
            waits = true;
            if (!UnsentRace.Exists || IsRacing)
                continue;
            yield return UnsentRace.Send();
            if (!UnsentRace.Exists)
                this.SendEvent(new LateRaceJudgedEvent());
        }
    }

    /// <summary>Once somebody else has signed in, the race would wait until the player is back on this computer.</summary>
    void SendUnsentRaceNow()
    {
        StopRoutines(Sending);
        StartRoutine(SendUnsentRaces(waits: false), Sending);
    }

    /// <summary>Whether the player is on his way to a race, drives it, or waits for its result.</summary>
    static bool IsRacing =>
        RaceMainPanel.Current is { IsMatching: true }
        || PlayerPlace.Now == ProcedureState.RaceEnter && RaceSimulator.Instance is not { HasUploaded: true };

    public IEnumerator SendChallengeTruckRequest(Action<RequestOp<object?>, string> callback, Component runner, bool isFromUser)
    {
        yield return UnsentRace.Send();
        yield return new RaceRequest { callBack = callback, isFromUser = isFromUser }.Run(runner);
    }
}
