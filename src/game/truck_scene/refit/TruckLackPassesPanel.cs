/*
 * Shows the player how many wrenches they hold against a price and closes once enough have
 * arrived. OpenFor packs the reason, price and purpose into the panel data, which OnOpen reads. An
 * advert query decides which offer is visible, while wrench events refresh the count or close the
 * panel. A paid-out advert goes through Reward, which adds the wrenches first and then flies icons
 * to the counter. The flag mIsBlockButton, set by closing or by Reward, keeps these paths from
 * overlapping.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

/// <summary>The purchase for which the player lacks wrenches.</summary>
public enum WrenchLack
{
    /// <summary>
    /// Numbering starts at 1, so Dice is 4. OnOpen casts the value to int for the analytics event,
    /// so reordering members changes what is reported.
    /// </summary>
    Refit = 1,
    Restore,
    Race,
    Dice,
}

public sealed class TruckLackPassesPanelData : UIPanelData
{
    public WrenchLack lackType = WrenchLack.Refit;
    public int price;

    /// <summary>The localized name of what the player wanted to buy.</summary>
    public string purpose = "";
}

/// <summary>Tells the player that wrenches are short, and offers to earn more with a deal, an advert or a coupon.</summary>
public sealed class TruckLackPassesPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const ENUM_AD_LOCATION_Zanth Place = ENUM_AD_LOCATION_Zanth.lackWrenchRewardAd;

    /// <summary>The time for which input is blocked while an advert opens.</summary>
    const float AdvertOpeningSeconds = 1;

    public WidgetWrenchToken widget_wrenchToken = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public Text text_have = null!,
        text_purpose = null!,
        text_count = null!;
    public Slider progressBar = null!;
    public SceneObject ctn_ad = null!,
        btn_ad = null!,
        btn_purchase = null!;

    /// <summary>It says that the truck waits for its refit.</summary>
    public SceneObject wait = null!;

    /// <summary>The position where the wrench icons start their flight.</summary>
    public Transform img_wrenchTrans = null!;

    int price;

    /// <summary>Whether the player has already chosen, so that further clicks are ignored.</summary>
    bool mIsBlockButton;

    static GamePropController Props => GamePropController.instance;
    /// <summary>
    /// Computed anew on each read, both for the label on the offer and for the amount that Reward
    /// adds.
    /// </summary>
    static int Grant =>
        TruckDataQuery.InstanceZanth.GetCurCommonCostRatioWrenchCount(GlobalFunc.instance.GetHomeRvWrench(), TruckWrenchRatioType.Gain);

    public static void OpenFor(WrenchLack lack, int price, string purpose, UILevel level = UILevel.Default) =>
        UIKit.OpenPanel(
            UICfg.TruckLackPassesPanel,
            level,
            uiData: new TruckLackPassesPanelData
            {
                lackType = lack,
                price = price,
                purpose = purpose,
            }
        );

    protected override void OnInit(IUIData? uiData)
    {
        AskForAdvert();
        this.AskAgainWithCoupons(() => ctn_ad.ActiveSelf, AskForAdvert);
    }

    void AskForAdvert() => GameAdController.Instance.CheckCanShowAdLocation(Place, new(OnGetAdShowServerData, Object));

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // Missing data or data of another type falls back to a Refit lack with price 0 and an
        // empty purpose.
        var data = uiData as TruckLackPassesPanelData ?? new();
        price = data.price;
        text_purpose.Value = data.purpose;
        wait.SetActive(data.lackType != WrenchLack.Dice);
        ShowWrenches();
        Hear<ShowMultiOrderGainRewardEvent>(_ => OnGained());
        Hear<GamePropChangeEvent>(e =>
        {
            // Reward sets the flag before its own change event goes out, so that event can't close
            // the panel here and closing is left to the end of the icon flight.
            if (e.GamePropId == GamePropId.WrenchToken && !mIsBlockButton)
                OnGained();
        });
        new NotEnoughWrenchesTAEvent { notenoughwrenchestype = (int)data.lackType }.Track();
        // Paired with ShowAfter in OnClose; keep both, or the pages below stay hidden.
        PagesBelow.HideFor(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        PagesBelow.ShowAfter(this);
    }

    void ShowWrenches()
    {
        text_have.Value = Localization_Zanth.Format(
            "lack_have",
            LocalNumbers.Count(GamePropQuery.instance.Wrenches),
            LocalNumbers.Count(price)
        );
        // The cast avoids integer division: 30 wrenches for a price of 120 give 0.25. A price of 0
        // is divided as 1.
        progressBar.Fraction = (float)GamePropQuery.instance.Wrenches / Math.Max(1, price);
    }

    public void OnClickContinue()
    {
        if (mIsBlockButton)
            return;
        GameEnterFlowController.Instance.PlayForRewards();
        // The refit list is closed too, since the player leaves for a deal.
        UIKit.ClosePanel(UICfg.TruckNewRefitPanel);
        OnClickCloseBtn();
    }

    public void OnClickPurchase() => UIKit.OpenPanel(UICfg.CommonShopPanel);

    void OnGained()
    {
        // With a price of 120, reaching 130 wrenches closes the panel, while 110 only updates the
        // text and bar.
        if (GamePropQuery.instance.Wrenches >= price)
            OnClickCloseBtn();
        else
            ShowWrenches();
    }

    public void OnClickCloseBtn()
    {
        mIsBlockButton = true;
        CloseSelf();
    }

    public void OnBackKey() => OnClickCloseBtn();

    // ---- an advert, or a coupon in its place ----

    void OnGetAdShowServerData(bool canShow, List<ServerRewardAdProp> reward, float ratio)
    {
        ctn_ad.SetActive(canShow);
        // The purchase button needs both a refused advert and a daily count that is used up. If an
        // advert is refused earlier in the day, neither offer is shown.
        btn_purchase.SetActive(!canShow && PushMapDataQuery.instance.GetTodayRvTimesNotInLevel() >= GlobalFunc.instance.GetRvDailyTimes());
        text_count.Value = $"+{Grant}";
    }

    public void OnClickAd()
    {
        if (mIsBlockButton)
            return;
        // BlockClicks runs at once as an argument, and only its Release waits for the delay. The
        // flag mIsBlockButton stays unset until Reward, so the player can press again if no reward
        // comes.
        Engine.Tweens.Call(AdvertOpeningSeconds, UIRoot.Instance.BlockClicks(this).Release, this, unscaled: true);
        ShowRewardAd();
    }

    void ShowRewardAd()
    {
        // One coupon is enough to replace the advert, and both ways end in the same Reward
        // callback.
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            Props.FlyConsumeCouponProp(widget_rewardCoupons.Object, btn_ad, Place, Reward);
        else
            GameAdController.Instance.ShowRewardAd(Place, Reward);
    }

    /// <summary>Grants the earned wrenches, even if the panel has closed meanwhile.</summary>
    void Reward()
    {
        mIsBlockButton = true;
        GameDataRecordController.Instance.SetLastRewardAdWrenchTimePoint();
        GameDataRecordController.Instance.AddTodayPlayerRvDailytimes();
        bool isSeen = this.IsAlive() && State != PanelState.Closed;
        // With the panel gone, the change event is sent with the grant. Otherwise it is held back
        // until the icons land, so that listeners update along with the animation.
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.rewardAdFromLack, Grant, isWithEvent: !isSeen);
        if (!isSeen)
            return;
        GameFunc.instance.SetImageObjGray(btn_ad);
        FlyWrenchEffect(CloseSelf);
    }

    void FlyWrenchEffect(Action callBack) =>
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            img_wrenchTrans.Position,
            widget_wrenchToken.img_icon.Position,
            widget_wrenchToken.Transform,
            GamePropId.WrenchToken,
            flyNum: 5,
            scale: .8f,
            endCallBack: callBack,
            landed: () =>
            {
                // Sent even if the panel has closed during the flight, because Reward suppressed
                // the event and other listeners still need it. Only the panel's own texts depend
                // on it being alive.
                Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
                if (this.IsAlive())
                    ShowWrenches();
            }
        );
}
