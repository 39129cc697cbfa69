using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Race;

public enum RacePracticeMode
{
    /// <summary>The developer drives against the run of the truck's first bot.</summary>
    Drive,
    Tutorial,

    /// <summary>The player's truck drives itself, and wins by some lengths.</summary>
    Win,

    /// <summary>The player's truck drives itself, into a photo finish.</summary>
    Close,
}

/// <summary>
/// Starts a race from the truck hall without a season or a match, for the robot, the benchmark and tests. The server refuses its result.
/// </summary>
public sealed class RacePractice : Component
{
    RaceUserData run = null!;

    /// <summary>Starts a race. A truck that the player has not finished is replaced by a finished one.</summary>
    public static void Start(int truckId, RacePracticeMode mode)
    {
        var bot = RaceFunc.Instance.GetRaceBotData(truckId, 0) ?? throw new ArgumentException($"Truck {truckId} has no race bot.");
        var app = GameArchitecture.Interface;
        var trucks = app.GetModel<TruckModel>().TruckPerVehicleDatasDic;
        if (trucks.GetValueOrDefault(truckId)?.truckPerStepDatasDic.Count != bot.refitData.truckPerStepDatasDic.Count)
            trucks[truckId] = WithFirstChoices(bot.refitData);
        app.GetModel<RaceModel>().PlayerRaceData = new() { truckid = truckId };

        var match = RaceHallManager.Instance;
        match.Reset();
        match.IsGuiding = match.OpponentIsBot = mode == RacePracticeMode.Tutorial;
        match.RobotIndex = 0;
        match.OpponentDetailData = new() { nick = bot.userId, avatarid = ProfileFunc.Instance.GetStrangersProfileId(0) };
        RaceSimulator.OpponentData = new RunMessage
        {
            TruckId = truckId,
            RefitData = { TruckDataController.GetTruckRefitInfoWithCustom(truckId, bot.refitData) },
            ShiftTiming = { bot.shiftTime.Select(RaceFunc.FloatToInt) },
            PrepareRpm = mode == RacePracticeMode.Win ? 0 : RaceFunc.FloatToInt(bot.prepareRpm),
        };
        if (mode is RacePracticeMode.Win or RacePracticeMode.Close)
            match.Object.Add<RacePractice>().run = bot;
        PlayerPlace.GoTo(ProcedureState.RaceEnter);
    }

    static TruckPerVehicleData WithFirstChoices(TruckPerVehicleData refit)
    {
        var own = TruckDataController.GetTruckRefitInfo(TruckDataController.GetTruckRefitInfoWithCustom(refit.truckId, refit));
        own.needEnterTruck = false;
        foreach (var step in own.truckPerStepDatasDic.Values)
            step.selectIndex = 0;
        return own;
    }

    /// <summary>Imitates the bot's run with the throttle and the gear box.</summary>
    protected override void OnLateUpdate()
    {
        if (RaceSimulator.Instance is not { Stage: >= RaceStage.Wait } race)
            return;
        var car = race.PlayerCar;
        if (race.Stage >= RaceStage.End)
            Destroy();
        else if (!race.Racing)
        {
            race.OnClickThrottle();
            race.RaceUIManager.throttlePressedListener.IsHeldByKey = car.EngineRpm < run.prepareRpm;
        }
        else if (car.Result.shiftTiming.Count is var taps && taps < run.shiftTime.Count && race.NowTime + 1 > run.shiftTime[taps])
            car.SetShiftUpTiming(run.shiftTime[taps]);
    }
}
