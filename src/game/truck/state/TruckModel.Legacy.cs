/*
 * Carries progress from the old step list into the per-vehicle records, as vehicle 1.
 * AdaptUserData turns each old step into a finished one and asks OptionOf for the index of the
 * chosen option. It reads TruckDatas and the step config, so both must be loaded first.
 */
namespace Zanth;

public sealed partial class TruckModel : ICanGetModel
{
    /// <summary>Maps old decal ids to their current ones, for each step.</summary>
    static readonly Dictionary<int, Dictionary<string, string>> renamedThemes = new()
    {
        [19] = new()
        {
            ["1"] = "2",
            ["2"] = "3",
            ["3"] = "8",
            ["5"] = "4",
            ["18"] = "1",
            ["6"] = "5",
            ["7"] = "6",
            ["17"] = "7",
        },
        [22] = new()
        {
            ["1"] = "10",
            ["2"] = "11",
            ["5"] = "12",
            ["18"] = "17",
            ["6"] = "13",
            ["7"] = "14",
            ["17"] = "15",
            ["8"] = "16",
        },
        [24] = new()
        {
            ["9"] = "18",
            ["10"] = "19",
            ["11"] = "20",
            ["12"] = "21",
            ["18"] = "17",
            ["14"] = "22",
            ["15"] = "23",
            ["16"] = "24",
        },
    };

    readonly PlayerPrefsBooleanProperty mHaveAdaptOldTruckData = new("_mHaveAdaptOldTruckData", false);

    /// <summary>Migrates the progress saved by versions 1.0.0 and 1.0.1, once.</summary>
    public void AdaptUserData()
    {
        if (this.GetModel<UserModel>().RegisterVersionCode.Value is not ("1.0.0" or "1.0.1") || mHaveAdaptOldTruckData.Value)
            return;
        if (TruckDatas is not [var old, ..])
            return;
        // needEnterTruck defaults to true, which would mark this vehicle as yet to drive into the
        // hall.
        var vehicle = new TruckPerVehicleData { truckId = 1, needEnterTruck = false };
        // The old order is kept, since later paint lies on earlier; of two entries with the same
        // stepIndex, the first wins.
        foreach (var step in old.truckStepDatas)
            vehicle.truckPerStepDatasDic.TryAdd(
                step.stepIndex,
                new()
                {
                    truckId = 1,
                    buildId = step.stepIndex,
                    selectIndex = OptionOf(step),
                    isUiAnimFinished = true,
                }
            );
        TruckPerVehicleDatasDic[1] = vehicle;
        NewSave();
        // Set only after saving, so a run that stops earlier migrates again.
        mHaveAdaptOldTruckData.Value = true;
    }

    /// <summary>
    /// Returns 0, the first option, when the step is no longer configured or nothing was chosen.
    /// </summary>
    static int OptionOf(TruckStepData old)
    {
        if (TruckFunc.Instance.GetTruckStepConfigData(1, old.stepIndex) is not { } step || old.selectedOperate is not [var chosen, ..])
            return 0;
        // IndexOf gives -1 for an option that is gone, which Max raises to 0. Decals are renamed
        // per step before the lookup: "1" becomes "2" in step 19 but "10" in step 22.
        return Math.Max(
            0,
            old.stepType switch
            {
                TruckStepType.ModelInstallationMultiple => step.relateModel.IndexOf(chosen),
                TruckStepType.ChangeColor or TruckStepType.ChangeMetalMaterialProperties => step.choice.IndexOf(chosen),
                TruckStepType.ApplyDecals => step.choice.IndexOf(
                    renamedThemes.GetValueOrDefault(old.stepIndex)?.GetValueOrDefault(chosen) ?? ""
                ),
                _ => 0,
            }
        );
    }
}
