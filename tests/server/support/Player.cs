/*
 * Plays one device's game client against the test server. Each request, whether it starts in
 * LogIn, Post, Get or Code, ends in Ask, which adds the identity headers, insists on HTTP status
 * 200 and parses the body as JSON. LogIn stores the session and user id that later requests carry,
 * so it has to come before calls that need a session.
 */
using System.Text.Json.Nodes;

namespace Pelvane.Tests;

/// <summary>A test client that sends a game's identity headers with every request.</summary>
public sealed class Player(TestServer server, string device, string language)
{
    public string Session { get; set; } = "";
    public string UserId { get; set; } = "0";
    public required string Address { get; init; }
    public string Secret { get; set; } = SecretOf(device);

    public static string SecretOf(string device) => $"secret of {device}";

    public async Task<JsonNode> LogIn()
    {
        var answer = await Post(
            "/account/login",
            ("deviceinfo", "{}"),
            ("playtype", "1"),
            ("blockdata", "{}"),
            ("userdata", "{}"),
            ("clouddata", "{}")
        );
        Session = (string)answer["data"]!["sessionid"]!;
        // Interpolation accepts the id as a JSON number or a string, whereas the cast of the
        // session id demands a string.
        UserId = $"{answer["data"]!["userid"]}";
        return answer;
    }

    public Task<JsonNode> Post(string path, params (string Name, string Value)[] form) => Post(path, TestServer.Form(form));

    public Task<JsonNode> Post(string path, HttpContent content) => Ask(HttpMethod.Post, path, content);

    public Task<JsonNode> Get(string path) => Ask(HttpMethod.Get, path, null);

    /// <summary>
    /// The game's own result code lies in the body. A refusal therefore still has to arrive with
    /// HTTP status 200, or Ask fails the test first.
    /// </summary>
    public async Task<int> Code(string path, params (string Name, string Value)[] form) => (int)(await Post(path, form))["code"]!;

    /// <summary>
    /// The secret goes out only when the path ends in "login"; other paths send that header empty.
    /// </summary>
    async Task<JsonNode> Ask(HttpMethod method, string path, HttpContent? content)
    {
        using var answer = await server.Send(
            method,
            path,
            content,
            ("X-Forwarded-For", Address),
            ("deviceid", device),
            ("devicesecret", path.EndsWith("login") ? Secret : ""),
            ("sessionid", Session),
            ("userid", UserId),
            ("channel", "Google"),
            ("gameid", "22"),
            ("version", "2.0.5"),
            ("usergroup", "3"),
            ("gamelanguage", language)
        );
        Assert.Equal(200, (int)answer.StatusCode);
        return JsonNode.Parse(await answer.Content.ReadAsStringAsync())!;
    }
}
