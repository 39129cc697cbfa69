/*
 * Checks that points and weekly gifts from daily tasks are granted once, whatever happens between
 * claim and answer. Tests finish the tasks, claim them through the panel or let midnight do it,
 * and disturb the exchange by dropping, holding or releasing network traffic, killing the game or
 * moving the clock. `Wrenches` shows whether the gift was paid, and the weekly points show which
 * week it counted for. Time moves only through calls such as `Run` and `RunUntil`, so each wait
 * must come before the assertion that depends on it.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TaskGame;

namespace Pelvane.Tests;

public sealed class TaskClaimTests
{
    /// <summary>
    /// The cases differ in what each side knows. With a lost request the server has heard nothing,
    /// with a lost response it has already handled the claim, and a killed game forgets what it was
    /// waiting for.
    /// </summary>
    public enum Mishap
    {
        PanelClosed,
        RequestLost,
        ResponseLost,
        ResponseLostAndRepeated,
        KilledBeforeResponse,
        KilledForAWeek,
        KilledAfterResponse,
    }

    /// <summary>
    /// Built from the enum, so a new member becomes a test case and needs its own path in
    /// `ClaimWith`.
    /// </summary>
    public static TheoryData<Mishap> Mishaps => [.. Enum.GetValues<Mishap>()];

    [Theory, MemberData(nameof(Mishaps))]
    public void A_week_award_is_granted_exactly_once(Mishap mishap)
    {
        using var game = Start();
        DoAllTasks();
        game.OpenTasks();
        // Three of the four tasks are claimed undisturbed. The advert task is left to bring the
        // week to 30 points and release the first gift during the mishap.
        game.Claim(Levels, Refits, Wand);
        int before = Wrenches;
        Tasks.AddDailyTaskPanelCurDayPopCount();

        ClaimWith(game, mishap);

        game.RunUntil(() => Wrenches != before);
        if (!Shows(Panel))
            game.OpenTasks();
        game.RunUntilShown("CommonGainRewardPanel");
        game.Run(1);
        // A restart after the announcement must neither show the gift again nor pay it twice.
        game.Kill();
        game.OpenTasks();
        game.Run(3);
        Assert.False(Shows("CommonGainRewardPanel"));
        Assert.Equal(before + FirstAward, Wrenches);
        // After a week away the points belong to a past week, although the gift itself is still
        // paid.
        Assert.Equal(mishap == Mishap.KilledForAWeek ? 0 : 30, Query.GetDTWeekLocalPoints());
    }

    static void ClaimWith(FeatureGame game, Mishap mishap)
    {
        if (mishap is Mishap.RequestLost or Mishap.ResponseLost or Mishap.ResponseLostAndRepeated)
        {
            if (mishap == Mishap.RequestLost)
                game.Network.DropRequest(WebConst.daily_reward);
            else
                game.Network.DropResponse(WebConst.daily_reward);
            game.Tap(ClaimButton(Adverts));
            game.RunUntilShown("CommonNoNetWorkPanel");
            UIKit.ClosePanel(UICfg.CommonNoNetWorkPanel);
            // A lost response is followed either by closing and reopening the panel or, in the
            // repeated case, by a second tap, which sends a claim the server already knows. After
            // a lost request the second tap is the first claim to arrive.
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
        // The response is let through only for these two cases. The other two are killed while it
        // is still held, so they must learn the outcome after the restart.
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
        // Logs in as the same player and claims the task directly on the server, so this game
        // still shows it as claimable.
        FeatureGame.Await(other.LogIn);
        string earlier = $"{game.Server.Time.GetUtcNow().ToUnixTimeSeconds() - 60}";
        Assert.Equal(0, FeatureGame.Await(() => other.Code(WebConst.daily_reward, ("taskid", "1"), ("clienttime", earlier))));
        Assert.Equal(110102, FeatureGame.Await(() => other.Code(WebConst.daily_reward, ("taskid", "101"), ("clienttime", earlier))));
        // Listening starts here, so an event can come only from the tap below. The task must end
        // up ticked without an award being raised.
        var claims = Listen<ClaimDailyTaskAwardEvent>();

        game.Tap(ClaimButton(Levels));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilShown(Panel + "/task_1/btn_check");
        Assert.Empty(claims);
    }

    [Fact]
    public void A_claim_in_the_first_moment_of_a_day_counts_for_the_day_before()
    {
        using var game = Start();
        DoAllTasks();
        var today = Now().Date;
        game.Run(.5f); // The game looks for a new day each second, and not right at midnight.
        // Ten seconds remain in which to open the panel. The tap then comes right after midnight,
        // before the next check for a new day.
        game.Sleep(today.AddDays(1) - Now() - TimeSpan.FromSeconds(10));
        game.OpenTasks();
        game.RunUntil(() => Now().Date > today);
        game.Tap(ClaimButton(Levels));
        game.RunUntilShown("CommonGainRewardPanel"); // All four tasks were claimed, which brings the week's first gift.
        game.Run(1);
        game.Escape();
        game.Run(1);
        // The points went to the old day's tasks, while the panel already shows the new day's
        // empty progress.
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
        // The claim is made today but reaches the server only after its clock has moved on a day.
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

    /// <summary>
    /// The player finishes everything at the table and leaves from there, so the gift has to come
    /// without a visit to the hall. The game is either left minimised for 1 or 6 days, or closed
    /// for 1 or 30.
    /// </summary>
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
        // Only the one-day cases still fall in the same week and keep their 30 points. After 6 or
        // 30 days the points are gone, but the gift has been paid.
        Assert.Equal(daysLater < 6 ? 30 : 0, Query.GetDTWeekLocalPoints());
        game.Kill(TimeSpan.FromDays(1));
        game.Run(5);
        Assert.Equal(before + FirstAward, Wrenches);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_clock_that_was_a_day_ahead_brings_no_task_twice()
    {
        using var game = Start();
        Tasks.AddDTCurUseMagicCountLocal();
        SetClock(days: 1);
        // The change of day claims the finished task by itself, which is where these points come
        // from.
        game.RunUntil(static () => Query.GetDTWeekLocalPoints() > 0);
        int points = Query.GetDTWeekLocalPoints();

        SetClock(days: -1);
        Tasks.AddDTCurUseMagicCountLocal();
        SetClock(days: 1);
        // The same task was done again on a day already paid for. Reaching the next day a second
        // time must leave nothing to claim and the points unchanged.
        Assert.Equal((0, points), (Query.CountClaimableTasks(), Query.GetDTWeekLocalPoints()));

        void SetClock(int days)
        {
            Assert.Equal(0, FeatureGame.Await(() => game.Server.Command("clock", ("seconds", $"{days * 86_400}"))));
            ServerTimeManager.Instance.SyncServerTime();
            game.Run(3);
        }
    }

    /// <summary>
    /// Two orders are tried. Either the purchase happens elsewhere before midnight, or a save is
    /// under way at midnight and the purchase follows before its response arrives. Both leave this
    /// game with outdated progress that must not overwrite the 77 gems.
    /// </summary>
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
        // Hands the new time to the game at once, so that it notices midnight and claims by
        // itself.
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
        // Both changes must survive the restart: the gems bought elsewhere, not the 5 set here,
        // and the gift claimed at midnight. The gift also stays noted as unseen, since nobody has
        // been shown it.
        game.RunUntil(() => (Career.Gems, Wrenches) == (77, before + FirstAward));
        Assert.Single(Model<ActivityModel>().UnseenWeekAwards);
    }

    [Fact]
    public void A_gift_of_the_week_that_the_server_no_longer_knows_is_not_announced_for_ever()
    {
        using var game = Start();
        Model<ActivityModel>().AddUnseenWeekAward(99999);
        // An unknown gift yields no reward to show, and it must also leave the list, or it would
        // come up again each time.
        Assert.Empty(Tasks.TakeUnseenRewards());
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

        // Another player takes over, then the first one returns. Progress is loaded anew, so the
        // gift must still be in the balance but no longer wait to be announced.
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
}
