namespace Zanth.Net;

/// <summary>A race request reports to its callback however it ends: with the response's text, or with an empty one after a failed save.</summary>
public abstract class RaceFeatureRequest(string key, string path) : FeatureRequest(key, path)
{
    public Action<RequestOp<object?>, string>? callBack;

    protected override void OnReply(string text, RequestOp<object?> op)
    {
        CheckOutcome(op);
        callBack?.Invoke(op, text);
    }

    protected override void OnDependencyFailed(RequestOp<object?> op) => callBack?.Invoke(op, "");
}

/// <summary>Fetches what the race's entry in the hall shows.</summary>
public sealed class RaceEntryRequest() : RaceFeatureRequest(RequestKey.RaceEntryRequest, WebConst.racing_baseinfo)
{
    protected override bool IsSaveFromUser => false;
}

/// <summary>Fetches the race hall's data.</summary>
public sealed class RaceRequest() : RaceFeatureRequest(RequestKey.RaceRequest, WebConst.challenge_truck)
{
    /// <summary>True when the player enters the race hall, false for the refresh after a race.</summary>
    public bool isFromUser;

    protected override bool IsSaveFromUser => isFromUser;

    /// <summary>Tells how often the match has started, so that the standing counts one that was left for the last time.</summary>
    protected override void Send(OnCallBack onReply) =>
        WebManager.Instance.Post(
            new WebCommand(WebConst.challenge_truck, onReply)
                .With("startedmatch", Race.RaceTries.PaidMatch)
                .With("starts", Race.RaceTries.Starts),
            ENUM_LOADING_TYPE.loading_none
        );
}
