namespace Zanth.Common;

/// <summary>The products that a package of the shop can stand for. Templates use the names.</summary>
public enum ShopProductEnum
{
    Unknown,
    NO_ADS_YEAR_999,
    TICKET_PACK_199,
    WRENCH_PACK_299,
    WRENCH_PACK_1999,
    WRENCH_PACK_999,
    WRENCH_PACK_3999,
}

/// <summary>One package of the shop, with its price and its purchase button.</summary>
public sealed class ShopPkgItem : Component, ICanSendEvent
{
    public ShopProductEnum ProductID;
    public SceneObject btn_purchase = null!;
    public Text text_purchase = null!;

    /// <summary>A package shows either its product's name or, beside an icon, its amount.</summary>
    [Optional]
    public Text? text_name,
        text_amount;

    /// <summary>The overlay that takes the button's place for a player who is rid of adverts for good.</summary>
    [Optional]
    public SceneObject? ctn_mask;

    string Product =>
        ProductID switch
        {
            ShopProductEnum.NO_ADS_YEAR_999 => ProductId.NO_ADS_YEAR_999,
            ShopProductEnum.TICKET_PACK_199 => ProductId.TICKET_PACK_199,
            ShopProductEnum.WRENCH_PACK_299 => ProductId.WRENCH_PACK_299,
            ShopProductEnum.WRENCH_PACK_1999 => ProductId.WRENCH_PACK_1999,
            ShopProductEnum.WRENCH_PACK_999 => ProductId.WRENCH_PACK_999,
            ShopProductEnum.WRENCH_PACK_3999 => ProductId.WRENCH_PACK_3999,
            _ => "",
        };

    protected override void OnCreate() => Refresh();

    public void Refresh()
    {
        text_purchase.Value = PayUtilSDK.GetProducePriceString(Product);
        text_name?.Value = ProductView.NameOf(Product);
        text_amount?.Value = ProductView.AmountOf(Product);
        if (ctn_mask == null || ProductID != ShopProductEnum.NO_ADS_YEAR_999 || GameDataQueryController.instance.GetAdState())
            return;
        btn_purchase.SetActive(false);
        ctn_mask.SetActive(true);
        ctn_mask.Transform.Find("btn_purchaseGray")?.Object.GetInChildren<Text>()?.Value = text_purchase.Value;
    }

    public void OnBtnPurchaseClick()
    {
        if (Product != "" && btn_purchase.ActiveSelf)
            this.SendEvent(new WebGetOrderEvent(Product, PaySceneId.Shop));
    }
}
