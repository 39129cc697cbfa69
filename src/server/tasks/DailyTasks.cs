using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>Keeps the players' claims of daily tasks, and adds them up to week points. The game counts the tasks and grants the week's gifts.</summary>
internal sealed class DailyTasks
{
    const int TaskRow = 1,
        ClaimedState = 2;

    /// <summary>
    /// A finished task can be claimed for this many days. The game claims what is left at midnight, but the player may have closed it by then
    /// and gone on a long holiday.
    /// </summary>
    const int DaysToClaim = 60;

    /// <summary>Day 0 was a Thursday, and weeks begin on Sunday.</summary>
    const int DaysFromSundayToEpoch = 4;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE task_claim (
                userid INTEGER NOT NULL,
                -- The day on which the task was done.
                day INTEGER NOT NULL,
                taskid INTEGER NOT NULL,
                points INTEGER NOT NULL,
                PRIMARY KEY (userid, day, taskid));
            """,
    ];

    readonly Database database;
    readonly Clock clock;
    readonly Configs configs;
    readonly Claims claims;

    public DailyTasks(Database database, Clock clock, Configs configs, Claims claims)
    {
        this.database = database;
        this.clock = clock;
        this.configs = configs;
        this.claims = claims;
        database.Migrate("tasks", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post("/v2/task/dailytask/dailytasklist", call => List(call.Player));
        api.Post(
            "/v2/task/dailytask/getdailytaskaward",
            call => claims.Once(call, _ => Claim(call.Player, call.Int("taskid"), call.Json<long>("clienttime")))
        );
    }

    Reply List(int player) =>
        new(
            new
            {
                curtime = clock.Now,
                weekscore = WeekScore(player, clock.Today),
                tasklist = database.List(
                    $"SELECT taskid FROM task_claim WHERE userid = {player} AND day = {clock.Today}",
                    static row => new { id = row.GetInt32(0), state = ClaimedState }
                ),
                config = ReadConfig(),
            }
        );

    /// <param name="clientTime">A moment of the day on which the task was done.</param>
    Reply Claim(int player, int taskId, long clientTime)
    {
        long day = clientTime / Clock.SecondsPerDay;
        if (day > clock.Today || day <= clock.Today - DaysToClaim || PointsOf(taskId) is not { } points)
            throw new Refusal(ResultCode.DailyTaskUnknown);
        if (database.Execute($"INSERT OR IGNORE INTO task_claim VALUES ({player}, {day}, {taskId}, {points})") == 0)
            throw new Refusal(ResultCode.DailyTaskClaimed);
        return new(new { points, weekscore = WeekScore(player, day) });
    }

    /// <summary>Returns the points of the week that a day lies in.</summary>
    int WeekScore(int player, long day)
    {
        long sunday = day - (day + DaysFromSundayToEpoch) % 7;
        return database.First(
            $"SELECT COALESCE(SUM(points), 0) FROM task_claim WHERE userid = {player} AND day BETWEEN {sunday} AND {sunday + 6}",
            static row => row.GetInt32(0)
        );
    }

    JsonNode? ReadConfig() => configs.Read("DailyTaskConfig");

    int? PointsOf(int taskId) =>
        (int?)
            ReadConfig()
                ?["data"]?.AsObject()
                .Select(static entry => entry.Value!)
                .LastOrDefault(row => (int?)row["itemtype"] == TaskRow && (int?)row["isuse"] > 0 && (int?)row["uniqueid"] == taskId)
                ?["points"];
}
