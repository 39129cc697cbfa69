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

    /// <summary>One thing to choose. Tab goes through a list as a whole, also through what is scrolled out of view.</summary>
    readonly record struct Target(SceneObject? Object, Rect Place, ScrollView? List, bool IsLast);

    /// <summary>What was chosen below the panels that have opened since, the latest last.</summary>
    readonly List<SceneObject> covered = [];
    SceneObject? chosen;

    /// <summary>Where the chosen object was last seen, and what it stood in.</summary>
    Rect place;
    Transform? surroundings;

    /// <summary>The chosen object, which the painter frames.</summary>
    internal SceneObject? Shown { get; private set; }

    /// <summary>The point that Enter presses, or null when nothing is chosen.</summary>
    internal Vector2? Point => chosen is { Destroyed: false, ActiveInHierarchy: true } ? PointOn(chosen) : null;

    internal void Clear()
    {
        chosen = null;
        covered.Clear();
    }

    internal void Update()
    {
        while (chosen is null or { Destroyed: true } or { ActiveInHierarchy: false } && !IsGone && covered is [.., var last])
        {
            chosen = last; // The panel in which the player has chosen since is closed.
            covered.RemoveAt(covered.Count - 1);
        }
        Shown = Point != null ? chosen : null;
        if (Shown != null)
            (place, surroundings) = (ScreenPlace.RectOf(Shown), Shown.Transform.Parent);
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
        bool isSlider = Point != null && chosen!.Get<ISteppedByKeys>() != null;
        if (isSlider && key.Key is Key.Enter or Key.Space)
            return true; // A click in its middle would set it to half.
        if (key.Key == Key.Tab)
        {
            bool isChosen = Choose(Next(key.Shift ? -1 : 1));
            chosen?.Get<InputField>()?.Select(); // Who tabs to a field goes on with typing.
            return isChosen;
        }
        var way = key.Direction;
        if (way == default || Point == null)
            return false;
        if (way.X == 0 || chosen!.Get<ISteppedByKeys>() is not { } control)
            return Choose(Beside(chosen!, way));
        control.Step((int)way.X);
        return true;
    }

    /// <summary>Moves on from an object that had the keyboard for itself until now.</summary>
    internal void GoOnFrom(SceneObject from, KeyPress key)
    {
        chosen = from;
        OnKey(key);
    }

    bool Choose(SceneObject? next)
    {
        if (next == null)
            return false;
        if (chosen is { Destroyed: false, ActiveInHierarchy: true } && Point == null)
            covered.Add(chosen);
        chosen = next;
        Input.FindHandler<ScrollView>(next)?.Get<ScrollView>()!.Reveal(next);
        return true;
    }

    SceneObject? Next(int step)
    {
        var all = Targets().ToList();
        // What fills the screen has no frame to see, and Escape and Enter do the same.
        if (all.Exists(static target => !FillsScreen(target.Place)))
            all.RemoveAll(static target => FillsScreen(target.Place));
        if (all.Count == 0)
            return null;
        if (IsGone)
            all.Add(new(null, place, ListAround(surroundings), IsLast: false)); // The next one follows the place of the one that has gone.
        var ordered = InReadingOrder(all);
        int now = ordered.IndexOf(IsGone ? null : chosen);
        if (now < 0 && step < 0)
            now = 0;
        return ordered[(now + step + ordered.Count) % ordered.Count];
    }

    static List<SceneObject?> InReadingOrder(List<Target> targets)
    {
        var blocks = targets
            .GroupBy(static target => (target.IsLast, (object?)target.List ?? target))
            .Select(static block =>
                (block.Key.IsLast, Targets: Rows(block, static target => target.Place.Centre), At: StartOf(block.First()))
            );
        return
        [
            .. blocks
                .GroupBy(static block => block.IsLast)
                .OrderBy(static part => part.Key)
                .SelectMany(static part => Rows(part, static block => block.At))
                .SelectMany(static block => block.Targets)
                .Select(static target => target.Object),
        ];
    }

    /// <summary>Returns the place of a target, or the upper edge of the list that it is in.</summary>
    static Vector2 StartOf(Target target)
    {
        if (target.List == null)
            return target.Place.Centre;
        var list = ScreenPlace.RectOf(target.List.Object);
        return new(list.Centre.X, list.Max.Y);
    }

    /// <summary>Sorts places as one reads a page: row by row, each from left to right.</summary>
    static List<T> Rows<T>(IEnumerable<T> all, Func<T, Vector2> place)
    {
        List<T> ordered = [];
        var rest = all.OrderByDescending(one => place(one).Y).ToList();
        while (rest is [var first, ..])
        {
            var row = rest.TakeWhile(one => place(first).Y - place(one).Y < RowHeight).ToList();
            ordered.AddRange(row.OrderBy(one => place(one).X));
            rest.RemoveRange(0, row.Count);
        }
        return ordered;
    }

    static bool FillsScreen(Rect place) => place.Contains(default) && place.Contains(Engine.Screen.Size - Vector2.One);

    /// <summary>Returns the nearest target in a direction. What lies straight ahead is preferred to what lies off to the side.</summary>
    static SceneObject? Beside(SceneObject from, Vector2 way)
    {
        var start = ScreenPlace.RectOf(from);
        var list = ListAround(from.Transform.Parent);
        return Targets()
            .Where(target => target.Object != from && (target.List == list || PointOn(target.Object!) != null))
            .Select(target => (target.Object, Way: WayBetween(start, target.Place, way)))
            .Where(static target => target.Way.Ahead > 1 && target.Way.Aside < 2 * target.Way.Ahead)
            .OrderBy(static target => target.Way.Gap + 2 * target.Way.Aside)
            .ThenBy(static target => target.Way.Ahead)
            .Select(static target => target.Object)
            .FirstOrDefault();
    }

    /// <summary>
    /// Returns how far the second middle lies ahead of the first, the free room between both in that direction, and how far one lies beside
    /// the other: zero when a straight line ahead meets both.
    /// </summary>
    static (float Ahead, float Gap, float Aside) WayBetween(Rect from, Rect to, Vector2 way)
    {
        var apart = to.Centre - from.Centre;
        var room = Vector2.Max(Vector2.Abs(apart) - (from.Size + to.Size) / 2, default);
        var across = new Vector2(way.Y, way.X);
        return (Vector2.Dot(apart, way), Math.Abs(Vector2.Dot(room, way)), Math.Abs(Vector2.Dot(room, across)));
    }

    /// <summary>Returns everything over which the mouse cursor would say that a press does something, if need be after scrolling to it.</summary>
    static IEnumerable<Target> Targets() =>
        from target in Engine.Objects.FindAll<ICursorTarget>().OfType<Component>()
        where target.IsActive && target is not ScrollBar && target.Object.Get<MouseOnly>() == null
        let place = ScreenPlace.RectOf(target.Object)
        let list = ListAround(target.Transform.Parent)
        let point = PointOn(target.Object) ?? (IsScrolledAway(place, list) ? place.Centre : null)
        where point != null && ((ICursorTarget)target).CursorAt(new() { Position = point.Value }) != PointerCursor.Arrow
        select new Target(target.Object, place, list, target.Object.Get<LastChosen>() != null);

    /// <summary>Returns a point that belongs to this object and not to a control that lies in it.</summary>
    static Vector2? PointOn(SceneObject target) =>
        ScreenPlace.PointOn(target, out _, hit => Input.FindHandler<ICursorTarget>(hit) == target);

    static ScrollView? ListAround(Transform? from) => Input.FindHandler<ScrollView>(from?.Object)?.Get<ScrollView>();

    /// <summary>
    /// Whether a list has to scroll before a place in it can be pressed. A bar may lie over the end of the list, so it is not enough to compare
    /// rectangles.
    /// </summary>
    static bool IsScrolledAway(Rect place, ScrollView? list) =>
        list != null
        && ScreenPlace.PointOn(list.Object, out _) != null
        && Engine.Input.Hits.At(place.Centre, out _)?.Transform.IsBelow(list.Transform) != true;
}
