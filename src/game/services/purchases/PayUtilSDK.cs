namespace Zanth.Common;

public enum ENUM_IAP_STATUS
{
    unknown = -1,
    purchasing,
    complete,
}

/// <summary>
/// The game's access to the store. It buys the product of a server order and hands each paid transaction to the server's verification.
/// Only then is the transaction confirmed, so the store keeps it through lost responses and crashes.
/// </summary>
public sealed partial class PayUtilSDK : MonoSingleton_Zanth<PayUtilSDK>, IStoreListener, ICanGetModel, ICanSendEvent
{
    const string LogTag = "PayUtilSDK";

    /// <summary>The paid transactions that are not confirmed yet, by their id.</summary>
    readonly Dictionary<string, StoreProduct> mCacheOrderRecord = [];

    IStore? mStoreController;
    IReadOnlyList<StoreProduct>? storeProducts;
    bool hostServicesInitialized;

    /// <summary>The server's order for the purchase that is being made.</summary>
    [Runtime]
    public string CurOrderId { get; set; } = "";

    [Runtime]
    public string InitFailedReason { get; private set; } = "No message returned yet!";

    [Runtime]
    public ENUM_IAP_STATUS curIAPStatus { get; private set; } = ENUM_IAP_STATUS.unknown;

    public IEnumerable<ProductInfo> productList => (storeProducts ?? []).Select(GetProductInfo);
    public StoreRoutes Routes => mStoreController?.Routes ?? StoreRoutes.Google;

    UserModel User => this.GetModel<UserModel>();

    protected override void OnCreate() => this.Hear<AccountChangeResetLocalDataEvent>(_ => mCacheOrderRecord.Clear());

    // ---- starting the store ----

    /// <summary>Starts the store. Call it once the player has consented.</summary>
    public void InitializeHostServices()
    {
        hostServicesInitialized = true;
        InitializePurchasing(new LocalStore());
    }

    public void InitializePurchasing(IStore store)
    {
        if (!hostServicesInitialized || IsInitialized())
            return;
        Log.Info("paySdkUtil.InitializePurchasing");
        mCacheOrderRecord.Clear();
        mStoreController = store;
        store.Initialize(ShopConfig.dicShopCfg.Values.Select(static row => (row.ProductId, row.shopType)), this);
    }

    public bool IsInitialized() => storeProducts != null;

    /// <summary>Says what the player has to spend, if the store knows.</summary>
    public void DescribePurse(Action<string> show) => mStoreController?.DescribePurse(show);

    public void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        storeProducts = products;
        Log.Info($"{LogTag}.OnInitialized: success!");
        foreach (var product in products)
            Log.Info(
                $"{LogTag}.OnInitialized: product id = {product.Id}, product price = {product.Price}, currency code = {product.CurrencyCode}, strPrice = {product.PriceText}"
            );
        if (User.isLogin)
            RestoreCachePurchase();
    }

    public void OnInitializeFailed(InitializationFailureReason error, string message = "")
    {
        Log.Warning($"{LogTag}.OnInitializeFailed: fail! code = {error}, message = {message}");
        InitFailedReason = Enum.IsDefined(error) ? $"{error}" : "Unknow";
    }

    // ---- products ----

    /// <summary>
    /// Returns a product's price for a button, with a second line that says that it is pretend money. It is empty when the store does not list
    /// the product.
    /// </summary>
    public static string GetProducePriceString(string productId) =>
        InstanceZanth.GetProductDataByProductId(productId) is { } product
            ? $"{product.PriceText}\n<size=80%>{Localization_Zanth.GetString_Zanth("pay_pretend")}</size>"
            : "";

    public StoreProduct? GetProductDataByProductId(string productId) => storeProducts?.FirstOrDefault(product => product.Id == productId);

    public static ProductInfo GetProductInfo(StoreProduct product) =>
        new(
            product.Id,
            (float)product.Price,
            product.PriceText,
            product.CurrencyCode,
            product.Receipt,
            product.TransactionId,
            product.OriginalTransactionId
        );

    // ---- buying ----

    public void BuyProduct(string productID)
    {
        if (curIAPStatus == ENUM_IAP_STATUS.purchasing)
            Log.Info($"{LogTag}.BuyProduct: fail. product id = {productID}, because the payment is in progress ");
        else if (!IsInitialized())
        {
            Log.Warning($"{LogTag}.BuyProduct:  fail. iap not initialized!");
            Platform.Instance.OnReportEvent(ReportEvent.IAPFailed, ReportKey.value, InitFailedReason, IsSendToSdk: true);
        }
        else if (GetProductDataByProductId(productID) is not { IsAvailable: true } product)
            Log.Warning($"{LogTag}.BuyProduct:  fail. not purchasing product, either is not found or is not available for purchase");
        else
        {
            Log.Info($"{LogTag}.BuyProduct: start buy product id = {productID}, curOrderId = {CurOrderId}");
            curIAPStatus = ENUM_IAP_STATUS.purchasing;
            this.SendEvent(new LeaveAppEvent(LevelAppType.Pay));
            mStoreController!.InitiatePurchase(product, CurOrderId);
        }
    }

    public void ProcessPurchase(StoreProduct product)
    {
        Log.Info($"{LogTag}.ProcessPurchase: pay success! product id = {product.Id}, transactionID = {product.TransactionId}");
        if (OrderOf(product) == CurOrderId)
            curIAPStatus = ENUM_IAP_STATUS.complete;
        KeepUntilVerified(product);
        SendVerifyOrder(product, isDuplicateTransaction: false);
    }

    public void OnPurchaseDeferred(StoreProduct product) => curIAPStatus = ENUM_IAP_STATUS.complete;

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        Log.Info($"{LogTag}.OnPurchaseFailed: fail! product id = {product.Id}, code = {reason}");
        curIAPStatus = ENUM_IAP_STATUS.complete;
        this.SendEvent(new PayFailedEvent((int)reason, GetProductInfo(product)));
        if (reason != PurchaseFailureReason.DuplicateTransaction)
            return;
        KeepUntilVerified(product);
        SendVerifyOrder(product, isDuplicateTransaction: true);
    }

    /// <summary>An old transaction can arrive during a new purchase, so its own payload counts before the current order.</summary>
    string OrderOf(StoreProduct product) => product.Payload != "" ? product.Payload : CurOrderId;

    void KeepUntilVerified(StoreProduct product)
    {
        mCacheOrderRecord.TryAdd(product.TransactionId, product);
        User.AddPayServerOrderIdBind(product.TransactionId, OrderOf(product));
    }

    // ---- verifying ----

    /// <summary>Whether the product is paid for, and the server has yet to say so.</summary>
    public bool IsVerifying(string productId) => mCacheOrderRecord.Values.Any(product => product.Id == productId);

    public void SendVerifyOrder(StoreProduct product, bool isDuplicateTransaction, bool isSubscribe = false)
    {
        Log.Info(
            $"{LogTag}.SendVerifyOrder: product id = {product.Id}, is duplicate transaction = {isDuplicateTransaction}, is subscribe = {isSubscribe}"
        );
        if (product.Id == "")
            return;
        var info = GetProductInfo(product) with { IsSubscribe = isSubscribe };
        this.SendEvent(new WebVerifyOrderEvent(info, isDuplicateTransaction, User.GetPayServerOderId(product.TransactionId)));
    }

    /// <summary>Finishes a transaction at the store, once the server has verified it.</summary>
    public void ConfirmPendingPurchase(string transactionId)
    {
        if (!IsInitialized())
            Log.Warning($"{LogTag}.ConfirmPendingPurchase: fail! because iap not initialized.");
        else if (!mCacheOrderRecord.Remove(transactionId, out var product))
            Log.Info($"{LogTag}.ConfirmPendingPurchase: remove failed! transactionId = {transactionId}");
        else
        {
            Log.Info($"{LogTag}.ConfirmPendingPurchase: remove success! transactionId = {transactionId}");
            mStoreController!.ConfirmPendingPurchase(product);
        }
    }
}
