namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Makes up for a click on what is in sight below the mask, because the player cannot see that the screen is blocked for a moment. Whoever has
/// clicked on several things meanwhile has seen none of them act, so he clicks again.
/// </summary>
public sealed class EarlyClick : Component, IPointerDown, IPointerUp
{
    public HitArea mask = null!;

    /// <summary>The controls that were clicked, and the place in each.</summary>
    readonly Dictionary<SceneObject, Vector2> clicked = [];
    PointerEvent? pointer;
    SceneObject? pressed;

    protected override void OnEnable() => Engine.Input.Back += clicked.Clear;

    protected override void OnDisable() => Engine.Input.Back -= clicked.Clear;

    public void OnPointerDown(PointerEvent e)
    {
        pointer = e;
        mask.TakesHits = false;
        pressed = e.Counts ? Input.ClickedBy(Engine.Input.Hits.At(e.Position, out _)) : null;
        mask.TakesHits = true;
        if (pressed == Engine.Input.LastClicked)
            pressed = null; // Who presses the same again is impatient, and the button may have another meaning when the block ends.
    }

    public void OnPointerUp(PointerEvent e)
    {
        // Who has moved the pointer while it was down wants to drag something, or has changed his mind.
        if (pressed.IsAlive() && e.IsAtPress && !e.IsCancelled)
        {
            var area = ScreenPlace.RectOf(pressed);
            clicked[pressed] = (e.PressPosition - area.Min) / area.Size;
        }
        pointer = null;
    }

    /// <summary>Called in each frame. Whatever keeps no clicks has changed what the player did not know of when he clicked.</summary>
    public void Follow(bool isBlocked)
    {
        if (!UIRoot.Instance.KeepsClicks)
        {
            clicked.Clear();
            pressed = null;
        }
        if (isBlocked || pointer is { IsDown: true })
            return;
        if (pointer != null)
            OnPointerUp(pointer); // The mask was gone before the release.
        if (clicked.Count == 1 && clicked.First() is var (target, part) && target.IsAlive())
            Engine.Input.Click(target, part);
        clicked.Clear();
    }
}
