using System.Text.Json;
using Google.Protobuf;
using Pelvane.Protocol.Racing;

namespace Pelvane.Server;

/// <summary>Holds the runs that opponents replay: each player's latest with each truck, and those that the content build has made.</summary>
internal sealed class RunPool(Database database, string content, Random random)
{
    const string FileName = "race-runs.json";

    /// <summary>A player's run is preferred while its time is within this many milliseconds of the wanted one.</summary>
    const int PlayerRunReach = 200;

    /// <summary>The choice falls on one of this many runs that are nearest to the wanted time.</summary>
    const int Candidates = 7;

    /// <summary>A newcomer meets the made run that is slower than this share of them.</summary>
    const double NewcomerShare = .7;

    readonly Lazy<ILookup<int, RaceUserData>> made = new(() => ReadMadeRuns(content).ToLookup(static run => run.TruckId));

    /// <summary>The trucks that can race, which are those with made runs.</summary>
    public List<int> TruckIds => [.. made.Value.Select(static runs => runs.Key)];

    public static string Encode(RaceUserData run) => Convert.ToBase64String(run.ToByteArray());

    public static RaceUserData Decode(string base64) => RaceUserData.Parser.ParseFrom(Convert.FromBase64String(base64));

    public void Keep(int userid, RaceUserData run) =>
        database.Execute(
            $"INSERT OR REPLACE INTO race_run (userid, truckid, time_ms, run) VALUES ({userid}, {run.TruckId}, {run.Costtime}, {Encode(run)})"
        );

    /// <summary>Whether a run claims to be as quick as the quickest driver's although it lacks one of his shifts.</summary>
    public bool IsTooQuick(RaceUserData run) =>
        made.Value[run.TruckId].MinBy(static made => made.Costtime) is { } best
        && run.ShiftStates.Count < best.ShiftStates.Count
        && run.Costtime <= best.Costtime;

    /// <summary>Chooses an opponent's run. It is never the player's own, the last opponent's, or one that was seen lately under another name.</summary>
    /// <param name="wantedMilliseconds">The finish time to look for, or null for a player who has not raced this truck yet.</param>
    /// <param name="latest">The player's latest matches, with the last one first.</param>
    public RaceUserData Choose(int userid, int truckId, int? wantedMilliseconds, List<Match> latest)
    {
        RaceUserData[] madeRuns = [.. made.Value[truckId].OrderBy(static run => run.Costtime)];
        if (madeRuns.Length == 0)
            throw new Refusal(ResultCode.NotOffered, $"{FileName} has no runs of truck {truckId}");
        int wanted = wantedMilliseconds ?? madeRuns[(int)(madeRuns.Length * NewcomerShare)].Costtime;
        var ofPlayers = database.List(
            $"""
            SELECT run FROM race_run
            WHERE truckid = {truckId} AND userid NOT IN ({userid}, {latest[0].Opponent}) AND ABS(time_ms - {wanted}) <= {PlayerRunReach}
            ORDER BY ABS(time_ms - {wanted}) LIMIT {Candidates}
            """,
            static row => Decode(row.GetString(0))
        );
        if (ofPlayers.Count > 0)
            return Pick(ofPlayers);

        var seen = latest.ConvertAll(static match => Decode(match.OpponentRun).Costtime);
        var nearest = madeRuns.OrderBy(run => seen.Contains(run.Costtime)).ThenBy(run => Math.Abs(run.Costtime - wanted));
        var chosen = Pick([.. nearest.Take(Math.Clamp(madeRuns.Length - seen.Count, 1, Candidates))]).Clone();
        chosen.UserId = Pick([.. Enumerable.Range(0, ComputerDrivers.Count).Select(ComputerDrivers.UserIdOf).Except([latest[0].Opponent])]);
        return chosen;
    }

    T Pick<T>(List<T> items) => items[random.Next(items.Count)];

    static IEnumerable<RaceUserData> ReadMadeRuns(string content) =>
        SafePath.Find(content, FileName) is { } file ? JsonSerializer.Deserialize<string[]>(File.ReadAllText(file))!.Select(Decode) : [];
}
