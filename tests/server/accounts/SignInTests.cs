/*
 * Tests named sign-ins and the progress that moves with them. Proof registers or signs in under
 * /identity and turns the token into form fields, Bind ties that identity to the caller's account,
 * and LogInAs switches a Player to the account bound to it. The number of wrenches in a saved copy
 * serves as a mark that tells whose progress came back. A bindstate of 0 means that the identity
 * now belongs to the caller's account, and other values mean that it was not bound.
 */
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Pelvane.Server;
using Zanth;

namespace Pelvane.Tests;

public sealed class SignInTests
{
    const string Passphrase = "seven red trucks",
        Save = "/v2/data/asynccloud",
        Bind = "/v2/facebook/bind",
        LogIn = "/v2/account/facebooklogin";

    static string Copy(int steps, int level = 0, int deals = 0, int wrenches = 1)
    {
        var copy = new CloudCopy { RefitSteps = steps, Level = level };
        copy.Data.DealNum = deals;
        copy.Data.Wrench = wrenches;
        // The list gets one entry for each step, so it agrees with RefitSteps: two steps give
        // 10100|0 and 10200|0.
        copy.Data.RefitData.AddRange(Enumerable.Range(1, steps).Select(static step => $"{10000 + step * 100}|0"));
        return copy.ToJson().ToJsonString();
    }

    /// <summary>
    /// A reply without a copy throws here, which fails the test.
    /// </summary>
    static int WrenchesIn(JsonNode? copy) => CloudCopy.Parse(copy!.ToJsonString()).Data.Wrench;

    /// <summary>
    /// Type 2 goes with the facebook paths. The apple paths want a token of another type.
    /// </summary>
    static (string, string)[] Credentials(string name, string passphrase = Passphrase) =>
        [("type", "2"), ("name", name), ("passphrase", passphrase)];

    static string Base64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>Signs in as the game does, and returns the form fields that prove it.</summary>
    static async Task<(string Name, string Value)[]> Proof(Player player, string name, string route = "register")
    {
        // Registering the same name with the same passphrase again also returns a token, so tests
        // can call this repeatedly for one name. The receipt is the whole profile in Base64, and
        // the token is inside it.
        var grant = (await player.Post("/identity/" + route, Credentials(name)))["data"]!;
        var profile = (await player.Post("/identity/me", ("token", (string)grant["token"]!)))["data"]!;
        return [("unionid", (string)profile["id"]!), ("receipt", Base64(profile.ToJsonString()))];
    }

    /// <summary>
    /// The login creates an account for a new device id and finds the existing one for a known id.
    /// </summary>
    static async Task<Player> Guest(TestServer server, string device)
    {
        var player = server.Player(device);
        await player.LogIn();
        return player;
    }

    /// <summary>
    /// The reply's session and user id replace those of the player, so its later calls act for the
    /// account that was signed in to.
    /// </summary>
    static async Task<JsonNode> LogInAs(Player player, string path, params (string, string)[] form)
    {
        var login = (await player.Post(path, form))["data"]!;
        player.Session = (string)login["sessionid"]!;
        player.UserId = $"{login["userid"]}";
        return login;
    }

    /// <summary>The wrenches of the won levels are only in the saved progress, so a game must not get the levels without it.</summary>
    [Fact]
    public async Task A_login_brings_the_block_levels_of_the_saved_progress_and_otherwise_the_reported_ones()
    {
        await using var server = new TestServer();
        var player = await Guest(server, "laptop");
        // Winning level 2 is reported without any saved progress, so the next login answers with
        // level 3.
        Assert.Equal(
            0,
            await player.Code("/level/report/block_end", ("level", "2"), ("result", "1"), ("leveltype", "0"), ("levelid", "1"))
        );
        Assert.Equal(3, (int)(await player.LogIn())["data"]!["blockdata"]!["level"]!);

        // Once progress is saved, its block level counts, even though 1 is lower than the reported
        // 3.
        var copy = new CloudCopy { Level = 1 };
        copy.Data.BlockLevelSyncData = new() { BlockLevel = 1 };
        Assert.Equal(0, await player.Code(Save, ("clientdata", copy.ToJson().ToJsonString()), ("deviceinfo", "{}")));
        Assert.Equal(1, (int)(await player.LogIn())["data"]!["blockdata"]!["level"]!);
    }

    [Fact]
    public async Task A_stored_copy_that_cannot_be_read_gives_way_to_the_next_one()
    {
        await using var server = new TestServer();
        var player = await Guest(server, "a");
        await player.Post(Save, ("clientdata", Copy(3)));
        // An empty object replaces the stored copy of three steps, and the server cannot read it
        // as progress.
        await server.Restart(() => server.Rows("UPDATE cloud_save SET clientdata = '{}' RETURNING clientdata"));
        // Two steps are fewer than the three saved before, yet the save is accepted. The second
        // round saves over a copy that can be read again.
        for (int i = 0; i < 2; i++)
            Assert.Equal(0, await player.Code(Save, ("clientdata", Copy(2))));
        Assert.Contains("cloud save", server.Log);
    }

    [Fact]
    public async Task A_switch_gets_the_copy_whatever_its_rank_and_never_stores_the_old_accounts()
    {
        await using var server = new TestServer();
        Player owner = await Guest(server, "a"),
            other = await Guest(server, "b");
        await owner.Post(Save, ("clientdata", Copy(1, wrenches: 10)));
        var proof = await Proof(owner, "June");
        Assert.Equal(0, (int)(await owner.Post(Bind, proof))["data"]!["bindstate"]!);
        Assert.Equal(1, (int)(await other.Post(Bind, proof))["data"]!["bindstate"]!);

        // The copy sent along has more steps and 99 wrenches, so it would win a comparison by
        // progress. The reply must still hold the owner's 10.
        var login = await LogInAs(other, LogIn, [.. proof, ("clouddata", Copy(9, wrenches: 99))]);
        Assert.Equal((owner.UserId, 10), (other.UserId, WrenchesIn(login["clouddata"])));

        // Neither lost responses nor the other computer's logins end a session.
        for (int i = 0; i < 4; i++)
            Assert.Equal(0, await other.Code("/v2/account/verifylogin"));
        // Saving a copy without steps returns the better stored one, which makes it a way to read
        // what the server holds. A result of 99 would mean that the switch had stored the other
        // account's copy.
        Assert.Equal(10, WrenchesIn((await owner.Post(Save, ("clientdata", Copy(0))))["data"]));
    }

    [Fact]
    public async Task A_game_from_another_server_is_not_taken_for_the_account_that_has_its_user_id_here()
    {
        await using var server = new TestServer();
        var owner = await Guest(server, "a");
        await owner.Post(Save, ("clientdata", Copy(1, wrenches: 10)));
        var proof = await Proof(owner, "June");
        await owner.Post(Bind, proof);

        // The user id exists here, but the session was not issued by this server.
        var foreign = server.Player("b");
        (foreign.UserId, foreign.Session) = (owner.UserId, "of another server");
        proof = [.. proof, ("statisticid", "of another server")];
        // The answer is 1, as for any other account, so the matching user id did not make the
        // caller the owner.
        Assert.Equal(1, (int)(await foreign.Post(Bind, proof))["data"]!["bindstate"]!);
        var login = await LogInAs(foreign, LogIn, [.. proof, ("clouddata", Copy(9, wrenches: 99))]);
        Assert.Equal(10, WrenchesIn(login["clouddata"]));
        Assert.Equal(10, WrenchesIn((await owner.Post(Save, ("clientdata", Copy(0))))["data"]));
    }

    [Fact]
    public async Task A_guest_takes_his_progress_into_a_sign_in_that_nobody_has_used()
    {
        await using var server = new TestServer();
        Player anna = await Guest(server, "a"),
            grandpa = await Guest(server, "b");
        await anna.Post(Bind, await Proof(anna, "June"));
        var proof = await Proof(anna, "Grandpa");
        // Anna's account already has the identity June, so a second one of the same type is
        // refused with 2.
        Assert.Equal(2, (int)(await anna.Post(Bind, proof))["data"]!["bindstate"]!);
        // The id is kept because LogInAs overwrites it. Finding the same id at the end shows that
        // the guest's own account was bound and no new one was made.
        string own = grandpa.UserId;
        await grandpa.Post(Save, ("clientdata", Copy(1)));
        Assert.Equal(0, (int)(await grandpa.Post(Bind, proof))["data"]!["bindstate"]!);
        // The identity now belongs to grandpa, so the same request gets 1 instead of 2.
        Assert.Equal(1, (int)(await anna.Post(Bind, proof))["data"]!["bindstate"]!);
        await LogInAs(grandpa, LogIn, proof);
        Assert.Equal(own, grandpa.UserId);
    }

    [Fact]
    public async Task An_account_keeps_a_few_sessions_however_many_devices_sign_in_to_it()
    {
        await using var server = new TestServer();
        var player = await Guest(server, "a");
        var proof = await Proof(player, "June");
        await player.Post(Bind, proof);
        // The variable moves on to each new device, so after the loop it is the last one. Fifty
        // logins against at most 20 stored sessions show that old ones are removed, and the save
        // below shows that the newest is not among them.
        for (int i = 0; i < 50; i++)
            await LogInAs(player = server.Player($"device {i}"), LogIn, proof);
        Assert.InRange(int.Parse(server.Rows("SELECT COUNT(*) FROM session")[0]), 1, 20);
        Assert.Equal(0, await player.Code(Save, ("clientdata", Copy(0))));
    }

    [Fact]
    public async Task A_registration_and_a_bind_whose_responses_were_lost_succeed_again()
    {
        await using var server = new TestServer();
        // This player never logs in, so the bind has to work for a device without an account.
        var unknown = server.Player();
        // The first proof is thrown away, as if its response had been lost. Registering again has
        // to succeed.
        await Proof(unknown, "June");
        var proof = await Proof(unknown, "June");
        for (int i = 0; i < 2; i++)
            Assert.Equal(0, (int)(await unknown.Post(Bind, proof))["data"]!["bindstate"]!);
        await LogInAs(unknown, LogIn, proof);
        // Repeating a bind succeeds only for the device that made it. Another device that is not
        // logged in gets 2.
        Assert.Equal(2, (int)(await server.Player("another device").Post(Bind, proof))["data"]!["bindstate"]!);
    }

    [Fact]
    public async Task No_forged_expired_or_borrowed_credential_reaches_an_account()
    {
        await using var server = new TestServer();
        Player owner = await Guest(server, "a"),
            thief = await Guest(server, "b");
        var proof = await Proof(owner, "June");
        await owner.Post(Bind, proof);
        var own = await Proof(thief, "Thief");
        // This relies on the order of the fields in Proof, where the receipt comes second.
        string token = (string)JsonNode.Parse(Convert.FromBase64String(proof[1].Value))!["token"]!;

        // The receipts are empty, not Base64, JSON of the wrong kind, an unknown token, and a
        // valid one of another identity. Each is sent with the owner's unionid, so the server must
        // compare the id with the token and not believe the form.
        foreach (string receipt in new[] { "", "!", Base64("[]"), Base64("""{"token":"0123"}"""), own[1].Value })
        foreach (string path in new[] { Bind, LogIn })
            Assert.Equal(IdentityRules.InvalidTokenCode, await thief.Code(path, proof[0], ("receipt", receipt)));
        // The token is genuine but of type 2, so the apple path must refuse it.
        Assert.Equal(IdentityRules.InvalidTokenCode, await thief.Code("/v2/account/applelogin", ("identitytoken", token)));
        // The token is already refused when exactly its lifetime has passed.
        server.Time.Advance(TimeSpan.FromSeconds(Identities.TokenSeconds));
        Assert.Equal(IdentityRules.InvalidTokenCode, await thief.Code(LogIn, proof));

        var deviceIdOnly = server.Player("a");
        // One caller now claims the owner's user id with a session of his own account, the other
        // with the owner's device id and no session.
        thief.UserId = deviceIdOnly.UserId = owner.UserId;
        foreach (string path in new[] { Save, "/v2/account/verifylogin", "/v2/account/destroy", "/v2/account/setnick" })
        foreach (var caller in new[] { thief, deviceIdOnly })
            Assert.Equal(100, await caller.Code(path));

        // Claiming the owner's id without the owner's token binds the thief's identity to an empty account.
        await thief.Post(Bind, own = await Proof(thief, "Thief", "signin"));
        // The proof was made anew because the clock has passed the life of the earlier token. The
        // login then replaces the claimed user id with the one the server gives.
        await LogInAs(thief, LogIn, own);
        Assert.NotEqual(owner.UserId, thief.UserId);
    }

    [Fact]
    public async Task Guessing_a_passphrase_is_limited_also_in_parallel_and_does_not_lock_out_the_owner()
    {
        await using var server = new TestServer();
        // The thief calls from an address of his own, so the server can slow him down without
        // slowing the owner.
        Player owner = await Guest(server, "a"),
            thief = server.Player("b", address: "192.0.2.1");
        Assert.Equal(103, await owner.Code("/identity/register", Credentials("June", "short")));
        await owner.Post(Bind, await Proof(owner, "June"));
        // The leading blank and the small letter do not make a new name, so this counts as June
        // with a wrong passphrase.
        Assert.Equal(IdentityRules.NameTakenCode, await thief.Code("/identity/register", Credentials(" june", "another's words")));
        Assert.Equal(0, await thief.Code("/identity/signin", Credentials("June")));

        int[] codes = await Task.WhenAll(
            Enumerable.Range(0, 12).Select(i => thief.Code("/identity/signin", Credentials("June", $"guess {i}")))
        );
        // Exactly four of the twelve guesses are answered as wrong. If attempts were counted only
        // after the check, parallel guesses could pass the limit.
        Assert.Equal(4, codes.Count(static code => code == IdentityRules.WrongPassphraseCode));
        // During the pause even the right passphrase is refused to the thief, so a guess tells him
        // nothing, while the owner still gets in.
        Assert.Equal(IdentityRules.TooManyAttemptsCode, await thief.Code("/identity/signin", Credentials("June")));
        Assert.Equal(0, await owner.Code("/identity/signin", Credentials("June")));
        server.Time.Advance(TimeSpan.FromMinutes(5));
        Assert.Equal(0, await thief.Code("/identity/signin", Credentials("June")));
        Assert.DoesNotContain(Passphrase, server.Log + AllFiles(server));
    }

    [Theory]
    [InlineData("Ben", "bEN")]
    [InlineData("İrem", "irem")]
    [InlineData("İrem", "IREM")]
    [InlineData("Işıl", "ışıl")]
    public async Task A_name_may_be_typed_in_small_or_capital_letters(string name, string typed)
    {
        await using var server = new TestServer();
        var player = await Guest(server, "a");
        await player.Post(Bind, await Proof(player, name));
        Assert.Equal(0, await player.Code("/identity/signin", Credentials(typed)));
    }

    /// <summary>Whoever pasted a line with its end got a blank that he did not see.</summary>
    [Theory]
    [InlineData("maple tree 77 ", "maple tree 77")]
    [InlineData("maple tree 77", "maple tree 77 ")]
    public async Task A_blank_at_the_end_of_a_passphrase_keeps_nobody_out(string registered, string typed)
    {
        await using var server = new TestServer();
        var player = await Guest(server, "a");
        await player.Post("/identity/register", Credentials("Otto", registered));
        // A passphrase that is one digit short stays wrong, so only the blank at the end is
        // forgiven.
        Assert.Equal(IdentityRules.WrongPassphraseCode, await player.Code("/identity/signin", Credentials("Otto", "maple tree 7")));
        Assert.Equal(0, await player.Code("/identity/signin", Credentials("Otto", typed)));
    }

    [Fact]
    public async Task A_second_sign_in_needs_the_passphrase_of_the_first()
    {
        await using var server = new TestServer();
        var owner = await Guest(server, "a");
        await owner.Post(Bind, await Proof(owner, "June"));
        async Task<string> Token(string type, string name) =>
            (string)(await owner.Post("/identity/register", ("type", type), ("name", name), ("passphrase", Passphrase)))["data"]!["token"]!;

        var second = ("identitytoken", await Token("3", "June's key"));
        // The wrong confirmations are none at all, the new identity's own token, and a token of
        // the right type whose identity is not bound to this account.
        foreach (string wrong in new[] { "", second.Item2, await Token("2", "Thief") })
            Assert.Equal(IdentityRules.WrongPassphraseCode, await owner.Code("/v2/apple/bind", second, ("confirmation", wrong)));
        var reply = await owner.Post("/v2/apple/bind", second, ("confirmation", await Token("2", "June")));
        Assert.Equal(0, (int)reply["data"]!["bindstate"]!);
    }

    [Fact]
    public async Task Deletion_leaves_no_trace_in_any_file_tells_the_other_computer_and_spares_other_accounts()
    {
        await using var server = new TestServer();
        Player leaving = await Guest(server, "a"),
            second = await Guest(server, "b"),
            staying = await Guest(server, "c");
        var proof = await Proof(leaving, "Leaving name");
        await leaving.Post(Bind, proof);
        // The second computer now shares the account that will be deleted.
        await LogInAs(second, LogIn, proof);
        await leaving.Post("/v2/account/setnick", ("nick", "Leaving nick"), ("avatarid", "1"), ("avatartype", "0"));
        await staying.Post(Save, ("clientdata", Copy(3, wrenches: 30)));
        await server.Restart(); // A start writes a backup.

        Assert.Equal(0, await leaving.Code("/v2/account/destroy"));
        // The name and the nick both begin with this word, so one search covers both, also in the
        // backup written at the restart.
        Assert.DoesNotContain("Leaving", AllFiles(server));
        // Code 107 tells the other computer that its account was deleted, unlike the 100 for a
        // session that is not accepted.
        Assert.Equal(107, await second.Code(Save));
        Assert.Equal(107, await second.Code("/v2/account/verifylogin"));
        Assert.Equal(IdentityRules.WrongPassphraseCode, await staying.Code("/identity/signin", Credentials("Leaving name")));
        Assert.NotEqual(leaving.UserId, (await Guest(server, "a")).UserId);
        Assert.Equal(30, WrenchesIn((await staying.Post(Save, ("clientdata", Copy(0))))["data"]));
    }

    [Fact]
    public async Task A_deletion_that_fails_deletes_nothing_then_or_later()
    {
        await using var server = new TestServer();
        var player = await Guest(server, "a");
        using var other = new SqliteConnection($"Data Source={Path.Combine(server.Data, "players.db")};Pooling=False");
        other.Open();
        void Run(string sql) => new SqliteCommand(sql, other).ExecuteNonQuery();
        // The trigger makes SQLite abort the deletion of the account row, so whatever was deleted
        // before it has to be rolled back.
        Run("CREATE TRIGGER disk BEFORE DELETE ON account BEGIN SELECT RAISE(ABORT, 'full'); END");
        Assert.NotEqual(0, await player.Code("/v2/account/destroy"));
        // From here a deletion could succeed, so one that was left pending would show in the calls
        // below.
        Run("DROP TRIGGER disk");
        for (int i = 0; i < 2; i++)
            Assert.Equal(0, await player.Code("/v2/account/verifylogin"));
        Assert.Equal(player.UserId, (await Guest(server, "a")).UserId);
    }

    static string AllFiles(TestServer server) =>
        string.Concat(
            Directory
                .GetFiles(server.Data, "*", SearchOption.AllDirectories)
                .Select(static file =>
                {
                    // The running server keeps its database open, so the reader has to allow
                    // others to write. Latin-1 turns every byte into one character, so plain ASCII
                    // text can be found in binary files too.
                    using var reader = new StreamReader(
                        new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite),
                        Encoding.Latin1
                    );
                    return reader.ReadToEnd();
                })
        );
}
