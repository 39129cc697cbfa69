namespace Zanth.Common;

/// <summary>Shows a product's picture and name.</summary>
public sealed class ProductView : Component
{
    /// <summary>The products in the order of <see cref="pictures"/>. The picture after them stands for the gift chain's products.</summary>
    static readonly string[] pictured =
    [
        ProductId.NO_ADS_YEAR_999,
        ProductId.TICKET_PACK_199,
        ProductId.WRENCH_PACK_299,
        ProductId.WRENCH_PACK_1999,
        ProductId.WRENCH_PACK_999,
        ProductId.WRENCH_PACK_3999,
        ProductId.NO_ADS_999,
    ];

    public Image picture = null!;
    public Text title = null!;
    public Sprite[] pictures = [];

    public void Show(string productId)
    {
        int index = Array.IndexOf(pictured, productId);
        picture.Sprite = index < 0 ? pictures[^1] : pictures[index];
        title.Value = NameOf(productId);
    }

    public static string NameOf(string productId) =>
        productId switch
        {
            ProductId.NO_ADS_999 => Localization_Zanth.GetString_Zanth("prop_1005"),
            ProductId.NO_ADS_YEAR_999 => Localization_Zanth.GetString_Zanth("shop_year"),
            ProductId.TICKET_PACK_199 => Localization_Zanth.Format("shop_coupons", AmountOf(productId)),
            _ when AmountOf(productId) is not "" and var amount => $"{Localization_Zanth.GetString_Zanth("prop_1001")} × {amount}",
            _ => Localization_Zanth.GetString_Zanth("pay_gift"),
        };

    /// <summary>Returns how many of its one prop a pack holds, or an empty text for other products.</summary>
    public static string AmountOf(string productId) =>
        ShopConfig.getShopConfigById(productId).AwardProps is [var line] ? LocalNumbers.Count(line.Count) : "";
}
