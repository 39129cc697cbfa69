using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The panel of a dead end. The player can use a magic wand, give up the deal, or go back to look at the table.</summary>
public sealed class GameLosePanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>Below this number of wrenches the coupons are shown even when there is no advert that they could replace.</summary>
    const int FewWrenches = 10;

    /// <summary>
    /// The magic wand buttons, of which one is shown: an owned wand, a wand for an advert or coupon, and a wand for wrenches.
    /// </summary>
    public SceneObject btn_free = null!,
        btn_magic = null!,
        btn_wrench = null!;

    /// <summary>A hidden picture and a level with a task have only one deal each, so this button is not shown there.</summary>
    public SceneObject btn_newDeal = null!;

    public Text text_freeCount = null!,
        text_costWrench = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public WidgetWrenchToken widget_wrenckToken = null!;

    /// <summary>The target to which the paid wrenches fly.</summary>
    public Transform wrenchTrans = null!;

    /// <summary>Whether the player has made a choice, after which the buttons are ignored.</summary>
    bool mIsBlockButton;

    static GamePropController Props => GamePropController.instance;
    static int Price =>
        TruckDataQuery.InstanceZanth.GetCurCommonCostRatioWrenchCount(GlobalFunc.instance.GetWrenchConsumeCountUseMagicWand());

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.PauseGameClock(startAfterwards: true);
        this.CloseWithDeal();
        UIRoot.Instance.IgnoreLatePress();
        AudioKit.PlaySound(AudioRes.LEVEL_DEAD);
        text_costWrench.Value = $"{Price}";
        btn_newDeal.SetActive(this.GetModel<GameModel>().gameMode != GameMode.Strip && !PushMapDataQuery.instance.HasOnlyThisDeal());
        Hear<GamePropChangeEvent>(e =>
        {
            if (e.GamePropId == GamePropId.Magic)
                RefreshOffers();
        });
        RefreshOffers();
    }

    // ---- offers ----

    /// <summary>
    /// The player may come back from the shop with wands, or have used his last one on another computer. After his choice, the buttons stay as
    /// they are while the panel fades.
    /// </summary>
    void RefreshOffers()
    {
        if (!mIsBlockButton)
            RefreshUseMagicWrenchBtn();
    }

    void RefreshUseMagicWrenchBtn()
    {
        int wands = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic);
        text_freeCount.Value = $"{wands}";
        bool hasAdvert = AdSdk_Zanth.Instance.IsAdLoaded(ENUM_AD_TYPE_Zanth.Reward_Zanth),
            offersAdvert = wands <= 0 && hasAdvert && !CommonQuery.instance.IsUnLockConsumeWrenchUseMagicWand();
        ShowWandButton(
            wands > 0 ? btn_free
            : offersAdvert ? null
            : btn_wrench
        );
        ShowCounters(
            wrenches: wands <= 0,
            coupons: offersAdvert || wands <= 0 && !hasAdvert && GamePropQuery.instance.Wrenches < FewWrenches
        );
        if (offersAdvert)
            GameAdController.Instance.CheckCanShowAdLocation(
                ENUM_AD_LOCATION_Zanth.ShowMagicWandAds,
                new((canShow, _, _) => ShowWandButton(canShow ? btn_magic : btn_wrench), Object)
            );
    }

    void ShowWandButton(SceneObject? offer)
    {
        foreach (var button in (ReadOnlySpan<SceneObject>)[btn_free, btn_magic, btn_wrench])
            button.SetActive(button == offer);
    }

    /// <summary>Shows what the player can pay for a wand with. The coupons also stay hidden when the player has never had any.</summary>
    void ShowCounters(bool wrenches, bool coupons)
    {
        widget_wrenckToken.Object.SetActive(wrenches);
        if (coupons)
            widget_rewardCoupons.InitShow();
        else
            widget_rewardCoupons.Object.SetActive(false);
    }

    // ---- what the player chooses ----

    /// <param name="type">0: look at the table; 1: a wand that the player has, or one for an advert; 2: another deal; 3: a wand for wrenches.</param>
    public void OnClickBtn(int type)
    {
        if (mIsBlockButton)
            return;
        switch (type)
        {
            case 0:
                Leave();
                break;
            case 1 when btn_free.ActiveSelf:
                if (UseWand(PropSource.levelSelfUse))
                    this.GetModel<HallStorageModel>().SaveFreeMagic_Zanth(true);
                break;
            case 1:
                RequestAdvertWand();
                break;
            case 2:
                DealExit.Leave(DealType.NewDeal, GameMode.PushMap, DealEntrance.LosePanel_NewDeal);
                break;
            case 3:
                PayWithWrenches();
                break;
        }
    }

    public void OnBackKey() => OnClickBtn(0);

    public void OnClickRetry()
    {
        if (!mIsBlockButton)
            DealExit.Leave(DealType.Replay, GameMode.PushMap, DealEntrance.LosePanel_Replay, ReportLoss);
    }

    static void ReportLoss()
    {
        if (PushMapDataQuery.instance.CheckHasTaskLevel())
            PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 2, 0, 0);
    }

    public void OnClickQuestion() => UIKit.OpenPanel(UICfg.GameMagicDesPanel);

    void Leave()
    {
        mIsBlockButton = true;
        CloseSelf();
    }

    /// <returns>False when the player has no wand left, or it cannot help. The panel then stays open.</returns>
    bool UseWand(PropSource source)
    {
        mIsBlockButton = true;
        if (MagicWand.instance.Use(source, MoveType.MagicWand))
        {
            CloseSelf();
            return true;
        }
        mIsBlockButton = false;
        RefreshOffers();
        return false;
    }

    void RequestAdvertWand()
    {
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            Props.FlyConsumeCouponProp(widget_rewardCoupons.Object, btn_magic, ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, GrantAndUseWand);
        else
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, GrantAndUseWand);
    }

    void GrantAndUseWand()
    {
        mIsBlockButton = true;
        Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.loseRewardAdGet, 1, isWithEvent: true);
        if (this.IsAlive())
            UseWand(PropSource.levelOutUse);
    }

    void PayWithWrenches()
    {
        if (!Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.ExchangeMagicWand, Price, isWithEvent: false))
        {
            UIKit.OpenPanel(UICfg.CommonShopPanel);
            return;
        }
        mIsBlockButton = true;
        Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.wrenchExchangeGet, 1, isWithEvent: true);
        Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        GameFunc.instance.SetImageObjGray(btn_wrench);
        FlyPropItemController.InstanceZanth.FlyPayment(
            widget_wrenckToken,
            wrenchTrans,
            () =>
            {
                MagicWand.instance.Use(PropSource.levelSelfUse, MoveType.MagicWand, isBought: true);
                if (this.IsAlive())
                    CloseSelf();
            }
        );
    }
}
