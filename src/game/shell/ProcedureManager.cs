namespace Zanth;

/// <summary>Where the player is.</summary>
public enum ProcedureState { AppEnter, Preload, GameEnter, TruckEnter, TruckOutsideEnter, RaceEnter, RestartLoad }

/// <summary>Leads through the places of the game, one at a time.</summary>
public sealed class ProcedureManager : MonoSingleton<ProcedureManager>
{
    readonly FSM<ProcedureState> FSM = new();

    public IState? CurrentState => FSM.CurrentState;

    protected override void OnCreate()
    {
        foreach (var place in Enum.GetValues<ProcedureState>()) FSM.AddState(place, new CustomState());
        FSM.StartState(ProcedureState.AppEnter);
    }

    protected override void OnUpdate() => FSM.Update();
}
