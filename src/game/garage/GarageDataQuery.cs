using Zanth;
using Zanth.Common;

namespace Garage;

/// <summary>Questions about the garage.</summary>
public sealed class GarageDataQuery : ICanGetModel
{
    /// <summary>So many levels before it opens, its bundles may be fetched unasked.</summary>
    const int FetchedAhead = 10;

    static readonly PerRun<GarageDataQuery> made = new(static () => new());
    public static GarageDataQuery InstanceZanth => made.Value;

    GarageDataQuery() { }

    GarageModel Model => this.GetModel<GarageModel>();
    int Level => this.GetModel<GameModel>().GetLevelProgress() + 1;
    static GarageFunc Tables => GarageFunc.Instance;

    public bool IsGarageUnlock() => Level >= GlobalFunc.instance.GetGarageUnlockLevel();

    public bool CanAutoDownloadResource() => Level >= Math.Max(GlobalFunc.instance.GetGarageUnlockLevel() - FetchedAhead, 2);

    // ---- points ----

    /// <summary>Something has been bought at each point that comes before it.</summary>
    public bool IsPointUnlocked(int pointId) =>
        Tables.GetPointData(pointId) is { } point && point.prePoint.All(before => Tables.GetPointData(before) is { } row && HasBought(row));

    bool HasBought(GaragePointData point) => point.Extras.Any(Model.data.IsDecoUnlocked);

    public bool CanShowHallRedDot() =>
        IsGarageUnlock() && Tables.GetAllPointData().Any(point => IsPointNeedShowRedPoint(point.Key, point.Value));

    /// <summary>The player could buy a first thing there, and has not been told yet.</summary>
    public bool IsPointNeedShowRedPoint(int pointId, GaragePointData? pointRow) =>
        pointRow is { active: true }
        && !Model.showedRedPoint.Contains(pointId)
        && IsPointUnlocked(pointId)
        && !HasBought(pointRow)
        && pointRow.Decoration.Values.Any(CanAfford);

    bool CanAfford(int decoId) =>
        !Model.data.IsDecoUnlocked(decoId)
        && Tables.GetDecorationUpdateData(decoId) is { } price
        && GamePropQuery.instance.IsPropEnoughQuery(GamePropId.Gem, price.decorationCoin);

    /// <summary>The camera gets there behind a fade, and not by a flight.</summary>
    public bool IsScreenDarkPoint(int pointId) => pointId is GarageDef.FLOOR_ID or GarageDef.BENCH_ID;

    // ---- prices and rewards ----

    public List<AwardPropInfo> GetTruckCompleteReward(int truckId) =>
        TruckFunc
            .Instance.GetTruckRegionDataFromExcel(truckId)
            ?.boxReward.ConvertAll(static line => new AwardPropInfo((GamePropId)line[0], line[1]))
        ?? [];

    public int GetDecoPrice(int decoId) => Tables.GetAllDecorationUpdateData()[decoId].decorationCoin;

    /// <summary>Points that are still locked count too.</summary>
    public int GetCanBuyDecoTotalPrice() =>
        Tables
            .GetAllDecorationUpdateData()
            .Where(price =>
                Tables.GetPointData(GarageModel.GetPointId(price.Key)) is { active: true } && !Model.data.IsDecoUnlocked(price.Key)
            )
            .Sum(static price => price.Value.decorationCoin);
}
