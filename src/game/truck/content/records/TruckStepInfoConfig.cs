using Zanth.Common;

namespace Zanth;

/// <summary>What the steps of a vehicle are called.</summary>
public sealed class TruckStepInfoConfig : ConfigWithVersion
{
    public Dictionary<int, TruckStepInfoData> data = [];
}

public sealed class TruckStepInfoData
{
    public int buildid;

    /// <summary>Text keys.</summary>
    public string name = "",
        shortName = "";
    public int tokenCount;
}
