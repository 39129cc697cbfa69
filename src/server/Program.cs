using System.CommandLine;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Pelvane.Server;

var defaults = new ServerOptions
{
    Data = Path.Combine("artifacts", "server"),
    Address = Socket.OSSupportsIPv6 ? IPAddress.IPv6Any : IPAddress.Any,
    DebugPassword = Environment.GetEnvironmentVariable("PELVANE_DEBUG_PASSWORD") ?? "",
};
var port = new Option<ushort>("--port") { Description = "The port to listen on", DefaultValueFactory = _ => 8080 };
var data = new Option<string>("--data")
{
    Description = "The folder of accounts, reports and feedback",
    DefaultValueFactory = _ => defaults.Data,
};
var content = new Option<string>("--content")
{
    Description = "The output folder of the content build",
    DefaultValueFactory = _ => defaults.Content,
};
var developer = new Option<bool>("--developer") { Description = "Open the developer commands to this machine" };

var command = new RootCommand(
    "Pelvane's game server, for several players. PELVANE_DEBUG_PASSWORD in the environment opens the games' debug panel."
)
{
    port,
    data,
    content,
    developer,
};
command.SetAction(parsed =>
    Serve(
        defaults with
        {
            Port = parsed.GetValue(port),
            Data = parsed.GetRequiredValue(data),
            Content = parsed.GetRequiredValue(content),
            Developer = parsed.GetValue(developer),
        }
    )
);

// Serve handles the signals itself, so that the database is closed however long that takes.
return await command.Parse(args).InvokeAsync(new InvocationConfiguration { ProcessTerminationTimeout = null });

static async Task<int> Serve(ServerOptions options)
{
    var stopped = new TaskCompletionSource();
    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        stopped.TrySetResult();
    }
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);

    try
    {
        await using var server = GameServer.Start(options);
        if (!await server.IsReady())
            return 1;
        Console.WriteLine($"Games reach the server at {server.Address}");
        await stopped.Task;
        return 0;
    }
    catch (SocketException e)
    {
        Console.Error.WriteLine($"Port {options.Port}: {e.Message}");
        return 1;
    }
}
