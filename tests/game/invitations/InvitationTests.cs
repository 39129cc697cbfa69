/*
 * Plays invitations between two players on one test server: sharing a link, entering its code or
 * following it, and claiming the rewards on both sides. The game starts from SetUp with three
 * wins, and LinkOf supplies a link from a second player who exists only on the server. Codes are
 * the last eight characters of a link. The tests of single grants hand a mishap to
 * AssertGrantedOnce, together with the button, the request path and the panels involved, and
 * expect the gift of 30 wrenches just once.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

[Trait("Length", "long")]
public sealed class InvitationTests : IDisposable
{
    const string Entry = "ctn_shareEntrance/button",
        Dot = "ctn_shareEntrance/ctn_redPoint",
        List = "ShareListPanel",
        CodePanel = "ShareVerifyCodePanel",
        Tip = "CommonQuestionTipPanel";
    const int GiftWrenches = 30;

    /// <summary>
    /// SetUp runs before the game starts, so the saved progress is in place when the game reads it.
    /// </summary>
    readonly FeatureGame game = new(before: static () => SetUp(wins: 3));

    static int Wrenches => GamePropQuery.instance.Wrenches;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Saves the progress at the end, because setting the field alone changes only the model in
    /// memory.
    /// </summary>
    static void SetUp(int wins)
    {
        HallGame.Work(truckId: 1, stepsLeft: 5);
        var journey = Model<PushMapActivityModel>();
        journey.pushMapUserData.completeLevel = wins;
        journey.SaveUserData();
    }

    /// <summary>Returns the link of another player on the same server.</summary>
    string LinkOf(string device)
    {
        var friend = game.Server.Player(device);
        // The friend needs a session before the server will answer the request for a link.
        FeatureGame.Await(friend.LogIn);
        return (string)FeatureGame.Await(() => friend.Post("/v2/share/link"))["data"]!["share_link"]!;
    }

    void TypeCode(string text)
    {
        game.Tap($"{List}/btn_gift");
        game.RunUntilReady($"{CodePanel}/btn_confirm");
        game.Hand.Type(text);
    }

    /// <summary>
    /// Also closes the code panel, whereas RefuseCode leaves it open so that another code can be
    /// typed.
    /// </summary>
    void AssertCodeIsRefused(string reason)
    {
        RefuseCode(reason);
        game.Tap($"{CodePanel}/close");
    }

    void RefuseCode(string reason)
    {
        game.Tap($"{CodePanel}/btn_confirm");
        game.RunUntilShown(Tip);
        Assert.Contains(reason, Words($"{Tip}/text_des"));
        game.Tap($"{Tip}/btn_yes");
    }

    [Fact]
    public void A_second_player_enters_the_code_and_plays_and_both_are_rewarded()
    {
        game.Tap(Entry);
        game.Tap($"{List}/btn_share");
        game.Tap($"{Tip}/btn_yes");
        string invitation = Engine.Device.Clipboard;
        // The clipboard holds a whole message, a tip followed by the link, and not a bare code.
        Assert.StartsWith(Localization_Zanth.GetString_Zanth("share_link_tip") + TestNetwork.Host, invitation);
        TypeCode(invitation[^8..]);
        AssertCodeIsRefused("your own code");
        game.AssertAllIsWell();

        // The friend's first win tells the game to stop reporting levels, and the code must start that again.
        game.Reinstall(
            "friend",
            static () =>
            {
                SetUp(wins: 6);
                BlockModel.OfPlayer.TotalLevelIndex.Value = 1; // It was won on the friend's other computer.
            }
        );
        // Adds a win so that the server answers the level report and the game stops reporting,
        // which the next line waits for.
        PushMapDataController.instance.CurPushMapLevelComplete();
        game.RunUntil(static () => !Model<UserModel>().NeedReportShareReachLevel.Value);
        int wrenches = Wrenches;
        game.Tap(Entry);
        TypeCode("BBBB BBBB");
        RefuseCode("do not know");
        // Lets the tip go away, so that the keys below reach the code field again.
        game.Run(1);
        // Selects the refused code, so that the next text replaces it instead of being added to
        // it.
        game.Hand.Key(Key.A, control: true);
        // The full message is typed, so the game has to find the code within it. Line breaks
        // become spaces, which keeps the text on one line until Enter is pressed.
        game.Hand.Type(invitation.Replace('\n', ' '));
        game.Hand.Key(Key.Enter);
        game.RunUntilReady("CommonGainRewardPanel/btn_open");
        game.Escape(); // It opens the box, as the button does.
        game.Run(1);
        game.Tap("CommonGainRewardPanel/btn_close");
        game.RunUntil(() => Words($"{List}/widget_wrenchToken") == $"{wrenches + GiftWrenches}");
        game.Tap($"{List}/btn_gift");
        game.Tap("ShareClaimedPanel/close");
        // Sends the same invitation again by event, past the panel; it must be refused and leave
        // the wrenches as they were.
        Send(new WebInputShareCodeEvent(1, invitation));
        game.RunUntilShown(Tip);
        Assert.Contains("already accepted", Words($"{Tip}/text_des"));
        Assert.Equal(wrenches + GiftWrenches, Wrenches);
        // Three more wins, of which only the first may still be reported.
        for (int level = 9; level <= 11; level++)
        {
            PushMapDataController.instance.CurPushMapLevelComplete();
            game.Run(.5f);
        }
        // The first 8 comes from the win before the code. The second 8 comes without a further
        // win, since entering the code starts the reports again. After 9 they stop, so 10 and 11
        // are missing.
        Assert.Equal(["8", "8", "9"], game.Network.Sent("/v2/share/levelfinish").Select(static report => report.Fields["finishlevel"]));

        // Returns to the inviting player, whose dot must now show that the friend's progress has
        // earned a reward.
        game.Reinstall("device", static () => Model<PushMapActivityModel>().pushMapUserData.completeLevel = 3);
        game.RunUntilShown(Dot);
        wrenches = Wrenches;
        game.Tap(Entry);
        game.Tap($"{List}/btn_claim");
        game.Tap("CommonGainRewardPanel/btn_close");
        Assert.Equal(wrenches + GiftWrenches, Wrenches);
        Assert.True(Shows($"{List}/img_check") && !Shows($"{List}/btn_claim") && !Shows(Dot));
        game.Tap($"{List}/btn_faq");
        game.RunUntilShown("ShareFaqPanel");
        game.Escape();
        game.Run(1.1f);
        // The help panel is still there after Escape, and its own button has to close it.
        game.Tap("ShareFaqPanel/close");
        game.Tap($"{List}/close");
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_friend_who_reaches_the_level_while_the_list_is_open_is_counted_there()
    {
        game.Tap(Entry);
        game.RunUntilShown(List);
        string userid = $"{Model<UserModel>().Userid.Value}";
        // Credits a friend directly on the server, which the open list cannot know about yet.
        FeatureGame.Await(() => game.Server.Command("invited-friends", ("userid", userid), ("count", "1")));
        // The new login makes the game ask again, so the claim button must appear without the list
        // being reopened.
        Send(new WebQuickLoginEvent());
        game.Tap($"{List}/btn_claim");
        game.RunUntilShown("CommonGainRewardPanel");
    }

    [Theory]
    [InlineData(ClaimMishap.PanelClosed)]
    [InlineData(ClaimMishap.ResponseLostAndLeft)]
    [InlineData(ClaimMishap.ResponseLostAndRepeatedBehindTheMessage)]
    [InlineData(ClaimMishap.KilledBeforeTheResponse)]
    public void The_reward_for_a_friend_is_granted_exactly_once(ClaimMishap mishap)
    {
        string userid = $"{Model<UserModel>().Userid.Value}";
        // The server command answers 0 on success, so a failed setup is caught here and not in the
        // claim below.
        Assert.Equal(0, FeatureGame.Await(() => game.Server.Command("invited-friends", ("userid", userid), ("count", "1"))));
        game.Tap(Entry);
        game.AssertGrantedOnce(mishap, $"{List}/btn_claim", "/v2/share/complete", GiftWrenches, Entry, UICfg.ShareListPanel);
    }

    [Theory]
    [InlineData(ClaimMishap.PanelClosed)]
    [InlineData(ClaimMishap.ResponseLostAndLeft)]
    [InlineData(ClaimMishap.KilledBeforeTheResponse)]
    public void The_reward_for_a_code_is_granted_exactly_once(ClaimMishap mishap)
    {
        game.Tap(Entry);
        // Lower case letters must be accepted too, although the link's code may contain capitals.
        TypeCode(LinkOf("friend")[^8..].ToLowerInvariant());
        // A code is claimed from a panel that lies over the list, so both are named, the upper one
        // first.
        string[] panels = [UICfg.ShareVerifyCodePanel, UICfg.ShareListPanel];
        game.AssertGrantedOnce(mishap, $"{CodePanel}/btn_confirm", "/v2/share/inputsharecode", GiftWrenches, Entry, panels);
        Assert.True(Model<UserModel>().BindSuccess.Value);
    }

    [Theory]
    [InlineData(ClaimMishap.PanelClosed)]
    [InlineData(ClaimMishap.ResponseLostAndLeft)]
    [InlineData(ClaimMishap.KilledBeforeTheResponse)]
    public void The_reward_for_a_link_is_granted_exactly_once(ClaimMishap mishap)
    {
        OpenListAfterLink();
        game.Tap($"{List}/btn_gift");
        string[] panels = [UICfg.ShareInvitedRewardPanel, UICfg.ShareListPanel];
        game.AssertGrantedOnce(mishap, "ShareInvitedRewardPanel/btn_claim", "/v2/share/invitedrereward", GiftWrenches, Entry, panels);
    }

    /// <summary>
    /// Acts as if the game had been started from a friend's link: the code is put into ShareData
    /// and the bind event is sent. ShareData becomes empty when the code has been used, and only
    /// then is the gift's dot worth waiting for.
    /// </summary>
    void OpenListAfterLink()
    {
        Model<UserModel>().ShareData.Value = LinkOf("friend")[^8..];
        Send(new WebTryBindShareLinkEvent());
        game.RunUntil(static () => Model<UserModel>().ShareData.Value == "");
        game.Tap(Entry);
        game.RunUntilShown($"{List}/img_giftRedPoint");
    }

    [Fact]
    public void A_gift_that_was_taken_on_another_computer_is_no_longer_offered()
    {
        OpenListAfterLink();
        // The same device name logs in as the same player, so this claim takes the gift away from
        // the running game.
        var elsewhere = game.Server.Player("device");
        FeatureGame.Await(elsewhere.LogIn);
        FeatureGame.Await(() =>
            elsewhere.Post("/v2/share/invitedrereward", ("sharetype", "1"), ("claimid", "elsewhere"), ("subject", "1"))
        );
        game.Tap($"{List}/btn_gift");
        game.Tap("ShareInvitedRewardPanel/btn_claim");
        // The claim is answered with a message; after it the dot must go, so that the gift is not
        // offered again.
        game.Tap($"{Tip}/btn_yes");
        game.RunUntilGone($"{List}/img_giftRedPoint");
    }

    [Fact]
    public void Failed_requests_leave_the_screen_free()
    {
        game.Tap(Entry);
        // The answer arrives but is not JSON, which must end in the ordinary network message and
        // not block the screen.
        game.Network.Respond("/v2/share/link", "<html>");
        game.Tap($"{List}/btn_share");
        game.Tap("CommonNoNetWorkPanel/close");
        game.Network.DropRequest("/v2/share/task_list");
        TypeCode("x");
        AssertCodeIsRefused("do not know");
        game.Escape();
        game.RunUntilHallIsBack();
        // No link was ever received, so nothing may have been copied.
        Assert.Equal("", Engine.Device.Clipboard);
    }
}
