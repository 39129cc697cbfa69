using Zanth.Game;
using Zanth.ResLoad;

namespace Zanth;

// The vehicle on the plate. Only its bundle is kept in memory.

partial class TruckManager
{
    int mCurTruckId;
    Truck? mCurTruck;

    /// <summary>The one that is shown, or was last. In a preview it is not the one that the player works on.</summary>
    public int CurTruckId => mCurTruckId;

    /// <summary>Null while the plate is empty.</summary>
    public Truck? CurTruck => mCurTruck.IsAlive() ? mCurTruck : null;

    /// <summary>The hall stands, and no vehicle in it.</summary>
    public bool IsTurntableEmpty => truckRoot.IsAlive() && CurTruck == null;

    public void RefreshTruckManager() => SetTruckIdToCurTruckId();

    public void SetTruckIdToCurTruckId() => mCurTruckId = Trucks.GetCurTruckId();

    /// <summary>Does nothing while its content is missing.</summary>
    public void InitCurTruck()
    {
        if (mCurTruckId > 0 && !Trucks.IsNeedTruckAssetBundleUpdateQuery(mCurTruckId))
            Show(mCurTruckId);
    }

    /// <summary>Puts another vehicle on the plate. Its content must be there.</summary>
    public void LoadOneVehicleByTruckId(int truckId)
    {
        int before = mCurTruckId;
        Show(truckId);
        PlayTruckBGM(before);
    }

    /// <summary>For tools that have changed the progress behind its back.</summary>
    public void ReloadTruck() => Show(mCurTruckId);

    void Show(int truckId)
    {
        ClearTruckWorkShop();
        UnloadUnusedTruckAssetBundle(truckId);
        mCurTruckId = truckId;
        InitCameraArea();
        InitCameraController();
        // Broken content costs the picture of the vehicle, not the way to the cards.
        Guard.Run(
            $"Vehicle {truckId}",
            () =>
            {
                AdaptTruckConfigAndRefitData(truckId);
                mCurTruck = CreateTruck(truckId);
            }
        );
    }

    /// <summary>A further vehicle in the hall, which is the caller's to look after.</summary>
    public Truck? CreateTruck(int truckId) => TruckFunc.Instance.CreateTruck(truckId, truckRoot!.CarEntity.Transform, withInit: true);

    /// <summary>The back door stands open for a vehicle that takes so many seconds to its place.</summary>
    public void OpenDoorFor(float seconds)
    {
        if (truckRoot.IsAlive())
            truckRoot.door.OpenFor(seconds);
    }

    public void ClearTruckWorkShop()
    {
        if (!truckRoot.IsAlive())
            return;
        foreach (var vehicle in truckRoot.CarEntity.Transform.Children.ToArray())
            vehicle.Object.DestroyNow();
    }

    public void UnloadUnusedTruckAssetBundle(int curTruckId)
    {
        for (int id = 1; id <= TruckFunc.Instance.GetTotalTruckCount(); id++)
            if (id != curTruckId)
                UnloadBundleOf(id);
    }

    static void UnloadBundleOf(int truckId) => ResLoad_Zanth.InstanceZanth.UnloadBundle(TruckFunc.GetTruckAssetBundleName(truckId), true);

    /// <summary>Progress may be older than the content: stored in another form, under other numbers, or with options that are gone.</summary>
    public void AdaptTruckConfigAndRefitData(int truckId)
    {
        this.GetModel<TruckModel>().AdaptUserData();
        TruckFunc.Instance.AdaptBefore106StepConfig(
            truckId == 1 && !CommonQuery.instance.IsRegisVersionAboveOrEqualTheVersionQuery("1.0.6")
        );
        TruckDataController.InstanceZanth.AdaptStepSelectData(truckId);
    }
}
