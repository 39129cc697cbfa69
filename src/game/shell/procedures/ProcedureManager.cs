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

/// <summary>Runs the game's top-level state machine. Features request a transition by setting a flag on the current state.</summary>
public sealed class ProcedureManager : MonoSingleton<ProcedureManager>
{
    readonly FSM<ProcedureState> FSM = new();

    public IState? CurrentState => FSM.CurrentState;

    protected override void OnCreate()
    {
        FSM.AddState(ProcedureState.AppEnter, new ProcedureAppEnter(FSM, this));
        FSM.AddState(ProcedureState.Preload, new ProcedurePreload(FSM, this));
        FSM.AddState(ProcedureState.GameEnter, new ProcedureGameEnter(FSM, this));
        FSM.AddState(ProcedureState.TruckEnter, new ProcedureTruckEnter(FSM, this));
        FSM.AddState(ProcedureState.TruckOutsideEnter, new ProcedureTruckOutsideEnter(FSM, this));
        FSM.AddState(ProcedureState.RaceEnter, new ProcedureRaceEnter(FSM, this));
        FSM.AddState(ProcedureState.RestartLoad, new ProcedureRestartLoad(FSM, this));
        FSM.OnStateChanged((from, to) => Log.Info($"ProcedureManager: {from} -> {to}"));
        FSM.StartState(ProcedureState.AppEnter);
    }

    protected override void OnUpdate() => FSM.Update();
}
