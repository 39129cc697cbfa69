/*
 * Shows the price with either the buy button or its replacement, depending on the ad state, and
 * sends an order on a click. The click does not close the panel: it waits for the one-year
 * completion event, then announces the changed ad state and closes.
 */
namespace Zanth;

/// <summary>The hall's offer of a year without adverts.</summary>
public sealed class TemplateNoAdsPopPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The buy button, and what an owner of the permanent removal sees in its place.</summary>
    public SceneObject btn_purchase = null!,
        btn_purEd = null!;
    public Text text_price = null!,
        text_purEdPrice = null!;

    bool _isBtnPurchased;

    protected override void OnInit(IUIData? uiData) => Hear<NoAdsOneYearPurchaseCompletedEvent>(_ => OnPurchased());

    protected override void OnOpen(IUIData? uiData)
    {
        bool hasAds = GameDataQueryController.instance.GetAdState();
        btn_purchase.SetActive(hasAds);
        btn_purEd.SetActive(!hasAds);
        text_price.Value = text_purEdPrice.Value = PayUtilSDK.GetProducePriceString(ProductId.NO_ADS_YEAR_999);
        Render.GarageRenderTextureCapturer.ShowBehind(this);
    }

    public void OnClickPurchase()
    {
        // The flag is set on delivery and not on the click, so the player can try again after an
        // order that came to nothing.
        if (!_isBtnPurchased)
            this.SendEvent(new WebGetOrderEvent(ProductId.NO_ADS_YEAR_999, PaySceneId.WorkShop));
    }

    void OnPurchased()
    {
        _isBtnPurchased = true;
        this.SendEvent(new AdStateChangeEvent());
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
