using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>
/// Translates SDL events into engine input. It doesn't poll the devices for presses, so injected events behave like real ones and a click
/// between two frames is never lost.
/// </summary>
public sealed unsafe class SdlInput(SdlWindow window)
{
    /// <summary>The time and the distance in screen points within which two taps make a double tap.</summary>
    const double DoubleTapSeconds = .4;
    const float DoubleTapDistance = 80;

    IKeyboardTarget? selected;
    Rect? typing;
    InputEvent lastTap;
    float lastTapTime;

    /// <summary>
    /// Whether SDL has missed that the mouse button was released. It then believes that it is still down, and leaves out the next press.
    /// </summary>
    bool hasLostRelease;

    /// <summary>Whether the system said in the last frame that the button is up, although SDL took it for pressed.</summary>
    bool isReleaseMissing;

    /// <summary>Whether a pen presses. SDL counts it as the mouse's button, which the system takes to be up all the while.</summary>
    bool isPenDown;

    /// <summary>Queues all pending events. Returns false when the player quits.</summary>
    public bool Read(out bool resized)
    {
        UpdateTextInput();
        if (hasLostRelease)
            NoticeLeftOutPress();
        resized = false;
        SDL_Event e;
        bool stay = true;
        while (SDL_PollEvent(&e))
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    stay = false;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    // This cannot wait for the frame, because the pointer events that follow are measured on the new screen.
                    window.Measure();
                    Engine.Resize(window.Picture.Size);
                    resized = true;
                    window.Placement?.Track();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOVED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                    window.Placement?.Track();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                    window.Placement?.LimitSize();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when Engine.Input.TouchCount == 0:
                    Engine.Input.Add(new(InputKind.PointerLeave, new(-1, -1))); // Nothing lies there, so nothing stays lit.
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenKey(e.key):
                    if (!e.key.repeat)
                        window.IsFullScreen = !window.IsFullScreen;
                    break;
                default:
                    if (e.Type is SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED)
                        hasLostRelease |= IsReleasedUnnoticed; // The press that brings the focus hides an earlier loss.
                    else if (
                        e.Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                        && e.button.which == SDL_PEN_MOUSEID
                    )
                        isPenDown = e.button.down;
                    else if (e.Type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP && e.button.Button == SDLButton.SDL_BUTTON_LEFT)
                    {
                        if (hasLostRelease) // The click was shorter than a frame.
                            Engine.Input.Add(new(InputKind.PointerDown, window.ToScreen(e.button.x, e.button.y)));
                        hasLostRelease = false;
                    }
                    if (e.Type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN && e.button.Button == SDLButton.SDL_BUTTON_LEFT)
                        hasLostRelease = false; // SDL reports presses again, so none has to be added.
                    if (Translate(e) is { } known)
                        Engine.Input.Add(known);
                    break;
            }
        NoticeLostRelease();
        return stay;
    }

    /// <summary>
    /// Ends a press whose release outside the window has not reached SDL, as happens when the pointer had entered just before the press. In the
    /// first frame, the release may only be on its way.
    /// </summary>
    void NoticeLostRelease()
    {
        bool wasMissing = isReleaseMissing;
        isReleaseMissing = !hasLostRelease && Engine.Input.TouchCount > 0 && IsReleasedUnnoticed;
        if (!wasMissing || !isReleaseMissing)
            return;
        Engine.Input.Add(new(InputKind.PointerCancel));
        hasLostRelease = true;
    }

    bool IsReleasedUnnoticed => !isPenDown && IsDown(SDL_GetMouseState(null, null)) && !IsDown(SDL_GetGlobalMouseState(null, null));

    /// <summary>Asks the system itself for the press that SDL leaves out, so that it can begin a drag.</summary>
    void NoticeLeftOutPress()
    {
        float x,
            y;
        int left,
            top,
            width,
            height;
        if (SDL_GetMouseFocus() != window.Handle || !IsDown(SDL_GetGlobalMouseState(&x, &y)))
            return;
        if (!IsDown(SDL_GetMouseState(null, null)))
        {
            hasLostRelease = false; // SDL has learnt of the release after all, and reports this press itself.
            return;
        }
        // SDL has not followed the pointer either, which may press something beside the window.
        SDL_GetWindowPosition(window.Handle, &left, &top);
        SDL_GetWindowSize(window.Handle, &width, &height);
        (x, y) = (x - left, y - top);
        if (x < 0 || y < 0 || x >= width || y >= height)
            return;
        Engine.Input.Add(new(InputKind.PointerDown, window.ToScreen(x, y)));
        hasLostRelease = false;
    }

    static bool IsDown(SDL_MouseButtonFlags buttons) => (buttons & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    /// <summary>F11, Alt+Enter, and Ctrl+Cmd+F as on a Mac, which keeps F11 for itself.</summary>
    static bool IsFullScreenKey(in SDL_KeyboardEvent press) =>
        press.key == SDL_Keycode.SDLK_F11
        || press.key == SDL_Keycode.SDLK_RETURN && Has(press.mod, SDL_Keymod.SDL_KMOD_ALT)
        || press.key == SDL_Keycode.SDLK_F && Has(press.mod, SDL_Keymod.SDL_KMOD_CTRL) && Has(press.mod, SDL_Keymod.SDL_KMOD_GUI);

    /// <summary>Starts and stops text input with the focused or chosen field, and keeps the input method (IME) beside the caret.</summary>
    void UpdateTextInput()
    {
        if (selected != null && Engine.Input.Selected != selected && typing != null)
            SDL_ClearComposition(window.Handle); // The field has taken the unfinished word, which would also be written into the next one.
        selected = Engine.Input.Selected;
        var caret = (selected ?? Engine.Input.Choice.Field)?.Caret;
        if (caret == typing)
            return;
        if (caret is { } place)
        {
            var (low, high) = (window.FromScreen(place.Min), window.FromScreen(place.Max));
            var area = new SDL_Rect
            {
                x = (int)low.X,
                y = (int)high.Y,
                w = (int)(high.X - low.X) + 1,
                h = (int)(low.Y - high.Y),
            };
            SDL_SetTextInputArea(window.Handle, &area, 0);
            if (typing == null)
                SDL_StartTextInput(window.Handle);
        }
        else
            SDL_StopTextInput(window.Handle);
        typing = caret;
    }

    /// <summary>A window system that scales tells places in units of several pixels.</summary>
    float WholePixels(float place) => MathF.Floor(place * window.Density) / window.Density;

    InputEvent? Translate(in SDL_Event e) =>
        e.Type switch
        {
            // X11 tells parts of a pixel while the mouse moves, and none when another window covers or uncovers it. That must be no movement.
            SDL_EventType.SDL_EVENT_MOUSE_MOTION => new(
                InputKind.PointerMove,
                window.ToScreen(WholePixels(e.motion.x), WholePixels(e.motion.y))
            ),
            SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT => Click(
                new(
                    InputKind.PointerDown,
                    window.ToScreen(e.button.x, e.button.y),
                    Clicks: e.button.clicks,
                    Seconds: e.button.timestamp / 1e9,
                    Shift: Has(SDL_GetModState(), SDL_Keymod.SDL_KMOD_SHIFT)
                )
            ),
            SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT => new(
                InputKind.PointerUp,
                window.ToScreen(e.button.x, e.button.y)
            ),
            SDL_EventType.SDL_EVENT_MOUSE_WHEEL => new(
                InputKind.Wheel,
                window.ToScreen(e.wheel.mouse_x, e.wheel.mouse_y),
                Wheel: e.wheel.y,
                WheelAcross: e.wheel.x
            ),
            SDL_EventType.SDL_EVENT_FINGER_DOWN => Tap(
                new(InputKind.PointerDown, Finger(e), FingerId(e), Seconds: e.tfinger.timestamp / 1e9)
            ),
            SDL_EventType.SDL_EVENT_FINGER_MOTION => new(InputKind.PointerMove, Finger(e), FingerId(e)),
            SDL_EventType.SDL_EVENT_FINGER_UP => new(InputKind.PointerUp, Finger(e), FingerId(e)),
            SDL_EventType.SDL_EVENT_FINGER_CANCELED => new(InputKind.PointerCancel, Finger(e), FingerId(e)),
            SDL_EventType.SDL_EVENT_KEY_DOWN => new(InputKind.KeyDown, Key: KeyOf(e)),
            SDL_EventType.SDL_EVENT_KEY_UP => new(InputKind.KeyUp, Key: KeyOf(e)),
            SDL_EventType.SDL_EVENT_TEXT_INPUT => new(InputKind.Text, Text: e.text.GetText() ?? ""),
            SDL_EventType.SDL_EVENT_TEXT_EDITING => new(InputKind.Composing, Text: e.edit.GetText() ?? ""),
            SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST => new(InputKind.FocusLost),
            SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED => new(InputKind.FocusGained),
            SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED
            or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN
            or SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND => new(InputKind.Hidden),
            SDL_EventType.SDL_EVENT_WINDOW_RESTORED
            or SDL_EventType.SDL_EVENT_WINDOW_SHOWN
            or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND => new(InputKind.Shown),
            _ => null,
        };

    /// <summary>
    /// Corrects SDL's count of clicks, which goes by a clock that runs on while a frame takes long: the second click on a panel that has closed
    /// would then count as a first one, on what the panel had covered.
    /// </summary>
    InputEvent Click(InputEvent click)
    {
        bool isSlow = click.Seconds - lastTap.Seconds > DoubleTapSeconds;
        var tap = Tap(click);
        return isSlow ? tap : click;
    }

    /// <summary>Counts taps, which SDL does for the mouse only.</summary>
    InputEvent Tap(InputEvent tap)
    {
        float now = Engine.Clock.UnscaledTime;
        bool isNext = now - lastTapTime < DoubleTapSeconds && Vector2.Distance(tap.Position, lastTap.Position) < DoubleTapDistance;
        lastTapTime = now;
        return lastTap = tap with { Clicks = Math.Max(tap.Clicks, isNext ? lastTap.Clicks + 1 : 1) };
    }

    Vector2 Finger(in SDL_Event e)
    {
        int w,
            h;
        SDL_GetWindowSize(window.Handle, &w, &h);
        return window.ToScreen(e.tfinger.x * w, e.tfinger.y * h);
    }

    static long FingerId(in SDL_Event e) => 1 + (long)e.tfinger.fingerID; // Id 0 is the mouse.

    static KeyPress KeyOf(in SDL_Event e) => KeyOf(e.key, OperatingSystem.IsMacOS());

    internal static KeyPress KeyOf(in SDL_KeyboardEvent press, bool isMac)
    {
        var key = keys.GetValueOrDefault(press.key);
        bool shift = Has(press.mod, SDL_Keymod.SDL_KMOD_SHIFT),
            command = Has(press.mod, SDL_Keymod.SDL_KMOD_GUI);
        // On a Mac, Option goes by words and Command to the line's ends.
        if (isMac && key is Key.Left or Key.Right && command)
            return new(key == Key.Left ? Key.Home : Key.End, shift, IsRepeated: press.repeat);
        bool isByWords = isMac && key is Key.Left or Key.Right or Key.Back or Key.Delete;
        bool control = isByWords ? Has(press.mod, SDL_Keymod.SDL_KMOD_ALT) : command || Has(press.mod, SDL_Keymod.SDL_KMOD_CTRL);
        return new(key, shift, control, press.repeat);
    }

    static bool Has(SDL_Keymod pressed, SDL_Keymod either) => (pressed & either) != 0;

    internal static SDL_Keycode CodeOf(Key key) => keys.First(k => k.Value == key).Key;

    static readonly Dictionary<SDL_Keycode, Key> keys = MakeKeys();

    static Dictionary<SDL_Keycode, Key> MakeKeys()
    {
        var found = new Dictionary<SDL_Keycode, Key> { [SDL_Keycode.SDLK_RETURN] = Key.Enter, [SDL_Keycode.SDLK_BACKSPACE] = Key.Back };
        foreach (var key in Enum.GetValues<Key>())
            if (Enum.TryParse("SDLK_" + key.ToString().ToUpperInvariant(), out SDL_Keycode code))
                found.TryAdd(code, key);
        return found;
    }
}
