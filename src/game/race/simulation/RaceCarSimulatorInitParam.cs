namespace Race;

public enum TransmissionType
{
    /// <summary>The car shifts at the player's taps.</summary>
    Manual = 0,
    Automatic = 1,
}

public enum AutoShiftType
{
    /// <summary>The car shifts when the rpm reaches a threshold of its bot profile.</summary>
    Torque = 0,

    /// <summary>The car shifts at the moments of a recorded run.</summary>
    Time = 1,
}

public sealed class RaceCarSimulatorInitParam
{
    public float endDistance = RaceClock.StripMetres;
    public required CarSetting carSetting;
    public TransmissionType transmissionType;
    public AutoShiftType autoShiftType;

    /// <summary>The car replays this run, unless it has a bot profile.</summary>
    public RaceUserData? raceUserData;
    public RaceBotShiftUpSetting? botSetting;
    public Action<RevolutionState>? onPlayerShiftUp;
    public Action? onFinish;
    public bool log;
    public string racerName = "";
}
