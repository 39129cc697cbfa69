namespace Zanth;

public enum TruckWrenchRatioType
{
    Refit,
    Gain,
    Common,
}

// Prices in wrenches. They grow with "truckCount", a vehicle's place in the player's career.
public sealed partial class TruckFunc
{
    const int FirstStepPrice = 5;

    public int GetRefitWrenchCost(int truckId, int stepIndex, int truckCount)
    {
        if (stepIndex == 1)
            return FirstStepPrice;
        int level = Region(truckId).stepCost[stepIndex - 1],
            price = GlobalFunc.instance.GetWrenchCostByLevel(level);
        return level == 0 ? price : Math.Max(5, GetRatioTruckWrenchCount(price, truckCount, 0, TruckWrenchRatioType.Refit));
    }

    /// <summary>For choosing anew what a finished step has fitted: its price in full tens.</summary>
    public int GetCoinRestoreByTruckIdAndBuildId(int truckId, int buildId, int truckCount) =>
        Math.Max(10, GetRefitWrenchCost(truckId, buildId, truckCount) / 10 * 10);

    /// <summary>Rounded up to full fives.</summary>
    public int GetRatioTruckWrenchCount(int baseCount, int truckCount, int curWrenchCount, TruckWrenchRatioType truckWrenchRatioType)
    {
        var ratios = WrenchParamFunc.instance;
        float ratio = truckWrenchRatioType switch
        {
            TruckWrenchRatioType.Refit => ratios.GetWrenchRefitUseRatio(truckCount),
            TruckWrenchRatioType.Gain => ratios.GetWrenchGainRatio(truckCount, curWrenchCount),
            _ => ratios.GetWrenchCommonCostRatio(truckCount),
        };
        return (int)MathF.Ceiling(ratio * baseCount / 5) * 5;
    }
}
