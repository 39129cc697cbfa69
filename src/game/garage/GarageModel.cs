using Zanth;
using Zanth.Common;

namespace Garage;

/// <summary>What the player owns in the garage and where it stands. It stores and repairs; the rules are in <see cref="GarageDataQuery"/>.</summary>
public sealed class GarageModel : AbstractModel
{
    public const int GiftGems = 200;

    const string DataKey = "GarageData",
        AppearKey = "GarageAppearPoint",
        RedPointKey = "GarageShowedRedPoint";

    public GarageData data = new();

    /// <summary>Points whose bubble has been seen, and those whose red dot is used up.</summary>
    public HashSet<int> appearedPoint = [],
        showedRedPoint = [];

    public PlayerPrefsIntProperty rewardAdDailyTimes { get; } = new("GarageRewardAdDailyTimes", 0);
    public PlayerPrefsBooleanProperty diceNoMoreRemind { get; } = new("GarageDiceNoMoreRemind", false);

    protected override void OnInit() => Load();

    public void Load()
    {
        data = GameStorageTool.LoadJson<GarageData?>(DataKey, null) ?? new();
        foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
            if (data.decoration.TryAdd(pointId, point.Free))
                UnlockDecoration(point.Free);
        appearedPoint = GameStorageTool.LoadJson<HashSet<int>?>(AppearKey, null) ?? [];
        showedRedPoint = GameStorageTool.LoadJson<HashSet<int>?>(RedPointKey, null) ?? [];
        FixGem();
    }

    public void Save() => GameStorageTool.SaveJson(DataKey, data);

    public void SaveAppearPoint() => GameStorageTool.SaveJson(AppearKey, appearedPoint);

    public void SaveRedPoint() => GameStorageTool.SaveJson(RedPointKey, showedRedPoint);

    public static int GetPointId(int decoId) => decoId / GarageDef.IdsOfPoint;

    /// <summary>Not stored before <see cref="Save"/>.</summary>
    public void UnlockDecoration(int decorationId) => data.unlockDecoration[decorationId] = 0;

    public void AddRewardAdDailyTimes() => rewardAdDailyTimes.Value++;

    /// <summary>Who has bought something or could do so needs no gems to begin with.</summary>
    public void FixGem()
    {
        if (data.receivedGem)
            return;
        data.receivedGem =
            data.unlockDecoration.Keys.Any(static id => id % GarageDef.IdsOfPoint > 0)
            || GamePropQuery.instance.IsPropEnoughQuery(GamePropId.Gem, GiftGems);
        if (data.receivedGem)
            Save();
    }

    // ---- the copy in the cloud ----

    /// <summary>Takes what a copy says of the garage. A 0 stands for a point that showed nothing: then no place of the copy is trusted.</summary>
    /// <param name="claimedGears">From gear 1 on.</param>
    public void SynData(IReadOnlyList<int> placed, IReadOnlyList<int> owned, IReadOnlyList<bool> claimedGears, bool receivedGem)
    {
        if (placed.Count == 0 || owned.Count == 0)
            return;
        data = new()
        {
            receivedGem = receivedGem,
            rewardPropInfo = claimedGears.Index().ToDictionary(static gear => gear.Index + 1, static gear => gear.Item),
        };
        FixData();
        foreach (int id in owned.Concat(placed).Concat(data.decoration.Values))
            if (id != 0)
                UnlockDecoration(id);
        if (!placed.Contains(0) && !owned.Contains(0))
            foreach (int id in placed)
                data.SetDecoration(GetPointId(id), id);
        FixGem();
        Save();
    }

    /// <summary>Every point shows what it has for free.</summary>
    public void FixData() =>
        data.decoration = GarageFunc.Instance.GetAllPointData().ToDictionary(static point => point.Key, static point => point.Value.Free);

    public List<bool> GetSortRewardInfos() =>
        [
            .. Enumerable
                .Range(1, data.rewardPropInfo.Keys.DefaultIfEmpty().Max())
                .Select(gear => data.rewardPropInfo.GetValueOrDefault(gear)),
        ];
}
