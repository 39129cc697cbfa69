/*
 * Drives each shipped truck with its real settings and checks that the tuning keeps its promises.
 * Most of the work lies in RaceCars.Drive, which takes a function that picks the rpm to aim at
 * from a zone, and in RaceBotSimulator for the tutorial bot. A change to a truck's torque, zones
 * or bot times can break these tests without any change to code.
 */
namespace Pelvane.Tests;

/// <summary>Every truck that has a folder in content/race_config must be fair to drive.</summary>
public sealed class RaceTuningTests
{
    public static TheoryData<int> Trucks => [.. RaceCars.TruckIds];

    [Theory]
    [MemberData(nameof(Trucks))]
    public void BetterJudgementsWinAndEveryRunTakes13To17Seconds(int truckId)
    {
        var car = RaceCars.ShippedCar(truckId);
        float hidden = Time(RevolutionState.HidePerfect, static zone => zone.hidePerfectStart),
            perfect = Time(RevolutionState.Perfect, static zone => zone.perfectStart),
            good = Time(RevolutionState.Good, static zone => (zone.goodStart + zone.perfectStart) / 2),
            early = Time(RevolutionState.TooEarly, static zone => zone.goodStart - 100),
            late = Time(RevolutionState.TooLate, static zone => zone.goodEnd + 10);
        float fixedTime = RaceFunc.IntToFloat(car.torqueSetting.allHidePerfectScore);

        // The list must already be sorted, with ties allowed. Too early and too late have no fixed
        // order between them, so they enter as minimum and maximum.
        float[] times = [13, fixedTime, hidden, perfect, good, MathF.Min(early, late), MathF.Max(early, late), 17];
        Assert.Equal(times.Order(), times);
        // No honest run may beat the fixed time of a flawless one.
        Assert.True(fixedTime <= RaceCars.Drive(car, static zone => zone.hidePerfectEnd - 5).record.time);

        // Checks the launch and all shifts first, so that a time is never compared under the wrong
        // judgement.
        float Time(RevolutionState expected, Func<RevolutionRange, float> aim)
        {
            var result = RaceCars.Drive(car, aim);
            Assert.Equal(Enumerable.Repeat((int)expected, car.maxSpeeds.Length), result.shiftStates);
            return result.record.time;
        }
    }

    /// <summary>The gear box appears only when the rpm has reached the launch rpm again.</summary>
    [Theory]
    [MemberData(nameof(Trucks))]
    public void AGoodLaunchLeavesTimeForAPerfectFirstShift(int truckId)
    {
        var zones = RaceCars.ShippedCar(truckId).revolutionRangeSetting;
        // Even the highest rpm of a good launch must lie below the first perfect zone.
        Assert.True(zones.prepareRange.goodEnd < zones.ranges[0].perfectStart);
    }

    [Theory]
    [MemberData(nameof(Trucks))]
    public void TheTutorialBotTakesTheTimeThatIsShownForIt(int truckId)
    {
        using var world = new TestWorld();
        var bot = RaceCars.Shipped<RaceBotSetting>(RaceFunc.BotSettingPath(truckId)).shiftUpSettings[0];
        var result = RaceBotSimulator.Simulate(RaceCars.ShippedCar(truckId), bot, RevolutionState.Perfect, lateAutoShiftByTorque: false);
        // Must match to the millisecond, so retuning a truck also means updating the stored time
        // of its first bot.
        Assert.Equal(bot.time, RaceFunc.FloatToInt(result.record.time));
    }
}
