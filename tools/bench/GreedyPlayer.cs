/*
 * Checks that a server's data folder stays within a size limit while clients store as much as they
 * can. Run starts a server on an empty temporary folder, lets several PlayUntil loops work for the
 * given minutes and keeps the largest size that Report measures. Each loop logs in under a new
 * device name, turns to a known device and a new registration when that is refused, and sends one
 * round through SendEverything. Requests pass through Send, which counts them by path as taken or
 * refused. The loops share one turn counter, a device list and the outcome table, the latter two
 * under locks.
 */
using System.Diagnostics;
using System.Net.Http.Headers;
using System.Text.Json;
using System.Text.Json.Nodes;
using Google.Protobuf;
using Pelvane.Server;
using Zanth;
using Zanth.Common;
using Upload = Pelvane.Protocol.Racing.RaceData;

namespace Pelvane.Bench;

/// <summary>
/// This player sends every request that stores something, as large and as often as a server allows, under as many accounts as it gives out.
/// The server's folder must stay below the size that docs/server.md names.
/// </summary>
sealed class GreedyPlayer : IDisposable
{
    /// <summary>
    /// Compared with sizes that are rounded down to whole units of 1,048,576 bytes; exactly 2000
    /// still passes.
    /// </summary>
    const long MaxMegabytes = 2000;
    /// <summary>
    /// Each hand awaits its own requests one after another, so at most eight are under way at once.
    /// </summary>
    const int Hands = 8;

    /// <summary>
    /// A round goes through this list five times, which makes 55 reports.
    /// </summary>
    static readonly string[] reports =
    [
        "/event/report",
        "/useropr/report",
        "/error/report",
        "/level/report/end",
        "/journey/report",
        "/strip/report",
        "/notify/report",
        "/adshow/report",
        "/level/report/entry",
        "/level/report/block_entry",
        "/level/report/block_end",
    ];

    /// <summary>
    /// Before a login, requests carry the user "0" and an empty session; LogIn fills both in from
    /// the reply.
    /// </summary>
    sealed record Account(string Device, string UserId, string Session);

    readonly HttpClient client;
    /// <summary>
    /// Devices that have logged in. Entries are added but not removed, so a refused newcomer can
    /// borrow one by its index.
    /// </summary>
    readonly List<string> devices = [];
    readonly Dictionary<string, (int Taken, int Refused)> outcomes = [];
    /// <summary>
    /// Raised with Interlocked, so that no two loops get the same turn; the first turn is 1.
    /// </summary>
    int number;

    GreedyPlayer(Uri server) =>
        client = new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = server, Timeout = TimeSpan.FromMinutes(1) };

    /// <summary>
    /// Returns 0 when the largest size is within the limit, and 1 when it is above or the server
    /// does not get ready. The temporary folder is deleted in either case, after the server has
    /// been disposed.
    /// </summary>
    public static async Task<int> Run(int minutes, string content)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-greed-");
        try
        {
            long most = 0;
            await using (var server = GameServer.Start(new() { Data = data.FullName, Content = content }))
            {
                if (!await server.IsReady())
                    return 1;
                using var player = new GreedyPlayer(server.Address);
                var end = Task.Delay(TimeSpan.FromMinutes(minutes));
                var playing = Task.WhenAll(Enumerable.Range(0, Hands).Select(_ => player.PlayUntil(end)));
                // Measures at once and then every five seconds; WhenAny cuts the last pause short
                // when the loops have finished.
                for (long begun = Stopwatch.GetTimestamp(); !playing.IsCompleted; await Task.WhenAny(playing, Task.Delay(5000)))
                    most = Math.Max(most, Report(data, Stopwatch.GetElapsedTime(begun)));
                // WhenAny does not throw when a loop has failed, but this await does.
                await playing;
                foreach (var (path, (taken, refused)) in player.outcomes.OrderBy(static outcome => outcome.Key))
                    Console.WriteLine($"{path, -45}{taken, 9} taken{refused, 9} refused");
            }
            // Measured again after the server's disposal, so that anything it writes while
            // stopping counts as well.
            most = Math.Max(most, Report(data, TimeSpan.FromMinutes(minutes)));
            Console.WriteLine($"At most {most} MB of {MaxMegabytes} MB");
            return most <= MaxMegabytes ? 0 : 1;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static long Report(DirectoryInfo data, TimeSpan time)
    {
        var files = data.GetFiles("*", SearchOption.AllDirectories)
            .Where(static file => file.Exists)
            .ToLookup(static file => file.Extension);
        // The shift divides by 1,048,576 and rounds down: 3,000,000 bytes show as 2. An extension
        // without files gives an empty group and so 0.
        long Size(IEnumerable<FileInfo> some) => some.Sum(static file => file.Length) >> 20;
        long all = Size(files.SelectMany(static group => group));
        Console.WriteLine($"{time:mm\\:ss} {all, 6} MB: database {Size(files[".db"])}, pictures {Size(files[".jpg"])}");
        return all;
    }

    /// <summary>
    /// The end is checked only between rounds, so a round that has begun is sent to its last
    /// request.
    /// </summary>
    async Task PlayUntil(Task end)
    {
        while (!end.IsCompleted)
        {
            int turn = Interlocked.Increment(ref number);
            string device = $"greedy {turn}";
            var account = await LogIn(device);
            // A refused device is swapped for a known one: with 50 devices, turn 57 borrows
            // devices[7]. This presumes that a login has succeeded before.
            lock (devices)
                if (account != null)
                    devices.Add(device);
                else
                    device = devices[turn % devices.Count];
            // The turn serves as the name, so names do not repeat. If the second login is refused
            // too, the round is skipped.
            if (account == null)
            {
                // Names and accounts have one limit, and accounts take more room.
                await Post(
                    new(device, "0", ""),
                    "/identity/register",
                    ("type", "2"),
                    ("name", $"{turn}"),
                    ("passphrase", "a long passphrase")
                );
                account = await LogIn(device);
            }
            if (account != null)
                await SendEverything(account, turn);
        }
    }

    async Task<Account?> LogIn(string device)
    {
        var reply = await Post(new(device, "0", ""), "/account/login");
        return reply == null ? null : new(device, $"{reply["userid"]}", $"{reply["sessionid"]}");
    }

    /// <summary>
    /// Refusals do not stop the round, as Send only counts them.
    /// </summary>
    async Task SendEverything(Account account, int turn)
    {
        // Each letter takes three bytes in UTF-8 and nine characters once form-encoded, so this
        // text travels as 17,100 characters.
        string letters = new('漢', 1900);
        // Same user and session, but from a device that has not logged in.
        await Post(account with { Device = $"other device {turn}" }, "/v2/account/verifylogin");
        await Post(account, "/v2/data/asynccloud", ("clientdata", LargeCopy(turn)));
        // The turn and i in the text make each report differ from the others.
        for (int i = 0; i < reports.Length * 5; i++)
            await Post(
                account,
                reports[i % reports.Length],
                ("levelid", $"{turn}"),
                ("level", "1"),
                ("leveltype", "1"),
                ("result", "1"),
                ("type", "8"),
                ("adtype", "1"),
                ("adlocation", "221"),
                ("text", $"{turn} {i} {letters}")
            );
        // New GUIDs keep the payments and claims from being repeats of one request.
        for (int i = 0; i < 10; i++)
        {
            await Post(account, "/v2/pay/google/order", ("productid", ProductId.TICKET_PACK_199), ("sceneid", "1"), ("extdata", letters));
            await Post(account, "/store/pay", ("productid", ProductId.WRENCH_PACK_3999), ("payload", Guid.NewGuid().ToString()));
            await Post(account, "/v2/endless/getrewardv2", ("period", "0"), ("showindex", $"{i}"), ("claimid", $"{Guid.NewGuid()}"));
            await Race(account);
        }
        await Post(account, "/v2/account/setnick", ("nick", letters), ("avatarid", "1"), ("avatartype", "0"));
        await Post(account, "/v2/mail/maillist");
        await Post(account, "/v2/share/link");
        await SendFeedback(account, letters);
        // Must come last, since the other requests need the account.
        if (turn % 100 == 0)
            await Post(account, "/v2/account/destroy");
    }

    /// <summary>
    /// The step texts alone exceed 100,000 characters, and the turn in each makes the copies of
    /// different turns differ.
    /// </summary>
    static string LargeCopy(int turn)
    {
        var copy = new CloudCopy { RefitSteps = 1, Level = turn };
        copy.Data.TruckCompleteList.Add(1);
        copy.Data.RefitData.AddRange(Enumerable.Range(0, 7000).Select(step => $"{turn} {step} and so on"));
        return copy.ToJson().ToJsonString();
    }

    async Task Race(Account account)
    {
        await Post(account, "/v2/racing/signupracing", ("truckid", "1"));
        // The record below needs the opponent's user id, so a refused challenge ends the race
        // here.
        if (await Post(account, "/v2/racing/startchallenge", ("challenge_userid", "0")) is not { } opponent)
            return;
        var race = new Upload
        {
            PlayerData = new() { TruckId = 1, Costtime = 16_000 + Random.Shared.Next(1000) },
            OpponentData = new() { UserId = (long)opponent["userid"]! },
            Win = 1,
        };
        // The protobuf bytes become base64 and then a JSON string, so the field's value includes
        // the quotes.
        string record = JsonSerializer.Serialize(Convert.ToBase64String(race.ToByteArray()));
        await Post(account, "/v2/racing/uploadmatchrecord", ("racingdata", record));
    }

    async Task SendFeedback(Account account, string text)
    {
        // The report is sent under the id that this first request returns; without one there is
        // nothing to attach the pictures to.
        if (await Post(account, "/v2/feedback/prereport_v2") is not { } feedback)
            return;
        using var form = new MultipartFormDataContent
        {
            { new StringContent($"{feedback["id"]}"), "id" },
            { new StringContent(text), "content" },
            { new StringContent(text), "deviceinfo" },
            { new StringContent(text), "extjson" },
        };
        // Five pictures of 6,291,456 zero bytes each, about 30 MB in one form.
        for (int i = 0; i < 5; i++)
            form.Add(
                new ByteArrayContent(new byte[6 << 20]) { Headers = { ContentType = new MediaTypeHeaderValue("image/jpeg") } },
                "file",
                "a.jpg"
            );
        await Send(account, "/v2/feedback/report_v3", form);
    }

    Task<JsonNode?> Post(Account account, string path, params (string Name, string Value)[] fields) =>
        Send(account, path, new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, field.Value))));

    /// <returns>The response's data, or null when the server has refused the request.</returns>
    async Task<JsonNode?> Send(Account account, string path, HttpContent content)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = content };
        request.Headers.Add("deviceid", account.Device);
        request.Headers.Add("devicesecret", "secret");
        request.Headers.Add("userid", account.UserId);
        request.Headers.Add("sessionid", account.Session);
        using var response = await client.SendAsync(request);
        string text = await response.Content.ReadAsStringAsync();
        var reply = text == "" ? null : JsonNode.Parse(text);
        // The reply's code decides, not the HTTP status. An empty body has no code and counts as
        // refused.
        bool isTaken = (int?)reply?["code"] == 0;
        lock (outcomes)
        {
            var (taken, refused) = outcomes.GetValueOrDefault(path);
            outcomes[path] = isTaken ? (taken + 1, refused) : (taken, refused + 1);
        }
        // A taken request without data yields an empty object, so that null stands for a refusal
        // alone.
        return isTaken ? reply!["data"] ?? new JsonObject() : null;
    }

    public void Dispose() => client.Dispose();
}
