using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The main loop, which polls input and runs frames until the player quits.</summary>
public sealed unsafe class GameLoop(SdlWindow window, GlRenderer renderer)
{
    const double SleepGapSeconds = 30;

    readonly SdlInput input = new(window);
    readonly WindowDragFrames dragFrames = new(window, renderer);
    readonly bool waitsForDisplay = window.WaitsForDisplay;

    /// <summary>The robot that drives the game and sets its frame rate, or null when a person plays.</summary>
    public Robot? Robot { get; set; }

    public static void RequestQuit()
    {
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&e);
    }

    public void Run()
    {
        // .NET handles these signals before SDL can. Without these handlers the game would exit unsaved at logout.
        static void End(PosixSignalContext c)
        {
            c.Cancel = true;
            RequestQuit();
        }
        using var term = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        Engine.MainThread.WorkArrived += Wake;
        var unused = new UnusedMemory(renderer);

        Engine.Input.Feedback.IsOn = Robot == null;
        using var cursors = new SdlCursors();

        while (Read(out bool resized))
        {
            long begun = Stopwatch.GetTimestamp();
            if (Engine.Clock.SecondsSinceFrame > SleepGapSeconds && Engine.Input.IsWindowVisible)
            {
                // Window systems send no event for sleep, so a long gap between frames is treated as a pause and a resume.
                Engine.Input.Add(new(InputKind.Hidden));
                Engine.Input.Add(new(InputKind.Woken));
            }
            window.WaitsForDisplay = waitsForDisplay && !Engine.IsLoading;
            Robot?.Frames.Begin();
            Engine.Frame();
            unused.Step();
            cursors.Show(Engine.Input.Feedback.Cursor);
            if (resized)
                renderer.Show();
            Robot?.Frames.End();
            if (Robot?.Step() == false)
                break;
            if (Robot == null && !Engine.Input.IsWindowVisible)
            {
                SDL_WaitEvent(null); // The game pauses while its window is hidden.
                continue;
            }
            if (Engine.IsLoading)
                continue;
            double frameSeconds = FrameSeconds;
            // What is due starts in the frame after the next one, which takes the slept time.
            double idleSeconds = Robot != null ? 0 : Engine.IdleSeconds - frameSeconds;
            bool hasEvent = idleSeconds > 0 && Sleep(idleSeconds);
            double rest = frameSeconds - Stopwatch.GetElapsedTime(begun).TotalSeconds;
            if (rest > 0)
                SDL_DelayNS((ulong)(rest * 1e9));
            else if (hasEvent)
                Engine.Frame(); // This frame takes the slept time, which would otherwise be the first step of what the event starts.
        }
        dragFrames.Dispose();
        Engine.Quit();
    }

    bool Read(out bool resized)
    {
        dragFrames.AreAllowed = true;
        bool stays = input.Read(out resized);
        dragFrames.AreAllowed = false;
        return stays;
    }

    /// <summary>Sleeps, and returns whether an event has ended the sleep.</summary>
    bool Sleep(double seconds)
    {
        Engine.Clock.Sleep = (float)seconds;
        dragFrames.AreAllowed = true;
        bool hasEvent = SDL_WaitEventTimeout(null, (int)(seconds * 1000));
        dragFrames.AreAllowed = false;
        return hasEvent;
    }

    double FrameSeconds =>
        1.0
        / (
            Robot != null ? 60 * Robot.Speed
            : Engine.Quality.FrameRate is > 0 and var wanted ? wanted
            : Engine.Device.RefreshRate
        );

    /// <summary>
    /// Ends the sleep from another thread. The event has no other meaning. Pushing it waits for the end of a frame of
    /// <see cref="WindowDragFrames"/>, which may itself be waiting for the calling thread, so a third thread does that.
    /// </summary>
    static void Wake() =>
        ThreadPool.QueueUserWorkItem(static _ =>
        {
            var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
            SDL_PushEvent(&e);
        });
}
