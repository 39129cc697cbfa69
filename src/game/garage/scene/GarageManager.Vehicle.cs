namespace Garage;

// This part shows the vehicle that the player has finished last. It stands in the bay behind the workbench while he is in the garage.
partial class GarageManager
{
    /// <summary>The vehicle's place in the bay.</summary>
    public Transform parkingPlace = null!;

    Truck? finishedVehicle;

    /// <summary>What the room's floor reflects of the vehicle while it stands in the room.</summary>
    List<Graphic3D> reflected = [];

    /// <summary>The vehicle in the bay, or null before the first is finished.</summary>
    public Truck? FinishedVehicle => finishedVehicle.IsAlive() ? finishedVehicle : null;

    void CreateFinishedVehicle()
    {
        var trucks = TruckDataQuery.InstanceZanth;
        int truckId = trucks.GetCompleteTruckIdList().FindLast(id => !trucks.IsNeedTruckAssetBundleUpdateQuery(id));
        if (truckId <= 0)
            return;
        // A broken bundle may leave the bay empty, but must not keep the player from the garage.
        Guard.Run(
            $"Vehicle {truckId} in the garage",
            () => finishedVehicle = TruckFunc.Instance.CreateTruck(truckId, parkingPlace, withInit: true)
        );
        reflected =
            FinishedVehicle?.Object.GetAllInChildren<Graphic3D>(inactive: true).Where(static part => part.IsMirrored).ToList() ?? [];
        ParkVehicle();
    }

    void DestroyFinishedVehicle()
    {
        if (FinishedVehicle is not { } vehicle)
            return;
        vehicle.Object.Destroy();
        var hall = TruckManager.InstanceZanth;
        hall.UnloadUnusedTruckAssetBundle(hall.CurTruckId);
    }

    /// <summary>Moves the finished vehicle to the middle of the room, which the view mode looks at from all sides.</summary>
    public void BringVehicleIn() => PlaceVehicle(Vector3.Zero, Quaternion.Identity, isReflected: true);

    public void ParkVehicle() => PlaceVehicle(parkingPlace.Position, parkingPlace.Rotation, isReflected: false);

    void PlaceVehicle(Vector3 place, Quaternion turn, bool isReflected)
    {
        if (FinishedVehicle is not { } vehicle)
            return;
        vehicle.Transform.Position = place;
        vehicle.Transform.Rotation = turn;
        vehicle.Object.SetActive(true);
        reflected.ForEach(part => part.IsMirrored = isReflected);
    }
}
