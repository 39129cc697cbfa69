namespace Zanth;

// This part shows a finished vehicle's gift, which was granted with the last step, and then moves on to the next vehicle, if any.

partial class TruckNewRefitPanel
{
    const float BeforeGiftSeconds = 2,
        PauseSeconds = 1,
        GiftFlightSeconds = 2,
        SheetFadeSeconds = .25f,
        RequestDelaySeconds = .6f,
        RequestGrowSeconds = .3f;

    /// <summary>The page that replaces the list when every vehicle is finished.</summary>
    public SceneObject ctn_unlockNewCar = null!;
    public Text text_carIndex = null!;
    public Transform btn_requestUpdate = null!;

    Action? landGift;

    static List<AwardPropInfo> Gift => GarageDataQuery.InstanceZanth.GetTruckCompleteReward(TruckId);

    /// <summary>Leaves the gift out of the counters until its own panel does.</summary>
    void ShowCountersBeforeGift()
    {
        landGift = RewardsUnderway.instance.Add(Gift);
        Hold(nameof(Gift), landGift);
        foreach (var counter in (ReadOnlySpan<PropCounter>)[widget_wrenchToken, widget_gem, widget_rewardCoupons])
            counter.ShowLanded();
    }

    IEnumerator Complete()
    {
        if (_newRefitPanelData.truckComplete)
            yield return ShowGift();
        if (Trucks.IsLastTruckQuery())
            TruckFinish();
        else if (_newRefitPanelData.truckComplete)
            ContinueToNextTruck();
    }

    IEnumerator ShowGift()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(BeforeGiftSeconds / 2);
        ShakeGift();
        yield return Wait.Seconds(BeforeGiftSeconds / 2);
        // The sheet fades out to reveal the gift box and the vehicle behind it.
        FadeSheet(isVisible: false, SheetFadeSeconds);
        var gift = UIKit.OpenPanel(UICfg.GarageGainRewardPanel, uiData: new GarageGainRewardPanelData { rewardList = Gift });
        landGift?.Invoke();
        block.Release();
        yield return Wait.For(() => gift.State == PanelState.Closed || !gift.IsAlive());
        block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.Seconds(GiftFlightSeconds); // The counters stay until the last gem has landed.
        block.Release();
        if (Trucks.IsLastTruckQuery())
            FadeSheet(isVisible: true, SheetFadeSeconds);
    }

    /// <summary>
    /// Closes the list and shows the hall for a moment before the roller door comes down. Its buttons come back behind the door, since they
    /// would take no press until then.
    /// </summary>
    void ContinueToNextTruck()
    {
        skipsCloseCallback = true;
        CloseSelf();
        if (TruckMainPanel.Current is not { } hall)
            return;
        var block = UIRoot.Instance.BlockClicks(hall);
        Engine.Tweens.Call(
            PauseSeconds,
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
        btn_requestUpdate.ScaleTo(1, RequestGrowSeconds).Delay(RequestDelaySeconds).Ease(Ease.OutBack);
    }

    /// <summary>Thanks the player for asking for more vehicles. The request is tracked only once a day.</summary>
    public void OnClickRequestBtn()
    {
        var statistics = this.GetModel<StatisticModel>();
        if (!statistics.GetIsTodayAlreadyRequestUpdate())
            new PlayerRequestUpdate().Track();
        statistics.SetIsTodayAlreadyRequestUpdate(true);
        UIKit.OpenPanel(UICfg.CommonNewTipPanel, uiData: new CommonTipData { TextID = "refit_thanks" });
    }
}
