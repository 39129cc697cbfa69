using System.Numerics;

namespace Pelvane;

/// <summary>
/// Shows a part of a larger content and lets the player move it: by dragging, with a fling that runs out, an end that gives way
/// a little, and by the wheel. A drag across its way, or one that it has no room for, goes on to the view around it.
/// </summary>
public class ScrollView : Component, IDragPress, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float DragThreshold = 10,
        StopThreshold = 1,
        FastSpeed = 200,
        WheelDistance = 160;
    const float FlingBrake = 2,
        WheelBrake = 14; // parts of the speed that go in a second

    Vector2 pressed,
        begun,
        last,
        velocity,
        notifiedPosition = new(float.NaN);
    (Vector2, Vector2) notifiedSizes;
    float brake;
    bool undecided;
    PointerEvent? pointer;

    /// <summary>What moves. Its size is how far there is to go.</summary>
    public RectTransform Content = null!;

    /// <summary>What it is seen through; without it, the view's own rectangle.</summary>
    [Optional]
    public RectTransform? Viewport;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Runs on after a fling.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Gives way at its ends and swings back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>The content has moved, by whatever; at most once a frame.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Units a second.</summary>
    [Runtime]
    public Vector2 Velocity
    {
        get => velocity;
        set => (velocity, brake) = (value, FlingBrake);
    }
    public bool IsDragged { get; private set; }

    RectTransform View => Viewport.IsAlive() ? Viewport : Rect;

    public void Stop() => velocity = Vector2.Zero;

    /// <summary>From 0 at the left and the bottom to 1 at the right and the top.</summary>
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

    /// <summary>Between which places the content fills the view. Where it is smaller, it rests at its pivot's end.</summary>
    (Vector2 Low, Vector2 High) Limits()
    {
        var view = View.Area;
        var size = Content.Size * new Vector2(Content.LocalScale.X, Content.LocalScale.Y);
        var inView = View == Content.Parent ? Content.LocalPosition : View.ToLocalPoint(Content.Position);
        var corner = new Vector2(inView.X, inView.Y) - size * Content.Pivot;
        var (toStart, toEnd) = (view.Min - corner, view.Max - corner - size); // ways to its left and lower, its right and upper ends
        var spare = view.Size - size;
        if (spare.X > 0)
            toStart.X = toEnd.X = toStart.X + spare.X * Content.Pivot.X;
        if (spare.Y > 0)
            toStart.Y = toEnd.Y = toStart.Y + spare.Y * Content.Pivot.Y;
        return (Content.At + toEnd, Content.At + toStart);
    }

    bool HasRoom(bool across)
    {
        var (low, high) = Limits();
        return across ? Horizontal && high.X - low.X > StopThreshold : Vertical && high.Y - low.Y > StopThreshold;
    }

    // ---- the player's hand ----

    public virtual void OnDragPress(PointerEvent e)
    {
        if (velocity.Length() > FastSpeed)
            e.Claim(); // a tap on a running list stops it and presses nothing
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
            (pressed, begun, last) = (e.In(View), Content.At, Content.At);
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
        var (low, high) = Limits();
        float at = across ? Content.At.X : Content.At.Y,
            way = across ? e.Wheel : -e.Wheel;
        bool ends = way > 0 ? at >= (across ? high.X : high.Y) - StopThreshold : at <= (across ? low.X : low.Y) + StopThreshold;
        if (ends || !HasRoom(across))
        {
            Input.Send<IWheel>(Transform.Parent?.Object, e, static (h, e) => h.OnWheel(e));
            return;
        }
        var more = (across ? Vector2.UnitX : Vector2.UnitY) * way * WheelDistance * WheelBrake;
        velocity = brake == WheelBrake && Vector2.Dot(velocity, more) > 0 ? velocity + more : more;
        brake = WheelBrake;
    }

    /// <summary>Beyond an end it follows less and less.</summary>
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

    // ---- on its own ----

    /// <summary>Switched off in the middle of a drag, it hears no end of it.</summary>
    protected override void OnDisable()
    {
        Stop();
        IsDragged = undecided = false;
        pointer = null;
    }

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
        Content.At = new(
            Horizontal ? Coast(at.X, ref velocity.X, low.X, high.X, step) : at.X,
            Vertical ? Coast(at.Y, ref velocity.Y, low.Y, high.Y, step) : at.Y
        );
    }

    float Coast(float at, ref float speed, float low, float high, float step)
    {
        float end = Math.Clamp(at, low, high);
        if (MathF.Abs(at - end) > .01f)
        {
            // Beyond its end: out of breath quickly, and back without swinging over.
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
        (notifiedPosition, notifiedSizes) = (Content.At, sizes);
        Changed.Raise();
    }
}
