using Newtonsoft.Json;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>
/// Keeps a window's size, position and maximised or full-screen state between runs. They belong to the computer and not to the account,
/// so they have a file of their own.
/// </summary>
public sealed unsafe class WindowPlacement(SdlWindow window, string file)
{
    /// <summary>The least size, in the units of a screen at 100 %.</summary>
    const int MinWidth = 270,
        MinHeight = 400;

    /// <summary>A window takes at most this share of the work area, which leaves room for its title bar.</summary>
    const float MaxShareOfWorkArea = .92f;

    /// <param name="X">The left edge, or null where the window system does not tell it, as Wayland does not.</param>
    sealed record Placement(int? X, int? Y, int Width, int Height, bool IsMaximised = false, bool IsFullScreen = false);

    /// <summary>The bounds are those that the window last had while it was neither maximised nor full screen.</summary>
    Placement current = new(null, null, 0, 0);

    static bool TellsPositions => SDL_GetCurrentVideoDriver() != "wayland";

    /// <summary>
    /// The window's units for each unit of a screen at 100 %. They count pixels on Windows and X11, where a window on a high-resolution screen
    /// needs more of them; elsewhere the system enlarges the window by itself.
    /// </summary>
    float Scale => SDL_GetWindowDisplayScale(window.Handle) / SDL_GetWindowPixelDensity(window.Handle) is > 0 and var scale ? scale : 1;

    /// <summary>
    /// Shows the window where it was last time, or in the middle of the screen if most of it would lie outside. Without a usable record it
    /// opens as <see cref="Fit"/> does. On another display than last time, it still opens in full screen or maximised.
    /// </summary>
    public void Restore()
    {
        var stored = Read();
        if (stored != null && !FitsDisplay(stored))
            stored = stored with { X = null, Y = null };
        if (stored == null || !FitsDisplay(stored))
            stored = FitToWorkArea() with
            {
                IsMaximised = stored is { IsMaximised: true },
                IsFullScreen = stored is { IsFullScreen: true },
            };
        Show(stored);
    }

    /// <summary>Shows the window in the middle of the screen, as large as it was requested where the screen has room for that.</summary>
    public void Fit() => Show(FitToWorkArea());

    /// <summary>Shows the window with exactly the size that it was created with.</summary>
    public void Keep() => Show(null);

    void Show(Placement? placement)
    {
        if (placement != null)
            Place(placement);
        LimitSize();
        window.Show();
        // A hidden window would get the full screen of the first monitor, wherever it has been put.
        if (placement is { IsFullScreen: true })
            window.IsFullScreen = true;
        SDL_SyncWindow(window.Handle);
        window.Measure();
        Track();
    }

    /// <summary>Sets the least size. Call it again when the window has come to a screen with another scale.</summary>
    public void LimitSize()
    {
        float scale = Scale;
        if (WorkArea() is { } area)
            scale = Math.Min(scale, MaxShareOfWorkArea * Math.Min((float)area.w / MinWidth, (float)area.h / MinHeight));
        SDL_SetWindowMinimumSize(window.Handle, (int)(MinWidth * scale), (int)(MinHeight * scale));
    }

    /// <summary>Records the window's state. Call it whenever the window has moved or changed its size.</summary>
    public void Track()
    {
        var flags = SDL_GetWindowFlags(window.Handle);
        if (flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        if (window.IsFullScreen)
            current = current with { IsFullScreen = true }; // It may have been maximised, and then will be so again.
        else
            current = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)
                ? current with
                {
                    IsMaximised = true,
                    IsFullScreen = false,
                }
                : Bounds();
    }

    public void Save()
    {
        try
        {
            File.WriteAllText(file, JsonConvert.SerializeObject(current));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place cannot be saved in {file}: {e.Message}");
        }
    }

    Placement? Read()
    {
        try
        {
            return File.Exists(file) ? JsonConvert.DeserializeObject<Placement>(File.ReadAllText(file)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The window's place cannot be read from {file}: {e.Message}");
            return null;
        }
    }

    void Place(Placement placement)
    {
        current = placement;
        SDL_SetWindowSize(window.Handle, placement.Width, placement.Height);
        var (x, y) = placement is { X: { } left, Y: { } top } ? (left, top) : Centred(placement.Width, placement.Height);
        SDL_SetWindowPosition(window.Handle, x, y);
        SDL_SyncWindow(window.Handle);
        if (placement.IsMaximised)
            SDL_MaximizeWindow(window.Handle);
    }

    Placement Bounds()
    {
        SDL_Rect bounds;
        SDL_GetWindowPosition(window.Handle, &bounds.x, &bounds.y);
        SDL_GetWindowSize(window.Handle, &bounds.w, &bounds.h);
        return TellsPositions ? new(bounds.x, bounds.y, bounds.w, bounds.h) : new(null, null, bounds.w, bounds.h);
    }

    /// <summary>Returns the part of the window's display that panels and docks leave free.</summary>
    SDL_Rect? WorkArea() =>
        // SDL keeps a monitor in its list that was switched off, with an empty work area.
        WorkArea(SDL_GetDisplayForWindow(window.Handle)) ?? WorkArea(SDL_GetPrimaryDisplay());

    static SDL_Rect? WorkArea(SDL_DisplayID display)
    {
        SDL_Rect area;
        return SDL_GetDisplayUsableBounds(display, &area) && area is { w: > 0, h: > 0 } ? area : null;
    }

    Placement FitToWorkArea()
    {
        if (WorkArea() is not { } area)
            return Bounds();
        var wanted = window.RequestedSize;
        float scale = Math.Min(Scale, MaxShareOfWorkArea * Math.Min(area.w / wanted.X, area.h / wanted.Y));
        return new(null, null, (int)(wanted.X * scale), (int)(wanted.Y * scale));
    }

    (int X, int Y) Centred(int width, int height) =>
        WorkArea() is { } area ? (area.x + (area.w - width) / 2, area.y + (area.h - height) / 2) : (0, 0);

    /// <summary>Tells whether a window would fit a display and have its middle on it. Displays come and go between runs.</summary>
    bool FitsDisplay(Placement placement)
    {
        if (placement is not { Width: >= MinWidth, Height: >= MinHeight })
            return false;
        if (placement is not { X: { } x, Y: { } y })
            return WorkArea() is { } area && placement.Width <= area.w && placement.Height <= area.h;
        var middle = new SDL_Point { x = x + placement.Width / 2, y = y + placement.Height / 2 };
        SDL_Rect display;
        return SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&middle), &display)
            && placement.Width <= display.w
            && placement.Height <= display.h
            && middle.x >= display.x
            && middle.x < display.x + display.w
            && middle.y >= display.y
            && middle.y < display.y + display.h;
    }
}
