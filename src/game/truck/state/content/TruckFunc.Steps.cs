namespace Zanth;

// This part looks up a vehicle's steps. A "truckIndex" of -1 always means the player's current vehicle.
public sealed partial class TruckFunc
{
    /// <summary>The step ids of the first vehicle that changed in version 1.0.6, with those from before.</summary>
    public IReadOnlyDictionary<int, int> NewStepIndexToOldStepIndexMap { get; } =
        new OrderedDictionary<int, int>
        {
            [9] = 5,
            [16] = 6,
            [10] = 7,
            [6] = 8,
            [5] = 9,
            [11] = 10,
            [12] = 11,
            [7] = 12,
            [15] = 13,
            [8] = 14,
            [14] = 16,
            [13] = 15,
            [22] = 19,
            [19] = 20,
            [20] = 21,
            [23] = 22,
            [21] = 23,
        };

    Dictionary<int, TruckStepConfigData>? adapted;

    public TruckStepConfigData? GetTruckStepConfigData(int truckId, int stepId) =>
        GetTruckAllStepConfigData(truckId).GetValueOrDefault(stepId);

    /// <exception cref="KeyNotFoundException">The vehicle has no such step.</exception>
    public TruckStepConfigData GetTruckStepDataFromExcel(int buildId, int truckIndex = -1)
    {
        int truckId = ConvertTruckIndex(truckIndex);
        CheckTruckStepThrowException(truckId, buildId);
        return GetTruckAllStepConfigData(truckId)[buildId];
    }

    TruckStepInfoData StepInfo(int buildId, int truckId)
    {
        CheckTruckStepInfoThrowException(truckId, buildId);
        return GetTruckAllStepInfoData(truckId)[buildId];
    }

    /// <summary>Returns the text key of a step's name.</summary>
    public string GetBuildNameByBuildId(int buildId, int truckIndex = -1) => StepInfo(buildId, ConvertTruckIndex(truckIndex)).name;

    public string GetTruckStepInfoShortNameKey(int buildId, int truckIndex = -1) =>
        StepInfo(buildId, ConvertTruckIndex(truckIndex)).shortName;

    public TruckStepType GetBuildTypeByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).type;

    public TruckCameraData? GetCameraDataByTruckIdAndStepId(int truckId, int stepId) =>
        TruckCameraData.Of(GetTruckStepDataFromExcel(stepId, truckId).cameraData);

    /// <summary>Returns the id of the vehicle's delivery step, or -1 when it has none.</summary>
    public int GetTruckDeliverStepId(int truckId) =>
        GetTruckAllStepConfigData(truckId).Values.FirstOrDefault(static step => step.type == TruckStepType.Finished)?.buildid ?? -1;

    public bool IsLastStory(int truckId, string storyId) =>
        GetTruckAllStepConfigData(truckId)
            .Values.Where(static step => !string.IsNullOrEmpty(step.StoryID))
            .MaxBy(static step => step.buildid)
            is { } last
        && last.StoryID == storyId;

    /// <summary>Returns the id of an option and of the part that it replaces. An index out of range gives the first option.</summary>
    public (string ChooseId, string OperationId) GetStepChoseIdAndOperationId(int truckId, int stepId, int selectIndex)
    {
        if (GetTruckStepConfigData(truckId, stepId) is not { } step)
            return ("", "");
        return (Pick(step.Options()), step.type == TruckStepType.ModelInstallationMultiple ? Pick(step.operate) : "");

        string Pick(IReadOnlyList<string> options) => options.ElementAtOrDefault(selectIndex) ?? options.FirstOrDefault() ?? "";
    }

    /// <summary>Restores the old step ids for players whose progress was saved before version 1.0.6.</summary>
    public void AdaptBefore106StepConfig(bool adapt)
    {
        if (!adapt)
            return;
        var steps = GetTruckAllStepConfigData(1);
        if (steps == adapted || !NewStepIndexToOldStepIndexMap.Keys.All(steps.ContainsKey))
            return;
        foreach (var (step, before) in NewStepIndexToOldStepIndexMap.Select(pair => (steps[pair.Key], pair.Value)).ToList())
        {
            steps[before] = step;
            step.buildid = before;
        }
        adapted = steps;
    }
}
