using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <param name="Opponent">The opponent's user id: 0 for the tutorial bot, negative for a computer driver.</param>
/// <param name="Digest">The digest of the upload, or null while the match is open.</param>
internal sealed record Match(int Id, int Season, int TruckId, int Opponent, string OpponentRun, string? Digest, int Cups, long Day)
{
    public bool IsTutorial => Opponent == 0;
    public bool IsOpen => Digest == null;
}

/// <summary>
/// Starts and settles matches. A player has at most one open match, which a challenge resumes until its race is uploaded. It costs a try
/// only then, so neither a lost response nor a crash loses one. A player who leaves it again and again has lost it.
/// </summary>
internal sealed class Matches(Database database, Clock clock, Seasons seasons, Entries entries, RunPool runs, Leaderboard board)
{
    const int TutorialBot = 1,
        OtherPlayer = 2,
        ComputerDriver = 3;

    /// <summary>A race that began in a season still counts for this long after its end. The game may only have found its server again then.</summary>
    const long GraceSeconds = 7 * Clock.SecondsPerDay;

    /// <summary>
    /// Opponents are chosen by the median of this many recent times. The best time would make most races a loss. And no run that an opponent drove
    /// in so many latest races comes again under another name.
    /// </summary>
    const int RecentRaces = 5;

    /// <summary>Opponents are this many milliseconds slower on average, so that the player wins a little more often than not.</summary>
    const int HeadStart = 40;

    public void MapRoutes(Api api)
    {
        api.Post("/v2/racing/startchallenge", call => database.InTransaction(() => Challenge(call)));
        api.Post("/v2/racing/uploadmatchrecord", call => database.InTransaction(() => Upload(call.Player, RaceUpload.Read(call))));
    }

    public int TriesUsedToday(int userid) =>
        database.First(
            $"SELECT COUNT(*) FROM race_match WHERE userid = {userid} AND day = {clock.Today} AND opponent != 0 AND digest IS NOT NULL",
            static row => row.GetInt32(0)
        );

    /// <summary>Returns the cups that a player has who wins all free races up to the season's end.</summary>
    public int CupsWithinReach(int userid, Season season)
    {
        long days = (season.Ends - 1) / Clock.SecondsPerDay - clock.Today + 1;
        return (int)Math.Max(0, days * RaceRules.FreeTriesPerDay - TriesUsedToday(userid)) * RaceRules.CupsForWin;
    }

    /// <summary>Returns the match that the player's next challenge resumes. After its season it goes on in the next, against somebody else.</summary>
    public Match? FindOpen(int userid) => Latest(userid) is { IsOpen: true } match ? match : null;

    public List<int> TrucksRacedBy(int userid) =>
        database.List(
            $"SELECT DISTINCT truckid FROM race_match WHERE userid = {userid} AND digest IS NOT NULL",
            static row => row.GetInt32(0)
        );

    Match? Latest(int userid) => Latest(userid, 1).FirstOrDefault();

    /// <summary>Returns a player's latest matches, with the last one first.</summary>
    List<Match> Latest(int userid, int count) =>
        database.List(
            $"""
            SELECT id, season, truckid, opponent, opponent_run, digest, cups, day FROM race_match
            WHERE userid = {userid} ORDER BY id DESC LIMIT {count}
            """,
            Read
        );

    static Match Read(SqliteDataReader row) =>
        new(
            row.GetInt32(0),
            row.GetInt32(1),
            row.GetInt32(2),
            row.GetInt32(3),
            row.GetString(4),
            row.IsDBNull(5) ? null : row.GetString(5),
            row.GetInt32(6),
            row.GetInt64(7)
        );

    Reply Challenge(Call call)
    {
        int player = call.Player;
        var season = seasons.Current;
        var entry = entries.Require(player, season);
        CloseLeft(call);
        var match = FindOpen(player);
        if (match?.Season != season.Id)
            match = Begin(player, entry);
        var card = match.IsTutorial ? new("", 0, "") : board.CardOf(call, match.Opponent);
        return new(
            new
            {
                matchid = match.Id,
                daycount = TriesUsedToday(player),
                speedscore = entry.BestMilliseconds,
                usertype = match.IsTutorial ? TutorialBot
                : ComputerDrivers.Has(match.Opponent) ? ComputerDriver
                : OtherPlayer,
                level = 0,
                userid = match.Opponent,
                costtime = RunPool.Decode(match.OpponentRun).Costtime,
                nick = card.Name,
                oprdata = match.OpponentRun,
                avatarurl = card.AvatarUrl,
                avatarid = card.AvatarId,
            }
        );
    }

    /// <summary>Counts the open match as lost when the player has left it for the last time.</summary>
    public void CloseLeft(Call call)
    {
        if (FindOpen(call.Player) is { } match && match.Season == seasons.Current.Id && IsUsedUp(match, call))
            Close(call.Player, match, digest: "left", milliseconds: 0, RaceRules.CupsForLoss);
    }

    /// <summary>Whether the game has started the match as often as it may.</summary>
    static bool IsUsedUp(Match match, Call call) =>
        !match.IsTutorial
        && call.Form["startedmatch"].ToString() == $"{match.Id}"
        && int.TryParse(call.Form["starts"].ToString(), out int starts)
        && starts >= RaceRules.StartsPerMatch;

    Match Begin(int userid, Entry entry)
    {
        if (TriesUsedToday(userid) >= RaceRules.MaxTriesPerDay)
            throw new Refusal(ResultCode.TooManyRequests) { ReasonKey = "RaceDayFull" };
        DeleteOld(userid);
        bool isTutorial = TrucksRacedBy(userid).Count == 0;
        var run = isTutorial
            ? new()
            : runs.Choose(userid, entry.TruckId, UsualTime(userid, entry.TruckId) + HeadStart, Latest(userid, RecentRaces));
        // A match whose season has ended keeps its id, by which the game knows that it is paid for, and the day of which it takes a try.
        int? open = FindOpen(userid)?.Id;
        database.Execute(
            $"""
            INSERT OR REPLACE INTO race_match (id, season, userid, truckid, day, opponent, opponent_run)
            VALUES ({open}, {entry.Season}, {userid}, {entry.TruckId}, COALESCE((SELECT day FROM race_match WHERE id = {open}), {clock.Today}),
                {run.UserId}, {RunPool.Encode(run)})
            """
        );
        database.Execute(
            $"""
            UPDATE race_match SET opponent_run = '' WHERE userid = {userid} AND id NOT IN
                (SELECT id FROM race_match WHERE userid = {userid} ORDER BY id DESC LIMIT {RecentRaces})
            """
        );
        return Latest(userid)!;
    }

    /// <summary>Keeps the matches of today, and with each truck the latest, by which opponents are chosen.</summary>
    void DeleteOld(int userid) =>
        database.Execute(
            $"""
            DELETE FROM race_match WHERE userid = {userid} AND day != {clock.Today} AND id NOT IN (SELECT id FROM (
                SELECT id, ROW_NUMBER() OVER (PARTITION BY truckid ORDER BY id DESC) AS place FROM race_match WHERE userid = {userid})
                WHERE place <= {RecentRaces})
            """
        );

    int? UsualTime(int userid, int truckId)
    {
        var recent = database.List(
            $"SELECT time_ms FROM race_match WHERE userid = {userid} AND truckid = {truckId} AND time_ms > 0 ORDER BY id DESC LIMIT {RecentRaces}",
            static row => row.GetInt32(0)
        );
        return recent.Count == 0 ? null : recent.Order().ElementAt(recent.Count / 2);
    }

    Reply Upload(int userid, RaceUpload upload)
    {
        var latest = Latest(userid, RecentRaces);
        // The answer may have been lost, and the player may have raced on another computer since, and be about to meet the same opponent again.
        if (latest.Find(one => one.Digest == upload.Digest) is not { } match)
            match =
                latest.FirstOrDefault() is { IsOpen: true } open && upload.IsOf(open)
                    ? Settle(userid, open, upload)
                    : throw new Refusal(ResultCode.RaceNoOpenMatch);
        return new(new { changecup = match.Cups, finalcup = entries.Find(userid, match.Season)?.Cups ?? 0 });
    }

    Match Settle(int userid, Match match, RaceUpload upload)
    {
        long sinceEnd = clock.Now - seasons.Get(match.Season).Ends;
        if (sinceEnd > GraceSeconds || entries.Find(userid, match.Season) is not { } entry || sinceEnd >= 0 && entry.IsClaimed)
            throw new Refusal(ResultCode.RaceExpired);
        if (sinceEnd >= 0)
            entries.SetFinalRank(userid, match.Season, rank: null); // Another computer of the player may have asked for it already.
        int milliseconds = match.IsTutorial ? 0 : upload.Run.Costtime;
        if (milliseconds > 0 && runs.IsTooQuick(upload.Run))
            throw new Refusal(ResultCode.InvalidParameter, "racingdata: nobody is so quick without every shift");
        int cups =
            match.IsTutorial ? 0
            : upload.IsWin ? RaceRules.CupsForWin
            : RaceRules.CupsForLoss;
        Close(userid, match, upload.Digest, milliseconds, cups);
        if (milliseconds > 0)
        {
            entries.OfferBestTime(userid, match.Season, milliseconds);
            runs.Keep(userid, upload.Run);
        }
        return match with { Cups = cups };
    }

    void Close(int userid, Match match, string digest, int milliseconds, int cups)
    {
        database.Execute($"UPDATE race_match SET digest = {digest}, time_ms = {milliseconds}, cups = {cups} WHERE id = {match.Id}");
        entries.AddCups(userid, match.Season, cups);
    }
}
