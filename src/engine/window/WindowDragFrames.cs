using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>
/// Lets the game go on while the player moves the window or pulls at its edge. Windows and macOS then keep the main thread inside SDL's calls
/// for events until the button is released, and SDL asks for a new picture from there.
/// </summary>
sealed unsafe class WindowDragFrames : IDisposable
{
    readonly SdlWindow window;
    readonly GlRenderer renderer;
    readonly GCHandle self;

    public WindowDragFrames(SdlWindow window, GlRenderer renderer)
    {
        this.window = window;
        this.renderer = renderer;
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
    }

    /// <summary>Whether the main loop is waiting for events, so that no other frame is under way.</summary>
    public bool AreAllowed { get; set; }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnSdlEvent(nint self, SDL_Event* e)
    {
        // The 1 tells that the window is being dragged. Any other exposure reaches the main loop at once.
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1 && Engine.MainThread.IsCurrent)
            ((WindowDragFrames)GCHandle.FromIntPtr(self).Target!).Run();
        return true;
    }

    void Run()
    {
        if (!AreAllowed)
            return;
        AreAllowed = false;
        Guard.Run("A frame while the window is dragged", Frame); // No exception may pass through SDL.
        AreAllowed = true;
    }

    void Frame()
    {
        var shown = window.Picture;
        window.Measure();
        bool resized = window.Picture != shown;
        if (resized)
            Engine.Resize(window.Picture.Size);
        Engine.Frame();
        if (resized)
            renderer.Show();
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
        self.Free();
    }
}
