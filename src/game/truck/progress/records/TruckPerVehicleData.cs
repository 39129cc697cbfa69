namespace Zanth;

/// <summary>A vehicle that the player has begun.</summary>
public sealed class TruckPerVehicleData
{
    public int truckId;
    public bool needExpandViewArea;

    /// <summary>It has yet to drive into the hall.</summary>
    public bool needEnterTruck = true;

    /// <summary>By their ids, in the order in which they were done: later coats of paint lie on earlier ones.</summary>
    public OrderedDictionary<int, TruckPerStepData> truckPerStepDatasDic = [];

    /// <summary>"2024.3.7"; null until it is finished.</summary>
    public string? completeTime;
}

/// <summary>A step that is paid for.</summary>
public sealed class TruckPerStepData
{
    public int truckId,
        buildId,
        selectIndex;

    /// <summary>What that option was called, in case its place changes, and the part that gave way to it.</summary>
    public string chooseId = "",
        operationId = "";

    /// <summary>From a slider: 0 to 1000.</summary>
    public int customValue;
    public bool isFinished = true;

    /// <summary>The list has ticked it off.</summary>
    public bool isUiAnimFinished;
}
