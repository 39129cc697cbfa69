using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Zanth;

namespace Pelvane.Bench;

/// <summary>Runs the standalone server as a child process on loopback, with its developer commands open.</summary>
sealed class ServerProcess : IDisposable
{
    readonly HttpClient client = new();
    Process process;

    /// <summary>Starts a server on a free port, and on the same one for each later start with the same data, since games know it by that.</summary>
    public ServerProcess(string data)
    {
        Data = data;
        string port = Path.Combine(data, "port");
        process = Start(File.Exists(port) ? int.Parse(File.ReadAllText(port)) : 0);
        File.WriteAllText(port, $"{new Uri(Address).Port}");
    }

    public string Address { get; private set; } = "";

    /// <summary>The folder of the database.</summary>
    public string Data { get; }

    /// <summary>The stored copy of the account that is bound to an identity.</summary>
    public CloudCopy BoundCopy
    {
        get
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(Data, "players.db")};Mode=ReadOnly;Pooling=False");
            database.Open();
            using var query = new SqliteCommand("SELECT clientdata FROM cloud_save JOIN binding USING (userid)", database);
            return CloudCopy.Parse((string)query.ExecuteScalar()!);
        }
    }

    public void KillAndRestart()
    {
        Kill();
        process = Start(new Uri(Address).Port);
    }

    public void Command(string name, params (string Name, object Value)[] fields)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{Address}/developer/{name}");
        request.Headers.Add("developerkey", File.ReadAllText(Path.Combine(Data, "developer.key")));
        request.Content = new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, $"{field.Value}")));
        using var response = client.Send(request);
        string body = new StreamReader(response.Content.ReadAsStream()).ReadToEnd();
        if (!body.Contains("\"code\":0"))
            throw new InvalidOperationException($"The server refused the command {name}: {body}");
    }

    Process Start(int port)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Pelvane.Server.dll");
        string[] arguments =
        [
            program,
            "--developer",
            "--port",
            $"{port}",
            "--data",
            Data,
            "--content",
            Path.Combine(Starts.Folder, "content"),
        ];
        var started = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string greeting = started.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server did not start.");
        Address = greeting[greeting.IndexOf("http", StringComparison.Ordinal)..];
        return started;
    }

    void Kill()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    public void Dispose()
    {
        Kill();
        client.Dispose();
    }
}
