using System.Globalization;

namespace Zanth.Common;

// The server writes its flags as the numbers 0 and 1.

/// <param name="id">The prop's id in decimal text.</param>
public sealed record ShareAward(string id, int num)
{
    public AwardPropInfo ToReward() =>
        new(int.TryParse(id, CultureInfo.InvariantCulture, out int prop) ? (GamePropId)prop : GamePropId.Unknown, num);
}

/// <summary>The reward for a number of friends who have reached the target level.</summary>
public sealed class ShareTask
{
    public int target = 1,
        progress = 1,
        finish = 1,
        receive = 1;
    public List<ShareAward> award = [];

    public bool CanClaim() => finish == 1 && receive != 1;
}

public sealed class ShareBaseInfo
{
    public int sharetype,
        taskfinishcount,
        taskreceivecount,
        isinvited,
        receiveinvitedreward,
        invitedtaskcomplete;

    /// <summary>The inviter's id in analytics.</summary>
    public string? share_staticid;
}

public sealed class GetShareTaskResult
{
    public const int DefaultTargetLevel = 10;

    public List<ShareTask> task_list = [];
    public int shareType,
        isinvited,
        receiveinvitedreward,
        showinvitedreward;
    public List<ShareAward> invitedreward = [];
    public Dictionary<string, int>? taskbase;

    /// <summary>Returns the level that a friend must reach to count.</summary>
    public int GetTargetLevel() => taskbase?.GetValueOrDefault("condition", DefaultTargetLevel) ?? DefaultTargetLevel;
}

public sealed record ReachShareLevelResult(string? share_staticid, int stop_report_type)
{
    /// <summary>The values of <see cref="stop_report_type"/> that end the reports.</summary>
    public const int TargetReached = 1,
        NotInvited = 2;
}

public sealed record BindShareLinkResult(int share_userid, string? share_time, int sharetype, string? share_staticid);

public sealed record GetShareRewardResult(List<ShareAward> award, int sharetarget, int shareType);

public sealed record GetShareLinkResult(string? share_link);

public sealed record ShareInputCodeInfo(string? share_staticid, List<ShareAward> award);

public sealed record ShareInvitedRewardInfo(List<ShareAward> award);
