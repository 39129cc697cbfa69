namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Remembers clicks on controls that are in sight below the mask, and clicks them in their order when the block ends, because the player cannot
/// see that the screen is blocked. A key that presses a control counts, too.
/// </summary>
public sealed class EarlyClick : Component, IPointerDown, IPointerUp
{
    public HitArea mask = null!;

    readonly Queue<SceneObject> clicked = new();
    PointerEvent? pointer;
    SceneObject? pressed;

    /// <summary>
    /// A key that has been pressed, and the panel that it was meant for. Enter may press something else there when the block ends, such as the
    /// next step.
    /// </summary>
    (KeyPress Key, UIPanel? Panel)? early;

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
        if (!UIRoot.Instance.KeepsClicks || key.IsRepeated || key.Key == Key.Escape)
            return;
        if (Engine.Input.ClickedBy(key) != null)
            return; // What lies above the mask, such as an advert, takes the key at once.
        mask.TakesHits = false;
        var target = Engine.Input.ClickedBy(key);
        mask.TakesHits = true;
        if (target != null && target != clicked.LastOrDefault(Engine.Input.LastClicked))
            early = (key, PanelOf(target));
    }

    static UIPanel? PanelOf(SceneObject target) => target.GetInParents<UIPanel>();

    public void OnPointerDown(PointerEvent e)
    {
        mask.TakesHits = false;
        pressed = UIRoot.Instance.KeepsClicks && !e.IsDoubleClick ? Input.ClickedBy(Engine.Input.Hits.At(e.Position, out _)) : null;
        mask.TakesHits = true;
        if (pressed == clicked.LastOrDefault(Engine.Input.LastClicked))
            pressed = null; // Who presses the same again is impatient, and the button may have another meaning when the block ends.
        pointer = e;
    }

    public void OnPointerUp(PointerEvent e)
    {
        // Who has moved the pointer while it was down wants to drag something, or has changed his mind.
        if (pressed != null && !e.IsCancelled && e.IsAtPress)
        {
            if (pressed.Get<BackKeyButton>() != null)
                clicked.Clear(); // Whoever closes a page wants nothing more from it, as with Escape.
            clicked.Enqueue(pressed);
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
    }

    /// <summary>Clicks the first of what is remembered, once the pointer is up.</summary>
    void Deliver()
    {
        if (pointer is { IsDown: true })
            return;
        if (pointer != null)
            OnPointerUp(pointer); // The mask was gone before the release.
        if (clicked.TryDequeue(out var target))
        {
            if (target.IsAlive())
                Engine.Input.Click(target);
        }
        else if (early is { } press)
        {
            early = null;
            if (Engine.Input.ClickedBy(press.Key) is { } meant && PanelOf(meant) == press.Panel)
                Engine.Input.Press(press.Key);
        }
    }
}
