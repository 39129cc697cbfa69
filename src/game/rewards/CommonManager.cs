/*
 * Connects game events to analytics and to the reward panel. OnCreate registers the handlers, and
 * everything later runs from events. A deal raises its stored play count and is then tracked
 * together with the state of the game models. Reward lists wait in a queue that is shared by the
 * event that fills it and the event that a panel has closed.
 */
namespace Tovak.Common;

/// <summary>An event listener that lives for the whole run. It counts deals and adverts, and shows queued reward lists in turn.</summary>
public sealed partial class CommonManager : MonoSingleton<CommonManager>, ICanGetModel, ICanRegisterEvent
{
    readonly Queue<List<AwardPropInfo>> mTotalAwardList = [];

    protected override void OnCreate()
    {
        ListenToAdverts();
        this.RegisterEvent<KlondikeDealCardsEventArgs>(OnStartDealEvent);
        this.RegisterEvent<ShowMultiOrderGainRewardEvent>(ShowRewards);
        this.RegisterEvent<Zanth.Common.Event.PayFailedEvent>(PurchaseAnalytics.OnPayFailedEvent);
        this.RegisterEvent<CloseCommonGainRewardEvent>(_ => ShowNextReward());
    }

    // ---- deals ----

    void OnStartDealEvent(KlondikeDealCardsEventArgs e)
    {
        var game = this.GetModel<GameModel>();
        var statistics = this.GetModel<StatisticModel>();
        string deal = new(e.levelData);
        // The count includes the deal that starts now: a deal that is not in the map yet gets 0 +
        // 1 = 1.
        int times = statistics.levelPlayCountMap[deal] = statistics.levelPlayCountMap.GetValueOrDefault(deal) + 1;
        statistics.SaveLevelPlayCountMap();
        var (kind, goal, limit) = game.gameMode == GameMode.PushMap ? TaskOf(this.GetModel<PushMapActivityModel>()) : (1, "", "");
        new LevelEnterTAEvent
        {
            playTime = times,
            buff = ActivityQuery.Instance.GetNowStreakLevel(),
            levelType = kind,
            clearanceConditions = goal,
            limitConditions = limit,
            entryType = (int)game.gameSingleLevelStatisticData.dealEntrance,
            onlyPassId = deal,
            selecttype = e.levelType,
            levelenddifficulty = this.GetModel<LevelModel>().DifficultyText,
        }.Track();
    }

    /// <summary>
    /// The limit type goes out twice: first in the goal as the model returns it, then alone as the
    /// name of its enum value.
    /// </summary>
    static (int, string, string) TaskOf(PushMapActivityModel journey) =>
        (
            2,
            $"{journey.GetLimitType()},{journey.GetTargetType()},{string.Concat(journey.GetNowPushMapLevelTaskParam())}",
            $"{(PushMapTaskLimitType)journey.GetLimitType()}"
        );

    // ---- rewards ----

    void ShowRewards(ShowMultiOrderGainRewardEvent e)
    {
        // A new event replaces the lists that still wait, so those are not shown.
        mTotalAwardList.Clear();
        foreach (var rewards in e.totalAwardList)
            mTotalAwardList.Enqueue(rewards);
        ShowNextReward();
    }

    /// <summary>
    /// Opens one panel per call. With three lists, the first opens at once, two closings open the
    /// others, and the third closing finds the queue empty and does nothing.
    /// </summary>
    void ShowNextReward()
    {
        if (mTotalAwardList.TryDequeue(out var rewards))
            UIKit.OpenPanel(UICfg.CommonGainRewardPanel, uiData: new CommonGainRewardPanelData { rewardList = rewards });
    }
}
