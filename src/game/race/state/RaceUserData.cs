using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Race;

/// <summary>A recorded run, as the simulation and the bot files hold it. The protobuf message of the same name carries it on the wire.</summary>
public sealed class RaceUserData
{
    /// <summary>A bot is shown under this name.</summary>
    public string userId = "";
    public TruckPerVehicleData refitData = new();

    /// <summary>The shifts, in seconds from the launch.</summary>
    public List<float> shiftTime = [];
    public List<int> shiftStates = [];
    public float prepareRpm;

    public static RaceUserData From(RunMessage run) =>
        new()
        {
            refitData = TruckDataController.GetTruckRefitInfo(run.RefitData),
            shiftTime = [.. run.ShiftTiming.Select(RaceFunc.IntToFloat)],
            shiftStates = [.. run.ShiftStates],
            prepareRpm = RaceFunc.IntToFloat(run.PrepareRpm),
        };
}

/// <summary>A vehicle's file "config/raceBot.json". The tutorial bot is the first entry.</summary>
public sealed class RaceBotConfig
{
    public List<RaceUserData> data = [];
}

/// <summary>The bot files that have been read, by truck id.</summary>
public sealed class RaceAllBotConfig : ConfigWithVersion
{
    public Dictionary<int, RaceBotConfig> data = [];
}
