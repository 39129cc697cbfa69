namespace Zanth;

// This part rewrites the progress for the debug panel. It takes no wrenches.
public sealed partial class TruckDataController
{
    /// <summary>Returns the ids of a vehicle's steps in the order in which they are offered.</summary>
    public static List<int> GetFlatRegionStepList(int truckId) =>
        [.. Content.GetTruckRefitStepListsByTruckId(truckId).SelectMany(static group => group)];

    /// <summary>Records a step of the current vehicle as done, and lets the hall show it as if it were paid for. The caller saves.</summary>
    public void CompleteCurTruckStepDebugCommand(int stepIndex, int selectIndex, int customValue)
    {
        int truckId = Trucks.GetCurTruckId();
        if (Trucks.IsTruckStepAdd(truckId, stepIndex) || Content.GetTruckStepConfigData(truckId, stepIndex) == null)
            return;
        var vehicle = Begin(truckId);
        AddDoneStep(vehicle, stepIndex, selectIndex, customValue);
        this.GetModel<LevelModel>().curOpenAppRefitCount++;
        if (Trucks.IsTruckAllStepRefitCompletedQuery(truckId))
            Finish(vehicle);
        Announce(vehicle.truckPerStepDatasDic[stepIndex]);
    }

    void AddDoneStep(TruckPerVehicleData vehicle, int stepIndex, int selectIndex = 0, int customValue = 0)
    {
        var step = vehicle.truckPerStepDatasDic[stepIndex] = new() { truckId = vehicle.truckId, buildId = stepIndex };
        step.isUiAnimFinished = true;
        Choose(step, selectIndex, customValue);
    }

    /// <summary>Finishes the current vehicle without its reward. Every step that is left gets its first option.</summary>
    public void FinishCurTruckDebugCommand()
    {
        if (Trucks.IsCurTruckIsAllStepRefitCompletedQuery())
            return;
        var vehicle = Begin(Trucks.GetCurTruckId());
        foreach (int step in GetFlatRegionStepList(vehicle.truckId))
            if (!vehicle.truckPerStepDatasDic.ContainsKey(step))
                AddDoneStep(vehicle, step);
        MarkFinished(vehicle);
    }

    /// <summary>Makes the first vehicle on offer the current one.</summary>
    /// <returns>False when no vehicle is left.</returns>
    public bool BeginNextTruckDebugCommand()
    {
        int next = Trucks.GetNextTruckId();
        if (next <= 0)
            return false;
        SetCurTruckSelectId(next);
        AddTruckIndexCommand();
        ClearTruckNeedEnterCommand(next);
        return true;
    }

    /// <summary>Removes the vehicles that were started after one, and restarts that one.</summary>
    public void GoBackToTruckDebugCommand(int truckId)
    {
        RemoveTrucksFrom(truckId);
        SaveCareerTakenBack(truckId);
    }

    /// <summary>Removes the current vehicle, so that the one before it is the current one again. The first vehicle restarts.</summary>
    public void RemoveCurTruckDebugCommand()
    {
        int truckId = Trucks.GetCurTruckId();
        RemoveTrucksFrom(truckId);
        SaveCareerTakenBack(Model.TruckPerVehicleDatasDic.Keys.LastOrDefault(truckId));
    }

    void RemoveTrucksFrom(int truckId)
    {
        foreach (int id in Model.TruckPerVehicleDatasDic.Keys.SkipWhile(id => id != truckId).ToList())
        {
            Model.TruckPerVehicleDatasDic.Remove(id);
            Model.TruckCompleteList.Remove(id);
        }
    }

    void SaveCareerTakenBack(int curTruckId)
    {
        Begin(curTruckId).needEnterTruck = false;
        Model.curTruckId = curTruckId;
        Model.nextWaitTruckIds.Clear();
        Model.SaveWaitNextTruckIds();
        SaveStepsTakenBack();
    }

    /// <summary>Takes back the step of the current vehicle that was done last.</summary>
    public void RemoveLastStepDebugCommand()
    {
        if (Trucks.GetTruckUserData(Trucks.GetCurTruckId()) is not { truckPerStepDatasDic: { Count: > 0 } steps } vehicle)
            return;
        steps.RemoveAt(steps.Count - 1);
        vehicle.completeTime = null;
        Model.TruckCompleteList.Remove(vehicle.truckId);
        SaveStepsTakenBack();
    }

    /// <summary>Also ends a hand-over to the next vehicle, and replaces the cloud copy, which is ahead now.</summary>
    void SaveStepsTakenBack()
    {
        Model.IsTruckTransiting = 0;
        Model.truckSelectId.Value = -1;
        Model.Save();
        TruckManager.InstanceZanth.Bookmark.Clear();
        SynchroniesController.Instance.ReplaceCloudCopy();
    }
}
