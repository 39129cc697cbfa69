namespace Zanth.Game.Net
{
    /// <summary>Starts the purchase of a product.</summary>
    /// <param name="extdata">A JSON text that the server keeps with the order and hands back with its delivery.</param>
    public sealed record WebGetOrderEvent(string productid, PaySceneId sceneId = PaySceneId.Unknown, string extdata = "{}");

    /// <summary>Asks the server to verify the receipt of a store transaction.</summary>
    /// <param name="IsDuplicateTransaction">The transaction may have been reported before, so it counts as no revenue.</param>
    public sealed record WebVerifyOrderEvent(ProductInfo ProductInfo, bool IsDuplicateTransaction, string ServerOrderId = "");

    /// <summary>Asks the server for the paid orders that have not been granted yet.</summary>
    /// <param name="isActive">The player waits for goods, so errors are shown.</param>
    public sealed record WebRequestDeliveryEvent(bool isActive = true);
}

namespace Zanth.Common.Event
{
    /// <param name="FailedCode">The number of a <see cref="PurchaseFailureReason"/>.</param>
    public sealed record PayFailedEvent(int FailedCode, ProductInfo ProductInfo);
}

namespace HostGameFramework.Runtime
{
    /// <summary>Sent when a coupon pack has been bought and granted.</summary>
    public sealed record CouponsPackPurchaseCompletedEvent;

    /// <summary>Sent when the order for a node of the gift chain has been delivered. The chain then claims that node.</summary>
    public sealed record CargoOrderDeliveredEvent(string extdata);
}
