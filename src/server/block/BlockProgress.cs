using Zanth;

namespace Pelvane.Server;

/// <summary>Follows each player's progress in the block puzzle through the level reports, so that a login can restore it.</summary>
internal sealed class BlockProgress
{
    const int GuideLevel = 1,
        Won = 1;

    /// <summary>A layout is 64 codes of up to four digits. The limits keep a client from filling the database.</summary>
    const int MaxLayoutLength = 512,
        MaxGuides = 16;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE block_progress (
                userid INTEGER PRIMARY KEY,
                level INTEGER NOT NULL);
            CREATE TABLE block_guide (
                userid INTEGER NOT NULL,
                layout TEXT NOT NULL,
                PRIMARY KEY (userid, layout));
            """,
    ];

    readonly Database database;
    readonly Reports reports;

    public BlockProgress(Database database, Reports reports)
    {
        this.database = database;
        this.reports = reports;
        database.Migrate("block", migrations);
    }

    public void MapRoutes(Api api)
    {
        reports.Map(api, "/level/report/block_entry", call => SetLevel(call.Player, LevelOf(call)));
        reports.Map(api, "/level/report/block_end", OnEnd);
    }

    /// <summary>
    /// Returns the "blockdata" of a login, which is null for a player who has never reported a level. A copy of the progress knows better which
    /// levels are won, because their wrenches are in it too.
    /// </summary>
    public object? Of(int player, CloudCopy? progress) =>
        database.First<object?>(
            $"SELECT level, (SELECT COUNT(*) FROM block_guide WHERE userid = {player}) FROM block_progress WHERE userid = {player}",
            row => new { level = progress?.Data.BlockLevelSyncData?.BlockLevel ?? row.GetInt32(0), guidelevel = row.GetInt32(1) }
        );

    /// <summary>The report's level does not include the win that it reports.</summary>
    void OnEnd(Call call)
    {
        bool isWon = call.Int("result") == Won;
        bool isGuide = call.Int("leveltype") == GuideLevel;
        SetLevel(call.Player, LevelOf(call) + (isWon && !isGuide ? 1 : 0));
        if (isWon && isGuide)
            AddGuide(call.Player, call.Text("levelid"));
    }

    static int LevelOf(Call call) =>
        call.Int("level") is >= 0 and < int.MaxValue and var level
            ? level
            : throw new Refusal(ResultCode.InvalidParameter, "level is out of range");

    void SetLevel(int player, int level) =>
        database.Execute(
            $"INSERT INTO block_progress (userid, level) VALUES ({player}, {level}) ON CONFLICT DO UPDATE SET level = excluded.level"
        );

    /// <summary>Guides are told apart by their layouts, so a report that arrives twice counts once.</summary>
    void AddGuide(int player, string layout) =>
        database.Execute(
            $"""
            INSERT OR IGNORE INTO block_guide (userid, layout) SELECT {player}, SUBSTR({layout}, 1, {MaxLayoutLength})
            WHERE (SELECT COUNT(*) FROM block_guide WHERE userid = {player}) < {MaxGuides}
            """
        );
}
