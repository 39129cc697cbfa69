namespace Zanth;

// Whatever is finished is claimed from the server: by the player in the panel, or by the end of its day. The server adds up the week's points,
// and its answer brings the gifts that they reach.

partial class GameDailyTaskController
{
    readonly RepeatableClaim<DailyTaskReward> claims;

    /// <summary>The day whose tasks are on the list, as a moment of it.</summary>
    static long ListedDay => Clock.GetLastCheckedDateUTCTS();

    static bool IsListed(DailyTaskClaim claim) => claim == DailyTaskClaim.At(claim.Task, ListedDay);

    public IEnumerator SendGetDailyTaskAwardRequest(int mId)
    {
        if (UIKit.GetPanel(UICfg.CommonNewDailyTaskPanel) is { } panel)
            yield return new GameDailyTaskRewardRequest(DailyTaskClaim.At(mId, ListedDay)).RunForPlayer(panel);
    }

    /// <summary>Claims what the player has finished but not claimed, before a new day resets it.</summary>
    /// <param name="time">A moment of the day that has ended.</param>
    public void ClaimFinished(long time)
    {
        foreach (var (id, state) in Model.DTItemStateDicLocal)
            if (state == DailyTaskState.Claimable && Query.IsTaskCanShow(id))
                claims.Remember(DailyTaskClaim.At(id, time).Subject);
        claims.RepeatUnanswered();
    }

    public void RepeatClaims(SynchronieResultEvent e) => claims.RepeatAfter(e);

    /// <param name="onReply">Gets the response after the grant.</param>
    public void Send(DailyTaskClaim claim, Action<string> onReply) => claims.Send(claim.Subject, onReply, ENUM_LOADING_TYPE.loading_normal);

    static void AddClaimFields(WebCommand command, string subject)
    {
        var claim = DailyTaskClaim.Parse(subject);
        command.With("taskid", claim.Task).With("clienttime", Math.Min(Clock.GetCurrentServerUnixTime(), claim.LastSecond));
    }

    void Grant(string subject, DailyTaskReward reward)
    {
        var claim = DailyTaskClaim.Parse(subject);
        if (IsListed(claim))
            ChangeDTDailyLocalData(claim.Task, DailyTaskState.Claimed);
        // A repeated claim brings its first answer, which must not take back the points of later ones.
        if (Clock.IsSameWeek(claim.LastSecond, ListedDay))
            SetWeekPoints(Math.Max(Query.GetDTWeekLocalPoints(), reward.weekscore));
        new TaskRewardsTAEvent { taskrewardstype = DailyTaskConfigData.Task, taskrewardsid = claim.Task }.Track();
        foreach (int id in Query.GetNewWeekLocalAwardId(reward.points, reward.weekscore))
            GrantWeekAward(id);
        this.SendEvent(new ClaimDailyTaskAwardEvent(claim.Task, reward.points));
    }

    void GrantWeekAward(int id)
    {
        // The open panel flies the props to their counters, which count up then.
        bool willFly = UIKit.IsOpen(UICfg.CommonNewDailyTaskPanel);
        GamePropController.instance.PropListChangeCommand(Query.GetDTWeekLocalAward(id), PropSource.dailyTask, isWithEvent: !willFly);
        Model.AddUnseenWeekAward(id);
        new TaskRewardsTAEvent { taskrewardstype = DailyTaskConfigData.WeekAward, taskrewardsid = id }.Track();
    }

    /// <summary>Tells the player why he gets nothing. What he gets has been granted by now.</summary>
    public void OnGetDailyTaskAward(string jsonResult, DailyTaskClaim claim)
    {
        var result = WebResult.Read<WebResult>(jsonResult);
        if (result.code == WebResultCode.Success)
            return;
        // Another computer has claimed the task, so this one must stop offering it.
        if (result.code == WebResultCode.ClaimedDailyTaskAward && IsListed(claim))
            ChangeDTDailyLocalData(claim.Task, DailyTaskState.Claimed);
        if (UIKit.IsOpen(UICfg.CommonNewDailyTaskPanel))
            ErrorCodeHandleManager.Instance.HandleDailyTaskError(result.code, result.reason);
    }

    /// <summary>Returns the granted props that the player has not seen yet, and marks them as seen.</summary>
    public List<AwardPropInfo> TakeUnseenRewards()
    {
        var rewards = Model.UnseenWeekAwards.SelectMany(Query.GetDTWeekLocalAward).ToList();
        Model.ForgetUnseenWeekAwards();
        return rewards;
    }
}
