/*
 * Checks how RaceSimulator.ComparePlayerData writes a better time into the stored RaceRecord and
 * marks it on the RaceUserResultData, for a faster run, a slower one and a faster one in the
 * tutorial.
 */
namespace Pelvane.Tests;

public sealed class RaceRecordTests
{
    [Theory]
    [InlineData(14.1f, false, true)]
    [InlineData(14.3f, false, false)]
    [InlineData(14.1f, true, false)]
    public void Only_a_faster_run_outside_the_tutorial_sets_the_best_time(float seconds, bool isTutorial, bool isBest)
    {
        var past = new RaceRecord { time = 14.25f, time100Kmh = 7 };
        var side = new RaceUserResultData { userData = new() { IsGuiding = isTutorial } };
        bool hasChanged = RaceSimulator.ComparePlayerData(
            past,
            new()
            {
                time = seconds,
                trapSpeed = 150,
                time60Kmh = 4,
            },
            side
        );

        Assert.Equal((isBest, isBest ? seconds : 14.25f), (side.bestTime, past.time));
        // Even the slower run of 14.3 seconds changes the record, because its trap speed and its
        // 60 km/h time have no earlier value to beat.
        Assert.Equal((!isTutorial, !isTutorial, !isTutorial), (hasChanged, side.bestTrapSpeed, side.bestTime60Kmh));
        // The run never reached 100 km/h, which is no record.
        Assert.Equal((false, 7f), (side.bestTime100Kmh, past.time100Kmh));
    }
}
