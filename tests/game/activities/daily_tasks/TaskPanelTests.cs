/*
 * Plays the daily task panel: claims with mouse and keys, the points and award of the week, the
 * change of day, and a server that is slow or silent. A usual test starts through TaskGame, fills
 * the counters with DoAllTasks, opens the panel, claims, and compares the stored wrenches and
 * points with the words on the screen. The counters have to be filled before a claim, since only a
 * finished task has a button to tap. Faults and held answers are set just before the step they
 * disturb and are lifted within the same test.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TaskGame;

namespace Pelvane.Tests;

public sealed class TaskPanelTests
{
    [Fact]
    public void Claims_fill_the_week_bar_and_pay_its_award_and_then_the_tasks_rest()
    {
        using var game = Start();
        DoAllTasks();
        int before = Wrenches;
        // The badge at the entry counts the tasks that can be claimed, which are all four after
        // DoAllTasks.
        game.RunUntil(static () => Shows(Entry + "/news") && Words(Entry + "/news") == "4");
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand);
        game.RunUntil(static () => Words(Panel + "/weekPoints") == "25");
        // With 25 points the award at 30 is still out of reach, so no wrench may have come yet.
        // The last claim adds the missing 5.
        Assert.Equal(before, Wrenches);

        game.Claim(Adverts);
        game.RunUntilShown("CommonGainRewardPanel");
        game.Hand.Tap(ScreenPlace.RectOf(Find($"{Panel}/task_{Refits}")).Centre); // This press was still meant for a task.
        game.Run(1);
        Assert.True(Shows("CommonGainRewardPanel"));
        game.Hand.Tap(ScreenPlace.RectOf(Find("CommonGainRewardPanel/RewardRow1")).Centre);
        // The number on the panel may lag behind the stored one, so the test waits for the words
        // before it checks the model and the ticks of the awards.
        game.RunUntil(() => Words(Panel + "/counters") == $"{before + FirstAward}" && Blocks == 0);
        Assert.Equal(before + FirstAward, Wrenches);
        Assert.True(Shows(Panel + "/award_101/img_check") && !Shows(Panel + "/award_102/img_check"));

        game.Tap(Panel + "/close");
        Tasks.AddDTCurUseMagicCountLocal();
        // DoAllTasks has used the wand three times, and a fourth use leaves the count at 3.
        Assert.Equal(3, Query.GetDTCurDayUseMagicCountLocal());
        game.OpenTasks();
        // All four tasks are claimed, so the panel shows its mask of the time left and pays
        // nothing a second time.
        Assert.True(Shows(Panel + "/ctn_timeMask") && !Shows("CommonGainRewardPanel"));
        game.Minimise(TimeSpan.FromHours(12));
        game.RunUntilShown(Panel + "/task_1/text_time");
        game.RunUntil(static () => Blocks == 0); // The game has asked for newer progress from elsewhere.
        game.AssertAllIsWell();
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
        // Five days after Monday is Saturday, which keeps the 30 points, and six days after is
        // Sunday, which clears them, so the week turns between these two. In the last row the day
        // after 31 December is a Friday in the same week, and the new year alone must not clear
        // the points.
        using var game = Start();
        game.Restart(TimeSpan.FromDays(firstDay)); // After so long the session has ended, and a start begins another.
        game.Run(2);
        DoAllTasks();
        game.OpenTasks();
        // Only one task is claimed by hand. The other three stay open, and the change of day has
        // to claim them: 10 points and 20 more make the 30 of the first award.
        game.Claim(Levels);
        game.Run(2);
        // Ten points bring no award, so this is the number of wrenches without the gift.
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
        // The first task is worth 10 points, so the week stands at 40 after a change of day and at
        // 10 after a change of week.
        Assert.Equal(pointsLeft + 10, Query.GetDTWeekLocalPoints());
        game.AssertAllIsWell();
    }

    /// <summary>After a rest, the list is asked for again, and its answer may come between two clicks.</summary>
    [Fact]
    public void Who_collects_one_task_after_the_other_gets_them_all_also_after_a_rest()
    {
        using var game = StartSignedInWithTasksDone();
        game.OpenTasks();
        game.Run(2);
        // The places are measured once while the list is at rest. The later clicks go to these
        // places and not to whatever the buttons have become, as with a player whose hand is
        // already on its way.
        var buttons = new[] { Levels, Refits, Wand, Adverts }.Select(static id => PointOn(ClaimButton(id))!.Value).ToList();
        game.Run(80);
        game.Network.HoldResponse(WebConst.daily_task);
        foreach (var button in buttons)
        {
            game.Hand.Tap(button);
            game.Run(.3f);
            // The held list arrives here, after this click and before the next, and must not move
            // or undo what is being collected.
            game.Network.Release();
            game.Run(.5f);
        }
        Assert.Equal(0, Query.CountClaimableTasks());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_keys_collect_one_task_after_the_other(bool withArrows)
    {
        // Without arrows, Enter is pressed four times in a row, so the choice has to move on to
        // the next task by itself. With arrows, Down follows each Enter and must not make the
        // choice skip a task.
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
        // The place is taken while the button can be seen, because the press has to fall into the
        // short gap before the gift.
        var close = PointOn(Panel + "/close")!.Value;
        game.Claim(Levels, Refits, Wand, Adverts);
        game.Run(.1f); // The waiting panel goes.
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
        // Other things may already hang on this layer, so the flying points are counted as a
        // difference.
        int before = UIRoot.Instance.AnimationOn.ChildCount;
        game.Claim(Levels, Wand);
        // Each claim sends one object on its way, so two claims add two. They are counted at once,
        // before they could arrive.
        Assert.Equal(before + 2, UIRoot.Instance.AnimationOn.ChildCount);
        UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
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
        // The step of the loop runs the game for a second, so a message that showed only for a
        // while would be noticed too.
        for (int i = 0; i < 20; i++, game.Run(1))
            Assert.False(Shows("CommonNoNetWorkPanel"));
        game.Network.ClearFaults();
        game.RunUntilShown(Panel); // The greeting has waited for the server.
        game.Tap(Panel + "/close");
        // A second trip to the table and back shows that the entry stays once the server answers
        // again.
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.GoHome();
        game.RunUntilShown(Entry);
    }

    [Fact]
    public void A_slow_cloud_save_shows_the_wait_panel_at_the_tap_and_opens_nothing_over_what_the_player_does_next()
    {
        using var game = Start();
        game.RunUntilReady(Entry);
        // The changed count gives the cloud save something to send, and the tap on the entry then
        // has to wait for it.
        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 77);
        game.Network.HoldRequest("/v2/data/asynccloud");
        game.Tap(Entry);
        // Only two frames pass, because the wait panel has to answer the tap itself and not come
        // after a delay.
        game.Frame(2);
        Assert.True(Shows("CommonNetWaitPanel"));
        // The shop is what the player does next while the save is held. The tasks must not open
        // over it when the save is through.
        UIKit.OpenPanel(UICfg.CommonShopPanel);
        game.Network.Release();
        game.RunUntilGone("CommonNetWaitPanel");
        game.Run(1);
        Assert.False(Shows(Panel));
    }
}
