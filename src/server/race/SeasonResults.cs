namespace Pelvane.Server;

/// <summary>Settles finished seasons, and hands out their rewards. A reward waits until it is claimed.</summary>
internal sealed class SeasonResults(Seasons seasons, Entries entries, Leaderboard board, Claims claims)
{
    public void MapRoutes(Api api) => api.Post("/v2/racing/claimreward", call => claims.Once(call, Claim));

    /// <summary>Describes the finished season that the game has yet to show or to claim, or returns null.</summary>
    public object? DescribePending(int userid)
    {
        var finished = Settle(userid);
        bool isSignedUp = entries.Find(userid, seasons.Current.Id) != null;
        bool showsLatest = !isSignedUp && finished is [{ FinalRank: > 0, IsClaimed: false }, ..];
        if ((showsLatest ? finished[0] : finished.Find(HasUnclaimedReward)) is not { FinalRank: int rank } entry)
            return null;
        var season = seasons.Get(entry.Season);
        return new
        {
            season = season.Id,
            rankinfo = isSignedUp
                ? null
                : new
                {
                    rank,
                    score = entry.Cups,
                    truckid = entry.TruckId,
                },
            reward = RaceRules.AwardsOf(rank),
            awardtime = $"{season.FirstDay} - {season.LastDay}",
        };
    }

    static bool HasUnclaimedReward(Entry entry) => !entry.IsClaimed && RaceRules.AwardsOf(entry.FinalRank ?? 0) != null;

    /// <summary>Fixes the player's final rank in every finished season, and lists those seasons, the latest first.</summary>
    List<Entry> Settle(int userid)
    {
        int current = seasons.Current.Id;
        foreach (var entry in entries.Of(userid).Where(entry => entry.Season != current && entry.FinalRank == null))
            entries.SetFinalRank(userid, entry.Season, board.RankOf(userid, seasons.Get(entry.Season)));
        return entries.Of(userid).FindAll(entry => entry.Season != current);
    }

    Reply Claim(Call call)
    {
        var entry = Settle(call.Player).Find(entry => entry.Season == call.Int("season"));
        if (entry is not { IsClaimed: false } || RaceRules.AwardsOf(entry.FinalRank ?? 0) is not { } awards)
            throw new Refusal(ResultCode.RaceRewardClaimed);
        entries.MarkClaimed(call.Player, entry.Season);
        return new(new { data = awards });
    }
}
