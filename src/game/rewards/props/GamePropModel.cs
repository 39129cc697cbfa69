/*
 * Keeps the player's prop counts and timed periods in stored properties. OnInit must run first,
 * since it creates the adverts period, the WrenchRewardMult period and one count entry per regular
 * id. Counts are then reached through EntryOf or GetPropCount, periods through PeriodOf. The
 * periods are worked out by TimePropState.Evaluate, which does nothing until the server time is
 * valid, so the methods that call it have to run again once it is.
 */
using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth;

/// <summary>A period as the cloud keeps it.</summary>
/// <param name="endTime">In server seconds.</param>
public readonly record struct TimePropPbData(int propId, int endTime);

/// <summary>What the player owns: counts, and periods in which something works. <see cref="GamePropController"/> alone changes it.</summary>
public sealed class GamePropModel : AbstractModel
{
    public const string NO_ADS_START_TIME = "GamePropModel.noAdsStartTime",
        NO_ADS_END_TIME = "GamePropModel.noAdsEndTime",
        CUR_NO_ADS_REMAINING_TIME = "GamePropModel.noAdsCurRemainingTime";

    const int FirstMagicWands = 2;

    public Dictionary<GamePropId, PlayerPrefsIntProperty> PropInfo { get; } = [];
    public Dictionary<GamePropId, TimePropState> TimePropStateDic { get; } = [];

    /// <summary>What was last given, or spent (below 0), and not shown by the counters yet.</summary>
    public Dictionary<GamePropId, int> PropChangeInfo { get; } = [];

    /// <summary>
    /// Null until OnInit has run, and the properties below read through it. It stays outside
    /// TimePropStateDic, so loops over that dictionary pass it by.
    /// </summary>
    TimePropState noAds = null!;
    public PlayerPrefsLongProperty NoAdsStartTime => noAds.StartTime;
    public PlayerPrefsLongProperty NoAdsEndTime => noAds.EndTime;
    public PlayerPrefsLongProperty CurNoAdsRemainingTime => noAds.CurRemainingTime;
    public bool IsNoAdsLimitTimeOpen => noAds.IsOpen;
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
            // Ids outside 1 to 9999 get no entry here, so GetPropCount throws for them unless
            // EntryOf has made one.
            if ((int)id is < 1 or > 9999)
                continue;
            // Asked before the entry is built: a stored count of 0 still counts as known, and only
            // a prop never stored gets its starting gift.
            bool isKnown = Engine.Preferences.Has(KeyOf(id));
            PropChangeInfo[id] = 0;
            PropInfo[id] = new(KeyOf(id), 0);
            if (!isKnown && GetPropInitCount(id) is > 0 and var first)
                GamePropController.instance.IncreasePropCountCommand(id, PropSource.freeGet, first, isWithEvent: true);
        }

        var carried = GetArchitecture().GetModel<HallStorageModel>().freeMagicWandCount;
        if (carried.Value <= 0)
            return;
        // Replaces the count instead of adding to it: 5 carried wands leave 5, not 2 + 5. The loop
        // above must have created the entry, and the 0 written next keeps a later start from
        // repeating this.
        PropInfo[GamePropId.Magic].Value = carried.Value;
        carried.Value = 0;
    }

    static string KeyOf(GamePropId id) => $"TruckPropModel.{(int)id}";

    /// <summary>Its count, whose entry a newer server may have to make.</summary>
    internal PlayerPrefsIntProperty EntryOf(GamePropId id)
    {
        PropChangeInfo.TryAdd(id, 0);
        return PropInfo.TryGetValue(id, out var entry) ? entry : PropInfo[id] = new(KeyOf(id), 0);
    }

    public int GetPropCount(GamePropId propId) =>
        PropInfo.TryGetValue(propId, out var count) ? count.Value : throw new KeyNotFoundException($"There is no prop {propId}");

    /// <summary>What a new player begins with.</summary>
    public int GetPropInitCount(GamePropId propId) =>
        propId switch
        {
            GamePropId.WrenchToken => GlobalFunc.instance.GetBeginnerWrenches(),
            GamePropId.Magic => FirstMagicWands,
            _ => 0,
        };

    // ---- periods; the server's clock calls at each of its words ----

    internal TimePropState? PeriodOf(GamePropId id) => id == GamePropId.NoAds ? noAds : TimePropStateDic.GetValueOrDefault(id);

    /// <summary>
    /// The callback takes hold only when Evaluate starts a timer; while one runs, a further call
    /// just recounts.
    /// </summary>
    public void InitNoAdsLimitTime() => noAds.Evaluate(this, left => this.SendEvent(new NoAdsRemainingTimeChangeEvent(left)));

    public void InitTimePropLimitTime(GamePropId gamePropId) => TimePropStateDic.GetValueOrDefault(gamePropId)?.Evaluate(this);

    public void InitAllTimePropLimitTime()
    {
        foreach (var period in TimePropStateDic.Values)
            period.Evaluate(this);
    }

    public void SyncTimePropData(IEnumerable<TimePropPbData> buffDataList)
    {
        // Ids without a period are skipped. The saved end overwrites the local one even when it is
        // earlier.
        foreach (var (id, end) in buffDataList)
            if (TimePropStateDic.TryGetValue((GamePropId)id, out var period))
                period.EndTime.Value = end;
        InitAllTimePropLimitTime();
    }
}
