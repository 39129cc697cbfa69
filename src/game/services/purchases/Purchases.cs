using Zanth.Common;

namespace Zanth.Common
{
    /// <summary>Where a purchase began. The numbers are reported.</summary>
    public enum PaySceneId
    {
        Unknown = -1,
        Shop = 100,
        WorkShop,
        GameResult,
        FlyBee,
        GameLose,
        BlockUseMagic,
        TruckRefitWrenchNotEnough,
        CargoGift = 200,
    }

    public static class ProductId
    {
        public const string TICKET_PACK_199 = "pelvane_ticket_1.99",
            WRENCH_PACK_1999 = "pelvane_wrench_19.99";
    }

    /// <summary>The interface for real-money purchases. No store is connected yet.</summary>
    public static class PayUtilSDK
    {
        /// <summary>Returns a product's price for display, or an empty string when it is not sold.</summary>
        public static string GetProducePriceString(string productId) => "";
    }
}

namespace Zanth.Game.Net
{
    /// <summary>Requests an order for a product that the player wants to buy.</summary>
    public sealed record WebGetOrderEvent(string productid, PaySceneId sceneId = PaySceneId.Unknown, string extdata = "{}");

    /// <summary>Requests the rewards for inviting friends.</summary>
    /// <param name="entrance">The panel that the player came from.</param>
    public sealed record WebGetShareTaskEvent(bool playerClickAskShareList, string entrance = "");
}

namespace HostGameFramework.Runtime
{
    /// <summary>Sent when a coupon pack has been bought and granted.</summary>
    public sealed record CouponsPackPurchaseCompletedEvent;
}
