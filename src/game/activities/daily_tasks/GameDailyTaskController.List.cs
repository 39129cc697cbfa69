namespace Zanth;

// This part fetches the task list, which only the hall asks for.

partial class GameDailyTaskController
{
    /// <summary>Fetches the list for the hall's entry, without a waiting panel.</summary>
    public IEnumerator InitSendGetDTConfigDataFromServerRequest(Action<RequestOp<object?>> callBack) =>
        RunInHall(new GameDailyTaskEntryRequest(), callBack);

    /// <summary>Fetches the list and opens the panel, at the player's request.</summary>
    public IEnumerator SendGetDTConfigDataFromServerRequest()
    {
        if (TruckMainPanel.Current is { } hall)
            yield return new GameDailyTaskRequest().RunForPlayer(hall);
    }

    /// <summary>Fetches the list and greets the player with the panel. The operation fails unless the panel has opened.</summary>
    public IEnumerator AutoSendGetDTConfigDataFromServerRequest(Action<RequestOp<object?>> callBack) =>
        RunInHall(new GameDailyTaskAutoRequest(), callBack);

    static IEnumerator RunInHall(FeatureRequest request, Action<RequestOp<object?>> callBack)
    {
        var op = new RequestOp<object?>();
        if (TruckMainPanel.Current is { } hall)
            yield return op = request.Run(hall);
        else
            op.SetError(new InvalidOperationException("TruckMainPanel is null"));
        callBack(op);
    }

    public void OnInitGetDTConfigDataFromServer(string jsonResult) => TryApplyList(WebResult.Read<WebDailyTaskConfigResult>(jsonResult));

    /// <returns>Whether the panel has opened.</returns>
    public bool OnGetDTConfigDataFromServer(string jsonResult)
    {
        var result = WebResult.Read<WebDailyTaskConfigResult>(jsonResult);
        if (result.code != WebResultCode.Success && TruckMainPanel.Current != null)
            ErrorCodeHandleManager.Instance.HandleDailyTaskError(result.code, result.reason);
        return TryApplyList(result) && TryOpenPanel(CommonNewDailyTaskPanelData.ByPlayer);
    }

    /// <summary>
    /// Only the list tells whether the player has collected on another computer what seems to wait here. It may also have settled a claim whose
    /// answer was lost, and the player has yet to see the gift.
    /// </summary>
    /// <returns>Whether the panel has opened.</returns>
    public bool OnAutoGetDTConfigDataFromServer(string jsonResult) =>
        TryApplyList(WebResult.Read<WebDailyTaskConfigResult>(jsonResult))
        && (Query.IsCanDailyTaskPanelPopQuery() || Model.UnseenWeekAwards.Count > 0)
        && TryOpenPanel(CommonNewDailyTaskPanelData.ByHall);

    /// <summary>Opens the panel, unless the player has turned to something else during the request.</summary>
    bool TryOpenPanel(int openType)
    {
        if (TruckMainPanel.Current?.MayOpenLate(isGreeting: openType == CommonNewDailyTaskPanelData.ByHall) != true)
            return false;
        SetIsDailyTaskActUnlocked(true); // Whoever has opened it himself needs no introduction.
        UIKit.OpenPanel(UICfg.CommonNewDailyTaskPanel, uiData: new CommonNewDailyTaskPanelData { openType = openType });
        return true;
    }

    bool TryApplyList(WebDailyTaskConfigResult result)
    {
        if (TruckMainPanel.Current == null || result is not { code: WebResultCode.Success, data: { } list })
            return false;
        UpdateDailyTaskDataFromServer(list);
        return true;
    }

    public void UpdateDailyTaskDataFromServer(WebDailyTaskConfigData list)
    {
        Clock.RefreshServerTime(list.curtime);
        RefreshDailyTaskConfig(list.config);
        // A new day is reset first, or its reset would undo what the server says about it.
        Clock.RefreshActivityTimePoint();
        Model.InitDailyTaskList();
        Model.NoteSeenWeekAwards(list.seenawards ?? []);
        SettlePendingClaims(list.receipts ?? []);
        // The game's clock may be some seconds ahead, and a server that has not begun the day yet tells of the one before.
        if (!IsToday(list.curtime))
            return;
        foreach (var task in list.tasklist ?? [])
            if (task.state == DailyTaskState.Claimed)
                ChangeDTDailyLocalData(task.id, DailyTaskState.Claimed);
        SetWeekPoints(list.weekscore);
        if (!SynchroniesController.Instance.IsAboutToReplaceProgress)
            Model.KeepCollectedWeek(); // Or awards that only the newer progress has would count as received.
        Model.NoteTotalToday(DailyTaskCondition.CompleteRace, list.races);
        RefreshNewDTTaskStateData();
    }

    /// <summary>
    /// Tells a server that the player has come to what he had collected on another one, with whichever request comes first. His week goes on there,
    /// and no award is reached twice.
    /// </summary>
    public WebCommand WithWeekElsewhere(WebCommand command) =>
        !SynchroniesController.Instance.IsAboutToReplaceProgress && Model.FindWeekElsewhere() is { } week
            ? command.With("weekelsewhere", JsonUtils_Zanth.ToJson_Zanth(week))
            : command;

    public void RefreshDailyTaskConfig(DailyTaskConfig? config)
    {
        if (config != null && ConfigFunc.instance.SaveConfig(DailyTaskFunc.DailyTaskConfig, JsonUtils_Zanth.ToJson_Zanth(config)))
            DailyTaskFunc.Instance.RefreshConfigData();
    }

    void SetWeekPoints(int points)
    {
        Model.DTWeekPointsLocal.Value = Math.Max(0, points);
        foreach (var (id, award) in DailyTaskFunc.Instance.GetWeekAwardUseDic())
            ChangeDTWeekLocalData(id, award.needpoints <= points ? WeekAwardState.Reached : WeekAwardState.NotReached);
    }
}
