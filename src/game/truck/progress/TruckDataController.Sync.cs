namespace Zanth;

// Progress as texts of RefitCode: for the copy in the cloud, and for races, where others see the player's vehicle.
public sealed partial class TruckDataController
{
    // ---- races ----

    public static List<int> GetTruckRefitInfo(int truckId, TruckPerVehicleData truckRefitData) =>
        [.. truckRefitData.truckPerStepDatasDic.Values.Select(step => RefitCode.Of(truckId, step.buildId, step.selectIndex))];

    /// <summary>Null for a vehicle that is not begun.</summary>
    public List<string>? GetTruckRefitInfoWithCustom(int truckId) =>
        Trucks.GetTruckUserData(truckId) is { } vehicle ? GetTruckRefitInfoWithCustom(truckId, vehicle) : null;

    public static List<string> GetTruckRefitInfoWithCustom(int truckId, TruckPerVehicleData truckRefitData) =>
        [.. truckRefitData.truckPerStepDatasDic.Values.Select(step => RefitCode.Write(truckId, step, withIds: false))];

    /// <summary>Somebody else's vehicle.</summary>
    public static TruckPerVehicleData GetTruckRefitInfo(IEnumerable<string> refitData)
    {
        var vehicle = new TruckPerVehicleData();
        foreach (var step in RefitCode.Read(refitData))
            (vehicle.truckId, vehicle.truckPerStepDatasDic[step.buildId]) = (step.truckId, step);
        return vehicle;
    }

    // ---- the cloud ----

    public List<string> GetAllTruckRefitInfoWithCustom() =>
        [
            .. Model.TruckPerVehicleDatasDic.SelectMany(static pair =>
                pair.Value.truckPerStepDatasDic.Values.Select(step => RefitCode.Write(pair.Key, step, withIds: true))
            ),
        ];

    /// <summary>The dates of the finished vehicles, in their order.</summary>
    public List<string> GetTruckCompleteTime() => Model.TruckCompleteList.ConvertAll(static id => Trucks.GetTruckRefitDoneTime(id) ?? "");

    /// <summary>False when the copy holds a vehicle that this game does not know yet: the server is asked for newer tables.</summary>
    public bool CheckCanUserSeverDataAndRefreshConfig(IEnumerable<string> refitData)
    {
        if (RefitCode.Read(refitData).All(static step => Content.HaveTargetTruck(step.truckId)))
            return true;
        this.SendEvent(new WebGetClientConfigEvent());
        return false;
    }

    /// <summary>Puts a copy in place of all progress. What was there is kept beside it, until the next time.</summary>
    /// <returns>False, and nothing has changed, when that would lose a vehicle of the copy, or the copy has no steps and the player has.</returns>
    public bool SetTruckRefitInfo(IReadOnlyList<string> refitData, IReadOnlyList<string> truck_time, IReadOnlyList<int> truckCompleteList)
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
        }
        if (vehicles.Count == 0 && Trucks.GetAllTruckCompleteStepCount() > 0)
            return false;
        if (vehicles.Count == 0)
            vehicles[1] = new() { truckId = 1, needEnterTruck = false };
        // Copies of old hold no list: their vehicles were finished in the order of their ids.
        foreach (var (i, date) in truck_time.Index())
            vehicles.GetValueOrDefault(i < truckCompleteList.Count ? truckCompleteList[i] : i + 1)?.completeTime = date;

        GameStorageTool.SaveJson(TruckModel.VehiclesKey + ".replaced", Model.TruckPerVehicleDatasDic);
        Model.TruckPerVehicleDatasDic = vehicles;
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
