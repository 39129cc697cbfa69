namespace Zanth;

/// <summary>
/// How far the player has come with each vehicle. <see cref="TruckDataQuery"/> reads it, <see cref="TruckDataController"/> changes it.
/// Nothing here writes to the disk by itself: a frame's changes are stored together, and so are a step and its price.
/// </summary>
public sealed partial class TruckModel : AbstractModel
{
    internal const string VehiclesKey = "TruckModel.TruckPerVehicleDatasDic";
    const string CurrentKey = "TruckTruckIndex",
        TransitKey = "TruckModel.IsTruckTransiting",
        CompleteKey = "TruckModel.TruckCompleteList",
        UrlsKey = "TruckModel.TruckAssetUrlDic",
        WaitingKey = "TruckModel.NextWaitTruckId",
        RestoredKey = "TruckModel.TruckRestoreRecords",
        RaceKey = "TruckModel.RaceSignUpPanelRefittedTruckRecord";

    RaceSignUpPanelRefittedTruckRecord mRaceSignUpPanelRefittedTruckRecord = new();

    /// <summary>Less than 0 until there is one.</summary>
    public int curTruckId = -1;

    /// <summary>In the order in which they were begun.</summary>
    public OrderedDictionary<int, TruckPerVehicleData> TruckPerVehicleDatasDic = [];

    /// <summary>In the order in which they were finished.</summary>
    public List<int> TruckCompleteList = [];

    /// <summary>1 from the end of one vehicle until the next is taken on.</summary>
    public int IsTruckTransiting;

    /// <summary>Offered and not chosen: they come first the next time.</summary>
    public List<int> nextWaitTruckIds = [];

    /// <summary>For each fetched vehicle, the digest of the address that it came from.</summary>
    public Dictionary<int, string> TruckAssetUrlDic = [];
    public TruckRestoreRecords truckRestoreRecords = new();

    /// <summary>The vehicle that is to come next, or -1.</summary>
    public readonly PlayerPrefsIntProperty truckSelectId = new("TruckModelSelectTruckId", -1);

    /// <summary>The greatest <see cref="RefitCode"/> so far.</summary>
    public readonly PlayerPrefsIntProperty maxRefitStepValue = new("_truck_maxRefitStepValue", 0);
    public readonly PlayerPrefsIntProperty howLongNoShowRefitInterstitial = new("_TruckModel_howLongNoShowRefitInterstitial", 0);
    public readonly PlayerPrefsIntProperty skipStoryTime = new("_TruckModel_skipStoryTime", 0);
    public readonly PlayerPrefsBooleanProperty skipStory = new("_TruckModel_skipStory", false);
    public readonly PlayerPrefsBooleanProperty showedSkipStoryTips = new("_TruckModel_showedSkipStoryTips", false);

    protected override void OnInit()
    {
        curTruckId = GameStorageTool.LoadInt(CurrentKey, -1);
        IsTruckTransiting = GameStorageTool.LoadInt(TransitKey, 0);
        TruckPerVehicleDatasDic = Load<OrderedDictionary<int, TruckPerVehicleData>>(VehiclesKey);
        TruckAssetUrlDic = Load<Dictionary<int, string>>(UrlsKey);
        nextWaitTruckIds = Load<List<int>>(WaitingKey);
        truckRestoreRecords = Load<TruckRestoreRecords>(RestoredKey);
        mRaceSignUpPanelRefittedTruckRecord = Load<RaceSignUpPanelRefittedTruckRecord>(RaceKey);
        TruckCompleteList = CheckInitTruckCompleteList();
        CheckMaxRefitStep();
    }

    static T Load<T>(string key)
        where T : class, new() => GameStorageTool.LoadJson<T?>(key, null) ?? new();

    /// <summary>The stored list, brought in line with the vehicles' own records.</summary>
    public List<int> CheckInitTruckCompleteList()
    {
        var finished = TruckPerVehicleDatasDic.Keys.Where(TruckDataQuery.InstanceZanth.IsTruckAllStepRefitCompletedQuery);
        return [.. Load<List<int>>(CompleteKey).Union(finished).Where(TruckPerVehicleDatasDic.ContainsKey)];
    }

    /// <summary>For players who began before the greatest code was kept.</summary>
    void CheckMaxRefitStep()
    {
        if (maxRefitStepValue.Value != 0 || TruckPerVehicleDatasDic.Count == 0)
            return;
        var (id, vehicle) = TruckPerVehicleDatasDic.MaxBy(static pair => pair.Key);
        if (vehicle.truckPerStepDatasDic is { Count: > 0 } steps)
            maxRefitStepValue.Value = RefitCode.Of(id, steps.Count, steps.Values.Max(static step => step.selectIndex));
    }

    public void Save()
    {
        GameStorageTool.SaveInt(CurrentKey, curTruckId);
        NewSave();
    }

    /// <summary>All but which vehicle is the current one.</summary>
    public void NewSave()
    {
        SaveDataIsTruckTransiting();
        GameStorageTool.SaveJson(VehiclesKey, TruckPerVehicleDatasDic);
        GameStorageTool.SaveJson(UrlsKey, TruckAssetUrlDic);
        GameStorageTool.SaveJson(CompleteKey, TruckCompleteList);
    }

    public void SaveDataIsTruckTransiting() => GameStorageTool.SaveInt(TransitKey, IsTruckTransiting);

    public void SaveTruckRestoreRecords() => GameStorageTool.SaveJson(RestoredKey, truckRestoreRecords);

    public void SaveWaitNextTruckIds() => GameStorageTool.SaveJson(WaitingKey, nextWaitTruckIds);

    /// <summary>Who skipped the stories of one vehicle is told those of the next again.</summary>
    public void ResetSkipStoryData() => (skipStoryTime.Value, skipStory.Value, showedSkipStoryTips.Value) = (0, false, false);

    // ---- pictures for the races ----

    public bool RaceSignUpPanelNeedUpdateTruckTexture(int truckId) => mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Contains(truckId);

    public void AddRaceSignUpPanelRefittedTruckRecord(int truckId)
    {
        if (RaceSignUpPanelNeedUpdateTruckTexture(truckId))
            return;
        mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Add(truckId);
        GameStorageTool.SaveJson(RaceKey, mRaceSignUpPanelRefittedTruckRecord);
    }

    public void RemoveRaceSignUpPanelRefittedTruckRecord(int truckId)
    {
        if (mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Remove(truckId))
            GameStorageTool.SaveJson(RaceKey, mRaceSignUpPanelRefittedTruckRecord);
    }
}
