using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Game;
using Zanth.Localization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

/// <summary>What the wrenches were wanted for.</summary>
public enum WrenchLack
{
    Refit = 1,
    Restore,
    Race,
    Dice,
}

public sealed class TruckLackPassesPanelData : UIPanelData
{
    public WrenchLack lackType = WrenchLack.Refit;
    public int price;

    /// <summary>In the player's words.</summary>
    public string purpose = "";
}

/// <summary>Wrenches are short. A won deal brings more, and so does an advert or a coupon.</summary>
public sealed class TruckLackPassesPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const ENUM_AD_LOCATION_Zanth Place = ENUM_AD_LOCATION_Zanth.lackWrenchRewardAd;

    /// <summary>Seconds in which an advert comes up.</summary>
    const float AdvertComes = 1;

    public WidgetWrenchToken widget_wrenchToken = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public Text text_have = null!,
        text_purpose = null!,
        text_count = null!;
    public Slider progressBar = null!;
    public SceneObject ctn_ad = null!,
        btn_ad = null!;

    /// <summary>Where the icons start to fly.</summary>
    public Transform img_wrenchTrans = null!;

    int price;

    /// <summary>The player has decided.</summary>
    bool mIsBlockButton;

    static GamePropController Props => GamePropController.instance;
    static int Grant =>
        TruckDataQuery.InstanceZanth.GetCurCommonCostRatioWrenchCount(GlobalFunc.instance.GetHomeRvWrench(), TruckWrenchRatioType.Gain);

    public static void OpenFor(WrenchLack lack, int price, string purpose) =>
        UIKit.OpenPanel(
            UICfg.TruckLackPassesPanel,
            uiData: new TruckLackPassesPanelData
            {
                lackType = lack,
                price = price,
                purpose = purpose,
            }
        );

    protected override void OnInit(IUIData? uiData) =>
        GameAdController.Instance.CheckCanShowAdLocation(Place, new(OnGetAdShowServerData, Object));

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var data = uiData as TruckLackPassesPanelData ?? new();
        (price, text_purpose.Value) = (data.price, data.purpose);
        ShowWrenches();
        new NotEnoughWrenchesTAEvent { notenoughwrenchestype = (int)data.lackType }.Track();
        FadeAskers(0);
    }

    protected override void OnClose()
    {
        base.OnClose();
        FadeAskers(1);
    }

    /// <summary>They make way: their titles and buttons would stand out around this one's.</summary>
    static void FadeAskers(float alpha)
    {
        foreach (string name in (ReadOnlySpan<string>)[UICfg.TruckNewRefitPanel, UICfg.TruckPreviewPanel, UICfg.TruckMultiSelectOnePanel])
            if (UIKit.GetPanel(name) is UIPanel { State: not PanelState.Closed } asker)
                asker.Object.GetOrAdd<CanvasGroup>().FadeTo(alpha, PanelOpenFade.Way).Unscaled();
    }

    void ShowWrenches()
    {
        text_have.Value = Localization_Zanth.Format("lack_have", GamePropQuery.instance.Wrenches, price);
        progressBar.Part = (float)GamePropQuery.instance.Wrenches / Math.Max(1, price);
    }

    public void OnClickContinue()
    {
        if (mIsBlockButton)
            return;
        UIKit.ClosePanel(UICfg.TruckNewRefitPanel);
        OnClickCloseBtn();
        this.SendEvent(new TruckClickEnterLevelEvent());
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
        text_count.Value = $"+{Grant}";
    }

    public void OnClickAd()
    {
        if (mIsBlockButton)
            return;
        Engine.Tweens.Call(AdvertComes, UIRoot.Instance.BlockClicks(this).Release, this, unscaled: true);
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            Props.FlyConsumeCouponProp(widget_rewardCoupons.Object, btn_ad, Place, Reward);
        else
            GameAdController.Instance.ShowRewardAd(Place, Reward);
    }

    /// <summary>What was earned is granted even when the panel has gone meanwhile.</summary>
    void Reward()
    {
        mIsBlockButton = true;
        GameDataRecordController.Instance.SetLastRewardAdWrenchTimePoint();
        GameDataRecordController.Instance.AddTodayPlayerRvDailytimes();
        bool isSeen = this.IsAlive() && State != PanelState.Closed;
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.rewardAdFromLack, Grant, isWithEvent: !isSeen);
        if (!isSeen)
            return;
        GameFunc.instance.SetImageObjGray(btn_ad);
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            img_wrenchTrans.Position,
            widget_wrenchToken.img_icon.Position,
            widget_wrenchToken.Transform,
            GamePropId.WrenchToken,
            flyNum: 5,
            scale: .8f,
            endCallBack: CloseSelf,
            landed: () =>
            {
                Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
                if (this.IsAlive())
                    ShowWrenches();
            }
        );
    }
}
