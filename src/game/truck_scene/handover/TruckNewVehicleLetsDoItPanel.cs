namespace Zanth;

public sealed class TruckNewVehicleLetsDoItPanelData : UIPanelData
{
    /// <summary>The text key of the vehicle's name.</summary>
    public string newVehicleName = "";
}

/// <summary>Asks the player to accept a vehicle that has driven in, which makes it the current one.</summary>
public sealed class TruckNewVehicleLetsDoItPanel : UIPanel
{
    public LocalizationText_Zanth text_newVehicle = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is TruckNewVehicleLetsDoItPanelData data)
            text_newVehicle.ChangeKey_Zanth(data.newVehicleName);
    }

    public void OnClickDoIt()
    {
        CloseSelf();
        TruckDataController.InstanceZanth.TruckNewVehicleDoItCommand();
        // The pick is cleared last, because the hall reads it during the call above.
        TruckDataController.InstanceZanth.SetCurTruckSelectId(-1);
        new RepairTAEvent().Track();
    }
}
