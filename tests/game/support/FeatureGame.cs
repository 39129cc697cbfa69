namespace Pelvane.Tests;

/// <summary>
/// The fixture for feature tests: the whole game against the real server. Game time and server time pass together, frame by frame,
/// and neither passes while the server works, so a test runs the same on an idle and on a busy machine.
/// </summary>
sealed class FeatureGame : RunningGame
{
    sealed class TestDevice(string id, FeatureGame game) : DesktopDevice
    {
        public override string Id => id;
        public override bool IsOnline => !game.Network.IsOffline;
        public override long FreeDiskBytes => game.FreeDiskBytes;

        /// <summary>Before the first switch of accounts it is the secret of a <see cref="Player"/> on the same device.</summary>
        public override string GetSecret(string account) => Player.SecretOf(id) + account.Split('/').ElementAtOrDefault(1);

        public override bool CopyImage(byte[] png, string words)
        {
            game.HasCopiedImage = true;
            return true;
        }

        public List<string>? OpenedUrls { get; set; }

        public override bool OpenUrl(string address)
        {
            if (OpenedUrls == null || !Transfer.IsHttpUrl(address))
                return false;
            OpenedUrls.Add(address);
            return true;
        }
    }

    /// <summary>Starts a new player's game and runs it until the hall is shown.</summary>
    /// <param name="before">Sets up the player's progress, just before the hall is entered.</param>
    /// <param name="beforeLaunch">Prepares <see cref="Server"/> and <see cref="Network"/> before the game starts.</param>
    /// <param name="debugPassword">The server's password for the debug panel.</param>
    public FeatureGame(Action? before = null, Action<FeatureGame>? beforeLaunch = null, string debugPassword = "")
        : base(TestNetwork.Host)
    {
        Server = new(content: BuiltContent, debugPassword: debugPassword);
        Network = new(Server);
        try
        {
            beforeLaunch?.Invoke(this);
            Reinstall("device", before);
        }
        catch
        {
            // The caller's "using" never gets the fixture, and a running engine would disturb the next test.
            Dispose();
            throw;
        }
    }

    /// <summary>The files of the other computers.</summary>
    readonly Dictionary<string, GameWorld> computers = [];
    string computer = "device";

    public TestServer Server { get; }
    public TestNetwork Network { get; }

    /// <summary>The room that is left on the player's disk.</summary>
    public long FreeDiskBytes { get; set; } = long.MaxValue;

    public bool HasCopiedImage { get; private set; }

    /// <summary>What each frame takes longer than usual, as on a busy computer.</summary>
    public double ExtraFrameSeconds { get; set; }

    /// <summary>Gives the device a browser, and returns the list that collects the addresses opened in it.</summary>
    public static List<string> InstallBrowser() => ((TestDevice)Engine.Device).OpenedUrls = [];

    /// <summary>
    /// Ends the game and starts it on another computer, which has an installation and an account of its own. The first computer keeps its files
    /// for the way back.
    /// </summary>
    public void MoveTo(string deviceId, Action? before = null)
    {
        var known = computers.GetValueOrDefault(deviceId);
        computers[computer] = MoveTo(known);
        if (known == null)
            Reinstall(deviceId, before);
        else
            RunUntilLoaded(before);
        computer = deviceId;
    }

    /// <summary>Ends the game and starts it with another server, as with the option "--server".</summary>
    public void Restart(string host, TimeSpan away = default) => Restart(away, meanwhile: () => ServerDef_Zanth.outerServerHost = host);

    /// <summary>Starts the game on a known computer with a server.</summary>
    public void GoTo(string deviceId, string host)
    {
        ServerDef_Zanth.outerServerHost = host;
        if (deviceId == computer)
            Restart();
        else
            MoveTo(deviceId);
    }

    /// <summary>Replaces the game with a fresh installation. The server keeps its data; another id makes it another device.</summary>
    public void Reinstall(string deviceId, Action? before = null)
    {
        computer = deviceId;
        Install(options =>
        {
            ((ManualTime)options.Time).UtcNow = Server.Time.GetUtcNow();
            return options with { Network = Network, Device = new TestDevice(deviceId, this) };
        });
        RunUntilLoaded(before);
    }

    /// <summary>Kills the game, which loses whatever it has not written yet, and starts it again.</summary>
    /// <param name="away">The time that passes between the two runs.</param>
    public void Kill(TimeSpan away = default, Action? before = null)
    {
        Server.Time.Advance(away);
        World.Kill();
        RunUntilLoaded(before);
    }

    /// <summary>Kills the game and starts it again, without waiting for the loading screen to end.</summary>
    public void KillAndStartLoading() => World.Kill();

    /// <summary>Quits the game properly and starts it again.</summary>
    /// <param name="away">The time that passes between the two runs.</param>
    /// <param name="meanwhile">Runs while the game is closed, to change its files.</param>
    public void Restart(TimeSpan away = default, Action? before = null, Action? meanwhile = null)
    {
        World.Restart(() =>
        {
            Server.Time.Advance(away);
            meanwhile?.Invoke();
        });
        RunUntilLoaded(before);
    }

    /// <summary>Minimises the window, lets time pass for game and server without frames, and shows the window again.</summary>
    public void Minimise(TimeSpan away)
    {
        Engine.Input.Add(new(InputKind.Hidden));
        Frame();
        Sleep(away);
        Engine.Input.Add(new(InputKind.Shown));
        Frame();
    }

    /// <summary>Lets time pass for game and server without frames, as while the computer sleeps.</summary>
    public void Sleep(TimeSpan time)
    {
        Server.Time.Advance(time);
        World.Time.Pass(time.TotalSeconds);
    }

    /// <summary>Moves only the server's clock. The game learns the new time from its next response.</summary>
    public void AdvanceServerClock(TimeSpan time) => Server.Time.Advance(time);

    /// <summary>Runs until the game sends its next request whose path starts with the prefix, and returns it.</summary>
    public SentRequest RunUntilRequest(string pathPrefix)
    {
        int before = Network.Sent(pathPrefix).Count;
        RunUntil(() => Network.Sent(pathPrefix).Count > before, $"a request to {pathPrefix}");
        return Network.Sent(pathPrefix)[before];
    }

    /// <summary>Waits for the asynchronous calls of <see cref="Server"/> and its players, since the game must stay on the test's thread.</summary>
    public static T Await<T>(Func<Task<T>> call) => Task.Run(call).GetAwaiter().GetResult();

    /// <summary>Runs until the first scene is shown. That is the hall, unless the game resumes where the player left it.</summary>
    void RunUntilLoaded(Action? before)
    {
        RunUntil(static () => ProcedureManager.Instance.CurrentState is not (null or ProcedureAppEnter or ProcedurePreload));
        before?.Invoke();
        RunUntil(static () =>
            (ProcedureManager.Instance.CurrentState is not ProcedureTruckEnter || Shows("TruckMainPanel")) && !Shows("RollerDoorPanel/root")
        );
    }

    protected override void StepFrame()
    {
        Server.Time.Advance(TimeSpan.FromSeconds(TestWorld.Step + ExtraFrameSeconds));
        World.Time.Pass(ExtraFrameSeconds);
        World.Frame();
        World.Until(() => !Network.IsStreaming);
    }

    public override void Dispose()
    {
        computers.Remove(computer);
        foreach (var other in computers.Values)
            other.Dispose();
        base.Dispose();
        Network.Dispose();
        Task.Run(() => Server.DisposeAsync().AsTask()).GetAwaiter().GetResult();
    }
}
