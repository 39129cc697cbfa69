/*
 * Checks how play is counted towards the daily tasks, which tasks a day offers and how counts from
 * another computer are merged. Tests act through the game's own controllers or raise counts
 * through `Tasks`, then read the result through `Query`. `RefreshNewDayData` begins a new day by
 * hand, while the last test lets the running game notice one. Copies made by `BuildCopy` stand for
 * the other computer and are applied to the local state.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TaskGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public sealed class DailyTaskTests
{
    [Fact]
    public void Playing_counts_for_the_tasks()
    {
        using var game = Start();
        var props = GamePropController.instance;
        props.SetPropCountCommand(GamePropId.WrenchToken, 1000);
        props.SetPropCountCommand(GamePropId.RewardCoupons, 1);
        props.SetPropCountCommand(GamePropId.Magic, 1);
        // The second attempts find nothing to spend.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            props.DecreasePropCountCommand(GamePropId.Magic, PropSource.levelSelfUse, 1, isWithEvent: true);
            props.UseRewardCouponsPropCommand(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, 1, PropSource.rewardCouponsConsume, withEvent: true);
        }
        PushMapDataController.instance.CurPushMapLevelComplete();
        Assert.True(TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(TruckFunc.Instance.GetTruckStepCountByTruckId(1) - 8));
        GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, null);
        // The advert's reward arrives some frames later, hence the wait. The two watched adverts
        // are the one paid for with the coupon and the one really shown.
        game.RunUntil(static () => Query.GetDTCurDayWatchRewardAdCountLocal() == 2);

        Assert.Equal(
            (1, 1, 1),
            (Query.GetDTCurDayPassLevelCountLocal(), Query.GetDTCurDayRefitCountLocal(), Query.GetDTCurDayUseMagicCountLocal())
        );
        Assert.Equal(2, Query.CountClaimableTasks());
    }

    [Fact]
    public void Before_the_unlock_nothing_shows_or_counts()
    {
        // Nine completed levels are set before the game starts, because that number decides
        // whether the feature is unlocked. `DoAllTasks` then has to leave the counters at zero.
        using var game = Start(static () => Model<PushMapActivityModel>().pushMapUserData.completeLevel = 9);
        DoAllTasks();
        game.Run(2);
        Assert.False(Shows(Entry));
        Assert.Equal(0, Query.GetDTCurDayPassLevelCountLocal());
    }

    [Fact]
    public void A_day_keeps_the_refit_task_that_it_began_with_when_the_races_open()
    {
        using var game = Start();
        Assert.True(Query.IsTaskCanShow(Refits));
        // Race information alone must not swap the task in the middle of a day; only the next
        // day's refresh replaces the refit task.
        Model<Race.RaceModel>().RaceBaseInfo = new();
        Assert.False(Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId));
        Tasks.RefreshNewDayData();
        Assert.Equal((false, true), (Query.IsTaskCanShow(Refits), Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId)));
    }

    /// <summary>For a moment after each start, the season is not known yet.</summary>
    [Fact]
    public void A_player_who_can_race_gets_the_race_task_before_the_server_has_told_the_season()
    {
        using var game = Start();
        Career.Wrenches = 5000;
        foreach (int step in TruckFunc.Instance.GetTruckAllStepConfigData(1).Keys)
            Career.Commands.CompleteCurTruckStepCommand(step);
        // Null means that the season is still unknown. Completing all steps of the first truck
        // must be enough to choose the race task, without a new day.
        Model<Race.RaceModel>().RaceBaseInfo = null;
        Assert.Equal((false, true), (Query.IsTaskCanShow(Refits), Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId)));
    }

    [Fact]
    public void What_was_done_today_on_another_computer_counts_where_there_is_more_of_it()
    {
        using var game = Start();
        Assert.Empty(SynchroniesController.BuildCopy().Data.DailyTaskCounts);
        for (int i = 0; i < 3; i++)
            Tasks.AddDTCurDayPassLevelCountLocal();
        var copy = SynchroniesController.BuildCopy();
        Tasks.RefreshNewDayData(); // As on the other computer.
        Tasks.AddDTCurDayPassLevelCountLocal();
        Tasks.AddDTCurUseMagicCountLocal();
        // Merging keeps the larger count for each task rather than the sum. Levels are 3 in the
        // copy and 1 here, giving 3; the wand is 0 there and 1 here, giving 1.
        new DailyTaskPlugin().Apply(copy);
        Assert.Equal((3, 1), (Query.GetDTCurDayPassLevelCountLocal(), Query.GetDTCurDayUseMagicCountLocal()));
        Assert.Equal(2, Query.CountClaimableTasks());

        // A copy dated one day earlier is ignored, so its count of 5 must not replace today's 3.
        copy.Data.LastCheckedDateUTCTS -= 86_400;
        copy.Data.DailyTaskCounts[0] = 5;
        new DailyTaskPlugin().Apply(copy);
        Assert.Equal(3, Query.GetDTCurDayPassLevelCountLocal());
    }

    [Fact]
    public void A_new_day_that_began_on_another_computer_brings_its_tasks_here_too()
    {
        using var game = Start();
        DoAllTasks();
        var clock = ServerTimeManager.Instance;
        // This game believes it is still yesterday, while the copy already carries today's date.
        // Taking over that date must not hide the change of day: the finished tasks still have to
        // be reset.
        clock.SyncLastCheckedData(clock.GetCurrentServerUnixTime() - 86_400);
        var copy = SynchroniesController.BuildCopy();
        copy.Data.LastCheckedDateUTCTS = clock.GetCurrentServerUnixTime();
        new UserCloudSection().Apply(copy);
        game.Run(1.5f);
        Assert.Equal(0, Query.GetDTCurDayUseMagicCountLocal());
    }
}
