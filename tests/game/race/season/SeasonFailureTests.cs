/*
 * Plays the whole game against a test server while Game.Network drops, holds or refuses requests
 * and answers, or while the game is killed. The constructor gives every case the same start, and
 * SeasonPlayer.PlayUntil plays on from there, tapping the named buttons, until a condition holds.
 * A fault set with TestNetwork.Always lasts until ClearFaults, and held answers arrive with
 * Release. Two tests go through all the steps of a season, one with StopAt and one with KillWhen
 * and KillAtResponseTo, and both finish in AssertBooksBalance. The others each set up a single
 * failure and compare wrenches, cups and tries.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.SeasonPlayer;

namespace Pelvane.Tests;

/// <summary>
/// The player has won last season and used today's free tries. They collect the reward, sign up and pay for one race, while the server
/// or the game fails at every step. No wrench and no try may be lost or doubled.
/// </summary>
public sealed class SeasonFailureTests : IDisposable
{
    readonly SeasonPlayer player = new();

    FeatureGame Game => player.Game;

    /// <summary>The wrenches that the server has paid for the season.</summary>
    int Reward =>
        Game.Network.Sent("/v2/racing/claimreward").Select(static claim => (int?)claim.Response?["data"]?["data"]?[0]?["num"]).Max()!.Value;

    public SeasonFailureTests()
    {
        // These races use up today's three tries, so every later check of daycount starts from 3
        // and the next race has to be paid for.
        player.RaceElsewhere(tries: 3);
        player.GiveCups(5000);
        // The cups must be given before the season ends, so that they earn its reward. The restart
        // comes last, so that the game begins with the ended season.
        player.Command("race-season", ("seconds", "0"));
        Game.Restart();
    }

    public void Dispose() => player.Dispose();

    /// <summary>
    /// hasActed tells which half of the exchange is lost: the answer, after the server has done its
    /// work, or the request, before it has done any.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_server_stops_at_each_request(bool hasActed)
    {
        // The routes stand in the order in which the game reaches them, because each stop goes on
        // from where the one before has left the player.
        string[] routes = ["claimreward", "signupracing", "baseinfo", "racinghall", "getrank", "startchallenge", "uploadmatchrecord"];
        foreach (string route in routes)
            StopAt(route, hasActed, NextTapFor(route));
        // This stops racinghall once more, now on the way from the race hall. It takes a further
        // race, which is why two are expected below.
        if (!hasActed)
            StopAt("racinghall", hasActed: false, RaceButton);
        AssertBooksBalance(races: hasActed ? 1 : 2);

        static string NextTapFor(string route) => route is "startchallenge" or "uploadmatchrecord" ? RaceButton : Entry;
    }

    /// <summary>Plays up to a request, from which on the server is gone, and on until the player is in one of the halls again.</summary>
    void StopAt(string route, bool hasActed, string tap)
    {
        string path = "/v2/racing/" + route;
        // The game is brought to where the tap is possible. For baseinfo the entry must be ready
        // first, so that the request counted below is the one that the event causes.
        if (tap == RaceButton)
            player.EnterRaceHall();
        else if (route == "baseinfo")
            Game.RunUntilReady(Entry);
        if (hasActed)
            Game.Network.DropResponse(path);
        else
            Game.Network.DropRequest(path);
        // Earlier requests to the same route are counted here, so only a new one ends the wait.
        int sent = Game.Network.Sent(path).Count;
        if (route == "baseinfo")
            Send(new RaceSeasonEndEvent());
        player.PlayUntil(() => Game.Network.Sent(path).Count > sent, tap);
        // The path "/" covers every route, so after the one failure nothing gets through any more.
        Game.Network.DropRequest("/", TestNetwork.Always);
        // The count goes back to 0 whenever neither hall is there, so a hall that only flashes by
        // between two panels doesn't end the wait. More than 60 checks in a row must succeed.
        int calmFrames = 0;
        player.PlayUntil(() => (calmFrames = IsInRaceHall || IsInTruckHall ? calmFrames + 1 : 0) > 60);
        // This is checked while the server is still gone: the way back to a hall must not depend
        // on an answer.
        Assert.Equal(0, Blocks);
        Game.Network.ClearFaults();
    }

    public enum Refresh
    {
        /// <summary>
        /// The season's second answer is there before the player taps to continue.
        /// </summary>
        BeforeClaim,
        /// <summary>
        /// The second answer is held back until the sign-up panel is open, after the reward has
        /// been claimed.
        /// </summary>
        LateAnswer,
    }

    /// <summary>The season is asked for again while the player reads the last one's result, as happens half a minute after its end.</summary>
    [Theory]
    [InlineData(Refresh.BeforeClaim)]
    [InlineData(Refresh.LateAnswer)]
    public void A_reward_is_paid_once_although_the_season_is_fetched_again_over_its_result(Refresh refresh)
    {
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSeasonEndPanel/btn_continue");
        if (refresh == Refresh.LateAnswer)
            Game.Network.HoldResponse("/v2/racing/baseinfo");
        // The event makes the game ask for baseinfo again, so the hold above has to be in place
        // before it.
        Send(new RaceSeasonEndEvent());
        Game.Run(2);
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.RunUntilReady("RaceSignUpPanel/close");
        Game.Network.Release();
        Game.Run(1);
        Game.Tap("RaceSignUpPanel/close");

        Game.Tap(Entry);
        Game.RunUntilShown("RaceSignUpPanel");
        // A second payment would show here as StartWrenches + 2 * Reward, after the entry has been
        // used once more.
        Assert.Equal(StartWrenches + Reward, Wrenches);
        Game.AssertAllIsWell();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_reward_whose_claim_finds_no_server_comes_once_there_is_one(bool isRestarted)
    {
        Game.Network.DropRequest("/v2/racing/claimreward", TestNetwork.Always);
        player.PlayUntil(static () => Shows("CommonNoNetWorkPanel"), Entry);
        Game.Run(1);
        Game.Escape();
        Game.Tap("RaceSignUpPanel/close");
        // Nothing may be paid on credit: the wrenches come only when the server has confirmed the
        // claim.
        Assert.Equal(StartWrenches, Wrenches);
        Game.Network.ClearFaults();
        // The claim has to be sent again both after a restart, from what was stored, and in the
        // running game, where saving sets it off.
        if (isRestarted)
            Game.Restart();
        else
            Game.Save();
        Game.Run(3);
        Assert.Equal(StartWrenches + Reward, Wrenches);
        // Going through the entry once more gives the game a chance to claim again, which must not
        // change the amount.
        Game.Tap(Entry);
        Game.Tap("RaceSignUpPanel/close");
        Game.Run(3);
        Assert.Equal(StartWrenches + Reward, Wrenches);
        Game.AssertAllIsWell();
    }

    /// <summary>The sign-up would cover it, and the race hall would begin below it.</summary>
    [Theory]
    [InlineData("tab_vehicles/btn_menuItem", .9f)]
    [InlineData("tab_vehicles/btn_menuItem", 1.6f)]
    [InlineData("TruckMainPanel/btn_setting", .9f)]
    public void The_next_season_leaves_a_player_alone_who_opens_something_else_after_the_last_result(string button, float seconds)
    {
        Game.Tap(Entry);
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.Run(seconds);
        Game.Hand.Tap(Find(button).Transform.Position.AsVector2());
        // Five seconds leave a delayed sign-up panel enough time to appear over what the player
        // has opened.
        Game.Run(5);
        Assert.False(Shows("RaceSignUpPanel"));
        Game.Escape();
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSignUpPanel/btn_race");
        Assert.Equal(StartWrenches + Reward, Wrenches);
        Game.AssertAllIsWell();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Without_a_connection_a_result_leads_to_the_hall_and_its_reward_comes_later(bool isHanging)
    {
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSeasonEndPanel/btn_continue");
        // A hanging server takes the requests and never answers, so the game has to give up by
        // itself. Offline, the requests fail outright.
        if (isHanging)
            Game.Network.HoldResponse("/", TestNetwork.Always);
        else
            Game.Network.IsOffline = true;
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.RunUntilShown("CommonNoNetWorkPanel");
        Game.Run(1);
        Game.Escape();
        Game.Run(5);
        Assert.False(Shows("RaceSignUpPanel"));
        Game.Network.IsOffline = false;
        Game.Network.ClearFaults();
        Game.Network.Release();
        // The reward has to be fetched in these 15 seconds or on entering again, with no further
        // tap on the result.
        Game.Run(15);
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSignUpPanel/btn_race");
        Assert.Equal(StartWrenches + Reward, Wrenches);
    }

    /// <summary>The banner at the table would tell him of it.</summary>
    [Fact]
    public void The_race_is_no_news_to_whoever_has_raced_on_another_computer()
    {
        Game.RunUntilReady(Entry);
        // No tries are left because the constructor has driven all three elsewhere, and without a
        // try the race is not announced.
        Assert.Equal(0, Model<RaceModel>().GetEntryTimes());
        Assert.False(RaceDataQuery.InstanceZanth.IsNews());
    }

    /// <summary>The next season's time and trucks are unknown then.</summary>
    [Fact]
    public void Without_a_connection_a_result_without_a_reward_leads_to_the_hall()
    {
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSeasonEndPanel/btn_continue");
        // Only the game's copy of the result loses its reward, so there is no claim to make and
        // the way on needs nothing but the next season's data.
        Model<RaceModel>().RaceBaseInfo!.lastracing!.reward = null;
        Game.Network.IsOffline = true;
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.Run(5);
        Assert.True(IsInTruckHall);
        Assert.False(Shows("RaceSignUpPanel"));
    }

    /// <summary>Where the server doesn't answer any more, the season is the one that was known before the result.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_truck_chosen_on_another_computer_over_the_last_result_is_not_asked_for_again(bool isAnswered)
    {
        Game.Tap(Entry);
        Game.RunUntilReady("RaceSeasonEndPanel/btn_continue");
        // With 0 tries this only signs the account up, after the game has loaded a state without a
        // truck.
        player.RaceElsewhere(tries: 0);
        if (!isAnswered)
            Game.Network.HoldResponse("/v2/racing/baseinfo");
        Game.Tap("RaceSeasonEndPanel/btn_continue");
        Game.RunUntil(static () => IsInRaceHall || Shows("RaceSignUpPanel"));
        // With an answer the game learns of the truck and goes to the race hall. Without one it
        // can only offer the sign-up. The reward is paid in both cases.
        Assert.Equal(isAnswered, IsInRaceHall);
        Assert.Equal(StartWrenches + Reward, Wrenches);
        Game.Network.Release();
        Game.Run(3);
        Game.AssertAllIsWell();
    }

    [Fact]
    public void The_season_goes_on_though_its_answer_is_lost_on_the_way_into_the_race_hall()
    {
        player.EnterRaceHall();
        Game.Network.HoldResponse("/v2/racing/baseinfo", TestNetwork.Always);
        Game.Network.HoldResponse("/v2/racing/racinghall");
        int sent = Game.Network.Sent("/v2/racing/baseinfo").Count;
        Game.Escape();
        Game.RunUntil(() => Game.Network.Sent("/v2/racing/baseinfo").Count > sent);
        // The pause gives the two requests different ages: after the wait below, baseinfo is about
        // 6.5 seconds old and racinghall about 4.5.
        Game.Run(2);
        Game.Tap(Entry);
        Game.Run(4.5f); // The game has given the first request up, and not the second.
        Game.Network.Release();
        Game.RunUntil(static () => IsInRaceHall);
        // The time left must be positive, so the season has to be known even though the game
        // stopped waiting for its answer.
        Assert.InRange(Model<RaceModel>().GetRaceLeftTime(), 1, int.MaxValue);
    }

    [Fact]
    public void Without_an_answer_the_leaderboard_says_so_in_place_of_its_rows()
    {
        player.EnterRaceHall();
        Game.Network.DropRequest("/v2/racing/getrank", TestNetwork.Always);
        RaceLeaderBoard.OpenEmpty().OnClickOpen();
        Game.RunUntilShown("RaceLeaderBoard/empty");
        Assert.False(Shows("RaceLeaderBoard/rows/row"));
        Assert.Equal(Localization_Zanth.GetString_Zanth("no_network_common_tip"), Words("RaceLeaderBoard/empty"));
    }

    /// <summary>A race may be started twice, so only one kill can hit it. Once it is over the line, it has counted.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_game_is_killed_at_each_stage(bool isOverTheLine)
    {
        // The steps follow the course of the season. Each one starts the game again from what the
        // last kill has left, so they can't be reordered.
        KillWhen(static () => Shows("RaceSeasonEndPanel"));
        KillAtResponseTo("claimreward");
        KillWhen(static () => Wrenches > StartWrenches);
        KillAtResponseTo("signupracing");
        KillAtResponseTo("startchallenge");
        // The panel shows another amount than the model holds, so the kill falls between the
        // change of the wrenches and its display.
        KillWhen(static () => Shows("RaceMainPanel") && Words("RaceMainPanel/widget_wrenchToken") != $"{Wrenches}");
        KillWhen(static () => Shows("RaceVsPanel"));
        KillWhen(
            () => RaceSimulator.Instance is { } race && (isOverTheLine ? race.Stage == RaceStage.End : race.Racing),
            secondsLater: .1f
        );
        // This is left out once the race was over the line, because the books are checked for a
        // single race in both cases.
        if (!isOverTheLine)
            KillAtResponseTo("uploadmatchrecord");
        AssertBooksBalance();
    }

    [Fact]
    public void A_standing_with_a_truck_that_cannot_race_opens_no_hall()
    {
        player.EnterRaceHall();
        Game.Restart();
        // A standing without a usable truck must be treated like a missing answer. The next entry
        // gets the server's real one and has to work.
        Game.Network.Respond("/v2/racing/racinghall", """{"code":0,"data":{"truckid":0,"totalcup":5}}""");
        Game.Tap(Entry);
        Game.RunUntilShown("CommonNoNetWorkPanel");
        player.EnterRaceHall();
        Game.AssertAllIsWell();
    }

    /// <summary>The server is gone while the player drives, and comes back while he waits in the race hall, or only after a restart.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_race_that_ends_without_a_connection_counts_as_soon_as_the_server_answers(bool isRestarted)
    {
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // The server books a match as lost when it hears of 2 starts, and would then refuse its
        // upload. The code 0 below shows that the finished race was sent before that happened.
        RaceTries.Starts = 2; // He has left the same race before.
        int cups = player.Booked("totalcup");
        Game.Network.DropRequest("/v2/racing", TestNetwork.Always);
        player.PlayUntil(static () => Shows("CommonQuestionTipPanel"));
        Assert.Equal(Localization_Zanth.GetString_Zanth("race_unsent"), Words("CommonQuestionTipPanel/text_des"));
        if (isRestarted)
            Game.Kill();
        player.PlayUntil(static () => IsInRaceHall || IsInTruckHall);
        Game.Network.ClearFaults();
        // The first upload after the connection is back fails too, so the game has to try more
        // than once.
        Game.Network.DropRequest("/v2/racing/uploadmatchrecord");
        player.PlayUntil(static () => IsInRaceHall && !UnsentRace.Exists, Entry, RaceButton);
        Assert.Equal(0, (int?)Game.Network.Sent("/v2/racing/uploadmatchrecord").Last().Response?["code"]);
        // The race may be won or lost, but it must count exactly once: 5 or 20 cups, and one try
        // more than the constructor's three.
        Assert.Contains(player.Booked("totalcup") - cups, (int[])[5, 20]);
        Assert.Equal(4, player.Booked("daycount"));
        Game.AssertAllIsWell();
    }

    /// <summary>The server answers other requests before it can count the race, and the player has gone on to something else meanwhile.</summary>
    [Fact]
    public void A_race_that_ends_without_a_connection_counts_when_the_player_is_back_in_the_hall()
    {
        player.EnterRaceHall();
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, RaceButton);
        int cups = player.Booked("totalcup");
        Game.Network.DropRequest("/v2/racing/uploadmatchrecord", TestNetwork.Always);
        player.PlayUntil(static () => IsInRaceHall);
        Game.Escape();
        Game.RunUntilReady(Entry);
        Game.Tap("TruckMainPanel/enterGameBtn");
        Game.RunUntilShown("MainPanel");
        // The race must wait while the player is elsewhere. Only after the way home is it expected
        // to be sent, without a tap on the entry.
        Assert.True(UnsentRace.Exists);
        Game.Network.ClearFaults();
        Game.GoHome();
        Game.RunUntil(static () => !UnsentRace.Exists);
        Assert.NotEqual(cups, player.Booked("totalcup"));
        Game.RunUntilReady(Entry);
        Game.AssertAllIsWell();
    }

    /// <summary>The connection goes as soon as the race has counted, and is back before the player is.</summary>
    [Fact]
    public void The_result_can_be_left_without_the_new_standing()
    {
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // Only the standing is held back. The upload still goes through, so the result appears,
        // and the player must be able to leave it without the new numbers.
        Game.Network.HoldRequest("/v2/racing/racinghall", TestNetwork.Always);
        player.PlayUntil(static () => Shows("RaceWinPanel") || Shows("RaceLosePanel"));
        Game.Run(4.5f);
        Game.Escape();
        Game.Run(.5f);
        Assert.False(Shows("RaceWinPanel") || Shows("RaceLosePanel"));
        Game.Network.ClearFaults();
        player.PlayUntil(static () => IsInRaceHall);
        // The hall opens with the old standing and has to replace it by itself now that requests
        // pass again.
        Game.RunUntil(static () => !RaceHallManager.Instance.IsStandingOld);
        Game.AssertAllIsWell();
    }

    /// <summary>The answer comes while the player reads that the race will count later.</summary>
    [Fact]
    public void A_race_whose_answer_is_late_shows_in_the_race_hall()
    {
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        int cups = player.Booked("totalcup");
        // Two answers are held, so a repeated upload gets none either and the player is told that
        // the race is unsent. The server has booked it all the same.
        Game.Network.HoldResponse("/v2/racing/uploadmatchrecord", times: 2);
        player.PlayUntil(static () => Shows("CommonQuestionTipPanel"));
        Game.Network.Release();
        Game.RunUntil(static () => !UnsentRace.Exists);
        player.PlayUntil(static () => IsInRaceHall);
        Game.Run(5);
        Assert.NotEqual(cups, player.Booked("totalcup"));
        // The panel must show the total that the server has booked, and not the one from before
        // the race.
        Assert.Equal($"{player.Booked("totalcup")}", Words("RaceMainPanel/trophies/value"));
        Game.AssertAllIsWell();
    }

    [Fact]
    public void A_slow_server_that_refuses_a_race_does_not_keep_the_player_at_the_finish()
    {
        player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
        // Without its entries the server refuses the upload, and the hold makes that refusal slow.
        Game.Server.Rows("DELETE FROM race_entry");
        Game.Network.HoldResponse("/v2/racing/uploadmatchrecord", TestNetwork.Always);
        player.PlayUntil(static () => RaceSimulator.Instance is { Stage: RaceStage.End });
        // Each round keeps the answers back for three seconds and then lets them through, so up to
        // three attempts end in a late refusal.
        for (int answer = 0; answer < 3; answer++)
        {
            Game.Run(3);
            Game.Network.Release();
        }
        Game.RunUntilShown("CommonQuestionTipPanel");
        // The server has answered, so the message must not promise that the race will be sent
        // later.
        Assert.NotEqual(Localization_Zanth.GetString_Zanth("race_unsent"), Words("CommonQuestionTipPanel/text_des"));
        Game.Tap("CommonQuestionTipPanel/btn_yes");
        Game.RunUntil(static () => IsInTruckHall);
        Game.AssertAllIsWell();
    }

    /// <summary>The player meets the same opponent again. He leaves him as often as he likes, or drives to the end.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_race_that_the_server_cannot_handle_lets_the_player_race_on_and_counts_later(bool isDrivenAgain)
    {
        const string Upload = "/v2/racing/uploadmatchrecord";
        player.EnterRaceHall();
        int cups = player.Booked("totalcup"),
            wrenches = Wrenches;
        // Unlike a dropped request, this gives the game an answer, but one that says nothing
        // against the race itself, so the race must be kept.
        Game.Network.Refuse(Upload, WebResultCode.ServerErrorInternal, TestNetwork.Always);
        player.PlayUntil(static () => Shows("CommonQuestionTipPanel"), RaceButton);
        for (int start = 0; start < 3; start++)
        {
            player.PlayUntil(static () => RaceSimulator.Instance is { Racing: true }, Entry, RaceButton);
            // Without the kill, the next PlayUntil drives this race to its end before it starts
            // another.
            if (!isDrivenAgain)
                Game.Kill();
        }
        Game.Network.ClearFaults();
        player.PlayUntil(static () => IsInRaceHall && !UnsentRace.Exists, Entry);
        Assert.Equal(0, (int?)Game.Network.Sent(Upload).Last().Response?["code"]);
        Assert.Contains(player.Booked("totalcup") - cups, (int[])[5, 20]);
        Assert.Equal(4, player.Booked("daycount"));
        // However often the race was started, one price is paid and one try is used: 3 + 1 = 4.
        Assert.Equal(wrenches - RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount(), Wrenches);
        Game.AssertAllIsWell();
    }

    /// <summary>
    /// Both buttons are offered because a killed game may come back in front of either hall.
    /// </summary>
    void KillWhen(Func<bool> stage, float secondsLater = 0)
    {
        player.PlayUntil(stage, Entry, RaceButton);
        Game.Run(secondsLater);
        Game.Kill();
    }

    void KillAtResponseTo(string route)
    {
        string path = "/v2/racing/" + route;
        int sent = Game.Network.Sent(path).Count;
        // The answer is held and not the request, so the server has already acted when the game
        // dies without knowing it.
        Game.Network.HoldResponse(path);
        KillWhen(() => Game.Network.Sent(path).Count > sent);
    }

    void AssertBooksBalance(int races = 1)
    {
        // The restart makes sure that the numbers come from what was stored and from the server,
        // not from the memory of the game that went through the failures.
        Game.Restart();
        player.EnterRaceHall();
        Assert.Equal(3 + races, player.Booked("daycount"));
        // Each race brings 5 cups, and a win 15 more. Two races can therefore end at 10, 25 or 40.
        Assert.Contains(player.Booked("totalcup"), Enumerable.Range(0, races + 1).Select(wins => races * 5 + wins * 15));
        Assert.Equal(StartWrenches + Reward - races * RaceDataQuery.InstanceZanth.GetRaceCostWrenchCount(), Wrenches);
        Assert.True(Shows(RaceButton + "/paid"));
        // A claim that is still stored would be sent again later, so none may be left once the
        // reward is paid.
        Assert.Empty(PendingClaims.Load(RaceServer.ClaimRewardPath));
    }
}
