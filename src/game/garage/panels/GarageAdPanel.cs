/*
 * Offers ways to gems or to a deal. CheckAdvert sets the buttons and the advice from what
 * GemAdvert.Check answers. A rewarded advert closes the panel and is reported by
 * GarageWatchAdEvent.
 */
namespace Garage.UI;

/// <summary>Opens when gems are short for a decoration. It offers an advert, the shop when there is none, and a deal.</summary>
public sealed class GarageAdPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public Text textCount = null!;
    public LocalizationText_Zanth advice = null!;
    public SceneObject btnAd = null!,
        btn_purchase = null!,
        sum = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;

    protected override void OnInit(IUIData? uiData)
    {
        textCount.Value = $"{GemAdvert.Gems}";
        CheckAdvert();
        this.AskAgainWithCoupons(() => btnAd.ActiveSelf, CheckAdvert);
    }

    /// <summary>
    /// The answer arrives in a callback and gives btnAd and btn_purchase opposite states, so one of
    /// them stands in for the other. With canShow false, sum is hidden too.
    /// </summary>
    void CheckAdvert() =>
        GemAdvert.Check(
            this,
            canShow =>
            {
                btnAd.SetActive(canShow);
                btn_purchase.SetActive(!canShow);
                sum.SetActive(canShow);
                advice.ChangeKey_Zanth(canShow ? "garage_gems_text" : "garage_gems_noad");
            }
        );

    public void OnClickWatchAd() =>
        GemAdvert.Watch(
            this,
            widget_rewardCoupons,
            btnAd,
            rewarded: () =>
            {
                CloseSelf();
                // GarageMainPanel hears this and runs its own CheckAdvert, so its advert button
                // follows.
                this.SendEvent(new GarageWatchAdEvent());
            }
        );

    /// <summary>
    /// Unlike the way to a deal, this does not close the panel.
    /// </summary>
    public void OnClickPurchase() => UIKit.OpenPanel(UICfg.CommonShopPanel);

    public void OnClickContinue()
    {
        CloseSelf();
        GameEnterFlowController.Instance.PlayForRewards();
    }

    public void OnClickCloseBtn() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
