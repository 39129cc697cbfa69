namespace Zanth;

public sealed partial class TruckDataQuery
{
    // ---- prices ----

    internal static string ShownPriceKey(int truckId, int stepId) => $"_GetTruckStepCostWrench_{truckId}_{stepId}";

    /// <param name="forShow">The player gets to see it: from now on it holds, whatever becomes of the tables.</param>
    public int GetTruckStepCostWrench(int truckId, int stepId, bool forShow = false)
    {
        string key = ShownPriceKey(truckId, stepId);
        if (GameStorageTool.LoadInt(key, -1) is >= 0 and var shown)
            return shown;
        int price = Content.GetRefitWrenchCost(truckId, stepId, GetTruckRefitSequence(truckId));
        if (forShow && !IsTruckStepAdd(truckId, stepId))
            GameStorageTool.SaveInt(key, price);
        return price;
    }

    public bool IsCurStepCanRefitQuery(int stepIndex) =>
        GamePropQuery.instance.Wrenches >= GetTruckStepCostWrench(GetCurTruckId(), stepIndex);

    /// <summary>Steps on offer, each of which the wrenches would pay for.</summary>
    public int GetCurCanRefitCount() =>
        GetCurRefitGroup(isIgnoreUIAnim: true).Count(step => !CheckCurStepIndexIsComplete(step) && IsCurStepCanRefitQuery(step));

    /// <summary>For choosing one step anew.</summary>
    public int GetTruckStepRestoreWrench(int truckId, int stepId) =>
        Content.GetCoinRestoreByTruckIdAndBuildId(truckId, stepId, GetTruckRefitSequence(truckId));

    /// <summary>An everyday amount as it is for a player with so many vehicles.</summary>
    public int GetCurCommonCostRatioWrenchCount(int baseCount, TruckWrenchRatioType truckWrenchRatioType = TruckWrenchRatioType.Common) =>
        Content.GetRatioTruckWrenchCount(baseCount, GetUnlockTruckCount(), GamePropQuery.instance.Wrenches, truckWrenchRatioType);

    // ---- what a won deal pays ----

    public int GetCurCompleteLevelGetWrenchCount() => Multiplied(GlobalFunc.instance.GetWinWrench());

    /// <summary>The same after an advert.</summary>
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
