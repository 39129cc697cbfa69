using Sdk.ThinkingAnalytics;
using Zanth.Common;

namespace Zanth;

public sealed partial class TruckDataController
{
    /// <summary>The milestones that are reported, in per cent of the first vehicle.</summary>
    static readonly (int Percent, AFReportEvent Event)[] milestones =
    [
        (20, AFReportEvent.Customized20),
        (38, AFReportEvent.Customized38),
        (57, AFReportEvent.Customized57),
    ];

    void Report(TruckPerStepData step)
    {
        int code = RefitCode.Of(step.truckId, step.buildId, step.selectIndex);
        ReportMilestones(step.truckId);
        ThinkingAnalyticsSdk.Instance.TruckLevelUserSet();
        ReportChoices(step.truckId, step.buildId);
        if (code > Model.maxRefitStepValue.Value)
            ThinkingAnalyticsSdk.Instance.UserSet(new { truckstepmax = Model.maxRefitStepValue.Value = code });
        TruckModifyDoneTAEvent.Of(step.truckId, step.buildId, step.selectIndex, isChosenAnew: false).Track();
    }

    static void ReportMilestones(int truckId)
    {
        if (Trucks.GetUnlockTruckCount() != 1)
            return;
        int done = Trucks.GetTruckCompleteStepCount(truckId),
            all = Content.GetTruckStepCountByTruckId(truckId);
        foreach (var (percent, reached) in milestones)
            if ((done - 1) * 100 / all < percent && percent <= done * 100 / all)
                Platform.Instance.OnAFReportEvent(reached);
    }

    void ReportChoices(int truckId, int stepId)
    {
        if (Trucks.IsStepHasMultipleChoiceWithTruckIndex(truckId, stepId))
            ThinkingAnalyticsSdk.Instance.UserSet(
                new { Trucklist = Model.TruckPerVehicleDatasDic.SelectMany(static pair => GetTruckRefitInfo(pair.Key, pair.Value)) }
            );
    }
}
