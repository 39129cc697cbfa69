/*
 * Registers the truck panels, together with the player's progress and the hall that some of them
 * need. WorkOnSecondVehicle writes that progress into the shared TruckModel; it serves as a data
 * factory, as a step after opening, and as the first step of StandInHall.
 */
using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Tovak.Common;
using Zanth;
using Zanth.Common;
using Zanth.Common.Event.TruckEvent;

namespace Pelvane.Gallery;

sealed class FleetSamples : SampleSet
{
    public FleetSamples()
    {
        Add<TruckHallMenuPanel>(
            UILevel.TruckHallMenu,
            static () => new TruckHallMenuPanelData(TruckHallMenuItemType.WorkShop),
            static _ => WorkOnSecondVehicle()
        );
        // Here the progress is set as the data is made, so the list finds it on opening. The hall
        // menu is opened afterwards on its own level, with the matching item chosen.
        Add<TruckMenuTruckListPanel>(
            UILevel.TruckHallMenuItem,
            WorkOnSecondVehicle,
            static _ =>
                UIKit.OpenPanel(
                    UICfg.TruckHallMenuPanel,
                    UILevel.TruckHallMenu,
                    uiData: new TruckHallMenuPanelData(TruckHallMenuItemType.TruckList)
                )
        );
        Add<TruckSelectPanel>(UILevel.Default, static () => new TruckSelectPanelData { truckSelectGroup = [1, 2] });
        Add<TruckNewVehicleLetsDoItPanel>(
            UILevel.Truck,
            static () => new TruckNewVehicleLetsDoItPanelData { newVehicleName = "vehicle_1" }
        );
        Add<TruckSetPhotoPreViewPanel>(UILevel.Default, static () => new UIPanelData(), StandInHall);
        Add<TruckSkipDrivePanel>(UILevel.Default, then: static panel => panel.OnBtnMaskClick());
        // OkAction starts no download. It sends one event with the same vehicle id as TruckId, so
        // change the two together.
        Add<TruckResourceDownloadTipPanel>(
            UILevel.Default,
            static () =>
                new CommonResourceDownloadTipPanelData
                {
                    TruckId = 3,
                    DownloadTipDesKey = "truck_list_update",
                    OkAction = static () => GameArchitecture.Interface.SendEvent(new TruckAbDownloadingEvent(3, .46f)),
                }
        );
    }

    /// <summary>Loads the hall with a vehicle for a panel that works on it, and unloads it with the panel.</summary>
    static void StandInHall(UIPanel panel)
    {
        // The progress comes first, so that the model already names vehicle 2 as the current one
        // when the hall and that vehicle are loaded.
        WorkOnSecondVehicle();
        var hall = Engine.Assets.Load<SceneObject>(Workshop.HallScene)!.Instantiate();
        panel.Hold(nameof(StandInHall), hall.Destroy);
        TruckManager.InstanceZanth.LoadOneVehicleByTruckId(2);
    }

    /// <summary>Sets up a player whose first vehicle is finished and whose second has eight steps done.</summary>
    static UIPanelData WorkOnSecondVehicle()
    {
        var model = Model<TruckModel>();
        foreach (var (truckId, steps) in new[] { (1, TruckFunc.Instance.GetTruckStepCount(1)), (2, 8) })
        {
            // The entry is replaced as a whole, so opening the panel again starts from the same
            // progress and keeps no steps from before.
            var vehicle = model.TruckPerVehicleDatasDic[truckId] = new()
            {
                truckId = truckId,
                needEnterTruck = false,
                completeTime = "2026.5.14",
            };
            // Steps count from 1, and the key and buildId must agree: vehicle 2 gets the keys 1 to
            // 8.
            for (int step = 1; step <= steps; step++)
                vehicle.truckPerStepDatasDic[step] = new() { truckId = truckId, buildId = step };
        }
        (model.curTruckId, model.TruckCompleteList) = (2, [1]);
        return new();
    }
}
