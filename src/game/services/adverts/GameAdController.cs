using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The game asks here for adverts. There are only those that players choose to watch, and the server says when.</summary>
public sealed partial class GameAdController : MonoSingleton<GameAdController>, ICanSendEvent, ICanRegisterEvent, ICanGetModel
{
    /// <summary>Seconds that the screen waits for the server's word at most.</summary>
    const float LongestQuestion = 3;

    /// <summary>Permissions that wait for their advert.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, ServerAdShowData> allowed = [];

    /// <summary>Who waits for the server's word on a place.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, Action<ServerAdShowData>> asking = [];
    ClickBlock? block;

    protected override void OnCreate() => this.RegisterEvent<AskServerCanShowAdEndEvent>(OnAskServerCanShowAdEndEvent);

    /// <summary>Whether a place may offer an advert now, and what that brings.</summary>
    public void CheckCanShowAdLocation(ENUM_AD_LOCATION_Zanth adLocation, ServerAdDataCallInfo info) =>
        Ask(
            adLocation,
            answer =>
            {
                if (info.callObj.IsAlive())
                    info.resultCall(answer.canShow, answer.propreward, answer.rewardmultiple);
            }
        );

    /// <param name="call">Only when the player has earned the reward.</param>
    public void ShowRewardAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call) =>
        Ask(
            adLocation,
            answer =>
            {
                allowed.Remove(adLocation);
                if (answer.canShow)
                    UIKit.OpenPanel(UICfg.AdvertPanel, UILevel.Top, uiData: new AdvertPanelData(adLocation, () => Reward(call)));
                else
                    CommonTipPanel.ShowTip("no_ads");
            }
        );

    void Reward(Action? call)
    {
        this.GetModel<StatisticModel>().totalWatchRewardAdCount.Value++;
        this.GetModel<HallStorageModel>().rewardAdPlayed.Value++;
        call?.Invoke();
    }

    // ---- the server's word ----

    void Ask(ENUM_AD_LOCATION_Zanth place, Action<ServerAdShowData> then)
    {
        if (allowed.TryGetValue(place, out var known))
        {
            then(known);
            return;
        }
        bool isUnderWay = asking.TryGetValue(place, out var others);
        asking[place] = others + then;
        if (isUnderWay)
            return;

        block ??= UIRoot.Instance.BlockClicks(this, LongestQuestion);
        var (levels, props) = (this.GetModel<LevelModel>(), GamePropQuery.instance);
        this.SendEvent(
            new AskServerCanShowAdEvent
            {
                adtype = (int)ENUM_AD_TYPE_Zanth.Reward_Zanth,
                adstage = (int)place,
                totaldeal = levels.totalLevels_Dollar.Value,
                newdealcount = this.GetModel<GameModel>().GetTotalNewDealCount(),
                isfirstdeal = levels.playLevels_Dollar,
                level = PushMapDataQuery.instance.CurPushMapCompleteLevelCount(),
                blocklevel = Block.BlockController.instance.GetCurLevelIndex() - 1,
                hadwrench = props.Wrenches,
                hadgem = props.GetGamePropCountQuery(GamePropId.Gem),
                hadaditem = props.GetGamePropCountQuery(GamePropId.RewardCoupons),
            }
        );
    }

    void OnAskServerCanShowAdEndEvent(AskServerCanShowAdEndEvent e)
    {
        if (!asking.Remove(e.adLocation, out var waiting))
            return;
        if (asking.Count == 0)
        {
            block?.Release();
            block = null;
        }
        var answer = e.serverAdData.adshow;
        if (answer.canShow)
            allowed[e.adLocation] = answer;
        waiting(answer);
    }

    // ---- what phones have besides; nobody interrupts a game here ----

    public void ShowInterstitialAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call = null) { }

    public void ShowAd(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth adLocation, Action? call) { }

    public void CheckLoadInterstitialAD() { }

    public bool CanShowBanner() => false;
}
