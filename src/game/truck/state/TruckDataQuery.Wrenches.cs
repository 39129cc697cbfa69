namespace Zanth;

public sealed partial class TruckDataQuery
{
    // ---- prices ----

    internal static string ShownPriceKey(int truckId, int stepId) => $"_GetTruckStepCostWrench_{truckId}_{stepId}";

    /// <param name="forShow">Whether the player sees the price. A shown price is saved and then survives config changes.</param>
    public int GetTruckStepCostWrench(int truckId, int stepId, bool forShow = false)
    {
        string key = ShownPriceKey(truckId, stepId);
        if (GameStorageTool.LoadInt(key, -1, min: -1, max: ConfigRules.MostOfAProp) is >= 0 and var shown)
            return shown;
        int price = Content.GetRefitWrenchCost(truckId, stepId, GetTruckRefitSequence(truckId));
        if (forShow && !IsTruckStepAdd(truckId, stepId))
            GameStorageTool.SaveInt(key, price);
        return price;
    }

    public bool IsCurStepCanRefitQuery(int stepIndex) =>
        GamePropQuery.instance.Wrenches >= GetTruckStepCostWrench(GetCurTruckId(), stepIndex);

    /// <summary>Counts the steps on offer that the player could afford individually.</summary>
    public int GetCurCanRefitCount() =>
        GetCurRefitGroup(isIgnoreUIAnim: true).Count(step => !CheckCurStepIndexIsComplete(step) && IsCurStepCanRefitQuery(step));

    /// <summary>Returns the price of changing a finished step's option.</summary>
    public int GetTruckStepRestoreWrench(int truckId, int stepId) =>
        Content.GetCoinRestoreByTruckIdAndBuildId(truckId, stepId, GetTruckRefitSequence(truckId));

    /// <summary>Scales a base amount of wrenches to the number of vehicles that the player has started.</summary>
    public int GetCurCommonCostRatioWrenchCount(int baseCount, TruckWrenchRatioType truckWrenchRatioType = TruckWrenchRatioType.Common) =>
        Content.GetRatioTruckWrenchCount(baseCount, GetUnlockTruckCount(), GamePropQuery.instance.Wrenches, truckWrenchRatioType);

    [Unused]
    public bool IsCurStepCanRestoreQuery(int truckId, int stepIndex) =>
        GamePropQuery.instance.Wrenches >= GetTruckStepRestoreWrench(truckId, stepIndex);

    // ---- what a won deal pays ----

    public int GetCurCompleteLevelGetWrenchCount() => Multiplied(GlobalFunc.instance.GetWinWrench());

    /// <summary>Returns the wrenches for a won deal when the player watches an advert.</summary>
    public int GetCurCompleteLevelRewardAdGetWrenchCount()
    {
        int win = GlobalFunc.instance.GetWinWrench();
        return win == 0
            ? 0
            : Multiplied(GetCurCommonCostRatioWrenchCount(win, TruckWrenchRatioType.Gain) * (GlobalFunc.instance.GetWinRvWrench() / win));
    }

    int Multiplied(int wrenches) =>
        this.GetModel<GameModel>().WrenchRewardMulti.Value is > 0 and var multi ? (int)MathF.Floor(multi * wrenches) : wrenches;
}
