using Zanth.Common;

namespace Pelvane.Server;

/// <param name="addtime">The seconds that a timed prop lasts.</param>
internal sealed record OrderProp(int id, int num, long addtime = 0);

/// <summary>Lists what each product contains.</summary>
internal static class Products
{
    const int Wrenches = (int)GamePropId.WrenchToken,
        Coupons = (int)GamePropId.RewardCoupons,
        NoAds = (int)GamePropId.NoAds;
    const long YearSeconds = 365 * 24 * 3600;

    static readonly Dictionary<string, OrderProp[]> packs = new()
    {
        [ProductId.NO_ADS_999] = [],
        [ProductId.NO_ADS_YEAR_999] = [new(NoAds, 1, YearSeconds)],
        [ProductId.TICKET_PACK_199] = [new(Coupons, 10)],
        [ProductId.WRENCH_PACK_299] = [new(Wrenches, 100)],
        [ProductId.WRENCH_PACK_999] = [new(Wrenches, 450)],
        [ProductId.WRENCH_PACK_1999] = [new(Wrenches, 1000)],
        [ProductId.WRENCH_PACK_3999] = [new(Wrenches, 2500)],
    };

    /// <summary>Whether the product pays for a node of the gift chain, which hands out the contents itself.</summary>
    public static bool IsCargo(string productId) =>
        productId
            is ProductId.CAEGO_TREASURE_1
                or ProductId.CAEGO_TREASURE_2
                or ProductId.CAEGO_TREASURE_3
                or ProductId.CAEGO_TREASURE_4
                or ProductId.CAEGO_TREASURE_5;

    /// <summary>Whether the product fills the player's stock, so that a second one is as welcome as the first.</summary>
    public static bool IsForStock(string productId) => ContentsOf(productId) is [{ id: Wrenches or Coupons }];

    public static bool Exists(string productId) => packs.ContainsKey(productId) || IsCargo(productId);

    public static OrderProp[] ContentsOf(string productId) => packs.GetValueOrDefault(productId, []);
}
