namespace Zanth.Common;

public enum ProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}

/// <summary>Why a purchase failed. The numbers go to analytics.</summary>
public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

public enum InitializationFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

/// <summary>Which of the server's two sets of order routes takes a store's receipts.</summary>
public enum StoreRoutes
{
    Google,
    Apple,
}

/// <summary>A product as the store lists it. A bought one also carries its transaction.</summary>
public sealed record StoreProduct(string Id, decimal Price, string CurrencySign, string CurrencyCode, bool IsAvailable = true)
{
    public string PriceText => Format(Price);

    public string TransactionId { get; init; } = "";
    public string? OriginalTransactionId { get; init; }
    public string Receipt { get; init; } = "";

    /// <summary>The payload that the purchase was started with, if the store hands it back.</summary>
    public string Payload { get; init; } = "";

    /// <summary>Writes an amount in the currency of the price.</summary>
    public string Format(decimal amount) => LocalNumbers.Price(amount, CurrencySign);
}

/// <summary>An in-app purchase service. It hands a paid transaction to its listener again and again until that is confirmed.</summary>
public interface IStore
{
    StoreRoutes Routes { get; }

    void Initialize(IEnumerable<(string Id, ProductType Type)> products, IStoreListener listener);

    /// <summary>Shows the store's pay sheet. The listener hears that the purchase was made, has failed, or is deferred.</summary>
    void InitiatePurchase(StoreProduct product, string payload);

    /// <summary>Says what the player has to spend, if the store knows. The callback does not run otherwise.</summary>
    void DescribePurse(Action<string> show);

    void ConfirmPendingPurchase(StoreProduct product);

    /// <summary>Hands all unconfirmed transactions over again.</summary>
    /// <param name="done">Gets whether the store could be asked.</param>
    void RestoreTransactions(Action<bool>? done = null);
}

public interface IStoreListener
{
    void OnInitialized(IReadOnlyList<StoreProduct> products);

    void OnInitializeFailed(InitializationFailureReason error, string message = "");

    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);

    /// <summary>The payment is still open. If it is made, <see cref="ProcessPurchase"/> follows, maybe in a later run.</summary>
    void OnPurchaseDeferred(StoreProduct product);
}
