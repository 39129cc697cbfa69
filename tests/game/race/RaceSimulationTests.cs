/*
 * Simulates truck races and checks their times, shift states and tick arithmetic against stored
 * numbers and against each other. Cars come from RaceCars, either with the reference tuning, on
 * which the stored numbers depend, or with a shipped one. The tests step them with a running float
 * time, hand them to RaceBotSimulator, or feed them uneven frames through RaceClock as in a live
 * race. Time is in float seconds while a race runs, but stored shift moments are whole
 * milliseconds. The shift states hold the launch first, then the shifts made, with 2 for Perfect
 * and 4 for HidePerfect.
 */
using static Race.RevolutionState;

namespace Pelvane.Tests;

public sealed class RaceSimulationTests
{
    /// <summary>
    /// Time is a float sum of 0.02 s steps, so a moment on the edge of a tick may slip by one: 4000
    /// ms falls in tick 201, yet 12000 ms in tick 600. Even a reordered float operation can change
    /// these digits. The second row is the run of ARunOfHiddenPerfectsGetsTheFixedTime, but
    /// stepping it with Tick reports the simulated 23.28773 s.
    /// </summary>
    [Theory]
    [InlineData(500, "4000 8000 12000 16000", "26.02965 115.2 14.50147 22.14137", "00000", "201 401 600 800")]
    [InlineData(2250, "5450 9250 12700 15800 18800", "23.28773 136.3298 11.89841 18.24012", "444444", "273 463 635 790 940")]
    [InlineData(2100, "6000 10300 14100 17600 21000", "25.97651 120.3501 14.6046 22.49354", "211111", "301 515 705 880 1050")]
    public void StoredRunsKeepTheirResultsToTheDigit(float launchRpm, string shifts, string figures, string states, string shiftTicks)
    {
        var car = RaceCars.Replaying(RaceCars.Reference(), launchRpm, [.. shifts.Split(' ').Select(int.Parse)]);

        Assert.Equal(shiftTicks, string.Join(' ', RunAndListShiftTicks(car)));

        var record = car.Result.record;
        Assert.Equal(figures, $"{record.time:G7} {record.trapSpeed:G7} {record.time60Kmh:G7} {record.time100Kmh:G7}");
        Assert.Equal(states, string.Concat(car.Result.shiftStates));
    }

    /// <summary>
    /// 2750 ms is 137.5 ticks and so waits for tick 138. Five shifts reach the last gear, so 7010
    /// and 8010 must have no effect.
    /// </summary>
    [Fact]
    public void AReplayShiftsInTheFirstTickAtOrAfterEachMomentAndNeverBeyondTheLastGear()
    {
        var car = RaceCars.Replaying(RaceCars.Reference(), 500, 1200, 2750, 4380, 5010, 6010, 7010, 8010);
        Assert.Equal([61, 138, 220, 251, 301], RunAndListShiftTicks(car));
    }

    static List<int> RunAndListShiftTicks(RaceCarSimulator car)
    {
        List<int> ticks = [];
        float time = 0;
        // The cap of 2000 ticks, or 40 s, ends the loop for a car that does not reach the line.
        for (int tick = 0; tick < 2000 && !car.Result.finished; tick++, time += RaceClock.TickSeconds)
        {
            car.Tick(time);
            // Gears count from 0, so the gear exceeds the length of the list only when a shift has
            // not been listed yet.
            if (car.CurrentGear > ticks.Count)
                ticks.Add(tick);
        }
        return ticks;
    }

    /// <summary>
    /// Where two zones meet, the better one owns the bound: 2100 and 2350 are Perfect. The ratio of
    /// Good rises towards the perfect zone from both sides: 2000 gives (2000 - 1900) / (2100 -
    /// 1900) = 0.5, and 2370 gives (2430 - 2370) / (2430 - 2350) = 0.75. In the two inner zones it
    /// is 0 at the lower bound and 1 at the upper.
    /// </summary>
    [Theory]
    [InlineData(1899.9f, TooEarly, 0)]
    [InlineData(1900, Good, 0)]
    [InlineData(2000, Good, 0.5f)]
    [InlineData(2100, Perfect, 0)]
    [InlineData(2220, HidePerfect, 0)]
    [InlineData(2280, HidePerfect, 1)]
    [InlineData(2350, Perfect, 1)]
    [InlineData(2370, Good, 0.75f)]
    [InlineData(2430, Good, 0)]
    [InlineData(2430.1f, TooLate, 0)]
    public void ZonesIncludeTheirBounds(float rpm, RevolutionState state, float zoneRatio)
    {
        var zones = RaceCars.Manual(RaceCars.Reference(), 500).RevolutionManager;
        Assert.Equal(state, zones.GetRevolutionState(gear: 3, rpm));
        Assert.Equal(zoneRatio, zones.GetZoneRatio(state, gear: 3, rpm));
    }

    [Fact]
    public void TheFirstTickOfTheDefaultCar()
    {
        var car = RaceCars.Manual(RaceCars.Reference(), 500);
        car.Tick(0);
        Assert.Equal(0.02f, car.Speed);
        Assert.Equal(6.25f, car.EngineRpm);
        // The distance uses the mean speed of the tick: (0 + 0.02) / 2 * 0.02 s = 0.0002.
        Assert.Equal(0.0002, car.RaceStageLastUpdate(0, 0), precision: 8);
    }

    [Fact]
    public void AShiftHoldsTheSpeedForTenTicks()
    {
        var car = RaceCars.Manual(RaceCars.Reference(), 500);
        car.Tick(0);
        float speed = car.Speed;
        car.SetShiftUpTiming(0.01f);
        // The time can stand still at 1 because it only has to lie past the tap at 0.01 s; the
        // hold is counted in ticks.
        for (int tick = 0; tick < 10; tick++)
            car.Tick(1);
        Assert.Equal(speed, car.Speed);

        car.Tick(1);
        Assert.Equal(speed + 14 / 12.2f * 0.02f, car.Speed);
    }

    [Fact]
    public void RecordsCountFromTheStartOfTheirTick()
    {
        var car = RaceCars.Manual(RaceCars.Reference(), 500);
        car.Check(car.Result, 3, 0.02f, 16.6f, 16.7f, 30, allHidePerfectModify: true);
        // The speeds jump from 16.7 to 30 m/s, so no call crosses 100 km/h (27.8 m/s), and the
        // flag is set by hand.
        car.Result.time100KmhRecord = true;
        car.Check(car.Result, 14, 0.02f, 30, 30.1f, 400.3f, allHidePerfectModify: true);
        // A later call beyond the line must not overwrite the finish.
        car.Check(car.Result, 15, 0.02f, 31, 31.1f, 430, allHidePerfectModify: true);

        Assert.Equal(3.00667, car.Result.record.time60Kmh, precision: 5);
        // The car is 0.3 m past the 400 m line at a mean speed of 30.05 m/s: 14 - 0.3 / 30.05 =
        // 13.99002.
        Assert.Equal(13.99002, car.Result.record.time, precision: 5);
        Assert.Equal(108.36, car.Result.record.trapSpeed, precision: 3);
    }

    [Fact]
    public void ARunOfHiddenPerfectsGetsTheFixedTime()
    {
        var run = new RaceUserData { prepareRpm = 2250, shiftTime = [5.45f, 9.25f, 12.7f, 15.8f, 18.8f] };
        var record = RaceBotSimulator.Replay(RaceCars.Reference(), run).record;
        // The fixed time also caps the 100 km/h time, which was simulated as 18.24012 s, while the
        // earlier 60 km/h time stays.
        Assert.Equal((13.4f, 11.89841f, 13.4f), (record.time, MathF.Round(record.time60Kmh, 5), record.time100Kmh));
    }

    [Theory]
    [InlineData()]
    [InlineData(5.45f)]
    [InlineData(5.45f, 9.25f, 12.7f, 15.8f)]
    public void WhoLeavesOutAShiftGetsNoFixedTimeForTheFlawlessRest(params float[] shifts)
    {
        var car = RaceCars.Replaying(RaceCars.Reference(), 2250, [.. shifts.Select(RaceFunc.FloatToInt)]);
        float time = 0;
        // Without a time limit, this loop relies on the car reaching the line even if it never
        // shifts.
        for (; !car.Result.finished; time += RaceClock.TickSeconds)
            car.RaceStageFixedUpdate(RaceClock.TickSeconds, time, Perfect, false, allHidePerfectModify: true);
        // A missing shift leaves no worse state behind, so the states alone look flawless.
        Assert.All(car.Result.shiftStates, static state => Assert.Equal((int)HidePerfect, state));
        Assert.Equal(time, car.Result.record.time, tolerance: .05f);
    }

    /// <summary>What the player sees at the line must agree with what the result says.</summary>
    [Fact]
    public void TheOrderAtTheLineIsTheOrderOfTheTimes()
    {
        var chance = new Random(7);
        var runs = new List<(int Truck, float Line, float Time)>();
        foreach (int truck in RaceCars.TruckIds)
        {
            var setting = RaceCars.ShippedCar(truck);
            for (int run = 0; run < 500; run++)
            {
                // About a third of the runs get stuck in one gear, which drops all later shifts
                // too. The last gear may be drawn as well and then leaves nothing out;
                // int.MaxValue matches no gear.
                int missing = chance.Next(3) == 0 ? chance.Next(setting.maxSpeeds.Length) : int.MaxValue;
                var (line, time) = Finish(setting, chance, missing);
                runs.Add((truck, line, time));
            }
        }
        // Compares neighbours within one truck. Line is known only to the tick, so pairs with an
        // equal Line are skipped.
        var wrong = runs.GroupBy(static run => run.Truck)
            .SelectMany(static runs => runs.OrderBy(static run => run.Line).Zip(runs.OrderBy(static run => run.Line).Skip(1)))
            .Where(static pair => pair.Second.Line > pair.First.Line && pair.Second.Time < pair.First.Time)
            .ToArray();
        Assert.True(wrong.Length == 0, string.Join('\n', wrong));
    }

    static (float Line, float Time) Finish(CarSetting setting, Random chance, int missing)
    {
        // For a zone from 1900 to 2430 this draws from 1840 up to 2430, so some aims are too
        // early.
        float Aim(RevolutionRange zone) => zone.goodStart - 60 + (zone.goodEnd + 60 - zone.goodStart) * chance.NextSingle();

        var car = RaceCars.Manual(setting, Aim(setting.revolutionRangeSetting.prepareRange));
        float time = 0,
            aim = Aim(car.RevolutionManager.GetRevolutionRange(0));
        for (; !car.Result.finished && time < 60; time += RaceClock.TickSeconds)
        {
            if (time > 0 && !car.ReachedLastGear && car.CurrentGear != missing && car.ShiftUpStopTick == 0 && car.EngineRpm >= aim)
            {
                car.ShiftUp(time);
                // Read after ShiftUp, so that the next aim belongs to the new gear.
                aim = Aim(car.RevolutionManager.GetRevolutionRange(car.CurrentGear));
            }
            car.RaceStageFixedUpdate(RaceClock.TickSeconds, time, Perfect, false, allHidePerfectModify: true);
        }
        return (time, car.Result.record.time);
    }

    [Fact]
    public void ACarThatNeverShiftsDoesNotFinishOffline()
    {
        // The simulation must give up by itself and leave the time at 0, so callers have to look
        // at finished first.
        var result = RaceCars.Manual(RaceCars.Reference(), 500).SimulateRaceUntilFinish(0.02f, Perfect, lateAutoShiftByTorque: false);
        Assert.Equal((false, 0f), (result.finished, result.record.time));
    }

    [Fact]
    public void TapsBeyondTheLastGearAreDropped()
    {
        var car = RaceCars.Manual(RaceCars.Reference(), 500);
        for (int tap = 1; tap <= 7; tap++)
            car.SetShiftUpTiming(tap);
        // No tick has run, so the limit must hold for the stored taps alone, whatever the current
        // gear.
        Assert.Equal([1000, 2000, 3000, 4000, 5000], car.Result.shiftTiming);
    }

    [Theory]
    [InlineData(Perfect, false, "222222")]
    [InlineData(Perfect, true, "222222")]
    [InlineData(HidePerfect, false, "444444")]
    [InlineData(HidePerfect, true, "444444")]
    public void ABotHitsTheZoneThatItAimsAt(RevolutionState aim, bool isLate, string states)
    {
        using var world = new TestWorld();
        Assert.Equal(states, string.Concat(RaceBotSimulator.Simulate(RaceCars.Reference(), new(), aim, isLate).shiftStates));
    }

    [Fact]
    public void ATickIsDueOnlyWhenItEndsStrictlyBeforeTheRaceTime()
    {
        var (start, count, remainder) = new RaceClock().Advance(0.05f);
        Assert.Equal((0f, 2, 0.01f), (start, count, MathF.Round(remainder, 5)));

        var clock = new RaceClock();
        // A tick that ends exactly at 0.02 s is not due yet; the next millisecond releases it.
        Assert.Equal(0, clock.Advance(0.02f).Count);
        Assert.Equal(1, clock.Advance(0.001f).Count);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void ALiveRunReplaysToTheSameTimeAndAllocatesNothing(int framesPerSecond)
    {
        var random = new Random(framesPerSecond);
        var setting = RaceCars.ShippedCar(1);
        for (int race = 0; race < 50; race++)
        {
            // Whole thousandths, because the upload carries the launch rpm as an integer of that
            // unit.
            var car = RaceCars.Manual(setting, random.Next(1200_000, 2000_000) / 1000f);
            var clock = new RaceClock();
            // Counting starts after the car and clock exist and stops before the upload is built,
            // so only the race loop must be free of allocations.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            float nextTap = 1.7f + random.NextSingle();
            while (!car.Result.finished)
            {
                var ticks = clock.Advance((0.8f + 0.4f * random.NextSingle()) / framesPerSecond);
                car.SimulateRaceStage(RaceClock.TickSeconds, ticks.StartTime, ticks.Count, ticks.Remainder, Perfect);
                // Taps come after the frame's ticks, as input between two frames would, and can
                // only affect later ticks.
                if (clock.Time < nextTap)
                    continue;
                car.SetShiftUpTiming(clock.Time);
                nextTap += 1.5f + random.NextSingle();
            }
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;

            var upload = new Protocol.Racing.RaceUserData
            {
                PrepareRpm = RaceFunc.FloatToInt(car.Result.prepareRpm),
                ShiftTiming = { car.Result.shiftTiming },
            };
            var replay = RaceBotSimulator.Replay(setting, RaceUserData.From(upload));
            Assert.Equal(RaceFunc.FloatToInt(car.Result.record.time), RaceFunc.FloatToInt(replay.record.time));
            Assert.Equal(car.Result.shiftStates, replay.shiftStates);
            // The first race also pays for loading types.
            Assert.True(race == 0 || allocated == 0, $"race {race} allocated {allocated} bytes");
        }
    }

    /// <summary>
    /// 62.5 ms goes down to 62 and 187.5 ms up to 188, both to the even neighbour. 0.9996 s must
    /// carry into the full second.
    /// </summary>
    [Theory]
    [InlineData(12.888f, "12.888")]
    [InlineData(0.005f, "0.005")]
    [InlineData(0.0625f, "0.062")]
    [InlineData(0.1875f, "0.188")]
    [InlineData(0.9996f, "1.000")]
    public void TimesAreWrittenInWholeMillisecondsWithHalvesToEven(float seconds, string text) =>
        Assert.Equal(text, RaceFunc.GetString(seconds));
}
