using System.Numerics;

namespace Pelvane;

/// <summary>The running engine and its subsystems. A process runs one engine at a time.</summary>
public static class Engine
{
    /// <summary>The steps of loading follow each other faster than a display can show them, so most of them are not drawn.</summary>
    const double LoadingPictureSeconds = .1;

    static float wantedFooter;
    static double paintedAt;
    static int loadingFrame;
    static IdleTime idle = null!;
    static TaskScheduler backgroundScheduler = null!;

    public static Clock Clock { get; private set; } = null!;
    public static Screen Screen { get; private set; } = null!;
    public static Quality Quality { get; private set; } = null!;
    public static IDevice Device { get; private set; } = null!;
    public static Folders Folders { get; private set; } = null!;
    public static MainThread MainThread { get; private set; } = null!;

    /// <summary>Starts work that is too slow for the main thread. Use it in place of Task.Run, so that tests can run the work inline.</summary>
    public static TaskFactory Background { get; private set; } = Task.Factory;

    /// <summary>How fast <see cref="Background"/> gets its work done, at the expense of the frames meanwhile.</summary>
    public static LoadingPriority LoadingPriority
    {
        get;
        set
        {
            field = value;
            Background = value.CreateFactory(backgroundScheduler);
        }
    }
    public static TransferSet Transfers { get; private set; } = null!;
    public static Preferences Preferences { get; private set; } = null!;
    public static IAssetSource Assets { get; set; } = null!;
    public static SceneSet Scenes { get; private set; } = null!;
    public static ObjectLifecycle Objects { get; private set; } = null!;
    public static RoutineSet Routines { get; private set; } = null!;
    public static TweenSet Tweens { get; private set; } = null!;
    public static LayoutSet Layout { get; private set; } = null!;
    public static Input Input { get; private set; } = null!;
    public static SoundMixer Sound { get; private set; } = null!;
    public static Atlas Atlas { get; private set; } = null!;
    public static Painter Painter { get; private set; } = null!;

    /// <summary>The graphics backend, or null when the engine runs headless.</summary>
    public static IRenderer? Renderer { get; private set; }

    /// <summary>How often the engine has been started in this process.</summary>
    public static int Run { get; private set; }

    /// <summary>How long the main loop may sleep before the next frame, unless an event arrives.</summary>
    public static float IdleSeconds => idle.Seconds;

    /// <inheritdoc cref="IdleTime.NoteActivity" />
    internal static void NoteActivity() => idle.NoteActivity();

    /// <summary>Lets the next frame follow at once, though the picture has not changed.</summary>
    internal static void StayAwake() => idle.NotePictureChange();

    /// <summary>
    /// Whether the last frame was a step of loading. The main loop then begins the next one at once and does not wait for the display.
    /// </summary>
    public static bool IsLoading => IsLoadingStep || Scenes.IsLoading;

    static bool IsLoadingStep => loadingFrame == Clock.Frame;

    /// <summary>Whether <see cref="Quit"/> has been called.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Start(EngineOptions options)
    {
        Load(options);
        Begin(options);
    }

    /// <summary>
    /// Creates the subsystems and the first scene. This takes neither a window nor a renderer, so another thread can do it while the main
    /// thread opens the window. <see cref="Begin"/> must follow.
    /// </summary>
    public static void Load(EngineOptions options)
    {
        Run++;
        IsQuitting = false;
        Clock = new(options.Time);
        Screen = new(options.Shape);
        wantedFooter = 0;
        loadingFrame = -1;
        paintedAt = double.NegativeInfinity;
        Quality = new();
        Device = options.Device;
        Folders = options.Folders;
        MainThread = new();
        backgroundScheduler = options.BackgroundScheduler;
        LoadingPriority = LoadingPriority.Normal;
        Transfers = new(options.Network);
        Preferences = new(options.PreferenceFile);
        Assets = options.Assets;
        Renderer = options.Renderer;
        Objects = new();
        Layout = new();
        Routines = new();
        Tweens = new();
        Scenes = new();
        Input = new();
        Sound = new();
        Atlas = new();
        Painter = new();
        idle = new();

        options.BeforeAll?.Invoke();
        options.BeforeFirstScene?.Invoke();
        if (options.FirstScene != "")
            Scenes.LoadNow(options.FirstScene);
    }

    /// <summary>Starts the game in the loaded scene. The calling thread becomes the main thread.</summary>
    /// <param name="options">The options of <see cref="Load"/>, to which the device and the renderer may have been added.</param>
    public static void Begin(EngineOptions options)
    {
        MainThread.Adopt();
        Device = options.Device;
        Renderer = options.Renderer;
        options.AfterFirstScene?.Invoke();
        Input.Add(new(InputKind.Shown)); // Starting the game counts as a resume.
    }

    /// <summary>Gives the screen the shape of a picture of so many pixels. Call it between frames.</summary>
    public static void Resize(Vector2 pixels)
    {
        var size = Screen.SizeAbove(Screen.Footer, pixels);
        Screen.Pixels = pixels;
        Screen.PixelsPerPoint = pixels.X / size.X;
        Painter.Invalidate();
        if (size == Screen.Size)
            return;
        Screen.Size = size;
        Objects.ScreenResized();
    }

    /// <summary>Sets <see cref="Screen.Footer"/> at the start of the next frame. A height of 0 gives the strip back.</summary>
    public static void ReserveFooter(float height) => wantedFooter = height;

    /// <summary>Marks this frame as a step of loading. Call it in each such frame; scene loads need no call.</summary>
    public static void NoteLoading() => loadingFrame = Clock.Frame;

    /// <summary>Runs one frame. Components rely on the order of these steps.</summary>
    public static void Frame()
    {
        if (Screen.Footer != wantedFooter)
        {
            Screen.Footer = wantedFooter;
            Resize(Screen.Pixels);
        }
        Clock.Advance();
        Input.Dispatch();
        MainThread.Step();
        Transfers.Step(Clock.UnscaledStep);
        Scenes.Step();
        while (Clock.TakeFixedStep())
            Objects.FixedUpdate();
        Objects.Update();
        Routines.Step();
        Tweens.Step(Clock.Step, Clock.UnscaledStep);
        Objects.Animate();
        Objects.LateUpdate();
        Sound.Step(Clock.UnscaledStep);
        Objects.FlushDestroyQueue();
        Layout.Step();
        if (Objects.Resize())
            Layout.Step();
        if (!IsLoadingStep || Clock.Real - paintedAt >= LoadingPictureSeconds)
            Paint();
        Atlas.ResetIfFull();
        Routines.EndFrame();
        Preferences.Step();
    }

    static void Paint()
    {
        paintedAt = Clock.Real;
        if (!Painter.Paint())
            return;
        idle.NotePictureChange();
        Renderer?.Draw(Painter.Current, Painter.Changed);
    }

    /// <summary>Calls OnQuit on all active components, aborts HTTP requests and saves the preferences.</summary>
    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Objects.Quit();
        Transfers.AbortAll();
        Preferences.Flush();
    }

    /// <summary>Quits and destroys all scenes, so that the engine can be started again.</summary>
    public static void Stop()
    {
        Quit();
        Scenes.Clear();
        Preferences.Dispose();
    }
}
