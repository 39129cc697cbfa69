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
        ReportTruckProgressAdjustEventCommand();
        ThinkingAnalyticsSdk.Instance.TruckLevelUserSet();
        CheckReportTruckRefitInfo(step.truckId, step.buildId);
        CheckRefreshMaxRefitStep(code);
        TruckModifyDoneTAEvent.Of(step.truckId, step.buildId, step.selectIndex, isChosenAnew: false).Track();
    }

    /// <summary>Reports the milestones that the player has reached with the latest step of the first vehicle.</summary>
    public void ReportTruckProgressAdjustEventCommand()
    {
        if (Trucks.GetUnlockTruckCount() != 1)
            return;
        int done = Trucks.GetTruckCurTruckCompleteStepCount(),
            all = Content.GetTruckStepCountByTruckId(Trucks.GetCurTruckId());
        foreach (var (percent, reached) in milestones)
            if ((done - 1) * 100 / all < percent && percent <= done * 100 / all)
                Platform.Instance.OnAFReportEvent(reached);
    }

    /// <summary>Reports all steps after one that has options.</summary>
    public void CheckReportTruckRefitInfo(int truckId, int newStepIndex)
    {
        if (Trucks.IsStepHasMultipleChoiceWithTruckIndex(truckId, newStepIndex))
            ThinkingAnalyticsSdk.Instance.UserSet(new { Trucklist = GetTruckRefitInfo() });
    }

    /// <summary>Returns the <see cref="RefitCode"/> values of all finished steps of all vehicles.</summary>
    public List<int> GetTruckRefitInfo() =>
        [.. Model.TruckPerVehicleDatasDic.SelectMany(static pair => GetTruckRefitInfo(pair.Key, pair.Value))];

    public void CheckRefreshMaxRefitStep(int refitInfo)
    {
        if (refitInfo > Model.maxRefitStepValue.Value)
            ThinkingAnalyticsSdk.Instance.UserSet(new { truckstepmax = Model.maxRefitStepValue.Value = refitInfo });
    }
}
