using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Block;

/// <param name="OnSelectUseMagicCallBack">Runs in the frame in which a wand is spent.</param>
/// <param name="OnSelectCloeMagicCallBack">Runs when the player gives up.</param>
public sealed record BlockGameUseMagicPanelData(Action OnSelectUseMagicCallBack, Action OnSelectCloeMagicCallBack) : IUIData;

/// <summary>Offers a wand when no piece fits: one that the player owns, one for an advert or a coupon, or one for wrenches.</summary>
public sealed class BlockGameUseMagicPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    /// <summary>While no advert is loaded, a player with this many wrenches is only offered the exchange.</summary>
    const int EnoughWrenches = 10;
    const ENUM_AD_LOCATION_Zanth AdLocation = ENUM_AD_LOCATION_Zanth.ShowMagicWandAds;

    public SceneObject btn_free = null!,
        btn_magic = null!,
        btn_wrench = null!;

    /// <summary>The exchange in the form that stands beside the advert button.</summary>
    public SceneObject obj_bottom = null!;
    public Text text_freeCount = null!,
        text_wrench = null!,
        text_bottomWrench = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public WidgetWrenchToken widget_wrenckToken = null!;

    BlockGameUseMagicPanelData data = null!;
    bool canClickBtn;

    /// <summary>The price of a wand in wrenches.</summary>
    int consumeCount;

    static GamePropController Props => GamePropController.instance;
    static int Wands => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic);

    protected override void OnOpen(IUIData? uiData)
    {
        data = (BlockGameUseMagicPanelData)uiData!;
        canClickBtn = true;
        this.PauseGameClock(startAfterwards: true);
        Hear<GamePropChangeEvent>(e =>
        {
            if (e.GamePropId == GamePropId.Magic)
                RefreshOffers();
        });
        AudioKit.PlaySound(AudioRes.LEVEL_DEAD);
        consumeCount = TruckDataQuery.InstanceZanth.GetCurCommonCostRatioWrenchCount(
            GlobalFunc.instance.GetWrenchConsumeCountUseMagicWand()
        );
        text_wrench.Value = $"{consumeCount}";
        text_bottomWrench.Value = text_wrench.Value;
        RefreshOffers();
    }

    // ---- offers ----

    /// <summary>
    /// The player may come back from the shop with wands, or have used his last one on another computer. After his choice, the buttons stay as
    /// they are while the panel fades.
    /// </summary>
    void RefreshOffers()
    {
        if (!canClickBtn)
            return;
        RefreshFreeBtnShow();
        RefreshUseMagicWrenchBtn();
    }

    void RefreshFreeBtnShow()
    {
        btn_free.SetActive(Wands > 0);
        text_freeCount.Value = $"{Wands}";
    }

    void RefreshUseMagicWrenchBtn()
    {
        bool prefersWrenches = AdSdk_Zanth.Instance.IsAdLoaded(ENUM_AD_TYPE_Zanth.Reward_Zanth)
            ? CommonQuery.instance.IsUnLockConsumeWrenchUseMagicWand()
            : GamePropQuery.instance.Wrenches >= EnoughWrenches;
        widget_wrenckToken.Object.SetActive(Wands == 0);
        RefreshMagicBtnShow(offersAdvert: false);
        if (Wands == 0 && !prefersWrenches)
            GameAdController.Instance.CheckCanShowAdLocation(AdLocation, new((canShow, _, _) => OnGetAdShowServerData(canShow), Object));
    }

    void OnGetAdShowServerData(bool canShow)
    {
        if (canClickBtn)
            RefreshMagicBtnShow(canShow && Wands == 0);
    }

    void RefreshMagicBtnShow(bool offersAdvert)
    {
        btn_magic.SetActive(offersAdvert);
        obj_bottom.SetActive(offersAdvert);
        btn_wrench.SetActive(!offersAdvert && Wands == 0);
        if (offersAdvert)
            widget_rewardCoupons.InitShow();
        else
            widget_rewardCoupons.Object.SetActive(false);
    }

    // ---- what the player chooses ----

    /// <param name="type">0: give up; 1: a wand that the player has, or one for an advert; 3: a wand for wrenches.</param>
    public void OnClickBtn(int type)
    {
        if (!canClickBtn)
            return;
        switch (type)
        {
            case 0:
                Finish(data.OnSelectCloeMagicCallBack);
                break;
            case 1 when btn_free.ActiveSelf:
                this.GetModel<HallStorageModel>().SaveFreeMagic_Zanth(true);
                MagicWand.instance.ReportEarlyUse();
                UseWand(PropSource.levelSelfUse);
                break;
            case 1:
                ShowRewardAd();
                break;
            case 3:
                PayWithWrenches();
                break;
        }
    }

    public void OnBackKey() => OnClickBtn(0);

    void Finish(Action answer)
    {
        canClickBtn = false;
        CloseSelf();
        answer();
    }

    /// <summary>
    /// Spends a wand. If the dialog has closed during an advert or a flight, the player keeps the wand instead. If newer progress from another
    /// computer has replaced the wand and its price meanwhile, he may choose again.
    /// </summary>
    void UseWand(PropSource source)
    {
        if (State == PanelState.Closed || Destroyed)
            return;
        canClickBtn = false;
        if (Props.DecreasePropCountCommand(GamePropId.Magic, source, 1, isWithEvent: true))
            Finish(data.OnSelectUseMagicCallBack);
        else
        {
            canClickBtn = true;
            GameFunc.instance.SetImageObjGray(btn_wrench, isGray: false);
            GameFunc.instance.SetImageObjGray(obj_bottom, isGray: false);
            RefreshOffers();
        }
    }

    /// <summary>The coupon's flight and the advert both block input, so a second tap cannot spend a second coupon.</summary>
    void ShowRewardAd()
    {
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            Props.FlyConsumeCouponProp(widget_rewardCoupons.Object, btn_magic, AdLocation, GrantAndUseWand);
        else
            GameAdController.Instance.ShowRewardAd(AdLocation, GrantAndUseWand);
    }

    void GrantAndUseWand()
    {
        canClickBtn = false;
        Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.loseRewardAdGet, 1, isWithEvent: true);
        MagicWand.instance.ReportEarlyUse();
        UseWand(PropSource.levelOutUse);
    }

    void PayWithWrenches()
    {
        if (!Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.ExchangeMagicWand, consumeCount, isWithEvent: false))
        {
            UIKit.OpenPanel(UICfg.CommonShopPanel);
            return;
        }
        canClickBtn = false;
        Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.wrenchExchangeGet, 1, isWithEvent: true);
        FlyWrenchEffect(btn_wrench.ActiveSelf ? btn_wrench : obj_bottom);
    }

    void FlyWrenchEffect(SceneObject button)
    {
        var wrenchTrans = button.Transform.FindDeep("good")!;
        GameFunc.instance.SetImageObjGray(button);
        FlyPropItemController.InstanceZanth.FlyPayment(widget_wrenckToken, wrenchTrans, () => UseWand(PropSource.levelSelfUse));
    }
}
