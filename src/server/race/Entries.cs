using Microsoft.Data.Sqlite;
using Pelvane.Protocol.Racing;

namespace Pelvane.Server;

/// <summary>One player's part in one season.</summary>
/// <param name="FinalRank">It is null until the player has asked for the result of the finished season.</param>
/// <param name="ClaimedBy">The digest of the device that has claimed the reward.</param>
internal sealed record Entry(int Season, int TruckId, int Cups, int BestMilliseconds, int? FinalRank, string? ClaimedBy, RaceBest Best);

/// <summary>Stores who has signed up for which season, and what they have achieved in it.</summary>
internal sealed class Entries(Database database, Clock clock)
{
    /// <summary>Lists a player's seasons, the latest first. Those that were entered while the clock was ahead wait for their time.</summary>
    public List<Entry> Of(int userid) => BegunBy(clock.Now, userid);

    /// <summary>Returns a player's part in a season, even if that has yet to begin: the clock may have been set right since a race was begun.</summary>
    public Entry? Find(int userid, int season) => BegunBy(long.MaxValue, userid).Find(entry => entry.Season == season);

    List<Entry> BegunBy(long time, int userid) =>
        database.List(
            $"""
            SELECT season, truckid, cups, best_ms, final_rank, claimed_by, best FROM race_entry JOIN race_season ON id = season
            WHERE userid = {userid} AND begins <= {time} ORDER BY begins DESC, season DESC
            """,
            Read
        );

    /// <summary>Returns the player's entry in the running season, or refuses the request.</summary>
    public Entry Require(int userid, Season current)
    {
        GoOn(userid, current.Id);
        return Of(userid).FirstOrDefault() switch
        {
            { } latest when latest.Season == current.Id => latest,
            // This player has not heard yet that their season is over.
            { FinalRank: null } => throw new Refusal(ResultCode.RaceExpired),
            _ => throw new Refusal(ResultCode.RaceNotSignedUp),
        };
    }

    /// <summary>
    /// Drops the final rank that the running season has when the clock was ahead for a while. The season goes on, unless its reward has been paid.
    /// </summary>
    public void GoOn(int userid, int current) =>
        database.Execute($"UPDATE race_entry SET final_rank = NULL WHERE season = {current} AND userid = {userid} AND claimed_by IS NULL");

    public void Add(int userid, int season, int truckId) =>
        database.Execute($"INSERT INTO race_entry (season, userid, truckid) VALUES ({season}, {userid}, {truckId})");

    public void AddCups(int userid, int season, int cups) =>
        database.Execute($"UPDATE race_entry SET cups = cups + {cups}, scored = {clock.Now} WHERE season = {season} AND userid = {userid}");

    public void OfferBestTime(int userid, int season, int milliseconds) =>
        database.Execute(
            $"""
            UPDATE race_entry SET best_ms = {milliseconds}
            WHERE season = {season} AND userid = {userid} AND (best_ms = 0 OR best_ms > {milliseconds})
            """
        );

    public void SetBest(int userid, int season, RaceBest best) =>
        database.Execute($"UPDATE race_entry SET best = {SeasonBest.Encode(best)} WHERE season = {season} AND userid = {userid}");

    public void SetFinalRank(int userid, int season, int? rank) =>
        database.Execute($"UPDATE race_entry SET final_rank = {rank} WHERE season = {season} AND userid = {userid}");

    public void MarkClaimed(int userid, int season, string deviceDigest) =>
        database.Execute($"UPDATE race_entry SET claimed_by = {deviceDigest} WHERE season = {season} AND userid = {userid}");

    static Entry Read(SqliteDataReader row) =>
        new(
            row.GetInt32(0),
            row.GetInt32(1),
            row.GetInt32(2),
            row.GetInt32(3),
            row.IsDBNull(4) ? null : row.GetInt32(4),
            row.IsDBNull(5) ? null : row.GetString(5),
            SeasonBest.Decode(row.GetString(6))
        );
}
