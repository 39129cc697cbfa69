using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The wand button of the card table. It uses one of the player's wands, or offers one for an advert.</summary>
public sealed class MainPanelMagic : Component, ICanGetModel
{
    /// <summary>Whoever has pressed again before a wand was used, or so soon after that, wants one wand and not two.</summary>
    const double AgainSeconds = 1;

    public Text text_count = null!;

    /// <summary>The advert icon, and the badge with the number of wands.</summary>
    public SceneObject img_ad = null!,
        img_redPoint = null!;

    double usedAt = double.NegativeInfinity;

    protected override void OnCreate()
    {
        this.Hear<KlondikeUseMagicWandEvent>(_ => RefreshShow());
        this.Hear<GamePropChangeEvent>(e =>
        {
            if (e.GamePropId == GamePropId.Magic)
                RefreshShow();
        });
        RefreshShow();
    }

    static int Count => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic);

    public void RefreshShow()
    {
        text_count.Value = $"{Count}";
        img_ad.SetActive(Count <= 0);
        img_redPoint.SetActive(Count > 0);
    }

    public void OnClickMagic()
    {
        double pressedAt = Engine.Clock.Real;
        KlondikeLogicalController.OnScreen?.Ask(() => UseWand(pressedAt));
    }

    void UseWand(double pressedAt)
    {
        if (pressedAt - usedAt < AgainSeconds || !MagicWand.instance.CanHelp())
            return;
        usedAt = Engine.Clock.Real;
        if (Count < 1)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, UseWandOfAdvert);
        else if (MagicWand.instance.Use(PropSource.levelSelfUse, MoveType.FlyBeeMagicWand))
            this.GetModel<HallStorageModel>().SaveFreeMagic_Zanth(true);
    }

    void UseWandOfAdvert()
    {
        usedAt = Engine.Clock.Real;
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Magic, PropSource.ResidentMagicRewardAd, 1, isWithEvent: true);
        MagicWand.instance.Use(PropSource.ResidentMagicRewardAd, MoveType.FlyBeeMagicWand);
    }
}
