namespace Zanth;

/// <summary>How far the amounts of wrenches differ for the player's group and for each range of trucks.</summary>
public sealed class WrenchParamFunc
{
    static readonly PerRun<WrenchParamFunc> made = new(static () => new());
    public static WrenchParamFunc instance => made.Value;

    WrenchParamConfigData? mWrenchParamConfigData;
    WrenchParamData? mWrenchParamData;

    WrenchParamFunc() => RefreshConfigData();

    /// <summary>A group that no entry names keeps the entry that it had.</summary>
    public void RefreshConfigData(WrenchParamConfigData? config = null)
    {
        mWrenchParamConfigData = config ?? ConfigFunc.instance.LoadConfig<WrenchParamConfigData>("WrenchParam");
        int group = GameStorageTool.LoadInt(DataKeyConst.USER_GROUP_INDEX, 0);
        mWrenchParamData =
            mWrenchParamConfigData?.data?.FirstOrDefault(entry => entry.Key != "" && entry.Value.userGroup.Contains(group)).Value
            ?? mWrenchParamData;
    }

    public bool HaveMatchParamData() => mWrenchParamData != null;

    public float GetWrenchRefitUseRatio(int truckNum) => Ratio(truckNum, static entry => entry.refitCostRatio);

    public float GetWrenchCommonCostRatio(int truckNum) => Ratio(truckNum, static entry => entry.wrenchUseRatio);

    public float GetWrenchGainRatio(int truckNum, int wrenchCount) =>
        wrenchCount > mWrenchParamData?.wrenchLimit ? 1 : Ratio(truckNum, static entry => entry.wrenchGetRatio);

    /// <summary>Trucks outside all ranges count to the last one.</summary>
    float Ratio(int truckNum, Func<WrenchParamData, List<int>> ratios)
    {
        if (mWrenchParamData is not { truckIdArea.Count: > 0 } entry)
            return 1;
        int range = entry.truckIdArea.FindIndex(area =>
            area.Split('_') is var ends && int.Parse(ends[0]) <= truckNum && truckNum <= int.Parse(ends[^1])
        );
        return ratios(entry)[range < 0 ? entry.truckIdArea.Count - 1 : range] / 1000f;
    }
}
