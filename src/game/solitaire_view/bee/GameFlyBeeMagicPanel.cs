using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The bee's offer: one magic wand, used at once, for an advert or a coupon.</summary>
public sealed class GameFlyBeeMagicPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const int WithCoupon = 1;

    /// <summary>The buttons for an advert and for a coupon, of which at most one is shown.</summary>
    public SceneObject btn_ok = null!,
        btn_adCheckCoupon = null!;

    /// <summary>The note that takes the buttons' place when there is neither a coupon nor an advert.</summary>
    public SceneObject text_noAds = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;

    bool mIsAdBtnClicked;

    GameModel Game => this.GetModel<GameModel>();
    static bool HasCoupon => GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1);

    protected override void OnOpen(IUIData? uiData)
    {
        this.PauseGameClock(startAfterwards: true);
        this.CloseWithDeal();
        btn_ok.SetActive(false);
        btn_adCheckCoupon.SetActive(HasCoupon);
        if (HasCoupon)
            return;
        GameAdController.Instance.CheckCanShowAdLocation(
            ENUM_AD_LOCATION_Zanth.PushMapClickBee,
            new((canShow, _, _) => ShowOffer(canShow), Object)
        );
        this.AskAgainWithCoupons(() => btn_adCheckCoupon.ActiveSelf, () => ShowOffer(hasAdvert: false));
    }

    void ShowOffer(bool hasAdvert)
    {
        btn_adCheckCoupon.SetActive(HasCoupon);
        btn_ok.SetActive(hasAdvert && !HasCoupon);
        text_noAds.SetActive(!hasAdvert && !HasCoupon);
    }

    /// <param name="type">1 spends a coupon if the player has one; 2 shows the advert.</param>
    public void OnBtnAdClick(int type)
    {
        if (mIsAdBtnClicked)
            return;
        var location =
            Game.gameMode == GameMode.PushMap
                ? ENUM_AD_LOCATION_Zanth.PushMapClickBee
                : ENUM_AD_LOCATION_Zanth.StripModeFlyBeeMagicWandRewardAd;
        if (type == WithCoupon && HasCoupon)
            GamePropController.instance.FlyConsumeCouponProp(widget_rewardCoupons.Object, btn_adCheckCoupon, location, Reward);
        else
            GameAdController.Instance.ShowRewardAd(location, Reward);
    }

    /// <summary>Grants the wand and uses it. The player keeps a wand that cannot help just now.</summary>
    void Reward()
    {
        mIsAdBtnClicked = true;
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Magic, PropSource.flyBeeGet, 1, isWithEvent: true);
        Game.AlreadyGetFlyBeeReward_Zanth.Value = true;
        if (MagicWand.instance.Use(PropSource.levelOutUse, MoveType.FlyBeeMagicWand) && PushMapDataQuery.instance.CheckHasTaskLevel())
            this.GetModel<PushMapActivityModel>().UseMagicCount.Value++;
        this.SendEvent(new FlyBeeUseMagicWndEvent());
        if (this.IsAlive())
            CloseSelf();
    }

    public void OnBtnQuestionClick() => UIKit.OpenPanel(UICfg.GameMagicDesPanel);

    public void OnBtnCloseClick() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
