namespace Zanth;

/// <summary>
/// Holds the player's progress on each vehicle. <see cref="TruckDataQuery"/> reads it and <see cref="TruckDataController"/> changes it.
/// Nothing here writes to disk directly: a frame's changes are saved together, so a step and its price are atomic.
/// </summary>
public sealed partial class TruckModel : AbstractModel
{
    /// <summary>It goes up when the camera for the races' pictures is moved, so that stored pictures are taken anew.</summary>
    const int RacePictureCamera = 1;

    RaceSignUpPanelRefittedTruckRecord mRaceSignUpPanelRefittedTruckRecord = new();

    /// <summary>The vehicle that the player works on, or a negative number before the first is chosen.</summary>
    public int curTruckId = -1;

    /// <summary>The started vehicles, in the order in which they were started.</summary>
    public OrderedDictionary<int, TruckPerVehicleData> TruckPerVehicleDatasDic = [];

    /// <summary>The ids of the finished vehicles, in the order in which they were finished.</summary>
    public List<int> TruckCompleteList = [];

    /// <summary>The value is 1 from the end of one vehicle until the next is accepted, and otherwise 0.</summary>
    public int IsTruckTransiting;

    /// <summary>The vehicles that were offered but not chosen. They are offered first next time.</summary>
    public List<int> nextWaitTruckIds = [];

    /// <summary>The MD5 digest of the URL that each downloaded vehicle came from.</summary>
    public Dictionary<int, string> TruckAssetUrlDic = [];
    public TruckRestoreRecords truckRestoreRecords = new();

    /// <summary>The progress as versions 1.0.0 and 1.0.1 saved it.</summary>
    public List<TruckData> TruckDatas = [];

    /// <summary>A flag for each vehicle's story. It is stored, and nothing reads it.</summary>
    public Dictionary<int, bool> truckIdToStoryActiveMap = [];

    /// <summary>The vehicle that is to come next, or -1.</summary>
    public readonly PlayerPrefsIntProperty truckSelectId = new(DataKeyConst.TruckModelSelectTruckId, -1);

    /// <summary>The greatest <see cref="RefitCode"/> so far.</summary>
    public readonly PlayerPrefsIntProperty maxRefitStepValue = new("_truck_maxRefitStepValue", 0);
    public readonly PlayerPrefsIntProperty howLongNoShowRefitInterstitial = new("_TruckModel_howLongNoShowRefitInterstitial", 0);
    public readonly PlayerPrefsIntProperty skipStoryTime = new("_TruckModel_skipStoryTime", 0);
    public readonly PlayerPrefsBooleanProperty skipStory = new("_TruckModel_skipStory", false);
    public readonly PlayerPrefsBooleanProperty showedSkipStoryTips = new("_TruckModel_showedSkipStoryTips", false);

    protected override void OnInit()
    {
        LoadData();
        NewLoadData();
    }

    /// <summary>Loads the id of the current vehicle and the oldest format of the progress.</summary>
    public void LoadData()
    {
        curTruckId = GameStorageTool.LoadInt(DataKeyConst.TruckTruckIndex, -1);
        TruckDatas = Load<List<TruckData>>(DataKeyConst.TruckTruckDatas);
    }

    public void NewLoadData()
    {
        IsTruckTransiting = GameStorageTool.LoadInt(DataKeyConst.IsTruckTransiting, 0);
        TruckPerVehicleDatasDic = Load<OrderedDictionary<int, TruckPerVehicleData>>(DataKeyConst.TruckModelTruckPerVehicleDatasDic);
        NumberByKeys(TruckPerVehicleDatasDic);
        TruckAssetUrlDic = Load<Dictionary<int, string>>(DataKeyConst.TruckModelTruckAssetUrlDic);
        truckIdToStoryActiveMap = Load<Dictionary<int, bool>>(DataKeyConst.TruckIdToStoryActiveMap);
        nextWaitTruckIds = Load<List<int>>(DataKeyConst.TruckModelNextWaitTruckId);
        truckRestoreRecords = Load<TruckRestoreRecords>(DataKeyConst.TruckRestoreRecords);
        mRaceSignUpPanelRefittedTruckRecord = Load<RaceSignUpPanelRefittedTruckRecord>(
            DataKeyConst.TruckRaceSignUpPanelRefittedTruckRecord
        );
        OutdateOlderRacePictures();
        TruckCompleteList = CheckInitTruckCompleteList();
        // TruckDataQuery chooses another vehicle in place of a lost one, or of one that only a newer version of the game has.
        if (!TruckPerVehicleDatasDic.ContainsKey(curTruckId) || !TruckFunc.Instance.HaveTargetTruck(curTruckId))
            curTruckId = -1;
        CheckMaxRefitStep();
    }

    /// <summary>Each record repeats its keys. A wrong copy would keep its vehicle from ever being finished.</summary>
    static void NumberByKeys(OrderedDictionary<int, TruckPerVehicleData> vehicles)
    {
        foreach (var (truckId, vehicle) in vehicles)
        {
            vehicle.truckId = truckId;
            foreach (var (stepId, step) in vehicle.truckPerStepDatasDic)
                (step.truckId, step.buildId) = (truckId, stepId);
        }
    }

    static T Load<T>(string key)
        where T : class, new() => GameStorageTool.LoadJson(key, new T());

    /// <summary>Loads the list of finished vehicles and reconciles it with the vehicles' own records.</summary>
    public List<int> CheckInitTruckCompleteList()
    {
        var finished = TruckPerVehicleDatasDic.Keys.Where(TruckDataQuery.InstanceZanth.IsTruckAllStepRefitCompletedQuery);
        return [.. Load<List<int>>(DataKeyConst.TruckCompleteList).Union(finished).Where(TruckPerVehicleDatasDic.ContainsKey)];
    }

    /// <summary>Fills in the highest refit code for saves that predate it.</summary>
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
        GameStorageTool.SaveInt(DataKeyConst.TruckTruckIndex, curTruckId);
        NewSave();
    }

    /// <summary>Saves the vehicles' progress, but not the id of the current vehicle.</summary>
    public void NewSave()
    {
        SaveDataIsTruckTransiting();
        GameStorageTool.SaveJson(DataKeyConst.TruckModelTruckPerVehicleDatasDic, TruckPerVehicleDatasDic);
        GameStorageTool.SaveJson(DataKeyConst.TruckModelTruckAssetUrlDic, TruckAssetUrlDic);
        GameStorageTool.SaveJson(DataKeyConst.TruckCompleteList, TruckCompleteList);
    }

    public void SaveDataIsTruckTransiting() => GameStorageTool.SaveInt(DataKeyConst.IsTruckTransiting, IsTruckTransiting);

    public void SaveTruckRestoreRecords() => GameStorageTool.SaveJson(DataKeyConst.TruckRestoreRecords, truckRestoreRecords);

    public void SaveWaitNextTruckIds() => GameStorageTool.SaveJson(DataKeyConst.TruckModelNextWaitTruckId, nextWaitTruckIds);

    /// <summary>Resets the choice to skip stories, so that the next vehicle's stories are shown again.</summary>
    public void ResetSkipStoryData()
    {
        skipStoryTime.Value = 0;
        skipStory.Value = false;
        showedSkipStoryTips.Value = false;
    }

    // ---- pictures for the races ----

    void OutdateOlderRacePictures()
    {
        if (mRaceSignUpPanelRefittedTruckRecord.camera != RacePictureCamera)
            mRaceSignUpPanelRefittedTruckRecord = new() { camera = RacePictureCamera, refittedTrucks = [.. TruckPerVehicleDatasDic.Keys] };
    }

    public bool RaceSignUpPanelNeedUpdateTruckTexture(int truckId) => mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Contains(truckId);

    public void AddRaceSignUpPanelRefittedTruckRecord(int truckId)
    {
        if (RaceSignUpPanelNeedUpdateTruckTexture(truckId))
            return;
        mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Add(truckId);
        GameStorageTool.SaveJson(DataKeyConst.TruckRaceSignUpPanelRefittedTruckRecord, mRaceSignUpPanelRefittedTruckRecord);
    }

    public void RemoveRaceSignUpPanelRefittedTruckRecord(int truckId)
    {
        if (mRaceSignUpPanelRefittedTruckRecord.refittedTrucks.Remove(truckId))
            GameStorageTool.SaveJson(DataKeyConst.TruckRaceSignUpPanelRefittedTruckRecord, mRaceSignUpPanelRefittedTruckRecord);
    }
}
