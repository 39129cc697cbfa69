namespace Zanth;

/// <summary>The player is at the card table.</summary>
public sealed class ProcedureGameEnter(FSM<ProcedureState> fsm, ProcedureManager target) : AbstractState<ProcedureState, ProcedureManager>(fsm, target)
{
    public KlondikeLogicalController? klondikeLogicalController;
}
