using static Zanth.TruckStepType;

namespace Zanth;

public sealed partial class TruckDataQuery
{
    /// <summary>Changing options is offered only after more than this many steps of the first vehicle.</summary>
    const int StepsBeforeRestoring = 3;

    /// <summary>Returns a step's saved record, or null when the step is not done.</summary>
    public TruckPerStepData? GetTruckStepUserData(int truckId, int stepId) =>
        GetTruckUserData(truckId)?.truckPerStepDatasDic.GetValueOrDefault(stepId);

    /// <summary>Returns a vehicle's finished steps in the order in which they were done.</summary>
    public IEnumerable<TruckPerStepData> GetDoneSteps(int truckId) =>
        GetTruckUserData(truckId)?.truckPerStepDatasDic.Values.AsEnumerable() ?? [];

    public bool IsTruckStepAdd(int truckId, int stepIndex) => GetTruckStepUserData(truckId, stepIndex) != null;

    public int GetTruckStepSelectIndexByTruckIdAndStepId(int truckId, int stepId) =>
        GetTruckStepUserData(truckId, stepId)?.selectIndex ?? -1;

    public bool CheckCurStepIndexIsComplete(int stepIndex) => GetTruckStepUserData(GetCurTruckId(), stepIndex)?.isFinished == true;

    public bool GetStepIsUiAnimFinishedQuery(int stepIndex) => GetTruckStepUserData(GetCurTruckId(), stepIndex)?.isUiAnimFinished == true;

    public string GetTruckStepBindStoryId(int truckId, int stepId) => Content.GetTruckStepConfigData(truckId, stepId)?.StoryID ?? "";

    /// <summary>Returns the steps on offer: the first group with work left, or the last group.</summary>
    /// <param name="isIgnoreUIAnim">If false, a finished step counts as open until the list has played its completion animation.</param>
    public IReadOnlyList<int> GetCurRefitGroup(bool isIgnoreUIAnim)
    {
        var groups = Content.GetTruckRegionDataFromExcel(GetCurTruckId())?.truckstep ?? [];
        return groups.Find(group => group.Exists(IsOpen)) ?? groups.LastOrDefault() ?? [];

        bool IsOpen(int step) => !CheckCurStepIndexIsComplete(step) || !isIgnoreUIAnim && !GetStepIsUiAnimFinishedQuery(step);
    }

    /// <summary>Describes a step of the current vehicle.</summary>
    public TruckStepViewData GetCurTruckStepViewData(int stepIndex)
    {
        int truckId = GetCurTruckId();
        return new(
            stepIndex,
            Content.GetBuildNameByBuildId(stepIndex, truckId),
            Content.GetStepIconByStepId(truckId, stepIndex),
            IsTruckStepAdd(truckId, stepIndex)
        );
    }

    // ---- choices ----

    public static bool CheckMultipleChoiceByType(TruckStepType type) =>
        type
            is ModelInstallationMultiple
                or ChangeColor
                or ApplyDecals
                or ChangeMetalMaterialProperties
                or GlassApplyDecals
                or GlassChangeColor
                or ChangeHeight
                or ChangePaint
                or ChangeTruckPos;

    public bool IsStepHasMultipleChoice(int stepIndex) => IsStepHasMultipleChoiceWithTruckIndex(GetCurTruckId(), stepIndex);

    public bool IsStepHasMultipleChoiceWithTruckIndex(int truckId, int stepIndex) =>
        Content.GetTruckStepConfigData(truckId, stepIndex) is { } step && CheckMultipleChoiceByType(step.type);

    public bool IsCanShowBtnRestoreInRefitPanel(int truckId) =>
        GetTruckUserData(truckId) is { } vehicle
        && GetTruckCompleteStepCount(Started.GetAt(0).Key) > StepsBeforeRestoring
        && vehicle.truckPerStepDatasDic.Keys.Any(step => IsStepHasMultipleChoiceWithTruckIndex(truckId, step));
}
