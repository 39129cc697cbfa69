/*
 * Merges the stored cups of players with the computed cups of computer drivers into one list,
 * sorted by cups, and reads ranks from it. Position is rank, so index 0 is rank 1. RankOf, GetRank
 * and the public CupsForPrize build the list anew at each call, so a rank follows the database and
 * the clock of that moment. CardOf supplies names and pictures separately, and Matches uses it for
 * opponents too.
 */
namespace Pelvane.Server;

internal sealed record Standing(int UserId, int Cups);

/// <summary>What other players see of a racer.</summary>
internal sealed record RacerCard(string Name, int AvatarId, string AvatarUrl);

/// <summary>Ranks the players and the computer drivers of a season by their cups.</summary>
internal sealed class Leaderboard(Database database, Clock clock, Seasons seasons, Profiles profiles)
{
    const int TrophyBoard = 2,
        MaxRows = 100;

    public void MapRoutes(Api api) => api.Post("/v2/racing/getrank", GetRank);

    /// <returns>The rank from 1, or 0 for a player without cups.</returns>
    public int RankOf(int userid, Season season) => Standings(season).FindIndex(standing => standing.UserId == userid) + 1;

    /// <summary>Returns the cups of the last rank that gets a prize.</summary>
    public int CupsForPrize(Season season) => CupsForPrize(Standings(season));

    /// <summary>
    /// The last reward band ends at rank 40, so this reads index 39. A shorter list gives 0.
    /// </summary>
    static int CupsForPrize(List<Standing> standings) => standings.ElementAtOrDefault(RaceRules.Rewards[^1].MaxRank - 1)?.Cups ?? 0;

    public RacerCard CardOf(Call call, int userid)
    {
        // Negative ids must branch off here, before the profile lookup, because computer drivers
        // have only a name and a picture number.
        if (ComputerDrivers.Has(userid))
            return new(ComputerDrivers.NameOf(userid), ComputerDrivers.AvatarOf(userid), "");
        var profile = profiles.Get(userid);
        // Player 17 without a nickname appears as #17. Only a negative avatar id gets a URL.
        return new(
            profile.Nick == "" ? $"#{userid}" : profile.Nick,
            profile.AvatarId,
            profile.AvatarId < 0 ? profiles.AvatarUrl(call, userid) : ""
        );
    }

    /// <summary>The sort is stable, so a player ranks above a computer driver with as many cups.</summary>
    List<Standing> Standings(Season season)
    {
        // Entries without cups are left out, which is why RankOf finds no index, -1, and returns 0
        // for them. Among equal cups the earlier scored time comes first, then the lower user id.
        var players = database.List(
            $"SELECT userid, cups FROM race_entry WHERE season = {season.Id} AND cups > 0 ORDER BY scored, userid",
            static row => new Standing(row.GetInt32(0), row.GetInt32(1))
        );
        var drivers = ComputerDrivers.Standings(season.Id, season.ProgressAt(clock.Now));
        // Players must stay first in the concatenation, since the stable sort keeps that order
        // among equals.
        return [.. players.Concat(drivers).OrderByDescending(static standing => standing.Cups)];
    }

    Reply GetRank(Call call)
    {
        int player = call.Player;
        if (call.Int("ranktype") != TrophyBoard)
            throw new Refusal(ResultCode.InvalidParameter, "ranktype: only the trophy board is kept");
        // One list serves the rows, the prize limit and the player's own rank, so they agree
        // within a reply.
        var standings = Standings(seasons.Current);
        int own = standings.FindIndex(standing => standing.UserId == player);
        return new(
            new
            {
                ranklist = standings.Take(Math.Min(call.Int("rows"), MaxRows)).Select(Row).ToList(),
                rewardlist = RaceRules.Rewards.Select(static band => new
                {
                    minrank = band.MinRank,
                    maxrank = band.MaxRank,
                    awards = RaceRules.AwardsOf(band.MinRank),
                }),
                prizecups = CupsForPrize(standings),
                myrank = own + 1,
                myscore = own < 0 ? 0 : standings[own].Cups,
            }
        );

        // The index counts from the top of the board only because the rows are taken from its
        // start.
        object Row(Standing standing, int index)
        {
            var card = CardOf(call, standing.UserId);
            return new
            {
                userid = standing.UserId,
                score = standing.Cups,
                rank = index + 1,
                nickname = card.Name,
                avatarurl = card.AvatarUrl,
                avatarid = card.AvatarId,
            };
        }
    }
}
