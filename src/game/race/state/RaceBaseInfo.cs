namespace Race;

public sealed class RaceBaseInfoResult : WebResult<RaceBaseInfo>;

public sealed class RaceClaimRewardResult : WebResult<RaceClaimRewardData>;

/// <summary>The server's description of the current season, and of the last one while its result is pending.</summary>
public sealed class RaceBaseInfo
{
    /// <summary>The seconds from the response to the season's end.</summary>
    public int endtime;
    public SignUpInfo? signupinfo;
    public RaceInfo? racinginfo;
    public LastRaceData? lastracing;
    public string? startdate,
        enddate;

    public string SeasonTimeRange => string.IsNullOrEmpty(startdate) || string.IsNullOrEmpty(enddate) ? "" : $"{startdate} - {enddate}";

    public sealed class SignUpInfo
    {
        /// <summary>The truck of this season, or 0 before the player has signed up.</summary>
        public int truckid;

        /// <summary>The sign-up panel shows this truck first.</summary>
        public int showtruckid;
        public List<TruckData> trucklist = [];

        /// <summary>The trophies that the last prize takes now, and those that the free races can still bring.</summary>
        public int prizecups,
            reachablecups;

        public bool IsLateForPrize => prizecups > reachablecups;

        public sealed class TruckData
        {
            public int truckid;

            /// <summary>It is 0 until the player has raced with this truck.</summary>
            public int alreadyplay;

            /// <summary>It is 1 when the truck may be signed up.</summary>
            public int unlock;
        }
    }

    public sealed class RaceInfo
    {
        /// <summary>A rank of 0 or less means that the player is not on the leaderboard.</summary>
        public int rank;
        public int truckid;
    }

    public sealed class LastRaceData
    {
        /// <summary>The final standing, until it has been shown.</summary>
        public RankInfo? rankinfo;

        /// <summary>The reward, until it has been claimed.</summary>
        public Reward[]? reward;

        /// <summary>The dates of the finished season.</summary>
        public string? awardtime;

        /// <summary>The server's id of the finished season, by which a claim can be repeated.</summary>
        public int season;

        public sealed class RankInfo
        {
            public int rank,
                score,
                truckid;
        }

        public sealed class Reward
        {
            public int id,
                num;
        }
    }
}

public sealed class RaceClaimRewardData
{
    public Awards[] data = null!;

    public sealed class Awards
    {
        public int id,
            num;
    }
}
