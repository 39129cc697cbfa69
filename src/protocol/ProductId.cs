using System.Globalization;

namespace Zanth.Common;

/// <summary>The ids under which the store and the server know the products.</summary>
public static class ProductId
{
    public const string NO_ADS_999 = "pelvane_no_ads_9.99",
        NO_ADS_YEAR_999 = "pelvane_no_ads_oneyear_9.99",
        WRENCH_PACK_299 = "pelvane_wrench_2.99",
        WRENCH_PACK_999 = "pelvane_wrench_9.99",
        WRENCH_PACK_1999 = "pelvane_wrench_19.99",
        WRENCH_PACK_3999 = "pelvane_wrench_39.99",
        TICKET_PACK_199 = "pelvane_ticket_1.99",
        CAEGO_TREASURE_1 = "pelvane_cargo_treasure_0.99",
        CAEGO_TREASURE_2 = "pelvane_cargo_treasure_4.99",
        CAEGO_TREASURE_3 = "pelvane_cargo_treasure_9.99",
        CAEGO_TREASURE_4 = "pelvane_cargo_treasure_19.99",
        CAEGO_TREASURE_5 = "pelvane_cargo_treasure_1.99";

    /// <summary>Returns the price in euros, which stands at the end of each id.</summary>
    public static decimal PriceOf(string productId) =>
        decimal.Parse(productId[(productId.LastIndexOf('_') + 1)..], CultureInfo.InvariantCulture);
}
