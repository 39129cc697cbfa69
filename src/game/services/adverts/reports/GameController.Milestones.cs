/*
 * Reports two kinds of progress. ReportTaiChiEvent adds each piece of advert revenue to a row of
 * running sums and sends a Firebase event whenever one reaches its threshold, so these milestones
 * can repeat. EnterLevelAdjustReport sends an event for certain early levels, once each, guarded
 * by a flag. The sums and flags live in the user and statistic models, from where each call picks
 * them up.
 */
namespace Zanth;

// This part reports the milestones of advert revenue and of the player's level.

partial class GameController
{
    /// <summary>
    /// Each threshold needs a sum of its own, because the sums start again at different times.
    /// </summary>
    static (float Threshold, PlayerPrefsFloatProperty Sum, ReportEvent Event)[] RevenueMilestones(UserModel user) =>
        [
            (.01f, user.TaiChiTroasCache0_01, ReportEvent.Total_Ads_Revenue_001),
            (.1f, user.TaiChiTroasCache0_1, ReportEvent.Total_Ads_Revenue_010),
            (.15f, user.TaiChiTroasCache0_15, ReportEvent.Total_Ads_Revenue_015),
            (.2f, user.TaiChiTroasCache0_2, ReportEvent.Total_Ads_Revenue_020),
            (.25f, user.TaiChiTroasCache0_25, ReportEvent.Total_Ads_Revenue_025),
            (.3f, user.TaiChiTroasCache0_3, ReportEvent.Total_Ads_Revenue_030),
            (.35f, user.TaiChiTroasCache0_35, ReportEvent.Total_Ads_Revenue_035),
            (.4f, user.TaiChiTroasCache0_4, ReportEvent.Total_Ads_Revenue_040),
            (.45f, user.TaiChiTroasCache0_45, ReportEvent.Total_Ads_Revenue_045),
            (.5f, user.TaiChiTroasCache0_5, ReportEvent.Total_Ads_Revenue_050),
            (.55f, user.TaiChiTroasCache0_55, ReportEvent.Total_Ads_Revenue_055),
            (.6f, user.TaiChiTroasCache0_6, ReportEvent.Total_Ads_Revenue_060),
        ];

    /// <summary>Each milestone sums the revenue for itself, and starts again from 0 whenever it is reached.</summary>
    void ReportTaiChiEvent(TryReportTaiChiTroasReportEvent_Zanth e)
    {
        foreach (var (threshold, sum, milestone) in RevenueMilestones(this.GetModel<UserModel>()))
        {
            // With two payments of 0.06 from empty sums, the 0.01 milestone fires twice with 0.06,
            // the 0.1 milestone holds 0.06 and then fires with 0.12, and the 0.15 milestone holds
            // 0.12.
            float value = (float)(sum.Value + e.Revenue);
            if (value < threshold)
            {
                sum.Value = value;
                continue;
            }
            if (!FireBaseSDK.InstanceZanth.IsInitSuccess())
                continue;
            FireBaseSDK.InstanceZanth.FireBaseReport($"{milestone}", new() { ["value"] = value, ["currency"] = AdInfo.Currency });
            // Starts from 0 and not from the excess over the threshold, since the event has
            // already reported the whole value.
            sum.Value = 0;
            Log.Info($"GameController.ReportTaiChiEvent: envent = {milestone}, value = {value}, currency = USD");
        }
    }

    /// <summary>Reports once that the player has reached one of the early levels. It is called at the end of every deal and puzzle.</summary>
    public static void EnterLevelAdjustReport()
    {
        var statistics = GameArchitecture.Interface.GetModel<StatisticModel>();
        // Progress starts one below the level, so a progress of 0 is level 1.
        int level = GameArchitecture.Interface.GetModel<GameModel>().GetLevelProgress() + 1;
        // Only the current level is looked up, so a listed level that is passed without a call is
        // not reported afterwards. Other levels give a null property.
        var (isReported, milestone) = level switch
        {
            1 => (statistics.IsReportedEnterLevel1, AFReportEvent.Level1),
            2 => (statistics.IsReportedEnterLevel2, AFReportEvent.Level2),
            3 => (statistics.IsReportedEnterLevel3, AFReportEvent.Level3),
            5 => (statistics.IsReportedEnterLevel5, AFReportEvent.Level5),
            7 => (statistics.IsReportedEnterLevel7, AFReportEvent.Level7),
            10 => (statistics.IsReportedEnterLevel10, AFReportEvent.Level10),
            15 => (statistics.IsReportedEnterLevel15, AFReportEvent.Level15),
            _ => default((PlayerPrefsBooleanProperty?, AFReportEvent)),
        };
        // Returns both for a null property, at a level without a milestone, and for a flag already
        // set, which keeps repeated calls at one level from reporting twice.
        if (isReported is not { Value: false })
            return;
        Platform.Instance.OnAFReportEvent(milestone);
        // Set after the report, so if that throws, the next call at this level tries again.
        isReported.Value = true;
    }
}
