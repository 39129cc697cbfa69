namespace Zanth;

/// <summary>The state of the startup loading screen. It leads to the table when a game can be resumed, otherwise to the hall.</summary>
public sealed class ProcedurePreload(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    /// <summary>Set when loading has finished, to leave this state.</summary>
    public bool IsDo;

    protected override void OnEnter()
    {
        base.OnEnter();
        var loading =
            Engine.Objects.FindFirst<LoadingScene>() ?? throw new InvalidOperationException("The first scene has no LoadingScene");
        loading.AddEvent();
        loading.StartLoad();
    }

    protected override void OnUpdate()
    {
        if (IsDo)
            mFSM.ChangeState(this.GetModel<GameModel>().CheckCanRecoverGame() ? ProcedureState.GameEnter : ProcedureState.TruckEnter);
    }
}
