namespace Zanth;

/// <summary>Holds the player's prop counts and timed props. Only <see cref="GamePropController"/> changes it.</summary>
public sealed class GamePropModel : AbstractModel
{
    public const string NO_ADS_START_TIME = "GamePropModel.noAdsStartTime",
        NO_ADS_END_TIME = "GamePropModel.noAdsEndTime",
        CUR_NO_ADS_REMAINING_TIME = "GamePropModel.noAdsCurRemainingTime";

    const int FirstMagicWands = 2;

    public Dictionary<GamePropId, PlayerPrefsIntProperty> PropInfo { get; } = [];
    public Dictionary<GamePropId, TimePropState> TimePropStateDic { get; } = [];

    /// <summary>The last change of each prop that the counters have not shown yet. A payment is negative.</summary>
    public Dictionary<GamePropId, int> PropChangeInfo { get; } = [];

    TimePropState noAds = null!;
    public PlayerPrefsLongProperty NoAdsStartTime => noAds.StartTime;
    public PlayerPrefsLongProperty NoAdsEndTime => noAds.EndTime;
    public PlayerPrefsLongProperty CurNoAdsRemainingTime => noAds.CurRemainingTime;

    /// <summary>Until the server has told the time, the computer's clock decides, so that a buyer sees no adverts offline either.</summary>
    public bool IsNoAdsLimitTimeOpen =>
        ServerTimeManager.Instance.IsHaveValidServerTime() ? noAds.IsOpen : noAds.EndTime.Value > Engine.Clock.Utc.ToUnixTimeSeconds();

    public int TimerID => noAds.TimerID;

    protected override void OnInit() => InitGamePropModel();

    protected override void OnClear() { }

    void InitGamePropModel()
    {
        noAds = new(NO_ADS_START_TIME, NO_ADS_END_TIME, CUR_NO_ADS_REMAINING_TIME, "GamePropModel.noAdsWaitingTime");
        string name = nameof(GamePropId.WrenchRewardMult);
        TimePropStateDic[GamePropId.WrenchRewardMult] = new(
            $"TimePropStartTime_{name}",
            $"TimePropEndTime_{name}",
            $"TimePropCurRemainingTime_{name}",
            $"TimePropWaitingTime_{name}"
        );

        foreach (var id in Enum.GetValues<GamePropId>())
        {
            if ((int)id is < 1 or > 9999)
                continue;
            bool isKnown = Engine.Preferences.Has(KeyOf(id));
            PropChangeInfo[id] = 0;
            PropInfo[id] = new(KeyOf(id), 0, min: 0);
            if (!isKnown && GetPropInitCount(id) is > 0 and var first)
                GamePropController.instance.IncreasePropCountCommand(id, PropSource.freeGet, first, isWithEvent: true);
        }

        var carried = GetArchitecture().GetModel<HallStorageModel>().freeMagicWandCount;
        if (carried.Value <= 0)
            return;
        PropInfo[GamePropId.Magic].Value = carried.Value;
        carried.Value = 0;
    }

    static string KeyOf(GamePropId id) => string.Format(DataKeyConst.TruckPropModelPrefix, (int)id);

    /// <summary>Returns a prop's stored count. The entry is created if needed, because a newer server may send an unknown prop.</summary>
    internal PlayerPrefsIntProperty EntryOf(GamePropId id)
    {
        PropChangeInfo.TryAdd(id, 0);
        return PropInfo.TryGetValue(id, out var entry) ? entry : PropInfo[id] = new(KeyOf(id), 0, min: 0);
    }

    public int GetPropCount(GamePropId propId) =>
        PropInfo.TryGetValue(propId, out var count) ? count.Value : throw new KeyNotFoundException($"There is no prop {propId}");

    /// <summary>Returns the count that a new player starts with.</summary>
    public int GetPropInitCount(GamePropId propId) =>
        propId switch
        {
            GamePropId.WrenchToken => GlobalFunc.instance.GetBeginnerWrenches(),
            GamePropId.Magic => FirstMagicWands,
            _ => 0,
        };

    // ---- timed props; they are evaluated again at each server time sync ----

    internal TimePropState? PeriodOf(GamePropId id) => id == GamePropId.NoAds ? noAds : TimePropStateDic.GetValueOrDefault(id);

    public void InitNoAdsLimitTime() => noAds.Evaluate(this, left => this.SendEvent(new NoAdsRemainingTimeChangeEvent(left)));

    public void InitTimePropLimitTime(GamePropId gamePropId) => TimePropStateDic.GetValueOrDefault(gamePropId)?.Evaluate(this);

    public void InitAllTimePropLimitTime()
    {
        foreach (var period in TimePropStateDic.Values)
            period.Evaluate(this);
    }

    public void SyncTimePropData(IEnumerable<TimePropPbData> buffDataList)
    {
        foreach (var saved in buffDataList)
            if (TimePropStateDic.TryGetValue((GamePropId)saved.PropId, out var period))
                period.EndTime.Value = saved.EndTime;
        InitAllTimePropLimitTime();
    }

    public void SyncNoAdsEndTime(long end)
    {
        noAds.EndTime.Value = end;
        InitNoAdsLimitTime();
    }

    /// <summary>Lets the ends follow when the server's clock is set, so that what runs keeps its length.</summary>
    public void MoveRunningPeriods(long seconds)
    {
        foreach (var period in TimePropStateDic.Values.Append(noAds).Where(static period => period.IsOpen))
            period.EndTime.Value += seconds;
    }
}
