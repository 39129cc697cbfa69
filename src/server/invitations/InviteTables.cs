namespace Pelvane.Server;

/// <summary>What the server knows of a player who was invited.</summary>
/// <param name="Inviter">The inviter's user id; null once that account is deleted.</param>
internal sealed record Invitee(int? Inviter, long Since, bool HasReachedTarget, bool IsRewarded);

/// <summary>Stores the players' codes, who has invited whom, and the rewards that were claimed.</summary>
internal sealed class InviteTables
{
    static readonly string[] migrations =
    [
        """
            CREATE TABLE inviter (
                userid INTEGER PRIMARY KEY,
                code TEXT NOT NULL UNIQUE,
                pretendfriends INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE invitee (
                userid INTEGER PRIMARY KEY,
                inviter INTEGER,
                since INTEGER NOT NULL,
                reached INTEGER NOT NULL DEFAULT 0,
                rewarded INTEGER NOT NULL DEFAULT 0);
            CREATE INDEX invitee_of ON invitee (inviter);
            CREATE TABLE invite_claim (
                userid INTEGER NOT NULL,
                target INTEGER NOT NULL,
                PRIMARY KEY (userid, target));
            """,
    ];

    readonly Database database;

    public InviteTables(Database database)
    {
        this.database = database;
        database.Migrate("invitations", migrations);
    }

    // ---- the player who invites ----

    /// <summary>Returns a player's code, which is made at its first use. A code that is taken is drawn again.</summary>
    public string CodeOf(int userid)
    {
        while (true)
        {
            if (database.First($"SELECT code FROM inviter WHERE userid = {userid}", static row => row.GetString(0)) is { } code)
                return code;
            database.Execute($"INSERT OR IGNORE INTO inviter (userid, code) VALUES ({userid}, {InviteCodes.New()})");
        }
    }

    public int? OwnerOf(string code) =>
        database.First($"SELECT userid FROM inviter WHERE code = {code}", static row => (int?)row.GetInt32(0));

    /// <summary>
    /// Counts the friends who have reached the target level. The column "pretendfriends" holds those who have no account: the ones that a
    /// developer has added, and the ones who have deleted theirs.
    /// </summary>
    public int CountFriends(int userid) =>
        database.First($"SELECT COUNT(*) FROM invitee WHERE inviter = {userid} AND reached", static row => row.GetInt32(0))
        + database.First($"SELECT pretendfriends FROM inviter WHERE userid = {userid}", static row => row.GetInt32(0));

    public void AddPretendFriends(int userid, int count) =>
        database.Execute($"UPDATE inviter SET pretendfriends = pretendfriends + {count} WHERE code = {CodeOf(userid)}");

    public List<int> ClaimedTargets(int userid) =>
        database.List($"SELECT target FROM invite_claim WHERE userid = {userid}", static row => row.GetInt32(0));

    /// <returns>False when the reward was claimed before.</returns>
    public bool TryClaimTarget(int userid, int target) =>
        database.Execute($"INSERT OR IGNORE INTO invite_claim VALUES ({userid}, {target})") > 0;

    /// <summary>
    /// Prepares the deletion of an account. It still counts for its inviter, in a number that names nobody. The players whom it has invited
    /// stay invited, so that they cannot enter a second code.
    /// </summary>
    public void ForgetPlayer(int userid)
    {
        database.Execute(
            $"""
            UPDATE inviter SET pretendfriends = pretendfriends + 1
            WHERE userid = (SELECT inviter FROM invitee WHERE userid = {userid} AND reached)
            """
        );
        database.Execute($"UPDATE invitee SET inviter = NULL WHERE inviter = {userid}");
    }

    // ---- the player who was invited ----

    public Invitee? FindInvitee(int userid) =>
        database.First(
            $"SELECT inviter, since, reached, rewarded FROM invitee WHERE userid = {userid}",
            static row => new Invitee(row.IsDBNull(0) ? null : row.GetInt32(0), row.GetInt64(1), row.GetBoolean(2), row.GetBoolean(3))
        );

    public Invitee AddInvitee(int userid, int inviter, long now)
    {
        database.Execute($"INSERT INTO invitee (userid, inviter, since) VALUES ({userid}, {inviter}, {now})");
        return new(inviter, now, HasReachedTarget: false, IsRewarded: false);
    }

    public void MarkTargetReached(int userid) => database.Execute($"UPDATE invitee SET reached = 1 WHERE userid = {userid}");

    /// <returns>False when the player was not invited, or has had the reward.</returns>
    public bool TryRewardInvitee(int userid) =>
        database.Execute($"UPDATE invitee SET rewarded = 1 WHERE userid = {userid} AND NOT rewarded") > 0;
}
