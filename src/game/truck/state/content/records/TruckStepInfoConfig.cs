namespace Zanth;

/// <summary>The names of a vehicle's steps.</summary>
public sealed class TruckStepInfoConfig : ConfigWithVersion
{
    public Dictionary<int, TruckStepInfoData> data = [];
}

public sealed class TruckStepInfoData
{
    public int buildid;

    /// <summary>The text keys of the step's full and short name.</summary>
    public string name = "",
        shortName = "";
    public int tokenCount;
}
