using System.Collections;
using System.Data.Common;
using System.Numerics;
using System.Security.Cryptography;
using Pelvane.Server;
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
    readonly GameServer? server;
    readonly SdlWindow window;
    readonly GlRenderer renderer;
    SoundDevice? speaker;
    readonly RobotTime? robotTime;

    /// <exception cref="StartException">Something that the game cannot do without is missing or wrong.</exception>
    public static GameProgram Start(Options options, Folders folders)
    {
        if (!File.Exists(Path.Combine(folders.Shipped, "AssetBundles", "built-in.ab")))
            throw new StartException($"The game's content is missing from {folders.Shipped}; please install the game again.");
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
        var settings = Settings.Read(folders.Shipped, folders.Data);
        string address = options.Server ?? settings.Server;
        if (address is not ("" or "off") && !Transfer.IsHttpUrl(address))
            throw new StartException($"The server address \"{address}\" must begin with http:// or https://, or be \"off\".");
        ServerDef_Zanth.DeveloperKey = settings.DeveloperKey;
        ServerDef_Zanth.innerServerHost = settings.TestServer;
        ServerDef_Zanth.artServerHost = settings.TrialServer;
        ServerDef_Zanth.StoreUrl = settings.Store;
        ServerDef_Zanth.ounterAppUpdateServerHost = settings.Updates;
        ServerDef_Zanth.innerAppUpdateServerHost = settings.TestUpdates;
        ServerDef_Zanth.FollowUrl = settings.Follow;
        ServerDef_Zanth.ExternalQuestionnaireUrl = settings.Questionnaire;
        ServerDef_Zanth.oldCdnHost = settings.Content;
        ServerDef_Zanth.ContentKey = settings.ContentKey;

        if (options.Robot || options.Shot != null)
            robotTime = new(options.Later);
        var size = options.Size ?? Screen.SizeOf(options.Shape) / 2;
        string id = MachineId.Of(folders);
        var engine = new EngineOptions
        {
            Device = new WindowlessDevice(id),
            Time = robotTime ?? (ITimeSource)new SystemTime(),
            Folders = folders,
            PreferenceFile = Path.Combine(folders.Data, "preferences.db"),
            Shape = size,
            FirstScene = SceneRes.Start,
        }.WithGame();

        // The window system and the graphics driver need most of the start's time, and none of what these threads do.
        var starting = Task.Run(() => address == "" ? StartServer(folders, options.Later) : null);
        var loading = Task.Run(() => Engine.Load(engine));
        try
        {
            window = OpenWindow(size, folders);
            renderer = new(window.Gl, window);
            renderer.Prepare();
            server = starting.GetAwaiter().GetResult();
            loading.GetAwaiter().GetResult();
        }
        catch
        {
            // The window would hang behind the error message, and the caller may delete the data folder.
            window?.Dispose();
            Task.WaitAny(Task.WhenAll(starting, loading)); // WaitAny throws nothing when they have failed, so the first error is reported.
            if (starting.IsCompletedSuccessfully)
                Stop(starting.Result);
            throw;
        }
        ServerDef_Zanth.outerServerHost = (server?.Address.ToString() ?? (address == "off" ? "" : address)).TrimEnd('/');
        ServerDef_Zanth.EmbeddedServerHost = server == null ? "" : ServerDef_Zanth.outerServerHost;
        Engine.Resize(window.Picture.Size);
        Engine.Begin(engine with { Renderer = renderer, Device = new SdlDevice(window, id) });
        // A server that the player names replaces one that was chosen in the debug panel.
        if (options.Server != null)
            GameStorageTool.SaveString(StorageKeys_Zanth.CustomServerHost, "");
        Zanth.ConfigFunc.instance.SourceFolder = options.ConfigSources?.FullName;
        if (options.Language is { } language)
            Localization_Zanth.SwitchLanguage_Zanth(language);
        if (!window.IsOffscreen)
            Engine.Routines.Start(AddSoundAndIcon());
    }

    /// <summary>Opens the sound device and draws the window's icon when the game has loaded, since nothing is heard before.</summary>
    IEnumerator AddSoundAndIcon()
    {
        yield return null;
        yield return Wait.For(static () => !Engine.IsLoading);
        speaker = new(Engine.Sound);
        WindowIcon.Set(window);
    }

    SdlWindow OpenWindow(Vector2 size, Folders folders)
    {
        var opened = new SdlWindow("Pelvane", (int)size.X, (int)size.Y, options.Offscreen, waitsForDisplay: !options.Robot, hidden: true);
        if (opened.IsOffscreen && options.HasPlayer)
            throw new StartException("There is no display to show the game on; --offscreen runs it without one.");
        if (opened.IsOffscreen)
            return opened;
        opened.Placement = new(opened, Path.Combine(folders.Data, "window.json"));
        opened.Placement.Restore(keepsSize: options.HasWindowSize);
        return opened;
    }

    /// <summary>Starts the embedded server, which runs unless the player has chosen another one, or none.</summary>
    static GameServer StartServer(Folders folders, TimeSpan later)
    {
        var options = new ServerOptions
        {
            Data = Path.Combine(folders.Data, "server"),
            Content = folders.Shipped,
            Time = new LaterTime(later),
            Log = static text => Log.Warning($"Server: {text}"),
        };
        // The debug panel's tools need the developer commands. The key never leaves this process.
        if (options.DebugPassword != "")
            ServerDef_Zanth.DeveloperKey = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        return GameServer.Start(options with { DeveloperKey = ServerDef_Zanth.DeveloperKey });
    }

    public int Run()
    {
        var loop = new GameLoop(window, renderer);
        if (robotTime != null)
        {
            RobotCommands.Register();
            loop.Robot = new(window, robotTime);
            loop.Robot.Listen(options.Shot is { } file ? new StringReader(string.Format(FirstScreen, Path.GetFullPath(file))) : Console.In);
        }
        loop.Run();
        return options.Shot is { } shot && !File.Exists(shot) ? 1 : 0;
    }

    public void Dispose()
    {
        window.Placement?.Save();
        speaker?.Dispose();
        Engine.Stop();
        renderer.Dispose();
        window.Dispose();
        Stop(server);
    }

    static void Stop(GameServer? server) => server?.DisposeAsync().AsTask().Wait();
}
