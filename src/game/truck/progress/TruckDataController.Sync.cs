namespace Zanth;

// This part converts progress to and from RefitCode strings, for cloud saves and for races, where others see the player's vehicle.
public sealed partial class TruckDataController
{
    // ---- races ----

    public static List<int> GetTruckRefitInfo(int truckId, TruckPerVehicleData truckRefitData) =>
        [.. truckRefitData.truckPerStepDatasDic.Values.Select(step => RefitCode.Of(truckId, step.buildId, step.selectIndex))];

    /// <summary>Returns a vehicle's steps as strings, or null when it is not started.</summary>
    public List<string>? GetTruckRefitInfoWithCustom(int truckId) =>
        Trucks.GetTruckUserData(truckId) is { } vehicle ? GetTruckRefitInfoWithCustom(truckId, vehicle) : null;

    public static List<string> GetTruckRefitInfoWithCustom(int truckId, TruckPerVehicleData truckRefitData) =>
        [.. truckRefitData.truckPerStepDatasDic.Values.Select(step => RefitCode.Write(truckId, step, withIds: false))];

    /// <summary>Decodes another player's vehicle.</summary>
    public static TruckPerVehicleData GetTruckRefitInfo(IEnumerable<string> refitData)
    {
        var vehicle = new TruckPerVehicleData();
        foreach (var step in RefitCode.Read(refitData))
        {
            vehicle.truckId = step.truckId;
            vehicle.truckPerStepDatasDic[step.buildId] = step;
        }
        return vehicle;
    }

    // ---- cloud save ----

    /// <summary>Stands in a cloud save for the untouched vehicle when the player has yet to choose the first one.</summary>
    internal const int NoneChosen = -1;

    public List<string> GetAllTruckRefitInfoWithCustom() =>
        [
            .. Model.TruckPerVehicleDatasDic.SelectMany(static pair =>
                pair.Value.truckPerStepDatasDic.Values.Select(step => RefitCode.Write(pair.Key, step, withIds: true))
            ),
        ];

    /// <summary>The dates of the finished vehicles, in their order.</summary>
    public List<string> GetTruckCompleteTime() => Model.TruckCompleteList.ConvertAll(static id => Trucks.GetTruckRefitDoneTime(id) ?? "");

    /// <summary>Checks a cloud save. If it holds an unknown vehicle or step, this requests newer tables and returns false.</summary>
    public bool CheckCanUserSeverDataAndRefreshConfig(IEnumerable<string> refitData)
    {
        if (RefitCode.Read(refitData).All(static step => Content.HasStep(step.truckId, step.buildId)))
            return true;
        this.SendEvent(new WebGetClientConfigEvent());
        return false;
    }

    /// <summary>Replaces the progress of all vehicles. Neither the current one nor the list of finished ones is changed.</summary>
    public void SetTruckRefitInfo(OrderedDictionary<int, TruckPerVehicleData> truckData)
    {
        Model.TruckPerVehicleDatasDic = truckData;
        SaveTruckData();
    }

    /// <summary>Replaces all progress with a cloud save. The old progress is kept as a backup until the next replacement.</summary>
    /// <param name="untouchedTruck">The vehicle that stands in the workshop without a completed step, <see cref="NoneChosen"/>, or 0.</param>
    /// <returns>False, with nothing changed, when the save holds an unknown vehicle or step, or has no steps while the player has some.</returns>
    public bool SetTruckRefitInfo(
        IReadOnlyList<string> refitData,
        IReadOnlyList<string> truck_time,
        IReadOnlyList<int> truckCompleteList,
        int untouchedTruck = 0
    )
    {
        if (!CheckCanUserSeverDataAndRefreshConfig(refitData))
            return false;
        OrderedDictionary<int, TruckPerVehicleData> vehicles = [];
        foreach (var step in RefitCode.Read(refitData))
        {
            vehicles.TryAdd(
                step.truckId,
                new()
                {
                    truckId = step.truckId,
                    needEnterTruck = false,
                    completeTime = "",
                }
            );
            vehicles[step.truckId].truckPerStepDatasDic.TryAdd(step.buildId, step);
            Log.Info(
                $"SetTruckRefitInfo truckId:{step.truckId} stepId:{step.buildId} selectIndex:{step.selectIndex} customValue:{step.customValue}"
            );
        }
        if (vehicles.Count == 0 && Trucks.GetAllTruckCompleteStepCount() > 0)
            return false;
        // Neither side has a completed step. The choice is still to come, unless it has been made here.
        if (vehicles.Count == 0 && untouchedTruck == NoneChosen)
            return true;
        if (Content.GetTruckRegionDataFromExcel(untouchedTruck) != null)
            vehicles.TryAdd(untouchedTruck, new() { truckId = untouchedTruck, needEnterTruck = false });
        // Old cloud saves do not tell which vehicle was chosen.
        if (vehicles.Count == 0)
            vehicles[1] = new() { truckId = 1, needEnterTruck = false };
        // Old cloud saves have no completion list; their vehicles were finished in id order.
        foreach (var (i, date) in truck_time.Index())
            vehicles.GetValueOrDefault(i < truckCompleteList.Count ? truckCompleteList[i] : i + 1)?.completeTime = date;

        GameStorageTool.SaveJson(DataKeyConst.TruckModelTruckPerVehicleDatasDic + ".replaced", Model.TruckPerVehicleDatasDic);
        SetTruckRefitInfo(vehicles);
        Model.TruckCompleteList =
        [
            .. truckCompleteList.Where(vehicles.ContainsKey).Union(vehicles.Keys.Where(Trucks.IsTruckAllStepRefitCompletedQuery)),
        ];
        Model.curTruckId = vehicles.Keys.LastOrDefault(
            id => !Trucks.IsTruckAllStepRefitCompletedQuery(id),
            Model.TruckCompleteList.LastOrDefault()
        );
        Model.IsTruckTransiting = 0;
        Model.Save();
        return true;
    }
}
