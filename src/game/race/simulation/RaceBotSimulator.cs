namespace Race;

/// <summary>Drives a car to the finish without a scene.</summary>
public static class RaceBotSimulator
{
    /// <summary>Works out what a bot profile achieves.</summary>
    [Unused]
    public static RaceResult Simulate(
        CarSetting carSetting,
        RaceBotShiftUpSetting botSetting,
        RevolutionState revolutionState,
        bool lateAutoShiftByTorque
    )
    {
        var car = new RaceCarSimulator();
        car.Init(
            new()
            {
                carSetting = carSetting,
                transmissionType = TransmissionType.Automatic,
                autoShiftType = AutoShiftType.Torque,
                botSetting = botSetting,
                log = true,
                racerName = "Bot",
            }
        );
        car.StartRace(revolutionState, lateAutoShiftByTorque);
        return car.SimulateRaceUntilFinish(RaceClock.TickSeconds, revolutionState, lateAutoShiftByTorque);
    }

    /// <summary>Replays a recorded run. The result is the one that the run gets as an opponent, the all-hidden-perfect rule included.</summary>
    public static RaceResult Replay(CarSetting carSetting, RaceUserData run)
    {
        var car = new RaceCarSimulator();
        car.Init(
            new()
            {
                carSetting = carSetting,
                transmissionType = TransmissionType.Automatic,
                autoShiftType = AutoShiftType.Time,
                raceUserData = run,
            }
        );
        car.StartRace(RevolutionState.Perfect, lateAutoShiftByTorque: false);
        car.SimulateRaceStage(RaceClock.TickSeconds, 0, RaceCarSimulator.MaxOfflineTicks, 0, RevolutionState.Perfect);
        return car.Result;
    }
}
