namespace Zanth;

/// <summary>The one vehicle of the game's versions 1.0.0 and 1.0.1.</summary>
public sealed class TruckData
{
    public List<TruckStepData> truckStepDatas = [];
}

public sealed class TruckStepData
{
    public int stepIndex;
    public TruckStepType stepType;

    /// <summary>The first is what was chosen.</summary>
    public List<string> selectedOperate = [];
}
