namespace Pelvane;

public enum PointerCursor
{
    Arrow,
    Hand,
    Grip,
    Text,
}

/// <summary>A component that takes presses and shows it: the mouse cursor changes above it, and what a click works on lights up.</summary>
public interface ICursorTarget
{
    /// <summary>Returns the cursor at the mouse's place. The arrow says that a press would do nothing.</summary>
    PointerCursor CursorAt(PointerEvent mouse);
}

/// <summary>Finds out what the mouse cursor should look like and which object lights up below it.</summary>
public sealed class MouseFeedback
{
    /// <summary>Whether a person moves the mouse. A script's pointer lights nothing up, so that its screenshots stay comparable.</summary>
    public bool IsOn { get; set; }

    public PointerCursor Cursor { get; private set; }

    /// <summary>The object that the painter draws lighter, with everything in it.</summary>
    public SceneObject? Lit { get; private set; }

    internal void Update(PointerEvent? mouse, Hits hits)
    {
        if (!IsOn || mouse == null)
            return;
        if (mouse.DragBegun)
        {
            // A list that is dragged has no cursor of its own.
            if (Target(mouse.Dragged, mouse) is (PointerCursor.Hand, _) or (_, null))
                Cursor = PointerCursor.Grip;
            return;
        }
        // What lies below a resting mouse changes too, so the hit test is repeated in every frame.
        (Cursor, var target) = Target(hits.At(mouse.Position, out _), mouse);
        Lit = Cursor == PointerCursor.Hand && target != null && !FillsScreen(target) ? target : null;
    }

    /// <summary>A whole picture or shade that takes clicks would change its colours whenever the mouse leaves it for a button.</summary>
    static bool FillsScreen(SceneObject target) => target.Transform is RectTransform && ScreenPlace.FillsScreen(ScreenPlace.RectOf(target));

    static (PointerCursor Cursor, SceneObject? Object) Target(SceneObject? over, PointerEvent mouse) =>
        Input.FindHandler<ICursorTarget>(over) is { } target ? (target.Get<ICursorTarget>()!.CursorAt(mouse), target) : default;
}
