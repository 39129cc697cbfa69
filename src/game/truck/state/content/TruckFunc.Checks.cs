/*
 * Guards for lookups in config tables, which stop the caller with a fixed message when a row is
 * missing. The per-vehicle checks fetch their rows through the cached file readers and hand them
 * to CheckRow, which picks one of two messages. Missing logs the details and builds the exception,
 * and the check throws it. A check that passes returns nothing, so the caller then indexes the
 * table itself.
 */
namespace Zanth;

// These checks throw a KeyNotFoundException for a row that a table lacks. Error reports are grouped by the message, so it is fixed, and the
// file and the key go to the log beside it.
public sealed partial class TruckFunc
{
    public void CheckTruckRegionThrowException(int id)
    {
        if (!HaveTargetTruck(id))
            throw Missing(
                LevelRes_Zanth.TruckRegion,
                id,
                "this.mTruckRegionConfig != null && this.mTruckRegionConfig.data.ContainsKey(id)"
            );
    }

    public void CheckTruckListAvatarThrowException(int id)
    {
        if (!mTruckListAvatarConfig.data.ContainsKey(id))
            throw Missing(
                nameof(TruckListAvatarConfig),
                id,
                "!(this.mTruckListAvatarConfig != null && this.mTruckListAvatarConfig.data.ContainsKey(id))"
            );
    }

    [Unused]
    public void CheckTruckStepThrowException(int truckId)
    {
        if (GetTruckAllStepConfigData(truckId).Count == 0)
            throw Missing(GetTruckConfigPath(truckId, "step"), "any step", "this.mTruckStepConfig != null ");
    }

    public void CheckTruckStepThrowException(int truckId, int buildId) =>
        CheckRow(
            GetTruckAllStepConfigData(truckId),
            buildId,
            truckId,
            "step",
            withoutFile: "this.mTruckStepConfig != null",
            withoutRow: "GetTruckAllStepData(truckId) != null && GetTruckAllStepData(truckId).ContainsKey(buildId)"
        );

    /// <summary>
    /// Step names come from a different file than the steps themselves, so a step can pass the step
    /// check and still fail here.
    /// </summary>
    public void CheckTruckStepInfoThrowException(int truckId, int buildId) =>
        CheckRow(
            GetTruckAllStepInfoData(truckId),
            buildId,
            truckId,
            "stepInfo",
            withoutFile: "this.mTruckStepInfoConfig != null)",
            withoutRow: "this.GetTruckAllStepInfoData(truckI)] != nul"
        );

    public void CheckTruckPartThrowException(int truckId, string modelId)
    {
        Log.Info($"CheckTruckPartThrowException: truckId: {truckId}，modelId: {modelId}");
        CheckRow(
            GetTruckAllPartData(truckId),
            modelId,
            truckId,
            "part",
            withoutFile: "this.mTruckPartConfig != null && this.mTruckPartConfig.data.ContainsKey(truckId)",
            withoutRow: "GetTruckAllPartData(truckId) != null && GetTruckAllPartData(truckId).ContainsKey(modelId)"
        );
    }

    /// <summary>
    /// Asking whether a part has a decal texture also comes through here, so an unknown theme
    /// throws instead of answering false.
    /// </summary>
    public void CheckTruckThemeThrowException(int truckId, string themeId) =>
        CheckRow(
            GetTruckAllThemeData(truckId),
            themeId,
            truckId,
            "theme",
            withoutFile: "this.mTruckThemeConfig != null && this.mTruckThemeConfig.data.ContainsKey(truckId)",
            withoutRow: "GetTruckAllThemeData(truckId) != null && GetTruckAllThemeData(truckId).ContainsKey(themeId)"
        );

    static void CheckRow<TKey, TRow>(Dictionary<TKey, TRow> rows, TKey key, int truckId, string file, string withoutFile, string withoutRow)
        where TKey : notnull
    {
        // The file readers give an empty table for a missing file, so a count of zero selects
        // withoutFile. Asking for step 9 in a table that holds steps 1 to 5 selects withoutRow.
        if (!rows.ContainsKey(key))
            throw Missing(GetTruckConfigPath(truckId, file), key, rows.Count == 0 ? withoutFile : withoutRow);
    }

    /// <summary>
    /// Returns the exception for the caller to throw but logs at once, so it belongs only on the
    /// failing path.
    /// </summary>
    static KeyNotFoundException Missing(string file, object key, string message)
    {
        Log.Warning($"{file}: there is no \"{key}\"");
        return new(message);
    }
}
