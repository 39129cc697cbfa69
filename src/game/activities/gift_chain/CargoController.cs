namespace Zanth.Cargo;

/// <summary>Starts the gift chain's requests, opens its panel and grants its rewards.</summary>
public sealed class CargoController : Singleton<CargoController>, ICanGetModel, ICanRegisterEvent
{
    public readonly CargoModel cargoModel = new();

    RequestOp<object?>? entryRequest;

    CargoController()
    {
        Query = new(cargoModel);
        Commands = new(cargoModel);
    }

    internal CargoModelQuery Query { get; }
    internal CargoModelController Commands { get; }

    /// <summary>The pack panel while it is open.</summary>
    public CargoPackPanel? cargoPackPanel => UIKit.GetPanel(UICfg.CARGO_PANEL) as CargoPackPanel;

    /// <summary>A request's routine ends with its hall, and its operation is then done too.</summary>
    bool canSendRequest => entryRequest is not { IsDone: false };

    static CargoWebController Web => CargoWebController.Instance;

    public override void OnSingletonInit()
    {
        this.RegisterEvent<CargoShutDownCargoEventArgs>(static _ => UIKit.ClosePanel(UICfg.CARGO_PANEL));
        this.RegisterEvent<CargoNoMatchCargoIndexEventArgs>(static _ => UIKit.ClosePanel(UICfg.CARGO_PANEL));
        this.RegisterEvent<CargoOrderDeliveredEvent>(e => OnOrderDelivered(e.extdata));
        this.RegisterEvent<UserLoginSuccessEvent>(_ => OnLogin());
        this.RegisterEvent<SynchronieResultEvent>(static e => Web.Claims.RepeatAfter(e));
        this.RegisterEvent<AccountChangeResetLocalDataEvent>(_ => ForgetChain());
    }

    /// <summary>Creates the controller, which must listen before the first login and the first delivery.</summary>
    public void Init() { }

    void OnLogin()
    {
        Web.JustGetCargoGiftListInfo(extraData: "", needShowLoading: false);
        // The hall may have opened before a slow login ended.
        TruckMainPanel.Current?.RefreshCargoEntry();
    }

    void ForgetChain()
    {
        cargoModel.isActivityOpen = false;
        Commands.SetCargoEntryActive(false);
        Commands.ClearCargoItemData();
    }

    // ---- entering ----

    /// <summary>Asks whether the activity runs. The callback is dropped when the hall closes first.</summary>
    public void CheckOpen(Action<RequestOp<object?>> callback)
    {
        if (TruckMainPanel.Current is { } hall && this.GetModel<UserModel>().isLogin)
            hall.StartRoutine(Check(hall));

        IEnumerator Check(TruckMainPanel runner)
        {
            var op = new CargoEntryDataRequest().Run(runner);
            yield return op;
            callback(op);
        }
    }

    /// <param name="isAuto">Whether the hall's greeting asks, not the player.</param>
    public void EnterCargoRequest(bool isAuto)
    {
        if (!canSendRequest || !cargoModel.isActivityOpen || TruckMainPanel.Current is not { } hall)
            return;
        var request = new CargoListDataRequest(isAuto);
        entryRequest = isAuto ? request.Run(hall) : request.RunForPlayer(hall);
    }

    public void EnterCargoActivity()
    {
        UIKit.OpenPanel(UICfg.CARGO_PANEL);
        if (Query.GetFrontNode() is { isBuy: 1 } bought)
            CargoRewardRequest(bought.Claim);
    }

    public void ExitCargoActivity() => UIKit.ClosePanel(UICfg.CARGO_PANEL);

    // ---- claiming ----

    /// <summary>
    /// Claims a node. The claim is stored first, because the advert, coupon or money that has paid for it must count even when the panel
    /// has closed or the cloud save fails.
    /// </summary>
    public void CargoRewardRequest(CargoClaim claim)
    {
        if (Query.FindUnclaimed(claim) != null && cargoPackPanel is { } panel)
        {
            Web.Claims.Remember(claim.Subject);
            new CargoRewardDataRequest(claim).RunForPlayer(panel);
        }
        else
            Web.Claims.Send(claim.Subject);
    }

    void OnOrderDelivered(string extdata)
    {
        if (cargoPackPanel != null)
            Web.ClaimPurchase(extdata);
        else
            Web.JustGetCargoGiftListInfo(extdata, needShowLoading: false);
    }

    /// <summary>Grants the award of a node that the open panel shows, and lets the panel move the chain up.</summary>
    public void GetReward(CargoRewardData rewardData, CargoItemData node)
    {
        var granted = new CargoItemData { propDict = CargoItemData.PropsOf(rewardData.award) };
        GamePropController.instance.PropListChangeCommand(AwardsOf(granted), SourceOf(node.cargoType), isWithEvent: true);
        cargoPackPanel?.OnGetReward(granted, Query.GetCargoItemData(node.order + 1 + CargoItemData.LastPos));
    }

    /// <summary>Grants the props of a node that no panel shows. It may be one of the last chain, when the next is open already.</summary>
    public void GetReward(CargoItemData node)
    {
        var display = ClaimedRewards.DisplayFor(UICfg.CARGO_PANEL);
        ClaimedRewards.Grant(AwardsOf(node), SourceOf(node.cargoType), display);
    }

    public static List<AwardPropInfo> AwardsOf(CargoItemData? node) =>
        [.. (node?.propDict ?? []).Values.Select(static prop => new AwardPropInfo(prop.propId, prop.propCnt))];

    static PropSource SourceOf(CargoType type) =>
        type switch
        {
            CargoType.watchAd => PropSource.cargoActivityAD,
            CargoType.pay => PropSource.cargoActivityPay,
            _ => PropSource.cargoActivityFree,
        };
}
