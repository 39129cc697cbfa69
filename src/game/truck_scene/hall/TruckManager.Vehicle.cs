namespace Zanth;

// This part manages the vehicle on the turntable. Only that vehicle's bundle is kept in memory.

partial class TruckManager
{
    int mCurTruckId;
    Truck? mCurTruck;

    /// <summary>The vehicle that is or was last shown. During a preview it differs from the one that the player works on.</summary>
    public int CurTruckId => mCurTruckId;

    /// <summary>The vehicle on the turntable, or null.</summary>
    public Truck? CurTruck => mCurTruck.IsAlive() ? mCurTruck : null;

    /// <summary>Whether the hall is loaded but has no vehicle in it.</summary>
    public bool IsTurntableEmpty => truckRoot.IsAlive() && CurTruck == null;

    /// <summary>Returns the progress of a started vehicle.</summary>
    /// <param name="truckId">A vehicle id, or a negative number for the current one.</param>
    /// <exception cref="KeyNotFoundException">The vehicle is not started.</exception>
    [Unused]
    public TruckPerVehicleData GetTruckVehicleData(int truckId = None) =>
        Trucks.GetTruckUserData(truckId < 0 ? Trucks.GetCurTruckId() : truckId)
        ?? throw new KeyNotFoundException("truckId not in TruckPerVehicleDatasDic");

    /// <summary>Returns the current vehicle's latest step, or null before the first.</summary>
    [Unused]
    public TruckPerStepData? GetTruckVehicleLastStepData() => Trucks.GetDoneSteps(Trucks.GetCurTruckId()).LastOrDefault();

    public void RefreshTruckManager() => SetTruckIdToCurTruckId();

    public void SetTruckIdToCurTruckId() => mCurTruckId = Trucks.GetCurTruckId();

    /// <summary>Shows the current vehicle, unless its bundle is missing.</summary>
    public void InitCurTruck()
    {
        if (mCurTruckId > 0 && !Trucks.IsNeedTruckAssetBundleUpdateQuery(mCurTruckId))
            Show(mCurTruckId);
    }

    /// <summary>Puts another vehicle on the turntable. Its bundle must be present.</summary>
    public void LoadOneVehicleByTruckId(int truckId)
    {
        int before = mCurTruckId;
        Show(truckId);
        PlayTruckBGM(before);
    }

    /// <summary>Rebuilds the shown vehicle, for tools that have changed the progress directly.</summary>
    public void ReloadTruck() => Show(mCurTruckId);

    void Show(int truckId)
    {
        ClearTruckWorkShop();
        UnloadUnusedTruckAssetBundle(truckId);
        mCurTruckId = truckId;
        SetDefaultViewImmediately();
        InitCameraController();
        // A broken bundle may leave the hall empty, but must not keep the player from the card game.
        Guard.Run(
            $"Vehicle {truckId}",
            () =>
            {
                AdaptTruckConfigAndRefitData(truckId);
                mCurTruck = CreateTruck(truckId);
            }
        );
    }

    /// <summary>Creates a vehicle in the hall. The caller owns it.</summary>
    public Truck? CreateTruck(int truckId) => TruckFunc.Instance.CreateTruck(truckId, truckRoot!.CarEntity.Transform, withInit: true);

    /// <summary>Opens the back door for the seconds that a vehicle needs to drive in.</summary>
    public void OpenDoorFor(float seconds)
    {
        if (truckRoot.IsAlive())
            truckRoot.door.OpenFor(seconds);
    }

    public void ClearTruckWorkShop()
    {
        if (truckRoot.IsAlive())
            GameTools.DestroyChildren(truckRoot.CarEntity.Transform);
    }

    /// <summary>Unloads all vehicles but this one and those that stand in the scene, such as the finished one in the garage.</summary>
    public void UnloadUnusedTruckAssetBundle(int curTruckId)
    {
        var used = truckRoot.IsAlive()
            ? truckRoot.Object.GetAllInChildren<Truck>(inactive: true).ConvertAll(static truck => truck.TruckId)
            : [];
        used.Add(curTruckId);
        for (int id = 1; id <= TruckFunc.Instance.GetTotalTruckCount(); id++)
            if (!used.Contains(id))
                UnloadBundleOf(id);
    }

    public static void UnloadBundleOf(int truckId) =>
        ResLoad_Zanth.InstanceZanth.UnloadBundle(TruckFunc.GetTruckAssetBundleName(truckId), unloadAllLoadedObjects: true);

    /// <summary>
    /// Migrates progress that is older than the content: an old save format, old step ids or options that no longer exist.
    /// </summary>
    public void AdaptTruckConfigAndRefitData(int truckId)
    {
        this.GetModel<TruckModel>().AdaptUserData();
        TruckFunc.Instance.AdaptBefore106StepConfig(
            truckId == 1 && !CommonQuery.instance.IsRegisVersionAboveOrEqualTheVersionQuery("1.0.6")
        );
        TruckDataController.InstanceZanth.AdaptStepSelectData(truckId);
    }
}
