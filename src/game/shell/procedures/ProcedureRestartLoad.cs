namespace Zanth;

/// <summary>The state in which everything is reloaded, after a change of account or a content update.</summary>
public sealed class ProcedureRestartLoad(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    /// <summary>Set when loading has finished, to leave this state.</summary>
    public bool IsDo;

    protected override void OnEnter()
    {
        base.OnEnter();
        BlockBanner();
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref IsDo))
            mFSM.ChangeState(this.GetModel<GameModel>().CheckCanRecoverGame() ? ProcedureState.GameEnter : ProcedureState.TruckEnter);
    }
}
