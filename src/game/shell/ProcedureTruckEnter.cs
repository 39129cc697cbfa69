namespace Zanth;

/// <summary>The player is in the truck hall.</summary>
public sealed class ProcedureTruckEnter(FSM<ProcedureState> fsm, ProcedureManager target) : AbstractState<ProcedureState, ProcedureManager>(fsm, target)
{
    public DealEntrance ToDealEntrance { get; private set; }
    public bool ToGame { get; private set; }

    /// <summary>The next update leaves for the game.</summary>
    public void RequestEnterGame(DealEntrance dealEntrance) => (ToDealEntrance, ToGame) = (dealEntrance, true);

    protected override void OnUpdate()
    {
        if (!ToGame) return;
        ToGame = false;
        mFSM.ChangeState(ProcedureState.GameEnter);
    }
}
