namespace Zanth.Cargo;

// This part claims nodes. A claim is repeated until the server has answered it, and the answer's award is granted exactly once.

partial class CargoWebController
{
    /// <summary>The time that the last node's reward gets before the chain's end is announced.</summary>
    const float OverPanelDelaySeconds = 2;

    internal RepeatableClaim<CargoRewardData> Claims { get; }

    /// <summary>Sends a stored claim for a player who waits for it and is told of a failure.</summary>
    public void GetCargoGiftRewardInfo(CargoClaim claim, OnCallBack? callback)
    {
        // A repeat may have been answered while the cloud save was under way.
        bool isAnswered = !Claims.IsUnanswered(claim.Subject);
        if (IsOnline && !isAnswered)
        {
            Claims.Send(claim.Subject, OnReply, ENUM_LOADING_TYPE.loading_normal);
            return;
        }
        if (!isAnswered)
            ErrorCodeHandleManager.Instance.HandleNetError();
        if (Controller.Query.FindUnclaimed(claim) != null)
            SendRewardEnd(isSuccess: false);
        callback?.Invoke("");

        void OnReply(string text)
        {
            var reply = WebResult<CargoRewardData>.Read(text);
            if (reply is not { code: WebResultCode.Success, data: not null })
            {
                ShowError(reply);
                SendRewardEnd(isSuccess: false);
            }
            callback?.Invoke(text);
        }
    }

    /// <summary>Claims the node that a delivered order has paid for. The server honours it in any later period too.</summary>
    public void ClaimPurchase(string extraData)
    {
        if (JsonUtils_Zanth.FormJson_Zanth<PayExtData>(extraData) is { } paid)
            Controller.CargoRewardRequest(new(paid.period, paid.index, CargoType.pay));
    }

    public void SendRewardEnd(bool isSuccess) => this.SendEvent(new CargoRewardEndEvent(isSuccess, Controller.Query.GetFirstIndex()));

    static void AddClaimFields(WebCommand command, string subject)
    {
        var claim = CargoClaim.Parse(subject);
        command.With("showindex", claim.Index).With("period", claim.Period);
    }

    void Grant(string subject, CargoRewardData reward)
    {
        var claim = CargoClaim.Parse(subject);
        var node = Controller.Query.FindUnclaimed(claim);
        if (node != null && Controller.cargoPackPanel != null)
            Controller.GetReward(reward, node);
        else
            Controller.GetReward(new CargoItemData { cargoType = claim.Type, propDict = CargoItemData.PropsOf(reward.award) });
        if (node != null)
        {
            node.isReward = true;
            MoveOnTo(node.order + 1);
        }
        else if (claim.Period == Controller.Query.GetPeriod())
            ShowNextInRedPoint();
        SendRewardEnd(isSuccess: true);
    }

    void MoveOnTo(int index)
    {
        Controller.Commands.SetFirstIndex(index);
        ShowNextInRedPoint();
        if (index < Model.CargoItems.Count)
            return;
        Controller.Commands.SetCargoIsAutoOpen(false);
        this.SendEvent(new CargoCloseEvent());
        // The delayed call ends with the hall, so the news never interrupts a deal.
        if (TruckMainPanel.Current is { } hall)
            Engine.Tweens.Call(OverPanelDelaySeconds, static () => UIKit.OpenPanel(UICfg.CARGO_OVER_PANEL), hall, unscaled: true);
    }

    static void ShowNextInRedPoint() =>
        Model.needShowRedPoint = Controller.Query.GetFrontNode() is { } next && CostsNoMoney(next.cargoType);
}
