/*
 * Reports the course of a race to analytics: entry, burnout, launch, upshifts and exit each fill
 * an event from the standing, the match or the cars and send it with Track. TrackEntry closes
 * EnterRoutine and stores competitionType, which TrackExit reads again, so the entry has to come
 * first. Exit calls TrackExit last, behind its check of the stage, so a second Exit reports
 * nothing.
 */
namespace Race;

// This part sends the analytics events of the race scene.
public sealed partial class RaceSimulator
{
    const int FreeTry = 1,
        PaidTry = 2;

    /// <summary>It is kept from the entry, because the standing counts this try as used by the time of the exit.</summary>
    int competitionType;

    /// <summary>
    /// Read afresh at each use, so an event shows the standing of its own moment. While the model
    /// has none, an empty one stands in and the event still goes out.
    /// </summary>
    PlayerRaceData Standing => Model.PlayerRaceData ?? new();
    string Theme => $"{mRaceHallManager.TruckId}";

    /// <summary>
    /// The parts come from InitOpponent, so this can run only once the opponent's truck is built.
    /// </summary>
    void TrackEntry(int truckId, List<int> opponentParts)
    {
        // With three free tries a day, a daycount of 2 is still free and 3 is paid.
        competitionType = Standing.daycount < Standing.dailyfreecount ? FreeTry : PaidTry;
        new RaceEnterSceneTAEvent
        {
            competitiontheme = Theme,
            competitiontype = competitionType,
            numbertrophies = Standing.totalcup,
            entrytimes = Model.GetEntryTimes(),
            playercompetitionvehicle = TruckDataController.GetTruckRefitInfo(
                truckId,
                TruckDataQuery.InstanceZanth.GetTruckUserData(truckId) ?? new()
            ),
            opponentcompetitionvehicle = opponentParts,
            opponentinfo = $"{OpponentData.UserId}",
            seasonTimeRange = Model.SeasonTimeRange,
        }.Track();
    }

    void TrackBurnoutStart() =>
        new RaceBurnoutStartTAEvent
        {
            competitiontheme = Theme,
            seasonTimeRange = Model.SeasonTimeRange,
            currentRank = Standing.mycuprank,
            trophiesOwned = Standing.totalcup,
            entryTimes = Model.GetEntryTimes(),
        }.Track();

    /// <summary>
    /// The cast cuts the revolutions off: 6999.8 is sent as 6999.
    /// </summary>
    internal void TrackLaunch(RevolutionState state, float rpm) =>
        new RaceBurnoutStatusTAEvent
        {
            competitiontheme = Theme,
            seasonTimeRange = Model.SeasonTimeRange,
            currentRank = Standing.mycuprank,
            trophiesOwned = Standing.totalcup,
            entryTimes = Model.GetEntryTimes(),
            burnoutRange = $"{(int)state}",
            engineRPMAtShift = (int)rpm,
        }.Track();

    internal void TrackShift(RevolutionState state, float rpm, int gear)
    {
        // A race test leaves out the shifts alone; the other events here don't look at this
        // setting.
        if (DebugSettings.Instance.raceTest)
            return;
        // Time and distance are taken during this call, so it belongs at the moment of the shift.
        new RaceUpShiftTAEvent
        {
            competitiontheme = Theme,
            leaderboardranking = Standing.mycuprank,
            numbertrophies = Standing.totalcup,
            entrytimes = Model.GetEntryTimes(),
            shifttime = NowTime,
            shiftrange = $"{(int)state}",
            shiftcount = gear,
            distancetoopponent = GetPlayerOpponentDistance(),
            enginerpmonshift = (int)rpm,
            seasonTimeRange = Model.SeasonTimeRange,
        }.Track();
    }

    void TrackExit()
    {
        var record = mPlayerCarController.Result.record;
        // A climb counts as positive: from rank 12 to 9 gives 3. Without an earlier rank the
        // change is 0.
        int rankBefore = Model.RaceRankRecord?.rank ?? 0;
        new RaceExitSceneTAEvent
        {
            competitiontheme = Theme,
            exittimes = Model.exitTimes.Value,
            leaderboardranking = Standing.mycuprank,
            rankingchanges = rankBefore <= 0 ? 0 : rankBefore - Standing.mycuprank,
            competitiontype = competitionType,
            numbertrophies = Standing.totalcup,
            totaltime = record.time,
            finishlinespeed = record.trapSpeed,
            zerotosixtykmphtime = record.time60Kmh,
            zerotohundredkmphtime = record.time100Kmh,
            winlossresult = mRaceHallManager.Win,
            seasonTimeRange = Model.SeasonTimeRange,
            userType = mRaceHallManager.OpponentDetailData?.usertype ?? -1,
            botLevel = mRaceHallManager.OpponentDetailData?.level ?? -1,
        }.Track();
    }
}
