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

    /// <summary>The shop that takes real money: none does yet.</summary>
    public static class PayUtilSDK
    {
        /// <summary>As players read it; empty for what is not sold.</summary>
        public static string GetProducePriceString(string productId) => "";
    }
}

namespace Zanth.Game.Net
{
    /// <summary>The player wants to buy something.</summary>
    public sealed record WebGetOrderEvent(string productid, PaySceneId sceneId = PaySceneId.Unknown, string extdata = "{}");

    /// <summary>The player wants to see what inviting friends brings.</summary>
    /// <param name="entrance">The panel from which they came.</param>
    public sealed record WebGetShareTaskEvent(bool playerClickAskShareList, string entrance = "");
}

namespace HostGameFramework.Runtime
{
    /// <summary>A pack of coupons has been bought and given.</summary>
    public sealed record CouponsPackPurchaseCompletedEvent;
}
