/*
 * Registers one object per ProcedureState on the machine that PlayerPlace holds, starts it at
 * AppEnter and drives it with each update. A request made through PlayerPlace.GoTo therefore lands
 * on the state object that is current here.
 */
namespace Zanth;

/// <summary>Runs the game's top-level state machine. Features ask <see cref="PlayerPlace"/> for a transition.</summary>
public sealed class ProcedureManager : MonoSingleton<ProcedureManager>
{
    readonly FSM<ProcedureState> FSM = PlayerPlace.Machine;

    public IState? CurrentState => FSM.CurrentState;

    protected override void OnCreate()
    {
        // Each state object is created once and reused when its state is entered again, so its
        // fields keep their values between visits.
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
