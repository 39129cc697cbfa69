namespace Zanth;

/// <summary>Read-only queries about the player's vehicles.</summary>
public sealed partial class TruckDataQuery : ICanGetModel
{
    static readonly PerRun<TruckDataQuery> made = new(static () => new());
    public static TruckDataQuery InstanceZanth => made.Value;

    TruckDataQuery() { }

    TruckModel Model => this.GetModel<TruckModel>();
    OrderedDictionary<int, TruckPerVehicleData> Started => Model.TruckPerVehicleDatasDic;
    static TruckFunc Content => TruckFunc.Instance;

    /// <summary>Returns the vehicle that the player works on, or -1 before the first is chosen.</summary>
    public int GetCurTruckId()
    {
        int[] known = Model.curTruckId >= 0 ? [] : [.. Started.Keys.Where(Content.HaveTargetTruck)];
        if (known.Length == 0)
            return Model.curTruckId;
        Model.curTruckId = known.FirstOrDefault(id => !IsTruckAllStepRefitCompletedQuery(id), known[^1]);
        Model.Save();
        return Model.curTruckId;
    }

    /// <summary>Returns a vehicle's saved progress, or null when it is not started.</summary>
    public TruckPerVehicleData? GetTruckUserData(int truckId) => Started.GetValueOrDefault(truckId);

    public bool NeedEnterTruck(int truckId) => GetTruckUserData(truckId)?.needEnterTruck == true;

    public string? GetTruckRefitDoneTime(int truckId) => GetTruckUserData(truckId)?.completeTime;

    // ---- the career ----

    /// <summary>Counts the vehicles that the player has started.</summary>
    public int GetUnlockTruckCount() => Started.Count;

    public int GetCompleteTruckCount() => Started.Keys.Count(IsTruckAllStepRefitCompletedQuery);

    public int GetCurCompleteTruckCount() => GetCompleteTruckCount();

    public List<int> GetCompleteTruckIdList() => [.. Model.TruckCompleteList];

    /// <summary>Returns a vehicle's position in the career, counted from 1, or -1 when it is not started.</summary>
    public int GetTruckIndexByTruckId(int truckId) =>
        PlaceAmongFinished(truckId) ?? (Started.ContainsKey(truckId) ? Model.TruckCompleteList.Count + 1 : -1);

    /// <summary>Returns the career position that a vehicle has or would get. Prices depend on it.</summary>
    public int GetTruckRefitSequence(int truckId) => PlaceAmongFinished(truckId) ?? Started.Count + (Started.ContainsKey(truckId) ? 0 : 1);

    int? PlaceAmongFinished(int truckId) => Model.TruckCompleteList.IndexOf(truckId) is >= 0 and var index ? index + 1 : null;

    public bool IsLastTruckQuery() => Started.Count >= Content.GetTotalTruckCount();

    public bool HaveNewTruck() => IsCurTruckIsAllStepRefitCompletedQuery() && !IsLastTruckQuery();

    public bool IsEveryTruckFinished() => IsCurTruckIsAllStepRefitCompletedQuery() && IsLastTruckQuery();

    public bool CheckIsTruckTransitingQuery() => Model.IsTruckTransiting > 0;

    /// <summary>Whether the hall has something for the player: a new vehicle, a download or an affordable refit.</summary>
    public bool IsHallWaiting() => HaveNewTruck() || IsNeedTruckAssetBundleUpdateQuery(GetCurTruckId()) || GetCurCanRefitCount() > 0;

    // ---- progress ----

    public bool IsTruckAllStepRefitCompletedQuery(int truckId) =>
        Started.ContainsKey(truckId)
        && Content.HaveTargetTruck(truckId)
        && GetDoneSteps(truckId).Count(step => Content.HasStep(truckId, step.buildId)) >= Content.GetTruckStepCountByTruckId(truckId);

    public bool IsCurTruckIsAllStepRefitCompletedQuery() => IsTruckAllStepRefitCompletedQuery(GetCurTruckId());

    public int GetTruckCompleteStepCount(int truckId) => GetTruckUserData(truckId)?.truckPerStepDatasDic.Count ?? 0;

    public int GetTruckCurTruckCompleteStepCount() => GetTruckCompleteStepCount(Model.curTruckId);

    public int GetAllTruckCompleteStepCount() => Started.Keys.Sum(GetTruckCompleteStepCount);

    public int GetTruckCompleteStepPercent(int truckId) =>
        Content.GetTruckStepCount(truckId) is > 0 and var all ? Math.Min(100, GetTruckCompleteStepCount(truckId) * 100 / all) : 0;

    public TruckListItemState GetTruckListItemState(int truckId)
    {
        if (!Content.HaveTargetTruck(truckId))
            return TruckListItemState.Forward;
        if (!Started.ContainsKey(truckId))
            return TruckListItemState.Lock;
        return IsTruckAllStepRefitCompletedQuery(truckId) ? TruckListItemState.Completed : TruckListItemState.UnComplete;
    }

    /// <summary>Returns the id of the story shown when a vehicle arrives, or an empty string.</summary>
    public string GetTruckRegionBindStoryId(int truckId)
    {
        if (Content.GetTruckRegionDataFromExcel(truckId) is not { } row)
            return "";
        bool hearsB =
            !string.IsNullOrEmpty(row.storyIdB)
            && TruckFunc.IsPlayerIn(
                UserGroupConst.useTruckStoryBGroupIndex,
                this.GetModel<ConfigModel>().CommonConfig.useTruckStoryBGroupIndex
            )
            && CommonQuery.instance.IsRegisVersionAboveOrEqualTheVersionQuery("1.7.3");
        return hearsB ? row.storyIdB : row.storyId;
    }

    // ---- the camera ----

    /// <summary>Whether a vehicle is long enough for the camera to slide along it.</summary>
    /// <param name="truckId">A vehicle id, or -1 for the current one.</param>
    public bool IsCurTruckNeedExpandViewArea(int truckId)
    {
        if (truckId <= 0)
            truckId = GetCurTruckId();
        return GetTruckUserData(truckId) is { } vehicle
            && Content.GetTruckRegionDataFromExcel(truckId) is { } row
            && (vehicle.needExpandViewArea || row.needExpandViewStep == -1 || IsTruckStepAdd(truckId, row.needExpandViewStep));
    }

    /// <summary>Returns the present pose of the hall's camera.</summary>
    [Unused]
    public TruckCameraData GetCurTruckSceneCameraSixDataQuery() => TruckManager.InstanceZanth.GetCurTruckSceneCameraParamData();

    /// <summary>Whether two camera poses differ noticeably.</summary>
    public static bool CheckIsNeedResetCameraView(TruckCameraData excelData, TruckCameraData realData)
    {
        var a = excelData;
        var b = realData;
        return Math.Abs(a.cameraTargetY - b.cameraTargetY)
                + Math.Abs(a.cameraTargetZ - b.cameraTargetZ)
                + Math.Abs(Math.Abs(a.mainCameraZ) - Math.Abs(b.mainCameraZ))
                + Turn(a.cameraTargetRotationX, b.cameraTargetRotationX)
                + Turn(a.cameraTargetRotationY, b.cameraTargetRotationY)
                + Math.Abs(a.cameraTargetFov - b.cameraTargetFov)
            > .5f;

        static float Turn(float from, float to) => Math.Abs(Angles.Signed(to - from));
    }
}
