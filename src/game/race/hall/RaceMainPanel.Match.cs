using Google.Protobuf;
using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Race.UI;

// This part gets an opponent, takes the price of the try and starts the race.

partial class RaceMainPanel
{
    /// <summary>The server chooses the opponent.</summary>
    const int AnyOpponent = 0,
        MatchByServer = 1;
    const int TutorialBotIndex = 0,
        BotWithoutProfileMilliseconds = 20_000;

    Routine? match;

    public bool IsMatching => match is { IsOver: false };

    public void OnClickRace() => StartRace(mPlayerRaceData);

    public void StartRace(PlayerRaceData data)
    {
        if (timerComponent.CurTime <= 0)
            CommonTipPanel.ShowTip("DragRace_leaderboard_tips");
        else if (!IsMatching)
            match = StartRoutine(Match(AnyOpponent, MatchByServer, data));
    }

    IEnumerator Match(long opponentId, int matchMethod, PlayerRaceData data)
    {
        int shownPrice = RaceTries.PriceOf(data.openmatch, data.daycount);
        if (!CheckWrenches(shownPrice))
            yield break;
        StopRoutines(Refreshing); // A standing from before this match would ask for its price again.
        int lastRace = WebResultCode.Success;
        if (UnsentRace.Exists)
            yield return RaceServer.WhileWaitPanelShows(UnsentRace.Send(code => lastRace = code));
        // Until the last race has counted, the server offers its opponent again. So the player waits for the connection, but not for a server
        // that answers and cannot count the race: that might never change.
        if (lastRace == WebResultCode.NetError)
        {
            OnChallengeRefused(new() { code = WebResultCode.NetError });
            yield break;
        }
        var call = RaceServer.Challenge(opponentId);
        yield return RaceServer.WhileWaitPanelShows(call);
        if (call.Result is not { code: WebResultCode.Success, data: { } opponent })
        {
            OnChallengeRefused(call.Result);
            yield break;
        }

        yield return CommonGainRewardPanel.UntilTaken();
        // The held standing is out of date after a lost response, so the price follows from the server's own count.
        data.openmatch = opponent.matchid;
        data.daycount = opponent.daycount ?? data.daycount;
        data.speedscore = opponent.speedscore ?? data.speedscore;
        int price = RaceTries.PriceOf(data.openmatch, data.daycount);
        InitWrenchFreeTime(data);
        // The free races may have been driven on another computer. The button now shows the price, and another press agrees to it.
        if (!CheckWrenches(price) || price > shownPrice)
            yield break;
        var run = MeetOpponent(opponent, data.speedscore, matchMethod);
        bool? isPaid = null;
        if (price > 0)
            FlyWrenchToken(price, () => isPaid = RaceTries.Pay(opponent.matchid, price));
        else
            isPaid = RaceTries.Pay(opponent.matchid, price);
        yield return Wait.For(() => isPaid != null);
        if (isPaid == false)
            yield break;

        RaceSimulator.OpponentData = run;
        PlayerPlace.GoTo(ProcedureState.RaceEnter);
    }

    /// <summary>Opens the shortage panel when the player cannot afford the price.</summary>
    static bool CheckWrenches(int price)
    {
        bool isEnough = GamePropQuery.instance.Wrenches >= price;
        if (!isEnough)
            TruckLackPassesPanel.OpenFor(WrenchLack.Race, price, Localization_Zanth.GetString_Zanth("home_race"), UILevel.TruckHallMenu);
        return isEnough;
    }

    void FlyWrenchToken(int price, Action done) => widgetWrenchToken.ShowPayment(price, endWrenchImg, buttonRace.Transform, done);

    void OnChallengeRefused(RaceChallengeResult result)
    {
        new RaceEnterFailTAEvent { failreason = $"challenge {result.code}", failDetailReason = $"challenge {result.reason}" }.Track();
        ErrorCodeHandleManager.Instance.HandleRaceError(
            result.code,
            result.reason,
            () =>
            {
                if (this.IsAlive() && State != PanelState.Closed)
                    OnClickClose();
            }
        );
    }

    // ---- the opponent ----

    RunMessage MeetOpponent(OpponentRaceData opponent, int playerBest, int matchMethod)
    {
        var hall = RaceHallManager.Instance;
        hall.Reset();
        hall.OpponentDetailData = opponent;
        hall.OpponentIsBot = opponent.usertype == OpponentRaceData.TutorialBot;
        hall.IsGuiding = hall.OpponentIsBot;
        if (hall.OpponentIsBot)
            return RaceWithBot(opponent, playerBest, matchMethod, mRaceBaseInfo);
        if (opponent.usertype == OpponentRaceData.ComputerDriver)
            opponent.avatarid = ProfileFunc.Instance.GetStrangersProfileId(
                opponent.avatarid > 0 ? opponent.avatarid : ProfileFunc.Instance.GetRandomProfileId()
            );
        return RaceWithPlayer(opponent, playerBest, matchMethod);
    }

    /// <summary>The bot's run has no shifts, since the simulator drives it from its profile.</summary>
    RunMessage RaceWithBot(OpponentRaceData data, int playerbestscore, int matchMethod, RaceBaseInfo? raceBaseInfo)
    {
        RaceHallManager.Instance.RobotIndex = TutorialBotIndex;
        int time = RaceFunc.Instance.GetBotSetting(TruckId, TutorialBotIndex)?.time ?? BotWithoutProfileMilliseconds;
        var run = new RunMessage { TruckId = TruckId, Costtime = time };
        data.userid = 0;
        data.costtime = 0;
        data.avatarid = ProfileFunc.Instance.GetStrangersProfileId(0);
        data.nick = RaceFunc.Instance.GetRaceBotData(TruckId, TutorialBotIndex)?.userId;
        TrackMatch(run, playerbestscore, matchMethod, raceBaseInfo?.SeasonTimeRange ?? "");
        return run;
    }

    RunMessage RaceWithPlayer(OpponentRaceData data, int playerbestscore, int matchMethod)
    {
        if (Decode(data.oprdata) is { } run)
        {
            TrackMatch(run, playerbestscore, matchMethod, seasonTimeRange: "");
            return run;
        }
        var looks = RaceFunc.Instance.GetRaceBotData(TruckId, TutorialBotIndex)?.refitData ?? new();
        return new()
        {
            UserId = data.userid,
            TruckId = TruckId,
            Costtime = data.costtime,
            ShiftTiming = { 4000, 8000, 12000, 16000 },
            RefitData = { TruckDataController.GetTruckRefitInfoWithCustom(TruckId, looks) },
        };
    }

    static RunMessage? Decode(string? base64)
    {
        try
        {
            return string.IsNullOrEmpty(base64) ? null : RunMessage.Parser.ParseFrom(Convert.FromBase64String(base64));
        }
        catch (Exception e) when (e is FormatException or InvalidProtocolBufferException)
        {
            Log.Warning($"The opponent's run cannot be decoded, so a stand-by run replaces it: {e.Message}");
            return null;
        }
    }

    void TrackMatch(RunMessage run, int playerBest, int matchMethod, string seasonTimeRange) =>
        new RaceMatchTAEvent
        {
            competitiontheme = $"{TruckId}",
            playerbestscore = RaceFunc.IntToFloat(playerBest),
            opponentbestscore = RaceFunc.IntToFloat(run.Costtime),
            opponentinfo = $"{run.UserId}",
            matchmethod = $"{matchMethod}",
            seasonTimeRange = seasonTimeRange,
        }.Track();
}
