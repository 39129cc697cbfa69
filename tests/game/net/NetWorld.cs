namespace Pelvane.Tests;

/// <summary>A game that talks to a server, with the panels that requests open.</summary>
public sealed class NetWorld : IDisposable
{
    sealed class Machine : DesktopDevice
    {
        public override string Id => "device";
    }

    readonly PanelWorld game;

    /// <param name="server">The server to talk to. Without one, no request gets a response.</param>
    /// <param name="network">A handler that replaces the whole network.</param>
    public NetWorld(TestServer? server = null, HttpMessageHandler? network = null)
    {
        ServerDef_Zanth.outerServerHost = server?.Address.GetLeftPart(UriPartial.Authority) ?? "http://127.0.0.1:9";
        game = new(
            options => options with { Device = new Machine(), Network = network ?? options.Network },
            (UICfg.CommonNetWaitPanel, null),
            (UICfg.CommonQuestionTipPanel, null),
            (UICfg.CommonNoNetWorkPanel, null),
            (UICfg.CommonTipPanel, null),
            (UICfg.CommonNewTipPanel, null),
            (UICfg.CommonUpdatePanel, null)
        );
        _ = ControllerManager.Instance;
    }

    public ManualTime Time => game.Time;
    public int Errors => game.Errors;

    public void Frame(int count = 1) => game.Frame(count);

    public void Run(float seconds) => game.Run(seconds);

    public void Until(Func<bool> done) => game.Until(done);

    public static void Send<T>(T question) => GameArchitecture.Interface.SendEvent(question);

    public static T Model<T>()
        where T : class, IModel => GameArchitecture.Interface.GetModel<T>();

    /// <summary>Records all events of a type from now on.</summary>
    public static List<T> Heard<T>() => CardGame.Listen<T>();

    /// <summary>Sends a request event and waits for its response event.</summary>
    public TAnswer Ask<TQuestion, TAnswer>(TQuestion question)
    {
        var heard = Heard<TAnswer>();
        Send(question);
        Until(() => heard.Count > 0);
        return heard.Single();
    }

    public void Dispose()
    {
        game.Dispose();
        ServerDef_Zanth.outerServerHost = "";
    }
}
