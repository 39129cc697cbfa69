using Sdk.Ad;

namespace Zanth;

/// <summary>Everything is read again, for another player or after newer content has come.</summary>
public sealed class ProcedureRestartLoad(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    /// <summary>Everything is loaded.</summary>
    public bool IsDo;

    protected override void OnEnter()
    {
        base.OnEnter();
        AdSdk_Zanth.Instance.ChangeBlockBannerAdCount_Zanth(1, false);
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref IsDo))
            mFSM.ChangeState(this.GetModel<GameModel>().CheckCanRecoverGame() ? ProcedureState.GameEnter : ProcedureState.TruckEnter);
    }

    protected override void OnExit()
    {
        base.OnExit();
        AdSdk_Zanth.Instance.ChangeBlockBannerAdCount_Zanth(-1, false);
    }
}
