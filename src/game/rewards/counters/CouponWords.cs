namespace Zanth.Game;

/// <summary>The words beside a <see cref="WidgetSwitchAdCouponsIcon"/>. "Watch an ad" would be wrong while a coupon pays.</summary>
public sealed class CouponWords : Component
{
    protected override void OnCreate() => this.HearCoupons(Write);

    protected override void OnEnable() => Write();

    void Write()
    {
        bool hasCoupon = GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1);
        Object.GetInChildren<LocalizationText_Zanth>(inactive: true)!.ChangeKey_Zanth(hasCoupon ? "common_use_coupon" : "common_watch_ad");
    }
}
