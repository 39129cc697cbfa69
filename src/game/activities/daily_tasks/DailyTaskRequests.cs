/*
 * Each request hands the reply's text to GameDailyTaskController, which applies it, and then
 * settles the outcome on the operation. The two list requests fail when the controller returns
 * false, while the entry and reward requests leave the verdict to CheckOutcome.
 */
namespace Zanth.Net;

public sealed class GameDailyTaskEntryRequest() : FeatureRequest(RequestKey.GameDailyTaskEntryRequest, WebConst.daily_task)
{
    protected override bool IsSaveFromUser => false;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        GameDailyTaskController.Instance.OnInitGetDTConfigDataFromServer(text);
        CheckOutcome(op);
    }
}

public sealed class GameDailyTaskRequest() : FeatureRequest(RequestKey.GameDailyTaskRequest, WebConst.daily_task)
{
    protected override bool IsSaveFromUser => true;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (!GameDailyTaskController.Instance.OnGetDTConfigDataFromServer(text))
            Fail(op);
    }
}

/// <summary>
/// Has the same key and address as GameDailyTaskRequest, but does not count as coming from the
/// user, and its reply goes to the controller's automatic handler.
/// </summary>
public sealed class GameDailyTaskAutoRequest() : FeatureRequest(RequestKey.GameDailyTaskRequest, WebConst.daily_task)
{
    protected override bool IsSaveFromUser => false;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (!GameDailyTaskController.Instance.OnAutoGetDTConfigDataFromServer(text))
            Fail(op);
    }
}

public sealed class GameDailyTaskRewardRequest(DailyTaskClaim claim)
    : FeatureRequest(RequestKey.GameDailyTaskRewardRequest, WebConst.daily_reward)
{
    protected override bool IsSaveFromUser => true;

    /// <summary>
    /// The claim goes out through the controller, which grants the reward before it passes the
    /// reply on. OnReply therefore only has refusals to deal with, and must not grant anything.
    /// </summary>
    protected override void Send(OnCallBack onReply) => GameDailyTaskController.Instance.Send(claim, onReply.Invoke);

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        GameDailyTaskController.Instance.OnGetDailyTaskAward(text, claim);
        CheckOutcome(op);
    }
}
