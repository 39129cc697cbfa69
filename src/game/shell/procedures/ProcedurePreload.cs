using Zanth.Common;

namespace Zanth;

/// <summary>The loading screen of the start. It leads to the table when a game lies there, otherwise to the truck.</summary>
public sealed class ProcedurePreload(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    /// <summary>Everything is loaded.</summary>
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
