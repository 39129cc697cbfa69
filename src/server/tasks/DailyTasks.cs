using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>Keeps the players' claims of daily tasks, and adds them up to week points. The game counts the tasks and grants the awards.</summary>
internal sealed class DailyTasks
{
    const int TaskRow = 1,
        AwardRow = 2,
        ClaimedState = 2;

    /// <summary>A player keeps this many claims, which is more than a week can bring.</summary>
    const int ReceiptsKept = 100;

    /// <summary>
    /// A finished task can be claimed for this many days. The game claims what is left at midnight, but the player may have closed it by then
    /// and gone on a long holiday.
    /// </summary>
    const int DaysToClaim = 60;

    /// <summary>The row of a day with the points that the player has brought from another server.</summary>
    const int Elsewhere = 0;

    /// <summary>No week brings as many points.</summary>
    const int PointsLimit = 1000;

    /// <summary>Day 0 was a Thursday, and weeks begin on Sunday.</summary>
    const int DaysFromSundayToEpoch = 4;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE task_claim (
                userid INTEGER NOT NULL,
                day INTEGER NOT NULL,
                taskid INTEGER NOT NULL,
                clienttime INTEGER NOT NULL,
                points INTEGER NOT NULL,
                weekscore INTEGER NOT NULL,
                PRIMARY KEY (userid, day, taskid));
            """,
        // The gifts of the week that the player was shown on any computer, with the time of the claim that reached them.
        """
            CREATE TABLE seen_week_award (
                userid INTEGER NOT NULL,
                award INTEGER NOT NULL,
                time INTEGER NOT NULL,
                PRIMARY KEY (userid, award));
            """,
    ];

    /// <summary>A game that has missed the response to a claim finds it again by its task and time.</summary>
    sealed record Receipt(int taskid, long clienttime, int points, int weekscore);

    /// <summary>What a player had collected on another server up to a moment: the week's points, and the day's tasks.</summary>
    sealed record CollectedWeek(long Time, int Points, int[]? Tasks);

    readonly Database database;
    readonly Clock clock;
    readonly Configs configs;
    readonly Claims claims;
    readonly Func<int, int> racesToday;

    /// <param name="racesToday">Returns how often a player has raced today. His other computers only know their own races.</param>
    public DailyTasks(Database database, Clock clock, Configs configs, Claims claims, Func<int, int> racesToday)
    {
        this.database = database;
        this.clock = clock;
        this.configs = configs;
        this.claims = claims;
        this.racesToday = racesToday;
        database.Migrate("tasks", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post(
            "/v2/task/dailytask/dailytasklist",
            call =>
            {
                TakeOver(call);
                NoteSeenAwards(call);
                return List(call.Player);
            }
        );
        api.Post(
            "/v2/task/dailytask/getdailytaskaward",
            call =>
            {
                TakeOver(call); // Also with a repeated claim, because the game tells of the other server only once.
                return claims.Once(call, _ => new(Claim(call.Player, call.Int("taskid"), call.Json<long>("clienttime"))));
            }
        );
    }

    /// <summary>
    /// Lets the week go on that the player has begun on another server. The game has granted the awards up to there. A repeat changes nothing, nor
    /// do fewer points than the player has here.
    /// </summary>
    void TakeOver(Call call)
    {
        if (
            !call.Form.ContainsKey("weekelsewhere")
            || call.Json<CollectedWeek>("weekelsewhere") is not { Points: > 0 and < PointsLimit, Tasks: { } tasks } week
            || !IsOpen(DayOf(week.Time))
        )
            return;
        int player = call.Player;
        long day = DayOf(week.Time);
        database.InTransaction(() =>
        {
            foreach (int task in tasks.Where(task => PointsOf(task) != null))
                database.Execute($"INSERT OR IGNORE INTO task_claim VALUES ({player}, {day}, {task}, {week.Time}, 0, 0)");
            int missing = week.Points - WeekScore(Receipts(player), day);
            if (missing > 0)
                database.Execute(
                    $"""
                    INSERT INTO task_claim VALUES ({player}, {day}, {Elsewhere}, {week.Time}, {missing}, 0)
                    ON CONFLICT DO UPDATE SET points = points + {missing}
                    """
                );
        });
    }

    /// <summary>Older games do not tell what they have shown.</summary>
    void NoteSeenAwards(Call call)
    {
        if (!call.Form.ContainsKey("seenawards") || call.Json<Dictionary<int, long>>("seenawards") is not { } seen)
            return;
        database.InTransaction(() =>
        {
            foreach (var (award, time) in seen.Where(award => IsOpen(DayOf(award.Value)) && FindRow(AwardRow, award.Key) != null))
                database.Execute(
                    $"""
                    INSERT INTO seen_week_award VALUES ({call.Player}, {award}, {time})
                    ON CONFLICT DO UPDATE SET time = excluded.time WHERE excluded.time > time
                    """
                );
        });
    }

    Dictionary<int, long> SeenAwards(int player) =>
        database
            .List($"SELECT award, time FROM seen_week_award WHERE userid = {player}", static row => (row.GetInt32(0), row.GetInt64(1)))
            .ToDictionary();

    Reply List(int player)
    {
        long now = clock.Now;
        long today = DayOf(now);
        var receipts = Receipts(player);
        int weekScore = WeekScore(receipts, today);
        receipts.RemoveAll(static receipt => receipt.taskid == Elsewhere);
        return new(
            new
            {
                curtime = now,
                weekscore = weekScore,
                races = racesToday(player),
                tasklist = from receipt in receipts
                where DayOf(receipt.clienttime) == today
                select new { id = receipt.taskid, state = ClaimedState },
                config = ReadConfig(),
                receipts,
                seenawards = SeenAwards(player),
            }
        );
    }

    Receipt Claim(int player, int taskId, long clientTime)
    {
        var receipts = Receipts(player);
        var earlier = receipts.Find(receipt => receipt.taskid == taskId && DayOf(receipt.clienttime) == DayOf(clientTime));
        if (earlier != null)
            return earlier.clienttime == clientTime ? earlier : throw new Refusal(ResultCode.DailyTaskClaimed);
        // The points belong to the day on which the task was finished, so they never take the new day's task.
        long day = DayOf(clientTime);
        if (!IsOpen(day) || PointsOf(taskId) is not { } points)
            throw new Refusal(ResultCode.DailyTaskUnknown);

        int weekScore = WeekScore(receipts, day) + points;
        database.Execute($"INSERT INTO task_claim VALUES ({player}, {day}, {taskId}, {clientTime}, {points}, {weekScore})");
        if (receipts.Count > ReceiptsKept)
            database.Execute($"DELETE FROM task_claim WHERE userid = {player} AND day < {DayOf(receipts[ReceiptsKept].clienttime)}");
        return new(taskId, clientTime, points, weekScore);
    }

    /// <summary>Whether a day's tasks can be claimed now.</summary>
    bool IsOpen(long day) => day <= clock.Today && day > clock.Today - DaysToClaim;

    List<Receipt> Receipts(int player) =>
        database.List(
            $"SELECT taskid, clienttime, points, weekscore FROM task_claim WHERE userid = {player} ORDER BY day DESC",
            static row => new Receipt(row.GetInt32(0), row.GetInt64(1), row.GetInt32(2), row.GetInt32(3))
        );

    /// <summary>Returns the points of the week that a day lies in.</summary>
    static int WeekScore(List<Receipt> receipts, long day) =>
        receipts.Where(receipt => WeekOf(DayOf(receipt.clienttime)) == WeekOf(day)).Sum(static receipt => receipt.points);

    static long DayOf(long time) => time / Clock.SecondsPerDay;

    static long WeekOf(long day) => (day + DaysFromSundayToEpoch) / 7;

    JsonNode? ReadConfig() => configs.Read("DailyTaskConfig");

    int? PointsOf(int taskId) => (int?)FindRow(TaskRow, taskId)?["points"];

    JsonNode? FindRow(int type, int id) =>
        ReadConfig()
            ?["data"]?.AsObject()
            .Select(static entry => entry.Value!)
            .LastOrDefault(row => (int?)row["itemtype"] == type && (int?)row["isuse"] > 0 && (int?)row["uniqueid"] == id);
}
