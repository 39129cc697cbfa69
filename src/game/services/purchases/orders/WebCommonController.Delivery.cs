// Fetches the paid orders and grants their goods.
partial class WebCommonController
{
    /// <summary>Whether something has been paid for, and the server has not answered yet what to grant for it.</summary>
    bool isDeliveryDue;

    /// <summary>The answer may only come when another player has signed in. The goods then wait for the buyer's next login.</summary>
    void OnWebRequestDeliveryEvent(WebRequestDeliveryEvent e)
    {
        int buyer = WebManager.UserId;
        Post(
            new WebCommand("/v2/pay/delivery", json => OnRequestDeliveryComplete(json, buyer, e.isActive)).With(
                "granted",
                string.Join(',', GrantedOrders.Load().Keys)
            )
        );
    }

    void OnRequestDeliveryComplete(string json, int buyer, bool showsErrors)
    {
        var reply = WebResult<DeliveryOrderResult>.Read(json);
        isDeliveryDue &= reply.code == WebResultCode.NetError;
        if (showsErrors && isDeliveryDue)
            CommonTipPanel.ShowTip("pay_pending"); // It is paid, and must not be bought again.
        else if (showsErrors)
            DataOrShowError(reply, WebReportErrorType.RequestDeliveryComplete, nameof(OnRequestDeliveryComplete));
        if (reply is { code: WebResultCode.Success, data: { purchaselist.Count: > 0 } delivery })
            Store.StartRoutine(DeliverWhenAllowed(delivery, buyer));
        else if (reply.code == WebResultCode.NetError)
            Store.ResumePurchasesLater();
    }

    IEnumerator DeliverWhenAllowed(DeliveryOrderResult delivery, int buyer)
    {
        while (!CanDeliver())
            yield return null;
        if (WebManager.UserId == buyer)
            onClientDeliver_Zanth(delivery);
    }

    /// <summary>Goods wait while the progress is about to be replaced, and until the player can see them arrive and take them.</summary>
    static bool CanDeliver() =>
        !SynchroniesController.Instance.IsAboutToReplaceProgress
        && PlayerPlace.Now is ProcedureState.TruckEnter or ProcedureState.GameEnter
        && !UIRoot.Instance.RollerDoor.IsDown
        && UIRoot.Instance.GetCurBlockClickCount() == 0
        && !UIKit.IsOpen(UICfg.CommonGainRewardPanel);

    /// <summary>An order that this version cannot grant stays unrecorded, so the server keeps listing it.</summary>
    void onClientDeliver_Zanth(DeliveryOrderResult result)
    {
        Log.Info($"WebCommonController.onClientDeliver_Zanth: state = {result.state}");
        List<List<AwardPropInfo>> shown = [];
        foreach (var order in result.purchaselist ?? [])
        {
            if (order.orderid == null || !ShopConfig.dicShopCfg.TryGetValue(order.productid ?? "", out var row))
                continue;
            bool hasProps = row.nType != ENUM_SHOP_TYPE.cargo && row.ProductId != ProductId.NO_ADS_999;
            var props = ShopConfig.GetServerAwardProp(order.props);
            if (hasProps && (props.Count == 0 || props.Exists(static prop => !ClaimedRewards.IsKnownProp(prop.GamePropId))))
            {
                this.SendEvent(new WebReportErrorEvent(WebReportErrorType.AwardListIsNullFromServer, "productid"));
                continue;
            }
            if (!GrantedOrders.TryAdd(order.orderid, row.ProductId))
                continue;
            if (hasProps)
            {
                GamePropController.instance.PropListChangeCommand(props, row.Source, isWithEvent: false);
                shown.Add(props);
            }
            Guard.Run(row.ProductId, () => CompleteOrder(row, order));
        }
        if (shown.Count > 0)
            this.SendEvent(new ShowMultiOrderGainRewardEvent(shown));
    }

    void CompleteOrder(ShopCfg row, PurchaseOrder order)
    {
        if (row.nType == ENUM_SHOP_TYPE.cargo)
            this.SendEvent(new CargoOrderDeliveredEvent(order.extdata ?? ""));
        else if (row.ProductId == ProductId.TICKET_PACK_199)
            this.SendEvent(new CouponsPackPurchaseCompletedEvent());
        else if (row.ProductId == ProductId.NO_ADS_YEAR_999)
            this.SendEvent(new NoAdsOneYearPurchaseCompletedEvent());
        else if (row.ProductId == ProductId.NO_ADS_999)
            RemoveAdsForGood();
    }

    void RemoveAdsForGood()
    {
        var user = this.GetModel<UserModel>();
        this.GetModel<HallStorageModel>().adState.Value = false;
        user.haveBuyNoAd.Value = true;
        if (user.userData.userSetData[SetType.Ad])
            UserDataController.instance.ChangeSetState(SetType.Ad);
        this.SendEvent(new NoAdsPurchaseCompletedEvent());
        this.SendEvent(new AdStateChangeEvent());
        Platform.Instance.OnReportEvent(ReportEvent.AdsOff, ReportKey.unkown, "", IsSendToSdk: true);
    }
}
