/*
 * Turns the command line into a ServerOptions and runs one game server until a signal ends it. The
 * command's action lays the parsed values over `defaults`, loads the certificate, writes the
 * developer key and hands the result to Serve. Serve checks the content folder, starts the server
 * and waits for a task that SIGINT or SIGTERM completes. The exit code is 0 after such a stop and
 * 1 when the start fails.
 */
using System.CommandLine;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Pelvane.Server;

// ServerOptions itself has MayStartEmpty on, so it is turned off here, and the `with` below leaves
// it off. The debug password and the advert rules are also read from the environment at this
// point.
var defaults = new ServerOptions { Data = Path.Combine("artifacts", "server"), MayStartEmpty = false };
var address = new Option<IPAddress>("--address")
{
    Description = "The address to listen on; :: or 0.0.0.0 opens the server to other computers",
    DefaultValueFactory = _ => defaults.Address,
    CustomParser = result =>
    {
        if (!IPAddress.TryParse(result.Tokens[0].Value, out var parsed))
            result.AddError($"--address: \"{result.Tokens[0].Value}\" is no IP address.");
        // After a failed parse this is null, but a parse error keeps the command's action from
        // running, so Serve does not see it.
        return parsed;
    },
};
var certificate = new Option<string>("--certificate")
{
    Description = "A PKCS #12 file with which to speak HTTPS, read at the start; its password is read from PELVANE_CERTIFICATE_PASSWORD",
};
var hostNames = new Option<string[]>("--host-name")
{
    Description = "The name under which a reverse proxy on this machine passes requests on",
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
var latestVersion = new Option<Version>("--latest-version")
{
    Description = "The version, such as 2.1.0, to which older games are invited to update",
    CustomParser = result =>
    {
        bool isValid =
            Version.TryParse(result.Tokens[0].Value, out var parsed)
            && parsed is { Major: < 2000, Minor: < 100, Build: >= 0 and < 100, Revision: < 0 };
        if (!isValid)
            result.AddError($"--latest-version: \"{result.Tokens[0].Value}\" is not three numbers, the last two below 100.");
        return parsed;
    },
};
var developer = new Option<bool>("--developer")
{
    Description = "Open the developer commands to this machine; their key is written to developer.key in the data folder",
};

var command = new RootCommand(
    "Pelvane's game server, for several players. PELVANE_DEBUG_PASSWORD in the environment opens the games' debug panel, "
        + "and PELVANE_ADVERTS=all turns interstitials and the banner on."
)
{
    address,
    port,
    certificate,
    hostNames,
    data,
    content,
    latestVersion,
    developer,
};
command.SetAction(async parsed =>
{
    try
    {
        // Without the await inside this try, failures after Serve's first real wait would escape
        // the catch. The initializers run from top to bottom, so an unreadable certificate ends
        // the start before a new developer key replaces the old one.
        return await Serve(
            defaults with
            {
                Address = parsed.GetRequiredValue(address),
                Port = parsed.GetValue(port),
                Certificate = parsed.GetValue(certificate) is { } file ? LoadCertificate(file) : null,
                HostNames = parsed.GetValue(hostNames) ?? [],
                Data = parsed.GetRequiredValue(data),
                Content = parsed.GetRequiredValue(content),
                LatestVersion = parsed.GetValue(latestVersion),
                // This is the web framework's own setting, which it reads only in programs that load all of its defaults.
                IsBehindProxy = Environment.GetEnvironmentVariable("ASPNETCORE_FORWARDEDHEADERS_ENABLED") is "true" or "True" or "1",
                DeveloperKey = parsed.GetValue(developer) ? WriteDeveloperKey(parsed.GetRequiredValue(data)) : "",
            }
        );
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(e.Message);
        return 1;
    }
});

// Serve handles the signals itself, so that the database is closed however long that takes.
return await command.Parse(args).InvokeAsync(new InvocationConfiguration { ProcessTerminationTimeout = null });

static ServerCertificate LoadCertificate(string file)
{
    try
    {
        return ServerCertificate.Parse(File.ReadAllBytes(file), Environment.GetEnvironmentVariable("PELVANE_CERTIFICATE_PASSWORD"));
    }
    catch (CryptographicException e)
    {
        // The command's action catches IOException but not CryptographicException. Wrapped, a
        // wrong password ends in one line with the file's name and exit code 1.
        throw new IOException($"{file}: {e.Message}", e);
    }
}

static string WriteDeveloperKey(string folder)
{
    PrivateFolder.Create(folder);
    string key = Secret.New();
    string file = Path.Combine(folder, "developer.key");
    File.Delete(file); // A file that is only written over keeps its old access rights.
    // CreateNew fails if the file exists again after the deletion, so the access rights set below
    // apply to a file made here.
    var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
    // Setting UnixCreateMode throws on Windows. Elsewhere it lets only the file's owner read and
    // write the key.
    if (!OperatingSystem.IsWindows())
        options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    using var writer = new StreamWriter(file, options);
    writer.Write(key);
    return key;
}

static async Task<int> Serve(ServerOptions options)
{
    // Games would play on with their own configs, but the server could neither choose races nor pay for tasks.
    if (!File.Exists(Path.Combine(options.Content, "config", "configVersion.json")))
    {
        Console.Error.WriteLine(
            $"{Path.GetFullPath(options.Content)} holds no content. Build it with \"dotnet run -c Release --project tools/content\", or name its folder with --content."
        );
        return 1;
    }

    var stopped = new TaskCompletionSource();
    void Stop(PosixSignalContext signal)
    {
        // Cancel keeps the runtime from ending the process at once. A second signal finds the task
        // completed, where SetResult would throw and TrySetResult does nothing.
        signal.Cancel = true;
        stopped.TrySetResult();
    }
    // Registered before the start, so that a signal during it is remembered and ends the wait
    // below at once. Both registrations outlive the server, so a signal during its shutdown does
    // not cut that short.
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);

    try
    {
        await using var server = GameServer.Start(options);
        if (!await server.IsReady())
            return 1;
        // The port comes from the running server, since options.Port may be 0. IPEndPoint puts
        // IPv6 addresses in brackets, as in [::]:8080.
        Console.WriteLine($"The server listens on {server.Address.Scheme}://{new IPEndPoint(options.Address, server.Address.Port)}");
        if (options.Certificate == null && !IPAddress.IsLoopback(options.Address))
            Console.Error.WriteLine("Without --certificate, anybody on the network can read the players' tokens, and nobody can sign in.");
        await stopped.Task;
        return 0;
    }
    catch (SocketException e)
    {
        // SocketException is no IOException, so the catch in the command's action would miss it.
        Console.Error.WriteLine($"{new IPEndPoint(options.Address, options.Port)}: {e.Message}");
        return 1;
    }
}
