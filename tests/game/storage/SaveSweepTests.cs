/*
 * Plays the game on damaged copies of a save and expects null, which means that no error was
 * logged or thrown. xUnit builds the class anew for each test case, so each first pays for the two
 * undamaged runs in the sweep's constructor, which supply the save and its keys.
 */
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>The quick part of the sweep. "bench saves" damages every value on its own.</summary>
public sealed class SaveSweepTests : IDisposable
{
    readonly SaveSweep sweep = new(Path.Combine(AppContext.BaseDirectory, "content"));

    public void Dispose() => sweep.Dispose();

    /// <summary>
    /// One run per bad value, with that value under every key together; the text returned becomes
    /// the failure message.
    /// </summary>
    [Fact]
    public void The_game_can_be_played_with_all_its_values_damaged_at_once() =>
        Assert.All(SaveSweep.BadValues, value => Assert.True(sweep.Try(value, sweep.Keys) is var wrong && wrong == null, wrong));

    public static TheoryData<string> Faults => [.. JsonFaults.Kinds];

    [Theory, MemberData(nameof(Faults))]
    public void The_game_can_be_played_with_all_fields_of_its_records_damaged(string fault)
    {
        string? wrong = sweep.TryFields(fault);
        Assert.True(wrong == null, wrong);
    }

    [Fact]
    public void No_single_value_that_once_stopped_the_game_does_so_again()
    {
        (string Key, string Value)[] cases =
        [
            ("_USER_DATA", "null"),
            ("_GAME_SINGLE_LEVEL_STATISTIC_DATA", "null"),
            ("CommonConfig", "null"),
            ("_GameCardGuideIndex", $"{int.MaxValue}"),
            ("_NOW_PUSH_MAP_LEVEL_INDEX", "-1"),
            ("_levelModel_newDealCount", "-1"),
            ("_USER_REGISTER_VERSION_CODE", "null"),
            ("TruckTruckIndex", $"{int.MaxValue}"),
        ];
        // A key that the game no longer touches would let its case pass without testing anything.
        Assert.All(cases, one => Assert.Contains(one.Key, sweep.Keys));
        Assert.All(cases, one => Assert.Null(sweep.Try(one.Value, one.Key)));
    }

    [Fact]
    public void No_single_field_that_once_stopped_the_game_does_so_again()
    {
        (string Key, string Field, string Fault)[] cases =
        [
            ("_GAME_DATA", "cardsData.Table1.upCards[0]", "empty"),
            ("TruckModel.TruckPerVehicleDatasDic", "1.truckPerStepDatasDic.1.isFinished", "empty"),
        ];
        // A path that has left the record makes WithFault return null, so ToString throws instead
        // of the case passing unnoticed.
        var damaged = cases.ToDictionary(
            static one => one.Key,
            one => JsonFaults.WithFault(JObject.Parse(sweep.ValueOf(one.Key)), one.Field, one.Fault)!.ToString()
        );
        // Both records are damaged in the same run, then played again from what that run stored.
        Assert.Null(sweep.Try(damaged, []));
    }
}
