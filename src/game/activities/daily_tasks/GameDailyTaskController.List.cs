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

    /// <returns>Whether the panel has opened.</returns>
    public bool OnAutoGetDTConfigDataFromServer(string jsonResult) =>
        TryApplyList(WebResult.Read<WebDailyTaskConfigResult>(jsonResult)) && TryOpenPanel(CommonNewDailyTaskPanelData.ByHall);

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
        claims.RepeatUnanswered();
        return true;
    }

    public void UpdateDailyTaskDataFromServer(WebDailyTaskConfigData list)
    {
        Clock.RefreshServerTime(list.curtime);
        RefreshDailyTaskConfig(list.config);
        // A new day is reset first, or its reset would undo what the server says about it.
        Clock.RefreshActivityTimePoint();
        Model.InitDailyTaskList();
        foreach (var task in list.tasklist ?? [])
            if (task.state == DailyTaskState.Claimed)
                ChangeDTDailyLocalData(task.id, DailyTaskState.Claimed);
        SetWeekPoints(list.weekscore);
        RefreshNewDTTaskStateData();
    }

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
