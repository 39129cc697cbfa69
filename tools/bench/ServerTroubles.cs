namespace Pelvane.Bench;

/// <summary>
/// Makes a server fail at random while a robot plays on it: it is slow, cuts its responses, refuses requests, gives wrong answers and
/// is killed. A player must lose nothing by it.
/// </summary>
sealed class ServerTroubles : IDisposable
{
    const double KillChance = .01,
        LieChance = .3;

    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(1);

    /// <summary>These faults may hit any request. The amounts are milliseconds, bytes or result codes.</summary>
    static readonly (string Kind, int Amount)[] faults =
    [
        ("slow", 300),
        ("slow", 8000),
        ("cut", 0),
        ("cut", 20),
        ("cut", 150),
        ("empty", 0),
        ("missing", 0),
        ("garbage", 0),
        ("mistyped", 0),
        ("refused", 100),
        ("refused", 101),
        ("refused", 104),
        ("refused", 108),
        ("refused", 110),
    ];

    /// <summary>
    /// These routes may also give old answers and wrong numbers, because they only tell how things stand. No game could find out such a
    /// lie about a reward.
    /// </summary>
    static readonly string[] informingRoutes =
    [
        "/account/login",
        "/v2/client/getadshowv2",
        "/v2/client/getcurlevelinfov2",
        "/v2/client/getlittlebee",
        "/v2/data/asynccloud",
        "/v2/endless/baseinfo",
        "/v2/endless/giftlist",
        "/v2/mail/mailcanread",
        "/v2/mail/maildetails",
        "/v2/mail/maillist",
        "/v2/racing/baseinfo",
        "/v2/racing/getrank",
        "/v2/racing/racinghall",
        "/v2/share/task",
        "/v2/task/dailytask/dailytasklist",
    ];

    readonly SortedDictionary<string, int> counts = [];
    readonly CancellationTokenSource end = new();
    readonly Task running;

    public ServerTroubles(ServerProcess server, Random chance)
    {
        running = Task.Run(async () =>
        {
            while (!end.IsCancellationRequested)
            {
                Cause(server, chance);
                await Task.Delay(longestPause * chance.NextDouble());
            }
            server.Command("calm");
        });
    }

    void Cause(ServerProcess server, Random chance)
    {
        var (kind, amount) = faults[chance.Next(faults.Length)];
        string path = "/";
        int times = 1;
        if (chance.NextDouble() < KillChance)
        {
            kind = "killed";
            server.KillAndRestart();
        }
        else if (chance.NextDouble() < LieChance)
        {
            (kind, amount, times) = (chance.Next(2) == 0 ? "outdated" : "miscounted", 0, 3);
            path = informingRoutes[chance.Next(informingRoutes.Length)];
        }
        if (kind != "killed")
            server.Command("trouble", ("kind", kind), ("path", path), ("amount", amount), ("times", times));
        counts[kind] = counts.GetValueOrDefault(kind) + 1;
    }

    /// <summary>Ends the troubles, and throws if one could not be caused.</summary>
    public void Dispose()
    {
        end.Cancel();
        running.GetAwaiter().GetResult();
        end.Dispose();
    }

    public override string ToString() => string.Join(", ", counts.Select(static count => $"{count.Value} {count.Key}"));
}
