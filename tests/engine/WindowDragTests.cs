/*
 * Checks that WindowDragFrames runs an engine frame when a live resize event arrives, and that it
 * does so under the right conditions. Drag pushes the event, SDL calls its event watchers inside
 * that push, and FramesOf compares Engine.Clock.Frame before and after. Window, renderer, world
 * and frames build on one another, so they are made in this order and disposed in reverse.
 */
using SDL;
using static SDL.SDL3;

namespace Pelvane.Tests;

public class WindowDragTests
{
    /// <summary>Sends what SDL sends on Windows and macOS from inside its calls for events.</summary>
    static unsafe void Drag(int isDragged = 1)
    {
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        // For an exposed event, SDL sets data1 to 1 during a live resize and to 0 otherwise.
        e.window.data1 = isDragged;
        SDL_PushEvent(&e);
    }

    sealed class Dragged : Component
    {
        /// <summary>
        /// Pushes the event from within a frame. If frames could nest, each update would start
        /// another one without end; the expected count stays 1.
        /// </summary>
        protected internal override void OnUpdate() => Drag();
    }

    [Fact]
    public void Frames_go_on_while_the_window_is_dragged_but_never_within_another_frame()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        using var frames = new WindowDragFrames(window, renderer);
        int FramesOf(Action action)
        {
            int before = Engine.Clock.Frame;
            action();
            return Engine.Clock.Frame - before;
        }

        // Nothing runs until AreAllowed is set.
        Assert.Equal(0, FramesOf(() => Drag()));
        frames.AreAllowed = true;
        new SceneObject("Dragged").Add<Dragged>();
        Assert.Equal(1, FramesOf(() => Drag()));
        Assert.Equal(1, FramesOf(() => Drag()));
        Assert.Equal(0, FramesOf(() => Drag(isDragged: 0)));
        Assert.Equal(0, FramesOf(() => RunOnAnotherThread(() => Drag())));

        window.Resize(480, 480);
        Drag();
        // The frame run by the drag must itself take over the window's new size.
        Assert.Equal(window.Picture.Size, Engine.Screen.Pixels);
        Assert.Equal(480, window.Picture.Width);
        Assert.Equal(0, world.Errors);
    }

    static void RunOnAnotherThread(ThreadStart action)
    {
        var thread = new Thread(action);
        thread.Start();
        // Waiting here ensures that the event has been handled before FramesOf reads the counter
        // again.
        thread.Join();
    }
}
