using System.Numerics;

namespace Pelvane;

/// <summary>
/// What the player has chosen with the keyboard. Tab goes through everything that takes presses, as one reads a page; from there the arrows
/// go to what lies beside it. The choice ends when something covers it or when the mouse is used.
/// </summary>
public sealed class KeyboardChoice
{
    /// <summary>How much farther something straight ahead may be than something beside the way.</summary>
    const float StepAside = 150;

    /// <summary>Things whose middles differ by no more lie in one line, such as a slider and the row that holds it.</summary>
    const float InLine = 10;

    /// <summary>How long a page may take to fill its lists.</summary>
    const float LateSeconds = .5f;

    readonly record struct Press(string Name, string Path, Vector2 At, bool WasChosen);

    /// <summary>What was chosen below the panels that have opened since, and what it stood in, the latest last.</summary>
    readonly List<(SceneObject Object, Transform? Surroundings)> covered = [];

    /// <summary>
    /// What the player has pressed on his way here, the latest last, and whether he had chosen it with the keyboard. A page that closed for
    /// another comes back with new objects.
    /// </summary>
    readonly List<Press> pressed = [];

    /// <summary>What was pressed after the object on which the player is back. It may still appear.</summary>
    (SceneObject? Instead, List<Press> Presses, float Until) late;
    SceneObject? chosen;

    /// <summary>Where the chosen object was last seen, and what it stood in. Both outlive it.</summary>
    Rect place;
    Transform? surroundings;

    /// <summary>The chosen object, which the painter frames.</summary>
    internal SceneObject? Shown { get; private set; }

    /// <summary>The point that Enter presses, or null when nothing is chosen.</summary>
    internal Vector2? Point => chosen is { Destroyed: false, ActiveInHierarchy: true } ? PointOn(chosen) : null;

    /// <summary>Whether a press on the chosen object would do nothing, as on the language that is in use already.</summary>
    bool IsIdle => Point is { } point && chosen!.Get<ICursorTarget>()?.CursorAt(new() { Position = point }) == PointerCursor.Arrow;

    /// <summary>The point that Enter and Space press, or null when that would be of no use. A slider has its arrows.</summary>
    internal Vector2? PressPoint => IsIdle || chosen?.Get<ISteppedByKeys>() != null ? null : Point;

    /// <summary>The chosen text field. An arrow comes to it without the typing, which begins with the first letter.</summary>
    internal InputField? Field => chosen?.Get<InputField>() is { Interactable: true } found && Point != null ? found : null;

    /// <summary>Begins anew, as in another scene.</summary>
    internal void Clear()
    {
        End();
        pressed.Clear();
    }

    /// <summary>Ends the choice because the mouse is used. The player's way here stays known, but the choice does not return along it.</summary>
    internal void End()
    {
        chosen = null;
        surroundings = null;
        covered.Clear();
        for (int i = 0; i < pressed.Count; i++)
            pressed[i] = pressed[i] with { WasChosen = false };
    }

    /// <summary>
    /// Remembers what is being pressed, also with the mouse or a shortcut. Whoever is back on a page has ended what he has pressed on others
    /// since, and another visit to those begins anew.
    /// </summary>
    internal void NotePress(SceneObject target, Vector2 point)
    {
        late = default;
        string path = target.Path;
        var shared = pressed.ConvertAll(earlier => CountShared(earlier.Path, path));
        int back = shared.FindIndex(count => shared[^1] < count);
        if (back >= 0)
            pressed.RemoveRange(back, pressed.Count - back);
        pressed.RemoveAll(earlier => earlier.Path == path); // Or a button that is pressed all the time would fill the list.
        pressed.Add(new(target.Name, path, point, target == chosen));
    }

    /// <summary>Returns how many objects hold both.</summary>
    static int CountShared(string path, string other) =>
        path.Split(" › ").Zip(other.Split(" › ")).TakeWhile(static pair => pair.First == pair.Second).Count();

    /// <param name="typing">What takes the typing. The choice shows it, if the player has chosen something.</param>
    internal void Update(IKeyboardTarget? typing)
    {
        if (chosen != null && typing is Component field && field.Object != chosen)
        {
            KeepCovered(field.Object);
            chosen = field.Object;
        }
        // An object that is used again elsewhere, such as a card of the next deal, is not chosen there.
        if (IsGone)
            chosen = null;
        covered.RemoveAll(static one => one.Object.Destroyed || one.Object.Transform.Parent != one.Surroundings);
        while (chosen is null or { Destroyed: true } or { ActiveInHierarchy: false } && !IsGone && covered is [.., var last])
        {
            (chosen, surroundings) = last; // The panel in which the player has chosen since is closed.
            covered.RemoveAt(covered.Count - 1);
        }
        if (Point == null && surroundings is { Object: { Destroyed: true } or { ActiveInHierarchy: false } } && FindPressed() is { } back)
            Choose(back);
        AwaitLate();
        Shown = Point != null ? chosen : null;
        if (Shown != null)
            (place, surroundings) = (ScreenPlace.RectOf(Shown), Shown.Transform.Parent);
    }

    /// <summary>Returns what the player pressed last of all that can be seen again, so that he goes on from there.</summary>
    SceneObject? FindPressed()
    {
        for (int i = pressed.Count - 1; i >= 0; i--)
            if (Find(pressed[i]) is { } found)
            {
                late = (found, pressed[(i + 1)..], Engine.Clock.UnscaledTime + LateSeconds);
                pressed.RemoveRange(i, pressed.Count - i);
                return found;
            }
        return null;
    }

    /// <summary>Goes on to what was pressed last when its list appears after the rest of the page.</summary>
    void AwaitLate()
    {
        if (late.Instead == null)
            return;
        if (late.Instead != chosen || Engine.Clock.UnscaledTime > late.Until)
            late = default;
        else if (late.Presses.Select(Find).LastOrDefault(static found => found != null) is { } found)
            Choose(found);
    }

    /// <summary>
    /// Returns the object that was pressed, if the player had chosen it and sees it again. Of several that are called alike, such as the rows of
    /// a list, only the one in the same place is sure to be it.
    /// </summary>
    static SceneObject? Find(Press press)
    {
        if (!press.WasChosen)
            return null;
        var alike = Engine
            .Objects.FindAll<ICursorTarget>()
            .OfType<Component>()
            .Where(target => target.IsActive && target.Object.Name == press.Name && target.Object.Path == press.Path)
            .Select(static target => (target.Object, Point: PointOn(target.Object)))
            .Where(static target => target.Point != null)
            .ToList();
        return alike.Count == 1 ? alike[0].Object : alike.Find(target => Vector2.Distance(target.Point!.Value, press.At) < InLine).Object;
    }

    /// <summary>Whether a press has taken the chosen object away, as a button that collects something, while its panel has stayed.</summary>
    bool IsGone =>
        chosen is null or { Destroyed: true } or { ActiveInHierarchy: false }
        && surroundings is { Object: { Destroyed: false, ActiveInHierarchy: true } };

    /// <summary>Moves the choice. Returns false when the key does not, or when nothing lies in its direction.</summary>
    internal bool OnKey(KeyPress key)
    {
        if (key.Control)
            return false;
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

    /// <summary>Lets the first arrow choose something, as Tab does. A list in which there is nothing to choose scrolls instead.</summary>
    internal bool Begin(KeyPress key) =>
        key.Direction != default
        && Point == null
        && (key.Direction.Y == 0 || ScrollView.Open is not { } list || Stops().Any(stop => stop.List == list))
        && Choose(BesideClicked(key.Direction) ?? Next(1));

    /// <summary>Whoever has clicked on something, such as one of several colours, goes on from there with the arrows.</summary>
    SceneObject? BesideClicked(Vector2 way) =>
        Engine.Input.LastClicked is { Destroyed: false, ActiveInHierarchy: true } clicked && PointOn(clicked) != null
            ? Beside(clicked, way)
            : null;

    /// <summary>Moves on from an object that had the keyboard for itself until now.</summary>
    internal void GoOnFrom(SceneObject from, KeyPress key)
    {
        chosen = from;
        OnKey(key);
    }

    /// <summary>Whether the player has chosen something since he last used the mouse, although a press may have taken it away.</summary>
    public bool IsInUse => surroundings != null;

    /// <summary>Whether the player has chosen this object, also while something covers it.</summary>
    public bool Is(SceneObject what) => chosen == what;

    /// <summary>Chooses what the player will want next, after a key has done something.</summary>
    public void GoTo(SceneObject next) => Choose(next);

    bool Choose(SceneObject? next)
    {
        if (next == null)
            return false;
        KeepCovered(next);
        chosen = next;
        Input.FindHandler<ScrollView>(next)?.Get<ScrollView>()!.Reveal(next);
        return true;
    }

    /// <summary>Remembers what is chosen, if a panel has opened over it or has hidden what is below.</summary>
    void KeepCovered(SceneObject next)
    {
        if (chosen is { Destroyed: false } && Point == null && !IsGone && !HasLeft(chosen, next))
            covered.Add((chosen, chosen.Transform.Parent));
    }

    /// <summary>Whether the player is back from a hidden page on one where he had pressed something before.</summary>
    bool HasLeft(SceneObject hidden, SceneObject next)
    {
        if (hidden.ActiveInHierarchy)
            return false;
        string path = next.Path;
        int shared = CountShared(hidden.Path, path);
        return pressed.Exists(earlier => CountShared(earlier.Path, path) > shared);
    }

    SceneObject? Next(int step)
    {
        var all = Stops().ToList();
        if ((IsGone || Point != null) && !all.Exists(stop => stop.Object == chosen))
            all.Add(new(null, place, surroundings, ListAround(surroundings))); // Who has pressed it goes on from where it was.
        if (all.Count == 0)
            return null;
        all = [.. ReadingOrder.Sort(all)];
        int now = all.FindIndex(stop => stop.Object == null || stop.Object == chosen);
        if (now < 0 && step > 0 && all.Find(static stop => PointOn(stop.Object!) != null).Object is { } first)
            return first; // The player begins with what he sees, and not with what a list has scrolled away.
        if (now < 0 && step < 0)
            now = 0;
        return all[(now + step + all.Count) % all.Count].Object;
    }

    /// <summary>Returns the nearest stop in a direction. What lies straight ahead is preferred to what lies off to the side.</summary>
    SceneObject? Beside(SceneObject from, Vector2 way)
    {
        if (from.Get<IKnowsNeighbours>()?.Beside(way) is { } neighbour)
            return neighbour;
        var start = ScreenPlace.RectOf(from);
        var list = ListAround(from.Transform.Parent);
        var ahead = Stops()
            .Where(stop => stop.Object != from && (stop.List == list || PointOn(stop.Object!) != null))
            .Select(stop => (stop.Object, stop.Place, Way: WayBetween(start, stop.Place, way)))
            .Where(static stop => stop.Way.Ahead > InLine && (stop.Way.Gap > 0 || stop.Way.Aside == 0)) // What lies below is not to the right.
            .ToList();
        var nearest = ahead
            .Where(stop => stop.Way.Aside < (way.X != 0 ? 1.5f : 2) * stop.Way.Ahead)
            // Left and Right stay in their row. Up and Down leave what lies more to the side than ahead for last.
            .OrderBy(stop => stop.Way.Aside > (way.X != 0 ? 0 : stop.Way.Ahead))
            .ThenBy(static stop => stop.Way.Gap + (stop.Way.Aside > 0 ? StepAside + 2 * stop.Way.Aside : 0))
            .ThenBy(static stop => stop.Way.Ahead)
            .FirstOrDefault();
        if (nearest.Way.Aside == 0)
            return nearest.Object;
        // The way to another column leads to its first thing and not past it.
        return ahead.Where(stop => WayBetween(nearest.Place, stop.Place, way).Aside == 0).MinBy(static stop => stop.Way.Ahead).Object;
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
    static IEnumerable<KeyboardStop> Stops() =>
        from target in Engine.Objects.FindAll<ICursorTarget>().OfType<Component>()
        where target.IsActive && target is not ScrollBar && target.Object.Get<MouseOnly>() == null && !LiesOnItsLike(target)
        let place = ScreenPlace.RectOf(target.Object)
        where !ScreenPlace.FillsScreen(place) // Such as the dark around a panel. It has no frame to see, and Escape or Enter do the same.
        let list = ListAround(target.Transform.Parent)
        let point = PointOn(target.Object) ?? (IsScrolledAway(place, list) ? place.Centre : null)
        where point != null && ((ICursorTarget)target).CursorAt(new() { Position = point.Value }) != PointerCursor.Arrow
        select new KeyboardStop(target.Object, place, target.Transform.Parent, list);

    /// <summary>Whether it is a button on something that is a button as a whole, such as a card or a counter. Both do the same.</summary>
    static bool LiesOnItsLike(Component target) =>
        target is Control && Input.FindHandler<Control>(target.Transform.Parent?.Object)?.Get<Control>()?.GetType() == target.GetType();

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
