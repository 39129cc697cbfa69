using System.Numerics;

namespace Pelvane;

/// <summary>
/// Dispatches pointer and keyboard events to components. A press sends pointer down, drag events from the first movement, then pointer up,
/// end of drag and a click, unless the drag was claimed. A drag handled by an ancestor of the pressed object starts only after a threshold
/// and cancels the click.
/// </summary>
public sealed class Input
{
    /// <summary>Nobody sees what has changed and presses it in less time.</summary>
    public const float ReactionSeconds = .5f;

    internal const float DragDistance = 10;
    const double AwaySeconds = 60;

    /// <summary>No hand clicks twice in this time. It spans a frame, because X11 events are stamped when they are read.</summary>
    const double ReplaySeconds = .04;

    internal const long KeyboardPointer = -1;
    const long LatePointer = -2;
    public static readonly Vector2 NoTouch = new(-100000);

    readonly Queue<InputEvent> queue = new();
    readonly Dictionary<long, PointerEvent> pointers = [];
    IKeyboardTarget? typed;

    /// <summary>The field that had the focus when something over it was pressed. It gets the focus back when it is uncovered.</summary>
    InputField? interrupted;
    InputEvent lastPress;
    double lastUse;

    /// <summary>What was clicked last.</summary>
    public SceneObject? LastClicked { get; private set; }

    readonly PressSeries series = new();

    public Hits Hits { get; } = new();

    /// <summary>Raised for Escape, the desktop's back key.</summary>
    public event Action? Back;
    public event Action<KeyPress>? KeyDown;
    public event Action<KeyPress>? KeyUp;
    public event Action<PointerEvent>? Pressed;

    /// <summary>Raised when the mouse, the keyboard or the window is used again after a minute.</summary>
    public event Action? Returned;

    public MouseFeedback Feedback { get; } = new();
    public KeyboardChoice Choice { get; } = new();

    /// <summary>
    /// Tells whether the screen itself uses a key now, as a race does with Space and a magnifying glass with the arrows. Such a key neither
    /// clicks nor moves what the keyboard has chosen.
    /// </summary>
    public Func<KeyPress, bool>? IsKeyInUse { get; set; }

    /// <summary>Whether a second finger is accepted while one is down.</summary>
    public bool AllowsMultiTouch { get; set; } = true;

    /// <summary>The position of the pointer that is down, or <see cref="NoTouch"/>. It stays valid in the frame of the release.</summary>
    public Vector2 Touch { get; private set; } = NoTouch;
    public int TouchCount { get; private set; }

    /// <summary>Whether the window is neither hidden nor minimised.</summary>
    public bool IsWindowVisible { get; private set; }

    /// <summary>Whether the keys go to this window, and not to another one.</summary>
    public bool HasFocus { get; private set; } = true;

    public void Add(InputEvent e) => queue.Enqueue(e);

    /// <summary>
    /// Lets further quick presses do nothing until the player pauses, because the next one would undo or go on with what the first one has done to the
    /// same object.
    /// </summary>
    public void EndSeries() => series.End();

    /// <summary>The target that has the keyboard focus.</summary>
    public IKeyboardTarget? Selected
    {
        get => typed.IsAlive() ? typed : null;
        set
        {
            if (typed == value)
                return;
            var old = typed;
            typed = value;
            NotifySelection(old, selected: false);
            NotifySelection(value, selected: true);
        }
    }

    /// <summary>The target that takes what is typed now.</summary>
    IKeyboardTarget? Typing => Selected is { } target && !IsCovered(target) ? target : null;

    /// <summary>Whether something has opened over the target, such as an answer to what Enter has sent. The keys are then meant for that.</summary>
    static bool IsCovered(IKeyboardTarget target) =>
        target is Component c
        && ScreenPlace.PointOn(c.Object, out var cover) == null
        && cover != null
        && !c.Transform.IsBelow(cover.Transform);

    /// <summary>Lets a player who has closed the answer to his typing go on with it.</summary>
    void ReturnFocus()
    {
        if (interrupted is { IsActive: true } && ScreenPlace.PointOn(interrupted.Object, out _) == null)
            return;
        if (interrupted is { IsActive: true } && Selected == null)
            Selected = interrupted;
        interrupted = null;
    }

    /// <summary>Tells all selection listeners on the target's object that it gained or lost the focus.</summary>
    static void NotifySelection(IKeyboardTarget? what, bool selected)
    {
        if (!what.IsAlive())
            return;
        if (what is not Component c)
        {
            what.OnSelect(selected);
            return;
        }
        foreach (var one in c.Object.Components.ToArray())
            if (one is ISelectionListener listener && !one.Destroyed)
                listener.OnSelect(selected);
    }

    internal void Dispatch()
    {
        if (TouchCount == 0)
            Touch = NoTouch;
        while (queue.TryDequeue(out var e))
            try
            {
                Engine.NoteActivity();
                NoteUse();
                Handle(e);
            }
            catch (Exception error)
            {
                Log.Error($"Input: {e.Kind}", error);
            }
        ReturnFocus();
        Feedback.Update(pointers.GetValueOrDefault(0), Hits);
        Choice.Update(Typing);
    }

    void NoteUse()
    {
        bool isBack = Engine.Clock.Real - lastUse >= AwaySeconds;
        lastUse = Engine.Clock.Real;
        if (isBack)
            Returned?.Invoke();
    }

    void Handle(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerDown:
                Choice.End();
                Engine.Layout.Step(); // A click in the same frame may have opened what is pressed now.
                if (!IsReplayed(e))
                    Down(Pointer(e), series.Add(null, TargetAt(e.Position), isFirst: e.Clicks == 1));
                lastPress = e;
                break;
            case InputKind.PointerMove or InputKind.PointerLeave:
                Move(Pointer(e));
                break;
            case InputKind.PointerUp:
                Up(Pointer(e));
                break;
            case InputKind.PointerCancel:
                Cancel(Pointer(e));
                break;
            case InputKind.Wheel:
                Turn(Pointer(e), e);
                break;
            case InputKind.KeyDown:
                OnKey(e.Key);
                break;
            case InputKind.KeyUp:
                KeyUp?.Invoke(e.Key);
                break;
            case InputKind.Text:
                BeginTyping()?.OnText(e.Text);
                break;
            case InputKind.Composing:
                (e.Text == "" ? Selected : BeginTyping())?.OnComposing(e.Text); // What has been begun always ends.
                break;
            case InputKind.FocusLost:
                CancelAll();
                HasFocus = false;
                Engine.Objects.Focus(focused: false);
                break;
            case InputKind.FocusGained:
                HasFocus = true;
                Engine.Objects.Focus(focused: true);
                break;
            case InputKind.Hidden:
                SetWindowVisible(seen: false);
                break;
            case InputKind.Shown or InputKind.Woken:
                SetWindowVisible(seen: true);
                break;
        }
    }

    void OnKey(KeyPress key)
    {
        if (Typing is { } typing && key.Key is < Key.F1 or > Key.F12)
        {
            // Enter may have opened the panel that the text belongs to.
            if (series.Add(key, (typing as Component)?.Object) || key.Key != Key.Enter)
                typing.OnKey(key);
            return;
        }
        if (key.Key == Key.Escape)
            GoBack(key);
        bool isInUse = IsKeyInUse?.Invoke(key) == true;
        KeyDown?.Invoke(key);
        if (!isInUse && Choice.OnKey(key))
            series.Add(key, hit: null);
        else if (!Press(key, isInUse) && !isInUse && !Choice.Begin(key))
            ScrollView.OnKey(key);
    }

    /// <summary>Returns what a letter is written into: if nothing takes the typing yet, the text field that the keyboard has chosen.</summary>
    IKeyboardTarget? BeginTyping()
    {
        if (Typing == null)
            Choice.Field?.Select();
        return Typing;
    }

    /// <summary>Two fingers on a touchpad never move quite straight, so only the larger of the two movements counts.</summary>
    void Turn(PointerEvent p, in InputEvent e)
    {
        (p.Wheel, p.WheelAcross) = (e.Wheel, e.WheelAcross);
        if (MathF.Abs(e.WheelAcross) > MathF.Abs(e.Wheel))
            Send<IWheelAcross>(Hits.At(p.Position, out _), p, static (h, p) => h.OnWheelAcross(p));
        else if (e.Wheel != 0)
            Send<IWheel>(Hits.At(p.Position, out _), p, static (h, p) => h.OnWheel(p));
    }

    /// <summary>Lets go of what is held, or else goes back.</summary>
    internal void GoBack(KeyPress escape)
    {
        if (escape.IsRepeated)
            return;
        if (pointers.Values.Any(static p => p is { IsDown: true, Dragged: not null }))
            CancelAll();
        else
            Back?.Invoke();
    }

    /// <summary>
    /// Returns what a key clicks: Enter what the keyboard has chosen, unless that has nothing to do, and so does Space where it has no meaning of
    /// its own, as in a text.
    /// </summary>
    Vector2? PlaceFor(KeyPress key, bool isInUse) =>
        key == new KeyPress(Key.Enter) ? Choice.PressPoint ?? Shortcut.PointFor(key)
        : key == new KeyPress(Key.Space) && !isInUse ? PlaceForSpace()
        : Shortcut.PointFor(key);

    Vector2? PlaceForSpace()
    {
        var own = Shortcut.PointFor(new(Key.Space));
        // Where both keys lead on, as in a story, Space has no meaning of its own.
        bool isLikeEnter = own == null || own == Shortcut.PointFor(new(Key.Enter));
        return isLikeEnter && Choice.Field == null ? Choice.PressPoint ?? own : own;
    }

    /// <summary>Clicks what a key clicks now, as if the player had not pressed it before.</summary>
    public void Press(KeyPress key)
    {
        series.Restart();
        Press(key, IsKeyInUse?.Invoke(key) == true);
    }

    bool Press(KeyPress key, bool isInUse)
    {
        if (TouchCount > 0 || key.IsRepeated)
            return false;
        var place = PlaceFor(key, isInUse);
        bool counts = series.Add(key, place is { } point ? TargetAt(point) : null);
        if (place != null && counts)
            Click(place.Value);
        return place != null;
    }

    /// <summary>Returns what a press there is meant for.</summary>
    SceneObject? TargetAt(Vector2 place) => Hits.At(place, out _) is var hit ? ClickedBy(hit) ?? hit : null;

    /// <summary>Returns what a key would click now, or null.</summary>
    public SceneObject? ClickedBy(KeyPress key) =>
        PlaceFor(key, IsKeyInUse?.Invoke(key) == true) is { } place ? ClickedBy(Hits.At(place, out _)) : null;

    /// <summary>A window manager that grabs the button to raise the window replays the press, so a very short click arrives twice.</summary>
    bool IsReplayed(in InputEvent press) =>
        press.Clicks > 1 && press.Position == lastPress.Position && press.Seconds - lastPress.Seconds < ReplaySeconds;

    /// <summary>Window systems report one change through several events, so repeats are dropped here.</summary>
    void SetWindowVisible(bool seen)
    {
        if (IsWindowVisible == seen)
            return;
        IsWindowVisible = seen;
        if (!seen)
            CancelAll();
        Engine.Sound.Muted = !seen;
        Engine.Objects.Pause(!seen);
    }

    PointerEvent Pointer(in InputEvent e)
    {
        if (!pointers.TryGetValue(e.Pointer, out var p))
            pointers[e.Pointer] = p = new() { Id = e.Pointer, Position = e.Position };
        p.Delta = p.Screen == Engine.Screen.Size ? e.Position - p.Position : default; // Another size moves all places.
        p.Screen = Engine.Screen.Size;
        p.Position = e.Position;
        if (e.Kind == InputKind.PointerDown)
            p.Shift = e.Shift;
        return p;
    }

    /// <param name="clicks">Whether a click may follow.</param>
    void Down(PointerEvent p, bool clicks)
    {
        if (p.IsDown || !AllowsMultiTouch && TouchCount > 0)
            return;
        p.Reset();
        p.IsDown = true;
        if (++TouchCount > 1)
            foreach (var other in pointers.Values)
                other.ClickHandler = null; // A second finger cancels all clicks.
        p.PressPosition = p.Position;
        p.PressTime = Engine.Clock.UnscaledTime;
        p.Counts = clicks;
        Touch = p.Position;
        Hover(p);
        p.Pressed = Hits.At(p.Position, out var camera);
        p.Camera = camera;
        // A press that does not count was meant for what was there before, and not for a field that has opened meanwhile.
        if (clicks && Selected is Component c && p.Pressed?.Transform.IsBelow(c.Transform) != true && !IsIdle(p))
        {
            interrupted = IsCovered(Selected) ? c as InputField : null;
            Selected = null;
        }
        p.DownHandler = Send<IPointerDown>(p.Pressed, p, static (h, p) => h.OnPointerDown(p)) ?? FindHandler<IPointerClick>(p.Pressed);
        p.ClickHandler = TouchCount == 1 && clicks ? FindHandler<IPointerClick>(p.Pressed) : null;
        p.Dragged = FindHandler<IDrag>(p.Pressed);
        SendTo<IDragPress>(p.Dragged, p, static (h, p) => h.OnDragPress(p));
        Pressed?.Invoke(p);
    }

    /// <summary>
    /// Lets an object that has just appeared take the press of a pointer that has waited for it with the button down. No click follows.
    /// </summary>
    public void TakeHeldPress(SceneObject appeared)
    {
        foreach (var p in pointers.Values)
            if (p.IsDown && Hits.At(p.Position, out _)?.Transform.IsBelow(appeared.Transform) == true)
                PressAgain(p);
    }

    void PressAgain(PointerEvent p)
    {
        p.IsCancelled = true;
        Release(p);
        Down(p, clicks: false);
    }

    /// <summary>Lets what lies below an object be dragged from where the object was pressed, which itself takes only clicks.</summary>
    public void DragBelow(PointerEvent p, HitBox pressed)
    {
        var place = p.Position;
        p.Position = p.PressPosition;
        pressed.Enabled = false;
        PressAgain(p);
        pressed.Enabled = true;
        p.Position = place;
        Move(p);
    }

    /// <summary>Whether a control is pressed that has nothing to do, such as the tab that is open. Who types then goes on with it.</summary>
    static bool IsIdle(PointerEvent p) =>
        FindHandler<ICursorTarget>(p.Pressed) is { } target && target.Get<ICursorTarget>()!.CursorAt(p) == PointerCursor.Arrow;

    void Move(PointerEvent p)
    {
        Hover(p);
        if (!p.IsDown)
            return;
        if (Touch != NoTouch)
            Touch = p.Position;
        if (p.Dragged is not { } target || target.Destroyed || p.Delta == Vector2.Zero)
            return;
        if (!p.DragBegun)
        {
            bool own = target == p.DownHandler || p.DownHandler == null;
            if (!own && p.IsAtPress)
                return;
            p.DragBegun = true;
            if (!own)
            {
                p.Claim();
                SendTo<IPointerUp>(p.DownHandler, p, static (h, p) => h.OnPointerUp(p));
                p.DownHandler = null;
            }
            SendTo<IBeginDrag>(target, p, static (h, p) => h.OnBeginDrag(p));
        }
        SendTo<IDrag>(p.Dragged, p, static (h, p) => h.OnDrag(p));
    }

    /// <summary>Hands the drag to the nearest ancestor with a drag handler. Returns false when there is none.</summary>
    public static bool PassDrag(PointerEvent p)
    {
        if (FindHandler<IDrag>(p.Dragged?.Transform.Parent?.Object) is not { } above)
            return false;
        var old = p.Dragged;
        p.Dragged = above;
        SendTo<IEndDrag>(old, p, static (h, p) => h.OnEndDrag(p));
        SendTo<IBeginDrag>(above, p, static (h, p) => h.OnBeginDrag(p));
        return true;
    }

    void Up(PointerEvent p)
    {
        if (p.IsDown)
            Release(p);
        if (p.Id == 0)
            return;
        Enter(p, null);
        pointers.Remove(p.Id); // Each new touch gets a new id.
    }

    void Release(PointerEvent p)
    {
        Touch = p.Position;
        Hover(p);
        SendTo<IPointerUp>(p.DownHandler, p, static (h, p) => h.OnPointerUp(p));
        if (p.DragBegun)
            SendTo<IEndDrag>(p.Dragged, p, static (h, p) => h.OnEndDrag(p));
        if (!p.IsCancelled && !p.IsClaimed && p.ClickHandler is { Destroyed: false } target && FindHandler<IPointerClick>(p.Over) == target)
        {
            LastClicked = target;
            Choice.NotePress(target, p.Position);
            SendTo<IPointerClick>(target, p, static (h, p) => h.OnPointerClick(p));
        }
        p.IsDown = false;
        p.Reset();
        TouchCount--;
    }

    /// <summary>Returns what takes a click on this object, or null.</summary>
    public static SceneObject? ClickedBy(SceneObject? hit) => FindHandler<IPointerClick>(hit);

    /// <summary>Clicks on an object, wherever it is now, unless something covers the place.</summary>
    /// <param name="part">The place in the object, from 0 at its lower left corner to 1.</param>
    public void Click(SceneObject target, Vector2 part)
    {
        var area = ScreenPlace.RectOf(target);
        var place = area.Min + area.Size * part;
        if (ClickedBy(Hits.At(place, out _)) == target)
            Click(place, LatePointer);
    }

    /// <summary>Clicks with a pointer of its own, because the mouse may rest somewhere else.</summary>
    void Click(Vector2 place, long pointer = KeyboardPointer)
    {
        var p = Pointer(new(InputKind.PointerDown, place, pointer));
        Down(p, clicks: true);
        Up(p);
    }

    /// <summary>Ends a press that the player has not ended.</summary>
    void Cancel(PointerEvent p)
    {
        p.IsCancelled = true;
        Up(p);
    }

    void CancelAll()
    {
        foreach (var p in pointers.Values.ToArray())
            Cancel(p);
    }

    void Hover(PointerEvent p)
    {
        var over = Hits.At(p.Position, out _);
        if (over != p.Over)
            Enter(p, over);
    }

    static void Enter(PointerEvent p, SceneObject? over)
    {
        var left = FindHandler<IPointerExit>(p.Over);
        var entered = FindHandler<IPointerEnter>(over);
        p.Over = over;
        if (left == entered)
            return;
        SendTo<IPointerExit>(left, p, static (h, p) => h.OnPointerExit(p));
        SendTo<IPointerEnter>(entered, p, static (h, p) => h.OnPointerEnter(p));
    }

    /// <summary>Returns the nearest object, from this one upwards, that has an active handler of this type.</summary>
    internal static SceneObject? FindHandler<T>(SceneObject? from)
        where T : class
    {
        if (from is not { Destroyed: false })
            return null;
        for (Transform? at = from.Transform; at != null; at = at.Parent)
        for (int i = 0; i < at.Object.Components.Count; i++) // An enumerator would allocate, and the cursor asks in every frame.
            if (at.Object.Components[i] is T and Component { IsActive: true })
                return at.Object;
        return null;
    }

    /// <summary>Sends an event to the nearest object, from this one upwards, that handles it, and returns that object.</summary>
    public static SceneObject? Send<T>(SceneObject? from, PointerEvent p, Action<T, PointerEvent> call)
        where T : class
    {
        var owner = FindHandler<T>(from);
        SendTo(owner, p, call);
        return owner;
    }

    static void SendTo<T>(SceneObject? to, PointerEvent p, Action<T, PointerEvent> call)
        where T : class
    {
        if (to is not { Destroyed: false })
            return;
        for (int i = 0; i < to.Components.Count; i++)
            if (to.Components[i] is T handler && to.Components[i].IsActive)
                try
                {
                    call(handler, p);
                }
                catch (Exception e)
                {
                    Log.Error($"{to.Path}: {typeof(T).Name[1..]}", e);
                }
    }
}
