using System.Text.Json;

namespace Pelvane.Server;

/// <summary>
/// Makes claims idempotent. A game sends a random "claimid" with a claim and repeats both until it has a response. The first success is
/// stored and answers every repeat, so a lost response costs no reward, while a claim with another id meets the feature's own refusal.
/// </summary>
internal sealed class Claims
{
    const int MaxIdLength = 64,
        KeptPerPlayer = 1000;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE claim_response (
                userid INTEGER NOT NULL,
                claimid TEXT NOT NULL,
                data TEXT NOT NULL,
                PRIMARY KEY (userid, claimid));
            """,
    ];

    readonly Database database;
    readonly ClaimSubjects subjects;

    public Claims(Database database)
    {
        this.database = database;
        database.Migrate("claims", migrations);
        subjects = new(database);
    }

    public void MapRoutes(Api api) => subjects.MapRoutes(api);

    /// <summary>Runs a claim in a transaction, unless it has succeeded before under the same id.</summary>
    public Reply Once(Call call, Func<Call, Reply> claim) =>
        database.InTransaction(() =>
        {
            string id = call.Form["claimid"].ToString().Trim('"'); // The races send their texts as JSON.
            if (id.Length > MaxIdLength)
                throw new Refusal(ResultCode.InvalidParameter, "claimid is too long");
            if (id == "")
                return claim(call);
            string key = $"{call.Path} {id}";
            string? earlier = database.First(
                $"SELECT data FROM claim_response WHERE userid = {call.Player} AND claimid = {key}",
                static row => row.GetString(0)
            );
            if (earlier != null)
                return new(JsonSerializer.Deserialize<JsonElement>(earlier));
            var reply = claim(call);
            database.Execute($"INSERT INTO claim_response VALUES ({call.Player}, {key}, {JsonSerializer.Serialize(reply.Data)})");
            database.KeepLatest(KeptPerPlayer, "claim_response", call.Player);
            subjects.Record(call, id);
            return reply;
        });
}
