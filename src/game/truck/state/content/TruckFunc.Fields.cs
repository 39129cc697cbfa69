namespace Zanth;

// This part returns single fields of a vehicle's records, and throws when the record is missing.
public sealed partial class TruckFunc
{
    // ---- steps ----

    public TruckStepType GetBuildTypeByTruckIdAndBuildId(int truckId, int buildId) => GetTruckStepDataFromExcel(buildId, truckId).type;

    public List<string> GetRelateModelByBuildId(int buildId, int truckIndex = -1) =>
        GetTruckStepDataFromExcel(buildId, truckIndex).relateModel;

    /// <summary>Returns the part that an option fits. An index past the end gives the last one.</summary>
    public string GetTruckStepRelateModelIdBySelectIndex(int truckId, int step, int selectIndex)
    {
        var models = GetRelateModelByBuildId(step, truckId);
        return models[Math.Min(selectIndex, models.Count - 1)];
    }

    public List<string> GetThemeIdByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).choice;

    public List<string> GetColorIdByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).choice;

    public List<string> GetMaterialIdByBuildId(int truckId, int stepId) => GetTruckStepDataFromExcel(stepId, truckId).choice;

    public List<string> GetTruckCanSelectPosByStepId(int stepId, int truckId) => GetTruckStepDataFromExcel(stepId, truckId).choice;

    public int GetShakeTypeByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).vibration;

    public string GetAudioNameByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).audioName;

    public string GetStepIconNameByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).stepIconName;

    public bool GetCanMoveCameraByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).canMoveCam;

    public int GetCameraMoveTypeByBuildId(int buildId, int truckIndex = -1) => GetTruckStepDataFromExcel(buildId, truckIndex).camMoveType;

    public int GetCameraMoveTypeByTruckIdAndBuildId(int truckId, int buildId) => GetCameraMoveTypeByBuildId(buildId, truckId);

    public DissoParam GetStepDissolveParam(int truckId, int stepId) => DissoParam.Of(GetTruckStepDataFromExcel(stepId, truckId).operate);

    // ---- parts ----

    public string GetInstallAnimationNameByModelId(string modelId, int truckIndex = -1) => Part(modelId, truckIndex).installAni;

    public string GetUninstallAnimationNameByModelId(string modelId, int truckIndex = -1) => Part(modelId, truckIndex).uninstallAni;

    TruckPartConfigData Part(string modelId, int truckIndex)
    {
        int truckId = ConvertTruckIndex(truckIndex);
        CheckTruckPartThrowException(truckId, modelId);
        return GetTruckAllPartData(truckId)[modelId];
    }

    // ---- decals ----

    public string GetIconPathByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).iconPath;

    public List<string> GetRelateModelsByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).relateModel;

    public List<string> GetTexturePathsByThemeId(string themeId, int truckIndex = -1) =>
        GetTruckThemeConfigData(ConvertTruckIndex(truckIndex), themeId).textureName;
}
