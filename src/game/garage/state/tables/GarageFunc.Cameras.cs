/*
 * Looks up, changes and saves camera poses kept in three tables: by decoration, by view point and
 * by point. LoadCameraTables fills them as the last step of RefreshConfigData, and a table that
 * can't be loaded becomes an empty one, so the lookups need no null check on it. Edits reach only
 * the tables in memory until the matching Save method passes the whole table to WriteBack.
 */
using Newtonsoft.Json;

namespace Zanth;

// This part holds the three tables of camera poses, which the pose editor writes back into the content sources.
partial class GarageFunc
{
    GarageCameraConfig mGarageCameraConfig = new();
    GarageViewCameraConfig mGarageViewCameraConfig = new();
    GaragePointCameraConfig mGaragePointCameraConfig = new();

    void LoadCameraTables()
    {
        var store = ConfigFunc.instance;
        mGarageCameraConfig = store.LoadConfig<GarageCameraConfig>(nameof(GarageCameraConfig)) ?? new();
        mGarageViewCameraConfig = store.LoadConfig<GarageViewCameraConfig>(nameof(GarageViewCameraConfig)) ?? new();
        mGaragePointCameraConfig = store.LoadConfig<GaragePointCameraConfig>(nameof(GaragePointCameraConfig)) ?? new();
    }

    public GarageCameraData? GetGarageCameraData(int decoId) => mGarageCameraConfig.data.GetValueOrDefault(decoId);

    /// <summary>
    /// Hands out the table's own dictionary, so a caller's change shows in later lookups and goes
    /// into the next SaveGarageCameraData.
    /// </summary>
    public Dictionary<int, GarageCameraData> GetAllGarageCameraData() => mGarageCameraConfig.data;

    public GarageCameraData? GetGarageViewCameraData(int viewPointId) => mGarageViewCameraConfig.data.GetValueOrDefault(viewPointId);

    /// <param name="pose">Null removes the view point's pose.</param>
    public void SetGarageViewCameraData(int viewPointId, GarageCameraData? pose)
    {
        if (pose == null)
            mGarageViewCameraConfig.data.Remove(viewPointId);
        else
            mGarageViewCameraConfig.data[viewPointId] = pose;
    }

    public GaragePointCameraData? GetGaragePointCameraData(int pointId) => mGaragePointCameraConfig.data.GetValueOrDefault(pointId);

    public Dictionary<int, GaragePointCameraData> GetAllGaragePointCameraData() => mGaragePointCameraConfig.data;

    public bool SaveGarageCameraData() => WriteBack(mGarageCameraConfig);

    public bool SaveGarageViewCameraData() => WriteBack(mGarageViewCameraConfig);

    public bool SaveGaragePointCameraData() => WriteBack(mGaragePointCameraConfig);

    static bool WriteBack<TRow>(GarageTable<TRow> table)
    {
        // Sorting by id makes the order of the rows independent of the order in which they were
        // added or edited.
        var file = new { table.version, data = new SortedDictionary<int, TRow>(table.data) };
        // The runtime type's name is the same name that LoadCameraTables passes to LoadConfig.
        return ConfigFunc.instance.SaveResoucesConfig(table.GetType().Name, JsonConvert.SerializeObject(file, Formatting.Indented) + "\n");
    }
}
