using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Localization;

namespace Zanth;

public sealed class TruckNewVehicleLetsDoItPanelData : UIPanelData
{
    /// <summary>The key of its name.</summary>
    public string newVehicleName = "";
}

/// <summary>A new vehicle has driven in: with this button it becomes the one in work.</summary>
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
        // Only now: the hall has read the choice inside that call.
        TruckDataController.InstanceZanth.SetCurTruckSelectId(-1);
        new RepairTAEvent().Track();
    }
}
