/*
 * Runs a GameServer inside the test process, on a temporary folder that holds its data and, by
 * default, its sample content. The constructor starts it with Options, and Restart starts it again
 * with the same object, so data, clock and log carry over. Requests from players and tests go
 * through Send, while Command drives the developer interface and Rows looks into the database
 * directly. Tests must dispose the instance, which stops the server and deletes the folder.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>The real server on a free port, with a small content folder and a clock that stands still.</summary>
public sealed class TestServer : IAsyncDisposable
{
    const string DeveloperKey = "developer key";

    /// <summary>
    /// The name is unique, so servers of tests that run side by side do not share data.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("pelvane-server-").FullName;
    readonly List<string> log = [];
    readonly HttpClient client = new();
    GameServer server;

    /// <param name="content">A content folder to serve in place of the sample content.</param>
    public TestServer(
        bool developer = true,
        string? content = null,
        AdvertRules? adverts = null,
        Version? latestVersion = null,
        string debugPassword = ""
    )
    {
        // A folder given by the caller is served as it is; the sample is written only when there
        // is none. It has to be complete before the server starts below.
        Content = content ?? Path.Combine(folder, "content");
        if (content == null)
            SampleContent.Write(Content);
        // The options are stored in the same expression because Restart needs them again. The
        // fixed seed makes random choices repeatable as long as the requests come in the same
        // order.
        server = GameServer.Start(
            Options = new()
            {
                Data = Data,
                Content = Content,
                Time = Time,
                Random = new(1),
                Adverts = adverts ?? new(),
                PocketMoney = new() { AtFirst = 100 },
                LatestVersion = latestVersion,
                DebugPassword = debugPassword,
                DeveloperKey = developer ? DeveloperKey : "",
                HostNames = ["server.test"],
                IsBehindProxy = true,
                Log = line =>
                {
                    // The server may log from several threads while a test reads, and a List does
                    // not allow that without a lock. The getter of Log takes the same one.
                    lock (log)
                        log.Add(line);
                },
            }
        );
    }

    public ServerOptions Options { get; }
    public ManualClock Time { get; } = new();
    public string Data => Path.Combine(folder, "data");
    public string Content { get; }
    public Uri Address => server.Address;
    public string Log
    {
        get
        {
            lock (log)
                return string.Join('\n', log);
        }
    }

    /// <summary>
    /// The action runs while no server is up, so it can change the data or content folder
    /// undisturbed. The port may differ afterwards; existing players still work because Send reads
    /// Address anew for each request.
    /// </summary>
    public async Task Restart(Action? meanwhile = null)
    {
        await server.DisposeAsync();
        meanwhile?.Invoke();
        server = GameServer.Start(Options);
    }

    /// <summary>
    /// Players with the same device start with the same secret, which is derived from the device
    /// name, but each keeps its own session.
    /// </summary>
    public Player Player(string device = "device", string language = "en", string address = "127.0.0.1") =>
        new(this, device, language) { Address = address };

    public async Task<HttpResponseMessage> Send(
        HttpMethod method,
        string path,
        HttpContent? content = null,
        params (string Name, string Value)[] headers
    )
    {
        var request = new HttpRequestMessage(method, new Uri(Address, path)) { Content = content };
        // Values go out as given, even where .NET would reject their format, so a test can send
        // odd headers.
        foreach (var (name, value) in headers)
            request.Headers.TryAddWithoutValidation(name, value);
        return await client.SendAsync(request);
    }

    public Task<HttpResponseMessage> Get(string path, params (string Name, string Value)[] headers) =>
        Send(HttpMethod.Get, path, null, headers);

    /// <summary>Runs a developer command.</summary>
    public async Task<int> Command(string name, params (string Name, string Value)[] values)
    {
        // The key is sent even if the server was started with developer set to false, so a test
        // can see how such a server answers.
        using var answer = await Send(HttpMethod.Post, "/developer/" + name, Form(values), ("developerkey", DeveloperKey));
        return (int)JsonNode.Parse(await answer.Content.ReadAsStringAsync())!["code"]!;
    }

    /// <summary>Returns the first column of a query on the server's database.</summary>
    public string[] Rows(string sql)
    {
        // Without pooling the file is closed together with the connection; a pooled one could keep
        // it open and hinder the deletion of the folder. ReadWrite mode does not create a missing
        // database but fails.
        using var database = new SqliteConnection($"Data Source={Path.Combine(Data, "players.db")};Mode=ReadWrite;Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        using var rows = command.ExecuteReader();
        var all = new List<string>();
        // SQLite hands out numbers as text here, but a null in the first column throws, so a query
        // has to rule it out.
        while (rows.Read())
            all.Add(rows.GetString(0));
        return [.. all];
    }

    public Task<int> Trouble(string kind, string path, int amount = 0, int times = 1) =>
        Command("trouble", ("kind", kind), ("path", path), ("amount", $"{amount}"), ("times", $"{times}"));

    public static FormUrlEncodedContent Form(params (string Name, string Value)[] values) =>
        new(values.Select(static field => KeyValuePair.Create(field.Name, field.Value)));

    /// <summary>
    /// The server goes first, since it may hold files in the folder. A content folder that the
    /// caller supplied lies elsewhere and stays.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        client.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
