namespace Zanth;

/// <summary>The states of the game's top-level state machine.</summary>
public enum ProcedureState
{
    AppEnter,
    Preload,
    GameEnter,
    TruckEnter,
    TruckOutsideEnter,
    RaceEnter,
    RestartLoad,
}
