namespace Zanth.Net;

public abstract class TaskListRequest(string key, ENUM_LOADING_TYPE loading = ENUM_LOADING_TYPE.loading_none)
    : FeatureRequest(key, WebConst.daily_task)
{
    protected override void Send(OnCallBack onReply) =>
        WebManager.Instance.Post(
            GameDailyTaskController
                .Instance.WithWeekElsewhere(new(WebConst.daily_task, onReply))
                .With("seenawards", JsonUtils_Zanth.ToJson_Zanth(GameDailyTaskController.Instance.SeenAwards)),
            loading
        );
}

public sealed class GameDailyTaskEntryRequest() : TaskListRequest(RequestKey.GameDailyTaskEntryRequest)
{
    int grantsBefore;

    protected override bool IsSaveFromUser => false;

    protected override void Send(OnCallBack onReply)
    {
        grantsBefore = GameDailyTaskController.Instance.Grants;
        base.Send(onReply);
    }

    /// <summary>A list that a claim has overtaken lacks its points.</summary>
    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (GameDailyTaskController.Instance.Grants == grantsBefore)
            GameDailyTaskController.Instance.OnInitGetDTConfigDataFromServer(text);
        CheckOutcome(op);
    }
}

public sealed class GameDailyTaskRequest() : TaskListRequest(RequestKey.GameDailyTaskRequest, ENUM_LOADING_TYPE.loading_normal)
{
    protected override bool IsSaveFromUser => true;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (!GameDailyTaskController.Instance.OnGetDTConfigDataFromServer(text))
            Fail(op);
    }
}

public sealed class GameDailyTaskAutoRequest() : TaskListRequest(RequestKey.GameDailyTaskRequest)
{
    protected override bool IsSaveFromUser => false;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (!GameDailyTaskController.Instance.OnAutoGetDTConfigDataFromServer(text))
            Fail(op);
    }
}

/// <param name="clientTime">The server's Unix time at the first attempt. A repeated claim sends the same one.</param>
public sealed class GameDailyTaskRewardRequest(int mId, long clientTime)
    : FeatureRequest(RequestKey.GameDailyTaskRewardRequest, WebConst.daily_reward)
{
    protected override bool IsSaveFromUser => true;

    protected override void Send(OnCallBack onReply) =>
        WebManager.Instance.Post(
            GameDailyTaskController
                .Instance.WithWeekElsewhere(new(WebConst.daily_reward, onReply))
                .With("taskid", mId)
                .With("clienttime", clientTime)
                .With("claimid", GameDailyTaskController.ClaimIdOf(mId, clientTime))
                .With("subject", GameDailyTaskController.SubjectInPanel(mId, clientTime)),
            ENUM_LOADING_TYPE.loading_normal
        );

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        GameDailyTaskController.Instance.OnGetDailyTaskAward(text, mId);
        CheckOutcome(op);
    }
}
