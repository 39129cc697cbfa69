using Zanth;

namespace Pelvane.Server;

/// <summary>
/// Keeps one copy of each account's progress. Of two copies that were played apart, the one that is ahead goes on, and its game adds the levels
/// and earnings of the other.
/// </summary>
internal sealed class CloudSaves
{
    static readonly string[] migrations =
    [
        // The device that has saved the copy.
        "CREATE TABLE cloud_save (userid INTEGER PRIMARY KEY, deviceid TEXT NOT NULL, clientdata TEXT NOT NULL)",
    ];

    readonly Database database;
    readonly Accounts accounts;
    readonly Action<string> log;

    public CloudSaves(Database database, Accounts accounts, Action<string> log)
    {
        this.database = database;
        this.accounts = accounts;
        this.log = log;
        database.Migrate("cloud", migrations);
    }

    public void MapRoutes(Api api) => api.Post("/v2/data/asynccloud", Save);

    /// <summary>
    /// Returns a player's decoded progress, or null before the first save. A copy that cannot be read counts as none, or the player could
    /// never save again.
    /// </summary>
    public CloudCopy? Find(int userid)
    {
        string? json = database.First($"SELECT clientdata FROM cloud_save WHERE userid = {userid}", static row => row.GetString(0));
        try
        {
            return json == null ? null : CloudCopy.Parse(json);
        }
        catch (FormatException e)
        {
            log($"The cloud save of player {userid} is lost: {e.Message}");
            return null;
        }
    }

    /// <summary>Whether an account has progress that could be lost. A copy that cannot be read may hold some.</summary>
    public bool IsBegun(int userid) =>
        database.First($"SELECT 1 FROM cloud_save WHERE userid = {userid}", static _ => true) && Find(userid) is not { IsBegun: false };

    /// <summary>
    /// Stores the copy that a game sends, or returns the stored one. The field "seencopy" names the latest copy that the game has saved or taken
    /// over. It is empty when the game wants to save in any case.
    /// </summary>
    public CloudVerdict Offer(int userid, Call call, CloudCopy sent) =>
        database.InTransaction(() =>
        {
            string device = call.Header("deviceid"),
                seen = call.Form["seencopy"].ToString();
            if (Find(userid) is { } stored)
            {
                if (stored.IsAheadOf(sent))
                    return new CloudVerdict(SynchroniesConst.ServerCopyWins, stored);
                string savedBy = DeviceOf(userid);
                bool isSame = stored.Digest == sent.Digest;
                // A game whose last save got no answer does not know its own copy.
                bool isKnown = isSame || stored.Digest == seen || savedBy == device;
                if (!isKnown && !sent.IsAheadOf(stored))
                    return new CloudVerdict(SynchroniesConst.ServerCopyWins, stored);
                if (!isKnown && seen != "")
                    return new(SynchroniesConst.ServerCopyIsUnseen, stored);
                if (isSame)
                    device = savedBy; // The other computer has only taken it over.
            }
            database.Execute(
                $"INSERT OR REPLACE INTO cloud_save (userid, deviceid, clientdata) VALUES ({userid}, {device}, {sent.ToJson().ToJsonString()})"
            );
            return default;
        });

    string DeviceOf(int userid) =>
        database.First($"SELECT deviceid FROM cloud_save WHERE userid = {userid}", static row => row.GetString(0)) ?? "";

    /// <summary>Lets the next save win whatever it holds. Debug tools that undo progress need this.</summary>
    public void Forget(int userid) => database.Execute($"DELETE FROM cloud_save WHERE userid = {userid}");

    Reply Save(Call call)
    {
        var verdict = Offer(call.Player, call, Read(call, "clientdata"));
        return new(verdict.Copy?.ToJson()) { Cover = verdict.Cover, CreateVersion = accounts.Get(call.Player).CreateVersion };
    }

    /// <summary>Decodes the copy in a form field, and refuses the request when it is damaged.</summary>
    static CloudCopy Read(Call call, string field)
    {
        try
        {
            return CloudCopy.Parse(call.Text(field));
        }
        catch (FormatException e)
        {
            throw new Refusal(ResultCode.InvalidParameter, $"{field}: {e.Message}");
        }
    }
}
