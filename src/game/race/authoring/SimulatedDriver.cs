using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Race;

/// <summary>Drives like a person: it aims at the middle of each perfect zone, and misses the moment by a normally distributed error.</summary>
/// <param name="errorSeconds">The standard deviation of its timing.</param>
public sealed class SimulatedDriver(CarSetting car, float errorSeconds, Random random)
{
    /// <summary>The gear box takes no second tap sooner than this.</summary>
    const int MinMillisecondsBetweenShifts = 400;

    /// <summary>Returns one run. Its time and judgements come from a replay of the rounded record, as they will for whoever races it.</summary>
    public RunMessage Drive()
    {
        var zones = car.revolutionRangeSetting;
        float launchRpm = MiddleOf(zones.prepareRange) + NextError() * car.maxEngineRpm / car.prepareRpmUpTime;
        var run = new RunMessage { PrepareRpm = RaceFunc.FloatToInt(Math.Clamp(launchRpm, car.minEngineRpm, car.maxEngineRpm)) };
        for (int gear = 0; gear < car.maxSpeeds.Length - 1; gear++)
        {
            int tap = RaceFunc.FloatToInt(SecondsUntil(run, gear, MiddleOf(zones.ranges.ForGear(gear))) + NextError());
            run.ShiftTiming.Add(Math.Max(tap, run.ShiftTiming.LastOrDefault() + MinMillisecondsBetweenShifts));
        }
        var result = RaceBotSimulator.Replay(car, RaceUserData.From(run));
        run.Costtime = RaceFunc.FloatToInt(result.record.time);
        run.ShiftStates.AddRange(result.shiftStates);
        return run;
    }

    static float MiddleOf(RevolutionRange zones) => (zones.perfectStart + zones.perfectEnd) / 2;

    /// <summary>Replays the run so far, and returns the race time at which the engine reaches an rpm in a gear.</summary>
    float SecondsUntil(RunMessage run, int gear, float rpm)
    {
        var simulator = new RaceCarSimulator();
        simulator.Init(
            new()
            {
                carSetting = car,
                transmissionType = TransmissionType.Automatic,
                autoShiftType = AutoShiftType.Time,
                raceUserData = RaceUserData.From(run),
            }
        );
        simulator.StartRace(RevolutionState.Perfect, lateAutoShiftByTorque: false);
        float time = 0;
        for (
            int tick = 0;
            tick < RaceCarSimulator.MaxOfflineTicks && (simulator.CurrentGear < gear || simulator.GetTargetRpm() < rpm);
            tick++
        )
        {
            simulator.SimulateRaceStage(RaceClock.TickSeconds, time, 1, 0, RevolutionState.Perfect);
            time += RaceClock.TickSeconds;
        }
        return time;
    }

    /// <summary>The sum of twelve uniform numbers is close to normal, and needs no function whose last digit differs between machines.</summary>
    float NextError() => errorSeconds * (Enumerable.Range(0, 12).Sum(_ => random.NextSingle()) - 6);
}
