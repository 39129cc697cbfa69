namespace Pelvane.Server;

/// <summary>The latest deals of every player, whoever chose them.</summary>
internal sealed class PlayedDeals
{
    const int Remembered = 100;

    readonly Database database;

    public PlayedDeals(Database database)
    {
        this.database = database;
        database.Execute(
            $"CREATE TABLE IF NOT EXISTS played (id INTEGER PRIMARY KEY AUTOINCREMENT, userid INTEGER NOT NULL, deal TEXT NOT NULL, UNIQUE (userid, deal))"
        );
    }

    public void Add(int player, string deal)
    {
        if (Klondike.Deal.Read(deal) == null)
            return;
        database.Together(() =>
        {
            database.Execute($"INSERT OR REPLACE INTO played (userid, deal) VALUES ({player}, {deal})");
            return database.Execute(
                $"DELETE FROM played WHERE userid = {player} AND id <= (SELECT id FROM played WHERE userid = {player} ORDER BY id DESC LIMIT 1 OFFSET {Remembered})"
            );
        });
    }

    public HashSet<string> Of(int player) =>
        [.. database.List($"SELECT deal FROM played WHERE userid = {player}", static row => row.GetString(0))];
}
