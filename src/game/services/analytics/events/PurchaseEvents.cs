/*
 * Holds the analytics events of a purchase and of the rating question. PurchaseTAEvent carries the
 * price data, and OrderTAEvent adds the product and rewards for the start, verification and finish
 * of an order.
 */
namespace Sdk.ThinkingAnalytics;

/// <summary>The properties that all stages of a purchase report.</summary>
public abstract class PurchaseTAEvent(string eventKey) : AbstractTAEvent(eventKey)
{
    public string? currencyType;
    public bool isFirstPay;
    public float price,
        usdPrice;
}

public abstract class OrderTAEvent(string eventKey) : PurchaseTAEvent(eventKey)
{
    public string? product_id;
    /// <summary>
    /// Starts as an empty list, so entries can be added at once. Each entry maps names to whole
    /// numbers.
    /// </summary>
    public List<Dictionary<string, int>> reward_info = [];
}

public sealed class InitiationOfPaymentsTAEvent() : OrderTAEvent("InitiationOfPayments");

public sealed class ReqProductVerifyTAEvent() : OrderTAEvent("initiateverification")
{
    /// <summary>The store's transaction id.</summary>
    public string? orderId;
}

public sealed class OrderPaymentFinishTAEvent() : OrderTAEvent("orderPaymentFinish")
{
    public string? orderId,
        pay_reason;
}

/// <summary>
/// Derives from PurchaseTAEvent directly and declares its own productId and rewardInfo, so code
/// that handles an OrderTAEvent does not receive failures.
/// </summary>
public sealed class OrderPaymentFailTAEvent() : PurchaseTAEvent("OrderPaymentFail")
{
    public string? orderId,
        productId;
    public int failReason;
    public List<Dictionary<string, int>> rewardInfo = [];
}

public sealed class EvaluateTAEvent() : AbstractTAEvent("evaluate")
{
    /// <summary>The answer: 1 is satisfied, 2 is not satisfied, 3 is later.</summary>
    public int clickId;
}
