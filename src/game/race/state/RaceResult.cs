namespace Race;

/// <summary>The outcome of one car's run, and all that is needed to replay it.</summary>
public sealed class RaceResult
{
    /// <summary>The lists start with room for this many gears, so that they do not grow during a race.</summary>
    const int UsualGears = 8;

    /// <summary>The record does not change once this is set.</summary>
    public bool finished;

    /// <summary>The car has reached 60 km/h.</summary>
    public bool time66KmhRecord;
    public bool time100KmhRecord;
    public RaceRecord record = new();

    /// <summary>The player's taps, in milliseconds from the launch. A car that shifts automatically has none.</summary>
    public List<int> shiftTiming = new(UsualGears);

    /// <summary>The upload has a field for this list, which stays empty.</summary>
    public List<long> shiftTimeStamp = [];

    /// <summary>The <see cref="RevolutionState"/> of the launch, then that of every shift.</summary>
    public List<int> shiftStates = new(UsualGears);
    public float prepareRpm;
}

/// <summary>The figures of a run, or the best ones of a season. 0 means that there is no value yet.</summary>
public sealed class RaceRecord
{
    /// <summary>The speed at the finish line, in km/h.</summary>
    public float trapSpeed;

    /// <summary>The seconds from the launch to the finish line, to 60 km/h and to 100 km/h.</summary>
    public float time,
        time60Kmh,
        time100Kmh;
}
