/*
 * Picks one offer at random when the component starts and shows its container instead of the
 * others. The buttons only send events: an order for a product, or a request for the share task,
 * whose reply opens the invite list. While the component is enabled it holds a block on the banner
 * advert. A completed coupon purchase plays the hide animation, whichever offer is on display.
 */
namespace Zanth.Game;

/// <summary>
/// A random offer beside a panel: coupons, wrenches or inviting friends. It hides itself when the shop does not sell the product.
/// </summary>
public sealed class WidgetCouponsPurchase : Component, ICanSendEvent
{
    const int TrucksBeforeFriends = 2;

    /// <summary>The name of the host panel, which is passed to the invite list as its entrance.</summary>
    public string belongPanel = "";
    public SceneObject ctn_purchase = null!,
        ctn_invite = null!,
        ctn_buyWrench = null!;
    public ClipPlayer mAnimation = null!;
    public Text text_purchase = null!,
        text_cost = null!,
        text_buyWrench = null!,
        text_buyWrenchCost = null!;
    public PaySceneId PaySceneId = PaySceneId.Unknown;

    BannerBlock? bannerBlock;
    bool mNeedOpenList;

    protected override void OnCreate()
    {
        this.Hear<CouponsPackPurchaseCompletedEvent>(OnCouponsPackPurchaseCompletedEvent);
        this.Hear<ShareTaskGetCompleteEvent>(OnShareTaskGetCompleteEvent);
    }

    void OnCouponsPackPurchaseCompletedEvent(CouponsPackPurchaseCompletedEvent e) => mAnimation.Play("ani_coupons_purchase_hide");

    protected override void OnStart() => InitShow();

    public void InitShow()
    {
        // Coupons need no condition, so the list is never empty when an index is drawn. With two
        // trucks finished, more to go and a shared server, all three offers are candidates.
        var offers = new List<SceneObject> { ctn_purchase };
        int finished = TruckDataQuery.InstanceZanth.GetCompleteTruckCount();
        // The wrenches are offered for refit steps.
        if (finished < TruckFunc.Instance.GetTotalTruckCount())
            offers.Add(ctn_buyWrench);
        if (finished >= TrucksBeforeFriends && ServerDef_Zanth.IsServerShared)
            offers.Add(ctn_invite);
        var offer = offers[RandomUtility.GetRandom(offers.Count)];
        foreach (var one in (SceneObject[])[ctn_purchase, ctn_buyWrench, ctn_invite])
            one.SetActive(one == offer);
        text_purchase.Value = ProductView.NameOf(ProductId.TICKET_PACK_199);
        text_buyWrench.Value = ProductView.NameOf(ProductId.WRENCH_PACK_1999);
        text_cost.Value = GetProductPriceStr();
        text_buyWrenchCost.Value = PayUtilSDK.GetProducePriceString(ProductId.WRENCH_PACK_1999);
        // An invitation has no price, so it always counts as sold. For the other two, an empty
        // price string hides the whole object.
        bool isSold = offer == ctn_invite || (offer == ctn_purchase ? text_cost : text_buyWrenchCost).Value != "";
        Object.SetActive(isSold);
        if (isSold)
            mAnimation.Play("ani_coupons_purchase_show");
    }

    public static string GetProductPriceStr() => PayUtilSDK.GetProducePriceString(ProductId.TICKET_PACK_199);

    // ---- hiding the banner advert, whose place the offer takes ----

    protected override void OnEnable() => bannerBlock = new();

    protected override void OnDisable() => bannerBlock?.Release();

    // ---- buttons ----

    public void OnBtnCostClick() => this.SendEvent(new WebGetOrderEvent(ProductId.TICKET_PACK_199, PaySceneId));

    public void OnBtnBuyWrenchClick() => this.SendEvent(new WebGetOrderEvent(ProductId.WRENCH_PACK_1999, PaySceneId));

    public void OnInviteClick()
    {
        // Set before the request goes out, so that even an immediate reply finds it.
        mNeedOpenList = true;
        this.SendEvent(new WebGetShareTaskEvent(playerClickAskShareList: true));
    }

    void OnShareTaskGetCompleteEvent(ShareTaskGetCompleteEvent e)
    {
        // Opens the list only after a press here. Clearing the flag keeps later events from
        // opening it again.
        if (mNeedOpenList)
            ShareListPanel.OpenFor(e.shareTaskResult, belongPanel);
        mNeedOpenList = false;
    }
}
