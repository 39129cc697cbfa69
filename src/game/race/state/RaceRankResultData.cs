namespace Race;

public sealed class RaceRankResult : WebResult<RaceRankResultData>;

/// <summary>The kinds of leaderboard. The kind also says whether a row's score is trophies or milliseconds.</summary>
public static class RaceLeaderBoardType
{
    public const int TROPHY = 2,
        SPEED = 3;
}

/// <summary>The top rows of a leaderboard, with the rewards of the ranks and the player's own place.</summary>
public sealed class RaceRankResultData
{
    public List<RankUserData> ranklist = [];
    public List<RankRewardData>? rewardlist = [];
    public int myrank,
        myscore;

    /// <summary>The trophies of the last rank that gets a reward, which may lie below the top rows.</summary>
    public int prizecups;

    public int LastRewardedRank =>
        rewardlist?.Where(static band => band.awards is [_, ..]).Select(static band => band.maxrank).DefaultIfEmpty().Max() ?? 0;

    public int GetRewardCount(int rank) =>
        rewardlist?.Find(band => band.awards is [_, ..] && band.minrank <= rank && rank <= band.maxrank)?.awards![0].num ?? 0;
}

/// <summary>One row of a leaderboard, or one side of a match. The game fills in the properties; the server sends the fields.</summary>
public sealed class RankUserData
{
    public long userid;
    public int score,
        rank;
    public string? nickname,
        avatarurl;
    public int avatarid;

    /// <summary>Whether the racer is a computer driver. Their user ids are negative.</summary>
    public bool IsComputerDriver => userid < 0;

    /// <summary>Whether the row belongs to the tutorial race, which shows no figures.</summary>
    public bool IsGuiding { get; set; }

    /// <summary>One of <see cref="RaceLeaderBoardType"/>.</summary>
    public int RankType { get; set; }
    public int RewardCount { get; set; }

    /// <summary>The name to show. The server sends "#" and the account's number for a player who has chosen none, which would read like a place.</summary>
    public string Name => nickname == $"#{userid}" ? $"{Localization_Zanth.GetString_Zanth("profile_player")} {userid}" : nickname ?? "";

    /// <summary>Returns a row with the player's current name and avatar, and no figures.</summary>
    public static RankUserData OfPlayer() =>
        new()
        {
            userid = GameArchitecture.Interface.GetModel<UserModel>().Userid.Value,
            nickname = ProfileFunc.Instance.GetCurUserNickName(),
            avatarid = ProfileFunc.Instance.GetCurUserGameAvatarId(),
            avatarurl = ProfileFunc.Instance.GetProfileImgUrl(ProfileFunc.Instance.GetCurUserGameAvatarId()),
        };

    /// <summary>Returns an opponent's card, whose score is the finish time.</summary>
    public static RankUserData Of(OpponentRaceData opponent) =>
        new()
        {
            userid = opponent.userid,
            score = opponent.costtime,
            nickname = opponent.nick,
            avatarid = opponent.avatarid,
            avatarurl = opponent.avatarurl,
        };
}

/// <summary>The season reward of a band of ranks.</summary>
public sealed class RankRewardData
{
    public int minrank,
        maxrank;
    public List<Awards>? awards;

    public sealed class Awards
    {
        public int id,
            num;
    }
}
