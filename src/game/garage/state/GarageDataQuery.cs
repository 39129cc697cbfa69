namespace Garage;

/// <summary>Read-only queries about the garage.</summary>
public sealed class GarageDataQuery : ICanGetModel
{
    /// <summary>The garage's bundles may be downloaded automatically this many levels before it unlocks.</summary>
    const int PrefetchLevels = 10;

    static readonly PerRun<GarageDataQuery> made = new(static () => new());
    public static GarageDataQuery InstanceZanth => made.Value;

    /// <summary>The bundles with the decorations that are not shipped with the game.</summary>
    public static IReadOnlyList<string> FetchedBundles { get; } = [AssetBundleRes.Garage2Ab, AssetBundleRes.Garage3Ab];

    GarageDataQuery() { }

    GarageModel Model => this.GetModel<GarageModel>();
    int Level => this.GetModel<GameModel>().GetLevelProgress() + 1;
    static GarageFunc Tables => GarageFunc.Instance;

    public bool IsGarageUnlock() => Level >= GlobalFunc.instance.GetGarageUnlockLevel();

    /// <summary>Whether the garage is open to the player, who has not furnished it yet.</summary>
    public bool IsNews() => IsWithinReach && Model.data.GetUnFreeUnLockedCnt() == 0;

    /// <summary>Whether the player has been shown round the garage, or has found out without that how to buy something there.</summary>
    public bool IsKnown => this.GetModel<GuideModel>().IsComplete(GuideConst.GUIDE_1007_4) || Model.data.GetUnFreeUnLockedCnt() > 0;

    /// <summary>Whether the player can enter the garage. Files that are missing come only from a server.</summary>
    bool IsWithinReach =>
        IsGarageUnlock() && (ServerDef_Zanth.HasServer || ResourceFunc.Instance.GetAssetBundleNeedUpdate(FetchedBundles).Count == 0);

    public bool CanAutoDownloadResource() => Level >= Math.Max(GlobalFunc.instance.GetGarageUnlockLevel() - PrefetchLevels, 2);

    // ---- points ----

    /// <summary>Whether the player has bought something at every point that must come before this one.</summary>
    public bool IsPointUnlocked(int pointId) =>
        Tables.GetPointData(pointId) is { } point && point.prePoint.All(before => Tables.GetPointData(before) is { } row && HasBought(row));

    bool HasBought(GaragePointData point) => point.Extras.Any(Model.data.IsDecoUnlocked);

    public bool CanShowHallRedDot() =>
        IsWithinReach && Tables.GetAllPointData().Any(point => IsPointNeedShowRedPoint(point.Key, point.Value));

    /// <summary>Whether the player can afford a first decoration at the point and has not seen its red dot yet.</summary>
    public bool IsPointNeedShowRedPoint(int pointId, GaragePointData? pointRow) =>
        pointRow is { active: true }
        && !Model.showedRedPoint.Contains(pointId)
        && IsPointUnlocked(pointId)
        && !HasBought(pointRow)
        && pointRow.Decoration.Values.Any(CanAfford);

    bool CanAfford(int decoId) => GetOfferedPrice(decoId) is { } price && GamePropQuery.instance.IsPropEnoughQuery(GamePropId.Gem, price);

    /// <summary>Whether the player has the gems for a decoration of the point that is still for sale.</summary>
    public bool CanAffordAt(int pointId) =>
        Tables.GetPointData(pointId) is { active: true } point && point.Decoration.Values.Any(CanAfford);

    /// <summary>Returns the point that the garage opens on: one with something affordable, and at best with nothing bought yet.</summary>
    public int GetFocusPointId() =>
        Tables
            .GetAllPointData()
            .Where(point => IsPointUnlocked(point.Key) && CanAffordAt(point.Key))
            .OrderBy(point => HasBought(point.Value))
            .Select(static point => point.Key)
            .FirstOrDefault(GarageDef.WALL_ID);

    /// <summary>Whether the camera cuts to the point behind a fade instead of flying there.</summary>
    public bool IsScreenDarkPoint(int pointId) => pointId is GarageDef.FLOOR_ID or GarageDef.BENCH_ID;

    // ---- prices and rewards ----

    public List<AwardPropInfo> GetTruckCompleteReward(int truckId) =>
        AwardPropInfo.ListOf(TruckFunc.Instance.GetTruckRegionDataFromExcel(truckId)?.boxReward);

    /// <summary>Whether the player owns every decoration. Nothing else costs gems.</summary>
    public bool IsGarageComplete() => Tables.GetAllPointData().Count > 0 && GetCanBuyDecoTotalPrice() == 0;

    public int GetDecoPrice(int decoId) => Tables.GetAllDecorationUpdateData()[decoId].decorationCoin;

    /// <summary>Returns a decoration's price, or null when it is owned or cannot be bought.</summary>
    public int? GetOfferedPrice(int decoId) =>
        Model.data.IsDecoUnlocked(decoId) || Tables.GetDecorationData(decoId).rewardUnlock || Tables.GetDecorationUpdateData(decoId) == null
            ? null
            : GetDecoPrice(decoId);

    /// <summary>Returns the total price of the decorations not owned yet, including those at locked points.</summary>
    public int GetCanBuyDecoTotalPrice() =>
        Tables
            .GetAllDecorationUpdateData()
            .Where(price =>
                Tables.GetPointData(GarageModel.GetPointId(price.Key)) is { active: true } && !Model.data.IsDecoUnlocked(price.Key)
            )
            .Sum(static price => price.Value.decorationCoin);
}
