using GameFramework.Runtime.Kits.UIKit;
using Garage;
using Sdk.ThinkingAnalytics;
using Tovak.Framework.Audio;
using Zanth.Common;
using Zanth.Game;
using Zanth.Localization;

namespace Zanth;

// A finished vehicle: its gift, which was granted with the last step and is only shown here, and then the next vehicle, if there is one.

partial class TruckNewRefitPanel
{
    const float BeforeGift = 2,
        Breather = 1,
        SheetFades = .25f,
        RequestDelay = .6f,
        RequestGrows = .3f;

    /// <summary>In the place of the list when every vehicle is finished.</summary>
    public SceneObject ctn_unlockNewCar = null!;
    public Text text_carIndex = null!;
    public Transform btn_requestUpdate = null!;

    static List<AwardPropInfo> Gift => GarageDataQuery.InstanceZanth.GetTruckCompleteReward(TruckId);

    void ShowCountersBeforeGift()
    {
        foreach (var counter in (ReadOnlySpan<PropCounter>)[widget_wrenchToken, widget_gem, widget_rewardCoupons])
            counter.SetBeforeValue(Gift);
    }

    IEnumerator Complete()
    {
        if (_newRefitPanelData.truckComplete)
            yield return ShowGift();
        if (Trucks.IsLastTruckQuery())
            TruckFinish();
        else if (_newRefitPanelData.truckComplete)
            GoOnToNextTruck();
    }

    IEnumerator ShowGift()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(BeforeGift / 2);
        OnClickGift();
        yield return Wait.Seconds(BeforeGift / 2);
        // The sheet makes way for the box, and for the vehicle behind it.
        var fading = sheet.Object.GetOrAdd<CanvasGroup>();
        fading.FadeTo(0, SheetFades);
        var gift = UIKit.OpenPanel(
            UICfg.GarageGainRewardPanel,
            uiData: new GarageGainRewardPanelData { rewardList = Gift, truckName = TruckName }
        );
        block.Release();
        yield return Wait.For(() => gift.State == PanelState.Closed || !gift.IsAlive());
        block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(Trucks.IsLastTruckQuery() ? 2 * Breather : Breather);
        block.Release();
        if (Trucks.IsLastTruckQuery())
            fading.FadeTo(1, SheetFades);
    }

    /// <summary>The hall is seen for a moment before its door comes down.</summary>
    void GoOnToNextTruck()
    {
        CloseSelf();
        if (TruckMainPanel.Current is not { } hall)
            return;
        var block = UIRoot.Instance.BlockClicks(hall);
        Engine.Tweens.Call(
            Breather,
            () =>
            {
                TruckDataController.InstanceZanth.StartConvertTruckOldToNewCommand();
                block.Release();
            },
            hall
        );
    }

    void TruckFinish()
    {
        AudioKit.PlaySound(AudioRes.TRUCK_FINISH);
        ctn_scrollView.Object.SetActive(false);
        ctn_progress.SetActive(false);
        ctn_unlockNewCar.SetActive(true);
        text_title.Value = Localization_Zanth.GetString_Zanth("coming_soon");
        text_carIndex.Value = Localization_Zanth.Format("refit_number", Trucks.GetCompleteTruckCount() + 1);
        ani_refit.Play("TruckRefitPanel");
        btn_requestUpdate.LocalScale = Vector3.Zero;
        btn_requestUpdate.Object.SetActive(true);
        btn_requestUpdate.ScaleTo(1, RequestGrows).Delay(RequestDelay).Ease(Ease.OutBack);
    }

    /// <summary>Counted once a day, thanked for every time.</summary>
    public void OnClickRequestBtn()
    {
        var statistics = this.GetModel<StatisticModel>();
        if (!statistics.GetIsTodayAlreadyRequestUpdate())
            new PlayerRequestUpdate().Track();
        statistics.SetIsTodayAlreadyRequestUpdate(true);
        UIKit.OpenPanel(UICfg.CommonNewTipPanel, uiData: new CommonTipData { TextID = "CompleteFeedBackTip" });
    }
}
