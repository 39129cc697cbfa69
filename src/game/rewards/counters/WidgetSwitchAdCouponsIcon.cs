namespace Zanth.Game;

/// <summary>The icon on a rewarded-advert button: a coupon while the player has one, otherwise the advert symbol.</summary>
public sealed class WidgetSwitchAdCouponsIcon : Component
{
    public SceneObject img_ad = null!,
        img_rewardCoupons = null!;

    protected override void OnCreate()
    {
        this.HearCoupons(InitShow);
        InitShow();
    }

    public void InitShow()
    {
        bool hasCoupon = GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1);
        img_ad.SetActive(!hasCoupon);
        img_rewardCoupons.SetActive(hasCoupon);
    }
}
