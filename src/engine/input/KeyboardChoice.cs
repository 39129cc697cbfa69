using System.Numerics;

namespace Pelvane;

/// <summary>
/// What the player has chosen with the keyboard. Tab goes through everything that takes presses, as one reads a page; from there the arrows
/// go to what lies beside it. The choice ends when something covers it or when the mouse is used.
/// </summary>
public sealed class KeyboardChoice
{
    /// <summary>Controls whose middles differ less than this in height stand in one row.</summary>
    const float RowHeight = 60;

    SceneObject? chosen;

    /// <summary>Where the chosen object was last seen, and what it stood in.</summary>
    Vector2 place;
    Transform? surroundings;

    /// <summary>The chosen object, which the painter frames.</summary>
    internal SceneObject? Shown { get; private set; }

    /// <summary>The point that Enter presses, or null when nothing is chosen.</summary>
    internal Vector2? Point => chosen is { Destroyed: false, ActiveInHierarchy: true } ? ScreenPlace.PointOn(chosen, out _) : null;

    internal void Clear() => chosen = null;

    internal void Update()
    {
        Shown = Point != null ? chosen : null;
        if (Shown != null)
            (place, surroundings) = (MiddleOf(Shown), Shown.Transform.Parent);
    }

    /// <summary>Whether a press has taken the chosen object away, as a button that collects something, while its panel has stayed.</summary>
    bool IsGone =>
        chosen is { Destroyed: true } or { ActiveInHierarchy: false }
        && surroundings is { Object: { Destroyed: false, ActiveInHierarchy: true } };

    /// <summary>Moves the choice. Returns false when the key does not, or when nothing lies in its direction.</summary>
    internal bool OnKey(KeyPress key)
    {
        if (key.Control)
            return false;
        if (key.Key == Key.Tab)
            return Choose(Next(key.Shift ? -1 : 1));
        Vector2 way = key.Key switch
        {
            Key.Left => new(-1, 0),
            Key.Right => new(1, 0),
            Key.Up => new(0, 1),
            Key.Down => new(0, -1),
            _ => default,
        };
        if (way == default || Point == null)
            return false;
        if (way.X == 0 || chosen!.Get<ISteppedByKeys>() is not { } control)
            return Choose(Beside(chosen!, way));
        control.Step((int)way.X);
        return true;
    }

    bool Choose(SceneObject? next)
    {
        if (next == null)
            return false;
        chosen = next;
        Input.FindHandler<ScrollView>(next)?.Get<ScrollView>()!.Reveal(next);
        return true;
    }

    SceneObject? Next(int step)
    {
        var all = Targets()
            .Select(static target => (target.Object, Order: OrderOf(target.Middle, IsLast(target.Object))))
            .OrderBy(static target => target.Order)
            .ToList();
        if (all.Count == 0)
            return null;
        int now = all.FindIndex(target => target.Object == chosen);
        if (now < 0 && IsGone)
            now = all.Count(target => target.Order.CompareTo(OrderOf(place, isLast: false)) < 0) - (step > 0 ? 1 : 0);
        else if (now < 0 && step < 0)
            now = 0;
        return all[(now + step + all.Count) % all.Count].Object;
    }

    /// <summary>What fills the screen has no frame to see. It closes something or goes on, for which there are keys.</summary>
    static bool IsLast(SceneObject target)
    {
        var place = ScreenPlace.RectOf(target);
        return target.Get<LastChosen>() != null || place.Contains(default) && place.Contains(Engine.Screen.Size - Vector2.One);
    }

    /// <summary>Returns what sorts places as one reads a page.</summary>
    static (bool IsLast, float Row, float Column) OrderOf(Vector2 middle, bool isLast) =>
        (isLast, -MathF.Round(middle.Y / RowHeight), middle.X);

    /// <summary>Returns the nearest target in a direction. What lies straight ahead is preferred to what lies off to the side.</summary>
    static SceneObject? Beside(SceneObject from, Vector2 way)
    {
        var start = MiddleOf(from);
        return Targets()
            .Select(target =>
                (target.Object, Ahead: Vector2.Dot(target.Middle - start, way), Off: Math.Abs(Cross(target.Middle - start, way)))
            )
            .Where(target => target.Object != from && target.Ahead > 1 && target.Off < 2 * target.Ahead)
            .OrderBy(static target => target.Ahead + 2 * target.Off)
            .Select(static target => target.Object)
            .FirstOrDefault();
    }

    static Vector2 MiddleOf(SceneObject target)
    {
        var place = ScreenPlace.RectOf(target);
        return place.Min + place.Size / 2;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Returns everything over which the mouse cursor would say that a press does something.</summary>
    static IEnumerable<(SceneObject Object, Vector2 Middle)> Targets() =>
        from target in Engine.Objects.FindAll<ICursorTarget>().OfType<Component>()
        where target.IsActive
        let point = ScreenPlace.PointOn(target.Object, out _)
        where point != null && Input.FindHandler<ICursorTarget>(Engine.Input.Hits.At(point.Value, out _)) == target.Object
        where ((ICursorTarget)target).CursorAt(new() { Position = point.Value }) != PointerCursor.Arrow
        select (target.Object, MiddleOf(target.Object));
}
