/*
 * Turns a purchase into a chain of server calls and reports its outcome to the listener.
 * InitiatePurchase fetches the purse, the pay sheet asks the player, and Pay posts the payment,
 * whose reply decides the listener callback. Initialize has to run first, because the later steps
 * use the listener and product list it stores. Paid payments reach the listener through HandOver,
 * either from the pay reply or from RestoreTransactions, which asks the server for unfinished
 * ones. Pending and uncertain payments start a timer that calls RestoreTransactions again.
 */
namespace Zanth.Common;

/// <summary>
/// The store that ships. It takes no money: each player has some pretend money to spend, and the game's server records the payments and signs
/// their receipts.
/// </summary>
sealed class LocalStore : IStore
{
    const float PollSeconds = 10;
    const string CurrencySign = "€";

    sealed record Payment(string transactionid, string productid, string payload, PaymentState state, string receipt);

    sealed record Purse(decimal balance, decimal perday);

    IStoreListener listener = null!;
    List<StoreProduct> products = [];
    /// <summary>
    /// The waiting poll, if there is one. PollLater kills it before setting another, so two timers
    /// never wait side by side.
    /// </summary>
    Tween? poll;

    public StoreRoutes Routes => StoreRoutes.Google;

    public void Initialize(IEnumerable<(string Id, ProductType Type)> products, IStoreListener listener)
    {
        this.listener = listener;
        this.products = [.. products.Select(static product => Listing(product.Id))];
        listener.OnInitialized(this.products);
    }

    static StoreProduct Listing(string productId)
    {
        decimal price = (decimal)ShopConfig.getShopConfigById(productId).usdPrice;
        return new(productId, price, CurrencySign, "EUR");
    }

    // ---- paying ----

    public void InitiatePurchase(StoreProduct product, string payload)
    {
        // Matched by the End in OnPurse, which runs before the sheet opens.
        RewardClaimMaskHelper.Begin();
        Post(new("/store/purse", text => OnPurse(product, payload, WebResult<Purse>.Read(text))));
    }

    public void DescribePurse(Action<string> show)
    {
        Post(new("/store/purse", OnReply));

        void OnReply(string text)
        {
            // The first product only lends its currency format to the amounts. After a failed
            // reply or with no products, show is not called.
            if (WebResult<Purse>.Read(text) is { code: WebResultCode.Success, data: { } purse } && products is [var any, ..])
                show(new PaySheetData(any, purse.balance, purse.perday).PurseText);
        }
    }

    void OnPurse(StoreProduct product, string payload, WebResult<Purse> reply)
    {
        RewardClaimMaskHelper.End();
        if (reply is { code: WebResultCode.Success, data: { } purse })
            ShowSheet(product, payload, purse);
        else
        {
            ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            listener.OnPurchaseFailed(product, PurchaseFailureReason.PurchasingUnavailable);
        }
    }

    void ShowSheet(StoreProduct product, string payload, Purse purse)
    {
        var sheet = new PaySheetData(product, purse.balance, purse.perday, OnSheetClosed);
        // Without a PaySheetPanel nothing would call OnSheetClosed, so the failure is reported
        // here and the objects are not paused.
        if (UIKit.OpenPanel(UICfg.PaySheetPanel, UILevel.Forward, uiData: sheet) is PaySheetPanel)
            Engine.Objects.Pause(paused: true);
        else
            listener.OnPurchaseFailed(product, PurchaseFailureReason.PurchasingUnavailable);

        void OnSheetClosed(bool isAccepted)
        {
            // Undoes the pause for a refusal too: the panel calls back from its OnClose, with
            // false unless the buy button was used.
            Engine.Objects.Pause(paused: false);
            if (isAccepted)
                Pay(product, payload);
            else
                listener.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
        }
    }

    void Pay(StoreProduct product, string payload)
    {
        var command = new WebCommand("/store/pay", text => OnPayReply(product, WebResult<Payment>.Read(text)))
            .With("productid", product.Id)
            .With("payload", payload);
        command.SetErrorRetryNum(1);
        RewardClaimMaskHelper.Begin();
        Post(command);
    }

    void OnPayReply(StoreProduct product, WebResult<Payment> reply)
    {
        RewardClaimMaskHelper.End();
        // A success code without data also lands here, since there is then no payment state to act
        // on.
        if (reply is not { code: WebResultCode.Success, data: { } payment })
        {
            // Whoever reads "try again" pays twice when only the response was lost.
            if (reply.code == WebResultCode.NetError)
                CommonTipPanel.ShowTip("pay_unsure");
            else
                ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
            // A later poll can still find this payment paid, so ProcessPurchase may follow this
            // failure for the same product.
            listener.OnPurchaseFailed(product, PurchaseFailureReason.Unknown);
            // The payment may have been made although its response was lost.
            PollLater();
        }
        else if (payment.state == PaymentState.Pending)
        {
            CommonTipPanel.ShowTip("pay_pending");
            listener.OnPurchaseDeferred(product);
            PollLater();
        }
        else if (payment.state == PaymentState.Declined)
        {
            CommonTipPanel.ShowTip("pay_failed");
            listener.OnPurchaseFailed(product, PurchaseFailureReason.PaymentDeclined);
        }
        else
            HandOver(payment);
    }

    void HandOver(Payment payment)
    {
        // The listed product is copied with the payment's details, so the list keeps its plain
        // entries. A payment for an unlisted product reaches no callback.
        if (products.Find(product => product.Id == payment.productid) is { } listed)
            listener.ProcessPurchase(
                listed with
                {
                    TransactionId = payment.transactionid,
                    Receipt = payment.receipt,
                    Payload = payment.payload,
                }
            );
    }

    // ---- unfinished payments ----

    public void ConfirmPendingPurchase(StoreProduct product) =>
        Post(new WebCommand("/store/finish", null).With("transactionid", product.TransactionId));

    /// <summary>
    /// Hands over the paid payments in the reply, then calls done, with true only for a success
    /// code. A payment that the server still lists is handed over again by the next call.
    /// </summary>
    public void RestoreTransactions(Action<bool>? done = null)
    {
        Post(new("/store/unfinished", OnReply));

        void OnReply(string text)
        {
            var reply = WebResult<List<Payment>>.Read(text);
            // A reply without data, as after an error, counts as an empty list.
            var payments = reply.data ?? [];
            foreach (var payment in payments.Where(static payment => payment.state == PaymentState.Paid))
                HandOver(payment);
            // Polling goes on only after a network error or while a payment is pending. Other
            // error codes end it until something calls PollLater again.
            if (reply.code == WebResultCode.NetError || payments.Exists(static payment => payment.state == PaymentState.Pending))
                PollLater();
            done?.Invoke(reply.code == WebResultCode.Success);
        }
    }

    void PollLater()
    {
        // A new request restarts the full ten seconds instead of adding a second timer.
        poll?.Kill();
        poll = Engine.Tweens.Call(PollSeconds, () => RestoreTransactions(), PayUtilSDK.InstanceZanth, unscaled: true);
    }

    static void Post(WebCommand command) => WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
}
