/*
 * OnOpen hands the season's data to Set, which fills the texts, shows either the reward or the
 * no-reward node, and tracks the settlement. Continue only sets CanClose and leaves the panel open
 * for its opener, while OnClickClose and the back key close it directly.
 */
namespace Race.UI;

public sealed class RaceSeasonEndPanelData : IUIData
{
    public RaceBaseInfo.LastRaceData? lastracing;
}

/// <summary>Shows the player's final standing in a season, and its reward. Whoever opens the panel claims the reward and closes it.</summary>
public sealed class RaceSeasonEndPanel : UIPanel, IBackKeyHandler
{
    const float RewardSoundDelaySeconds = .5f;

    public Text textTrophy = null!,
        textReward = null!,
        textRank = null!;
    public SceneObject rewardNode = null!,
        noRewardNode = null!;

    /// <summary>Whether the player has pressed Continue.</summary>
    [Runtime]
    public bool CanClose { get; set; }

    protected override void OnOpen(IUIData? uiData)
    {
        Set((uiData as RaceSeasonEndPanelData)?.lastracing);
        AudioKit.PlaySound(AudioRes.RACE_MATCH_1, AssetBundleRes.RaceAb);
        Engine.Tweens.Call(RewardSoundDelaySeconds, static () => AudioKit.PlaySound(AudioRes.BUFF_GAIN_NEW), this);
    }

    public void Set(RaceBaseInfo.LastRaceData? data)
    {
        if (data == null)
            return;
        // Only the first reward is shown. A missing list gives null, which leaves the text empty
        // and is tracked as 0.
        var reward = data.reward?.FirstOrDefault();
        rewardNode.SetActive(reward != null);
        noRewardNode.SetActive(reward == null);
        textReward.Value = $"{reward?.num}";
        // The reward is already set by now, so it shows even without a final standing.
        if (data.rankinfo is not { } final)
            return;
        textTrophy.Value = $"{final.score}";
        textRank.Value = $"{Localization_Zanth.GetString_Zanth("DragRace_finalrank")}<color=#55FF01>{final.rank}</color>";
        // Each call that gets this far tracks the event, so a second Set would count the season
        // twice.
        new RaceSeasonSettlementTAEvent
        {
            competitiontheme = $"{final.truckid}",
            finalnumbertrophies = final.score,
            finalranking = final.rank,
            earnedWrenchTokenNum = reward?.num ?? 0,
            seasonTimeRange = data.awardtime ?? "",
        }.Track();
    }

    public void OnClickContinue() => CanClose = true;

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
