/*
 * Handles both sides of an invitation: the inviter's code, progress and rewards, and the invited
 * player's binding, level reports and reward. Each route reads or changes rows through
 * InviteTables and shapes the reply for the game. A binding comes first, by link or by code; level
 * reports then mark the invited player as having reached the target, which raises the inviter's
 * count of friends, and that count opens the rewards in ClaimTask.
 */
using System.Globalization;

namespace Pelvane.Server;

/// <summary>Answers the requests about invitations. A player can be invited once, and counts for the inviter from the target level on.</summary>
internal sealed class Invitations(Database database, Clock clock, Accounts accounts, Claims claims)
{
    const int ShareType = 1;

    /// <summary>The answers to a level report.</summary>
    const int KeepReporting = 0,
        TargetReached = 1,
        NotInvited = 2;

    readonly InviteTables tables = new(database);

    public void MapRoutes(Api api, AccountDeletion deletion)
    {
        api.Post("/v2/share/taskbase", call => Summarize(call.Player));
        api.Post("/v2/share/task_list", call => ListTasks(call.Player));
        api.Post("/v2/share/link", call => new(new { share_link = InvitePage.LinkTo(call, tables.CodeOf(call.Player)) }));
        api.Post("/v2/share/complete", call => claims.Once(call, ClaimTask));
        // The search for a binding and its insertion share one transaction, because Bind relies on
        // the player having none.
        api.Post("/v2/share/bindaccount", call => database.InTransaction(() => BindByLink(call)));
        api.Post("/v2/share/inputsharecode", call => claims.Once(call, BindByCode));
        api.Post("/v2/share/invitedrereward", call => claims.Once(call, ClaimInvitedReward));
        api.Post("/v2/share/levelfinish", ReportLevel);
        api.DeveloperCommand("invited-friends", AddPretendFriends);
        // Runs while an account is being deleted, so that a friend who reached the target still
        // counts for the inviter.
        deletion.Deleting += tables.ForgetPlayer;
    }

    static int Flag(bool value) => value ? 1 : 0;

    static Refusal Refuse(string reasonKey) => new(ResultCode.ShareRewardClaimed) { ReasonKey = reasonKey };

    /// <summary>
    /// Gives an empty text when the player was not invited, the inviter's account is deleted, or no
    /// account is found.
    /// </summary>
    string StatisticIdOf(Invitee? invitee) => invitee?.Inviter is { } inviter ? accounts.Find(inviter)?.Statistic ?? "" : "";

    // ---- the player who invites ----

    Reply Summarize(int player)
    {
        int friends = tables.CountFriends(player);
        var claimed = tables.ClaimedTargets(player);
        var invitee = tables.FindInvitee(player);
        return new(
            new
            {
                sharetype = ShareType,
                taskfinishcount = InviteRewards.ByFriendCount.Keys.Count(target => friends >= target || claimed.Contains(target)),
                taskreceivecount = claimed.Count,
                isinvited = Flag(invitee != null),
                receiveinvitedreward = Flag(invitee is { IsRewarded: true }),
                invitedtaskcomplete = Flag(invitee is { HasReachedTarget: true }),
                share_staticid = StatisticIdOf(invitee),
            }
        );
    }

    /// <summary>
    /// A claimed target stays finished whatever the count says. With 3 friends and only target 1
    /// claimed, targets 1 and 3 are finished and 1 is received.
    /// </summary>
    Reply ListTasks(int player)
    {
        int friends = tables.CountFriends(player);
        var claimed = tables.ClaimedTargets(player);
        var invitee = tables.FindInvitee(player);
        return new(
            new
            {
                shareType = ShareType,
                task_list = InviteRewards.ByFriendCount.Select(task => new
                {
                    target = task.Key,
                    progress = friends,
                    finish = Flag(friends >= task.Key || claimed.Contains(task.Key)),
                    receive = Flag(claimed.Contains(task.Key)),
                    award = task.Value,
                }),
                isinvited = Flag(invitee != null),
                receiveinvitedreward = Flag(invitee is { IsRewarded: true }),
                showinvitedreward = 1,
                invitedreward = InviteRewards.ForInvited,
                taskbase = new { condition = InviteRewards.TargetLevel },
            }
        );
    }

    Reply ClaimTask(Call call)
    {
        int target = call.Int("sharetarget");
        // A target that is not in the table gets the same refusal as one with too few friends.
        if (!InviteRewards.ByFriendCount.TryGetValue(target, out var award) || tables.CountFriends(call.Player) < target)
            throw new Refusal(ResultCode.NotCompletedShareTask);
        // The insertion itself is the test: a second claim of the same target adds no row and is
        // refused.
        if (!tables.TryClaimTarget(call.Player, target))
            throw Refuse(Reasons.RewardClaimed);
        return new(
            new
            {
                shareType = ShareType,
                sharetarget = target,
                award,
            }
        );
    }

    Reply AddPretendFriends(Call call)
    {
        tables.AddPretendFriends(accounts.Get(call.Int("userid")).UserId, call.Int("count"));
        return Reply.Empty;
    }

    // ---- the player who was invited ----

    Invitee Bind(int player, string typed)
    {
        // Text without a readable code parses to an empty one, which belongs to nobody, so it is
        // refused like an unknown code.
        int inviter = tables.OwnerOf(InviteCodes.Parse(typed)) ?? throw Refuse("InviteCodeUnknown");
        if (inviter == player)
            throw Refuse("InviteCodeOwn");
        // The player's id is the primary key of the table, so callers must first make sure that no
        // binding exists; a second insertion would fail.
        return tables.AddInvitee(player, inviter, clock.Now);
    }

    /// <summary>A player who is already bound gets that binding, so that the game stops asking.</summary>
    Reply BindByLink(Call call)
    {
        // The link's code is read only when there is no binding yet. An existing binding may have
        // lost its inviter, and then share_userid is 0.
        var invitee = tables.FindInvitee(call.Player) ?? Bind(call.Player, call.Text("sd"));
        return new(
            new
            {
                sharetype = ShareType,
                share_userid = invitee.Inviter ?? 0,
                share_time = DateTimeOffset.FromUnixTimeSeconds(invitee.Since).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
                share_staticid = StatisticIdOf(invitee),
            }
        );
    }

    Reply BindByCode(Call call)
    {
        if (tables.FindInvitee(call.Player) != null)
            throw Refuse("InviteCodeUsed");
        var invitee = Bind(call.Player, call.Text("sharecode"));
        // Must follow Bind, since it updates the row that Bind inserts. That row is new and
        // unrewarded, so the result needs no check.
        tables.TryRewardInvitee(call.Player);
        return new(new { award = InviteRewards.ForInvited, share_staticid = StatisticIdOf(invitee) });
    }

    /// <summary>
    /// Being bound is enough here, whatever the player's level. A player without a binding is
    /// refused in the same way as one who already has the reward.
    /// </summary>
    Reply ClaimInvitedReward(Call call) =>
        tables.TryRewardInvitee(call.Player) ? new(new { award = InviteRewards.ForInvited }) : throw Refuse(Reasons.RewardClaimed);

    Reply ReportLevel(Call call)
    {
        var invitee = tables.FindInvitee(call.Player);
        int verdict = invitee == null ? NotInvited : KeepReporting;
        // The reported level matters only until the target is reached; afterwards the stored mark
        // decides. With TargetWins at 9, a report of 8 answers KeepReporting and one of 9 answers
        // TargetReached.
        if (invitee != null && (invitee.HasReachedTarget || call.Int("finishlevel") >= InviteRewards.TargetWins))
        {
            tables.MarkTargetReached(call.Player);
            verdict = TargetReached;
        }
        return new(new { stop_report_type = verdict, share_staticid = StatisticIdOf(invitee) });
    }
}
