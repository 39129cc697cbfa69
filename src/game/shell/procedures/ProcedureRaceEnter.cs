using Zanth.Scene;

namespace Zanth;

/// <summary>The state in which the player is in a race.</summary>
public sealed class ProcedureRaceEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    public bool ToTruck,
        ToRestartLoad;

    protected override void OnEnter()
    {
        base.OnEnter();
        SceneComponent.Instance.RemoveCurSceneUIForms();
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref ToTruck))
        {
            mFSM.ChangeState(ProcedureState.TruckEnter);
            if (mFSM.CurrentState is ProcedureTruckEnter hall)
                hall.FromRace = true;
        }
        if (ConsumeFlag(ref ToRestartLoad))
            mFSM.ChangeState(ProcedureState.RestartLoad);
    }
}
