using Newtonsoft.Json.Linq;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>
/// A real server whose answers can be changed on their way to the game. A request blocks the game's thread until the server has answered, so
/// every run is the same.
/// </summary>
/// <param name="content">The folder of the built content.</param>
sealed class FaultyServer(string content) : HttpMessageHandler
{
    const string Name = "server.test";

    /// <summary>The address under which the game knows the server.</summary>
    public const string Address = $"http://{Name}";

    readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    DirectoryInfo? data;
    GameServer? server;

    /// <summary>The latest answer to each path, as the server has sent it.</summary>
    public Dictionary<string, JObject> Answers { get; } = [];

    /// <summary>Returns what the game gets in place of an answer.</summary>
    public Func<string, JObject, JObject> Change { get; set; } = static (_, answer) => answer;

    /// <summary>Forgets all accounts, so that every gift can be claimed again.</summary>
    public void Renew()
    {
        Stop();
        data = Directory.CreateTempSubdirectory("pelvane-server-");
        server = GameServer.Start(
            new()
            {
                Data = data.FullName,
                Content = content,
                Random = new(1),
                HostNames = [Name],
                Log = static _ => { },
            }
        );
    }

    void Stop()
    {
        if (server != null)
            Task.Run(() => server.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        data?.Delete(recursive: true);
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        var asked = request.RequestUri!;
        if (asked.Host != Name)
            return Task.FromException<HttpResponseMessage>(new HttpRequestException("There is no other server"));
        request.Headers.Host = Name;
        request.RequestUri = new(server!.Address, asked.PathAndQuery);
        var response = client.Send(request, stop);
        if (response.Content.Headers.ContentType?.MediaType != "application/json" || asked.AbsolutePath.StartsWith("/static/"))
            return Task.FromResult(response);
        var answer = JObject.Parse(response.Content.ReadAsStringAsync(stop).Result);
        Answers[asked.AbsolutePath] = answer;
        response.Content = new StringContent(Change(asked.AbsolutePath, answer).ToString());
        return Task.FromResult(response);
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        client.Dispose();
        Stop();
    }
}
