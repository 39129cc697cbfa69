/*
 * Shortcuts that fetch a record and hand back one of its fields, or a value built from it. Step
 * fields go through GetTruckStepDataFromExcel, part fields through Part and decal fields through
 * GetTruckThemeConfigData, and each of these runs its check before it indexes the table. A vehicle
 * argument of -1 becomes the current vehicle on the way. Returned lists come from cached rows, so
 * callers must only read them.
 */
namespace Zanth;

// This part returns single fields of a vehicle's records, and throws when the record is missing.
public sealed partial class TruckFunc
{
    // ---- steps ----

    [Unused]
    public TruckStepType GetBuildTypeByTruckIdAndBuildId(int truckId, int buildId) => GetTruckStepDataFromExcel(buildId, truckId).type;

    public List<string> GetRelateModelByBuildId(int buildId, int truckIndex = -1) =>
        GetTruckStepDataFromExcel(buildId, truckIndex).relateModel;

    /// <summary>Returns the part that an option fits. An index past the end gives the last one.</summary>
    [Unused]
    public string GetTruckStepRelateModelIdBySelectIndex(int truckId, int step, int selectIndex)
    {
        var models = GetRelateModelByBuildId(step, truckId);
        // With three parts, index 5 becomes 2 and gives the last one. The list must not be empty
        // and the index must not be negative.
        return models[Math.Min(selectIndex, models.Count - 1)];
    }

    /// <summary>
    /// Themes, colours, materials and positions are all read from the same choice list without a
    /// look at the step's type, so the caller must know which kind of id the step holds.
    /// </summary>
    [Unused]
    public List<string> GetThemeIdByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).choice;

    [Unused]
    public List<string> GetColorIdByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).choice;

    [Unused]
    public List<string> GetMaterialIdByBuildId(int truckId, int stepId) => GetTruckStepDataFromExcel(stepId, truckId).choice;

    [Unused]
    public List<string> GetTruckCanSelectPosByStepId(int stepId, int truckId) => GetTruckStepDataFromExcel(stepId, truckId).choice;

    [Unused]
    public int GetShakeTypeByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).vibration;

    [Unused]
    public string GetAudioNameByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).audioName;

    public string GetStepIconNameByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).stepIconName;

    [Unused]
    public bool GetCanMoveCameraByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).canMoveCam;

    public int GetCameraMoveTypeByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).camMoveType;

    [Unused]
    public int GetCameraMoveTypeByTruckIdAndBuildId(int truckId, int buildId) => GetCameraMoveTypeByBuildId(buildId, truckId);

    [Unused]
    public DissoParam GetStepDissolveParam(int truckId, int stepId) => DissoParam.Of(GetTruckStepDataFromExcel(stepId, truckId).operate);

    // ---- parts ----

    [Unused]
    public string GetInstallAnimationNameByModelId(string modelId, int truckIndex = -1) => Part(modelId, truckIndex).installAni;

    [Unused]
    public string GetUninstallAnimationNameByModelId(string modelId, int truckIndex = -1) => Part(modelId, truckIndex).uninstallAni;

    /// <summary>
    /// The index is converted first because both the check and the lookup need a real id. An
    /// unknown part throws here, whereas GetTruckPartConfigData gives a default row.
    /// </summary>
    TruckPartConfigData Part(string modelId, int truckIndex)
    {
        int truckId = ConvertTruckIndex(truckIndex);
        CheckTruckPartThrowException(truckId, modelId);
        return GetTruckAllPartData(truckId)[modelId];
    }

    // ---- decals ----

    public string GetIconPathByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).iconPath;

    [Unused]
    public List<string> GetRelateModelsByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).relateModel;

    /// <summary>
    /// The list runs parallel to relateModel: the part at position 2 there uses the name at
    /// position 2 here. GetTruckThemeTexturePath adds the folder and extension.
    /// </summary>
    [Unused]
    public List<string> GetTexturePathsByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).textureName;
}
