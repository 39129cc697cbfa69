using Zanth;

namespace Pelvane.Server;

/// <summary>
/// Remembers what each player's latest claims were for. A copy of the progress names the claims whose rewards it holds, so when it replaces
/// another computer's, the game learns here which ones it lacks, and claims them again.
/// </summary>
internal sealed class ClaimSubjects
{
    const int MaxLength = 200;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE claim_subject (
                userid INTEGER NOT NULL,
                claimid TEXT NOT NULL,
                path TEXT NOT NULL,
                subject TEXT NOT NULL,
                PRIMARY KEY (userid, claimid));
            """,
    ];

    readonly Database database;

    public ClaimSubjects(Database database)
    {
        this.database = database;
        database.Migrate("claim subjects", migrations);
    }

    public void MapRoutes(Api api) => api.Post("/v2/claims/missing", ListMissing);

    public void Record(Call call, string claimId)
    {
        string subject = call.Form["subject"].ToString();
        if (subject is "" or { Length: > MaxLength })
            return;
        database.Execute(
            $"INSERT OR IGNORE INTO claim_subject (userid, claimid, path, subject) VALUES ({call.Player}, {claimId}, {call.Path}, {subject})"
        );
        database.KeepLatest(ClaimRules.Offered, "claim_subject", call.Player);
    }

    Reply ListMissing(Call call)
    {
        var granted = call.Form["granted"].ToString().Split(',').ToHashSet();
        var latest = database.List(
            $"SELECT claimid, path, subject FROM claim_subject WHERE userid = {call.Player} ORDER BY rowid",
            static row => new
            {
                claimid = row.GetString(0),
                path = row.GetString(1),
                subject = row.GetString(2),
            }
        );
        return new(latest.FindAll(claim => !granted.Contains(claim.claimid)));
    }
}
