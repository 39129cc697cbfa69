namespace Zanth;

/// <summary>One place of the game. It is made once and entered many times.</summary>
public abstract class Procedure(FSM<ProcedureState> fsm, ProcedureManager target)
    : AbstractState<ProcedureState, ProcedureManager>(fsm, target),
        ICanGetModel,
        ICanSendEvent
{
    int visit;

    protected override void OnEnter() => visit++;

    protected override void OnExit() => visit++;

    /// <summary>Late news of an earlier visit would disturb the next place: it is dropped.</summary>
    protected Action InThisVisit(Action act)
    {
        int now = visit;
        return () =>
        {
            if (visit == now)
                act();
        };
    }

    protected void After(float seconds, Action act)
    {
        var now = InThisVisit(act);
        TimerManager.InstanceZanth.SetTimeout(_ => now(), this, (int)MathF.Round(seconds * 1000));
    }

    /// <summary>A raised flag counts once.</summary>
    protected static bool ConsumeFlag(ref bool flag)
    {
        bool raised = flag;
        flag = false;
        return raised;
    }
}
