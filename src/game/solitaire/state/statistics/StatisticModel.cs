/*
 * Keeps the player's login, deal, advert and milestone counters across runs. Single values live in
 * preference properties, each with its own key and default. The two dictionaries are plain fields:
 * OnInit loads them from JSON, and a change to one lasts only if the dictionary is saved again.
 * RecordAdRevenue fills today's advert values, and ResetDataWhenNewDay puts them back to their
 * defaults and works out how long the player was away.
 */
using System.Globalization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Tovak.Common;

/// <summary>Counts of the player's days, deals and adverts. The server chooses deals and adverts by them.</summary>
public sealed class StatisticModel : AbstractModel
{
    const int SecondsPerDay = 86400;
    /// <summary>
    /// Storage keys of the two dictionaries. Loading and saving must use the same key, and changing
    /// one leaves the data stored under the old key unread.
    /// </summary>
    const string RevenuesKey = "STATISTIC_todayAdRevenueData",
        PlayCountsKey = "STATISTIC_LEVEL_PLAY_COUNT_MAP";
    /// <summary>
    /// Marks an advert value that has not been set today. It differs from "0", so an advert that
    /// earned nothing still counts as the first one of the day.
    /// </summary>
    const string None = "-1";

    // ---- calendar days ----

    /// <summary>The number of consecutive days with a login.</summary>
    public PlayerPrefsIntProperty loginNaturalDay { get; } = new("STATISTIC_LOGIN_NATURAL_DAY", 0);
    public PlayerPrefsLongProperty everyDayFirstLoginTime { get; } = new("STATISTIC_EVERY_DAY_FIRST_LOGIN_TIME", 0);
    public PlayerPrefsIntProperty loginDays { get; } = new("STATISTIC_LOGIN_DAYS", 0);
    /// <summary>
    /// Holds 0 until a launch has been recorded. ResetDataWhenNewDay reads the old value for
    /// noLoginDays before it writes the new one.
    /// </summary>
    public PlayerPrefsLongProperty lastLaunchTime { get; } = new("_statisticModel_lastLaunchTime", 0);

    /// <summary>The whole days between the previous launch and this one, or -1 until they are computed.</summary>
    public int noLoginDays = -1;

    // ---- deals ----

    /// <summary>How often each deal was started, keyed by its deal string.</summary>
    public Dictionary<string, int> levelPlayCountMap = [];
    /// <summary>
    /// Goes back to 0 in ResetDataWhenNewDay, unlike the two win streaks below, which run on across
    /// days.
    /// </summary>
    public PlayerPrefsIntProperty todayNewDealCount { get; } = new("_statisticModel_todayNewDealCount", 0);
    public PlayerPrefsIntProperty curWinStreak { get; } = new("_statisticModel_curWinStreak", 0);
    public PlayerPrefsIntProperty maxWinStreak { get; } = new("_statisticModel_maxWinStreak", 0);

    // ---- adverts; amounts are decimal strings ----

    public PlayerPrefsStringProperty totalAdRevenue { get; } = new("STATISTIC_TOTAL_AD_REVENUE", "0");
    /// <summary>
    /// RecordAdRevenue does not raise this or the other totals, and the daily reset leaves them
    /// alone.
    /// </summary>
    public PlayerPrefsIntProperty totalShowInterstitialAdCount { get; } = new("STATISTIC_TOTAL_SHOW_INTERSTITIAL_COUNT", 0);
    public PlayerPrefsIntProperty totalShowRewardAdCount { get; } = new("STATISTIC_TOTAL_SHOW_REWARD_COUNT", 0);
    public PlayerPrefsIntProperty totalWatchInterstitialAdCount { get; } = new("STATISTIC_TOTAL_WATCH_INTERSTITIAL_COUNT", 0);
    public PlayerPrefsIntProperty totalWatchRewardAdCount { get; } = new("STATISTIC_TOTAL_WATCH_REWARD_COUNT", 0);
    public PlayerPrefsStringProperty betweenInterstitialAndRewardBannerRevenue { get; } =
        new("STATISTIC_BETWEEN_INTERSTITIAL_AND_REWARD_BANNER_REVENUE", "0");
    public PlayerPrefsIntProperty betweenInterstitialAndRewardBannerCount { get; } = new("betweenInterstitialAndRewardBannerCount", 0);
    /// <summary>
    /// The first amount is written only while it is still None, the last amount at each advert.
    /// After a single advert both hold the same text.
    /// </summary>
    public PlayerPrefsStringProperty todayFirstRewardAdRevenue { get; } = new("STATISTIC_todayFirstRewardAdRevenue", None);
    public PlayerPrefsStringProperty todayLastRewardAdRevenue { get; } = new("STATISTIC_todayLastRewardAdRevenue", None);
    public PlayerPrefsStringProperty todayFirstInterstitialAdRevenue { get; } = new("STATISTIC_todayFirstInterstitialAdRevenue", None);
    public PlayerPrefsStringProperty todayLastInterstitialAdRevenue { get; } = new("STATISTIC_todayLastInterstitialAdRevenue", None);
    public PlayerPrefsStringProperty todayLastInterstitialAdTime { get; } = new("STATISTIC_todayLastInterstitialAdTime", None);

    /// <summary>Today's rewarded adverts by their place in the game.</summary>
    public Dictionary<int, AdRevenueData> todayAdRevenueData = [];

    // ---- the level milestones that have been reported ----

    public PlayerPrefsBooleanProperty IsReportedEnterLevel1 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_1", false);
    /// <summary>
    /// The daily reset does not touch the milestone flags, so a level reported on one day still
    /// counts as reported on the next.
    /// </summary>
    public PlayerPrefsBooleanProperty IsReportedEnterLevel2 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_2", false);
    public PlayerPrefsBooleanProperty IsReportedEnterLevel3 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_3", false);
    public PlayerPrefsBooleanProperty IsReportedEnterLevel5 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_5", false);
    public PlayerPrefsBooleanProperty IsReportedEnterLevel7 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_7", false);
    public PlayerPrefsBooleanProperty IsReportedEnterLevel10 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_10", false);
    public PlayerPrefsBooleanProperty IsReportedEnterLevel15 { get; } = new("STATISTIC_IS_REPORTED_ENTER_LEVEL_15", false);

    // ---- prompts of today, and purchases ----

    readonly PlayerPrefsIntProperty noAdsPanelPopCountToday = new("STATISTIC_NO_ADS_PANEL_POP_COUNT_TODAY", 0);
    public PlayerPrefsIntProperty todayCommentPanelPopCount { get; } = new("STATISTIC_TODAY_COMMENT_PANEL_POP_COUNT", 0);
    readonly PlayerPrefsBooleanProperty isTodayAlreadyRequestUpdate = new("STATISTIC_IS_TODAY_ALREADY_REQUEST_UPDATE", false);
    public PlayerPrefsIntProperty playerPayTimes { get; } = new("_playerPayTimes", 0);

    public int GetNoAdsPanelPopCountToday() => noAdsPanelPopCountToday.Value;

    public void AddNoAdsPanelPopCountToday() => noAdsPanelPopCountToday.Value++;

    public void AddTodayCommentPanelPopCount() => todayCommentPanelPopCount.Value++;

    public bool GetIsTodayAlreadyRequestUpdate() => isTodayAlreadyRequestUpdate.Value;

    public void SetIsTodayAlreadyRequestUpdate(bool hasAsked) => isTodayAlreadyRequestUpdate.Value = hasAsked;

    protected override void OnInit()
    {
        levelPlayCountMap = GameStorageTool.LoadJson(PlayCountsKey, levelPlayCountMap);
        todayAdRevenueData = GameStorageTool.LoadJson(RevenuesKey, todayAdRevenueData);
    }

    /// <summary>
    /// Must be called after levelPlayCountMap is changed, because nothing else in this class writes
    /// that dictionary to storage.
    /// </summary>
    public void SaveLevelPlayCountMap() => GameStorageTool.SaveJson(PlayCountsKey, levelPlayCountMap);

    /// <param name="recordTime">The time of the advert, in Unix seconds.</param>
    public void RecordAdRevenue(int adType, int adLocation, double revenue, long recordTime)
    {
        // The invariant culture keeps the decimal point in every locale. With a comma locale, 0.25
        // would otherwise be stored as "0,25", which code that expects a point could misread.
        string amount = revenue.ToString(CultureInfo.InvariantCulture),
            time = recordTime.ToString(CultureInfo.InvariantCulture);
        // Only interstitial and rewarded adverts are recorded. Another type matches no case and
        // changes nothing.
        switch ((ENUM_AD_TYPE_Zanth)adType)
        {
            case ENUM_AD_TYPE_Zanth.Interstitial_Zanth:
                // None is left only until the first interstitial after a reset, so later ones keep
                // the first amount and replace just the last amount and its time.
                if (todayFirstInterstitialAdRevenue.Value == None)
                    todayFirstInterstitialAdRevenue.Value = amount;
                todayLastInterstitialAdRevenue.Value = amount;
                todayLastInterstitialAdTime.Value = time;
                break;
            case ENUM_AD_TYPE_Zanth.Reward_Zanth:
                if (todayFirstRewardAdRevenue.Value == None)
                    todayFirstRewardAdRevenue.Value = amount;
                todayLastRewardAdRevenue.Value = amount;
                // The entry is replaced, with a count one above the old one. A place without an
                // entry yields null and so 0 + 1 = 1; the next advert there makes it 2 and
                // overwrites the time.
                todayAdRevenueData[adLocation] = new()
                {
                    id = adLocation,
                    lasttime = time,
                    count = (todayAdRevenueData.GetValueOrDefault(adLocation)?.count ?? 0) + 1,
                };
                // The dictionary does not store itself as the properties do, so without this save
                // the count would be lost at the next start.
                GameStorageTool.SaveJson(RevenuesKey, todayAdRevenueData);
                break;
        }
    }

    /// <summary>Resets the daily counters at the start of a new day.</summary>
    public void ResetDataWhenNewDay()
    {
        // A new daily number must be added to this list, or it carries over into the next day.
        foreach (var count in (PlayerPrefsIntProperty[])[noAdsPanelPopCountToday, todayCommentPanelPopCount, todayNewDealCount])
            count.Value = 0;
        // These return to None rather than "0", because RecordAdRevenue recognises the day's first
        // advert by that text.
        foreach (
            var text in (PlayerPrefsStringProperty[])
                [
                    todayFirstRewardAdRevenue,
                    todayLastRewardAdRevenue,
                    todayFirstInterstitialAdRevenue,
                    todayLastInterstitialAdRevenue,
                    todayLastInterstitialAdTime,
                ]
        )
            text.Value = None;
        isTodayAlreadyRequestUpdate.Value = false;
        // The empty dictionary is saved at once. Otherwise a restart before the next rewarded
        // advert would load yesterday's counts again.
        todayAdRevenueData = [];
        GameStorageTool.SaveJson(RevenuesKey, todayAdRevenueData);

        long now = TimeUtils_Zanth.GetCurTimeNum();
        // Computed only while still negative, so a second reset in the same run keeps the first
        // result. Whole spans of 24 hours count, not dates: 200000 seconds give 200000 / 86400 =
        // 2, and a launch two hours later but past midnight gives 0. The clamp turns a clock that
        // was set back into 0, and a missing earlier launch gives 0 too.
        if (noLoginDays < 0)
            noLoginDays = lastLaunchTime.Value == 0 ? 0 : (int)Math.Clamp((now - lastLaunchTime.Value) / SecondsPerDay, 0, int.MaxValue);
        // Must come after the calculation above, which would otherwise compare the current time
        // with itself.
        lastLaunchTime.Value = now;
    }
}
