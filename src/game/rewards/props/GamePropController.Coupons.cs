using Zanth.Common;
using Zanth.Game;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

partial class GamePropController
{
    const float CountDown = .3f;

    /// <summary>
    /// A coupon flies to the button that an advert would serve otherwise. Where it arrives it is spent, and what it buys is given in
    /// the same step; if it is no longer there, nothing is given.
    /// </summary>
    /// <param name="widgetRewardCouponObj">The counter that it leaves.</param>
    public void FlyConsumeCouponProp(
        SceneObject widgetRewardCouponObj,
        SceneObject endObj,
        ENUM_AD_LOCATION_Zanth adLocationZanth,
        Action? callBack
    )
    {
        var counter = widgetRewardCouponObj.Get<PropCounter>()!;
        int count = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons);
        counter.CoinCrossFade(count, count - 1, isSmooth: true, CountDown);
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
                else if (counter.IsAlive())
                    counter.InitShow();
            }
        );
    }
}
