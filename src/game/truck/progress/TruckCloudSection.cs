namespace Pelvane;

/// <summary>Saves the refit steps of all vehicles.</summary>
sealed class TruckCloudSection : ICloudSaveSection, ICanGetModel
{
    static TruckDataController Commands => TruckDataController.InstanceZanth;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    public void Write(CloudCopy copy)
    {
        copy.RefitSteps = Trucks.GetAllTruckCompleteStepCount();
        copy.Data.RefitData.AddRange(Commands.GetAllTruckRefitInfoWithCustom());
        copy.Data.TruckTime.AddRange(Commands.GetTruckCompleteTime());
        copy.Data.Truckfinish = Trucks.GetCurCompleteTruckCount();
        copy.Data.TruckCompleteList.AddRange(this.GetModel<TruckModel>().TruckCompleteList);
        if (Trucks.GetUnlockTruckCount() == 0)
            copy.Data.UntouchedTruck = TruckDataController.NoneChosen;
        else if (Trucks.HaveNewTruck() && Trucks.GetCurTruckSelectId() is > 0 and var picked)
            copy.Data.UntouchedTruck = picked; // It is still on its way into the workshop.
        else if (UntouchedVehicle is > 0 and var untouched)
            copy.Data.UntouchedTruck = untouched;
    }

    /// <summary>The vehicle that stands in the workshop without a completed step, or 0.</summary>
    static int UntouchedVehicle =>
        Trucks.GetTruckUserData(Trucks.GetCurTruckId()) is { truckPerStepDatasDic.Count: 0 } vehicle ? vehicle.truckId : 0;

    public bool CanApply(CloudCopy copy) =>
        RefitCode.Read(copy.Data.RefitData).Count() >= copy.RefitSteps
        && Commands.CheckCanUserSeverDataAndRefreshConfig(copy.Data.RefitData);

    public void Apply(CloudCopy copy)
    {
        int worked = Trucks.IsCurTruckIsAllStepRefitCompletedQuery() ? 0 : Trucks.GetCurTruckId(),
            coming = Trucks.NeedEnterTruck(worked) ? worked : Trucks.GetCurTruckSelectId();
        if (!Commands.SetTruckRefitInfo(copy.Data.RefitData, copy.Data.TruckTime, copy.Data.TruckCompleteList, copy.Data.UntouchedTruck))
            throw new InvalidOperationException("The vehicles of the cloud copy were refused.");
        // Whoever skips the stories here does so for the vehicle on which he works, and he has finished that on another computer.
        bool isFinished = Trucks.IsTruckAllStepRefitCompletedQuery(worked);
        if (isFinished)
            this.GetModel<TruckModel>().ResetSkipStoryData();
        // The player has not got beyond his first vehicle's entrance, with which the first story and the first hint come.
        if (copy is { Level: 0, Data: { RefitData.Count: 0, UntouchedTruck: > 0 } first } && !first.GMap.Contains(GuideConst.GUIDE_1001))
            Commands.LetEnter(first.UntouchedTruck);
        // It was chosen here, and nobody else shows how it comes and tells its first story.
        if (coming > 0 && coming == Trucks.GetCurTruckId())
            Commands.LetEnter(coming);
        // No other computer tells the story that was open here.
        TruckManager.InstanceZanth.Bookmark.Clear(keepsStory: !isFinished && Trucks.GetCurTruckId() == worked);
        // This machine may have picked a vehicle that the copy has already. The hall would bring it in once more.
        if (Trucks.GetTruckUserData(Trucks.GetCurTruckSelectId()) != null)
            Commands.SetCurTruckSelectId(-1);
    }
}
