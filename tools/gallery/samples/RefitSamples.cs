/*
 * Opens the refit panels on a vehicle whose progress is set up beforehand. Refitted resets the
 * shared vehicle and prop data, completes the wanted steps and hands back the data object it was
 * given, so a sample can wrap its data in the call. The guide hand only needs a position.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class RefitSamples : SampleSet
{
    public RefitSamples()
    {
        Add<TruckMainPanel>(
            UILevel.Truck,
            static () => Refitted(steps: 5, wrenches: 12, new UIPanelData()),
            static hall => hall.ShowMainUI()
        );
        Add<CommonGuideHandPanel>(UILevel.TruckGuideOrStory, static () => new CommonGuideHandPanelData { HandPosition = new(540, 960, 0) });
        Add<TruckNewRefitPanel>(UILevel.Truck, static () => Refitted(steps: 5, wrenches: 12, new TruckNewRefitPanelData()));
        Add<TruckMultiSelectOnePanel>(
            UILevel.Truck,
            static () =>
                Refitted(steps: 8, wrenches: 20, new TruckMultiSelectOnePanelData(new RefitStep(1, 9).NameKey, 9, 1, isInPreview: false))
        );
        Add<TruckPreviewPanel>(
            UILevel.Default,
            static () => Refitted(steps: 20, wrenches: 25, new TruckPreviewPanelData { truckName = "vehicle_1", truckId = 1 })
        );
        // With 15 wrenches against a price of 20, the player is 5 short.
        Add<TruckLackPassesPanel>(
            UILevel.Default,
            static () => Refitted(steps: 8, wrenches: 15, new TruckLackPassesPanelData { price = 20, purpose = new RefitStep(1, 9).Name })
        );
    }

    /// <summary>Sets up a player with the given steps done on the first vehicle and the given wrenches left.</summary>
    public static IUIData Refitted(int steps, int wrenches, IUIData data)
    {
        // The data argument is already built when this body runs, so its constructor saw the state
        // from before the reset. Clearing first keeps the steps of an earlier sample from mixing
        // with these.
        var trucks = TruckDataController.InstanceZanth;
        trucks.ClearTruckPerVehicleDatasDicCommand();
        trucks.SetTruckIndexCommand(1);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 1000);
        for (int step = 1; step <= steps; step++)
        {
            trucks.CompleteCurTruckStepCommand(step);
            trucks.SetStepIsUiAnimFinishedCommand(step, true);
        }
        // This comes last, so the balance ends at the requested count whatever the steps did to
        // the 1000 tokens.
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, wrenches);
        return data;
    }
}
