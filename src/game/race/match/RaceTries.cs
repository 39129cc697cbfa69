namespace Race;

/// <summary>
/// Says what a try costs, and remembers which match has been paid for. The server resumes a match until its race is uploaded, so a player
/// who lost the connection or quit in the middle does not pay twice.
/// </summary>
static class RaceTries
{
    const string OldPlayerTryUsedKey = "RACE_NEW_VERSION_GUIDE",
        PaidMatchKey = DataKeyConst.RacePaidMatch;

    static RaceModel Model => GameArchitecture.Interface.GetModel<RaceModel>();

    /// <summary>Players who raced in older versions get one extra try.</summary>
    public static bool IsOldPlayerHasFreeTime() => Model.entryTimesOld.Value > 0 && GameStorageTool.LoadInt(OldPlayerTryUsedKey, 0) == 0;

    /// <param name="matchId">The server's id of the match, or 0 for one that has yet to start. One that was left for the last time costs again.</param>
    /// <returns>The price in wrenches, which is 0 for a free try.</returns>
    public static int PriceOf(int matchId, int triesUsedToday) =>
        IsPaid(matchId) && !IsLastStart || IsOldPlayerHasFreeTime() || triesUsedToday < (Model.PlayerRaceData ?? new()).dailyfreecount
            ? 0
            : RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount();

    /// <returns>False, with nothing changed, when the player has too few wrenches.</returns>
    public static bool Pay(int matchId, int price)
    {
        if (IsPaid(matchId))
            return true;
        if (
            price > 0
            && !GamePropController.instance.DecreasePropCountCommand(
                GamePropId.WrenchToken,
                PropSource.raceConsume,
                price,
                isWithEvent: false
            )
        )
            return false;
        if (IsOldPlayerHasFreeTime())
            GameStorageTool.SaveInt(OldPlayerTryUsedKey, 1);
        PaidMatch = matchId;
        Starts = 0;
        Engine.Preferences.Flush();
        return true;
    }

    static bool IsPaid(int matchId) => matchId != 0 && matchId == PaidMatch;

    /// <summary>How often the race of <see cref="PaidMatch"/> has begun. The server counts a match as lost that is left a second time.</summary>
    public static int Starts
    {
        get => GameStorageTool.LoadInt(DataKeyConst.RaceMatchStarts, 0);
        set => GameStorageTool.SaveInt(DataKeyConst.RaceMatchStarts, value);
    }

    /// <summary>Whether the race counts as lost if it is left now.</summary>
    public static bool IsLastStart => Starts > 1;

    /// <summary>Whether the player has left a match for the last time that the held standing still shows as open.</summary>
    public static bool IsLost(int openMatch) => IsLastStart && IsPaid(openMatch);

    /// <summary>The match that the latest payment was for, or 0. The cloud save holds it beside the wrenches that paid for it.</summary>
    public static int PaidMatch
    {
        get => GameStorageTool.LoadInt(PaidMatchKey, 0);
        set => GameStorageTool.SaveInt(PaidMatchKey, value);
    }
}
