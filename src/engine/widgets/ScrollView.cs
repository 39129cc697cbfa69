using System.Numerics;

namespace Pelvane;

/// <summary>
/// Scrolls its content by drag and mouse wheel, with inertia and elastic ends. A drag in a direction that it cannot scroll is passed to the
/// enclosing scroll view.
/// </summary>
public class ScrollView : Component, IDragPress, IBeginDrag, IDrag, IEndDrag, IWheel, IWheelAcross
{
    const float DragThreshold = 10,
        StopThreshold = 1,
        FastSpeed = 200,
        WheelDistance = 160,
        PageLines = 5;
    const float FlingBrake = 2,
        WheelBrake = 14; // These are exponential decay rates per second.

    Vector2 pressed,
        begun,
        last,
        velocity,
        notifiedPosition = new(float.NaN);
    (Vector2, Vector2) notifiedSizes;
    float brake;
    bool undecided;
    PointerEvent? pointer;

    /// <summary>The rectangle that is scrolled. Its size sets the scroll range.</summary>
    public RectTransform Content = null!;

    /// <summary>The visible area. It defaults to the view's own rectangle.</summary>
    [Optional]
    public RectTransform? Viewport;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Whether the content keeps moving after a fling.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Whether the content can overscroll and spring back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Raised at most once a frame when the content has moved or a size has changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The content's velocity in units per second.</summary>
    [Runtime]
    public Vector2 Velocity
    {
        get => velocity;
        set
        {
            velocity = value;
            brake = FlingBrake;
        }
    }
    public bool IsDragged { get; private set; }

    RectTransform View => Viewport.IsAlive() ? Viewport : Rect;

    public void Stop() => velocity = Vector2.Zero;

    /// <summary>The scroll position, from 0 at the left and bottom to 1 at the right and top.</summary>
    [Runtime]
    public Vector2 ScrollFraction
    {
        get
        {
            var (low, high) = Limits();
            var at = Content.At;
            return new(Of(high.X, low.X, at.X), Of(high.Y, low.Y, at.Y));
            static float Of(float start, float end, float at) => MathF.Abs(end - start) < .01f ? 0 : (at - start) / (end - start);
        }
        set
        {
            var (low, high) = Limits();
            Content.At = high + (low - high) * value;
        }
    }

    /// <summary>The share of the content's height that is visible, at most 1.</summary>
    public float VisibleShare => MathF.Min(1, View.Area.Height / MathF.Max(1, Content.Size.Y * Content.LocalScale.Y));

    /// <summary>Returns the range of content positions that fill the viewport. Smaller content is aligned by its pivot.</summary>
    (Vector2 Low, Vector2 High) Limits()
    {
        var view = View.Area;
        var size = Content.Size * new Vector2(Content.LocalScale.X, Content.LocalScale.Y);
        var inView = View == Content.Parent ? Content.LocalPosition : View.ToLocalPoint(Content.Position);
        var corner = new Vector2(inView.X, inView.Y) - size * Content.Pivot;
        // These offsets align the content's lower left and upper right with the view.
        var toStart = view.Min - corner;
        var toEnd = view.Max - corner - size;
        var spare = view.Size - size;
        if (spare.X > 0)
            toStart.X = toEnd.X = toStart.X + spare.X * Content.Pivot.X;
        if (spare.Y > 0)
            toStart.Y = toEnd.Y = toStart.Y + spare.Y * Content.Pivot.Y;
        // Rounding can put the ends in the wrong order when the content is exactly as large as the view.
        return (Content.At + Vector2.Min(toEnd, toStart), Content.At + toStart);
    }

    bool HasRoom(bool across)
    {
        var (low, high) = Limits();
        return across ? Horizontal && high.X - low.X > StopThreshold : Vertical && high.Y - low.Y > StopThreshold;
    }

    // ---- pointer ----

    public virtual void OnDragPress(PointerEvent e)
    {
        if (velocity.Length() > FastSpeed)
            e.Claim(); // A tap on a moving list stops it and clicks nothing.
        Stop();
        pointer = e;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        Stop();
        pointer = e;
        undecided = true;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (undecided)
        {
            var way = e.Position - e.PressPosition;
            if (way.Length() < DragThreshold)
                return;
            undecided = false;
            if (!HasRoom(MathF.Abs(way.X) > MathF.Abs(way.Y)) && Input.PassDrag(e))
                return;
            IsDragged = true;
            pressed = e.In(View);
            begun = Content.At;
            last = Content.At;
        }
        if (!IsDragged)
            return;
        var (low, high) = Limits();
        var to = begun + e.In(View) - pressed;
        var size = View.Size;
        Content.At = new(
            Horizontal ? RubberBand(to.X, low.X, high.X, size.X) : Content.At.X,
            Vertical ? RubberBand(to.Y, low.Y, high.Y, size.Y) : Content.At.Y
        );
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (IsDragged && Inertia)
            MeasureVelocity();
        else
            Stop();
        brake = FlingBrake;
        IsDragged = undecided = false;
        pointer = null;
    }

    public virtual void OnWheel(PointerEvent e)
    {
        bool across = !HasRoom(across: false) && HasRoom(across: true);
        if (!Roll(across, across ? e.Wheel : -e.Wheel))
            Input.Send<IWheel>(Transform.Parent?.Object, e, static (h, e) => h.OnWheel(e));
    }

    public void OnWheelAcross(PointerEvent e)
    {
        if (!Roll(across: true, -e.WheelAcross))
            Input.Send<IWheelAcross>(Transform.Parent?.Object, e, static (h, e) => h.OnWheelAcross(e));
    }

    /// <summary>Returns false when the content has no room in this direction.</summary>
    bool Roll(bool across, float way)
    {
        var (low, high) = Limits();
        float at = across ? Content.At.X : Content.At.Y;
        bool ends = way > 0 ? at >= (across ? high.X : high.Y) - StopThreshold : at <= (across ? low.X : low.Y) + StopThreshold;
        if (ends || !HasRoom(across))
            return false;
        var more = (across ? Vector2.UnitX : Vector2.UnitY) * way * WheelDistance * WheelBrake;
        velocity = brake == WheelBrake && Vector2.Dot(velocity, more) > 0 ? velocity + more : more;
        brake = WheelBrake;
        return true;
    }

    /// <summary>
    /// Scrolls until the entry to which a part of the list belongs is in view as a whole, and its neighbours as far as there is room, so that the
    /// player can go on to them.
    /// </summary>
    public void Reveal(SceneObject part)
    {
        var entry = part.Transform;
        while (entry.Parent is { } parent && parent != Content)
            entry = parent;
        var area = View.Area;
        var shown = PlaceOf(entry.Object);
        if (Horizontal && shown.Width > area.Width || Vertical && shown.Height > area.Height)
            shown = PlaceOf(part); // The list has a single entry, which holds everything.
        var neighbour = Vector2.Min(shown.Size, Vector2.Max(area.Size - shown.Size, default) / 2);
        var way = Vector2.Max(area.Min - (shown.Min - neighbour), default) - Vector2.Max(shown.Max + neighbour - area.Max, default);
        var (low, high) = Limits();
        var at = Vector2.Clamp(Content.At + way, low, high);
        Stop();
        Content.At = new(Horizontal ? at.X : Content.At.X, Vertical ? at.Y : Content.At.Y);
    }

    /// <summary>Returns where a part of the list lies, in the units of the view.</summary>
    Rect PlaceOf(SceneObject part)
    {
        var place = ScreenPlace.RectOf(part);
        var from = View.ToLocal2D(place.Min);
        return new(from, View.ToLocal2D(place.Max) - from);
    }

    /// <summary>Turns the wheel over the list that lies open, for the keys that move through it.</summary>
    internal static void OnKey(KeyPress key)
    {
        float lines = key.Key switch
        {
            Key.Up => 1,
            Key.Down => -1,
            Key.PageUp => PageLines,
            Key.PageDown => -PageLines,
            _ => 0,
        };
        if (lines != 0 && Open is { } list && ScreenPlace.PointOn(list.Object, out _) is { } place)
            list.OnWheel(new() { Position = place, Wheel = lines });
    }

    /// <summary>The list that lies open and has more than it can show, or null.</summary>
    internal static ScrollView? Open =>
        Engine
            .Objects.FindAll<ScrollView>()
            .FirstOrDefault(static view => view.HasRoom(across: false) && ScreenPlace.PointOn(view.Object, out _) != null);

    /// <summary>Damps a position beyond the limits, more strongly the further it overscrolls.</summary>
    float RubberBand(float to, float low, float high, float size)
    {
        float over =
            to < low ? to - low
            : to > high ? to - high
            : 0;
        if (over == 0)
            return to;
        if (!Elastic)
            return to - over;
        return to - over + MathF.CopySign((1 - 1 / (MathF.Abs(over) * .55f / size + 1)) * size, over);
    }

    // ---- inertia ----

    /// <summary>Resets the drag, because a disabled component receives no end-of-drag event.</summary>
    protected override void OnDisable()
    {
        Stop();
        IsDragged = undecided = false;
        pointer = null;
    }

    /// <summary>Places in a window of another size can't be compared, so the drag begins anew there.</summary>
    protected internal override void OnScreenResize() => undecided |= IsDragged;

    protected internal override void OnLateUpdate()
    {
        if (pointer is { IsDown: false })
            pointer = null;
        if (IsDragged)
            MeasureVelocity();
        else if (pointer == null)
            Coast(Engine.Clock.UnscaledStep);
        RaiseIfChanged();
    }

    void MeasureVelocity()
    {
        float step = Engine.Clock.UnscaledStep;
        if (step > 0)
            velocity = Vector2.Lerp(velocity, (Content.At - last) / step, Math.Min(1, step * 10));
        last = Content.At;
    }

    void Coast(float step)
    {
        var (low, high) = Limits();
        var at = Content.At;
        var to = new Vector2(
            Horizontal ? Coast(at.X, ref velocity.X, low.X, high.X, step) : at.X,
            Vertical ? Coast(at.Y, ref velocity.Y, low.Y, high.Y, step) : at.Y
        );
        if (to == at)
            return;
        Content.At = to;
        // Whoever moved the content here has already reckoned with that place, even if the last frame ended where this one does.
        notifiedPosition = new(float.NaN);
    }

    float Coast(float at, ref float speed, float low, float high, float step)
    {
        float end = Math.Clamp(at, low, high);
        if (MathF.Abs(at - end) > .01f)
        {
            // Overscrolled content brakes quickly and returns without oscillating.
            speed *= MathF.Exp(-20 * step);
            float to = end + (at - end) * MathF.Exp(-12 * step) + speed * step;
            if (Elastic && MathF.Abs(to - end) > .5f)
                return to;
            speed = 0;
            return end;
        }
        if (speed == 0)
            return at;
        float next = at + speed * (1 - MathF.Exp(-brake * step)) / brake;
        speed *= MathF.Exp(-brake * step);
        if (MathF.Abs(speed) < StopThreshold)
            speed = 0;
        if (next >= low && next <= high || Elastic && brake == FlingBrake)
            return next;
        speed = 0;
        return Math.Clamp(next, low, high);
    }

    void RaiseIfChanged()
    {
        var sizes = (Content.Size, View.Size);
        if (Content.At == notifiedPosition && sizes == notifiedSizes)
            return;
        notifiedPosition = Content.At;
        notifiedSizes = sizes;
        Changed.Raise();
    }
}
