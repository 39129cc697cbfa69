/*
 * Plays the mailbox from the hall against a test server: reading, claiming, answering and deleting
 * letters, and following their links. A new player already has a welcome letter with a gift, so
 * tests wait for the dot on the entry before they go on, and counts of titles include that letter.
 * Deliver adds letters through a server command, and OpenNewest also opens the one it has added.
 * Other computers are played by a second client that logs in to the same account. Where a gift is
 * at stake, the wrench count and the requests sent are compared.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class MailTests : IDisposable
{
    const string Entry = "widget_emailEntry/button",
        List = "CommonFeedbackAndEmailPanel",
        Letter = "CommonEmailDetailPanel",
        Link = Letter + "/btn_linkResponse",
        ClaimPath = "/v2/mail/mailattachment";

    readonly FeatureGame game = new(before: static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    /// <summary>
    /// Reads the titles from the scene afresh on each use, because the list is rebuilt after a
    /// letter has been read.
    /// </summary>
    static string[] Titles => [.. RobotQueries.FindAll($"{List}/text_title").Select(static title => title.Get<Text>()!.Value)];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Sends the letter to the player who is logged in now, so it must be called after the login;
    /// the assertion stops the test if the server refuses the letter.
    /// </summary>
    void Deliver(string title, params (string, string)[] more)
    {
        string userid = $"{Model<UserModel>().Userid.Value}";
        Assert.Equal(
            0,
            FeatureGame.Await(() => game.Server.Command("mail", [("userid", userid), ("title", title), ("content", "Hello"), .. more]))
        );
    }

    void OpenNewest(params (string, string)[] fields)
    {
        // The dot shows that the login and the first look at the mailbox are over, so the user id
        // is known and the new letter is fetched when the list opens.
        game.RunUntilShown("widget_emailEntry/ctn_redPoint");
        Deliver("News", fields);
        game.Tap(Entry);
        game.Tap($"{List}/btn_read");
        game.RunUntilReady($"{Letter}/close");
    }

    [Fact]
    public void The_welcome_letter_is_read_claimed_answered_and_deleted()
    {
        game.RunUntilShown("widget_emailEntry/ctn_redPoint");
        int wrenches = GamePropQuery.instance.Wrenches;
        // Starts on the feedback tab, so that the way to the letters leads through the tab button.
        CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.FeedbackTab);
        game.Tap($"{List}/btn_mail");
        game.RunUntilShown($"{List}/ctn_unreadAttach");
        game.Tap($"{List}/btn_read");
        game.RunUntilShown(Letter);
        Assert.Equal(1, Find(Letter).Get<CanvasGroup>()!.Alpha); // The list's backdrop has gone, and the hall must not flash up.
        game.RunUntilReady($"{Letter}/btn_claim");
        // The answer button is held back until the gift has been claimed.
        Assert.False(Shows(Link));

        // Leaves without claiming: the letter now counts as read, but its attachment must stay
        // available.
        game.Escape();
        game.RunUntilShown($"{List}/ctn_readAttach");
        game.Run(1);
        Assert.True(Shows("widget_emailEntry/ctn_redPoint")); // The gift still waits.
        game.Tap($"{List}/btn_read");
        game.RunUntilReady($"{Letter}/btn_claim");
        Assert.False(Shows($"{Letter}/btn_del")); // It would destroy the gift.
        game.Tap($"{Letter}/btn_claim");
        game.RunUntilShown("CommonGainRewardPanel");
        game.Escape();
        // The welcome gift is 10 wrenches, and the counter in the hall has to reach the new total.
        game.RunUntil(() => Words("TruckMainPanel/widget_wrenchToken") == $"{wrenches + 10}");
        game.RunUntilGone("widget_emailEntry/ctn_redPoint");
        Assert.True(Shows($"{Letter}/ctn_mask") && !Shows($"{Letter}/btn_claim"));

        game.Tap(Link);
        game.Tap($"{List}/inputField_tip");
        game.Hand.Type("Thanks");
        game.Tap($"{List}/btn_ok");
        game.RunUntilGone(List);
        // The answer goes out as feedback, and its extra field tells which letter it belongs to.
        Assert.Equal(["""{"reply":"welcome"}"""], game.Server.Rows("SELECT extra FROM feedback"));

        game.Tap(Entry);
        game.Tap($"{List}/letter");
        // The first attempt to delete fails on the way, so the letter must stay open and a second
        // attempt must work.
        game.Network.DropRequest("/v2/mail/maildelete");
        game.Tap($"{Letter}/btn_del");
        game.RunUntilShown("CommonNoNetWorkPanel");
        game.Escape();
        game.Tap($"{Letter}/btn_del");
        game.RunUntilShown($"{List}/ctn_noContent");
        game.Escape();
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void After_a_letter_and_after_a_pause_the_list_stands_where_it_was()
    {
        for (int i = 0; i < 9; i++)
            Deliver($"News {i}");
        game.Tap(Entry);
        // Nine letters and the welcome letter make ten, enough for the list to scroll.
        game.RunUntil(static () => Titles.Length == 10);
        game.Run(1);
        static ScrollView Scroll() => Find($"{List}/list").Get<ScrollView>()!;
        Scroll().ScrollFraction = new(0, .3f);
        game.Run(1);
        float place = Scroll().Content.At.Y;
        // Taps 200 units away from the last title, on a row that is in view at this scroll
        // position.
        game.Hand.Tap(RobotQueries.FindAll($"{List}/text_title").Last().Transform.Position.AsVector2() + new Vector2(0, 200));
        game.RunUntilReady($"{Letter}/close");
        game.Escape();
        game.RunUntil(static () => Titles.Length == 10);
        // Checked as soon as the rows are back and again a second later, so that neither a jump at
        // the start nor a later reset goes unnoticed.
        Assert.Equal(place, Scroll().Content.At.Y, .1);
        game.Run(1);
        Assert.Equal(place, Scroll().Content.At.Y, .1);

        Send(new WebQuickLoginEvent()); // The game logs in again when the player comes back to it.
        game.Run(2);
        Assert.Equal(place, Scroll().Content.At.Y, .1);
    }

    [Fact]
    public void A_letter_that_comes_late_does_not_take_the_feedback_form_away()
    {
        game.RunUntilShown("widget_emailEntry/ctn_redPoint");
        game.Tap(Entry);
        game.RunUntilShown($"{List}/ctn_unreadAttach");
        // Holds back the letter's contents, so that the player can change to the feedback form
        // before they arrive.
        game.Network.HoldResponse("/v2/mail/maildetails");
        game.Tap($"{List}/btn_read");
        game.Tap($"{List}/btn_feedback");
        game.Tap($"{List}/inputField_tip");
        game.Hand.Type("Hello");
        game.Network.Release();
        game.Run(1);
        // The late answer may neither open the letter nor take away the form with the text being
        // typed.
        Assert.True(Shows($"{List}/inputField_tip") && !Shows(Letter));
        game.Tap($"{List}/btn_mail");
        // The server has answered, so the letter is marked as read even though it was not shown.
        Assert.True(Shows($"{List}/ctn_readAttach"));
        game.Tap($"{List}/btn_read");
        game.RunUntilShown(Letter);
        game.AssertAllIsWell();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_letters_that_another_computer_has_read_are_no_longer_marked_after_a_rest_or_once_the_list_is_open(bool hasRested)
    {
        const string Dot = "widget_emailEntry/ctn_redPoint";
        game.RunUntilShown(Dot);
        var other = game.Server.Player("device");
        FeatureGame.Await(other.LogIn);
        string letter = $"{FeatureGame.Await(() => other.Post("/v2/mail/maillist"))["data"]![0]!["mailid"]}";
        // Reading the letter is not enough to clear the dot, because an unclaimed gift keeps it;
        // the other computer therefore claims the attachment as well.
        Assert.Equal(0, FeatureGame.Await(() => other.Code("/v2/mail/maildetails", ("mailid", letter))));
        Assert.Equal(0, FeatureGame.Await(() => other.Code("/v2/mail/mailattachment", ("mailid", letter), ("claimid", "other"))));
        game.Run(1);
        // The game has not asked the server again, so it still shows the old state. The dot may go
        // only after a new login or once the list is opened.
        Assert.True(Shows(Dot));
        if (hasRested)
            Send(new UserLoginSuccessEvent());
        else
            game.Tap(Entry);
        game.RunUntilGone(Dot);
    }

    [Theory]
    [MemberData(nameof(ClaimMishaps.All), MemberType = typeof(ClaimMishaps))]
    public void An_attachment_is_granted_exactly_once(ClaimMishap mishap)
    {
        OpenNewest(("attachment", """[{"attachid":1001,"attachnum":70},{"attachid":1005,"attachnum":600}]"""));
        // The second attachment is there to make the claim a mixed one; the count checked is the
        // 70 wrenches of the first.
        game.AssertGrantedOnce(mishap, $"{Letter}/btn_claim", ClaimPath, wrenches: 70, Entry, UICfg.CommonEmailDetailPanel);
    }

    [Fact]
    public void An_attachment_claimed_elsewhere_is_refused_and_the_list_reloads()
    {
        OpenNewest(("attachment", """[{"attachid":1001,"attachnum":70}]"""));
        int wrenches = GamePropQuery.instance.Wrenches;
        // The letter just opened is the first whose details were requested, so its id is taken
        // from that request.
        string id = game.Network.Sent("/v2/mail/maildetails")[0].Fields["mailid"]!;
        var elsewhere = game.Server.Player();
        FeatureGame.Await(elsewhere.LogIn);
        Assert.Equal(0, FeatureGame.Await(() => elsewhere.Code(ClaimPath, ("mailid", id))));

        game.Tap($"{Letter}/btn_claim");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilShown($"{List}/mark_claimed");
        game.Run(1);
        // The refused claim adds no wrenches, and both letters are still listed, the claimed one
        // with its mark.
        Assert.Equal((wrenches, 2), (GamePropQuery.instance.Wrenches, Titles.Length));
        Assert.Single(game.Network.Sent(ClaimPath));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_prop_of_a_newer_version_is_not_claimed()
    {
        // The first attachment is known and the second is not. The letter must be refused as a
        // whole, before any request is sent, so that the unknown prop is not used up.
        OpenNewest(("attachment", """[{"attachid":1001,"attachnum":5},{"attachid":4711,"attachnum":1}]"""));
        game.Tap($"{Letter}/btn_claim");
        game.Run(1);
        Assert.Equal(Localization_Zanth.GetString_Zanth("mail_prop_tip"), Words("CommonQuestionTipPanel/text_des"));
        Assert.Empty(game.Network.Sent(ClaimPath));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_list_cuts_long_titles_drops_expired_letters_and_tells_when_it_is_offline()
    {
        game.RunUntilShown("widget_emailEntry/ctn_redPoint");
        // Fifty characters is the longest title shown in full: 50 stay as they are, while 51 are
        // cut to 50 and "..." is added.
        string fifty = new('x', 50);
        // This letter lives for five seconds, long enough for the first check and over by the
        // second.
        Deliver(fifty + "y", ("seconds", "5"));
        Deliver(fifty);
        // Type 0 must not open the mailbox, while type 1 below does.
        Send(new InnerLinkEvent(new() { innertype = 0 }));
        Assert.False(Shows(List));
        Send(new InnerLinkEvent(new() { innertype = 1 }));
        game.Run(1);
        // The newest letter stands first, so the one delivered last leads and the welcome letter
        // closes the list.
        Assert.Equal([fifty, fifty + "...", "Welcome to the workshop"], Titles);
        Assert.EndsWith(">3</color>", Words($"{List}/text_emailCount"));
        game.Run(6);
        // The expired letter has to leave the open list and its count without a refresh.
        Assert.Equal([fifty, "Welcome to the workshop"], Titles);
        Assert.EndsWith(">2</color>", Words($"{List}/text_emailCount"));

        game.Network.IsOffline = true;
        game.Tap($"{List}/btn_refresh");
        game.RunUntilShown($"{List}/ctn_noNet");
        game.Network.IsOffline = false;
        game.Tap($"{List}/btn_refresh");
        // The same button has to bring the list back once there is a connection again.
        game.RunUntil(static () => Titles.Length == 2);
        game.AssertAllIsWell();
    }

    /// <summary>The list makes way for the letter and is made anew afterwards.</summary>
    [Fact]
    public void The_keyboard_goes_on_from_the_letter_that_was_read()
    {
        game.RunUntilShown("widget_emailEntry/ctn_redPoint");
        Deliver("News");
        game.Tap(Entry);
        game.RunUntil(static () => Titles.Length == 2);
        string[] titles = Titles;
        game.Run(1);
        // Tab is pressed until the choice reaches the first row, since other controls may come
        // before it.
        while (!Engine.Input.Choice.Is(Row(0)))
            game.Hand.Key(Key.Tab);
        game.Hand.Key(Key.Enter);
        game.RunUntilReady($"{Letter}/close");
        game.Escape();
        game.RunUntil(static () => Titles.Length == 2);
        game.Run(.5f);
        // The rows are new objects by now, so the choice must have been carried over to the row at
        // the same place.
        Assert.True(Engine.Input.Choice.Is(Row(0)));
        game.Hand.Key(Key.Down);
        game.Hand.Key(Key.Enter);
        game.RunUntilReady($"{Letter}/close");
        // One press of Down from the first row leads to the second letter, which shows that the
        // keyboard did not start again from elsewhere.
        Assert.Equal(titles[1], Words($"{Letter}/text_emailTitle"));
        game.AssertAllIsWell();

        // The keyboard chooses the whole item and not its title text, so the title is followed up
        // to its WidgetEmailItem.
        static SceneObject Row(int index) =>
            RobotQueries.FindAll($"{List}/text_title").ElementAt(index).GetInParents<WidgetEmailItem>()!.Object;
    }

    [Fact]
    public void Only_web_addresses_are_opened_and_unknown_links_have_no_button()
    {
        var opened = FeatureGame.InstallBrowser();
        // These are raw JSON values with their own quotes, so the third reaches the game as a
        // number and not as text.
        string[] addresses = ["\"https://server.test/news\"", "\"file:///etc/passwd\"", "7"];
        foreach (string url in addresses)
        {
            OpenNewest(("linkextra", $$$"""{"linktype":"openbrowser","linkdata":{"url":{{{url}}}}}"""));
            game.Tap(Link);
            // Closes the letter directly, since a refused address leaves it open and the next
            // round starts from the hall.
            UIKit.ClosePanel(UICfg.CommonEmailDetailPanel);
        }
        // The link was tapped for each of the three addresses, but only the web address may have
        // reached the browser.
        Assert.Equal(["https://server.test/news"], opened);
        // A link type the game does not know must give a plain letter, without an empty button or
        // attachment area.
        OpenNewest(("linkextra", """{"linktype":"teleport","linkdata":{}}"""));
        Assert.False(Shows(Link) || Shows($"{Letter}/btn_claim") || Shows($"{Letter}/ctn_attachment"));
        game.AssertAllIsWell();
    }

    /// <summary>
    /// Each link must close the mailbox and show its destination, whether that is a message, the
    /// sign-in panel or the hall.
    /// </summary>
    [Theory]
    [InlineData("openappstore", "CommonTipPanel")]
    [InlineData("facebind", "IdentitySignInPanel")]
    [InlineData("syncdata", "TruckMainPanel/enterGameBtn")]
    public void A_link_leads_to_its_place(string linkType, string place)
    {
        OpenNewest(("linkextra", $$$"""{"linktype":"{{{linkType}}}","linkdata":{}}"""));
        game.Tap(Link);
        // Syncing takes the player away from the hall for a while, so its return is awaited before
        // the place is looked for.
        if (linkType == "syncdata")
            game.RunUntilHallIsBack();
        game.RunUntilShown(place);
        Assert.False(Shows(List));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_racing_link_presses_the_race_button_and_is_offered_only_where_there_is_one()
    {
        OpenNewest(("linkextra", """{"linktype":"racing","linkdata":{}}"""));
        // This player has no race button yet, so the letter must not offer a link that would lead
        // nowhere.
        Assert.False(Shows(Link));
        // Starts again as a player whose first truck has no steps left and who owns a second one,
        // which brings the race button into the hall.
        game.Reinstall(
            "racer",
            before: static () =>
            {
                HallGame.Work(truckId: 1, stepsLeft: 0);
                HallGame.Own(truckId: 2);
            }
        );
        // The link presses this button, so it has to be ready before the letter is opened.
        game.RunUntilReady(SeasonPlayer.Entry);
        OpenNewest(("linkextra", """{"linktype":"racing","linkdata":{}}"""));
        game.Tap(Link);
        game.RunUntilReady("RaceSignUpPanel/btn_race");
        game.AssertAllIsWell();
    }
}
