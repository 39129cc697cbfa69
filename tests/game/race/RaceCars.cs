/*
 * Builds cars for the simulation without a scene, either from the settings in the content folder
 * or from a reference car with round numbers. Replaying and Manual both pass through Launch, which
 * initialises the simulator and starts the race, so the car that they return is ready for Tick.
 * Drive goes on from there and plays a whole race by one rule for shifting.
 */
namespace Pelvane.Tests;

/// <summary>Car settings and drivers for tests of the simulation.</summary>
static class RaceCars
{
    /// <summary>These trucks have race settings in the content folder.</summary>
    public static int[] TruckIds =>
        [
            .. Directory
                .GetDirectories(SourceContent.PathOf("race_config"))
                .Select(static folder => int.Parse(folder.Split('_')[^1]))
                .Order(),
        ];

    /// <summary>
    /// The path may have any extension or none, since it is replaced by .json before the file is
    /// read.
    /// </summary>
    public static T Shipped<T>(string path) =>
        JsonUtils_Zanth.FormJson_Zanth<T>(File.ReadAllText(SourceContent.PathOf(Path.ChangeExtension(path, ".json"))));

    public static CarSetting ShippedCar(int truckId) => Shipped<CarSetting>(RaceFunc.CarSettingPath(truckId));

    /// <summary>The default car, with one set of zones for the launch and all gears.</summary>
    public static CarSetting Reference() =>
        new()
        {
            revolutionRangeSetting = new() { prepareRange = Zones(), ranges = [Zones()] },
            torqueSetting = new()
            {
                prepareGoodRatio = [1, 1.1f],
                preparePerfectRatio = [1.1f, 1.3f],
                prepareHidePerfectRatio = [1.3f, 1.35f],
                shiftUpGoodRatio = [1, 1.1f],
                shiftUpPerfectRatio = [1.1f, 1.3f],
                shiftUpHidePerfectRatio = [1.3f, 1.35f],
                allHidePerfectScore = 13400,
            },
        };

    /// <summary>
    /// The zones lie within each other: 2220 to 2280 inside 2100 to 2350 inside 1900 to 2430. A
    /// test that picks an rpm can tell from these bounds how it will be judged.
    /// </summary>
    static RevolutionRange Zones() =>
        new()
        {
            goodStart = 1900,
            perfectStart = 2100,
            hidePerfectStart = 2220,
            hidePerfectEnd = 2280,
            perfectEnd = 2350,
            goodEnd = 2430,
        };

    /// <summary>Launches a car that shifts at the given milliseconds.</summary>
    public static RaceCarSimulator Replaying(CarSetting setting, float launchRpm, params int[] shifts) =>
        Launch(setting, TransmissionType.Automatic, new() { prepareRpm = launchRpm, shiftTime = [.. shifts.Select(RaceFunc.IntToFloat)] });

    /// <summary>Launches a car that waits for taps.</summary>
    public static RaceCarSimulator Manual(CarSetting setting, float launchRpm) =>
        Launch(setting, TransmissionType.Manual, new() { prepareRpm = launchRpm });

    static RaceCarSimulator Launch(CarSetting setting, TransmissionType transmission, RaceUserData run)
    {
        var car = new RaceCarSimulator();
        car.Init(
            new()
            {
                carSetting = setting,
                transmissionType = transmission,
                autoShiftType = AutoShiftType.Time,
                raceUserData = run,
            }
        );
        // Init must come first, as the race starts with the settings and the launch rpm that it
        // has been given.
        car.StartRace(RevolutionState.Perfect, lateAutoShiftByTorque: false);
        return car;
    }

    /// <summary>
    /// The caller counts the time and has to raise it by RaceClock.TickSeconds from call to call,
    /// as Drive does.
    /// </summary>
    public static void Tick(this RaceCarSimulator car, float time) =>
        car.RaceStageFixedUpdate(RaceClock.TickSeconds, time, RevolutionState.Perfect, false, allHidePerfectModify: false);

    /// <summary>Launches and shifts at the rpm that <paramref name="aim"/> picks in each range, with the all-hidden-perfect rule off.</summary>
    public static RaceResult Drive(CarSetting setting, Func<RevolutionRange, float> aim)
    {
        var car = Manual(setting, aim(setting.revolutionRangeSetting.prepareRange));
        // The limit of 40 seconds ends the loop for a car that does not arrive. Its result then
        // comes back with finished still false, so callers should check that.
        for (float time = 0; !car.Result.finished && time < 40; time += RaceClock.TickSeconds)
        {
            var range = car.RevolutionManager.GetRevolutionRange(car.CurrentGear);
            // The car shifts in the first tick at which the rpm has reached the aim. With an aim
            // of 2100, a needle that goes from 2090 to 2110 shifts at 2110. The launch tick, the
            // last gear and the ticks in which a shift is still under way are left out.
            if (time > 0 && !car.ReachedLastGear && car.ShiftUpStopTick == 0 && car.EngineRpm >= aim(range))
                car.ShiftUp(time);
            car.Tick(time);
        }
        return car.Result;
    }
}
