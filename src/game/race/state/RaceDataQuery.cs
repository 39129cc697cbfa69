namespace Race;

/// <summary>Answers the rest of the game's questions about racing.</summary>
public sealed class RaceDataQuery : ICanGetModel
{
    public static RaceDataQuery InstanceZanth { get; } = new();

    public bool IsRaceOpen() => this.GetModel<RaceModel>().RaceBaseInfo != null;

    /// <summary>Whether the season is open, or still on its way from the server, as for a moment after every start.</summary>
    public bool IsRaceExpected() =>
        IsRaceOpen() || IsRaceUnlock() && ServerDef_Zanth.HasServer && !Zanth.Net.WebProxy.InstanceZanth.IsServerSilent;

    /// <summary>Whether the player has finished a truck that can race.</summary>
    public bool IsRaceUnlock() => GetSupportTrucks().Any(TruckDataQuery.InstanceZanth.IsTruckAllStepRefitCompletedQuery);

    /// <summary>Whether the player can race and never has.</summary>
    public bool IsNews() =>
        this.GetModel<RaceModel>().GetEntryTimes() == 0 && !HasRacedElsewhere && IsRaceUnlock() && ServerDef_Zanth.HasServer;

    bool HasRacedElsewhere =>
        this.GetModel<RaceModel>().RaceBaseInfo?.signupinfo?.trucklist.Any(static truck => truck.alreadyplay != 0) == true;

    public List<int> GetSupportTrucks() => [1, 16, 2, 4, 6, 9];

    /// <summary>Returns the price of a paid try in wrenches.</summary>
    public int GetRaceCostWrenchCount() =>
        TruckDataQuery.InstanceZanth.GetCurCommonCostRatioWrenchCount((this.GetModel<RaceModel>().PlayerRaceData ?? new()).costwrenches);
}
