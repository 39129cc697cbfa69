namespace Garage;

/// <summary>
/// Loads, repairs and saves the decorations that the player owns and has placed. The rules are in <see cref="GarageDataQuery"/>.
/// </summary>
public sealed class GarageModel : AbstractModel
{
    public const int GiftGems = 200;

    public GarageData data = new();

    /// <summary>The points whose bubble, and the points whose red dot, the player has seen.</summary>
    public HashSet<int> appearedPoint = [],
        showedRedPoint = [];

    /// <summary>The URLs of downloaded garage bundles. They are stored, and nothing changes them.</summary>
    public Dictionary<string, string> downloadedAssetUrlDic = [];

    public PlayerPrefsIntProperty rewardAdDailyTimes { get; } = new(DataKeyConst.GarageRewardAdDailyTimes, 0);
    public PlayerPrefsBooleanProperty diceNoMoreRemind { get; } = new(DataKeyConst.GarageDiceNoMoreRemind, false);

    protected override void OnInit() => Load();

    public void Load()
    {
        data = GameStorageTool.LoadJson(DataKeyConst.GarageData, new GarageData());
        foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
            if (data.decoration.TryAdd(pointId, point.Free))
                UnlockDecoration(point.Free);
        appearedPoint = GameStorageTool.LoadJson<HashSet<int>>(DataKeyConst.GarageAppearPoint, []);
        showedRedPoint = GameStorageTool.LoadJson<HashSet<int>>(DataKeyConst.GarageShowedRedPoint, []);
        downloadedAssetUrlDic = GameStorageTool.LoadJson<Dictionary<string, string>>(DataKeyConst.GarageModelDownloadedAssetUrlDic, []);
        FixGem();
    }

    public void Save()
    {
        GameStorageTool.SaveJson(DataKeyConst.GarageData, data);
        GameStorageTool.SaveJson(DataKeyConst.GarageModelDownloadedAssetUrlDic, downloadedAssetUrlDic);
    }

    public void SaveAppearPoint() => GameStorageTool.SaveJson(DataKeyConst.GarageAppearPoint, appearedPoint);

    public void SaveRedPoint() => GameStorageTool.SaveJson(DataKeyConst.GarageShowedRedPoint, showedRedPoint);

    public static int GetPointId(int decoId) => decoId / GarageDef.IdsOfPoint;

    /// <summary>Marks a decoration as owned. The caller must call <see cref="Save"/>.</summary>
    public void UnlockDecoration(int decorationId) => data.unlockDecoration[decorationId] = 0;

    public void AddRewardAdDailyTimes() => rewardAdDailyTimes.Value++;

    /// <summary>
    /// Cancels the gift for the garage's opening for a player who has bought a decoration, and so has been there before, or who has as many gems.
    /// </summary>
    public void FixGem()
    {
        if (data.receivedGem)
            return;
        data.receivedGem =
            data.unlockDecoration.Keys.Any(static id => id % GarageDef.IdsOfPoint > 0)
            || GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem) >= GiftGems;
        if (data.receivedGem)
            Save();
    }

    // ---- cloud save ----

    /// <summary>
    /// Replaces the garage with a cloud save. An id of 0 means that a point showed nothing; the save's placements are then ignored.
    /// </summary>
    /// <param name="claimedGears">Whether each gift was claimed, starting with gear 1.</param>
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
            {
                data.SetDecoration(GetPointId(id), id);
                // A large decoration covers further points, which offer it too.
                foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
                    if (point.Extras.Contains(id))
                        data.SetDecoration(pointId, id);
            }
        FixGem();
        Save();
    }

    /// <summary>Resets every point to its free decoration.</summary>
    public void FixData() =>
        data.decoration = GarageFunc.Instance.GetAllPointData().ToDictionary(static point => point.Key, static point => point.Value.Free);

    public List<bool> GetSortRewardInfos() =>
        [
            .. Enumerable
                .Range(1, data.rewardPropInfo.Keys.DefaultIfEmpty().Max())
                .Select(gear => data.rewardPropInfo.GetValueOrDefault(gear)),
        ];
}
