using Zanth;
using Zanth.Common;

namespace Garage;

/// <summary>Questions about the garage.</summary>
public sealed class GarageDataQuery
{
    static readonly PerRun<GarageDataQuery> made = new(static () => new());
    public static GarageDataQuery InstanceZanth => made.Value;

    GarageDataQuery() { }

    public List<AwardPropInfo> GetTruckCompleteReward(int truckId) =>
        TruckFunc.Instance.GetTruckRegionDataFromExcel(truckId)?.boxReward.ConvertAll(static line => new AwardPropInfo((GamePropId)line[0], line[1])) ?? [];

    public bool IsGarageUnlock() => false;

    /// <summary>While nothing can be bought yet, players save for it.</summary>
    public int GetCanBuyDecoTotalPrice() => GlobalFunc.instance.GetMaxGemCount();
}
