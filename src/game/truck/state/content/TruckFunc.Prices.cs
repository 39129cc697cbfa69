namespace Zanth;

public enum TruckWrenchRatioType
{
    Refit,
    Gain,
    Common,
}

// This part computes prices in wrenches. They grow with "truckCount", the vehicle's position in the player's career.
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

    [Unused]
    public int GetCoinRequireByTruckIdAndBuildId(int truckId, int buildId, int truckCount) =>
        GetRefitWrenchCost(truckId, buildId, truckCount);

    /// <param name="truckIndex">A vehicle id, or -1 for the player's current vehicle.</param>
    [Unused]
    public int GetCoinRequireByBuildId(int buildId, int truckCount, int truckIndex = -1) =>
        GetRefitWrenchCost(ConvertTruckIndex(truckIndex), buildId, truckCount);

    /// <summary>Returns the wrenches that the names file of a vehicle gives for all its steps.</summary>
    [Unused]
    public int GetTotalNeedWrenchByTruckId(int truckId) => GetTruckAllStepInfoData(truckId).Values.Sum(static step => step.tokenCount);

    /// <summary>Returns the three numbers by which a group of steps adapts its prices, or zeros.</summary>
    [Unused]
    public (int, int, int) GetTruckStepCostAdaptValue(int truckId, int groupIndex) =>
        Region(truckId).stepCostAdapt.ElementAtOrDefault(groupIndex) is [var first, var second, var third, ..]
            ? (first, second, third)
            : default;

    /// <summary>Returns the price of changing a finished step's option: the step's price rounded down to tens, and at least 10.</summary>
    public int GetCoinRestoreByTruckIdAndBuildId(int truckId, int buildId, int truckCount) =>
        Math.Max(10, GetRefitWrenchCost(truckId, buildId, truckCount) / 10 * 10);

    /// <summary>Scales an amount of wrenches by the configured ratio and rounds it up to a multiple of five.</summary>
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
