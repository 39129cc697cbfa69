using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>One player's part in one season.</summary>
/// <param name="FinalRank">It is null until the player has asked for the result of the finished season.</param>
internal sealed record Entry(int Season, int TruckId, int Cups, int BestMilliseconds, int? FinalRank, bool IsClaimed);

/// <summary>Stores who has signed up for which season, and what they have achieved in it.</summary>
internal sealed class Entries(Database database, Clock clock)
{
    /// <summary>Lists a player's seasons, the latest first.</summary>
    public List<Entry> Of(int userid) =>
        database.List(
            $"""
            SELECT season, truckid, cups, best_ms, final_rank, claimed FROM race_entry JOIN race_season ON id = season
            WHERE userid = {userid} ORDER BY begins DESC, season DESC
            """,
            Read
        );

    public Entry? Find(int userid, int season) => Of(userid).Find(entry => entry.Season == season);

    /// <summary>Returns the player's entry in the running season, or refuses the request.</summary>
    public Entry Require(int userid, Season current)
    {
        if (Find(userid, current.Id) is { } entry)
            return entry;
        // A player whose latest season has no final rank has not heard yet that it is over.
        throw new Refusal(Of(userid) is [{ FinalRank: null }, ..] ? ResultCode.RaceExpired : ResultCode.RaceNotSignedUp);
    }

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

    public void SetFinalRank(int userid, int season, int? rank) =>
        database.Execute($"UPDATE race_entry SET final_rank = {rank} WHERE season = {season} AND userid = {userid}");

    public void MarkClaimed(int userid, int season) =>
        database.Execute($"UPDATE race_entry SET claimed = 1 WHERE season = {season} AND userid = {userid}");

    static Entry Read(SqliteDataReader row) =>
        new(
            row.GetInt32(0),
            row.GetInt32(1),
            row.GetInt32(2),
            row.GetInt32(3),
            row.IsDBNull(4) ? null : row.GetInt32(4),
            row.GetBoolean(5)
        );
}
