using static Sdk.Ad.AdSdkDef_Zanth;

namespace Garage.UI;

/// <summary>The rewarded advert that pays gems, which both the garage's screen and the advert panel offer.</summary>
static class GemAdvert
{
    const ENUM_AD_LOCATION_Zanth Place = ENUM_AD_LOCATION_Zanth.garageRewardAd;
    const string PopText = "garage_1/ui/PopText";
    const float OpeningSeconds = 1,
        PopGrowSeconds = .25f,
        PopSeconds = 1,
        PopBelow = 200;

    public static int Gems => GarageFunc.Instance.GetRewardAdRewardGemCount();

    /// <summary>Asks whether the advert may be offered. The answer is dropped when the panel is gone by then.</summary>
    public static void Check(UIPanel panel, Action<bool> answered)
    {
        if (GarageDataQuery.InstanceZanth.IsGarageComplete())
            answered(false);
        else
            GameAdController.Instance.CheckCanShowAdLocation(Place, new((canShow, _, _) => answered(canShow), panel.Object));
    }

    /// <summary>Shows the advert, or spends a coupon in its place. The gems are paid even if the panel has closed meanwhile.</summary>
    public static void Watch(UIPanel panel, WidgetRewardCoupons coupons, SceneObject button, Action rewarded)
    {
        var block = UIRoot.Instance.BlockClicks(panel);
        Engine.Tweens.Call(OpeningSeconds, block.Release, panel, unscaled: true);
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            GamePropController.instance.FlyConsumeCouponProp(coupons.Object, button, Place, Reward);
        else
            GameAdController.Instance.ShowRewardAd(Place, Reward);

        void Reward()
        {
            bool isSeen = panel.IsAlive();
            GarageDataRecordController.Instance.AddRewardAdDailyTimes();
            GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.garageAd, Gems, isWithEvent: !isSeen);
            if (!isSeen)
                return;
            var from = panel.Transform.Position;
            rewarded();
            FlyPropItemController.InstanceZanth.FlyGranted(new(GamePropId.Gem, Gems), from);
            PopAmount(from - Vector3.UnitY * PopBelow);
        }
    }

    static void PopAmount(Vector3 place)
    {
        var pop = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(PopText)!.Instantiate(UIRoot.Instance.AnimationOn);
        pop.Transform.Position = place;
        pop.GetInChildren<Text>()!.Value = $"+{Gems}";
        pop.Transform.ScaleTo(1, PopGrowSeconds).From(Vector3.Zero);
        Engine.Tweens.Call(PopSeconds, pop.Destroy, pop);
    }
}
