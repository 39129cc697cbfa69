/*
 * Answers questions about props from GamePropModel without changing it. Unlike the model's
 * GetPropCount, which throws, a prop without an entry counts as 0 here, and one without a period
 * as not running.
 */
namespace Zanth;

/// <summary>Read-only queries about the player's props.</summary>
public sealed class GamePropQuery : OncePerRun<GamePropQuery>, ICanGetModel
{
    GamePropQuery() { }

    GamePropModel Props => this.GetModel<GamePropModel>();

    public int Wrenches => GetGamePropCountQuery(GamePropId.WrenchToken);

    /// <summary>
    /// A missing entry gives null, which becomes 0, so callers may ask for an id the model has not
    /// met.
    /// </summary>
    public int GetGamePropCountQuery(GamePropId propId) => Props.PropInfo.GetValueOrDefault(propId)?.Value ?? 0;

    [Unused]
    public int GetGamePropChangeCountQuery(GamePropId propId) => Props.PropChangeInfo.GetValueOrDefault(propId);

    public bool IsPropEnoughQuery(GamePropId propId, int needCount) => GetGamePropCountQuery(propId) >= needCount;

    public bool IsTimePropEffectiveQuery(GamePropId propId) =>
        propId == GamePropId.NoAds ? Props.IsNoAdsLimitTimeOpen : Props.PeriodOf(propId)?.IsOpen == true;

    /// <summary>Returns the seconds that a timed prop has left.</summary>
    public long GetGameTimePropCountQuery(GamePropId propId) => Props.PeriodOf(propId)?.CurRemainingTime.Value ?? 0;

    /// <summary>Formats the duration of a timed reward, such as "1h30m". Other rewards give an empty string.</summary>
    public string GetTimePropTimeStrQuery(AwardPropInfo rewardData)
    {
        // Whole units only, so leftover seconds are dropped. 5400 seconds are 90 minutes and give
        // "1h30m"; for NoAds, 90000 seconds give "25h" if the limit is at least 25 hours,
        // otherwise "1d1h".
        int minutes = rewardData.Count / 60,
            hours = minutes / 60,
            days = hours / 24;
        string dayAndHour = Part(days, "d") + Part(hours % 24, "h");
        return rewardData.GamePropId switch
        {
            GamePropId.WrenchRewardMult => dayAndHour + Part(minutes % 60, "m"),
            GamePropId.NoAds => hours <= GlobalFunc.instance.GetTicketNoAdsTime() ? hours + "h" : dayAndHour,
            _ => "",
        };
    }

    static string Part(int number, string unit) => number >= 1 ? number + unit : "";
}
