namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Remembers a click on a control that is in sight below the mask, and clicks it when the block ends, because the player cannot see that the
/// screen is blocked.
/// </summary>
public sealed class EarlyClick : Component, IPointerDown, IPointerUp
{
    /// <summary>Who moves the pointer farther while it is down wants to drag something, or has changed his mind.</summary>
    const float MostMoved = 10;

    public HitArea mask = null!;

    PointerEvent? pointer;
    SceneObject? target;

    public void OnPointerDown(PointerEvent e)
    {
        mask.TakesHits = false;
        target = UIRoot.Instance.KeepsClicks && !e.IsDoubleClick ? Input.ClickedBy(Engine.Input.Hits.At(e.Position, out _)) : null;
        mask.TakesHits = true;
        if (target == Engine.Input.LastClicked)
            target = null; // Who presses the same again is impatient, and the button may have another meaning when the block ends.
        pointer = e;
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.IsCancelled || Vector2.Distance(e.Position, e.PressPosition) > MostMoved)
            target = null;
        pointer = null;
    }

    /// <summary>Called when something else has begun, which the player did not know of when he clicked.</summary>
    public void Forget() => target = null;

    /// <summary>Clicks what is remembered, once the pointer is up. Called in each frame without a block.</summary>
    public void Deliver()
    {
        if (target == null || pointer is { IsDown: true })
            return;
        if (pointer != null)
            OnPointerUp(pointer); // The mask was gone before the release.
        if (target.IsAlive())
            Engine.Input.Click(target);
        target = null;
    }
}
