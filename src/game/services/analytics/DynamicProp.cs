/*
 * Builds the properties that describe the player when an event is written.
 * ThinkingAnalyticsSdk.Init hands GetDynamicSuperProperties to the service as a delegate, and
 * LocalAnalytics calls it for each event that it queues through Track. Every call reads the models
 * afresh and returns a new object, into which the service then merges its static super properties.
 * A static property therefore wins over one of the same name here.
 */
using Newtonsoft.Json.Linq;

namespace Sdk.ThinkingAnalytics;

/// <summary>Provides the super properties that change during play. They describe the player at the moment of each event.</summary>
public sealed class DynamicProp : ICanGetModel
{
    readonly PlayerFigures figures = new();

    /// <summary>
    /// This runs inside Track, so nothing it calls may track an event, or the two would call each
    /// other without end.
    /// </summary>
    public JObject GetDynamicSuperProperties()
    {
        var user = this.GetModel<UserModel>();
        var game = this.GetModel<GameModel>();
        var props = GamePropQuery.instance;
        var properties = new JObject
        {
            ["deviceId"] = user.deviceId.Value,
            ["version"] = AppConfig_Zanth.ClientVersion,
            ["plan"] = user.GetReportPlan(),
            ["channel"] = AppConfig_Zanth.Channel,
            ["severId"] = "",
            ["progress"] = figures.Progress,
            ["level"] = figures.Levels,
            ["watchAd"] = figures.RewardedAdsPlayed + figures.InterstitialsPlayed,
            ["showadcount"] = figures.RewardedAdsShown + figures.InterstitialsShown,
            ["level1"] = figures.CardLevels,
            ["level2"] = figures.BlockLevels,
            ["level3"] = figures.FirstTryWins,
            ["level4"] = figures.LongestStreak,
            ["adRevenueAll"] = figures.AdRevenue,
            ["Trucklevel"] = figures.RefitSteps,
            ["screwdriver"] = props.Wrenches,
            ["groupIndex"] = user.playerGroup.Value,
            ["truckstepmax"] = this.GetModel<TruckModel>().maxRefitStepValue.Value,
            ["themeID"] = this.GetModel<ThemeModel>().userThemeData.curBgId,
            ["remainingSteps1"] = game.gameMoveCount,
            ["gem"] = props.GetGamePropCountQuery(GamePropId.Gem),
            ["buff"] = this.GetModel<ActivityModel>().GetStreakAwardLevel(),
            ["bufftype"] = ActivityQuery.Instance.IsUseStreakBuff() ? 1 : 0,
            ["tagtemplate"] = 0,
            ["gameBuffType"] = props.IsTimePropEffectiveQuery(GamePropId.WrenchRewardMult) ? 1 : 0,
        };
        // The property is left out when no deal is set, so an event never carries an empty deal
        // name.
        if (game.mGameCardsData.curLevelStr is { Length: > 0 } deal)
            properties["onlyPassId1"] = deal;
        // The index may be null, in which case both calls below add nothing.
        var index = this.GetModel<ConfigModel>().Version;
        AddVersions(properties, index?.klondikeLevels);
        AddVersions(properties, index?.common);
        return properties;
    }

    /// <summary>
    /// Adds one property for each configuration: "a/b" with version "7" becomes "a-b_Config" = "7".
    /// A name that occurs in both dictionaries keeps the version from the later call.
    /// </summary>
    static void AddVersions(JObject properties, Dictionary<string, string>? versions)
    {
        foreach (var (config, version) in versions ?? [])
            properties[$"{config.Replace('/', '-')}_Config"] = version;
    }
}
