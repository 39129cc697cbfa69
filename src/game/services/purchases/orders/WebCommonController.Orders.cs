// Gets an order from the server before the store's sheet opens, and has the receipt verified afterwards.
partial class WebCommonController
{
    const int VerifyRetries = 5;

    static PayUtilSDK Store => PayUtilSDK.InstanceZanth;
    /// <summary>
    /// Follows the store that is running, so an order and its verification go to the same set of
    /// routes.
    /// </summary>
    static string PayRoutes => Store.Routes == StoreRoutes.Apple ? "/v2/pay/apple" : "/v2/pay/google";

    [RegistersHandlers]
    void RegisterPurchaseHandlers()
    {
        Handle<WebGetOrderEvent>(OnGetOrder_Zanth);
        Handle<WebVerifyOrderEvent>(OnVerifyOrder_Zanth);
        Handle<WebRequestDeliveryEvent>(OnWebRequestDeliveryEvent);
        // Other progress may lack what was bought in the meantime.
        Handle<CloudCopyAppliedEvent>(_ => this.SendEvent(new WebRequestDeliveryEvent(isActive: false)));
        // Verification is not posted before login, so unfinished purchases are taken up again
        // here.
        Handle<UserLoginSuccessEvent>(static _ => Store.ResumePurchases());
    }

    void OnGetOrder_Zanth(WebGetOrderEvent e)
    {
        if (!Store.CheckCanReachStore())
            return;
        // This product is a consumable, so the store itself would sell it twice. The two
        // conditions cover successive stages: IsVerifying holds from payment until the transaction
        // is confirmed, and isDeliveryDue from verification until the server answers the delivery
        // request.
        if (e.productid == ProductId.NO_ADS_YEAR_999 && (isDeliveryDue || Store.IsVerifying(e.productid)))
        {
            CommonTipPanel.ShowTip("pay_pending"); // Whoever has seen nothing happen would pay for a second year.
            return;
        }
        var command = new WebCommand(PayRoutes + "/order", OnGetOrderComplete_Zanth)
            .With("productid", e.productid)
            .With("sceneid", (int)e.sceneId)
            .With("extdata", e.extdata);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);
        // Counts the request itself, whether or not the server then grants an order.
        PurchaseAnalytics.TrackOrder(e.productid);
    }

    void OnGetOrderComplete_Zanth(string json)
    {
        if (
            DataOrShowError(WebResult<OrderResult>.Read(json), WebReportErrorType.GetOrderComplete, nameof(OnGetOrderComplete_Zanth))
            is not { } order
        )
            return;
        // A second tap can bring a second order while the first one's sheet is open.
        if (Store.curIAPStatus != ENUM_IAP_STATUS.purchasing)
            Store.CurOrderId = order.orderid ?? "";
        // In debug mode the goods are granted straight from the order and the pay sheet never
        // opens. The order is still recorded as granted, so a later delivery of the same id is
        // skipped.
        bool skipsStore = AppConfig_Zanth.isDebug;
        if (skipsStore)
            onClientDeliver_Zanth(new(state: 1, [new(order.orderid, order.productid, order.props)]));
        else if (!string.IsNullOrEmpty(order.productid))
            Store.BuyProduct(order.productid);
    }

    void OnVerifyOrder_Zanth(WebVerifyOrderEvent e)
    {
        // Without a login nothing is posted and nothing is confirmed, so the store keeps the
        // transaction and hands it over again.
        if (this.GetModel<UserModel>().isLogin)
            Post(VerifyRequest(e));
        else
            Log.Info("WebCommonController.OnVerifyGoogleOrder_Zanth: fail. not login!");
        PurchaseAnalytics.TrackVerification(e.ProductInfo);
    }

    /// <summary>
    /// The callback captures the product and the duplicate flag, so the answer is matched to the
    /// transaction that was sent, even if another purchase has begun since. Only the Apple routes
    /// also get the product and transaction ids, with an empty text for a missing original id.
    /// </summary>
    WebCommand VerifyRequest(WebVerifyOrderEvent e)
    {
        var product = e.ProductInfo;
        var command = new WebCommand(PayRoutes + "/verify", json => OnVerifyOrderComplete_Zanth(json, product, e.IsDuplicateTransaction))
            .With("orderid", e.ServerOrderId)
            .With("receipt", product.Receipt);
        if (Store.Routes == StoreRoutes.Apple)
            command
                .With("productid", product.ProductId)
                .With("transactionid", product.TransactionId)
                .With("originaltransactionid", product.OriginalTransactionId ?? "");
        command.SetErrorRetryNum(VerifyRetries);
        return command;
    }

    /// <summary>
    /// Finishes a verified purchase in a fixed order: confirm the transaction, report the revenue,
    /// then ask for the goods. A network error or a refusal returns before the confirmation, so the
    /// transaction stays pending at the store and can be verified again.
    /// </summary>
    void OnVerifyOrderComplete_Zanth(string json, ProductInfo productInfo, bool isDuplicateTransaction)
    {
        var reply = WebResult<VerifyOrderResult>.Read(json);
        if (reply.code == WebResultCode.NetError)
        {
            Store.ResumePurchasesLater();
            if (!isDuplicateTransaction)
                CommonTipPanel.ShowTip("pay_pending"); // It is paid, and must not be bought again.
            return;
        }
        if (DataOrShowError(reply, WebReportErrorType.VerifyOrderComplete, nameof(OnVerifyOrderComplete_Zanth)) is not { } verified)
            return;
        var user = this.GetModel<UserModel>();
        // Read before the transaction is added to the list below. Afterwards the id would already
        // be found there, and a first payment would be taken for a repeated one and go unreported.
        bool isFirstReport = !isDuplicateTransaction && !user.deliverOrderList.Contains(productInfo.TransactionId);
        // The id confirmed is the one the server names. If it names none, the transaction stays
        // open at the store, but the delivery is requested all the same.
        if (!string.IsNullOrEmpty(verified.transactionid))
        {
            user.AddDeliverOrder_Zanth(verified.transactionid);
            doSdkDeliver_Zanth(verified.transactionid);
        }
        if (isFirstReport)
            PurchaseAnalytics.VerifyOrderCompleteReport(productInfo, isSandbox: verified.sandbox == 1, reply.reason ?? "");
        // Set before the request, because its answer clears the flag unless that answer is a
        // network error. Until then a second year without adverts cannot be ordered.
        isDeliveryDue = true;
        this.SendEvent(new WebRequestDeliveryEvent());
    }

    /// <summary>
    /// The link to the server's order is needed only for sending a verification, so it goes once
    /// that has succeeded. The store then confirms only a transaction that it still has on record,
    /// and just logs any other id.
    /// </summary>
    void doSdkDeliver_Zanth(string transactionId)
    {
        this.GetModel<UserModel>().RemovePayServerOrderIdBind(transactionId);
        Store.ConfirmPendingPurchase(transactionId);
    }

    /// <summary>Returns a response's data. Without any, it shows the error, and reports a response that could not be read.</summary>
    T? DataOrShowError<T>(WebResult<T> reply, WebReportErrorType errorType, string handler)
        where T : class
    {
        if (reply is { code: WebResultCode.Success, data: { } data })
            return data;
        // Success can only reach this line with its data missing, so it is reported like an
        // unreadable response. An ordinary error code from the server is shown to the player but
        // not reported.
        if (reply.IsUnreadable || reply.code == WebResultCode.Success)
            this.SendEvent(new WebReportErrorEvent(errorType, handler + "null"));
        ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
        return null;
    }
}
