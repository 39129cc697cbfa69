namespace Zanth.Net;

/// <summary>Without a network a cargo request is not sent. It then fails, whatever the path's previous outcome was.</summary>
public abstract class CargoFeatureRequest(string key, string path) : FeatureRequest(key, path)
{
    protected override void OnReply(string text, RequestOp<object?> op)
    {
        if (text == "")
            Fail(op);
        else
            CheckOutcome(op);
    }
}

/// <summary>Fetches what the gift chain's entry in the hall shows.</summary>
public sealed class CargoEntryDataRequest() : CargoFeatureRequest(RequestKey.CargoEntryDataRequest, WebConst.cargo_entry)
{
    protected override bool IsSaveFromUser => false;

    protected override void Send(OnCallBack onReply) => CargoWebController.Instance.GetCargoServerInfo(onReply);
}

/// <summary>Fetches the chain and opens its panel.</summary>
/// <param name="isAuto">Whether the hall's greeting asks, not the player.</param>
public sealed class CargoListDataRequest(bool isAuto) : CargoFeatureRequest(RequestKey.CargoListDataRequest, WebConst.cargo_gift_infos)
{
    protected override bool IsSaveFromUser => !isAuto;

    protected override void Send(OnCallBack onReply) => CargoWebController.Instance.GetCargoGiftListInfo(isAuto, onReply);
}

/// <summary>Claims one node.</summary>
public sealed class CargoRewardDataRequest(CargoClaim claim) : CargoFeatureRequest(RequestKey.CargoRewardDataRequest, WebConst.cargo_award)
{
    protected override bool IsSaveFromUser => true;

    protected override void Send(OnCallBack onReply) => CargoWebController.Instance.GetCargoGiftRewardInfo(claim, onReply);

    protected override void OnDependencyFailed(RequestOp<object?> op) => CargoWebController.Instance.SendRewardEnd(isSuccess: false);
}
