namespace Zanth.Common;

/// <summary>How a delivery treats a product.</summary>
public enum ENUM_SHOP_TYPE
{
    shop = 1,
    ads,
    gift,
    cargo,
}

/// <summary>One row of the product table.</summary>
/// <param name="AwardProps">The props that the product is announced with. What it really contains is the server's decision.</param>
/// <param name="usdPrice">The price for analytics.</param>
/// <param name="Source">The reason that a grant of the product's props is reported with.</param>
public readonly record struct ShopCfg(
    string ProductId,
    ENUM_SHOP_TYPE nType,
    ProductType shopType,
    IReadOnlyList<AwardPropInfo>? AwardProps,
    float usdPrice,
    PropSource Source = PropSource.unknown
);

/// <summary>The product table. It is static, because a delivery can arrive before the store has started.</summary>
public static class ShopConfig
{
    public static IReadOnlyDictionary<string, ShopCfg> dicShopCfg { get; } = InitShopConfig().ToDictionary(static row => row.ProductId);

    static ShopCfg[] InitShopConfig() =>
        [
            new(ProductId.NO_ADS_999, ENUM_SHOP_TYPE.ads, ProductType.NonConsumable, [], 9.99f),
            new(ProductId.NO_ADS_YEAR_999, ENUM_SHOP_TYPE.ads, ProductType.Consumable, [], 9.99f, PropSource.oneYearRemoveAdsPack),
            Gift(ProductId.TICKET_PACK_199, new(GamePropId.RewardCoupons, 10), 1.99f, PropSource.rewardCouponsGiftPack),
            Gift(ProductId.WRENCH_PACK_299, new(GamePropId.WrenchToken, 100), 2.99f, PropSource.masterPack),
            Gift(ProductId.WRENCH_PACK_1999, new(GamePropId.WrenchToken, 1000), 19.99f, PropSource.megaPack),
            Gift(ProductId.WRENCH_PACK_999, new(GamePropId.WrenchToken, 450), 9.99f, PropSource.shop450wrench),
            Gift(ProductId.WRENCH_PACK_3999, new(GamePropId.WrenchToken, 2500), 39.99f, PropSource.shop2500wrench),
            Cargo(ProductId.CAEGO_TREASURE_1, .99f),
            Cargo(ProductId.CAEGO_TREASURE_2, 4.99f),
            Cargo(ProductId.CAEGO_TREASURE_3, 9.99f),
            Cargo(ProductId.CAEGO_TREASURE_4, 19.99f),
            Cargo(ProductId.CAEGO_TREASURE_5, 1.99f),
        ];

    static ShopCfg Gift(string productId, AwardPropInfo contents, float usdPrice, PropSource source) =>
        new(productId, ENUM_SHOP_TYPE.gift, ProductType.Consumable, [contents], usdPrice, source);

    static ShopCfg Cargo(string productId, float usdPrice) =>
        new(productId, ENUM_SHOP_TYPE.cargo, ProductType.Consumable, AwardProps: null, usdPrice);

    /// <summary>Returns a product's row, or the default row for an unknown product.</summary>
    public static ShopCfg getShopConfigById(string productId) => dicShopCfg.GetValueOrDefault(productId);

    /// <summary>Converts an order's contents to reward lines, in which a timed prop counts seconds.</summary>
    public static List<AwardPropInfo> GetServerAwardProp(List<ServerProp>? props) =>
        [
            .. from prop in props ?? []
            let id = (GamePropId)prop.id
            select new AwardPropInfo(id, id.IsTimed() ? (int)prop.addtime : prop.num),
        ];
}
