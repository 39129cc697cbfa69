using Google.Protobuf;
using static Sdk.Ad.AdSdkDef_Zanth;
using RunMessage = Pelvane.Protocol.Racing.RaceUserData;
using Upload = Pelvane.Protocol.Racing.RaceData;

namespace Race;

// This part uploads the race, shows the result panel and fetches what the race hall needs next.
public sealed partial class RaceSimulator
{
    const int UploadRetries = 4;
    const float RetrySeconds = 1,
        BeforeResultSeconds = 1.3f;

    /// <summary>The player waits no longer for the upload, which goes on by itself and is made up for later if need be.</summary>
    const float UploadPatienceSeconds = 7;

    /// <summary>The player waits no longer for the new standing. The race hall fetches it, then.</summary>
    const float StandingPatienceSeconds = 3;

    /// <summary>The result panel does not wait longer than this for the answer about an advert.</summary>
    const float AdvertAnswerSeconds = 10;

    /// <summary>The answer to the upload, or null until it has come.</summary>
    RaceUploadResult? uploaded;

    /// <summary>The server's first refusal. The upload is tried again after it, which may take longer than the player waits.</summary>
    RaceUploadResult? refusal;

    IEnumerator ShowResult(bool win, RaceResultData data)
    {
        bool isGuiding = mRaceHallManager.IsGuiding;
        yield return Wait.Seconds(BeforeResultSeconds);
        if (uploaded == null)
        {
            var limit = Wait.RealSeconds(UploadPatienceSeconds);
            yield return RaceServer.WhileWaitPanelShows(Wait.For(() => uploaded != null || limit.IsOver));
        }
        var answer = uploaded ?? refusal;
        bool isUnsent = UnsentRace.Exists;
        if (isUnsent && !isGuiding)
        {
            ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanelWithCallback(
                Localization_Zanth.GetString_Zanth("race_unsent"),
                static () => Instance?.Exit()
            );
            yield break;
        }
        // A practice race shows its result without the server, which would count nothing either.
        if (!isUnsent && answer!.code != WebResultCode.Success)
        {
            // The player has no place in the season that runs now, so the way leads to the race button, where he signs up for it.
            if (answer.code is WebResultCode.RaceExpire or WebResultCode.RaceNotRegistered)
                this.GetModel<RaceModel>().PlayerRaceData = null;
            // Another device has driven the same match to its end, so the race hall is to show what that has brought.
            if (answer.code == WebResultCode.RaceNoOpenMatch)
                yield return RaceServer.WhileWaitPanelShows(WaitForStanding(StartRoutine(RefreshStanding(uploaded: null, isGuiding))));
            ErrorCodeHandleManager.Instance.HandleRaceError(answer.code, answer.reason, static () => Instance?.Exit());
            yield break;
        }

        UIKit.ClosePanel(win ? UICfg.RaceLosePanel : UICfg.RaceWinPanel);
        string name = win ? UICfg.RaceWinPanel : UICfg.RaceLosePanel;
        var panel = (RaceResultPanel)(UIKit.GetPanel(name) ?? UIKit.OpenPanel(name));
        panel.Set(data, answer?.data?.changecup ?? 0, isGuiding);
        panel.CanClose = false;
        panel.Show();

        var refresh = isUnsent ? null : StartRoutine(RefreshStanding(answer!.data, isGuiding));
        if (!isGuiding && !GamePropQuery.instance.IsTimePropEffectiveQuery(GamePropId.NoAds))
            yield return ShowAdvert();
        if (refresh != null)
            yield return WaitForStanding(refresh);
        panel.CanClose = true;
    }

    static IWait WaitForStanding(Routine refresh)
    {
        var limit = Wait.RealSeconds(StandingPatienceSeconds);
        return Wait.For(() => refresh.IsOver || limit.IsOver);
    }

    /// <summary>The race has counted by now, so a failed refresh only leaves the race hall with the figures that the upload has told.</summary>
    IEnumerator RefreshStanding(RaceUploadData? uploaded, bool isGuiding)
    {
        var model = this.GetModel<RaceModel>();
        if (model.PlayerRaceData is { } held)
        {
            held.openmatch = 0;
            held.daycount += isGuiding ? 0 : 1;
            held.totalcup = uploaded?.finalcup ?? held.totalcup;
            int best = RaceFunc.FloatToInt(model.data.records.GetValueOrDefault(mRaceHallManager.TruckId)?.time ?? 0);
            if (uploaded != null && best > 0 && (held.speedscore == 0 || best < held.speedscore))
                held.speedscore = best;
        }
        RaceLeaderBoard.RankResult = null;
        bool isFresh = false;
        yield return mRaceHallManager.UpdateRaceData(isFromUser: false, this, (success, _) => isFresh = success);
        if (isFresh && model.RaceRankRecord!.IsBeatenBy(model.PlayerRaceData!))
            yield return RaceLeaderBoard.GetLeaderBoardData(RaceLeaderBoard.COUNT);
    }

    /// <summary>Asks for the interstitial and waits for the server's answer, if the advert layer has put the question at all.</summary>
    static IEnumerator ShowAdvert()
    {
        const ENUM_AD_LOCATION_Zanth Place = ENUM_AD_LOCATION_Zanth.RaceInterstitial;
        bool isAsked = false,
            isAnswered = false;
        var asking = GameArchitecture.Interface.RegisterEvent<AskServerCanShowAdEvent>(e => isAsked |= e.adstage == (int)Place);
        var answering = GameArchitecture.Interface.RegisterEvent<AskServerCanShowAdEndEvent>(e => isAnswered |= e.adLocation == Place);
        try
        {
            GameAdController.Instance.ShowInterstitialAd(Place);
            var limit = Wait.RealSeconds(AdvertAnswerSeconds);
            yield return Wait.For(() => !isAsked || isAnswered || limit.IsOver);
        }
        finally
        {
            asking.UnRegister();
            answering.UnRegister();
        }
    }

    /// <summary>
    /// Uploads both runs, and tries again after an error, unless the match is over. The server recognises a race that it has counted already.
    /// </summary>
    /// <param name="callback">Gets the first success or the last error.</param>
    public void SendRaceResultToServer(
        int truckId,
        bool win,
        RaceResultData raceResultData,
        bool isGuiding,
        Action<RaceUploadResult> callback,
        int retryCount
    )
    {
        StartRoutine(Send());

        IEnumerator Send()
        {
            string upload = StoreUpload(truckId, win, raceResultData, isGuiding);
            for (int retriesLeft = retryCount; ; retriesLeft--)
            {
                var call = RaceServer.Upload(upload);
                yield return call;
                UnsentRace.NoteResult(call.Result.code);
                if (call.Result.code is WebResultCode.Success or WebResultCode.RaceNoOpenMatch || retriesLeft <= 0)
                {
                    callback(call.Result);
                    yield break;
                }
                if (!UnsentRace.Exists)
                    refusal ??= call.Result;
                yield return Wait.Seconds(RetrySeconds);
            }
        }
    }

    /// <summary>Stores what the server is to get, in place of what was stored of the same race before.</summary>
    string StoreUpload(int truckId, bool win, RaceResultData data, bool isGuiding)
    {
        string upload = Convert.ToBase64String(Describe(truckId, win, data, isGuiding).ToByteArray());
        UnsentRace.Keep(upload);
        mRaceHallManager.IsStandingOld = true;
        return upload;
    }

    Upload Describe(int truckId, bool win, RaceResultData data, bool isGuiding)
    {
        var player = Describe(data.playerData.userData.userid, truckId, data.playerData.result);
        player.RefitData.AddRange(TruckDataController.InstanceZanth.GetTruckRefitInfoWithCustom(truckId) ?? []);
        if (isGuiding)
            player.Costtime = 0;
        return new()
        {
            PlayerData = player,
            OpponentData = Describe(OpponentData.UserId, truckId, data.opponentData.result),
            Win = win ? 1 : 0,
            Defrobot = mRaceHallManager.OpponentIsBot ? 1 : 0,
            MatchId = mRaceHallManager.OpponentDetailData?.matchid ?? 0,
        };
    }

    static RunMessage Describe(long userId, int truckId, RaceResult run) =>
        new()
        {
            UserId = userId,
            TruckId = truckId,
            Costtime = RaceFunc.FloatToInt(run.record.time),
            PrepareRpm = RaceFunc.FloatToInt(run.prepareRpm),
            ShiftTiming = { run.shiftTiming },
            ShiftStates = { run.shiftStates },
            ShiftTimeStamp = { run.shiftTimeStamp },
        };

    /// <summary>Returns the response of a successful upload, for trying the result panels without a server.</summary>
    [Unused]
    public static RaceUploadResult GetTestRaceUploadResult(bool win) =>
        new()
        {
            code = WebResultCode.Success,
            data = new() { changecup = win ? 20 : 5 },
        };
}
