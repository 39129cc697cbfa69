/*
 * Closes the roller door, swaps in the display scene behind it and opens the door again, each step
 * being started by the callback of the one before. GoTo accepts only the way back to the hall,
 * which the next OnUpdate carries out.
 */
namespace Zanth;

/// <summary>The state in which the finished truck drives out.</summary>
public sealed class ProcedureTruckOutsideEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    const float CurtainRestSeconds = .4f;

    public bool ToTruck;

    public override void GoTo(ProcedureState next, DealEntrance entrance) => ToTruck |= next == ProcedureState.TruckEnter;

    protected override void OnEnter()
    {
        base.OnEnter();
        UIRoot.Instance.RollerDoor.Close(InThisVisit(ChangeScene));
    }

    void ChangeScene()
    {
        SceneComponent.Instance.RemoveCurSceneUIForms();
        SceneComponent.Instance.SwitchSceneAsync(SceneRes.TruckDisplay, InThisVisit(DelayInitOutside));
    }

    void DelayInitOutside()
    {
        GameQuality.InstanceZanth.Set3DRender();
        // Keeps the door down for another 0.4 seconds after the scene has arrived.
        After(CurtainRestSeconds, () => UIRoot.Instance.RollerDoor.Open());
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref ToTruck))
            mFSM.ChangeState(ProcedureState.TruckEnter);
    }
}
