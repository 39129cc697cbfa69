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

    [Unused]
    public int GetTruckStepSelectIndexByTruckIdAndStepId(int truckId, int stepId) =>
        GetTruckStepUserData(truckId, stepId)?.selectIndex ?? -1;

    public bool CheckCurStepIndexIsComplete(int stepIndex) => IsTruckStepAdd(GetCurTruckId(), stepIndex);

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

    /// <summary>Returns the step that waits to be unlocked, or -1. None ever waits, because a group opens all its steps at once.</summary>
    [Unused]
    public int GetCurWaitUnlockStep() => -1;

    /// <summary>Describes a step of the current vehicle.</summary>
    [Unused]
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

    [Unused]
    public bool IsStepHasMultipleChoice(int stepIndex) => IsStepHasMultipleChoiceWithTruckIndex(GetCurTruckId(), stepIndex);

    public bool IsStepHasMultipleChoiceWithTruckIndex(int truckId, int stepIndex) =>
        Content.GetTruckStepConfigData(truckId, stepIndex) is { } step && CheckMultipleChoiceByType(step.type);

    /// <summary>Whether the options of finished steps can be changed at all. No player is kept from it.</summary>
    public bool CanRestoreTruck() => true;

    public bool IsCanShowBtnRestoreInRefitPanel(int truckId) =>
        CanRestoreTruck()
        && GetTruckUserData(truckId) is { } vehicle
        && GetTruckCompleteStepCount(Started.GetAt(0).Key) > StepsBeforeRestoring
        && vehicle.truckPerStepDatasDic.Keys.Any(step => IsStepHasMultipleChoiceWithTruckIndex(truckId, step));
}
