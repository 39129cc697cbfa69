namespace Zanth;

/// <summary>The save format of the single vehicle in versions 1.0.0 and 1.0.1.</summary>
public sealed class TruckData
{
    public List<TruckStepData> truckStepDatas = [];
}

public sealed class TruckStepData
{
    public int stepIndex;
    public TruckStepType stepType;

    /// <summary>The first entry is the chosen option.</summary>
    public List<string> selectedOperate = [];
}
