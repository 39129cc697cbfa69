namespace Pelvane.Server;

/// <summary>
/// Adds up the pretend money that each player has been given: some at first, and some for each further day on which they play. The sum is
/// stored, because a date that was wrong once must not decide what a player owns.
/// </summary>
internal sealed class Allowance
{
    const string Day = "allowance";

    static readonly string[] migrations = ["CREATE TABLE allowance (userid INTEGER PRIMARY KEY, cents INTEGER NOT NULL)"];

    readonly Database database;
    readonly DayCounts days;
    readonly PocketMoney pocketMoney;

    public Allowance(Database database, DayCounts days, Sessions sessions, PocketMoney pocketMoney)
    {
        this.database = database;
        this.days = days;
        this.pocketMoney = pocketMoney;
        database.Migrate("allowance", migrations);
        sessions.UsedToday += Pay;
    }

    public int CentsOf(int player) => database.First($"SELECT cents FROM allowance WHERE userid = {player}", static row => row.GetInt32(0));

    void Pay(int player)
    {
        if (days.Add(player, Day) == 1)
            database.Execute(
                $"""
                INSERT INTO allowance (userid, cents) VALUES ({player}, {(int)(pocketMoney.AtFirst * 100)})
                ON CONFLICT DO UPDATE SET cents = cents + {(int)(pocketMoney.PerDay * 100)}
                """
            );
    }
}
