using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

// This part offers extra wrenches for an advert or a coupon. After the reward, the panel continues without another tap.

partial class GameNewResultPanel
{
    const float CountUpSeconds = 1,
        SparkSeconds = .5f,
        ButtonsMoveSeconds = .5f;

    public SceneObject btn_ad = null!,
        btn_adGray = null!;

    /// <summary>The images that show the reward's multiplier on the active and on the grey button.</summary>
    public Image img_multiNumber = null!,
        img_multiNumberGray = null!;

    bool mIsShowRvBtn;

    /// <summary>Whether the advert has been watched or paid for with a coupon.</summary>
    bool isClicRV;
    List<ServerRewardAdProp> mRewardList = [];

    void AskForAdvert() =>
        GameAdController.Instance.CheckCanShowAdLocation(ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd, new(OnGetServerAdData, Object));

    void OnGetServerAdData(bool canShow, List<ServerRewardAdProp> list, float ratio)
    {
        if (canShow && !mIsShowRvBtn)
            IgnoreAdvertForMoment();
        mIsShowRvBtn = canShow;
        mRewardList = list;
        var figure = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(
            $"common/UI/texture/game_result/game_result_number_{(int)MathF.Round(ratio)}.png"
        );
        foreach (var image in (ReadOnlySpan<Image>)[img_multiNumber, img_multiNumberGray])
        {
            image.Sprite = figure;
            image.Object.SetActive(figure != null && won > 0);
        }
        if (won == 0)
            ShowAdvertCount();
        RefreshBtnInfo();
    }

    /// <summary>
    /// The offer moves the other buttons. With a slow server it comes late, and a press that was meant for one of them must not land on it.
    /// </summary>
    void IgnoreAdvertForMoment()
    {
        var offer = btn_ad.Get<CanvasGroup>()!;
        offer.TakesHits = false;
        After(ButtonsMoveSeconds, () => offer.TakesHits = true);
    }

    /// <summary>Writes the number of wrenches on the buttons, because a free deal wins none that could be multiplied.</summary>
    void ShowAdvertCount()
    {
        string words = $"{Localization_Zanth.GetString_Zanth("win_more")} +{WrenchesForAdvert()}";
        foreach (var button in (ReadOnlySpan<SceneObject>)[btn_ad, btn_adGray])
            button.GetInChildren<LocalizationText_Zanth>(inactive: true)!.Value = words;
    }

    /// <summary>Returns the wrenches that the advert adds to the winnings, unless the server names another reward.</summary>
    static int WrenchesForAdvert() =>
        Math.Max(0, Trucks.GetCurCompleteLevelRewardAdGetWrenchCount() - Trucks.GetCurCompleteLevelGetWrenchCount());

    void RefreshAdvert()
    {
        btn_ad.SetActive(mIsShowRvBtn && !isClicRV);
        btn_adGray.SetActive(mIsShowRvBtn && isClicRV);
        GameFunc.instance.SetImageObjGray(btn_adGray);
    }

    public void OnClickAd()
    {
        if (mIsBlockButton || isClicRV)
            return;
        StopPulse();
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            GamePropController.instance.FlyConsumeCouponProp(
                widget_rewardCoupons.Object,
                btn_ad,
                ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd,
                Reward
            );
        else
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd, Reward);
    }

    void Reward()
    {
        if (isClicRV)
            return;
        isClicRV = true;
        GameDataRecordController.Instance.AddTodayRvTimesInWrenchLackPanel();
        int more = WrenchesForAdvert();
        if (mRewardList.Count > 0)
            GamePropController.instance.IncreasePropCountCommand(mRewardList, PropSource.rewardFromWinGame, isWithEvent: false);
        else
            GamePropController.instance.IncreasePropCountCommand(
                GamePropId.WrenchToken,
                PropSource.rewardFromWinGame,
                more,
                isWithEvent: false
            );
        if (this.IsAlive())
            StartRoutine(AdBackAction(more));
    }

    IEnumerator AdBackAction(int more)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        RefreshBtnInfo();
        RefreshProgressInfo(0);
        RefreshWrenchInfo(more);
        yield return Wait.RealSeconds(CountUpSeconds);
        bool hasLanded = false;
        FlyPrizes(() => hasLanded = true);
        yield return Wait.For(() => hasLanded);
        block.Release();
        if (btn_continue.ActiveSelf)
            OnclicContinue();
        else
            OnclicNextLevel();
    }

    void ShowSparks()
    {
        var sparks = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(PrefabRes_Zanth.FLY_ICON_Fx_Destination)
            ?.Instantiate(img_wrenchTrans);
        if (sparks != null)
            Engine.Tweens.Call(SparkSeconds, sparks.Destroy, sparks, unscaled: true);
    }
}
