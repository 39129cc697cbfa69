/*
 * Checks the rules of vehicle progress in Career's small world: which vehicles are offered, which
 * tables are accepted, and how progress survives restarts, old formats and copies from another
 * machine. The tests bring the game to a state, often with Begin, then restart it or apply a table
 * or copy and compare what the queries tell. Where two machines are played, the first Career is
 * disposed before the second is made, since both use the same singletons.
 */
using static Pelvane.Tests.Career;

namespace Pelvane.Tests;

public sealed class CareerTests
{
    /// <summary>
    /// The number of vehicles begun picks the row: with 1 begun, "1,2 4,5" offers row 2. Vehicles
    /// already begun drop out, so "2,3" leaves 3 once 2 is taken.
    /// </summary>
    [Theory]
    [InlineData("1,2 4,5", "", "1,2")]
    [InlineData("1,2 4,5", "1", "4,5")]
    [InlineData("1,2 2,3", "2", "3")]
    [InlineData("1 4 5 4,5", "1,4,5", "2,3")] // both are taken: the lowest that are not
    [InlineData("1,2 -", "1", "2")] // an empty row
    [InlineData("1 1 2", "1", "3")] // 2 is kept for later
    [InlineData("1,4", "1", "4")] // no row: first those whose turn has come
    [InlineData("1 9", "1", "2")] // a vehicle that this game does not have
    [InlineData("1,2", "1,2,3,4,5", "")]
    public void What_is_offered_next(string sequence, string begun, string offered)
    {
        using var career = new Career(sequence);
        foreach (int id in Ids(begun))
            Begin(id);
        Assert.Equal(Ids(offered), Query.GetNextTruckIds());
    }

    [Fact]
    public void The_vehicle_that_was_not_picked_comes_next_and_alone()
    {
        using var career = new Career("1,2 4,5");
        Commands.SetCurTruckSelectId(2);
        // The pick of 2 leaves 1 over, and that outranks row 2 with 4 and 5. Begin makes no such
        // pick, which is why the same sequence offers 4 and 5 in the test above.
        Commands.AddTruckIndexCommand();
        career.World.Restart();
        Assert.Equal(2, Query.GetCurTruckId());
        Assert.Equal([1], Query.GetNextTruckIds());
    }

    [Fact]
    public void A_start_mends_the_current_vehicle_and_the_list_of_finished_ones()
    {
        using var career = new Career();
        Begin(2, Steps);
        Begin(1, steps: 1);
        // Both stored values are spoiled, so the right answers can only come from the steps:
        // vehicle 2 has all four, vehicle 1 has one.
        GameStorageTool.SaveInt("TruckTruckIndex", -1);
        GameStorageTool.SaveString("TruckModel.TruckCompleteList", "[5]");
        career.World.Restart();
        Assert.Equal([2], Query.GetCompleteTruckIdList());
        Assert.Equal((1, 2, 1), (Query.GetCurTruckId(), Query.GetTruckIndexByTruckId(1), Query.GetCompleteTruckCount()));
    }

    /// <summary>
    /// The shipped table is 1.2.0. A new one needs a higher version of three numbers, and its ids
    /// may have no gap.
    /// </summary>
    [Theory]
    [InlineData("1.3.0", "1,2,3", true)]
    [InlineData("1.1.9", "1,2,3", false)]
    [InlineData("1.3", "1,2,3", false)]
    [InlineData("1.x.0", "1,2,3", false)]
    [InlineData("1.3.0", "1,2,4", false)]
    [InlineData("1.3.0", "1", false)] // without the one that the player works on
    [InlineData("1.3.0", "", false)]
    public void A_table_from_the_server_is_taken_when_it_is_newer_and_whole(string version, string ids, bool isTaken)
    {
        using var career = new Career();
        Begin(2);
        TruckFunc.Instance.RefreshTruckRegion(Table(version, Ids(ids)));
        // Career gives each row the order -id, so the accepted table lists 3, 2, 1. A refused one
        // leaves the five shipped vehicles.
        Assert.Equal(isTaken ? [3, 2, 1] : [5, 4, 3, 2, 1], TruckFunc.Instance.TruckRegionListData.Select(static row => row.id));
    }

    [Fact]
    public void A_table_with_a_step_that_the_games_copy_of_a_vehicle_lacks_is_refused()
    {
        using var career = new Career();
        string known = Table("1.3.0", 1, 2);
        Assert.True(ConfigFunc.instance.SaveConfig("TruckRegion", known));
        // The costs grow along with the steps, so that the unknown step 5 is what stands out. The
        // replacements rely on JSON without spaces.
        Assert.False(ConfigFunc.instance.SaveConfig("TruckRegion", known.Replace("[4]", "[4,5]").Replace("[1,1,1,0]", "[1,1,1,0,1]")));
        career.World.Restart();
        Assert.Equal(2, TruckFunc.Instance.GetTotalTruckCount());
    }

    [Fact]
    public void A_stored_table_that_was_refused_is_not_taken_at_the_next_start_either()
    {
        using var career = new Career();
        Begin(2);
        ConfigFunc.instance.SaveConfig("TruckRegion", Table("1.3.0", 1));
        career.World.Restart();
        Assert.Equal(5, TruckFunc.Instance.GetTotalTruckCount());
    }

    [Fact]
    public void Progress_comes_back_from_its_texts_on_another_machine()
    {
        List<string> steps,
            dates;
        using (new Career())
        {
            Begin(2, Steps);
            Begin(1, steps: 1);
            Commands.CompleteCurTruckStepCommand(2, 2, 150);
            (steps, dates) = (Commands.GetAllTruckRefitInfoWithCustom(), Commands.GetTruckCompleteTime());
            // The first number is vehicle * 10000 + step * 100 + option. Step 2 with option 2
            // takes the third of the parts "2", "3", "4", hence 10202, the 150 passed above, part
            // 4 and operation 1.
            Assert.Equal(["20100|0", "20200|0|2|1", "20300|0|red", "20400|0", "10100|0", "10202|150|4|1"], steps);
            Assert.Equal(["10100|0", "10202|150"], Commands.GetTruckRefitInfoWithCustom(1));
        }
        using var other = new Career();
        // Unreadable entries are left out without spoiling the rest.
        Assert.True(Commands.SetTruckRefitInfo([.. steps, "rubbish", "10300|x"], dates, [2]));
        other.World.Restart();
        Assert.Equal(steps, Commands.GetAllTruckRefitInfoWithCustom());
        Assert.Equal((1, dates[0], false), (Query.GetCurTruckId(), Query.GetTruckRefitDoneTime(2), Query.NeedEnterTruck(1)));
    }

    /// <summary>The first vehicle is in work on the other machine. Where it was picked, it still has its entrance and its first story ahead.</summary>
    [Theory]
    [InlineData(1, -1)]
    [InlineData(2, -1)]
    [InlineData(3, 3)]
    public void A_restored_copy_clears_the_pick_of_a_vehicle_that_it_has_already(int picked, int after)
    {
        using var career = new Career();
        Begin(2, Steps);
        Begin(1, steps: 1);
        var copy = new CloudCopy();
        new TruckCloudSection().Write(copy);
        // Dropping vehicle 2 puts this machine behind the copy. A pick of 3 survives because the
        // copy does not have that vehicle.
        Model.TruckPerVehicleDatasDic.Remove(2);
        Commands.ClearTruckNeedEnterCommand(1);
        Commands.SetCurTruckSelectId(picked);
        new TruckCloudSection().Apply(copy);
        Assert.Equal((after, picked == 1), (Query.GetCurTruckSelectId(), Query.NeedEnterTruck(1)));
    }

    [Fact]
    public void A_vehicle_that_nobody_has_worked_on_comes_along_to_another_machine()
    {
        var copy = new CloudCopy();
        using (new Career())
        {
            Begin(2, Steps);
            // No step entry mentions vehicle 3, so the copy has to name it separately.
            Begin(3, steps: 0);
            new TruckCloudSection().Write(copy);
        }
        using var other = new Career();
        Begin(1, steps: 1);
        new TruckCloudSection().Apply(copy);
        Assert.Equal((3, false), (Query.GetCurTruckId(), Query.NeedEnterTruck(3)));
    }

    [Theory]
    [InlineData(Steps - 1, true)]
    [InlineData(Steps, false)]
    public void A_vehicle_takes_its_story_and_the_choice_to_skip_all_with_it_also_if_it_is_finished_on_another_machine(
        int steps,
        bool isWorkedOn
    )
    {
        var copy = new CloudCopy();
        using (new Career())
        {
            Begin(2, steps);
            new TruckCloudSection().Write(copy);
        }
        using var other = new Career();
        Begin(2, steps: 1);
        Model.skipStory.Value = true;
        HallGame.Hall.Bookmark.Story = "2_1";
        new TruckCloudSection().Apply(copy);
        // With 3 steps the vehicle is still in work and keeps both; with 4 it is finished in the
        // copy and both are dropped.
        Assert.Equal((isWorkedOn, isWorkedOn ? "2_1" : ""), (Model.skipStory.Value, HallGame.Hall.Bookmark.Story));
    }

    /// <summary>Copies of older versions do not tell whether a vehicle had been chosen.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void An_account_without_a_vehicle_still_has_its_first_choice(bool isOld, int vehicles)
    {
        var copy = new CloudCopy();
        using var career = new Career();
        new TruckCloudSection().Write(copy);
        // A 0 marks a copy that does not tell, for which one vehicle counts as chosen; a newer
        // copy says that there is none.
        if (isOld)
            copy.Data.UntouchedTruck = 0;
        new TruckCloudSection().Apply(copy);
        career.World.Restart();
        Assert.Equal((vehicles, vehicles == 0), (Query.GetUnlockTruckCount(), CommonQuery.instance.IsNewUserFirstEnterGame()));
    }

    [Fact]
    public void Maintenance_forgets_what_it_names_and_no_more()
    {
        using var career = new Career();
        Begin(1, steps: 1);
        Begin(3, steps: 2);
        // Vehicle 3 goes although it is the current one, and vehicle 1 keeps its step.
        Model.RefreshDataByCheckTruckRes();
        career.World.Restart();
        Assert.Equal((1, 1), (Query.GetUnlockTruckCount(), Query.GetTruckCompleteStepCount(1)));
        Model.Clean();
        // Clean leaves the running game as it is; the loss shows only after the restart.
        Assert.Equal(1, Query.GetUnlockTruckCount());
        career.World.Restart();
        Assert.Equal((0, -1), (Query.GetUnlockTruckCount(), Query.GetCurTruckId()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("90100|0 10100|0")]
    public void A_copy_that_would_lose_progress_is_refused(string steps)
    {
        using var career = new Career();
        Begin(2, steps: 2);
        // An empty text splits into one empty entry. In the other case the game has no vehicle 9,
        // which leaves one step against the two done here.
        Assert.False(Commands.SetTruckRefitInfo(steps.Split(' '), [], []));
        Assert.Equal((2, 2), (Query.GetCurTruckId(), Query.GetAllTruckCompleteStepCount()));
    }

    [Fact]
    public void Progress_of_the_first_versions_is_carried_over_once()
    {
        using var career = new Career();
        CardGame.Model<UserModel>().RegisterVersionCode.Value = "1.0.1";
        GameStorageTool.SaveString(
            "TruckTruckDatas",
            """
            [{"truckStepDatas": [{"stepIndex": 2, "stepType": 1, "selectedOperate": ["4"]}, {"stepIndex": 3, "stepType": 5, "selectedOperate": ["gone"]}]}]
            """
        );
        Model.LoadData();
        Model.AdaptUserData();
        Begin(1, steps: 1);
        Model.AdaptUserData();
        // The old data names no vehicle, and its first entry becomes vehicle 1. Part "4" is at
        // index 2 of step 2, giving 10202, while "gone" matches no choice and falls back to option
        // 0. The second AdaptUserData adds nothing.
        Assert.Equal(["10202|0", "10300|0", "10100|0"], Commands.GetTruckRefitInfoWithCustom(1));
    }
}
