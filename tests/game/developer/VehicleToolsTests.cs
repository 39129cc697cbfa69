/*
 * Calls the debug panel's vehicle tools directly and checks the career they leave behind: which
 * vehicles exist, how far each is refitted and which one the hall shows. Tools supplies the panel
 * with its inputs filled, Start a game at a given point of the career, and Done the progress as
 * percentages. The tests go forward to a later vehicle, take progress back while the server holds
 * more, and do and undo single steps.
 */
using static Pelvane.Tests.Career;
using static Pelvane.Tests.HallGame;

namespace Pelvane.Tests;

/// <summary>Tests the debug panel's tools for the progress on the vehicles.</summary>
public sealed class VehicleToolsTests
{
    /// <summary>
    /// Uses the open panel or opens one. Both inputs are overwritten at each call, so an argument
    /// left out also clears what an earlier call entered.
    /// </summary>
    static CommonDebugPanel Tools(string truckId = "", string steps = "")
    {
        var panel = (CommonDebugPanel)(
            UIKit.GetPanel(UICfg.CommonDebugPanel) ?? UIKit.OpenPanel(UICfg.CommonDebugPanel, UILevel.CommonDebug)
        );
        panel.input_targetTruckId.Value = truckId;
        panel.input_refitCount.Value = steps;
        return panel;
    }

    static FeatureGame Start(int truckId, int stepsLeft)
    {
        var game = new FeatureGame(() => Work(truckId, stepsLeft));
        ServerDef_Zanth.DeveloperKey = game.Server.Options.DeveloperKey;
        return game;
    }

    static int[] Done => [.. Model.TruckPerVehicleDatasDic.Keys.Select(Query.GetTruckCompleteStepPercent)];

    [Fact]
    public void Going_on_finishes_the_vehicles_on_the_way_and_the_hall_brings_the_target()
    {
        using var game = Start(truckId: 1, stepsLeft: 5);
        Tools(truckId: "3").OnTestToCar();
        UIKit.ClosePanel(UICfg.CommonDebugPanel);
        int[] career = [.. Model.TruckPerVehicleDatasDic.Keys];
        Assert.Equal((1, 3), (career[0], career[^1]));
        // The vehicles before the target are complete and the target itself is untouched, for
        // example 100, 100, 0 with one vehicle between 1 and 3.
        Assert.Equal([.. career[..^1].Select(static _ => 100), 0], Done);
        Assert.Equal(career[..^1], Query.GetCompleteTruckIdList());
        Assert.Equal("2026.1.5", Query.GetTruckRefitDoneTime(1));

        game.Tap("TruckMainPanel/btn_newVehicleContainer");
        game.Tap("TruckNewVehicleLetsDoItPanel/btn_doIt");
        Assert.Equal([3], OnPlate);
        game.Run(Input.ReactionSeconds);
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData("1", 1, new[] { 0 })]
    [InlineData("", 1, new[] { 100 })]
    public void What_was_taken_back_stays_so_although_the_server_has_more(string target, int current, int[] done)
    {
        using var game = Start(truckId: 1, stepsLeft: 5);
        Tools(truckId: "3").OnTestToCar();
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Unknown);
        // The greater progress has to reach the server before it is taken back, or there would be
        // nothing that could return.
        game.RunUntilRequest("/v2/data/asynccloud");
        var tools = Tools(target);
        // Without a target the vehicles are taken back one at a time until one is left, which
        // stays complete at 100. Going straight to vehicle 1 starts it afresh at 0.
        if (target == "")
            while (Query.GetUnlockTruckCount() > 1)
                tools.OnTestConvertNewToOldCar();
        else
            tools.OnTestToCar();
        game.RunUntilRequest("/v2/data/asynccloud");
        game.RunUntil(static () => OnPlate is [1]);
        game.Kill();
        game.Run(3);
        // The percentages are joined to text because arrays inside a tuple would be compared by
        // reference.
        Assert.Equal((current, string.Join(' ', done)), (Query.GetCurTruckId(), string.Join(' ', Done)));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Steps_are_done_in_their_order_and_taken_back_from_the_end()
    {
        using var game = Start(truckId: 1, stepsLeft: 5);
        int all = TruckFunc.Instance.GetTruckStepCount(1);
        // Five steps are open at first. A count of 0 still does one step, leaving four; the next
        // tool leaves one, and an empty count does that last step. Taking back with an empty count
        // is enough to make the vehicle incomplete again.
        Tools(steps: "0").RefitCurTruck();
        Assert.Equal(all - 4, Query.GetTruckCompleteStepCount(1));
        Tools().RefitCurTruckToLastStep();
        Assert.Equal(all - 1, Query.GetTruckCompleteStepCount(1));
        Tools().RefitCurTruck();
        Assert.Equal([1], Query.GetCompleteTruckIdList());
        Tools().UnRefitCurTruck();
        Assert.Empty(Query.GetCompleteTruckIdList());
        UIKit.ClosePanel(UICfg.CommonDebugPanel);
        game.RunUntilHallIsBack();
        Assert.Equal([1], OnPlate);
        game.AssertAllIsWell();
    }
}
