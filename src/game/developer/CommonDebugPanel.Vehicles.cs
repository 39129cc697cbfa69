namespace Zanth;

// This part changes the player's progress on the vehicles.
partial class CommonDebugPanel
{
    public InputField input_targetTruckId = null!,
        input_refitCount = null!;
    public SceneObject ctn_restoreRecord = null!;
    public Text text_RestoreRecord = null!;

    static TruckManager Hall => TruckManager.InstanceZanth;
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckDataController Progress => TruckDataController.InstanceZanth;

    /// <summary>Finishes the current vehicle and as many more as the vehicle's field says, and starts the hand-over to the next one.</summary>
    public void OnTestConvertOldToNewCar()
    {
        int count = ReadTargetTruckId();
        if (count <= 0)
            return;
        Progress.FinishCurTruckDebugCommand();
        for (; count > 0 && Progress.BeginNextTruckDebugCommand(); count--)
            Progress.FinishCurTruckDebugCommand();
        Progress.SetCurTruckSelectId(-1);
        HandOver();
    }

    /// <summary>Moves on or back to a vehicle. Moving on finishes all vehicles before it; moving back restarts it.</summary>
    public void OnTestToCar()
    {
        int truckId = ReadTargetTruckId();
        if (!TruckFunc.Instance.HaveTargetTruck(truckId))
            return;
        if (Trucks.GetTruckUserData(truckId) != null)
        {
            Progress.GoBackToTruckDebugCommand(truckId);
            ReloadHall();
            return;
        }
        do Progress.FinishCurTruckDebugCommand();
        while (Progress.BeginNextTruckDebugCommand() && Trucks.GetCurTruckId() != truckId);
        HandOver();
    }

    public void OnTestConvertNewToOldCar()
    {
        Progress.RemoveCurTruckDebugCommand();
        ReloadHall();
    }

    public void RefitCurTruck()
    {
        Complete(TruckDataController.GetFlatRegionStepList(Trucks.GetCurTruckId()), Math.Max(1, CountIn(input_refitCount)));
    }

    public void RefitCurTruckToLastStep() =>
        Complete(TruckDataController.GetFlatRegionStepList(Trucks.GetCurTruckId()).SkipLast(1), int.MaxValue);

    public void UnRefitCurTruck()
    {
        Progress.RemoveLastStepDebugCommand();
        if (Hall.GetTruckMainPanelScript() is not { } panel)
            return;
        Hall.ReloadTruck();
        if (panel.IsShowMainUI)
            panel.ShowMainUI();
    }

    public void OnShowRestoreRecord()
    {
        ctn_restoreRecord.SetActive(!ctn_restoreRecord.ActiveSelf);
        text_RestoreRecord.Value = string.Concat(
            this.GetModel<TruckModel>().truckRestoreRecords.records.Select(static record => $"record: {record}\n")
        );
    }

    /// <summary>Returns the typed number. An empty field stands for the vehicle in the list whose place is the id of the picked one.</summary>
    int ReadTargetTruckId() =>
        input_targetTruckId.Value.Trim() is not "" and var typed
            ? int.Parse(typed)
            : TruckFunc.Instance.TruckRegionListData.ElementAtOrDefault(Trucks.GetCurTruckSelectId() - 1)?.id ?? -1;

    void Complete(IEnumerable<int> steps, int atMost)
    {
        Hall.Bookmark.Clear();
        foreach (int step in steps.Where(static step => !Trucks.CheckCurStepIndexIsComplete(step)).Take(atMost).ToList())
            Progress.CompleteCurTruckStepDebugCommand(step, selectIndex: 0, customValue: 0);
        this.GetModel<TruckModel>().NewSave();
    }

    /// <summary>Lets the hall bring the picked vehicle, or offer the next ones. After the last vehicle there is nothing to bring.</summary>
    void HandOver()
    {
        Hall.Bookmark.Clear();
        this.GetModel<TruckModel>().NewSave();
        Progress.StartConvertTruckOldToNewCommand();
        if (Trucks.CheckIsTruckTransitingQuery())
            return;
        Progress.SetCurTruckSelectId(-1);
        ReloadHall();
    }

    /// <summary>Shows the changed progress. Outside the hall this is left to the next visit.</summary>
    static void ReloadHall() => Hall.GetTruckMainPanelScript()?.ReloadHall();
}
