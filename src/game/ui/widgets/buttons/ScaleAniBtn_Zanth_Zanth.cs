namespace Zanth.Game.UI;

/// <summary>
/// The standard button. It sinks while pressed, or shrinks if it has no pressed picture. It ignores double taps, detects long presses and
/// reports its clicks. It raises clicks even when it is not interactable, because some panels answer them with a hint.
/// </summary>
public class ScaleAniBtn_Zanth_Zanth : Control, IPointerClick
{
    public const float ClickTimeInterval_Zanth = .3f;
    const float ScaleSeconds = .1f;

    public bool clickSound = true;
    public string eventName_Zanth = "";
    public bool HasClickCD_Zanth = true;
    public bool scaleAnim_Zanth = true;
    public Vector3 clickDownScale_Zanth = new(.95f),
        normalScale_Zanth = Vector3.One;
    public bool UnSupportLongTouch_Zanth = true;
    public float durationThreshold_Zanth = 1;
    public bool OtherTouchEventSupport_Zanth;

    public readonly Signal onLongTouch_Zanth = new(),
        onStartTouch_Zanth = new(),
        onEndTouch_Zanth = new(),
        onExitTouch_Zanth = new(),
        onClick_Zanth = new();

    readonly List<Action> registeredActions = [];
    bool Scales => scaleAnim_Zanth && PressedSprite == null;
    Tween? scaling; // The tween is null while the button is at rest.
    bool isPointerDown_Zanth,
        longPressTriggered_Zanth;
    float timePressStarted_Zanth;

    /// <summary>The earliest time of the next click. It is a timestamp, so the cooldown also passes while the button is inactive.</summary>
    float nextClickTime;

    public void AddOnClickListener(Action? callback)
    {
        if (callback == null)
            return;
        onClick_Zanth.Add(callback);
        registeredActions.Add(callback);
    }

    public void RemoveOnClickListener(Action? callback)
    {
        if (callback == null)
            return;
        onClick_Zanth.Remove(callback);
        registeredActions.Remove(callback);
    }

    /// <summary>Removes the click listeners added in code. Those bound in the template stay.</summary>
    public void RemoveAllOnClickListener()
    {
        onClick_Zanth.Clear();
        registeredActions.Clear();
    }

    [Unused]
    public List<string> GetRegisteredActionNames() => [.. registeredActions.Select(static a => a.Method.Name)];

    // ---- touch ----

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (Scales)
            ScaleTo(clickDownScale_Zanth);
        timePressStarted_Zanth = Engine.Clock.Time;
        isPointerDown_Zanth = true;
        longPressTriggered_Zanth = false;
        onStartTouch_Zanth.Raise();
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (Scales)
            ScaleTo(normalScale_Zanth).OnComplete(EndScaling);
        isPointerDown_Zanth = false;
        onEndTouch_Zanth.Raise();
    }

    public override void OnPointerExit(PointerEvent e)
    {
        base.OnPointerExit(e);
        if (isPointerDown_Zanth)
            onExitTouch_Zanth.Raise();
        isPointerDown_Zanth = false;
    }

    Tween ScaleTo(Vector3 scale)
    {
        scaling?.Kill();
        Object.Get<Graphic>()?.HitScale = normalScale_Zanth.X;
        return scaling = Transform.ScaleTo(scale, ScaleSeconds).Unscaled();
    }

    void EndScaling()
    {
        scaling = null;
        Object.Get<Graphic>()?.HitScale = null;
    }

    /// <summary>Resets the pressed state, since a button that is disabled while pressed gets no pointer-up event.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        isPointerDown_Zanth = false;
        if (scaling == null)
            return;
        scaling.Kill();
        EndScaling();
        Transform.LocalScale = normalScale_Zanth;
    }

    protected override void OnUpdate()
    {
        if (
            isPointerDown_Zanth
            && !longPressTriggered_Zanth
            && !UnSupportLongTouch_Zanth
            && Engine.Clock.Time - timePressStarted_Zanth > durationThreshold_Zanth
        )
        {
            longPressTriggered_Zanth = true;
            onLongTouch_Zanth.Raise();
        }
    }

    // ---- click ----

    public void OnPointerClick(PointerEvent e)
    {
        if (longPressTriggered_Zanth || Engine.Clock.UnscaledTime < nextClickTime || Engine.Input.TouchCount > 1)
            return;
        if (HasClickCD_Zanth)
            nextClickTime = Engine.Clock.UnscaledTime + ClickTimeInterval_Zanth;
        if (Transform.Parent is { } parent)
            Platform.Instance?.OnUserOperationReportEvent(
                ReportEvent.CommonBtnClick,
                ReportKey.name,
                $"{parent.Name}/{Name}: {ListenerNames()}"
            );
        onClick_Zanth.Raise();
        if (clickSound)
            AudioKit.PlaySound(AudioRes.BTN_CLICK);
    }

    string ListenerNames()
    {
        var bound = onClick_Zanth
            .Bound.Where(static call => call.Target.IsAlive())
            .Select(static call => $"{call.Target.GetType().Name}.{call.Method}");
        var added = registeredActions.Select(static a => $"{a.Method.DeclaringType?.FullName}.{a.Method.Name}");
        return string.Join(',', bound.Concat(added));
    }
}
