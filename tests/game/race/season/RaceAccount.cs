using System.Text.Json;
using System.Text.Json.Nodes;
using Google.Protobuf;
using RunMessage = Pelvane.Protocol.Racing.RaceUserData;
using Upload = Pelvane.Protocol.Racing.RaceData;

namespace Pelvane.Tests;

/// <summary>A player who talks to the race server without a game.</summary>
sealed class RaceAccount(Player player)
{
    public Player Player => player;

    /// <summary>Starts a server on the built content, which holds the computer drivers' runs.</summary>
    public static TestServer StartServer() => new(content: Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>Logs in with a cloud save in which these trucks are finished, or the first one.</summary>
    public static async Task<RaceAccount> LogIn(TestServer server, string device = "racer", params int[] truckIds)
    {
        var player = server.Player(device);
        await player.LogIn();
        var copy = new CloudCopy { Data = new() { TruckCompleteList = { truckIds is [] ? [1] : truckIds } } };
        Assert.Equal(0, await player.Code("/v2/data/asynccloud", ("clientdata", copy.ToJson().ToJsonString())));
        return new(player);
    }

    /// <summary>Logs in, signs up and races the tutorial bot.</summary>
    public static async Task<RaceAccount> Join(TestServer server, string device = "racer", int truckId = 1)
    {
        var account = await LogIn(server, device, truckId);
        await account.Data("signupracing", ("truckid", $"{truckId}"));
        await account.Race(new() { TruckId = truckId }, win: true);
        return account;
    }

    public Task<int> Code(string route, params (string, string)[] form) => player.Code("/v2/racing/" + route, form);

    /// <summary>Sends a request that must succeed.</summary>
    public async Task<JsonNode> Data(string route, params (string, string)[] form)
    {
        var response = await player.Post("/v2/racing/" + route, form);
        Assert.Equal(0, (int)response["code"]!);
        return response["data"]!;
    }

    public Task<JsonNode> Challenge() => Data("startchallenge", ("challenge_userid", "0"));

    public async Task<JsonNode> Race(RunMessage run, bool win) => await Data("uploadmatchrecord", Record(run, await Challenge(), win));

    public static (string, string) Record(RunMessage run, JsonNode opponent, bool win)
    {
        var upload = new Upload
        {
            PlayerData = run,
            OpponentData = new() { UserId = (long)opponent["userid"]! },
            Win = win ? 1 : 0,
            MatchId = (int)opponent["matchid"]!,
        };
        return ("racingdata", JsonSerializer.Serialize(Convert.ToBase64String(upload.ToByteArray())));
    }

    public static RunMessage RunOf(JsonNode opponent) =>
        RunMessage.Parser.ParseFrom(Convert.FromBase64String((string)opponent["oprdata"]!));
}
