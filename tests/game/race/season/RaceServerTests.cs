/*
 * Tests the server's racing routes from the client's side: an account joins a season, asks for an
 * opponent, uploads its run, and the test reads cups, tries and open matches back from the
 * answers. RaceAccount sends the requests, with Data where the content of an answer matters and
 * Code where only the result code does. Time moves by server.Time.Advance or by the server's own
 * clock and race-season commands. The expected cups rest on one rule: a win brings 20 and a loss
 * 5.
 */
using Xunit.Abstractions;
using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Pelvane.Tests;

/// <summary>These tests need the built content and the game's simulator, which is why they are not among the server's own.</summary>
public sealed class RaceServerTests(ITestOutputHelper output) : IAsyncLifetime
{
    /// <summary>
    /// These are the result codes that the tests expect, with one exception: TriesPerDay is the
    /// number of races after which startchallenge answers TooMany until a day has passed.
    /// </summary>
    const int InvalidParameter = 103,
        NotSignedUp = 70003,
        Expired = 70005,
        TooMany = 104,
        TriesPerDay = 100,
        NoOpenMatch = 70006,
        Claimed = 70601;

    static readonly TimeSpan week = TimeSpan.FromDays(7);

    /// <summary>
    /// xunit creates the class anew for each test case, so each case starts a server here and
    /// DisposeAsync ends it again.
    /// </summary>
    readonly TestServer server = RaceAccount.StartServer();

    public static TheoryData<int> RaceTrucks => [.. RaceCars.TruckIds];

    /// <summary>
    /// The field initializer has started the server already. The interface is there for its
    /// asynchronous DisposeAsync.
    /// </summary>
    public Task InitializeAsync() => Task.CompletedTask;

    public Task DisposeAsync() => server.DisposeAsync().AsTask();

    /// <summary>
    /// The time is in milliseconds. The one refit entry lets a test see whether a run reaches
    /// another player with its parts.
    /// </summary>
    static RunMessage Run(int milliseconds) =>
        new()
        {
            TruckId = 1,
            Costtime = milliseconds,
            RefitData = { "10301|0" },
        };

    [Theory]
    [MemberData(nameof(RaceTrucks))]
    public async Task A_driver_with_human_timing_wins_between_40_and_70_per_cent(int truckId)
    {
        // 200 matches are exactly two days of 100 tries, so a single step of the clock at match
        // 100 keeps startchallenge from answering TooMany.
        const int Matches = 200;
        var car = RaceCars.ShippedCar(truckId);
        var driver = new SimulatedDriver(car, errorSeconds: .08f, new(7));
        var account = await RaceAccount.Join(server, truckId: truckId);
        int wins = 0;
        var seen = new List<int>();
        for (int match = 0; match < Matches; match++)
        {
            if (match == TriesPerDay)
                server.Time.Advance(TimeSpan.FromDays(1));
            var opponent = await account.Challenge();
            // The opponent's run is driven again in the game's simulator. Its time must come out
            // at exactly the announced milliseconds, or a player would see another race than the
            // one that is scored.
            var replayed = RaceBotSimulator.Replay(car, RaceUserData.From(RaceAccount.RunOf(opponent)));
            Assert.Equal((int)opponent["costtime"]!, RaceFunc.FloatToInt(replayed.record.time));
            Assert.DoesNotContain((int)opponent["costtime"]!, seen.TakeLast(5)); // Nobody drives the race that another one has driven lately.
            seen.Add((int)opponent["costtime"]!);
            var run = driver.Drive();
            run.TruckId = truckId;
            // An equal time is a win for the player.
            bool isWin = run.Costtime <= (int)opponent["costtime"]!;
            wins += isWin ? 1 : 0;
            await account.Data("uploadmatchrecord", RaceAccount.Record(run, opponent, isWin));
        }
        output.WriteLine($"Truck {truckId}: {wins} wins in {Matches} matches");
        // The limits are 80 and 140 wins, both included. The cups below must agree with the same
        // count: 100 wins and 100 losses would make 2000 + 500 = 2500.
        Assert.InRange(wins, Matches * 40 / 100, Matches * 70 / 100);
        Assert.Equal(20 * wins + 5 * (Matches - wins), (int)(await account.Data("racinghall"))["totalcup"]!);
    }

    [Fact]
    public async Task A_day_has_so_many_races_and_old_ones_are_forgotten()
    {
        var account = await RaceAccount.Join(server);
        for (int day = 0; day < 2; day++)
        {
            for (int race = 0; race < TriesPerDay; race++)
                await account.Race(new() { TruckId = 1, Costtime = 16_000 + race }, win: true);
            // The day's 100 races are used up, so the next start is refused. The day added
            // afterwards frees the tries, for the second round and for the challenge after the
            // loop.
            Assert.Equal(TooMany, await account.Code("startchallenge", ("challenge_userid", "0")));
            server.Time.Advance(TimeSpan.FromDays(1));
        }
        await account.Challenge();
        // 200 races have been driven, but at most ten matches are still stored, among them the one
        // just opened. The cups don't depend on the stored matches: 2 days * 100 wins * 20 = 4000.
        Assert.InRange(int.Parse(server.Rows("SELECT COUNT(*) FROM race_match")[0]), 1, 10);
        Assert.Equal(40 * TriesPerDay, (int)(await account.Data("racinghall"))["totalcup"]!);
    }

    [Fact]
    public async Task A_clock_that_was_ahead_leaves_no_season_that_has_not_begun()
    {
        const int Ahead = 100 * 86_400;
        var account = await RaceAccount.LogIn(server);
        await server.Command("clock", ("seconds", $"{Ahead}"));
        Assert.Equal(0, await account.Code("signupracing", ("truckid", "1")));
        await account.Race(new() { TruckId = 1 }, win: true);
        await account.Challenge();

        // The negative step undoes the first one, so the season that was signed up for now lies
        // 100 days ahead.
        await server.Command("clock", ("seconds", $"{-Ahead}"));
        var season = await account.Data("baseinfo");
        // The value counts the seconds that are left. More than a week would mean that the season
        // from the future is still the current one.
        Assert.InRange((int)season["endtime"]!, 1, 7 * 86_400);
        Assert.Null(season["lastracing"]);
        Assert.Equal(0, await account.Code("signupracing", ("truckid", "1")));
        await account.Race(new() { TruckId = 1, Costtime = 16_000 }, win: true);
        // Only the race after the clock was put back counts. The 20 cups won ahead of time would
        // make it 40.
        Assert.Equal(20, (int)(await account.Data("racinghall"))["totalcup"]!);
    }

    [Fact]
    public async Task Only_a_finished_truck_signs_up_and_only_one_a_season()
    {
        var account = await RaceAccount.LogIn(server, truckIds: 2);
        var offer = (await account.Data("baseinfo"))["signupinfo"]!;
        Assert.Equal(2, (int)offer["showtruckid"]!);
        Assert.Equal([2], offer["trucklist"]!.AsArray().Where(static t => (int)t!["unlock"]! == 1).Select(static t => (int)t!["truckid"]!));
        Assert.Equal(NotSignedUp, await account.Code("racinghall"));
        Assert.Equal(InvalidParameter, await account.Code("signupracing", ("truckid", "1")));
        Assert.Equal(0, await account.Code("signupracing", ("truckid", "2")));
        // Signing up again with the same truck succeeds as well, so a client that has lost the
        // first answer can repeat its request.
        Assert.Equal(0, await account.Code("signupracing", ("truckid", "2")));

        server.Time.Advance(week);
        // The order matters: racinghall reports Expired until baseinfo has been asked for, and
        // NotSignedUp after that. There is no last result, since no race was driven in the season.
        Assert.Equal(Expired, await account.Code("racinghall"));
        Assert.Null((await account.Data("baseinfo"))["lastracing"]);
        Assert.Equal(NotSignedUp, await account.Code("racinghall"));
    }

    [Fact]
    public async Task The_sign_up_begins_with_the_truck_of_the_latest_season()
    {
        var account = await RaceAccount.LogIn(server, truckIds: [1, 2, 4]);
        Assert.Equal(1, await FirstShown());
        // Truck 4 comes before truck 2, so neither the lowest nor the highest number that the
        // account owns would pass for the latest truck in both rounds.
        foreach (int truck in new[] { 4, 2 })
        {
            await account.Data("signupracing", ("truckid", $"{truck}"));
            await account.Race(new() { TruckId = truck }, win: true);
            server.Time.Advance(week);
            Assert.Equal(truck, await FirstShown());
        }

        async Task<int> FirstShown() => (int)(await account.Data("baseinfo"))["signupinfo"]!["showtruckid"]!;
    }

    [Fact]
    public async Task A_match_stays_open_until_its_upload_which_counts_once()
    {
        var account = await RaceAccount.Join(server);
        var opponent = await account.Challenge();
        // The open match has to outlive the server's process, and asking again must return the
        // very same opponent. Opening it takes no try, so daycount is still 0.
        await server.Restart();
        Assert.Equal(opponent.ToJsonString(), (await account.Challenge()).ToJsonString());
        Assert.Equal(0, (int)(await account.Data("racinghall"))["daycount"]!);

        var record = RaceAccount.Record(Run(15_000), opponent, win: true);
        string first = (await account.Data("uploadmatchrecord", record)).ToJsonString();
        // The same record gets the first answer again and adds nothing. A different run against
        // the same opponent finds the match closed.
        Assert.Equal(first, (await account.Data("uploadmatchrecord", record)).ToJsonString());
        Assert.Equal(NoOpenMatch, await account.Code("uploadmatchrecord", RaceAccount.Record(Run(14_000), opponent, win: true)));
        // With a new match open, the old record must still be recognised and not be taken for the
        // upload of the new one.
        await account.Challenge();
        Assert.Equal(first, (await account.Data("uploadmatchrecord", record)).ToJsonString());

        var hall = await account.Data("racinghall");
        Assert.Equal((20, 1, 15_000), ((int)hall["totalcup"]!, (int)hall["daycount"]!, (int)hall["speedscore"]!));
        // nextfreetime is the number of seconds until the day's tries are given back, so waiting
        // exactly that long brings daycount to 0.
        server.Time.Advance(TimeSpan.FromSeconds((int)hall["nextfreetime"]!));
        Assert.Equal(0, (int)(await account.Data("racinghall"))["daycount"]!);
    }

    [Fact]
    public async Task A_match_that_is_left_twice_is_lost()
    {
        var account = await RaceAccount.Join(server);
        int match = (int)(await account.Challenge())["matchid"]!;
        // With 0 or 1 starts reported the same match is handed out again. Only the report of 2
        // starts ends it.
        for (int starts = 0; starts < 2; starts++)
            Assert.Equal(match, await StartedAgain(starts));
        // The hall's request books the loss: 5 cups, one try and no open match. The later requests
        // report the same two starts and must not book it again.
        var left = await account.Data("racinghall", ("startedmatch", $"{match}"), ("starts", "2"));
        Assert.Equal((5, 1, 0), ((int)left["totalcup"]!, (int)left["daycount"]!, (int)left["openmatch"]!));
        int next = await StartedAgain(starts: 2);
        Assert.NotEqual(match, next);
        Assert.Equal(next, await StartedAgain(starts: 2)); // as after a lost response

        var hall = await account.Data("racinghall");
        Assert.Equal((5, 1), ((int)hall["totalcup"]!, (int)hall["daycount"]!));

        // startedmatch keeps naming the first match, even after that is lost, just as a client
        // does that has not received the new one.
        async Task<int> StartedAgain(int starts) =>
            (int)
                (await account.Data("startchallenge", ("challenge_userid", "0"), ("startedmatch", $"{match}"), ("starts", $"{starts}")))[
                    "matchid"
                ]!;
    }

    [Fact]
    public async Task A_match_that_its_season_leaves_open_goes_on_in_the_next()
    {
        var account = await RaceAccount.Join(server);
        int match = (int)(await account.Challenge())["matchid"]!;
        // The day passes before the season is ended. That is why the upload further down adds its
        // cups to the new season but leaves that day's daycount at 0.
        await server.Command("clock", ("seconds", "86400"));
        await server.Command("race-season", ("seconds", "0"));
        await account.Data("baseinfo");
        await account.Data("signupracing", ("truckid", "1"));
        Assert.Equal(match, (int)(await account.Data("racinghall"))["openmatch"]!);
        var opponent = await account.Challenge();
        Assert.Equal(match, (int)opponent["matchid"]!);
        await account.Data("uploadmatchrecord", RaceAccount.Record(Run(15_000), opponent, win: true));
        var standing = await account.Data("racinghall");
        Assert.Equal((20, 0), ((int)standing["totalcup"]!, (int)standing["daycount"]!)); // It has taken its try on the day when it began.
    }

    [Fact]
    public async Task A_record_that_others_could_not_replay_is_refused()
    {
        var account = await RaceAccount.Join(server);
        // A match has to be open, or the uploads could be turned down with NoOpenMatch instead of
        // for their content.
        var opponent = await account.Challenge();
        (string, string)[] records =
        [
            ("racingdata", "\"not base64\""),
            ("racingdata", "\"/////w==\""),
            ("racingdata", "\"\""),
            RaceAccount.Record(new() { TruckId = 1, Costtime = -1 }, opponent, win: true),
            RaceAccount.Record(new() { TruckId = 1, ShiftTiming = { new int[100] } }, opponent, win: true),
            RaceAccount.Record(new() { TruckId = 1, RefitData = { "30101|0" } }, opponent, win: true),
        ];
        foreach (var record in records)
            Assert.Equal(InvalidParameter, await account.Code("uploadmatchrecord", record));
    }

    [Fact]
    public async Task Another_players_run_is_matched_when_it_is_near()
    {
        var other = await RaceAccount.Join(server, "other");
        await other.Race(Run(15_050), win: false);
        var account = await RaceAccount.Join(server);
        // Both players have lost once and differ by 50 milliseconds, which is near enough for the
        // other's run to be chosen.
        await account.Race(Run(15_000), win: false);

        var opponent = await account.Challenge();
        Assert.Equal((other.Player.UserId, 2), ($"{opponent["userid"]}", (int)opponent["usertype"]!));
        Assert.Equal(["10301|0"], RaceAccount.RunOf(opponent).RefitData);
    }

    /// <summary>
    /// A late race is accepted 0 and 6 days after the end of its season, and refused as Expired
    /// after 8.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 0)]
    [InlineData(8, Expired)]
    public async Task A_race_that_arrives_after_its_season_still_counts_although_another_computer_has_seen_the_result(
        int daysLate,
        int code
    )
    {
        var account = await RaceAccount.Join(server);
        var opponent = await account.Challenge();
        await server.Command("race-season", ("seconds", "0"));
        server.Time.Advance(TimeSpan.FromDays(daysLate));
        // This request stands for the other computer: it fetches the result of the ended season
        // before the race has arrived.
        await account.Data("baseinfo");
        Assert.Equal(code, await account.Code("uploadmatchrecord", RaceAccount.Record(Run(15_000), opponent, win: true)));
        var result = (await account.Data("baseinfo"))["lastracing"];
        // An accepted race still raises the score of the ended season to 20. For the refused one,
        // either the result or its rankinfo may be missing.
        Assert.Equal(code == 0 ? 20 : null, (int?)result?["rankinfo"]?["score"]);
    }

    [Fact]
    public async Task Computer_drivers_fill_the_board_and_overtake_an_idle_player()
    {
        var account = await RaceAccount.Join(server);
        await server.Command("race-cups", ("userid", account.Player.UserId), ("cups", "270"));
        (string, string)[] top = [("rows", "20"), ("ranktype", "2")];
        // One player has joined, yet all 20 rows are filled, and 270 cups are enough for the first
        // place on the first day.
        var early = await account.Data("getrank", top);
        Assert.Equal((20, 1), (early["ranklist"]!.AsArray().Count, (int)early["myrank"]!));
        // 6.4 days stay short of the week after which a season expires, so the rank falls within
        // the same season and without a race of the player's.
        server.Time.Advance(TimeSpan.FromDays(6.4));
        Assert.InRange((int)(await account.Data("getrank", top))["myrank"]!, 8, 20);
    }

    [Fact]
    public async Task A_reward_waits_past_the_next_sign_up_and_is_paid_once()
    {
        var account = await RaceAccount.Join(server);
        await server.Command("race-cups", ("userid", account.Player.UserId), ("cups", "5000"));
        // Three weeks pass without a request, and the first place with its reward must still be
        // there.
        server.Time.Advance(week * 3);
        Assert.Equal(1, (int)(await account.Data("baseinfo"))["lastracing"]!["rankinfo"]!["rank"]!);
        await account.Data("signupracing", ("truckid", "1"));
        var last = (await account.Data("baseinfo"))["lastracing"]!;
        // Signing up takes the ranking out of lastracing, while the season and the reward stay
        // until they are claimed.
        Assert.Null(last["rankinfo"]);

        (string, string)[] Claim(string id) => [("season", $"{last["season"]}"), ("claimid", id)];
        int reward = (int)last["reward"]![0]!["num"]!;
        for (int i = 0; i < 2; i++) // The first answer was lost.
            Assert.Equal(reward, (int)(await account.Data("claimreward", Claim("first")))["data"]![0]!["num"]!);
        Assert.Null((await account.Data("baseinfo"))["lastracing"]);
        // The claimid tells a repeat from a second claim: "first" gets the same reward both times,
        // and "second" is answered with Claimed.
        Assert.Equal(Claimed, await account.Code("claimreward", Claim("second")));
    }

    [Fact]
    public async Task A_race_that_is_sent_again_leaves_the_next_match_against_the_same_opponent_open()
    {
        foreach (string friend in new[] { "friend", "rival" })
            await (await RaceAccount.Join(server, friend)).Race(Run(16_000), win: true);
        var account = await RaceAccount.Join(server);
        await account.Race(Run(16_000), win: true);
        var first = await account.Challenge();
        var unanswered = RaceAccount.Record(Run(16_000), first, win: true);
        await account.Data("uploadmatchrecord", unanswered);
        await account.Race(Run(16_100), win: true);
        var open = await account.Challenge();
        // The test means something only if both matches are against the same opponent, because
        // then the user id can't tell which match an upload belongs to.
        Assert.Equal((int)first["userid"]!, (int)open["userid"]!);
        await account.Data("uploadmatchrecord", unanswered);
        // Three races have been won, so 60 cups are right. Had the repeated record been booked on
        // the open match, there would be 80, and the next challenge would bring another match.
        Assert.Equal(3 * 20, (int)(await account.Data("racinghall"))["totalcup"]!);
        Assert.Equal((int)open["matchid"]!, (int)(await account.Challenge())["matchid"]!);
    }

    [Fact]
    public async Task A_race_that_comes_too_late_takes_no_other_match_against_the_same_opponent()
    {
        foreach (string friend in new[] { "friend", "rival" })
            await (await RaceAccount.Join(server, friend)).Race(Run(16_000), win: true);
        var account = await RaceAccount.Join(server);
        await account.Race(Run(16_000), win: true);
        var first = await account.Challenge();
        var unsent = RaceAccount.Record(Run(16_050), first, win: false); // Another computer drives the same match to its end meanwhile.
        // This race plays out the match that the unsent record belongs to, as an open match is
        // handed out again. The next one lets the opponent come round once more.
        await account.Race(Run(16_000), win: true);
        await account.Race(Run(16_100), win: true);
        var open = await account.Challenge();
        Assert.Equal((int)first["userid"]!, (int)open["userid"]!);
        // The late record is refused although a match against its opponent is open, and that match
        // still accepts its own run afterwards.
        Assert.Equal(NoOpenMatch, await account.Code("uploadmatchrecord", unsent));
        Assert.Equal(0, await account.Code("uploadmatchrecord", RaceAccount.Record(Run(16_000), open, win: true)));
    }

    [Fact]
    public async Task Races_that_are_driven_alike_all_count()
    {
        var account = await RaceAccount.Join(server);
        for (int race = 1; race <= 60; race++)
            await account.Race(
                new()
                {
                    TruckId = 1,
                    Costtime = 37_744,
                    PrepareRpm = 2_500_000,
                },
                win: false
            );
        // The runs are equal in every value but belong to 60 races, so all of them must be booked:
        // 60 * 5 = 300. Comparing runs alone is not enough to detect a repeated upload.
        Assert.Equal(60 * 5, (int)(await account.Data("racinghall"))["totalcup"]!);
    }
}
