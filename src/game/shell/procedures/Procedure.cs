namespace Zanth;

/// <summary>
/// One state of the game's top-level state machine, such as the hall or the table. It is created once and entered many times.
/// </summary>
public abstract class Procedure(FSM<ProcedureState> fsm, ProcedureManager target)
    : AbstractState<ProcedureState, ProcedureManager>(fsm, target),
        PlayerPlace.IPlace,
        ICanGetModel,
        ICanSendEvent
{
    BannerBlock? bannerBlock;
    int visit;

    public virtual bool IsLeavingForGame => false;

    public virtual void GoTo(ProcedureState next, DealEntrance entrance) { }

    protected override void OnEnter() => visit++;

    protected override void OnExit()
    {
        visit++;
        bannerBlock?.Release();
    }

    /// <summary>Keeps the banner advert off the screen until this state is left.</summary>
    protected void BlockBanner() => bannerBlock = new();

    /// <summary>
    /// Wraps a callback so that it is dropped once this state has been left, since a late call would disturb the next state.
    /// </summary>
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

    /// <summary>Returns the flag's value and clears it, so that a request is handled once.</summary>
    protected static bool ConsumeFlag(ref bool flag)
    {
        bool raised = flag;
        flag = false;
        return raised;
    }
}
