using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>An SDL window with its OpenGL context. Use it only on the thread that created it.</summary>
public sealed unsafe class SdlWindow : IWindow, IDisposable
{
    readonly SDL_GLContextState* context;

    /// <summary>The window's size in pixels when <see cref="Picture"/> was measured.</summary>
    Vector2 measured;

    public SDL_Window* Handle { get; }
    public GL Gl { get; }
    public Rect Picture { get; private set; }

    /// <summary>The pixels per window coordinate, which is above 1 on high-DPI displays.</summary>
    public float Density { get; private set; } = 1;

    /// <summary>Whether the window is headless. Rendering and screenshots still work.</summary>
    public bool IsOffscreen { get; }

    public bool HasNewSize
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return false; // Windows and macOS resize a window only while SDL reads the events, and no frame may be under way then.
            SDL_PumpEvents(); // They stay in the queue for the next frame.
            int w,
                h;
            SDL_GetWindowSizeInPixels(Handle, &w, &h);
            return new Vector2(w, h) != measured;
        }
    }

    /// <summary>The size that the window was created with, which a window manager may have reduced.</summary>
    public Vector2 RequestedSize { get; }

    public bool IsFullScreen
    {
        get => SDL_GetWindowFlags(Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(Handle, value);
    }

    /// <summary>Whether a new picture waits for the display's refresh. Without it, a picture may be shown for less than a refresh.</summary>
    public bool WaitsForDisplay
    {
        get;
        set
        {
            if (field != value)
                SDL_GL_SetSwapInterval(value ? 1 : 0);
            field = value;
        }
    }

    /// <summary>The memory of the window's place, or null when it is not remembered.</summary>
    public WindowPlacement? Placement { get; set; }

    /// <param name="hidden">Whether the window stays hidden until <see cref="Show"/>, so that the player does not see it being placed.</param>
    public SdlWindow(string title, int width, int height, bool offscreen = false, bool waitsForDisplay = true, bool hidden = false)
    {
        RequestedSize = new(width, height);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // Touches must not also arrive as mouse events.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // Our input fields draw the IME composition.
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8); // A pen is a mouse, and not a finger as well.
        // With Num Lock off, the keypad's keys are arrows. The other two options are SDL's default, for shortcuts on Russian keyboards.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8); // A table that is left alone lets the screen go dark and lock.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // The click that brings the window to the front counts too.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libX11.so.6", out var x11))
            ((delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)NativeLibrary.GetExport(x11, "XSetErrorHandler"))(&Ignore);
        if (offscreen || !SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            IsOffscreen = true;
            // SDL's offscreen driver needs EGL, which Windows and macOS lack. There a hidden window serves.
            if (OperatingSystem.IsLinux())
                SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
                throw new SdlException("No display");
        }

        // The pointer must not promise that a file can be dropped here.
        foreach (var drop in (ReadOnlySpan<SDL_EventType>)[SDL_EventType.SDL_EVENT_DROP_FILE, SDL_EventType.SDL_EVENT_DROP_TEXT])
            SDL_SetEventEnabled((uint)drop, false);

        // Without a display, SDL may also choose one of these drivers by itself.
        IsOffscreen |= SDL_GetCurrentVideoDriver() is "offscreen" or "dummy";

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // macOS requires this flag.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0); // Depth, stencil and MSAA belong to our own framebuffers.

        var visibility =
            IsOffscreen && !OperatingSystem.IsLinux() ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (hidden && !IsOffscreen)
            visibility |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        Handle = SDL_CreateWindow(
            title,
            width,
            height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | visibility
        );
        if (Handle == null)
            throw new SdlException("No window");
        context = SDL_GL_CreateContext(Handle);
        if (context == null)
            throw new SdlException("No OpenGL 3.3");
        SDL_GL_SetSwapInterval(0); // Drivers differ in what they begin with.
        WaitsForDisplay = waitsForDisplay;
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        Measure();
    }

    // X11's default error handler exits the process, even when a program that requested our clipboard has merely closed.
    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    public void Measure()
    {
        int w,
            h;
        SDL_GetWindowSizeInPixels(Handle, &w, &h);
        Density = SDL_GetWindowPixelDensity(Handle);
        float wide = Math.Min(w, MathF.Round(h * Screen.Widest)),
            high = Math.Min(h, MathF.Round(w / Screen.Tallest));
        Picture = new(MathF.Floor((w - wide) / 2), MathF.Floor((h - high) / 2), Math.Max(1, wide), Math.Max(1, high));
        measured = new(w, h);
    }

    /// <summary>Asks the window system for another size and waits for its answer, which then arrives as an event.</summary>
    public void Resize(int width, int height)
    {
        if (!SDL_SetWindowSize(Handle, width, height))
            throw new SdlException($"No window of {width} x {height}");
        SDL_SyncWindow(Handle);
    }

    public int PixelHeight => (int)measured.Y;

    /// <summary>Converts window coordinates to screen points.</summary>
    public Vector2 ToScreen(float x, float y)
    {
        var whole = Engine.Screen.WithFooter;
        return (new Vector2(x * Density, PixelHeight - y * Density) - Picture.Min) * whole.Size / Picture.Size + whole.Min;
    }

    public Vector2 FromScreen(Vector2 point)
    {
        var whole = Engine.Screen.WithFooter;
        var p = (point - whole.Min) * Picture.Size / whole.Size + Picture.Min;
        return new Vector2(p.X, PixelHeight - p.Y) / Density;
    }

    /// <param name="icon">A bitmap with RGBA bytes and straight alpha.</param>
    public void SetIcon(SKBitmap icon)
    {
        var surface = SurfaceOf(icon);
        SDL_SetWindowIcon(Handle, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Makes an SDL surface that shares the bitmap's RGBA bytes. The caller destroys it.</summary>
    internal static SDL_Surface* SurfaceOf(SKBitmap picture) =>
        SDL_CreateSurfaceFrom(
            picture.Width,
            picture.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            picture.GetPixels(),
            picture.RowBytes
        );

    /// <summary>Shows a hidden window. It is black, since some systems fill a window white until its first picture.</summary>
    public void Show()
    {
        SDL_ShowWindow(Handle);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        Swap();
    }

    /// <summary>Brings the window to the front, even when it is minimised.</summary>
    public void Raise()
    {
        if (SDL_GetWindowFlags(Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void Swap() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
