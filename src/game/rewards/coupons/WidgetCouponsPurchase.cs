using HostGameFramework.Runtime;
using Sdk.Ad;
using Zanth.Common;
using Zanth.Localization;

namespace Zanth.Game;

/// <summary>An offer beside a panel: coupons, wrenches or friends, as chance has it. It stands only where the shop sells what it offers.</summary>
public sealed class WidgetCouponsPurchase : Component, ICanRegisterEvent, ICanSendEvent
{
    const int TrucksBeforeFriends = 2,
        CouponsOfPack = 10;

    /// <summary>Told to the list of friends as the way in.</summary>
    public string belongPanel = "";
    public SceneObject ctn_purchase = null!,
        ctn_invite = null!,
        ctn_buyWrench = null!;
    public ClipPlayer mAnimation = null!;
    public Text text_purchase = null!,
        text_cost = null!,
        text_buyWrenchCost = null!;
    public PaySceneId PaySceneId = PaySceneId.Unknown;

    bool isBlockedBanner;

    protected override void OnCreate() =>
        this.RegisterEvent<CouponsPackPurchaseCompletedEvent>(_ => mAnimation.Play("ani_coupons_purchase_hide"))
            .UnRegisterWhenHostObjectDestroyed(this);

    protected override void OnStart() => InitShow();

    public void InitShow()
    {
        var offers = new List<SceneObject> { ctn_purchase, ctn_buyWrench };
        if (TruckDataQuery.InstanceZanth.GetCompleteTruckCount() >= TrucksBeforeFriends)
            offers.Add(ctn_invite);
        var offer = offers[RandomUtility.GetRandom(offers.Count)];
        foreach (var one in (SceneObject[])[ctn_purchase, ctn_buyWrench, ctn_invite])
            one.SetActive(one == offer);
        text_purchase.Value = Localization_Zanth.Format("shop_coupons", CouponsOfPack);
        text_cost.Value = GetProductPriceStr();
        text_buyWrenchCost.Value = PayUtilSDK.GetProducePriceString(ProductId.WRENCH_PACK_1999);
        bool isSold = offer == ctn_invite || (offer == ctn_purchase ? text_cost : text_buyWrenchCost).Value != "";
        Object.SetActive(isSold);
        if (isSold)
            mAnimation.Play("ani_coupons_purchase_show");
    }

    public static string GetProductPriceStr() => PayUtilSDK.GetProducePriceString(ProductId.TICKET_PACK_199);

    // ---- it needs the banner's place ----

    protected override void OnEnable() => Block(true);

    protected override void OnDisable() => Block(false);

    void Block(bool block)
    {
        if (isBlockedBanner == block)
            return;
        isBlockedBanner = block;
        AdSdk_Zanth.Instance?.ChangeBlockBannerAdCount_Zanth(block ? 1 : -1, GameAdController.Instance?.CanShowBanner() == true);
    }

    // ---- buttons ----

    public void OnBtnCostClick() => this.SendEvent(new WebGetOrderEvent(ProductId.TICKET_PACK_199, PaySceneId));

    public void OnBtnBuyWrenchClick() => this.SendEvent(new WebGetOrderEvent(ProductId.WRENCH_PACK_1999, PaySceneId));

    public void OnInviteClick() => this.SendEvent(new WebGetShareTaskEvent(playerClickAskShareList: true, entrance: belongPanel));
}
