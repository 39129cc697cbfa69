namespace Zanth.Cargo;

/// <summary>Talks to the server about the gift chain and writes its responses into the model. Offline, callbacks get an empty text.</summary>
public sealed partial class CargoWebController : Singleton<CargoWebController>, ICanSendEvent
{
    CargoWebController() => Claims = new(WebConst.cargo_award, AddClaimFields, Grant);

    static CargoController Controller => CargoController.Instance;
    static CargoModel Model => Controller.cargoModel;
    static bool IsOnline => WebManager.Instance.IsNetworkReachability();

    static bool CostsNoMoney(CargoType type) => type is CargoType.free or CargoType.watchAd;

    static void Post<T>(string path, bool showsWaiting, Action<WebResult<T>> handle, OnCallBack? callback)
    {
        if (!IsOnline)
        {
            callback?.Invoke("");
            return;
        }
        WebManager.Instance.Post(new(path, OnReply), showsWaiting ? ENUM_LOADING_TYPE.loading_normal : ENUM_LOADING_TYPE.loading_none);

        void OnReply(string text)
        {
            Guard.Run(path, () => handle(WebResult<T>.Read(text)));
            callback?.Invoke(text);
        }
    }

    // ---- the activity's state ----

    public void GetCargoServerInfo(OnCallBack? callback) =>
        Post<CargoServerInfo>(WebConst.cargo_entry, showsWaiting: false, OnServerInfo, callback);

    void OnServerInfo(WebResult<CargoServerInfo> reply)
    {
        var info = reply.code == WebResultCode.Success ? reply.data : null;
        Model.isActivityOpen = info is { timedate.SecondsLeft: > 0, curgift: not null };
        if (info is { timedate.SecondsLeft: > 0 })
        {
            Model.remainTime = info.timedate.SecondsLeft;
            Model.totalGiftCnt = info.totallend;
            Model.needShowRedPoint = info.curgift is { } next && CostsNoMoney((CargoType)next.buytype);
            Controller.Commands.SetFirstIndex(info.showindex);
        }
        if (Model.isActivityOpen)
            this.SendEvent(new CargoOpenEvent());
        else
            this.SendEvent(new CargoCloseEvent());
        if (info != null)
            Claims.RepeatUnanswered();
    }

    // ---- the chain ----

    /// <summary>Fetches the chain and opens its panel.</summary>
    public void GetCargoGiftListInfo(bool isAuto, OnCallBack? callback)
    {
        if (!IsOnline && !isAuto)
            ErrorCodeHandleManager.Instance.HandleNetError();
        Post<CargoGiftsData>(WebConst.cargo_gift_infos, showsWaiting: true, reply => OnGiftList(reply, isAuto), callback);
    }

    void OnGiftList(WebResult<CargoGiftsData> reply, bool isAuto)
    {
        if (reply is not { code: WebResultCode.Success, data: { } chain })
        {
            if (!isAuto)
                ShowError(reply);
            return;
        }
        StoreChain(chain);
        // The player may have gone elsewhere while the cloud save was under way.
        if (TruckMainPanel.Current?.MayOpenLate(isGreeting: isAuto) == true)
            Controller.EnterCargoActivity();
        if (Controller.Query.GetFrontNode() is not { isBuy: 1 })
            Claims.RepeatUnanswered();
    }

    /// <summary>Fetches the chain without opening its panel.</summary>
    /// <param name="extraData">The extra data of a delivered order, whose node is claimed; otherwise empty.</param>
    public void JustGetCargoGiftListInfo(string extraData, bool needShowLoading)
    {
        // The claim does not wait for the list, because an order is delivered only once.
        if (extraData != "")
            ClaimPurchase(extraData);
        Post<CargoGiftsData>(WebConst.cargo_gift_infos, needShowLoading, OnQuietGiftList, callback: null);
    }

    static void OnQuietGiftList(WebResult<CargoGiftsData> reply)
    {
        if (reply is { code: WebResultCode.Success, data: { } chain })
            StoreChain(chain);
    }

    static void StoreChain(CargoGiftsData chain)
    {
        // An open panel goes on with the nodes that it shows.
        if (Controller.cargoPackPanel != null)
            return;
        var commands = Controller.Commands;
        Model.remainTime = chain.timedate.SecondsLeft;
        commands.SetFirstIndex(chain.showindex);
        commands.SetPeriod(chain.period);
        commands.ClearCargoItemData();
        foreach (var (index, gift) in chain.giftlist.Index())
            commands.AddCargoItemData(
                new()
                {
                    id = gift.giftid,
                    period = chain.period,
                    order = index,
                    pos = Math.Clamp(index - chain.showindex, 0, CargoItemData.LastPos),
                    isReward = index < chain.showindex,
                    cargoType = (CargoType)gift.buytype,
                    productId = gift.productid ?? "",
                    propDict = CargoItemData.PropsOf(gift.award),
                    isBuy = gift.isbuy,
                }
            );
    }

    static void ShowError(WebResult reply) => ErrorCodeHandleManager.Instance.HandleCargoError(reply.code, reply.reason);
}
