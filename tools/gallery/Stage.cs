/*
 * Starts the engine on a window and a GL renderer, then keeps one template open at a time. The
 * constructor makes the window, renderer, clock and data folder first because Engine.Start takes
 * them. Open swaps what is shown, and the list, the keys and the robot all go through it. Play
 * leaves the frames to a GameLoop, while Run steps them by hand for pictures and for the tour.
 */
using GameFramework.Runtime.Kits.UIKit;
using SkiaSharp;
using Zanth.Localization;
using Zanth.ResLoad;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Gallery;

/// <summary>The stage runs the engine with a table background and the UI layers, and shows one template at a time.</summary>
sealed class Stage : IDisposable
{
    const string List = "sheets/list";

    readonly Options options;
    readonly SdlWindow window;
    readonly GlRenderer renderer;
    readonly ITimeSource time;
    /// <summary>
    /// Set only when the stage made a temporary data folder, which Dispose then deletes; a folder
    /// named in the options is left alone.
    /// </summary>
    readonly string? ownData;
    /// <summary>
    /// The path last asked for, kept even when no template was found, so that F5 can try it again.
    /// </summary>
    string? shown;
    /// <summary>
    /// The instance of a template that is not a panel. UIKit looks after panels, so this is null
    /// while one is shown.
    /// </summary>
    SceneObject? piece;

    public Stage(Options options)
    {
        this.options = options;
        var size = options.Size ?? Screen.SizeOf(options.Shape) * ScaleOf(options);
        window = new("Pelvane gallery", (int)size.X, (int)size.Y, options.Offscreen, waitsForDisplay: !options.Offscreen);
        renderer = new(window.Gl, window);
        // Robot is asked first because Play casts the clock to RobotTime whenever that option is
        // set, offscreen or not.
        time =
            options.Robot ? new RobotTime()
            : options.Offscreen ? new ManualTime()
            : new SystemTime();
        string data = options.Data ?? (ownData = Directory.CreateTempSubdirectory("pelvane-gallery-").FullName);
        Engine.Start(
            new EngineOptions
            {
                Time = time,
                Renderer = renderer,
                Device = new SdlDevice(window, "gallery"),
                Shape = window.Picture.Size,
                Folders = Folders.Below(data),
            }.WithGame() with
            {
                AfterFirstScene = null,
            }
        );
        Engine.Resize(window.Picture.Size);
        // This wraps the asset source in place by now and has to come before the loads below, or
        // they would miss the source folders.
        Engine.Assets = new Templates(Engine.Assets);
        ComponentTypes.Add(typeof(Stage).Assembly);
        ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        if (options.Language is { } language)
            Localization_Zanth.SwitchLanguage_Zanth(language);

        AdvertSamples.AllowAdverts();
        Zanth.Common.PayUtilSDK.InstanceZanth.InitializeHostServices();
        Downloads.Install();
        UIRoot.Place();
        // The vehicle modes stop here, without the table, the list or the keys, and shown stays
        // null.
        if (options.ShowsVehicles)
            return;
        Engine.Assets.Load<SceneObject>("sheets/table")!.Instantiate(UIKit.Root.GetPanelParent(UILevel.AlwaysBottom));
        Open(options.Template ?? List);
        ListPanel.Chosen = path => Open(path);
        Engine.Input.Back += () => Open(List);
        Engine.Input.KeyDown += press =>
        {
            if (press.Key == Key.F5)
                Open(shown!);
        };
    }

    /// <summary>Nobody sees the frames of a visit to all panels, and small ones bring it through in minutes without a GPU.</summary>
    static float ScaleOf(Options options) =>
        options.VisitsAll ? .125f
        : options.Offscreen ? 1
        : .5f;

    /// <summary>Replaces what is shown with another template. A panel is opened as the game would open it.</summary>
    public UIPanel? Open(string path)
    {
        UIKit.CloseAllPanel();
        piece?.Destroy();
        piece = null;
        shown = path;
        if (Engine.Assets.Load<SceneObject>(path) is not { } template)
        {
            Log.Error($"There is no template {path}");
            return null;
        }
        if (template.Get<UIPanel>() is { } kind)
        {
            // The data is made just before opening because some factories also set up models or
            // open a second panel. Then runs last, as it needs the opened panel.
            var sample = Samples.For(kind);
            var panel = UIKit.OpenPanel(path, sample.Level, uiData: sample.Data?.Invoke());
            sample.Then?.Invoke(panel);
            return panel;
        }
        piece = template.Instantiate(template.Transform is RectTransform ? UIKit.Root.GetPanelParent(UILevel.Default) : null);
        return null;
    }

    /// <summary>Plays frames without waiting for real time.</summary>
    public void Run(float seconds)
    {
        // A remainder costs a whole frame: .02 seconds gives two frames, and zero or less gives
        // none.
        for (float left = seconds; left > 0; left -= 1 / 60f)
        {
            ((ManualTime)time).Pass(1 / 60.0);
            Engine.Frame();
        }
    }

    public SKBitmap Capture() => renderer.Capture();

    public int Save(string file)
    {
        Run(1); // panels have come in by then
        using var picture = Capture();
        using (var stream = File.Create(file))
            picture.Encode(stream, SKEncodedImageFormat.Png, 100);
        // Open logs an error for an unknown template, so a mistyped path ends in 1 although a
        // picture is written.
        return Log.Errors > 0 ? 1 : 0;
    }

    public int Play()
    {
        var loop = new GameLoop(window, renderer);
        if (options.Robot)
        {
            Robot.Commands["open"] = path =>
            {
                Open(path);
                return "";
            };
            loop.Robot = new(window, (RobotTime)time);
            loop.Robot.Listen(Console.In);
        }
        loop.Run();
        return 0;
    }

    public void Dispose()
    {
        // The engine stops while the renderer and window it was started with still exist, and the
        // temporary folder goes last.
        Engine.Stop();
        renderer.Dispose();
        window.Dispose();
        if (ownData != null)
            Directory.Delete(ownData, recursive: true);
    }
}
