using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class GamePropController
{
    const float CountDownSeconds = .3f;

    /// <summary>
    /// Flies a coupon to a rewarded-advert button. On arrival the coupon is spent and the callback runs in the same frame. If the player no
    /// longer has a coupon, the callback does not run.
    /// </summary>
    /// <param name="widgetRewardCouponObj">The counter where the flight starts.</param>
    public void FlyConsumeCouponProp(
        SceneObject widgetRewardCouponObj,
        SceneObject endObj,
        ENUM_AD_LOCATION_Zanth adLocationZanth,
        Action? callBack
    )
    {
        var counter = widgetRewardCouponObj.Get<PropCounter>()!;
        foreach (var shown in WidgetRewardCoupons.InSight)
            shown.CountTo(shown.Landed - 1, isSmooth: true, CountDownSeconds);
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            counter.img_icon.Position,
            endObj.Transform.Position,
            endObj.Transform,
            GamePropId.RewardCoupons,
            1,
            .8f,
            (new(-150, -100, 0), new(-200, -200, 0)),
            () =>
            {
                if (UseRewardCouponsPropCommand(adLocationZanth, 1, PropSource.rewardCouponsConsume, withEvent: true))
                    callBack?.Invoke();
                else
                    foreach (var shown in WidgetRewardCoupons.InSight.ToArray())
                        shown.InitShow();
            }
        );
    }
}
