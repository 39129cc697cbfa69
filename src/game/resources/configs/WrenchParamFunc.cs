namespace Zanth;

/// <summary>The factors on wrench costs and gains, by the player's group and the truck's number.</summary>
public sealed class WrenchParamFunc : OncePerRun<WrenchParamFunc>
{
    WrenchParamConfigData? mWrenchParamConfigData;
    WrenchParamData? mWrenchParamData;

    WrenchParamFunc() => RefreshConfigData();

    /// <summary>Selects the entry of the player's group. When no entry names the group, the previous entry stays.</summary>
    public void RefreshConfigData(WrenchParamConfigData? config = null)
    {
        mWrenchParamConfigData = config ?? ConfigFunc.instance.LoadConfig<WrenchParamConfigData>("WrenchParam");
        int group = GameStorageTool.LoadInt(DataKeyConst.USER_GROUP_INDEX, 0);
        mWrenchParamData =
            mWrenchParamConfigData?.data?.FirstOrDefault(entry => entry.Key != "" && entry.Value.userGroup.Contains(group)).Value
            ?? mWrenchParamData;
    }

    [Unused]
    public bool HaveMatchParamData() => mWrenchParamData != null;

    public float GetWrenchRefitUseRatio(int truckNum) => Ratio(truckNum, static entry => entry.refitCostRatio);

    public float GetWrenchCommonCostRatio(int truckNum) => Ratio(truckNum, static entry => entry.wrenchUseRatio);

    public float GetWrenchGainRatio(int truckNum, int wrenchCount) =>
        wrenchCount > mWrenchParamData?.wrenchLimit ? 1 : Ratio(truckNum, static entry => entry.wrenchGetRatio);

    /// <summary>Returns the ratio of the truck's range. A truck outside all ranges uses the last one.</summary>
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
