namespace Zanth;

// From one vehicle to the next.
public sealed partial class TruckDataController
{
    /// <summary>The finished vehicle makes room, unless it is the last.</summary>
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

    /// <summary>Picks the next vehicle; what was offered beside it waits. -1 forgets the pick.</summary>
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

    /// <summary>The picked vehicle becomes the current one.</summary>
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

    /// <summary>It has driven in.</summary>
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
