using System.Collections;
using System.Data.Common;
using System.Globalization;
using System.Numerics;
using Zanth;
using Zanth.Common;
using Zanth.Localization;

namespace Pelvane.Desktop;

/// <summary>Sets up and runs the game: window, renderer, sound, engine and the embedded game server.</summary>
sealed class GameProgram : IDisposable
{
    /// <summary>The robot script for --shot. A new player's first screen is the hall with the privacy consent panel.</summary>
    const string FirstScreen = "wait panel CommonAgreePrivacyPanel 60\nwait 1\nshot {0}\n";

    readonly Options options;
    readonly SdlWindow window;
    readonly GlRenderer renderer;
    readonly RobotTime? robotTime;
    readonly LaterTime serverTime;
    EmbeddedServer? server;
    SoundDevice? speaker;

    /// <exception cref="StartException">Something that the game cannot do without is missing or wrong.</exception>
    public static GameProgram Start(Options options, Folders folders)
    {
        if (!File.Exists(Path.Combine(folders.Shipped, "AssetBundles", "built-in.ab")))
            throw new StartException("content_missing", folders.Shipped);
        try
        {
            return new(options, folders);
        }
        catch (Exception e) when (e is DbException or UnauthorizedAccessException or IOException and not FileNotFoundException)
        {
            Log.Info($"The start has failed: {e}");
            throw DataFolder.CannotWrite(folders.Data, e);
        }
    }

    GameProgram(Options options, Folders folders)
    {
        this.options = options;
        serverTime = new(options.Later);
        if (options.Robot || options.Shot != null)
            robotTime = new(options.Later);
        var size = options.Size ?? Screen.SizeOf(options.Shape) / 2;
        string id = MachineId.Of(folders);
        var device = new WindowlessDevice(id);

        // The window system and the graphics driver need most of the start's time, and none of what the other thread does. The thread pool would
        // take longer to get ready.
        var loading = Task.Factory.StartNew(() => Load(device, size, folders), TaskCreationOptions.LongRunning);
        EngineOptions engine;
        try
        {
            Task.WaitAny(GameStart.LibrariesReady); // WaitAny throws nothing when a task has failed.
            window = OpenWindow(size, folders);
            renderer = new(window.Gl, window);
            renderer.Prepare();
            engine = loading.GetAwaiter().GetResult();
        }
        catch
        {
            // The window would hang behind the error message, and the caller may delete the data folder.
            window?.Dispose();
            Task.WaitAny(loading); // The first error is reported, not this one's.
            server?.Dispose();
            throw;
        }
        Engine.Resize(window.Picture.Size);
        Engine.Begin(engine with { Renderer = renderer, Device = new SdlDevice(window, id) });
        Zanth.ConfigFunc.instance.SourceFolder = options.ConfigSources?.FullName;
        if (options.Language is { } language)
            Localization_Zanth.SwitchLanguage_Zanth(language);
        Engine.Routines.Start(StartServerAndSound());
    }

    /// <summary>Loads the engine with the first scene, and opens the embedded server unless the player has chosen another one, or none.</summary>
    EngineOptions Load(IDevice device, Vector2 size, Folders folders)
    {
        var settings = Settings.Read(folders.Shipped, folders.Data);
        string address = options.Server ?? settings.Server;
        if (address is not ("" or "off") && !Transfer.IsHttpUrl(address))
            throw new StartException("server_address", address);
        settings.Apply();
        // The first use of sockets is slow, so the server opens its own while the engine loads.
        var opening = Task.Run(() => server = address == "" ? new(folders, serverTime) : null);
        var checking = Task.Run(() => ShippedContent.Check(folders.Shipped));

        // The player's identity belongs to a server, so the game must know which one before it loads the player's data.
        ServerDef_Zanth.outerServerHost = address == "off" ? "" : address.TrimEnd('/');
        var engine = new EngineOptions
        {
            Device = device,
            Time = robotTime ?? (ITimeSource)new SystemTime(),
            Folders = folders,
            PreferenceFile = Path.Combine(folders.Data, "preferences.db"),
            Shape = size,
            FirstScene = SceneRes.Start,
        }.WithGame();
        if (options.Server != null)
            engine = engine with { BeforeFirstScene = ForgetChosenServer + engine.BeforeFirstScene };
        Engine.Load(engine);

        checking.GetAwaiter().GetResult();
        if (LoadingScene.ReadLoadingScreen() == null)
            throw ShippedContent.IsDamaged("its first screen cannot be read");
        opening.GetAwaiter().GetResult();
        if (server != null)
            ServerDef_Zanth.outerServerHost = ServerDef_Zanth.EmbeddedServerHost = server.Address;
        return engine;
    }

    /// <summary>A server that the player names replaces one that was chosen in the debug panel.</summary>
    static void ForgetChosenServer() => GameStorageTool.SaveString(StorageKeys_Zanth.CustomServerHost, "");

    /// <summary>Starts the embedded server, opens the sound device and draws the window's icon when the game has loaded.</summary>
    IEnumerator StartServerAndSound()
    {
        yield return Wait.For(static () => ProcedureManager.Instance.CurrentState is not (null or ProcedureAppEnter or ProcedurePreload));
        var serving = server?.Serve() ?? Task.FromResult(true);
        if (!window.IsOffscreen)
        {
            speaker = new(Engine.Sound);
            WindowIcon.Set(window);
        }
        yield return Wait.For(() => serving.IsCompleted);
        if (!serving.Result)
            ErrorCodeHandleManager.Instance.OpenServerMissingTipPanel();
    }

    SdlWindow OpenWindow(Vector2 size, Folders folders)
    {
        var opened = new SdlWindow("Pelvane", (int)size.X, (int)size.Y, options.Offscreen, waitsForDisplay: !options.Robot, hidden: true);
        if (opened.IsOffscreen && options.HasPlayer)
            throw new StartException("no_display");
        if (opened.IsOffscreen)
            return opened;
        opened.Placement = new(opened, Path.Combine(folders.Data, "window.json"));
        if (options.Size != null)
            opened.Placement.Keep();
        else if (options.HasShape)
            opened.Placement.Fit();
        else
            opened.Placement.Restore();
        return opened;
    }

    public int Run()
    {
        var loop = new GameLoop(window, renderer);
        if (robotTime != null)
        {
            RobotCommands.Register();
            Robot.Commands["later"] = SetClocks;
            loop.Robot = new(window, robotTime);
            loop.Robot.Listen(options.Shot is { } file ? new StringReader(string.Format(FirstScreen, Path.GetFullPath(file))) : Console.In);
        }
        using var secondStart = options.HasPlayer ? new SecondStart(Engine.Folders.Data, window) : null;
        loop.Run();
        return options.Shot is { } shot && !File.Exists(shot) ? 1 : 0;
    }

    /// <summary>Sets the clocks of game and server ahead, or back, as the player does with the system's clock while the game runs.</summary>
    string SetClocks(string seconds)
    {
        var ahead = TimeSpan.FromSeconds(double.Parse(seconds, CultureInfo.InvariantCulture));
        serverTime.Ahead += ahead;
        robotTime!.SetAhead(ahead);
        return "";
    }

    public void Dispose()
    {
        window.Placement?.Save();
        speaker?.Dispose();
        Engine.Stop();
        renderer.Dispose();
        window.Dispose();
        server?.Dispose();
    }
}
