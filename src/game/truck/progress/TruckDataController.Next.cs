namespace Zanth;

// This part handles the change from one vehicle to the next.
public sealed partial class TruckDataController
{
    /// <summary>Starts removing the finished vehicle from the hall, unless it is the last one.</summary>
    public void StartConvertTruckOldToNewCommand()
    {
        if (Trucks.IsLastTruckQuery())
        {
            TruckManager.InstanceZanth.SetDefaultViewByDuration(.75f, Ease.InOutSine);
            return;
        }
        SetIsTruckTransitingCommand(true);
        this.SendEvent(new TruckConvertOldToNewEvent());
    }

    public void SetIsTruckTransitingCommand(bool isTransiting)
    {
        Model.IsTruckTransiting = isTransiting ? 1 : 0;
        Model.SaveDataIsTruckTransiting();
    }

    /// <summary>Picks the next vehicle and puts the others on offer on the waiting list. An id of -1 clears the pick.</summary>
    public void SetCurTruckSelectId(int curTruckSelectId)
    {
        if (Trucks.GetNextTruckIds() is { Count: > 1 } offered && offered.Remove(curTruckSelectId))
        {
            Model.nextWaitTruckIds = [.. Model.nextWaitTruckIds.Union(offered)];
            Model.SaveWaitNextTruckIds();
        }
        Model.truckSelectId.Value = curTruckSelectId;
    }

    public void TruckNewVehicleDoItCommand() => this.SendEvent(new TruckNewVehicleDoItEvent());

    /// <summary>Makes the picked vehicle the current one.</summary>
    public void AddTruckIndexCommand()
    {
        if (Trucks.GetCurTruckSelectId() is not -1 and var picked)
            SetTruckIndexCommand(picked);
    }

    public void SetTruckIndexCommand(int truckId)
    {
        Model.curTruckId = Begin(truckId).truckId;
        Model.Save();
        TruckManager.InstanceZanth.RefreshTruckManager();
    }

    /// <summary>Lets a vehicle drive in when the player comes to the hall.</summary>
    public void LetEnter(int truckId)
    {
        Model.TruckPerVehicleDatasDic[truckId].needEnterTruck = true;
        SaveTruckData();
    }

    /// <summary>Records that a vehicle has driven into the hall.</summary>
    public void ClearTruckNeedEnterCommand(int truckId)
    {
        if (Trucks.GetTruckUserData(truckId) is not { } vehicle)
            return;
        vehicle.needEnterTruck = false;
        Model.NewSave();
    }

    public void ClearTruckPerVehicleDatasDicCommand()
    {
        Model.TruckPerVehicleDatasDic.Clear();
        Model.TruckCompleteList.Clear();
        Model.Save();
    }
}
