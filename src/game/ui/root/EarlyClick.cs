namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Remembers clicks on controls that are in sight below the mask, and clicks them in their order when the block ends, because the player cannot
/// see that the screen is blocked. A key that presses a control counts, too.
/// </summary>
public sealed class EarlyClick : Component, IPointerDown, IPointerUp
{
    public HitArea mask = null!;

    /// <summary>The controls, the place in each that was clicked, and for a drag also where on the screen it has ended.</summary>
    readonly Queue<(SceneObject Target, Vector2 Part, Vector2? End)> clicked = new();
    PointerEvent? pointer;
    SceneObject? pressed;
    Vector2 pressedPart;

    /// <summary>
    /// A key that has been pressed, and the panel that it was meant for. Enter may press something else there when the block ends, such as the
    /// next step.
    /// </summary>
    (KeyPress Key, UIPanel? Panel)? early;

    /// <summary>
    /// Whether Tab or an arrow has been pressed, which chooses nothing yet. Enter is then meant for what it would have chosen, and not for the button
    /// that has Enter.
    /// </summary>
    bool isChoosing;

    public bool IsClicked => clicked.Count > 0 || early != null;

    protected override void OnEnable()
    {
        Engine.Input.Back += Forget;
        Engine.Input.KeyDown += OnKey;
    }

    protected override void OnDisable()
    {
        Engine.Input.Back -= Forget;
        Engine.Input.KeyDown -= OnKey;
    }

    void OnKey(KeyPress key)
    {
        if (!UIRoot.Instance.TakesClicks || key.IsRepeated || key.Key == Key.Escape)
            return;
        if (Engine.Input.ClickedBy(key) != null)
            return; // What lies above the mask, such as an advert, takes the key at once.
        mask.TakesHits = false;
        var target = Engine.Input.ClickedBy(key);
        mask.TakesHits = true;
        if (target == null)
            isChoosing |= key.Key == Key.Tab || key.Direction != default;
        else if (isChoosing)
            return;
        else if (KeepsEachPress(target))
        {
            clicked.Enqueue((target, new(.5f), null));
            Engine.Input.TakeQuickKeys(); // The block may end before the next press, which counts as well.
        }
        else if (target != Latest && !Engine.Input.IsQuickRepeat(key)) // Its second press is meant for what the first one has pressed.
            early = (key, PanelOf(target));
    }

    /// <summary>What was clicked last, also if that still waits.</summary>
    SceneObject? Latest => clicked.Count > 0 ? clicked.Last().Target : Engine.Input.LastClicked;

    static bool KeepsEachPress(SceneObject? target) => target?.Get<UIEventListener>() is { keepsEachPress: true };

    static UIPanel? PanelOf(SceneObject target) => target.GetInParents<UIPanel>();

    public void OnPointerDown(PointerEvent e)
    {
        mask.TakesHits = false;
        pressed = UIRoot.Instance.TakesClicks && !e.IsDoubleClick ? Input.ClickedBy(Engine.Input.Hits.At(e.Position, out _)) : null;
        mask.TakesHits = true;
        if (pressed == Latest && !KeepsEachPress(pressed))
            pressed = null; // Who presses the same again is impatient, and the button may have another meaning when the block ends.
        if (pressed != null)
        {
            var area = ScreenPlace.RectOf(pressed);
            pressedPart = (e.Position - area.Min) / area.Size;
        }
        pointer = e;
    }

    public void OnPointerUp(PointerEvent e)
    {
        // Who has moved the pointer while it was down wants to drag something, or has changed his mind.
        if (pressed != null && !e.IsCancelled && (e.IsAtPress || pressed.Get<UIEventListener>() is { keepsDrag: true }))
        {
            if (pressed.Get<BackKeyButton>() != null)
                clicked.Clear(); // Whoever closes a page wants nothing more from it, as with Escape.
            clicked.Enqueue((pressed, pressedPart, e.IsAtPress ? null : e.Position));
        }
        pressed = null;
        pointer = null;
    }

    /// <summary>Called in each frame. Something else may have begun, which the player did not know of when he clicked.</summary>
    public void Follow(bool isBlocked)
    {
        if (!UIRoot.Instance.KeepsClicks)
            Forget();
        else if (!isBlocked)
            Deliver();
    }

    void Forget()
    {
        clicked.Clear();
        pressed = null;
        early = null;
        isChoosing = false;
    }

    /// <summary>Forgets all clicks if one of them was meant for a part of a page that is about to go.</summary>
    /// <returns>The control there that was clicked last, or null.</returns>
    public SceneObject? Withdraw(SceneObject part)
    {
        var meant = clicked.LastOrDefault(click => click.Target.Transform.IsBelow(part.Transform)).Target;
        if (meant != null)
            clicked.Clear();
        return meant;
    }

    /// <summary>Clicks the first of what is remembered, once the pointer is up.</summary>
    void Deliver()
    {
        if (pointer is { IsDown: true })
            return;
        if (pointer != null)
            OnPointerUp(pointer); // The mask was gone before the release.
        if (clicked.TryDequeue(out var click))
        {
            if (click.Target.IsAlive())
                Engine.Input.Click(click.Target, click.Part, click.End);
            return;
        }
        isChoosing = false;
        if (early is { } press)
        {
            early = null;
            if (Engine.Input.ClickedBy(press.Key) is { } meant && PanelOf(meant) == press.Panel)
                Engine.Input.Press(press.Key);
        }
    }
}
