/*
 * Starts a GameServer on a temporary data folder, waits until it is ready, and runs 50 Play loops
 * side by side against its address. Each loop logs in as its own device, then sends its requests
 * one after another through Post and returns their times. Run merges these to print the rate and
 * the percentiles, and deletes the folder even when a request fails.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Pelvane.Server;

namespace Pelvane.Bench;

/// <summary>This benchmark lets many players send requests to a server on this machine at once, each as fast as it is answered.</summary>
static class ServerLoad
{
    const int Players = 50,
        RequestsPerPlayer = 1000;

    static readonly string[] paths = ["/v2/client/getlittlebee", "/level/report/end", "/v2/client/littlebeeshow", "/useropr/report"];

    public static async Task<int> Run()
    {
        var data = Directory.CreateTempSubdirectory("pelvane-bench-");
        try
        {
            // Declared inside the try, the server is disposed before the finally block deletes its
            // data folder.
            await using var server = GameServer.Start(new() { Data = data.FullName });
            if (!await server.IsReady())
                return 1;
            long begun = Stopwatch.GetTimestamp();
            var played = await Task.WhenAll(Enumerable.Range(0, Players).Select(player => Play(server.Address, player)));
            double seconds = Stopwatch.GetElapsedTime(begun).TotalSeconds;
            // Ascending order turns an index into a percentile: of 50 × 1000 = 50,000 times, the
            // median is at 25,000, the 99 % mark at 49,500 and the worst at 49,999.
            double[] times = [.. played.SelectMany(static times => times).Order()];
            Console.WriteLine(
                $"{Players} players, {times.Length / seconds:0} requests a second: median {times[times.Length / 2]:0.0} ms, "
                    + $"99 % within {times[times.Length * 99 / 100]:0.0} ms, worst {times[^1]:0.0} ms"
            );
            return 0;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    /// <returns>The milliseconds that each request took.</returns>
    static async Task<List<double>> Play(Uri server, int player)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = server };
        client.DefaultRequestHeaders.Add("deviceid", $"device {player}");
        client.DefaultRequestHeaders.Add("devicesecret", $"secret {player}");
        // The login must come first, because its answer supplies the two headers that the timed
        // requests carry.
        var account = await Post(client, "/account/login", number: 0);
        client.DefaultRequestHeaders.Add("userid", $"{account!["userid"]}");
        client.DefaultRequestHeaders.Add("sessionid", $"{account["sessionid"]}");

        var times = new List<double>();
        for (int i = 0; i < RequestsPerPlayer; i++)
        {
            long sent = Stopwatch.GetTimestamp();
            await Post(client, paths[i % paths.Length], i);
            times.Add(Stopwatch.GetElapsedTime(sent).TotalMilliseconds);
        }
        return times;
    }

    /// <summary>
    /// Judges a reply by the code in its JSON body, not by the HTTP status. A code other than 0
    /// throws, which ends this player's loop and fails the run.
    /// </summary>
    static async Task<JsonNode?> Post(HttpClient client, string path, int number)
    {
        using var response = await client.PostAsync(path, new FormUrlEncodedContent([new("number", $"{number}")]));
        var envelope = JsonNode.Parse(await response.Content.ReadAsStringAsync())!;
        return (int)envelope["code"]! == 0 ? envelope["data"] : throw new InvalidOperationException($"{path}: code {envelope["code"]}");
    }
}
