/*
 * Builds SDL events for presses, pointer moves, wheel turns, text, keys and window notices. A
 * public method takes an event of the right type from New, stamps it with the window's ID, fills
 * in its own fields and hands it to Push. Points arrive in screen coordinates and pass through
 * window.FromScreen first. The methods return once the event is queued, without waiting for it to
 * be handled.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>Injects mouse and keyboard events into SDL's event queue, so that they take the same path as a player's.</summary>
sealed unsafe class RobotInput(SdlWindow window)
{
    SDL_WindowID Id => SDL_GetWindowID(window.Handle);

    static SDL_Event New(SDL_EventType type) => new() { type = (uint)type };

    static void Push(SDL_Event e)
    {
        // SDL also returns false when an event filter drops the event, so that raises the
        // exception too.
        if (!SDL_PushEvent(&e))
            throw new SdlException("The event was refused");
    }

    public void Button(bool down, Vector2 point)
    {
        var p = window.FromScreen(point);
        var e = New(down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP);
        e.button.windowID = Id;
        e.button.button = 1;
        e.button.down = down;
        e.button.clicks = 1;
        e.button.x = p.X;
        e.button.y = p.Y;
        Push(e);
    }

    public void Move(Vector2 point)
    {
        var p = window.FromScreen(point);
        var e = New(SDL_EventType.SDL_EVENT_MOUSE_MOTION);
        e.motion.windowID = Id;
        e.motion.x = p.X;
        e.motion.y = p.Y;
        Push(e);
    }

    public void Wheel(Vector2 point, float way)
    {
        var p = window.FromScreen(point);
        var e = New(SDL_EventType.SDL_EVENT_MOUSE_WHEEL);
        e.wheel.windowID = Id;
        e.wheel.y = way;
        e.wheel.mouse_x = p.X;
        e.wheel.mouse_y = p.Y;
        Push(e);
    }

    public void Type(string text)
    {
        var e = New(SDL_EventType.SDL_EVENT_TEXT_INPUT);
        // The string is never freed, because SDL's queue keeps the pointer and a script types little.
        e.text.windowID = Id;
        e.text.text = (byte*)Marshal.StringToCoTaskMemUTF8(text);
        Push(e);
    }

    public void Key(Key key)
    {
        // The press is queued before the release, so one call is a whole keystroke. If the press
        // is refused, the exception keeps the release from being queued.
        foreach (bool down in new[] { true, false })
        {
            var e = New(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP);
            e.key.windowID = Id;
            e.key.key = SdlInput.CodeOf(key);
            e.key.down = down;
            Push(e);
        }
    }

    public void Window(string notice)
    {
        // The notice is the rest of an SDL event name, in upper or lower case: "focus_lost"
        // becomes SDL_EVENT_WINDOW_FOCUS_LOST. An unknown name makes Enum.Parse throw before
        // anything is queued.
        var e = New(Enum.Parse<SDL_EventType>("SDL_EVENT_WINDOW_" + notice.ToUpperInvariant()));
        e.window.windowID = Id;
        Push(e);
    }
}
