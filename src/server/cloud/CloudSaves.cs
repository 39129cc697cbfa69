using System.Collections.Concurrent;
using Zanth;

namespace Pelvane.Server;

/// <summary>Keeps one copy of each account's progress: the one that is furthest ahead, and among equals the one that was played last.</summary>
internal sealed class CloudSaves
{
    static readonly string[] migrations =
    [
        "CREATE TABLE cloud_save (userid INTEGER PRIMARY KEY, clientdata TEXT NOT NULL, saved INTEGER NOT NULL)",
        // The ids of the latest saves, the newest first.
        "ALTER TABLE cloud_save ADD COLUMN taken TEXT NOT NULL DEFAULT ''",
    ];

    /// <summary>
    /// A game whose save is no longer known counts as played since, which would undo what another computer has saved. So there are more than
    /// a player makes without winning anything, by which one copy is ahead of the other.
    /// </summary>
    const int IdsKept = 400;

    /// <summary>So long after the last save from another computer, the player may still go back and forth between the two.</summary>
    const int LatelySeconds = 300;

    /// <summary>
    /// A game knows the server's time no better than this. Of two saves within so short a time, the one that comes last counts as played last.
    /// </summary>
    const int ClockSeconds = 5;

    /// <summary>The computer that an account has saved from last, and when another one has done so before.</summary>
    sealed record Use(string Device, long Time, long TimeElsewhere);

    readonly ConcurrentDictionary<int, Use> uses = [];
    readonly Database database;
    readonly Clock clock;
    readonly Accounts accounts;
    readonly Action<string> log;

    public CloudSaves(Database database, Clock clock, Accounts accounts, Action<string> log)
    {
        this.database = database;
        this.clock = clock;
        this.accounts = accounts;
        this.log = log;
        database.Migrate("cloud", migrations);
        database.Cleaning += uses.Clear;
    }

    /// <summary>Raised for each copy that a game sends, whether or not it is taken, inside the transaction.</summary>
    public event Action<int, CloudCopy>? Offered;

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
    /// Stores a copy, unless the stored one is newer or has come from another computer that the game does not know of: that one is then kept and
    /// returned.
    /// </summary>
    /// <param name="agreed">
    /// The id of the copy on which game and server last agreed, when the game has not changed since. Otherwise it is empty. After
    /// <see cref="SynchroniesConst.Unanswered"/>, it is that of a save whose answer the game never got. Older games send the digest.
    /// </param>
    /// <param name="seen">The id of the latest copy whose progress the sent one contains. Older games send nothing.</param>
    public CloudVerdict Offer(int userid, CloudCopy sent, string agreed, string seen) =>
        database.InTransaction(() =>
        {
            sent.ChangedAt = Math.Min(sent.ChangedAt, clock.Now);
            Offered?.Invoke(userid, sent);
            string[] taken = TakenFrom(userid);
            if (agreed.StartsWith(SynchroniesConst.Unanswered))
                agreed = taken.Contains(agreed[1..]) ? agreed[1..] : "";
            if (Find(userid) is { } stored)
            {
                var newer = new CloudVerdict(SynchroniesConst.ServerCopyWins, stored);
                if (stored.IsAheadOf(sent))
                    return newer;
                if (!sent.IsAheadOf(stored))
                {
                    // Nobody has played there, so a stored copy that differs from the agreed one comes from another computer.
                    if (agreed != "" && stored.Digest != sent.Digest)
                        return stored.Id == agreed || stored.Digest == agreed ? default : newer;
                    if (agreed == "" && IsOlder(sent, stored))
                        return newer;
                }
                // What was bought there would be gone until the player starts that computer again.
                if (seen != "" && stored.Id != seen && stored.Id != sent.Id)
                    return new(SynchroniesConst.ServerCopyIsUnseen, stored);
            }
            string ids = string.Join(' ', taken.Prepend(sent.SaveId).Where(IsRandom).Distinct().Take(IdsKept));
            database.Execute(
                $"INSERT OR REPLACE INTO cloud_save (userid, clientdata, saved, taken) VALUES ({userid}, {sent.ToJson().ToJsonString()}, {clock.Now}, {ids})"
            );
            return default;
        });

    /// <summary>
    /// Whether the sent copy was played on before the stored one, and so without knowing it: no copy is older than the one from which it grew.
    /// </summary>
    bool IsOlder(CloudCopy sent, CloudCopy stored) =>
        sent.ChangedAt > 0 && Math.Min(stored.ChangedAt, clock.Now) - sent.ChangedAt > ClockSeconds;

    /// <summary>Anything else is not kept, so that the list stays short whatever a game sends.</summary>
    static bool IsRandom(string text) => Guid.TryParseExact(text, "N", out _);

    string[] TakenFrom(int userid) =>
        database
            .First($"SELECT taken FROM cloud_save WHERE userid = {userid}", static row => row.GetString(0))
            ?.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        ?? [];

    /// <summary>Lets the next save win whatever it holds. Debug tools that undo progress need this.</summary>
    public void Forget(int userid) => database.Execute($"DELETE FROM cloud_save WHERE userid = {userid}");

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

    /// <summary>Offers the copy in a form field, with what the game says about it. Older games say nothing.</summary>
    public CloudVerdict Offer(int userid, Call call, CloudCopy sent) =>
        Offer(userid, sent, call.Form["agreedcopy"].ToString(), call.Form["seencopy"].ToString());

    /// <returns>Whether the player has used another computer lately.</returns>
    bool NoteUse(int userid, string device)
    {
        long now = clock.Now;
        var use = uses.AddOrUpdate(
            userid,
            _ => new(device, now, TimeElsewhere: 0),
            (_, last) => new(device, now, last.Device == device ? last.TimeElsewhere : last.Time)
        );
        return now - use.TimeElsewhere < LatelySeconds;
    }

    Reply Save(Call call)
    {
        var verdict = Offer(call.Player, call, Read(call, "clientdata"));
        return new(verdict.Copy?.ToJson())
        {
            Cover = verdict.Cover,
            IsUsedElsewhere = NoteUse(call.Player, call.Header("deviceid")),
            CreateVersion = accounts.Get(call.Player).CreateVersion,
        };
    }
}
