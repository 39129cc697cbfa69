/*
 * Plays the truck races on a running game with its own test server and network, and compares what
 * the screen and the models show with what the server has booked. A test typically first changes
 * the account on the server behind the game's back, restarts the game or enters the race hall so
 * that it reads the new state, and then taps its way on. PlayUntil lets the player close panels,
 * start races and drive them, while Game.RunUntil only waits, so tests use the latter where a
 * press must be made by themselves or must not be made at all. Conditions given to PlayUntil are
 * tested before the player acts, so the panel that fulfils one is still open afterwards.
 */
using System.Text.Json;
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.SeasonPlayer;

namespace Pelvane.Tests;

public sealed class SeasonTests : IDisposable
{
    /// <summary>
    /// The test framework builds the class anew for each test and each row of a theory, so every
    /// case gets a fresh game that already stands ready at the race entry with 100 wrenches.
    /// </summary>
    readonly SeasonPlayer player = new();

    FeatureGame Game => player.Game;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Before the five races the server's day count is 0, 0, 1 in the first season and 2, 3 in the
    /// second, because the tutorial race is not counted. Only the fifth race therefore costs
    /// wrenches, and the count ends at 4.
    /// </summary>
    [Fact]
    public void Two_short_seasons_leave_wrenches_and_cups_as_the_server_has_booked_them()
    {
        const int SeasonSeconds = 600;
        // The game has been running since the player was made, so the new season length is set
        // first and the restart then lets the game begin with it.
        player.Command("race-season", ("seconds", $"{SeasonSeconds}"));
        Game.Restart();
        int expected = StartWrenches;
        // The first season has the tutorial race and two free tries, the second the last free try and a paid one.
        foreach (int races in (int[])[3, 2])
        {
            player.EnterRaceHall();
            Assert.Equal(expected, Wrenches);
            // The network keeps the uploads of both seasons, while the cups begin at zero in each,
            // so the sum below must skip what was sent before this round.
            int uploadsBefore = Uploads.Count;
            for (int race = 0; race < races; race++)
            {
                // Must be worked out before the race, which raises the day count itself. A count
                // of 2 still means a free try, a count of 3 a paid one.
                expected -= player.Booked("daycount") < 3 ? 0 : RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount();
                player.Race();
                Assert.Equal(expected, Wrenches);
            }
            int cups = Uploads.Skip(uploadsBefore).Sum(static upload => (int)upload.Response!["data"]!["changecup"]!);
            Assert.Equal(cups, player.Booked("totalcup"));
            // Waits instead of comparing at once, because the number on the screen may still be
            // counting up and a panel may still lie over the hall.
            player.PlayUntil(() => Words("RaceMainPanel/trophies/value") == $"{cups}" && IsInRaceHall);
            Assert.Equal(RaceFunc.GetString(player.Booked("speedscore")), RaceFunc.GetString(Model<RaceModel>().data.records[1].time));

            // The game is not told of these cups. That the end panel shows them in its total
            // proves that it takes the total from the server and not from its own races.
            player.GiveCups(300);
            Game.Tap("RaceMainPanel/btn_close");
            Game.RunUntilReady(Entry);
            Game.Minimise(TimeSpan.FromSeconds(SeasonSeconds));
            // The reward is read from the answer that the game itself gets on coming back, and
            // must be caught here, before the entry is tapped and the panel shows it.
            var last = Game.RunUntilRequest("/v2/racing/baseinfo").Response!["data"]!["lastracing"]!;
            int reward = (int)last["reward"]![0]!["num"]!;
            Game.Tap(Entry);
            Game.RunUntilShown("RaceSeasonEndPanel");
            Assert.Equal($"{cups + 300}", Words("RaceSeasonEndPanel/trophies"));
            Assert.Equal($"{reward}", Words("RaceSeasonEndPanel/amount"));
            if (races == 3)
                LoseTheClaim();
            // Added once even where the claim was lost on the way. The next wrench count after
            // entering the race hall shows whether the reward has arrived, and arrived only once;
            // in the second round it is that entering which presses the panel's button.
            expected += reward;
        }
        player.EnterRaceHall();
        Assert.Equal(expected, Wrenches);
        Assert.Equal(4, player.Booked("daycount"));
        // Compares the lists in order, so each race must be reported at its end as the same kind
        // of try as at its start.
        Assert.Equal(TryKinds("enterracingscene"), TryKinds("exitracingscene"));
        Game.AssertAllIsWell();
    }

    [Fact]
    public void Who_presses_enter_on_and_on_after_a_race_does_not_pay_for_another()
    {
        // RaceElsewhere counts from 0 to tries inclusive, so 3 means four lost races: the tutorial
        // race and the three free tries of the day. Whatever the player starts after this has a
        // price.
        player.RaceElsewhere(tries: 3);
        Game.Restart();
        player.EnterRaceHall();
        player.Race();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
        // RunUntil does not drive, unlike PlayUntil, so nobody shifts and the truck loses. The
        // wrenches are counted only after this, when the second race has been paid for.
        Game.RunUntil(static () => CanTap("RaceLosePanel/btn_continue"), "the end of a race in the first gear", limitSeconds: 60);
        int wrenches = Wrenches;
        // The presses must carry the player through the result panels into the race hall but not
        // trigger the race button there, which would take wrenches again.
        for (int press = 0; press < 40; press++)
        {
            Game.Hand.Key(Key.Enter);
            Game.Frame(16);
        }
        Assert.Equal((wrenches, true), (Wrenches, IsInRaceHall));
    }

    /// <summary>The race hall opens after a race, and asks the server only then what that has changed.</summary>
    [Fact]
    public void Who_presses_Race_while_it_turns_out_that_no_free_race_is_left_does_not_pay()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        // The tutorial race is already done, so all three races of this call count and use up the
        // free tries, while the open hall still believes that they are left.
        player.RaceElsewhere(tries: 2);
        // Leaving and entering by hand imitates the return from a race: the hall opens with its
        // old standing, which is marked as old so that the server is asked for a new one.
        RaceHallManager.Instance.Exit(unloadAssetBundle: false);
        RaceHallManager.Instance.IsStandingOld = true;
        RaceHallManager.Instance.Enter();
        Game.RunUntil(static () => Shows(RaceButton + "/paid"));
        // Taps the bare place on the screen in the moment the price appears, as a player would who
        // was already aiming at a free race.
        Game.Hand.Tap(ScreenPlace.RectOf(Find(RaceButton)).Centre);
        Game.Run(1);
        Assert.Equal((StartWrenches, true), (Wrenches, IsInRaceHall));
        // A later, deliberate press must still pay, so the button is only held back for a while
        // and not dead.
        Game.Tap(RaceButton);
        Game.RunUntil(static () => Wrenches < StartWrenches);
    }

    [Fact]
    public void The_arrow_at_the_leaderboards_button_stays_there_when_the_window_becomes_wide()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        var hall = (RaceMainPanel)UIKit.GetPanel(UICfg.RaceMainPanel)!;
        hall.ShowWeakGuide();
        Engine.Resize(new(1600, 900));
        Game.Run(.5f);
        var arrow = ((CommonGuideHandPanel)UIKit.GetPanel(UICfg.CommonGuideHandPanel)!).GuideHand;
        // The arrow is placed before the window is resized, so it matches the button's new
        // position only if it follows the layout. One unit of deviation is allowed.
        Assert.Equal(hall.buttonLeaderBoard.Position.X, arrow.Position.X, tolerance: 1);
    }

    [Fact]
    public void A_race_over_midnight_counts_for_the_new_days_task()
    {
        player.RaceElsewhere(tries: 0);
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = 10; // The tasks begin there.
        // Saved before the restart, since the game started anew reads the stored data and would
        // otherwise not have reached the level.
        Model<PushMapActivityModel>().SaveUserData();
        Game.Restart();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // This moves only the server's clock. The game's own idea of the time has to be refreshed
        // separately in the next step, while the race is still running.
        Game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(Game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        player.PlayUntil(static () => IsInRaceHall);
        // The race began on the day before, so a count of 1 for the current day shows that the day
        // of its end decides.
        Assert.Equal(1, ActivityQuery.Instance.GetDTCurDayCompleteRaceCountLocal());
    }

    [Fact]
    public void Who_leaves_a_race_after_a_rest_sees_what_he_has_won_on_another_computer_meanwhile()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // Losing the focus pauses the race and brings up the panel with the button for leaving.
        // The cups are given during that pause.
        Engine.Input.Add(new(InputKind.FocusLost));
        Game.RunUntilReady("RacePausePanel/btn_leave");
        player.GiveCups(300);
        Send(new UserLoginSuccessEvent());
        Game.Tap("RacePausePanel/btn_leave");
        // The server is asked again at every check rather than once, because leaving the race may
        // change the total as well.
        Game.RunUntil(() => IsInRaceHall && Words("RaceMainPanel/trophies/value") == $"{player.Booked("totalcup")}");
    }

    [Fact]
    public void The_leaderboard_after_a_race_counts_what_the_player_has_won_on_another_computer_while_he_read_the_result()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        // Stops as soon as the ranking after the race has been fetched but before the board is
        // read, so the cups given next are not in that ranking.
        player.PlayUntil(static () => RaceLeaderBoard.RankResult != null, Entry, RaceButton);
        player.GiveCups(300);
        Send(new UserLoginSuccessEvent());
        player.PlayUntil(static () => CanTap("RaceLeaderBoard/close"));
        Assert.Equal($"{player.Booked("totalcup")}", ((RaceLeaderBoard)UIKit.GetPanel(UICfg.RaceLeaderBoard)!).selfItem.textTrophy!.Value);
    }

    [Fact]
    public void Who_has_signed_up_on_another_computer_is_not_asked_for_a_truck_again()
    {
        player.RaceElsewhere(tries: 0);
        // Holding the answer makes the tap on the entry fall into the time in which the game still
        // does not know of the sign-up. A game that decided without waiting would open the sign-up
        // panel.
        Game.Network.HoldResponse("/v2/racing/baseinfo");
        Send(new UserLoginSuccessEvent());
        Game.Tap(Entry);
        Game.Run(.2f);
        Game.Network.Release();
        Game.RunUntil(static () => Shows("RaceMainPanel") || Shows("RaceSignUpPanel"));
        Assert.False(Shows("RaceSignUpPanel"));
    }

    [Fact]
    public void Who_has_a_prize_below_the_rows_that_name_them_reads_which()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        Game.Tap("RaceMainPanel/btn_leaderboard");
        Game.RunUntilReady("RaceLeaderBoard/close");
        var panel = (RaceLeaderBoard)UIKit.GetPanel(UICfg.RaceLeaderBoard)!;
        var band = new RankRewardData
        {
            minrank = 21,
            maxrank = 40,
            awards = [new() { id = 1001, num = 30 }],
        };
        var board = new RaceRankResultData { rewardlist = [band], prizecups = 65 };
        // Reuses the same board and panel, so each call overwrites the place and the text of the
        // one before and must return the text at once.
        string Prize(int place)
        {
            board.myrank = place;
            panel.Set(board, RaceLeaderBoardType.TROPHY);
            return panel.textPrize.Value;
        }

        const string last = "Last prize: place 40, with 65 trophies";
        // Place 39 lies in the band from 21 to 40 and gets its 30 wrenches. Place 41 lies just
        // behind the band and 0 is no place at all, so both read what the last prize would take.
        Assert.Equal(["Place 39 now: 30 wrenches at the end of the season", last, last], [Prize(39), Prize(41), Prize(0)]);
    }

    /// <summary>Another day may begin while the leaderboard lies over the race hall.</summary>
    [Fact]
    public void The_race_hall_counts_up_once_to_what_the_player_has_by_then()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        Game.Tap("RaceMainPanel/btn_close");
        player.GiveCups(300);
        Game.Tap(Entry);
        Game.RunUntilReady("RaceLeaderBoard/close");
        player.GiveCups(50);
        // Sleeps exactly until the free tries return, which is midnight, so the standing is
        // fetched anew while the leaderboard still covers the hall.
        Game.Sleep(TimeSpan.FromSeconds(Model<RaceModel>().GetRaceNextFreeTime()));
        Game.Run(4);
        Game.Tap("RaceLeaderBoard/close");
        List<int> shown = [];
        // Uses the condition as a probe: it notes the shown number at each check and ends after
        // 301 of them.
        Game.RunUntil(() =>
        {
            shown.Add(int.Parse(Words("RaceMainPanel/trophies/value")));
            return shown.Count > 300;
        });
        Assert.Equal(350, shown[^1]);
        // The sorted list equals the list itself only if the number never fell, so a jump back to
        // 0 or 300 for a second count would be found. The end value is 300 + 50, as the lost
        // tutorial race brought nothing.
        Assert.Equal(shown.Order(), shown);
    }

    /// <summary>The press that begins the race also asks for what was won on another computer meanwhile.</summary>
    [Fact]
    public void A_race_that_was_paid_for_after_a_rest_and_left_costs_nothing_again()
    {
        player.RaceElsewhere(tries: 3);
        Game.Restart();
        player.EnterRaceHall();
        // Exactly the price of one race, so the account is empty after the first payment and a
        // second start is possible only if it is free.
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount());
        Game.Tap("RaceMainPanel/btn_close");
        player.EnterRaceHall();
        Game.Run(5);
        // The rest has to come directly before the press, so that the press both begins the race
        // and asks for newer progress. The payment must survive what that answer brings.
        Game.Sleep(TimeSpan.FromSeconds(30));
        Game.Tap(RaceButton);
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true });
        Assert.Equal(0, Wrenches);
        Engine.Input.Add(new(InputKind.FocusLost));
        Game.Tap("RacePausePanel/btn_leave");
        Game.RunUntil(static () => IsInRaceHall);
        Assert.True(Shows(RaceButton + "/free"));
    }

    /// <summary>The game claims the reward again by itself.</summary>
    void LoseTheClaim()
    {
        // The faults are not cleared afterwards, and the player does not claim again. The caller's
        // next wrench count holds only if a later claim of the game gets through.
        Game.Network.DropRequest("/v2/racing/claimreward");
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.RunUntilShown("CommonNoNetWorkPanel");
        Game.Tap("RaceSignUpPanel/close");
    }

    [Fact]
    public void Both_countdowns_of_the_race_hall_lead_to_the_same_midnight()
    {
        player.RaceElsewhere(tries: 0);
        player.EnterRaceHall();
        Game.Tap("RaceMainPanel/btn_close");
        Game.RunUntilReady(Entry);
        // After six days the season is in its last day, as the range of 1 to 86400 seconds below
        // confirms. Only then do the end of the season and the return of the free tries fall on
        // the same midnight.
        Game.Sleep(TimeSpan.FromDays(6));
        Game.Tap(Entry);
        Game.RunUntilReady(RaceButton);
        var race = Model<RaceModel>();
        Assert.InRange(race.GetRaceLeftTime(), 1, 86400);
        Assert.Equal(race.GetRaceLeftTime(), race.GetRaceNextFreeTime());
    }

    /// <summary>Whether each race was reported as a free try or as a paid one.</summary>
    static List<int> TryKinds(string report) =>
        [.. Reported.Events(report).Select(static race => (int)race["properties"]!["competitiontype"]!)];

    /// <summary>
    /// Read anew at each use, so a count taken earlier can serve as the starting point for later
    /// uploads. Races that the account drives without the game are not among them.
    /// </summary>
    List<SentRequest> Uploads => Game.Network.Sent("/v2/racing/uploadmatchrecord");

    [Fact]
    public void The_race_hall_says_that_its_season_is_over_and_a_late_sign_up_that_no_prize_is_in_reach()
    {
        const int SeasonSeconds = 600;
        player.Command("race-season", ("seconds", $"{SeasonSeconds}"));
        Game.Restart();
        player.EnterRaceHall();
        // The season runs out while the race hall is open, so the press on the race button has to
        // be answered with a tip and without a request to the server.
        Game.Minimise(TimeSpan.FromSeconds(SeasonSeconds));
        Game.Run(5);
        Game.Tap(RaceButton);
        Assert.Contains("season is over", Words("CommonTipPanel"));
        Assert.Empty(Game.Network.Sent("/v2/racing/startchallenge"));
        Game.Tap("RaceMainPanel/btn_close");
        player.PlayUntil(static () => Shows("RaceSignUpPanel"), Entry);
        Assert.Contains("whole season", Words("RaceSignUpPanel/note"));
        Game.Tap("RaceSignUpPanel/close");

        // Leaves 60 seconds of the new season, so only the free tries of today remain. The 60
        // trophies in the note agree with three tries at the 20 that a win brings.
        Game.Minimise(TimeSpan.FromSeconds(SeasonSeconds - 60));
        Game.Restart();
        Game.Tap(Entry);
        Game.RunUntilShown("RaceSignUpPanel");
        Assert.Matches("free races bring 60 trophies this season. The smallest prize takes \\d+", Words("RaceSignUpPanel/note"));

        // Uses up those last 60 seconds while the sign-up panel is open. The panel must then close
        // by itself, since it belongs to the season before.
        Game.Minimise(TimeSpan.FromSeconds(60));
        Game.RunUntilShown("CommonTipPanel");
        Assert.Contains("next one has begun", Words("CommonTipPanel"));
        Game.RunUntilGone("RaceSignUpPanel");
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Who_has_left_the_hall_open_overnight_is_told_too_that_no_prize_is_in_reach()
    {
        // Of 25 hours one is left after the day of sleep below. The game is not restarted after
        // the night, so it has to notice by itself that the prizes have moved out of reach.
        player.Command("race-season", ("seconds", $"{TimeSpan.FromHours(25).TotalSeconds}"));
        Game.Restart();
        Game.RunUntilReady(Entry);
        Game.Sleep(TimeSpan.FromDays(1));
        Game.Run(5);
        Game.Tap(Entry);
        Game.RunUntilShown("RaceSignUpPanel");
        Assert.Contains("free races bring 60 trophies", Words("RaceSignUpPanel/note"));
    }

    [Fact]
    public void A_race_hall_that_is_open_after_the_season_has_ended_asks_the_server_nothing_more()
    {
        player.EnterRaceHall();
        Game.Sleep(TimeSpan.FromSeconds(Model<RaceModel>().GetRaceLeftTime()));
        // Lets the requests that the end of the season sets off go out first. Only what comes
        // after them, in the 25 seconds that follow, would be needless asking.
        Game.Run(5);
        int asked = Game.Network.Sent("/v2/racing/").Count;
        Game.Run(25);
        Assert.True(IsInRaceHall);
        Assert.Equal(asked, Game.Network.Sent("/v2/racing/").Count);
    }

    /// <summary>The computer has slept.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(8)]
    public void The_press_with_which_a_player_comes_back_leads_to_the_race_hall_or_to_the_next_season(int days)
    {
        player.RaceElsewhere(tries: 0);
        player.EnterRaceHall();
        Game.Tap("RaceMainPanel/btn_close");
        Game.RunUntilReady(Entry);
        // The place is looked up before the sleep, because the tap must be the first thing that
        // happens on waking, without waiting for the button to be ready. Three days later the same
        // season still runs, eight days later it is over.
        var place = PointOn(Entry)!.Value;
        Game.Sleep(TimeSpan.FromDays(days));
        Game.Hand.Tap(place);
        Game.RunUntil(static () => Shows("RaceSeasonEndPanel") || Shows("RaceSignUpPanel") || IsInRaceHall);
    }

    [Fact]
    public void Who_enters_the_race_hall_at_midnight_can_race_although_the_season_could_not_be_asked_for()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        Game.RunUntilReady(Entry);
        // Leaves 26 seconds to midnight, of which 25 pass below. The entry is thus tapped about
        // one second before midnight, and the 5 seconds after it carry the game across.
        Game.Sleep(ServerTimeManager.Instance.GetRemainingTimeToMidnightUTC() - TimeSpan.FromSeconds(26));
        Game.Hand.Key(Key.F9); // The press after a pause would ask for newer progress.
        Game.Run(25);
        // The hall's answer is held until the new day has begun, while the question for the season
        // is lost as often as it is asked. The faults end only after the race button is ready, so
        // the hall must open without the season's data.
        Game.Network.HoldResponse("/v2/racing/racinghall");
        Game.Network.DropRequest("/v2/racing/baseinfo", TestNetwork.Always);
        Game.Tap(Entry);
        Game.Run(5);
        Game.Network.Release();
        Game.RunUntilReady(RaceButton);
        Game.Network.ClearFaults();
        player.PlayUntil(static () => RaceSimulator.Instance != null, RaceButton);
    }

    [Fact]
    public void A_locked_truck_cannot_sign_up_and_paging_wraps()
    {
        Assert.True(Shows(Entry + "/news"));
        Game.Tap(Entry);
        // Paging back from the first truck wraps round to a locked one, and paging on from there
        // wraps forward again to one that can sign up.
        Game.Tap("RaceSignUpPanel/btn_previous");
        Assert.True(Shows("RaceSignUpPanel/lock"));
        Game.Tap("RaceSignUpPanel/btn_race");
        Game.RunUntilShown("CommonTipPanel");
        Assert.Empty(Game.Network.Sent("/v2/racing/signupracing"));
        Game.Tap("RaceSignUpPanel/btn_next");
        Assert.True(Shows("RaceSignUpPanel/new"));
        // Without the held answer the waiting panel could be gone before it is looked for.
        Game.Network.HoldResponse("/v2/racing/signupracing");
        Game.Tap("RaceSignUpPanel/btn_race");
        Game.Frame(2);
        Assert.True(Shows("CommonNetWaitPanel"));
        Game.Network.Release();
        Game.RunUntilReady(RaceButton);
        Assert.Equal("------", Words("RaceMainPanel/bestTime/value"));

        Game.Tap("RaceMainPanel/btn_rules");
        // An Escape directly after the panel has opened must not close it; the same key does so a
        // moment later.
        Game.Escape();
        Assert.True(Shows("RaceTipsPanel"));
        Game.Run(1);
        Game.Escape();
        Game.RunUntilGone("RaceTipsPanel");
        Game.Escape();
        Game.RunUntilHallIsBack();
        Assert.Equal([2], HallGame.OnPlate);
    }

    [Fact]
    public void The_next_race_shows_its_price_although_the_last_one_was_lost_by_leaving_it_without_a_connection()
    {
        player.RaceElsewhere(tries: 3);
        Game.Restart();
        player.EnterRaceHall();
        // The first start is paid for and left while online, so the match stays open and its
        // second start is free. That second start is left offline, which loses the match, and the
        // button must show a price again.
        for (int start = 1; start <= 2; start++)
        {
            player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
            Game.Network.IsOffline = start == 2;
            Game.Escape();
            Game.Tap("RacePausePanel/btn_leave");
            Game.RunUntil(static () => IsInRaceHall);
            Game.Run(1);
            Assert.Equal(start == 1, Shows(RaceButton + "/free"));
        }
        int wrenches = Wrenches;
        Game.Network.IsOffline = false;
        Game.Tap(RaceButton);
        Game.RunUntil(static () => RaceSimulator.Instance != null);
        // Checks the exact price, so that neither the lost match lets the next race through for
        // free nor the lost connection makes it cost twice.
        Assert.Equal(wrenches - RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount(), Wrenches);
    }

    [Fact]
    public void Whoever_leaves_a_race_finds_the_same_opponent_in_the_race_hall_and_does_not_pay_again()
    {
        player.RaceElsewhere(tries: 3);
        Game.Restart();
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
        // Counted after the race has begun and been paid for, so that any later difference can
        // come only from a second payment.
        int wrenches = Wrenches;
        Assert.True(wrenches < StartWrenches);
        var opponent = RaceHallManager.Instance.OpponentDetailData!;

        Engine.Input.Add(new(InputKind.FocusLost));
        Game.RunUntilReady("RacePausePanel/btn_leave");
        float time = RaceSimulator.Instance!.NowTime;
        Game.Run(2);
        // The race clock must stand still while the pause panel is open, although the game runs on
        // for two seconds.
        Assert.Equal(time, RaceSimulator.Instance.NowTime);
        Game.Tap("RacePausePanel/btn_leave");
        Game.RunUntil(static () => IsInRaceHall);
        player.PlayUntil(static () => RaceSimulator.Instance != null, RaceButton);
        Assert.Equal((opponent.matchid, wrenches), (RaceHallManager.Instance.OpponentDetailData!.matchid, Wrenches));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Without_wrenches_nothing_is_sent_and_the_way_leads_to_the_cards()
    {
        player.RaceElsewhere(tries: 3);
        // Too few for a race but not zero, so the comparison with the price is tested and not
        // merely the empty account.
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 4);
        Game.Restart();
        player.EnterRaceHall();
        Game.Tap(RaceButton);
        Game.RunUntilShown("TruckLackPassesPanel");
        Assert.Empty(Game.Network.Sent("/v2/racing/startchallenge"));
        ((TruckLackPassesPanel)UIKit.GetPanel(UICfg.TruckLackPassesPanel)!).OnClickContinue();
        Game.RunUntilShown("MainPanel");
        Assert.False(RaceHallManager.Instance.Entered);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Free_tries_come_back_at_midnight_and_an_old_player_has_one_more()
    {
        player.RaceElsewhere(tries: 3);
        Game.Restart();
        player.EnterRaceHall();
        Assert.True(Shows(RaceButton + "/paid"));
        Model<RaceModel>().entryTimesOld.Value = 5;
        Assert.Equal(0, RaceTries.PriceOf(matchId: 0, triesUsedToday: 3));
        // The old player's extra try is used up by this payment of 0. Before it, three used tries
        // still cost nothing; after it, another match with four used tries has a price.
        Assert.True(RaceTries.Pay(matchId: 77, price: 0));
        Assert.NotEqual(0, RaceTries.PriceOf(matchId: 78, triesUsedToday: 4));

        Game.Minimise(TimeSpan.FromHours(12));
        Game.RunUntilShown(RaceButton + "/free");
        // The whole set is back, so neither the tries used before midnight nor the extra one
        // reduce it.
        Assert.Contains("3 of 3", Words("RaceMainPanel/freeTries"));
    }

    [Fact]
    public void Free_tries_are_back_for_a_player_who_has_looked_at_a_result_until_after_midnight()
    {
        // Uses the tutorial race and two free tries, which leaves exactly one for the race that
        // the game drives itself.
        player.RaceElsewhere(tries: 2);
        Game.Restart();
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance?.Stage == RaceStage.End, RaceButton);
        Game.Run(3);
        // Midnight passes while the result is still open. The race that ended before it must not
        // count against the new day, so the hall has to show 3 of 3.
        Game.Sleep(TimeSpan.FromSeconds(Model<RaceModel>().GetRaceNextFreeTime() + 5));
        player.EnterRaceHall();
        Game.Run(3);
        Assert.Contains("3 of 3", Words("RaceMainPanel/freeTries"));
    }

    /// <summary>Whoever waits for them presses the button as soon as the countdown is over.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Free_tries_also_come_back_for_a_player_without_wrenches_who_is_too_quick(bool isRequestLost)
    {
        player.RaceElsewhere(tries: 3);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 0);
        Game.Restart();
        player.EnterRaceHall();
        Game.Run(3);
        Game.Sleep(TimeSpan.FromSeconds(Model<RaceModel>().GetRaceNextFreeTime() - 8));
        // In this case every racing request around midnight fails, so the hall cannot learn of the
        // new day then. It has to ask again of its own accord once the faults are cleared.
        if (isRequestLost)
            Game.Network.DropRequest("/v2/racing/", TestNetwork.Always);
        Game.Hand.Key(Key.F9);
        Game.RunUntil(static () => Words("RaceMainPanel/freeTries").Contains("00:00:00"));
        // Pressed while the countdown reads zero but the hall still shows the old standing, so the
        // player without wrenches is sent to the panel for lacking them and must recover from
        // there.
        Game.Tap(RaceButton);
        Game.RunUntilShown("TruckLackPassesPanel");
        Game.Run(3);
        Game.Network.ClearFaults();
        Game.Escape();
        Game.RunUntil(static () => Shows(RaceButton + "/free"));
    }

    [Fact]
    public void An_undecodable_opponent_is_replaced_and_a_refusal_leads_back_to_the_truck_hall()
    {
        player.EnterRaceHall();
        Game.Network.Refuse("/v2/racing/startchallenge", WebResultCode.RaceExpire);
        Game.Tap(RaceButton);
        player.PlayUntil(static () => IsInTruckHall);

        player.EnterRaceHall();
        // The recording of the opponent cannot be read, so the race must fall back on evenly
        // spaced shifts at 4000 to 16000 instead of failing.
        Game.Network.Respond("/v2/racing/startchallenge", """{"code":0,"data":{"usertype":3,"level":"high","userid":9,"oprdata":"?"}}""");
        Game.Tap(RaceButton);
        Game.RunUntilShown("RaceVsPanel");
        Assert.Equal([4000, 8000, 12000, 16000], RaceSimulator.OpponentData.ShiftTiming);
    }

    [Fact]
    public void The_race_hall_stays_untouchable_until_the_two_racers_cover_it()
    {
        player.EnterRaceHall();
        Game.Tap(RaceButton);
        Game.RunUntilShown("RaceVsPanel");
        // The hall is still visible behind the opening panel but takes no taps, or a second press
        // could start another race. Half a second later it is covered and hidden.
        Assert.Equal((true, false), (Shows(RaceButton), CanTap(RaceButton)));
        Game.Run(.5f);
        Assert.False(Shows("RaceMainPanel"));
        Assert.True(Shows("RaceVsPanel"));
    }

    [Fact]
    public void Escape_while_an_opponent_is_sought_leads_away_from_no_race()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        // Keeps the search open for the Escape below. The key has nothing to leave at that time,
        // so the race must still come once the answer is released.
        Game.Network.HoldResponse("/v2/racing/startchallenge");
        Game.Tap(RaceButton);
        Game.Run(1);
        Game.Escape();
        Game.Network.Release();
        Game.RunUntilShown("RaceVsPanel");
    }

    [Fact]
    public void A_race_waits_for_who_has_turned_to_another_window_before_it_was_there()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        Game.Tap(RaceButton);
        // Sent before the race exists, so there is nothing to pause yet. The game must remember it
        // and open the pause panel when the race is there.
        Engine.Input.Add(new(InputKind.FocusLost));
        Game.RunUntilShown("RacePausePanel/btn_leave");
    }

    [Fact]
    public void Escape_between_the_two_racers_pauses_the_race_as_soon_as_it_is_there()
    {
        player.EnterRaceHall();
        Game.Tap(RaceButton);
        Game.RunUntilShown("RaceVsPanel");
        Game.Run(1);
        Game.Escape();
        Game.RunUntilReady("RacePausePanel/btn_continue");
        Assert.False(Shows("RaceVsPanel"));
    }

    [Fact]
    public void What_arrives_while_an_opponent_is_looked_for_is_taken_before_the_race()
    {
        player.EnterRaceHall();
        Game.Network.HoldResponse("/v2/racing/startchallenge");
        Game.Tap(RaceButton);
        // Waits until the search has really gone out, so that the reward arrives during it and not
        // before.
        Game.RunUntilRequest("/v2/racing/startchallenge");
        Send(
            new ShowMultiOrderGainRewardEvent([
                [new(GamePropId.RewardCoupons, 5)],
            ])
        );
        Game.Network.Release();
        // The opponent is known by now, but the reward panel must hold back the race until the
        // player has closed it.
        Game.Run(5);
        Assert.True(Shows("CommonGainRewardPanel"));
        Game.Escape();
        Game.RunUntilShown("RaceVsPanel");
    }

    [Fact]
    public void Who_has_signed_up_with_another_truck_elsewhere_is_told_so_in_the_race_hall()
    {
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSignUpPanel/btn_race");
        // Must come after the sign-up panel has opened, since the game would otherwise learn of
        // the other sign-up and not offer the panel. The refusal then stands for what the server
        // says to the second sign-up.
        player.RaceElsewhere(tries: 0);
        Game.Network.Refuse("/v2/racing/signupracing", WebResultCode.InvalidParameter);
        Game.Tap("RaceSignUpPanel/btn_race");
        Game.RunUntilReady(RaceButton);
        Game.AssertAllIsWell();
        Assert.Contains("another device", Words("CommonTipPanel/text_tip"));
    }

    [Fact]
    public void A_race_that_outlives_its_season_ends_where_the_player_signs_up_for_the_next()
    {
        player.EnterRaceHall();
        Game.Network.Refuse("/v2/racing/uploadmatchrecord", WebResultCode.RaceExpire, TestNetwork.Always);
        Game.Tap(RaceButton);
        // The start of the race must be awaited on its own: the player still stands in the race
        // hall, so the condition of the next step would be met at once.
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true });
        player.PlayUntil(static () => IsInTruckHall || IsInRaceHall);
        Assert.True(IsInTruckHall);
        // Gives the game time to finish what the refused upload has set off, which must not bring
        // the player back into the hall.
        Game.Run(3);
        Assert.False(IsInRaceHall);

        RaceTries.Starts = 1; // He had left it before.
        Game.Network.ClearFaults();
        player.Command("race-season", ("seconds", "0"));
        player.EnterRaceHall();
        Assert.Equal(0, RaceTries.Starts); // The match goes on against somebody else, whom nobody has left yet.
    }

    [Fact]
    public void The_race_hall_knows_the_new_best_time_although_the_server_does_not_tell_the_standing()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
        // Set only after the race has begun, so that the hall and the start still work and just
        // the standing after the race is refused.
        Game.Network.Refuse("/v2/racing/racinghall", WebResultCode.RaceExpire, TestNetwork.Always);
        player.PlayUntil(static () => Shows("RaceWinPanel") || Shows("RaceLosePanel"));
        Game.Run(3);
        // Read before the faults are cleared, so the value can only come from the game's own
        // record of the race and not from a standing fetched late.
        int held = Model<RaceModel>().PlayerRaceData!.speedscore;
        Game.Network.ClearFaults();
        Assert.Equal(player.Booked("speedscore"), held);
    }

    [Fact]
    public void A_season_that_ends_over_a_race_s_result_says_so_in_the_workshop()
    {
        const int SeasonSeconds = 600;
        player.Command("race-season", ("seconds", $"{SeasonSeconds}"));
        Game.Restart();
        player.EnterRaceHall();
        // Ends with the result panel still open, so the season runs out over it and the player
        // learns of it on the way back.
        player.PlayUntil(static () => Shows("RaceWinPanel") || Shows("RaceLosePanel"), RaceButton);
        Game.Minimise(TimeSpan.FromSeconds(SeasonSeconds));
        player.PlayUntil(static () => Shows("CommonTipPanel"));
        Assert.Contains("season is over", Words("CommonTipPanel"));
        Game.RunUntil(static () => IsInTruckHall);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_race_that_another_device_has_finished_says_so_once_and_shows_what_counts()
    {
        player.RaceElsewhere(tries: 0);
        Game.Restart();
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
        var account = player.Account;
        // Finishes the same match on the server with another outcome while the game is still
        // driving it, so the game's own upload comes too late.
        FeatureGame.Await(() => account.Race(new() { TruckId = 1, Costtime = 15_000 }, win: true));
        player.PlayUntil(static () => Shows("CommonQuestionTipPanel"));
        Assert.Contains("other device", Words("CommonQuestionTipPanel/text_des"));
        // A second upload would mean that the game tries again to send a race that the server has
        // already settled.
        Assert.Single(Uploads);
        Game.Tap("CommonQuestionTipPanel/btn_yes");
        player.PlayUntil(static () => IsInRaceHall);
        // The 20 trophies are from the win on the other device, and 2 of 3 means that the match
        // was counted once and not a second time for the race driven here.
        player.PlayUntil(static () => Words("RaceMainPanel/trophies/value") == "20" && Words("RaceMainPanel/freeTries").Contains("2 of 3"));
    }

    [Fact]
    public void A_missing_truck_is_downloaded_first_and_needs_a_network()
    {
        const int FetchedTruck = 3;
        var hall = RaceHallManager.Instance;
        // A download still under way could put the file back after it has been deleted below.
        Game.RunUntil(static () => !TruckResourceLoadController.InstanceZanth.IsAssetDownloading());
        string bundle = TruckFunc.GetTruckAssetBundleName(FetchedTruck);
        // The truck has to vanish from memory, from the disk and from the cache of known files, or
        // the game would consider it present and download nothing.
        ResLoad_Zanth.InstanceZanth.UnloadBundle(bundle, unloadAllLoadedObjects: true);
        File.Delete(AssetBundleUtility.GetPersistentDataPath(bundle));
        TruckFunc.Instance.ClearTruckFileCache(FetchedTruck);
        bool isThere = false;
        Game.Network.IsOffline = true;
        hall.StartRoutine(hall.DownloadResource(FetchedTruck, ok => isThere = ok));
        Game.Tap("CommonNoNetWorkPanel/btn_ok");
        Assert.False(isThere);

        Game.Network.IsOffline = false;
        // The same variable receives the result of both downloads. It is still false here, so the
        // wait below can be ended only by this second one.
        hall.StartRoutine(hall.DownloadResource(FetchedTruck, ok => isThere = ok));
        Game.RunUntil(() => isThere);
        Assert.False(TruckDataQuery.InstanceZanth.IsNeedTruckAssetBundleUpdateQuery(FetchedTruck));
    }

    /// <summary>
    /// The rows cover a climb into the 20 shown rows from behind them, one that stays behind them,
    /// a first appearance without an earlier rank, and short and long climbs within them.
    /// </summary>
    [Theory]
    [InlineData(30, 12)]
    [InlineData(30, 25)]
    [InlineData(0, 7)]
    [InlineData(8, 6)]
    [InlineData(19, 1)]
    public void A_climb_ends_with_the_players_row_at_the_new_rank(int from, int to)
    {
        player.RaceElsewhere(tries: 0);
        Game.AdvanceServerClock(TimeSpan.FromDays(6));
        int cups = 0;
        ClimbTo(from);
        Game.Restart();
        player.EnterRaceHall();
        Game.Tap("RaceMainPanel/btn_close");
        ClimbTo(to);
        Game.Tap(Entry);
        Game.RunUntil(static () => Blocks > 0 && Shows("RaceLeaderBoard/rows/row"));
        Game.RunUntilReady("RaceLeaderBoard/close");
        Game.Run(1);

        var board = (RaceLeaderBoard)UIKit.GetPanel(UICfg.RaceLeaderBoard)!;
        var list = board._scrollRect.CustomList;
        // A rank behind the 20 shown rows is given as 20+, so a climb to 25 shows that instead of
        // the number, but still the exact cups.
        Assert.Equal((to > 20 ? "20+" : $"{to}", $"{cups}"), (board.selfItem.raceText!.Value, board.selfItem.textTrophy!.Value));
        // Rows without a cell are out of view and are skipped. For rank 12 only the row at index
        // 11 may wear the player's frame; for rank 25 no row may. Each row must also be back at
        // its own place in the list after the animation.
        foreach (var (index, place) in list.cellList.Index())
            if (place.cell?.Get<RaceLeaderBoardItem>() is { } row)
                Assert.Equal(
                    ($"{index + 1}", index + 1 == to, place.pos, true),
                    (row.raceText!.Value, row.myFrame!.ActiveSelf, row.Rect.At, row.IsActive)
                );
        // Rank 12 looks at index 11. Rank 25 has no row of its own, so the last one, index 19, is
        // taken.
        var landed = (RectTransform)list.GetCellFormIndex(Math.Min(to, 20) - 1)!.Transform;
        // The row must lie wholly inside the visible window: its height measured downwards from
        // the top may not pass the lower edge.
        Assert.InRange(board._scrollRect.Transform.ToLocalPoint(landed.Position).Y, landed.Height - board._scrollRect.Rect.Height, 0);
        Assert.False(Shows("flyingRow"));
        Game.AssertAllIsWell();

        void ClimbTo(int rank)
        {
            if (rank == 0)
                return;
            var account = player.Account;
            var rows = FeatureGame.Await(() => account.Data("getrank", ("rows", "100"), ("ranktype", "2")))["ranklist"]!;
            // Ranks count from 1 and the rows from 0, so rank 30 takes the score at index 29. The
            // player is given only the difference to what he already holds, and the last check
            // makes sure that an equal score really puts him at that rank.
            int wanted = (int)rows[rank - 1]!["score"]!;
            player.GiveCups(wanted - cups);
            cups = wanted;
            Assert.Equal(rank, player.Booked("mycuprank"));
        }
    }

    /// <summary>The server calls him by his account's number, which would read like a place.</summary>
    [Fact]
    public void The_leader_without_a_name_is_called_a_player()
    {
        var stranger = FeatureGame.Await(() => RaceAccount.Join(Game.Server, "stranger"));
        // Enough cups to lead the ranking, so the stranger's row is among those that the race hall
        // shows.
        player.Command("race-cups", ("userid", stranger.Player.UserId), ("cups", "5000"));
        player.EnterRaceHall();
        string name = $"Player {stranger.Player.UserId}";
        Game.RunUntil(() => Find("RaceMainPanel").GetAllInChildren<RaceLeaderBoardItem>().Any(row => row.textName.Value == name));
    }

    [Fact]
    public void A_practice_race_shows_its_result_without_the_server()
    {
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // Set once the race is running, so its start still had the server but its end has nobody
        // to report to.
        Game.Network.DropRequest("/v2/racing", TestNetwork.Always);
        player.PlayUntil(static () => CanTap("RaceWinPanel/btn_continue") || CanTap("RaceLosePanel/btn_continue"));
        Assert.True(Shows("RaceWinPanel/practice") || Shows("RaceLosePanel/practice"));
        player.PlayUntil(static () => IsInRaceHall || IsInTruckHall);
        Game.Network.ClearFaults();
        player.EnterRaceHall();
        player.Race();
        // The practice race must not have left a result waiting to be sent, not even after a
        // normal race with a working network.
        Assert.False(UnsentRace.Exists);
        Game.AssertAllIsWell();
    }

    [Fact]
    public void An_opponent_who_comes_in_behind_the_player_has_his_time()
    {
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance is { Stage: RaceStage.End }, RaceButton);
        var opponent = RaceSimulator.Instance!.OpponentCar.Result;
        // The player has ended his race while the opponent is still on the way, yet the upload
        // below must carry a time for him.
        Assert.False(opponent.finished);
        player.PlayUntil(static () => IsInRaceHall);
        // The field is wrapped three times: a JSON string that holds Base64 text, which in turn
        // holds the binary protocol message. The last upload is the one of this race.
        string sent = JsonSerializer.Deserialize<string>(Uploads[^1].Fields["racingdata"]!)!;
        var upload = Pelvane.Protocol.Racing.RaceData.Parser.ParseFrom(Convert.FromBase64String(sent));
        Assert.Equal(RaceFunc.FloatToInt(opponent.record.time), upload.OpponentData.Costtime);
    }
}
