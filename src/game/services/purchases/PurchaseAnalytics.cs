/*
 * Reports a purchase to analytics at each stage: the order, the verification, the completed
 * payment and the failure. The first three go through TrackStage, which adds the product's
 * contents, and then Track, which adds price and currency and sends the event. A failure describes
 * its contents under other keys and so goes to Track directly. All stages share the PayTimes
 * counter, which only a completed payment raises, so each event before that still counts as part
 * of a first purchase.
 */
using System.Globalization;

namespace Zanth.Common;

/// <summary>Counts purchases and reports their stages.</summary>
static class PurchaseAnalytics
{
    static PlayerPrefsIntProperty PayTimes => GameArchitecture.Interface.GetModel<StatisticModel>().playerPayTimes;

    public static void TrackOrder(string productId)
    {
        // A product that the store has not listed, or any product before the store has started,
        // yields null here and is not tracked.
        if (ShopConfig.dicShopCfg.ContainsKey(productId) && PayUtilSDK.InstanceZanth.GetProductDataByProductId(productId) is { } product)
            TrackStage(new InitiationOfPaymentsTAEvent(), PayUtilSDK.GetProductInfo(product));
    }

    public static void TrackVerification(ProductInfo product) =>
        TrackStage(new ReqProductVerifyTAEvent { orderId = product.TransactionId }, product);

    /// <param name="isSandbox">The purchase cost no real money, so its revenue is 0.</param>
    public static void VerifyOrderCompleteReport(ProductInfo product, bool isSandbox, string reason)
    {
        var paid = isSandbox ? product with { ProductPrice = 0 } : product;
        // The invariant culture keeps the decimal point: 1.99 stays "1.99" where the player's
        // locale would write "1,99".
        string price = paid.ProductPrice.ToString(CultureInfo.InvariantCulture);
        Platform.Instance.ReportPurchase(paid.ProductPrice, paid.IsoCurrencyCode);
        Platform.Instance.OnReportEvent(
            ReportEvent.IAPPurchase,
            ReportKey.value,
            paid.ProductId,
            paid.IsoCurrencyCode,
            price,
            paid.TransactionId,
            IsSendToSdk: true
        );
        if (ShopConfig.dicShopCfg.ContainsKey(paid.ProductId))
            TrackStage(new OrderPaymentFinishTAEvent { orderId = paid.TransactionId, pay_reason = reason }, paid);
        // This must come after TrackStage, which reads the counter: the first payment is reported
        // at 0 as a first one, and the next at 1 is not.
        PayTimes.Value++;
    }

    public static void OnPayFailedEvent(PayFailedEvent e)
    {
        if (!ShopConfig.dicShopCfg.TryGetValue(e.ProductInfo.ProductId, out var row))
            return;
        var failure = new OrderPaymentFailTAEvent
        {
            productId = row.ProductId,
            failReason = e.FailedCode,
            rewardInfo = Describe(row.AwardProps, "itemId", "itemNum"),
        };
        Track(failure, e.ProductInfo);
    }

    static void TrackStage(OrderTAEvent stage, ProductInfo product)
    {
        stage.product_id = product.ProductId;
        var row = ShopConfig.getShopConfigById(product.ProductId);
        // Cargo rows have no props in the table, so their contents are read from the gift chain's
        // front node at the moment of the report.
        var props = row.nType == ENUM_SHOP_TYPE.cargo ? CargoController.AwardsOf(CargoModelQuery.Instance.GetFrontNode()) : row.AwardProps;
        stage.reward_info = Describe(props, "item_id", "item_num");
        Track(stage, product);
    }

    static void Track(PurchaseTAEvent stage, ProductInfo product)
    {
        stage.currencyType = product.IsoCurrencyCode;
        stage.price = product.ProductPrice;
        stage.usdPrice = ShopConfig.getShopConfigById(product.ProductId).usdPrice;
        stage.isFirstPay = PayTimes.Value <= 0;
        stage.Track();
    }

    /// <summary>
    /// Turns each prop into one small dictionary, so 10 coupons give one entry with the count 10.
    /// Null props give an empty list.
    /// </summary>
    static List<Dictionary<string, int>> Describe(IEnumerable<AwardPropInfo>? props, string idKey, string countKey) =>
        [.. (props ?? []).Select(prop => new Dictionary<string, int> { [idKey] = (int)prop.GamePropId, [countKey] = prop.Count })];
}
