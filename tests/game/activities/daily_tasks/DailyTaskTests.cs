using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TaskGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public class DailyTaskTests
{
    [Fact]
    public void Claims_fill_the_week_bar_and_pay_its_award_and_then_the_tasks_rest()
    {
        using var game = Start();
        DoAllTasks();
        int before = Wrenches;
        game.RunUntil(static () => Shows(Entry + "/news") && Words(Entry + "/news") == "4");
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand);
        game.RunUntil(static () => Words(Panel + "/weekPoints") == "25");
        Assert.Equal(before, Wrenches);

        game.Claim(Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        game.Hand.Tap(ScreenPlace.RectOf(Find($"{Panel}/task_{Refits}")).Centre); // This press was still meant for a task.
        game.Run(1);
        Assert.True(Shows("CommonGainRewardPanel"));
        game.Hand.Tap(ScreenPlace.RectOf(Find("CommonGainRewardPanel/RewardRow1")).Centre);
        game.RunUntil(() => Words(Panel + "/counters") == $"{before + FirstAward}" && Blocks == 0);
        Assert.Equal(before + FirstAward, Wrenches);
        Assert.True(Shows(Panel + "/award_101/img_check") && !Shows(Panel + "/award_102/img_check"));

        game.Tap(Panel + "/close");
        Tasks.AddDTCurUseMagicCountLocal();
        Assert.Equal(3, Query.GetDTCurDayUseMagicCountLocal());
        game.OpenTasks();
        Assert.True(Shows(Panel + "/ctn_timeMask") && !Shows("CommonGainRewardPanel"));
        game.Minimise(TimeSpan.FromHours(12));
        game.RunUntilShown(Panel + "/task_1/text_time");
        game.RunUntil(static () => Blocks == 0); // The game has asked for newer progress from elsewhere.
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_new_day_that_began_on_another_computer_brings_its_tasks_here_too()
    {
        using var game = Start();
        DoAllTasks();
        var clock = ServerTimeManager.Instance;
        clock.SyncLastCheckedData(clock.GetCurrentServerUnixTime() - 86_400);
        var copy = SynchroniesController.BuildCopy();
        copy.Data.LastCheckedDateUTCTS = clock.GetCurrentServerUnixTime();
        new UserCloudSection().Apply(copy);
        game.Run(1.5f);
        Assert.Equal(0, Query.GetDTCurDayUseMagicCountLocal());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_was_won_on_another_computer_today_counts_here_too(bool isFirstUseToday)
    {
        using var game = Start();
        Tasks.AddDTCurDayPassLevelCountLocal();
        var copy = SynchroniesController.BuildCopy();
        Tasks.RefreshNewDayData();
        if (isFirstUseToday)
            EndDay();
        new DailyTaskPlugin().Apply(copy);
        game.Run(1.5f);
        Tasks.AddDTCurDayPassLevelCountLocal();
        Assert.Equal(2, Query.GetDTCurDayPassLevelCountLocal());
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.Run(1.5f);
        Assert.Equal(0, Query.GetDTCurDayPassLevelCountLocal());

        static void EndDay()
        {
            var clock = ServerTimeManager.Instance;
            clock.SyncLastCheckedData(clock.GetCurrentServerUnixTime() - 86_400);
        }
    }

    /// <summary>On the day before, all tasks were done, so that they rest until the next one.</summary>
    [Theory, InlineData(1, 2), InlineData(2, 0)]
    public void What_is_done_before_the_days_first_connection_counts_for_that_day(int daysToConnection, int counted)
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        game.Network.IsOffline = true;
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        game.Restart();
        Tasks.AddDTCurDayPassLevelCountLocal();
        Tasks.AddDTCurDayPassLevelCountLocal();
        Assert.False(ServerTimeManager.Instance.IsHaveValidServerTime());
        game.AdvanceServerClock(TimeSpan.FromDays(daysToConnection - 1));
        game.Network.IsOffline = false;
        game.RunUntil(static () => ServerTimeManager.Instance.IsHaveValidServerTime());
        game.Run(3);
        Assert.Equal((counted, counted > 0 ? 1 : 0), (Query.GetDTCurDayPassLevelCountLocal(), Query.CountClaimableTasks()));
    }

    [Fact]
    public void The_open_panel_shows_what_was_done_on_another_computer()
    {
        using var game = Start();
        game.Bind("June");
        game.Escape();
        game.Save();
        game.OpenTasks();
        var copy = game.LastSentCopy;
        copy.Data.DealNum++;
        copy.Data.DailyTaskCounts.AddRange([3, 0, 0, 0, 0]);
        game.SaveElsewhere(copy);
        Assert.False(Shows(ClaimButton(Levels)));
        game.Save();
        game.RunUntilShown(ClaimButton(Levels));
        game.Run(1); // The hall asks for the list.

        copy.Data.DealNum++;
        copy.Data.GrantedClaims.Add(GameDailyTaskController.ClaimIdOf(Levels, game.Server.Time.GetUtcNow().ToUnixTimeSeconds()));
        game.ClaimElsewhere(secondsAgo: 0, Levels);
        game.SaveElsewhere(copy);
        game.Save();
        game.RunUntilShown($"{Panel}/task_{Levels}/btn_check");

        // Without newer progress, the return of the player asks for the list.
        game.Run(1);
        game.ClaimElsewhere(secondsAgo: 0, Wand);
        Send(new PlayerReturnedEvent());
        game.RunUntilShown($"{Panel}/task_{Wand}/btn_check");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_entry_stays_when_the_list_fails_at_the_players_return(bool isRefused)
    {
        using var game = Start();
        DoAllTasks();
        game.RunUntil(static () => Shows(Entry + "/news") && Words(Entry + "/news") == "4");
        if (isRefused)
            game.Network.Refuse(WebConst.daily_task, WebResultCode.ServerErrorInternal);
        else
            game.Network.DropRequest(WebConst.daily_task);
        Send(new PlayerReturnedEvent());
        game.Run(5);
        Assert.True(Shows(Entry + "/news"));
    }

    [Fact]
    public void A_list_that_a_claim_has_overtaken_takes_no_points_back()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Run(1);
        game.Network.HoldResponse(WebConst.daily_task);
        Send(new PlayerReturnedEvent());
        game.Run(.5f);
        game.Hand.Tap(PointOn(ClaimButton(Levels))!.Value); // game.Tap would wait until the list has timed out.
        game.RunUntilShown($"{Panel}/task_{Levels}/btn_check");
        game.Network.Release();
        game.Run(2);
        Assert.Equal(10, Query.GetDTWeekLocalPoints());
    }

    /// <summary>After a rest, the list is asked for again, and its answer may come between two clicks.</summary>
    [Fact]
    public void Who_collects_one_task_after_the_other_gets_them_all_also_after_a_rest()
    {
        using var game = StartSignedInWithTasksDone();
        game.OpenTasks();
        game.Run(2);
        var buttons = new[] { Levels, Refits, Wand, Adverts }.Select(static id => PointOn(ClaimButton(id))!.Value).ToList();
        game.Run(80);
        game.Network.HoldResponse(WebConst.daily_task);
        foreach (var button in buttons)
        {
            game.Hand.Tap(button);
            game.Run(.3f);
            game.Network.Release();
            game.Run(.5f);
        }
        Assert.Equal(0, Query.CountClaimableTasks());
    }

    [Fact]
    public void The_points_of_a_task_that_was_just_collected_on_another_computer_are_in_the_week()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.ClaimElsewhere(secondsAgo: 5, Levels);
        game.Tap(ClaimButton(Levels));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilShown(Panel);
        game.Run(1);
        Assert.Equal("10", Words($"{Panel}/weekPoints/number"));
    }

    /// <summary>The races open while one computer already shows the refit task.</summary>
    [Fact]
    public void Two_computers_have_the_same_tasks_on_the_day_on_which_the_races_open()
    {
        using var game = Start();
        Assert.True(Query.IsTaskCanShow(Refits));
        DoAllTasks();
        Tasks.AddDTCurDayCompleteRaceCountLocal();
        var copy = SynchroniesController.BuildCopy();

        Tasks.RefreshNewDayData(); // As on the other computer.
        Career.Wrenches = 1000;
        int steps = TruckFunc.Instance.GetTruckStepCountByTruckId(1);
        for (int step = steps - 8; step <= steps; step++)
            Assert.True(Career.Commands.CompleteCurTruckStepCommand(step));
        Assert.True(RaceDataQuery.InstanceZanth.IsRaceExpected());
        new DailyTaskPlugin().Apply(copy);
        new DailyTaskPlugin().Apply(SynchroniesController.BuildCopy()); // As on a third one.
        Assert.True(Query.IsTaskCanShow(Refits));
        Assert.False(Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId));

        game.Frame();
        game.Kill(TimeSpan.FromDays(1));
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading);
        game.RunUntil(static () => Query.GetDTWeekLocalPoints() >= 30);
        game.Run(5);
        Assert.Equal(30, Query.GetDTWeekLocalPoints());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_was_finished_on_another_computer_yesterday_brings_its_points_here(bool arrivesToday)
    {
        using var game = Start();
        DoAllTasks();
        var copy = SynchroniesController.BuildCopy();
        Tasks.RefreshNewDayData();
        if (!arrivesToday)
            new DailyTaskPlugin().Apply(copy);
        game.Frame();
        game.Kill(TimeSpan.FromDays(1));
        if (arrivesToday)
            new DailyTaskPlugin().Apply(copy);
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading);
        game.RunUntil(static () => Query.GetDTWeekLocalPoints() == 30);
        game.AssertAllIsWell();
    }

    /// <summary>The other server does not know what was claimed.</summary>
    [Fact]
    public void What_was_claimed_on_another_computer_yesterday_pays_nothing_more_on_another_server()
    {
        using var game = Start();
        using var other = game.AddServer();
        DoAllTasks();
        new DailyTaskPlugin().Apply(SynchroniesController.BuildCopy());
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        game.Run(3);
        int before = Wrenches;
        other.Server.Time.Advance(TimeSpan.FromDays(1));
        game.Restart(SecondServer.Host, TimeSpan.FromDays(1));
        game.Run(2);
        game.Save();
        game.Run(2);
        Assert.Equal((before, 30), (Wrenches, Query.GetDTWeekLocalPoints()));
    }

    [Fact]
    public void The_weeks_points_go_along_to_another_server_and_back_and_reach_its_award_once()
    {
        using var game = Start();
        using var other = game.AddServer();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels);
        int before = Wrenches;

        game.Restart(SecondServer.Host);
        game.RunUntilShown(Panel); // It greets with the other tasks.
        Assert.Equal(10, Query.GetDTWeekLocalPoints());
        game.Claim(Refits, Wand);
        Assert.Equal(before, Wrenches);
        game.Claim(Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        Assert.Equal((before + FirstAward, 30), (Wrenches, Query.GetDTWeekLocalPoints()));
        // The player's other computers there offer none of the day's tasks again.
        Assert.Equal("4", other.Server.Rows("SELECT COUNT(*) FROM task_claim WHERE taskid != 0")[0]);

        foreach (string host in (string[])[TestNetwork.Host, SecondServer.Host, TestNetwork.Host])
        {
            game.Restart(host);
            game.Run(3);
            Assert.Equal((before + FirstAward, 30), (Wrenches, Query.GetDTWeekLocalPoints()));
        }
        other.Server.Time.Advance(TimeSpan.FromDays(1));
        game.Restart(TimeSpan.FromDays(1));
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels);
        Assert.Equal((before + FirstAward, 40), (Wrenches, Query.GetDTWeekLocalPoints()));
        game.AssertAllIsWell();
    }

    /// <summary>Another computer of the player has reached the same award there.</summary>
    [Fact]
    public void The_claims_of_another_computer_bring_no_award_that_another_server_has_brought()
    {
        using var game = Start();
        using var other = game.AddServer();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        int before = Wrenches;
        var there = other.Server.Player("device");
        FeatureGame.Await(there.LogIn);
        string now = $"{other.Server.Time.GetUtcNow().ToUnixTimeSeconds()}";
        foreach (int task in (int[])[Levels, Refits, Wand, Adverts])
            FeatureGame.Await(() =>
                there.Post(
                    WebConst.daily_reward,
                    ("taskid", $"{task}"),
                    ("clienttime", now),
                    ("claimid", $"there{task}"),
                    ("subject", $"{task} {now}")
                )
            );

        game.Restart(SecondServer.Host);
        game.Run(3);
        Assert.Equal((before, 30), (Wrenches, Query.GetDTWeekLocalPoints()));
    }

    /// <summary>The newer progress that has the award is left behind by a player who goes to the other server before it is loaded.</summary>
    [Fact]
    public void An_award_of_the_week_that_waits_with_newer_progress_is_not_lost_by_way_of_another_server()
    {
        using var game = Start();
        using var other = game.AddServer();
        game.Save();
        int before = Wrenches;
        game.ClaimElsewhere(secondsAgo: 0, Levels, Refits, Wand, Adverts);
        var newer = game.LastSentCopy;
        (newer.Data.DealNum, newer.Data.Wrench) = (newer.Data.DealNum + 5, before + FirstAward);
        game.SaveElsewhere(newer);
        game.Save();
        game.RunUntilShown("CommonQuestionTipPanel");
        Send(new PlayerReturnedEvent());
        game.RunUntil(static () => Query.GetDTWeekLocalPoints() == 30);

        game.Restart(SecondServer.Host);
        Model<PushMapActivityModel>().pushMapUserData.completeLevel++;
        Model<PushMapActivityModel>().SaveUserData();
        game.Run(2);
        Assert.Equal(before, Wrenches);
        game.Restart(TestNetwork.Host);
        game.Run(4);
        Assert.Equal((before + FirstAward, 30), (Wrenches, Query.GetDTWeekLocalPoints()));
    }

    /// <summary>The first request to a server may repeat a claim that another computer has made there.</summary>
    [Fact]
    public void A_repeated_claim_also_brings_the_points_of_another_server()
    {
        using var game = Start();
        var player = game.Server.Player("another computer");
        FeatureGame.Await(player.LogIn);
        string now = $"{game.Server.Time.GetUtcNow().ToUnixTimeSeconds()}";
        (string, string)[] claim = [("taskid", $"{Levels}"), ("clienttime", now), ("claimid", "levels")];
        FeatureGame.Await(() => player.Post(WebConst.daily_reward, claim));
        FeatureGame.Await(() =>
            player.Post(WebConst.daily_reward, [.. claim, ("weekelsewhere", $$"""{"Time":{{now}},"Points":25,"Tasks":[]}""")])
        );
        Assert.Equal("25", game.Server.Rows($"SELECT SUM(points) FROM task_claim WHERE userid = {player.UserId}")[0]);
    }

    /// <summary>The award for them went with that progress, and can be reached again.</summary>
    [Fact]
    public void The_weeks_points_stay_behind_when_the_other_server_has_newer_progress()
    {
        using var game = Start();
        using var other = game.AddServer();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        var newer = SynchroniesController.BuildCopy();
        newer.Data.DealNum += 5;
        var there = other.Server.Player("device");
        FeatureGame.Await(there.LogIn);
        FeatureGame.Await(() => there.Post(AccountPlay.SaveRoute, ("clientdata", newer.ToJson().ToJsonString()), ("deviceinfo", "{}")));

        game.Restart(SecondServer.Host);
        game.Run(3);
        Assert.Equal(newer.Data.DealNum, SynchroniesController.BuildCopy().Data.DealNum);
        Assert.Equal((0, 4), (Query.GetDTWeekLocalPoints(), Query.CountClaimableTasks()));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_a_game_left_alone_claims_at_midnight_undoes_nothing_that_was_bought_on_another_computer(bool isDuringSave)
    {
        using var game = Start();
        DoAllTasks();
        game.Save();
        int before = Wrenches;
        if (isDuringSave)
        {
            GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 5);
            game.Network.HoldResponse(AccountPlay.SaveRoute);
            SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Unknown);
            game.RunUntilRequest(AccountPlay.SaveRoute);
        }
        else
            game.BuyElsewhere(gems: 77);
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.RunUntil(() => Wrenches == before + FirstAward);
        if (isDuringSave)
        {
            game.BuyElsewhere(gems: 77);
            game.Network.Release();
        }
        game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntil(() => (Career.Gems, Wrenches) == (77, before + FirstAward));
        Assert.Single(Model<ActivityModel>().UnseenWeekAwards);
    }

    /// <summary>On the other computer, the player has only begun another deal. Such progress comes without a word.</summary>
    [Fact]
    public void A_gift_that_comes_by_itself_at_midnight_asks_nobody_to_load_progress_that_looks_the_same()
    {
        using var game = Start();
        DoAllTasks();
        game.Save();
        int before = Wrenches;
        var copy = game.LastSentCopy;
        copy.Data.DealNum++;
        game.SaveElsewhere(copy);
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.RunUntil(() => SynchroniesController.BuildCopy().Data.DealNum == copy.Data.DealNum);
        game.Run(3);
        Assert.False(Shows("CommonQuestionTipPanel"));
        Assert.Equal(before + FirstAward, Wrenches);
        Assert.Single(Model<ActivityModel>().UnseenWeekAwards);
    }

    [Fact]
    public void A_gift_of_the_week_that_the_server_no_longer_knows_is_not_announced_for_ever()
    {
        using var game = Start();
        Model<ActivityModel>().AddUnseenWeekAward(99999, time: 0);
        Assert.Empty(Tasks.TakeUnseenRewards());
        Assert.Empty(Model<ActivityModel>().UnseenWeekAwards);
    }

    [Theory, InlineData(-7, 1), InlineData(0, 0)]
    public void A_gift_of_the_week_that_was_shown_on_another_computer_is_not_shown_again(int days, int unseen)
    {
        using var game = Start();
        DoAllTasks();
        game.Minimise(TimeSpan.FromDays(1));
        game.RunUntil(static () => Model<ActivityModel>().UnseenWeekAwards.Count > 0);
        var (award, reached) = Model<ActivityModel>().UnseenWeekAwards.Single();
        game.Save();
        var copy = game.LastSentCopy;
        copy.Data.SeenWeekAwards[award] = reached + (long)TimeSpan.FromDays(days).TotalSeconds;
        copy.Data.DealNum++;
        game.SaveElsewhere(copy);
        game.Save();
        game.RunUntil(() => SynchroniesController.BuildCopy().Data.DealNum == copy.Data.DealNum);
        Assert.Equal(unseen, Model<ActivityModel>().UnseenWeekAwards.Count);
    }

    [Fact]
    public void A_gift_of_the_week_that_another_computer_has_shown_first_comes_without_a_word()
    {
        using var game = Start();
        int before = Wrenches;
        long now = ServerTimeManager.Instance.GetCurrentServerUnixTime();
        Model<ActivityModel>()
            .NoteSeenWeekAwards(DailyTaskFunc.Instance.GetWeekAwardUseDic().Keys.Select(id => KeyValuePair.Create(id, now)));
        DoAllTasks();
        game.Minimise(TimeSpan.FromDays(1));
        game.RunUntil(() => Wrenches == before + FirstAward);
        Assert.Empty(Model<ActivityModel>().UnseenWeekAwards);
    }

    /// <summary>The computer that lacks the gift is ahead, since a level was won there without a connection.</summary>
    [Fact]
    public void A_gift_of_the_week_that_was_unwrapped_on_another_computer_comes_without_being_shown_again()
    {
        using var game = Start();
        game.Bind("June");
        game.Escape();
        game.SignInOn("second", "June", SetUpPlayer);
        game.Save();
        game.Network.IsOffline = true;
        Model<PushMapActivityModel>().pushMapUserData.completeLevel++;
        Model<PushMapActivityModel>().SaveUserData();
        int before = Wrenches;
        game.Frame(2);

        game.MoveTo("device", () => game.Network.IsOffline = false);
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        game.Save();

        game.MoveTo("second");
        game.RunUntil(() => Wrenches == before + FirstAward);
        Assert.Empty(Model<ActivityModel>().UnseenWeekAwards);
    }

    /// <summary>The player only looks at it there, and closes the game. That is no progress, so it does not come with a copy.</summary>
    [Fact]
    public void A_gift_of_the_week_that_came_by_itself_is_announced_on_one_computer()
    {
        using var game = StartSignedInWithTasksDone();
        game.SignInOn("second", "June", SetUpPlayer);
        game.RunUntilShown(Panel);
        game.Escape();
        game.Save();
        int before = Wrenches;
        game.Minimise(TimeSpan.FromDays(1));
        game.RunUntil(() => Wrenches == before + FirstAward);
        game.OpenTasks();
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Escape();
        game.Run(1);
        game.Escape();

        game.MoveTo("device");
        game.RunUntil(() => Wrenches == before + FirstAward);
        game.Run(3);
        Assert.Empty(Model<ActivityModel>().UnseenWeekAwards);
    }

    /// <summary>The saved progress lacks the gift, because nobody has played since it came by itself at midnight.</summary>
    [Fact]
    public void A_gift_of_the_week_is_announced_once_although_somebody_else_plays_on_the_computer_afterwards()
    {
        using var game = StartSignedInWithTasksDone();
        int before = Wrenches;
        game.Minimise(TimeSpan.FromDays(1));
        game.RunUntil(() => Wrenches == before + FirstAward);
        game.OpenTasks();
        game.RunUntilShown("CommonGainRewardPanel");
        Assert.True(Shows("CommonGainRewardPanel/text_counted"));
        game.Run(1);
        game.Escape();
        game.Run(3);
        game.Escape();

        game.BeginSwitch("Max", isNew: true);
        game.RunThroughRestart();
        Send(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));
        game.EnterIdentity("June", isNew: false);
        game.Tap("AccountSwitchPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntil(() => Wrenches == before + FirstAward);
        game.Run(3);
        Assert.Empty(Model<ActivityModel>().UnseenWeekAwards);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void After_a_clock_that_was_a_day_ahead_the_tasks_go_on_where_they_were_and_pay_once(bool restarts)
    {
        using var game = Start();
        Tasks.AddDTCurDayPassLevelCountLocal();
        Tasks.AddDTCurUseMagicCountLocal();
        Assert.Equal(1, Query.CountClaimableTasks());
        SetClock(days: 1);
        game.RunUntil(static () => Query.GetDTWeekLocalPoints() > 0);
        int points = Query.GetDTWeekLocalPoints();
        Assert.Equal(0, Query.GetDTCurDayPassLevelCountLocal());
        Tasks.AddDTCurDayPassLevelCountLocal();
        Tasks.AddDTCurDayWatchRewardAdCountLocal();

        SetClock(days: -1);
        Assert.Equal((1, 0), (Query.GetDTCurDayPassLevelCountLocal(), Query.GetDTCurDayWatchRewardAdCountLocal()));
        Assert.Equal((0, DailyTaskState.Claimed), (Query.CountClaimableTasks(), Query.GetDailyTaskItemStateLocal(Wand)));
        SetClock(days: 1);
        Assert.Equal(0, Query.GetDTCurDayPassLevelCountLocal()); // What was done on a day that had yet to come does not count for it.
        Assert.Equal(points, Query.GetDTWeekLocalPoints());

        void SetClock(int days)
        {
            Assert.Equal(0, FeatureGame.Await(() => game.Server.Command("clock", ("seconds", $"{days * 86_400}"))));
            if (restarts)
                game.Restart();
            else
                ServerTimeManager.Instance.SyncServerTime();
            game.Run(3);
        }
    }

    [Fact]
    public void After_a_clock_that_was_a_day_ahead_the_newest_news_of_another_computer_counts()
    {
        using var game = Start();
        var tasks = Model<ActivityModel>();
        long today = ServerTimeManager.Instance.GetLastCheckedDateUTCTS();
        TellOfLevels(1);
        tasks.KeepEndedDay(today);
        TellOfLevels(3);
        tasks.ResumeEndedDay(today);
        Assert.Equal(3, Query.GetDTCurDayPassLevelCountLocal());

        static void TellOfLevels(int count)
        {
            var copy = SynchroniesController.BuildCopy();
            copy.Data.DailyTaskCounts.Clear();
            copy.Data.DailyTaskCounts.AddRange([count, 0, 0, 0, 0]);
            new DailyTaskPlugin().Apply(copy);
        }
    }

    [Fact]
    public void The_entries_below_the_tasks_stay_in_their_place_until_the_server_has_answered()
    {
        using var game = Start(static () => Model<PushMapActivityModel>().pushMapUserData.completeLevel = 40);
        game.RunUntilReady(Entry);
        var place = PlaceOfStreak();

        game.Restart(meanwhile: () => game.Network.HoldRequest(WebConst.daily_task, TestNetwork.Always));
        game.Run(5);
        Assert.False(Shows(Entry));
        Assert.Equal(place, PlaceOfStreak());
        game.RunUntil(() => place != PlaceOfStreak()); // Nobody looks at a gap for the whole evening.

        static Rect PlaceOfStreak() => ScreenPlace.RectOf(Find("TruckMainPanel/btn_streak"));
    }

    [Fact]
    public void A_server_whose_clock_is_behind_does_not_take_away_the_new_days_tasks()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand, Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Escape();
        game.RunUntil(static () => Blocks == 0);
        game.Tap(Panel + "/close");
        var clock = ServerTimeManager.Instance;
        game.AdvanceServerClock(clock.GetRemainingTimeToMidnightUTC() - TimeSpan.FromSeconds(20));
        clock.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds() + 25);
        game.Run(2);
        game.OpenTasks();
        Assert.False(Shows(Panel + "/ctn_timeMask"));
    }

    [Fact]
    public void The_next_claim_may_be_pressed_before_the_server_has_answered_the_last_one()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Run(1);
        game.Network.HoldResponse(WebConst.daily_reward);
        var next = PointOn(ClaimButton(Refits))!.Value;
        game.Tap(ClaimButton(Levels));
        game.Run(.2f);
        game.Hand.Tap(next);
        game.Run(.2f);
        game.Network.Release();
        game.RunUntilShown($"{Panel}/task_{Refits}/btn_check");
        Assert.True(Shows($"{Panel}/task_{Levels}/btn_check"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_keys_collect_one_task_after_the_other(bool withArrows)
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Run(1);
        game.Hand.Key(Key.Tab);
        for (int i = 0; i < 4; i++)
        {
            game.Hand.Key(Key.Enter);
            game.Run(.3f);
            if (!withArrows)
                continue;
            game.Hand.Key(Key.Down);
            game.Run(.1f);
        }
        game.Run(1);
        Assert.Equal(0, Query.CountClaimableTasks());
    }

    [Fact]
    public void Who_closes_the_tasks_before_the_gift_of_the_week_comes_finds_them_closed_behind_it()
    {
        using var game = Start();
        DoAllTasks();
        int before = Wrenches;
        game.OpenTasks();
        game.Run(1);
        var close = PointOn(Panel + "/close")!.Value;
        game.Claim(Levels, Refits, Wand, Adverts);
        game.Hand.Tap(close);
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Escape();
        game.RunUntil(static () => Blocks == 0 && Words("TruckMainPanel/counters") is var shown && shown == $"{Wrenches}");
        Assert.False(Shows(Panel));
        Assert.Equal(before + FirstAward, Wrenches);
    }

    [Fact]
    public void The_points_that_fly_to_the_week_go_with_the_panel()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Run(1);
        int before = UIRoot.Instance.AnimationOn.ChildCount;
        game.Claim(Levels, Wand);
        Assert.Equal(before + 2, UIRoot.Instance.AnimationOn.ChildCount);
        game.Escape();
        game.Run(.1f);
        Assert.Equal(before, UIRoot.Instance.AnimationOn.ChildCount);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_silent_server_takes_the_entry_away_without_a_message_and_brings_it_back()
    {
        using var game = Start();
        game.RunUntilShown(Entry);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        DoAllTasks();
        Model<ActivityModel>().DailyTaskPanelCurDayPoppedCount.Value = 0; // The hall would greet with them again.
        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 77);
        game.Network.DropRequest("/", TestNetwork.Always);
        game.GoHome();
        game.RunUntilGone(Entry);
        for (int i = 0; i < 20; i++, game.Run(1))
            Assert.False(Shows("CommonNoNetWorkPanel"));
        game.Network.ClearFaults();
        game.RunUntilShown(Entry);
    }

    [Fact]
    public void A_slow_cloud_save_shows_the_wait_panel_at_the_tap_and_opens_nothing_over_what_the_player_does_next()
    {
        using var game = Start();
        game.RunUntilReady(Entry);
        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 77);
        game.Network.HoldRequest("/v2/data/asynccloud");
        game.Tap(Entry);
        game.Frame(2);
        Assert.True(Shows("CommonNetWaitPanel"));
        UIKit.OpenPanel(UICfg.CommonShopPanel);
        game.Network.Release();
        game.RunUntilGone("CommonNetWaitPanel");
        game.Run(1);
        Assert.False(Shows(Panel));
    }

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
        game.RunUntil(static () => Query.GetDTCurDayWatchRewardAdCountLocal() == 2);

        Assert.Equal(
            (1, 1, 1),
            (Query.GetDTCurDayPassLevelCountLocal(), Query.GetDTCurDayRefitCountLocal(), Query.GetDTCurDayUseMagicCountLocal())
        );
        Assert.Equal(2, Query.CountClaimableTasks());
    }

    // The clock starts on Monday, 5 January 2026, so 360 days later is Thursday, 31 December.
    [Theory]
    [InlineData(0, 1, 30), InlineData(0, 5, 30), InlineData(0, 6, 0), InlineData(360, 1, 30)]
    public void A_new_day_claims_and_resets_the_open_panels_tasks_and_only_a_new_week_its_points(
        int firstDay,
        int daysLater,
        int pointsLeft
    )
    {
        using var game = Start();
        game.Restart(TimeSpan.FromDays(firstDay)); // After so long the session has ended, and a start begins another.
        game.Run(2);
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels);
        game.Run(2);
        int before = Wrenches;

        game.Minimise(TimeSpan.FromDays(daysLater));
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Escape();
        game.RunUntil(() => Words(Panel + "/counters") == $"{before + FirstAward}" && Blocks == 0);
        Assert.StartsWith("0/", Words(Panel + "/task_1/progress"));
        Assert.Equal($"{pointsLeft}", Words(Panel + "/weekPoints"));
        Assert.False(Shows(ClaimButton(Wand)));

        game.Tap(Panel + "/close");
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels);
        Assert.Equal(pointsLeft + 10, Query.GetDTWeekLocalPoints());
        game.AssertAllIsWell();
    }

    public enum Mishap
    {
        PanelClosed,
        RequestLost,
        ResponseLost,
        ResponseLostAndRepeated,
        ResponseToAnotherClaim,
        KilledBeforeResponse,
        KilledForAWeek,
        KilledAfterResponse,
    }

    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    [Theory, MemberData(nameof(Mishaps))]
    public void A_week_award_is_granted_exactly_once(Mishap mishap)
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand);
        int before = Wrenches;
        Tasks.AddDailyTaskPanelCurDayPopCount();

        ClaimWith(game, mishap);

        game.RunUntil(() => Wrenches != before);
        if (!Shows(Panel))
            game.OpenTasks();
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Kill();
        game.OpenTasks();
        game.Run(3);
        Assert.False(Shows("CommonGainRewardPanel"));
        Assert.Equal(before + FirstAward, Wrenches);
        Assert.Equal(mishap == Mishap.KilledForAWeek ? 0 : 30, Query.GetDTWeekLocalPoints());
    }

    static void ClaimWith(FeatureGame game, Mishap mishap)
    {
        if (mishap is Mishap.RequestLost or Mishap.ResponseLost or Mishap.ResponseLostAndRepeated or Mishap.ResponseToAnotherClaim)
        {
            if (mishap == Mishap.RequestLost)
                game.Network.DropRequest(WebConst.daily_reward);
            else if (mishap == Mishap.ResponseToAnotherClaim)
                game.Network.Respond(WebConst.daily_reward, $$"""{"code":0,"data":{"taskid":{{Levels}},"points":10} }""");
            else
                game.Network.DropResponse(WebConst.daily_reward);
            game.Tap(ClaimButton(Adverts));
            game.RunUntilShown("CommonNoNetWorkPanel");
            UIKit.ClosePanel(UICfg.CommonNoNetWorkPanel);
            game.Tap(mishap == Mishap.ResponseLost ? Panel + "/close" : ClaimButton(Adverts));
            if (mishap == Mishap.ResponseLost)
                game.OpenTasks();
            return;
        }
        game.Network.HoldResponse(WebConst.daily_reward);
        game.Tap(ClaimButton(Adverts));
        game.Run(1);
        if (mishap == Mishap.PanelClosed)
        {
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
            game.Run(1);
        }
        if (mishap is Mishap.PanelClosed or Mishap.KilledAfterResponse)
        {
            game.Network.Release();
            game.Run(.5f);
        }
        if (mishap != Mishap.PanelClosed)
            game.Kill(TimeSpan.FromDays(mishap == Mishap.KilledForAWeek ? 7 : 0));
    }

    [Fact]
    public void A_task_claimed_on_another_computer_pays_nothing_here()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        var other = game.Server.Player("device");
        FeatureGame.Await(other.LogIn);
        string earlier = $"{game.Server.Time.GetUtcNow().ToUnixTimeSeconds() - 60}";
        Assert.Equal(0, FeatureGame.Await(() => other.Code(WebConst.daily_reward, ("taskid", "1"), ("clienttime", earlier))));
        Assert.Equal(110102, FeatureGame.Await(() => other.Code(WebConst.daily_reward, ("taskid", "101"), ("clienttime", earlier))));
        var claims = Listen<ClaimDailyTaskAwardEvent>();

        game.Tap(ClaimButton(Levels));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilShown(Panel + "/task_1/btn_check");
        Assert.Empty(claims);
    }

    /// <summary>One task was left uncollected in the evening, and its points bring no gift.</summary>
    [Fact]
    public void The_panel_greets_with_something_to_collect_and_not_with_yesterdays_tasks()
    {
        using var game = Start(static () => GameDailyTaskController.Instance.SetIsDailyTaskActUnlocked(true));
        Tasks.AddDTCurUseMagicCountLocal();
        Assert.Equal(1, Query.CountClaimableTasks());
        game.Restart(TimeSpan.FromDays(1));
        game.Run(5);
        Assert.False(Shows(Panel));
        Tasks.AddDTCurUseMagicCountLocal();
        game.Restart();
        game.RunUntilShown(Panel);
    }

    [Fact]
    public void A_claim_in_the_first_moment_of_a_day_counts_for_the_day_before()
    {
        using var game = Start();
        DoAllTasks();
        var today = Now().Date;
        game.Sleep(today.AddDays(1) - Now() - TimeSpan.FromSeconds(10));
        game.OpenTasks();
        game.RunUntil(() => Now().Date > today);
        game.Tap(ClaimButton(Levels));
        game.RunUntilShown("CommonGainRewardPanel"); // All four tasks were claimed, which brings the week's first gift.
        game.Run(1);
        game.Escape();
        game.Run(1);
        Assert.Equal("30", Words(Panel + "/weekPoints"));
        Assert.StartsWith("0/", Words(Panel + "/task_1/progress"));

        static DateTime Now() => ServerTimeManager.Instance.GetCurrentServerDateTime();
    }

    [Fact]
    public void A_claim_that_arrives_after_midnight_counts_for_its_own_day()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Network.HoldRequest(WebConst.daily_reward);
        game.Tap(ClaimButton(Levels));
        game.Run(1);
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        game.Network.Release();
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        game.Escape();
        game.RunUntil(static () => Words(Panel + "/weekPoints") == "30");
        Assert.StartsWith("0/", Words(Panel + "/task_1/progress"));
    }

    [Theory]
    [InlineData(1, false), InlineData(6, false), InlineData(1, true), InlineData(30, true)]
    public void Whoever_finishes_tasks_and_never_passes_the_hall_gets_their_points(int daysLater, bool isClosedAtMidnight)
    {
        using var game = Start();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        DoAllTasks();
        game.Frame();
        int before = Wrenches;
        if (isClosedAtMidnight)
            game.Kill(TimeSpan.FromDays(daysLater));
        else
            game.Minimise(TimeSpan.FromDays(daysLater));
        game.RunUntil(() => Wrenches == before + FirstAward);
        Assert.Equal(daysLater < 6 ? 30 : 0, Query.GetDTWeekLocalPoints());
        game.Kill(TimeSpan.FromDays(1));
        game.Run(5);
        Assert.Equal(before + FirstAward, Wrenches);
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_panel_greets_once_after_the_unlock_and_then_once_a_day_with_something_to_claim()
    {
        using var game = Start();
        Tasks.SetIsDailyTaskActUnlocked(false);
        Assert.True(Arrive());
        DoAllTasks();
        Assert.False(Arrive());

        game.Minimise(TimeSpan.FromDays(1));
        game.Run(2);
        Assert.False(Arrive());
        DoAllTasks();
        game.Network.Refuse(WebConst.daily_task, 101);
        Assert.False(Arrive());
        Assert.True(Arrive());
        Assert.False(Arrive());

        bool Arrive()
        {
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
            game.Run(1);
            HallGame.Panel.Enter(addressPopPanel: true);
            game.Run(2);
            return Shows(Panel);
        }
    }

    [Fact]
    public void A_player_who_comes_from_the_table_is_greeted_with_the_finished_task()
    {
        using var game = Start();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        DoAllTasks();
        game.GoHome();
        game.RunUntilReady(ClaimButton(Levels));
    }

    /// <summary>He has not left the workshop, and was about to press something else there.</summary>
    [Fact]
    public void Nothing_greets_the_player_when_newer_progress_has_been_loaded_in_the_workshop()
    {
        using var game = StartSignedInWithTasksDone();
        var copy = game.LastSentCopy;
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);
        game.Save();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.Run(3);
        Assert.False(Shows(Panel));
        Assert.Equal(77, Career.Gems);

        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.GoHome();
        game.RunUntilShown(Panel);
    }

    /// <param name="reachSeconds">The time from the first movement of the mouse to the press, or null for Escape.</param>
    [Theory, InlineData(null), InlineData(0f), InlineData(.5f)]
    public void A_page_stays_closed_although_the_hand_that_closes_it_brings_newer_progress(float? reachSeconds)
    {
        using var game = StartSignedInWithTasksDone();
        game.OpenTasks();
        var copy = game.LastSentCopy;
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);
        game.Run(9);
        var cross = ScreenPlace.RectOf(Find(Panel + "/close")).Centre;
        if (reachSeconds is { } seconds)
        {
            game.Hand.Move(cross);
            game.Run(seconds);
            game.Hand.Press(cross);
            game.Run(.1f);
            game.Hand.Release();
        }
        else
            game.Escape();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.Run(3);
        Assert.Equal(77, Career.Gems);
        Assert.False(Shows(Panel));
    }

    /// <param name="isIntroduced">Whether the panel has opened on this computer before.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void A_player_is_not_greeted_with_a_task_that_he_has_collected_on_another_computer(bool isIntroduced)
    {
        using var game = Start();
        Tasks.SetIsDailyTaskActUnlocked(isIntroduced);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Tasks.AddDTCurUseMagicCountLocal();
        game.ClaimElsewhere(secondsAgo: 1, Wand);
        game.GoHome();
        game.RunUntil(static () => Query.CountClaimableTasks() == 0);
        game.Run(3);
        Assert.False(Shows(Panel));
    }

    [Fact]
    public void A_player_who_comes_from_the_table_sees_the_gift_whose_claim_got_no_answer()
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand);
        game.Network.DropResponse(WebConst.daily_reward, TestNetwork.Always);
        game.Tap(ClaimButton(Adverts));
        game.RunUntilShown("CommonNoNetWorkPanel");
        game.Run(1);
        game.Escape();
        game.Run(1);
        game.Escape();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Network.ClearFaults();
        game.GoHome();
        game.RunUntilShown("CommonGainRewardPanel");
    }

    /// <summary>The hall is still in sight for a moment when the player goes to the table or to the garage.</summary>
    [Theory, InlineData("TruckMainPanel/btn_onlySetting"), InlineData("TruckMainPanel/enterGameBtn"), InlineData(GarageGame.Tab)]
    public void A_late_greeting_leaves_a_player_alone_who_has_pressed_something_else(string button)
    {
        using var game = Start(static () => GarageGame.SetLevel(30));
        game.RunUntilReady(Entry);
        Tasks.SetIsDailyTaskActUnlocked(false);
        game.Network.HoldResponse(WebConst.daily_task);
        HallGame.Panel.Enter(addressPopPanel: true);
        game.Tap(button);
        game.Frame(2);
        game.Network.Release();
        game.Run(.3f);
        Assert.False(Shows(Panel) || Query.GetIsDailyTaskActUnlocked());
    }

    [Theory]
    [InlineData(false, "RaceSignUpPanel")]
    [InlineData(true, "RaceMainPanel")]
    public void A_late_greeting_leaves_a_player_alone_who_has_pressed_the_race_button(bool isSignedUp, string way)
    {
        using var player = new SeasonPlayer();
        var game = player.Game;
        if (isSignedUp)
        {
            player.RaceElsewhere(tries: 0);
            game.Restart();
        }
        game.RunUntilReady(SeasonPlayer.Entry);
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = 10;
        Tasks.SetIsDailyTaskActUnlocked(false);
        game.Network.HoldResponse(WebConst.daily_task);
        game.Network.HoldResponse(WebConst.challenge_truck);
        HallGame.Panel.Enter(addressPopPanel: true);
        game.RunUntilRequest(WebConst.daily_task);
        game.Tap(SeasonPlayer.Entry);
        game.Run(1);
        game.Network.Release();
        game.RunUntilShown(way);
        game.Run(1);
        Assert.False(Shows(Panel) || Query.GetIsDailyTaskActUnlocked());
    }

    [Fact]
    public void Before_the_unlock_nothing_shows_or_counts()
    {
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
        Model<Race.RaceModel>().RaceBaseInfo = null;
        Assert.Equal((false, true), (Query.IsTaskCanShow(Refits), Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId)));
    }

    /// <summary>After a start the season is unknown for a moment, in which the finished task would otherwise be lost.</summary>
    [Fact]
    public void Whoever_has_raced_today_keeps_the_race_task()
    {
        using var game = Start();
        Tasks.AddDTCurDayCompleteRaceCountLocal();
        Assert.Equal((false, true), (Query.IsTaskCanShow(Refits), Query.IsTaskCanShow(DailyTaskConfigData.RaceTaskId)));
    }
}
