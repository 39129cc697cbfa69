/*
 * Builds the race classes around one database and one clock, registers their routes, and answers
 * the requests for the season overview, the sign-up and the player's standing. A player first
 * signs up with an unlocked truck, which creates the entry that the standing and each challenge
 * require. Matches then adds cups to that entry, and the leaderboard ranks it. The season is
 * looked up anew for each request, so an entry of an earlier season does not count as a sign-up
 * for the running one.
 */
namespace Pelvane.Server;

/// <summary>The race server. It puts its parts together, and itself answers what the season is and who has signed up for it.</summary>
internal sealed class Racing
{
    readonly Database database;
    readonly Clock clock;
    readonly CloudSaves cloud;
    readonly Seasons seasons;
    readonly Entries entries;
    readonly RunPool runs;
    readonly Leaderboard board;
    readonly Matches matches;
    readonly SeasonResults results;

    /// <summary>
    /// The order of construction matters: each part is handed the ones built above it, and all
    /// share the same instances. The tables come first, because the parts query them.
    /// </summary>
    public Racing(Database database, Clock clock, CloudSaves cloud, Profiles profiles, Claims claims, ServerOptions options)
    {
        RaceTables.Migrate(database);
        this.database = database;
        this.clock = clock;
        this.cloud = cloud;
        seasons = new(database, clock);
        entries = new(database, clock);
        runs = new(database, options.Content, options.Random);
        board = new(database, clock, seasons, profiles);
        matches = new(database, clock, seasons, entries, runs, board);
        results = new(seasons, entries, board, claims);
    }

    public void MapRoutes(Api api)
    {
        // Each of these handlers makes several queries, and some also write, so each runs in one
        // transaction. The sign-up, for instance, looks for an entry and then inserts one.
        api.Post("/v2/racing/baseinfo", call => database.InTransaction(() => DescribeSeason(call.Player)));
        api.Post("/v2/racing/signupracing", call => database.InTransaction(() => SignUp(call.Player, call.Int("truckid"))));
        api.Post("/v2/racing/racinghall", call => database.InTransaction(() => DescribeStanding(call)));
        board.MapRoutes(api);
        matches.MapRoutes(api);
        results.MapRoutes(api);
        api.DeveloperCommand("race-season", RestartSeason);
        api.DeveloperCommand("race-cups", GiveCups);
    }

    Reply RestartSeason(Call call)
    {
        seasons.Restart(call.Int("seconds"));
        return Reply.Empty;
    }

    Reply GiveCups(Call call)
    {
        // This only updates an existing entry, so it changes nothing for a user who has not signed
        // up for the running season. It also renews the scored time, which decides ties.
        entries.AddCups(call.Int("userid"), seasons.Current.Id, call.Int("cups"));
        return Reply.Empty;
    }

    /// <summary>Lists the race trucks that the player's cloud save shows as finished.</summary>
    List<int> UnlockedTrucks(int userid) => [.. runs.TruckIds.Intersect(cloud.Find(userid)?.Data.TruckCompleteList ?? [])];

    Reply DescribeSeason(int userid)
    {
        var season = seasons.Current;
        var entered = entries.Of(userid);
        // The truck id is 0 while the player has not signed up for this season.
        int truckid = entered.Find(entry => entry.Season == season.Id)?.TruckId ?? 0;
        var unlocked = UnlockedTrucks(userid);
        // Matches keeps the latest few matches of each truck when it deletes old ones, so a truck
        // raced long ago still counts as played.
        var raced = matches.TrucksRacedBy(userid);
        // The end time is sent as the seconds left, not as a moment. For the truck shown first,
        // suppose the player's latest seasons used trucks 3 and then 1, and trucks 1 and 2 are
        // unlocked: the intersection drops 3, and 1 is shown. With nothing unlocked, the first
        // race truck is shown.
        return new(
            new
            {
                endtime = season.Ends - clock.Now,
                startdate = season.FirstDay,
                enddate = season.LastDay,
                signupinfo = new
                {
                    truckid,
                    prizecups = board.CupsForPrize(season),
                    reachablecups = matches.CupsWithinReach(userid, season),
                    // A player who wants to go on presses the button at once, so the sign-up begins with the truck of the latest season.
                    showtruckid = entered
                        .Select(static entry => entry.TruckId)
                        .Intersect(unlocked)
                        .Concat(unlocked)
                        .Concat(runs.TruckIds)
                        .FirstOrDefault(),
                    trucklist = runs.TruckIds.ConvertAll(id => new
                    {
                        truckid = id,
                        alreadyplay = raced.Contains(id) ? 1 : 0,
                        unlock = unlocked.Contains(id) ? 1 : 0,
                    }),
                },
                racinginfo = new { rank = board.RankOf(userid, season), truckid },
                lastracing = results.DescribePending(userid),
            }
        );
    }

    /// <summary>A repeated sign-up succeeds and changes nothing, since the first response may have been lost.</summary>
    Reply SignUp(int userid, int truckId)
    {
        // A player without a cloud save has no unlocked trucks and is refused here, before
        // anything is written.
        if (!UnlockedTrucks(userid).Contains(truckId))
            throw new Refusal(ResultCode.InvalidParameter, $"truckid: truck {truckId} is not unlocked");
        int season = seasons.Current.Id;
        // The truck is fixed for the season once chosen. The same truck again falls through to the
        // empty reply, while another one is refused.
        if (entries.Find(userid, season) is not { } entry)
            entries.Add(userid, season, truckId);
        else if (entry.TruckId != truckId)
            throw new Refusal(ResultCode.InvalidParameter, $"truckid: truck {entry.TruckId} is signed up already");
        return Reply.Empty;
    }

    Reply DescribeStanding(Call call)
    {
        int userid = call.Player;
        var season = seasons.Current;
        // This must come before the entry is read. Closing a match that was left adds the 5 cups
        // of a loss and uses up a try, and an entry read earlier would still show the old total.
        matches.CloseLeft(call);
        var entry = entries.Require(userid, season);
        // The next free try comes when the day changes. An hour into the day, 3600 seconds are
        // taken off a full day; exactly at the change a full day is left, never 0.
        return new(
            new
            {
                truckid = entry.TruckId,
                totalcup = entry.Cups,
                mycuprank = board.RankOf(userid, season),
                daycount = matches.TriesUsedToday(userid),
                dailyfreecount = RaceRules.FreeTriesPerDay,
                costwrenches = RaceRules.BaseWrenchesPerTry,
                nextfreetime = Clock.SecondsPerDay - clock.Now % Clock.SecondsPerDay,
                speedscore = entry.BestMilliseconds,
                openmatch = matches.FindOpen(userid)?.Id ?? 0,
            }
        );
    }
}
