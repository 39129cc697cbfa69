namespace Zanth;

// A claim is stored before it is sent, and removed in the frame that grants its rewards. The server keeps a receipt of it and repeats that
// with each list, so a claim pays exactly once, even if its response is lost or the game is killed.

partial class GameDailyTaskController
{
    /// <summary>The number of claims that were granted in this run.</summary>
    public int Grants { get; private set; }

    public IEnumerator SendGetDailyTaskAwardRequest(int mId)
    {
        if (UIKit.GetPanel(UICfg.CommonNewDailyTaskPanel) is not { } panel)
            yield break;
        int offered = Query.GetDailyTaskItemStateLocal(mId);
        Clock.RefreshActivityTimePoint(); // Up to a second after midnight, the panel still offers yesterday's tasks.
        if (Query.GetDailyTaskItemStateLocal(mId) != offered)
            yield break; // The day's end has claimed it.
        if (!Model.PendingClaims.TryGetValue(mId, out long time) || !IsToday(time))
            time = Clock.GetCurrentServerUnixTime();
        Model.PendingClaims[mId] = time;
        Model.SavePendingClaims();
        yield return new GameDailyTaskRewardRequest(mId, time).RunForPlayer(panel);
    }

    static bool IsToday(long time) => TimeUtils_Zanth.IsSameDay_Zanth(time, Clock.GetCurrentServerUnixTime());

    public void OnGetDailyTaskAward(string jsonResult, int mId)
    {
        var result = WebResult<DailyTaskReceipt>.Read(jsonResult);
        if (!Model.PendingClaims.TryGetValue(mId, out long time))
            return; // A list has settled the claim meanwhile.
        if (result is { code: WebResultCode.Success, data: { } receipt } && (receipt.taskid, receipt.clienttime) == (mId, time))
        {
            Settle(mId, receipt);
            return;
        }
        // Another computer has claimed the task, so this one must stop offering it. Its points come with the list.
        if (result.code == WebResultCode.ClaimedDailyTaskAward && IsToday(time))
        {
            ChangeDTDailyLocalData(mId, DailyTaskState.Claimed);
            TruckMainPanel.Current?.StartRoutine(
                InitSendGetDTConfigDataFromServerRequest(_ => this.SendEvent(new RefreshNewDailyTaskPanelEvent()))
            );
        }
        if (UIKit.IsOpen(UICfg.CommonNewDailyTaskPanel))
            ErrorCodeHandleManager.Instance.HandleDailyTaskError(result.code, result.reason);
    }

    /// <summary>A claim without a receipt may still be on its way.</summary>
    void SettlePendingClaims(List<DailyTaskReceipt> receipts)
    {
        foreach (var (taskId, time) in Model.PendingClaims.ToArray())
            if (receipts.Find(receipt => receipt.taskid == taskId && receipt.clienttime == time) is { } receipt)
                Settle(taskId, receipt);
    }

    void Settle(int taskId, DailyTaskReceipt receipt)
    {
        Model.PendingClaims.Remove(taskId);
        Model.SavePendingClaims();
        if (GrantedClaims.TryAdd(ClaimIdOf(taskId, receipt.clienttime), out bool isSeen))
            Grant(receipt, isSeen);
    }

    /// <param name="isSeen">Whether it was granted before, to progress that a copy without it has replaced.</param>
    void Grant(DailyTaskReceipt receipt, bool isSeen)
    {
        Grants++;
        int taskId = receipt.taskid,
            weekPoints = receipt.weekscore ?? Query.GetDTWeekLocalPoints() + receipt.points,
            newPoints = receipt.points;
        if (IsToday(receipt.clienttime))
            ChangeDTDailyLocalData(taskId, DailyTaskState.Claimed);
        if (Clock.IsThisWeek(receipt.clienttime))
        {
            // A repeated claim brings an old receipt, which must not take back the points of later ones.
            AddDTWeekPointsLocal(Math.Max(0, weekPoints - Query.GetDTWeekLocalPoints()));
            SetWeekPoints(Query.GetDTWeekLocalPoints());
            Model.KeepCollectedWeek();
            newPoints = Math.Min(newPoints, weekPoints - Model.PointsElsewhere);
        }
        new TaskRewardsTAEvent { taskrewardstype = DailyTaskConfigData.Task, taskrewardsid = taskId }.Track();
        foreach (int id in Query.GetNewWeekLocalAwardId(newPoints, weekPoints))
            GrantWeekAward(id, receipt.clienttime, isSeen || Model.HasSeenWeekAward(id, receipt.clienttime));
        this.SendEvent(new ClaimDailyTaskAwardEvent(taskId, receipt.points));
    }

    void GrantWeekAward(int id, long time, bool isSeen)
    {
        // The open panel flies the props to their counters, which count up then.
        bool willFly = !isSeen && UIKit.IsOpen(UICfg.CommonNewDailyTaskPanel);
        GamePropController.instance.PropListChangeCommand(Query.GetDTWeekLocalAward(id), PropSource.dailyTask, isWithEvent: !willFly);
        // One that other progress has taken away comes again. The player has seen it by now, or it still waits to be shown.
        if (!isSeen)
            Model.AddUnseenWeekAward(id, time);
        new TaskRewardsTAEvent { taskrewardstype = DailyTaskConfigData.WeekAward, taskrewardsid = id }.Track();
    }

    public IReadOnlyDictionary<int, long> SeenAwards => Model.SeenWeekAwards;

    /// <summary>Returns the granted props that the player has not seen yet, and marks them as seen.</summary>
    public List<AwardPropInfo> TakeUnseenRewards()
    {
        if (Model.UnseenWeekAwards.Count == 0)
            return [];
        var rewards = Model.UnseenWeekAwards.Keys.SelectMany(Query.GetDTWeekLocalAward).ToList();
        Model.NoteSeenWeekAwards(Model.UnseenWeekAwards);
        // The request for the list tells the server, and so the player's other computers. Seeing a gift saves no progress.
        TruckMainPanel.Current?.StartRoutine(InitSendGetDTConfigDataFromServerRequest(static _ => { }));
        return rewards;
    }
}
