namespace Zanth;

/// <summary>The saved progress of a vehicle that the player has started.</summary>
public sealed class TruckPerVehicleData
{
    public int truckId;
    public bool needExpandViewArea;

    /// <summary>Whether the vehicle has yet to drive into the hall.</summary>
    public bool needEnterTruck = true;

    /// <summary>The finished steps by id. Their order matters, because later coats of paint cover earlier ones.</summary>
    public OrderedDictionary<int, TruckPerStepData> truckPerStepDatasDic = [];

    /// <summary>The date of completion, such as "2024.3.7", or null while the vehicle is unfinished.</summary>
    public string? completeTime;
}

/// <summary>A step that is paid for.</summary>
public sealed class TruckPerStepData
{
    public int truckId,
        buildId,
        selectIndex;

    /// <summary>The id of the chosen option, kept in case its index changes, and the id of the part that it replaced.</summary>
    public string chooseId = "",
        operationId = "";

    /// <summary>The slider value of a height step, from 0 to 1000.</summary>
    public int customValue;

    /// <summary>It is true for every stored record.</summary>
    public bool isFinished = true;

    /// <summary>Whether the refit list has played the step's completion animation.</summary>
    public bool isUiAnimFinished;
}
