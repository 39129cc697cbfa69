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
    const int MinWidth = 270,
        MinHeight = 400;

    /// <summary>A window takes at most this share of the work area, which leaves room for its title bar.</summary>
    const float MaxShareOfWorkArea = .92f;

    sealed record Placement(int X, int Y, int Width, int Height, bool IsMaximised = false, bool IsFullScreen = false);

    /// <summary>The bounds are those that the window last had while it was neither maximised nor full screen.</summary>
    Placement current = new(0, 0, 0, 0);

    /// <summary>
    /// Puts the window where it was last time, and shows it. Without a usable record, it shrinks the window to fit the screen and centres it.
    /// </summary>
    /// <param name="keepsSize">Whether the window's present size was asked for, so that the record is ignored.</param>
    public void Restore(bool keepsSize)
    {
        SDL_SetWindowMinimumSize(window.Handle, MinWidth, MinHeight);
        if (!keepsSize)
            Apply(Read() is { } stored && IsOnScreen(stored) ? stored : FitToWorkArea());
        window.Show();
        SDL_SyncWindow(window.Handle);
        window.Measure();
        Track();
    }

    /// <summary>Records the window's state. Call it whenever the window has moved or changed its size.</summary>
    public void Track()
    {
        var flags = SDL_GetWindowFlags(window.Handle);
        if (flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            return;
        bool isMaximised = flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);
        current =
            isMaximised || window.IsFullScreen ? current with { IsMaximised = isMaximised, IsFullScreen = window.IsFullScreen } : Bounds();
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

    void Apply(Placement placement)
    {
        current = placement;
        SDL_SetWindowSize(window.Handle, placement.Width, placement.Height);
        SDL_SetWindowPosition(window.Handle, placement.X, placement.Y);
        SDL_SyncWindow(window.Handle);
        if (placement.IsMaximised)
            SDL_MaximizeWindow(window.Handle);
        window.IsFullScreen = placement.IsFullScreen;
    }

    Placement Bounds()
    {
        SDL_Rect bounds;
        SDL_GetWindowPosition(window.Handle, &bounds.x, &bounds.y);
        SDL_GetWindowSize(window.Handle, &bounds.w, &bounds.h);
        return new(bounds.x, bounds.y, bounds.w, bounds.h);
    }

    Placement FitToWorkArea()
    {
        SDL_Rect area;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window.Handle), &area))
            return Bounds();
        var wanted = window.RequestedSize;
        float scale = Math.Min(1, MaxShareOfWorkArea * Math.Min(area.w / wanted.X, area.h / wanted.Y));
        int width = (int)(wanted.X * scale);
        int height = (int)(wanted.Y * scale);
        return new(area.x + (area.w - width) / 2, area.y + (area.h - height) / 2, width, height);
    }

    /// <summary>Tells whether a window would fit a display and have its middle on it. Displays come and go between runs.</summary>
    static bool IsOnScreen(Placement placement)
    {
        var middle = new SDL_Point { x = placement.X + placement.Width / 2, y = placement.Y + placement.Height / 2 };
        SDL_Rect display;
        return placement is { Width: >= MinWidth, Height: >= MinHeight }
            && SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&middle), &display)
            && placement.Width <= display.w
            && placement.Height <= display.h
            && middle.x >= display.x
            && middle.x < display.x + display.w
            && middle.y >= display.y
            && middle.y < display.y + display.h;
    }
}
