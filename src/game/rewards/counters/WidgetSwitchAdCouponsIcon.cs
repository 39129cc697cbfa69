using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth.Game;

/// <summary>On a button that an advert pays: a coupon while the player has one, otherwise the mark of an advert.</summary>
public sealed class WidgetSwitchAdCouponsIcon : Component, ICanRegisterEvent
{
    public SceneObject img_ad = null!,
        img_rewardCoupons = null!;

    protected override void OnCreate()
    {
        this.RegisterEvent<CouponsPackPurchaseCompletedEvent>(_ => InitShow()).UnRegisterWhenHostObjectDestroyed(this);
        InitShow();
    }

    public void InitShow()
    {
        bool hasCoupon = GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1);
        img_ad.SetActive(!hasCoupon);
        img_rewardCoupons.SetActive(hasCoupon);
    }
}
