namespace Zanth;

/// <summary>
/// Provides the static data of vehicles. This file loads their tables; the player's progress is in <see cref="TruckModel"/>.
/// </summary>
public sealed partial class TruckFunc : MonoSingleton<TruckFunc>, ICanGetModel
{
    static readonly (string Group, string Table)[] otherSequences =
    [
        (UserGroupConst.useTruckSequenceBGroupIndex, "TruckSequence_B"),
        (UserGroupConst.useTruckSequenceCGroupIndex, "TruckSequence_C"),
        (UserGroupConst.useTruckSequenceDGroupIndex, "TruckSequence_D"),
    ];

    TruckListAvatarConfig mTruckListAvatarConfig = new();

    [Runtime]
    public TruckRegionConfig TruckRegionConfig { get; private set; } = new();

    /// <summary>The rows of the vehicle table, in the order of the player's list.</summary>
    [Runtime]
    public IReadOnlyList<TruckRegionConfigData> TruckRegionListData { get; private set; } = [];

    [Runtime]
    public TruckSequenceConfig TruckSequenceConfig { get; private set; } = new();

    public override void OnSingletonInit() => RefreshConfigData();

    // ---- loading ----

    public void RefreshConfigData()
    {
        RefreshTruckRegion();
        RefreshTruckSequence();
        mTruckListAvatarConfig = ConfigFunc.instance.LoadConfig<TruckListAvatarConfig>(nameof(TruckListAvatarConfig)) ?? new();
    }

    /// <param name="text">The JSON from the server. Without it, the stored table is reloaded.</param>
    public void RefreshTruckRegion(string? text = null)
    {
        if (string.IsNullOrEmpty(text))
            Use(ConfigFunc.instance.LoadConfig<TruckRegionConfig>(LevelRes_Zanth.TruckRegion) ?? new());
        else if (
            ConfigFunc.ReadSent<TruckRegionConfig>(text) is { } sent
            && (TruckRegionConfig.version == null || BuildConfig.CheckIsNewVersion(sent.version!, TruckRegionConfig.version) != 2)
        )
            Use(sent);
    }

    void Use(TruckRegionConfig table)
    {
        TruckRegionConfig = table;
        SortTruckRegion();
    }

    /// <summary>Puts the player's list in the order of the player's user group.</summary>
    public void SortTruckRegion()
    {
        bool isOrderB = IsPlayerIn(
            UserGroupConst.useTruckOrderBGroupIndex,
            this.GetModel<ConfigModel>().CommonConfig.useTruckOrderBGroupIndex
        );
        var rows = GetAllTruckRegionDataToList();
        TruckRegionListData = isOrderB ? [.. rows.OrderBy(static row => row.orderB)] : SortByOrder(rows);
    }

    public static List<TruckRegionConfigData> SortByOrder(List<TruckRegionConfigData>? list) =>
        [.. (list ?? []).OrderBy(static row => row.order)];

    public void RefreshTruckSequence()
    {
        var own = otherSequences.FirstOrDefault(static other => IsPlayerIn(other.Group)).Table is { } name
            ? ConfigFunc.instance.LoadConfig<TruckSequenceConfig>(name)
            : null;
        TruckSequenceConfig = own ?? ConfigFunc.instance.LoadConfig<TruckSequenceConfig>("TruckSequence") ?? new();
    }

    public void RefreshTruckListAvatar(string text) =>
        mTruckListAvatarConfig = ConfigFunc.ReadSent<TruckListAvatarConfig>(text) ?? mTruckListAvatarConfig;

    /// <param name="asGroup">The user group that the server assigns, or 0 for the player's own.</param>
    internal static bool IsPlayerIn(string group, uint asGroup = 0) =>
        UserDataQueryController.instance.IsUserGroupMatchTargetGroup(asGroup, UserGroupFunc.Instance.GetUserGroupDataById(group));

    // ---- vehicles ----

    public TruckRegionConfigData? GetTruckRegionDataFromExcel(int id) => TruckRegionConfig.data.GetValueOrDefault(id);

    TruckRegionConfigData Region(int id)
    {
        CheckTruckRegionThrowException(id);
        return TruckRegionConfig.data[id];
    }

    public bool HaveTargetTruck(int truckId) => TruckRegionConfig.data.ContainsKey(truckId);

    public int GetTotalTruckCount() => TruckRegionConfig.data.Count;

    /// <summary>Returns the rows of the vehicle table in its own order.</summary>
    public List<TruckRegionConfigData> GetAllTruckRegionDataToList() => [.. TruckRegionConfig.data.Values];

    /// <summary>Returns the first vehicle of the player's list that is not among the given ones, or -1.</summary>
    [Unused]
    public int GetNextTruckId(List<int> completeTruck) =>
        TruckRegionListData.FirstOrDefault(row => !completeTruck.Contains(row.id))?.id ?? -1;

    [Unused]
    public int GetLastTruckId() => TruckRegionListData[^1].id;

    /// <param name="truckIndex">A vehicle id, or -1 for the player's current vehicle.</param>
    public int ConvertTruckIndex(int truckIndex) => truckIndex == -1 ? this.GetModel<TruckModel>().curTruckId : truckIndex;

    /// <summary>Returns the number of a vehicle's steps, or -1 for an unknown vehicle.</summary>
    public int GetTruckStepCount(int id) => HaveTargetTruck(id) ? GetTruckStepCountByTruckId(id) : -1;

    /// <summary>Whether a vehicle has a step. Unlike the step's own data, this is known before the vehicle is downloaded.</summary>
    public bool HasStep(int truckId, int stepId) =>
        GetTruckRegionDataFromExcel(truckId)?.truckstep.Exists(group => group.Contains(stepId)) == true;

    public int GetTruckStepCountByTruckId(int truckId) => Region(truckId).truckstep.Sum(static group => group.Count);

    public List<List<int>> GetTruckRefitStepListsByTruckId(int id) => Region(id).truckstep;

    /// <summary>Returns the text key of a vehicle's name.</summary>
    public string GetTruckNameByTruckId(int id) => Region(id).name;

    /// <summary>Returns a vehicle's localized name.</summary>
    public string GetTruckTitle(int id) => Localization_Zanth.GetString_Zanth(GetTruckNameByTruckId(id));

    public bool IsTruckNeedEnterEnginSound(int truckId) => GetTruckRegionDataFromExcel(truckId) is { offEnterSound: not 1 };

    public TruckCameraArea GetTruckCameraAreaData(int truckId) => TruckCameraArea.Of(Region(truckId).cameraArea);

    public TruckCameraData? GetTruckEnterWaitCameraDataByTruckId(int truckId) => TruckCameraData.Of(Region(truckId).cameraWaitData);

    public TruckCaptureVolumeData GetTexRenderCameraParam(int truckId) =>
        TruckCaptureVolumeData.Of(GetTruckRegionDataFromExcel(truckId)?.texRenderParam ?? []);

    // ---- bundles ----

    public string? GetTruckAssetBundleVersionByTruckId(int truckId) => GetTruckRegionDataFromExcel(truckId)?.resVersion;

    /// <summary>Returns the URL of a vehicle's bundle, or null when it ships with the game.</summary>
    public string? GetTruckAssetBundleUrlByTruckId(int truckId) =>
        GetTruckRegionDataFromExcel(truckId)?.abUrl is { Length: > 0 } url
            ? url.Replace(ServerDef_Zanth.oldCdnHost, ServerDef_Zanth.hostWildcard)
            : null;

    public string GetTruckAssetBundleMD5ByTruckId(int truckId) => Region(truckId).abMD5;

    public int GetTruckAssetBundleByteSizeByTruckId(int truckId) => Region(truckId).byteSize;

    public float GetDownloadTruckAbSize(int truckId) => Region(truckId).abSize;

    // ---- vehicles of newer versions ----

    [Unused]
    public List<TruckListAvatarConfigData> GetAllListAvatarDataToList() => [.. mTruckListAvatarConfig.data.Values];

    /// <summary>Returns the text key of the name of a vehicle that only newer versions may have.</summary>
    [Unused]
    public string GetTruckNameFromListAvatarExcel(int id)
    {
        CheckTruckListAvatarThrowException(id);
        return mTruckListAvatarConfig.data[id].name;
    }

    public int GetTruckListAvatarTotalCount() => Math.Max(mTruckListAvatarConfig.data.Count, GetTotalTruckCount());

    public string GetTruckListAvatarLatestVersion() =>
        mTruckListAvatarConfig.data.GetValueOrDefault(1)?.latestVersion is { Length: > 0 } latest ? latest : AppConfig_Zanth.ClientVersion;
}
