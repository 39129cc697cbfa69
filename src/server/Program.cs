using System.Net;
using System.Runtime.InteropServices;
using Pelvane.Server;

const string Usage = """
    Pelvane's game server, for several players.

      --port 8080          where it listens
      --data FOLDER        accounts, reports, feedback (artifacts/server)
      --content FOLDER     what the content build wrote (artifacts/content)
      --debug-password P   opens the games' debug panel
      --developer          opens the developer commands to this machine
    """;

var options = new ServerOptions { Data = Path.Combine("artifacts", "server"), Address = IPAddress.IPv6Any, Port = 8080 };
for (int i = 0; i < args.Length; i++)
{
    string Value() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");
    try
    {
        options = args[i] switch
        {
            "--port" => options with { Port = int.Parse(Value()) },
            "--data" => options with { Data = Value() },
            "--content" => options with { Content = Value() },
            "--debug-password" => options with { DebugPassword = Value() },
            "--developer" => options with { Developer = true },
            _ => throw new ArgumentException($"{args[i]} is no option."),
        };
    }
    catch (Exception e) when (e is ArgumentException or FormatException)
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

await using var server = GameServer.Start(options);
await server.Ready;
Console.WriteLine($"Games reach the server at {server.Address}");
await end.Task;
return 0;
