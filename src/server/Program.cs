using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Pelvane.Server;

const string Usage = """
    Pelvane's game server, for several players.

      --port 8080          where it listens
      --data FOLDER        accounts, reports, feedback (artifacts/server)
      --content FOLDER     what the content build wrote (artifacts/content)
      --developer          opens the developer commands to this machine

    PELVANE_DEBUG_PASSWORD in the environment opens the games' debug panel.
    """;

if (args is ["--help" or "-h"])
{
    Console.WriteLine(Usage);
    return 0;
}

var options = new ServerOptions
{
    Data = Path.Combine("artifacts", "server"),
    Address = Socket.OSSupportsIPv6 ? IPAddress.IPv6Any : IPAddress.Any,
    Port = 8080,
    DebugPassword = Environment.GetEnvironmentVariable("PELVANE_DEBUG_PASSWORD") ?? "",
};
for (int i = 0; i < args.Length; i++)
{
    string Value() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");
    try
    {
        options = args[i] switch
        {
            "--port" => options with
            {
                Port = ushort.TryParse(Value(), out ushort port) ? port : throw new ArgumentException($"{args[i]} is no port."),
            },
            "--data" => options with { Data = Value() },
            "--content" => options with { Content = Value() },
            "--developer" => options with { Developer = true },
            _ => throw new ArgumentException($"{args[i]} is no option."),
        };
    }
    catch (ArgumentException e)
    {
        Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
        return 1;
    }
}

var end = new TaskCompletionSource();
void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

try
{
    await using var server = GameServer.Start(options);
    if (!await server.IsReady())
        return 1;
    Console.WriteLine($"Games reach the server at {server.Address}");
    await end.Task;
    return 0;
}
catch (SocketException e)
{
    Console.Error.WriteLine($"Port {options.Port}: {e.Message}");
    return 1;
}
