/*
 * Checks what a vehicle's steps cost, when a payment is refused and what of it survives a restart
 * or a kill. Each test begins a career with some steps done, sets the purse, sends commands and
 * reads the outcome back through queries. Begin comes before the purse is set and before any
 * command. World.Restart and World.Kill sit between writing and reading where the saved state is
 * what counts. The career is a field, so xUnit makes a new one for every case and disposes of it
 * afterwards.
 */
using static Pelvane.Tests.Career;

namespace Pelvane.Tests;

public sealed class PayingTests : IDisposable
{
    readonly Career career = new();

    public void Dispose() => career.Dispose();

    [Theory]
    [InlineData(1, 5, 10)] // whatever its level
    [InlineData(2, 25, 20)] // 22 in full fives
    [InlineData(4, 7, 10)] // level 0 is not rounded
    public void Prices(int step, int first, int anew)
    {
        Begin(1);
        Assert.Equal((first, anew), (Query.GetTruckStepCostWrench(1, step), Query.GetTruckStepRestoreWrench(1, step)));
    }

    [Fact]
    public void A_step_is_paid_once_and_not_at_all_when_the_wrenches_are_too_few()
    {
        Begin(1, steps: 1);
        var heard = CardGame.Listen<TruckStepCompleteEvent>();
        // Step 2 costs 25, so 24 is one short, and there is no step 99. Both refusals must leave
        // the purse and the count of done steps as they were.
        Wrenches = 24;
        Assert.False(Commands.CompleteCurTruckStepCommand(2, 2));
        Assert.False(Commands.CompleteCurTruckStepCommand(99));
        Assert.Equal((24, 1), (Wrenches, Query.GetTruckCompleteStepCount(1)));

        Wrenches = 60;
        Assert.True(Commands.CompleteCurTruckStepCommand(2, 2));
        // The step is done by now, so asking for another option is refused without a second
        // charge: 60 - 25 = 35.
        Assert.False(Commands.CompleteCurTruckStepCommand(2, 1));
        Assert.Equal(35, Wrenches);
        Assert.Equal([new(1, 2, 2, 0)], heard);
        Assert.Equal(("4", "1"), (Query.GetTruckStepUserData(1, 2)!.chooseId, Query.GetTruckStepUserData(1, 2)!.operationId));
    }

    [Fact]
    public void A_price_that_was_shown_holds_when_the_tables_change()
    {
        Begin(1, steps: 1);
        // Asking with forShow pins step 2 to 25. Step 3 is not asked for, so it takes the new 40:
        // 100 - 25 = 75, then 75 - 40 = 35.
        Query.GetTruckStepCostWrench(1, 2, forShow: true);
        ConfigFunc.instance.SaveConfig("Global", """{"version": "2.0.0", "data": {"wrench_cost_level_1": {"value": 40}}}""");
        career.World.Restart();

        Wrenches = 100;
        Commands.CompleteCurTruckStepCommand(2);
        Assert.Equal(75, Wrenches);
        Commands.CompleteCurTruckStepCommand(3);
        Assert.Equal(35, Wrenches);
    }

    /// <summary>
    /// With no frame before the kill the whole purchase is lost. With one frame all of it is kept:
    /// 7 wrenches pay the price of 7 and the gift box brings 20.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 0, 3)]
    [InlineData(1, 20, 50, 4)]
    public void Price_step_and_gift_box_outlive_a_kill_together_or_not_at_all(int frames, int wrenches, int gems, int steps)
    {
        Begin(1, steps: 3);
        Wrenches = 7;
        career.World.Frame();
        // The listener throws in the middle of the command, which must not split the price from
        // the step and the gift.
        GameArchitecture.Interface.RegisterEvent<TruckStepCompleteEvent>(static _ =>
            throw new InvalidOperationException("the vehicle cannot show it")
        );
        Record.Exception(() => Commands.CompleteCurTruckStepCommand(Steps));
        career.World.Frame(frames);
        career.World.Kill();

        Assert.Equal((wrenches, gems, steps), (Wrenches, Gems, Query.GetTruckCompleteStepCount(1)));
        Assert.Equal(steps == Steps ? [1] : [], Query.GetCompleteTruckIdList());
    }

    [Fact]
    public void Choosing_anew_costs_its_price_or_changes_nothing()
    {
        Begin(1, steps: 2);
        // Step 3 is not done and so cannot be chosen anew. Step 2 takes 20 and leaves 19, too few
        // for the next change.
        Wrenches = 39;
        Assert.False(Commands.CompleteTruckStepInPreviewPanelCommand(1, 3, 1, 0));
        Assert.True(Commands.CompleteTruckStepInPreviewPanelCommand(1, 2, 1, 0));
        Assert.False(Commands.CompleteTruckStepInPreviewPanelCommand(1, 2, 2, 0));
        career.World.Restart();
        Assert.Equal(
            (19, 1, "3"),
            (Wrenches, Query.GetTruckStepSelectIndexByTruckIdAndStepId(1, 2), Query.GetTruckStepUserData(1, 2)!.chooseId)
        );
    }

    [Fact]
    public void A_group_is_offered_until_its_last_step_is_done_and_ticked_off()
    {
        Begin(1, steps: 1);
        Assert.Equal([1], Query.GetCurRefitGroup(isIgnoreUIAnim: false));
        Assert.Equal(2, Query.GetCurCanRefitCount());
        Commands.SetStepIsUiAnimFinishedCommand(1, true);

        Commands.CompleteCurTruckStepCommand(3);
        Assert.Equal([2, 3], Query.GetCurRefitGroup(isIgnoreUIAnim: true));
        // Step 2, at 25, is the only one of its group still open, so the hall starts waiting at
        // exactly that sum.
        Wrenches = 24;
        Assert.False(Query.IsHallWaiting());
        Wrenches = 25;
        Assert.True(Query.IsHallWaiting());
    }

    [Fact]
    public void Steps_keep_the_order_in_which_they_were_done_and_options_that_are_gone_become_the_last_one()
    {
        Begin(1, steps: 1);
        // Step 3 is done before step 2, and index 5 lies beyond its options. It ends as 1, while
        // -1 ends as 0.
        Commands.CompleteCurTruckStepCommand(3, 5);
        Commands.CompleteCurTruckStepCommand(2, -1);
        Commands.AdaptStepSelectData(1);
        career.World.Restart();
        Assert.Equal(
            [(1, 0), (3, 1), (2, 0)],
            Query.GetTruckUserData(1)!.truckPerStepDatasDic.Values.Select(static step => (step.buildId, step.selectIndex))
        );
    }
}
