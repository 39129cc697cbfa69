/*
 * Checks which of two cloud copies survives when a game sends its own and the server already holds
 * one. Copy builds a state of progress, Post sends it with the digest of the copy that the game
 * last saw, and the answer's cover tells the outcome. Unless the sent copy is taken, the stored
 * one stays and comes back in the answer. Digests are compared because they tell copies apart even
 * when their progress is equal.
 */
using System.Text.Json.Nodes;
using Zanth;

namespace Pelvane.Tests;

/// <summary>What the server makes of a copy that a game sends, beside the one that it has.</summary>
public sealed class CloudSaveTests
{
    const string Save = "/v2/data/asynccloud";
    const int Taken = 0,
        StoredWins = SynchroniesConst.ServerCopyWins,
        StoredIsUnseen = SynchroniesConst.ServerCopyIsUnseen;

    static CloudCopy Copy(int steps, int level, int blockLevel, int wrenches)
    {
        var copy = new CloudCopy { RefitSteps = steps, Level = level };
        copy.Data.Wrench = wrenches;
        copy.Data.BlockLevelSyncData = new() { BlockLevel = blockLevel };
        // Each step adds one entry, so two steps give 10100|0 and 10200|0.
        copy.Data.RefitData.AddRange(Enumerable.Range(1, steps).Select(static step => $"{10000 + step * 100}|0"));
        return copy;
    }

    static Task<JsonNode> Post(Player player, CloudCopy copy, string seen) =>
        player.Post(Save, ("clientdata", copy.ToJson().ToJsonString()), ("seencopy", seen));

    /// <summary>The stored copy has two steps, the levels 5 and 1, and comes from the laptop.</summary>
    /// <param name="knows">Which copy the game names as the latest that it knows.</param>
    [Theory]
    // The stored copy is ahead.
    [InlineData("device", "stored", 1, 99, 0, StoredWins)]
    [InlineData("laptop", "stored", 2, 4, 1, StoredWins)]
    [InlineData("device", "other", 2, 5, 0, StoredWins)]
    // The game knows it, or has written it.
    [InlineData("device", "stored", 2, 5, 1, Taken)]
    [InlineData("device", "stored", 2, 4, 2, Taken)]
    [InlineData("laptop", "other", 2, 5, 1, Taken)]
    [InlineData("laptop", "", 3, 0, 0, Taken)]
    // Both are equally far.
    [InlineData("device", "other", 2, 5, 1, StoredWins)]
    [InlineData("device", "", 2, 5, 1, StoredWins)]
    // The sent one is ahead.
    [InlineData("device", "other", 3, 0, 0, StoredIsUnseen)]
    [InlineData("device", "other", 2, 5, 2, StoredIsUnseen)]
    [InlineData("device", "", 3, 0, 0, Taken)]
    public async Task The_copy_that_is_ahead_goes_on(string device, string knows, int steps, int level, int blockLevel, int expected)
    {
        await using var server = new TestServer();
        var laptop = server.Player("laptop");
        await laptop.LogIn();
        // Steps weigh more than levels: a copy with one step and level 99 is behind this one, and
        // a copy with three steps and level 0 is ahead.
        var stored = Copy(2, 5, 1, wrenches: 10);
        await Post(laptop, stored, seen: "");
        // The sender takes over the laptop's account and session, so only the device id tells
        // whether it wrote the stored copy. The writer counts as knowing that copy even if it
        // names another.
        var player = server.Player(device);
        (player.UserId, player.Session) = (laptop.UserId, laptop.Session);

        // The wrenches do not decide who is ahead; 20 against 10 only makes the digests differ
        // when the progress is the same.
        var sent = Copy(steps, level, blockLevel, wrenches: 20);
        // The word "stored" is replaced by the real digest, while "other" is sent as it stands and
        // matches no copy.
        var reply = await Post(player, sent, knows == "stored" ? stored.Digest : knows);
        Assert.Equal(expected, (int)reply["cover"]!);
        string kept = CloudCopy.Parse(server.Rows("SELECT clientdata FROM cloud_save")[0]).Digest;
        Assert.Equal(expected == Taken ? sent.Digest : stored.Digest, kept);
        if (expected != Taken)
            Assert.Equal(stored.Digest, CloudCopy.Parse(reply["data"]!.ToJsonString()).Digest);
    }

    /// <summary>The player has looked at his progress on another computer, and has changed nothing there.</summary>
    [Fact]
    public async Task A_game_whose_save_got_no_answer_goes_on_after_a_look_elsewhere()
    {
        await using var server = new TestServer();
        var laptop = server.Player("laptop");
        await laptop.LogIn();
        var device = server.Player("device");
        (device.UserId, device.Session) = (laptop.UserId, laptop.Session);
        var unanswered = Copy(2, 5, 1, wrenches: 10);
        await Post(laptop, unanswered, seen: "an earlier one");
        // The same copy comes back unchanged, which must not make this device its writer.
        // Otherwise the laptop's next save, equally far and naming an earlier copy, would lose to
        // the stored one.
        await Post(device, unanswered, unanswered.Digest);
        Assert.Equal(Taken, (int)(await Post(laptop, Copy(2, 5, 1, wrenches: 5), seen: "an earlier one"))["cover"]!);
    }

    [Fact]
    public async Task A_login_brings_the_newer_copy_and_a_damaged_one_is_refused()
    {
        await using var server = new TestServer();
        var player = server.Player("laptop");
        await player.LogIn();
        string text = Copy(2, 5, 1, wrenches: 10).ToJson().ToJsonString();
        Assert.Equal(0, await player.Code(Save, ("clientdata", text)));
        // Without its last nine characters the text is no longer valid JSON.
        Assert.Equal(103, await player.Code(Save, ("clientdata", text[..^9])));
        var login = (await player.Post("/account/login", ("clouddata", Copy(0, 0, 0, 1).ToJson().ToJsonString())))["data"]!;
        // The 10 wrenches also show that the damaged copy has not replaced the good one.
        Assert.Equal((StoredWins, 10), ((int)login["cover"]!, CloudCopy.Parse(login["clouddata"]!.ToJsonString()).Data.Wrench));
    }
}
