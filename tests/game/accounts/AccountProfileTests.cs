/*
 * Changes the player's name and picture in the profile panel and checks what the game, the server
 * and the hall show afterwards. A second player object from the test server plays the other
 * computer: it takes the same account, by device id or by user id and session, and posts a name or
 * a copy directly. The tests cover the order of these changes, such as a login or newer progress
 * that arrives while the panel is open. Avatar ids from the panel stand for shipped images, and -1
 * for the picture that belongs to the sign-in.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class AccountProfileTests
{
    [Fact]
    public void A_new_name_and_picture_are_stored_before_newer_progress_from_another_computer_is_loaded()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Escape();
        // Puts a copy on the server, which BuyElsewhere needs to read and change.
        game.Save();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.BuyElsewhere(gems: 77);
        // This save meets the newer copy while a picture is chosen but not yet stored. The
        // question about it is answered only after the profile has been saved.
        game.Save();
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        game.Hand.Type("Opa");
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilGone("CommonUserEditNicknamePanel");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntilHallIsBack();
        // The name and picture come from here and the 77 gems from the other computer. Loading the
        // newer progress first would lose the former.
        Assert.Equal(("Opa", 5, 77), (User.UserNickName.Value, User.UserAvatarid.Value, Career.Gems));
    }

    [Fact]
    public void A_name_from_another_computer_outlives_a_new_picture_here_and_comes_with_its_progress()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Save();
        // Logging in with this computer's device id gives the other player the same guest account.
        var other = game.Server.Player(User.deviceId.Value);
        FeatureGame.Await(other.LogIn);
        FeatureGame.Await(() => other.Post("/v2/account/setnick", ("nick", "Berta"), ("avatarid", "3"), ("avatartype", "0")));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        // The game has not learnt of "Berta" yet and still holds an empty name. Saving the picture
        // must not send that empty name over the one on the server.
        Assert.Equal("", User.UserNickName.Value);

        var copy = SynchroniesController.BuildCopy();
        // Ten levels more make the other copy differ clearly from the one here, so that the login
        // leads to the question about newer progress.
        copy.Level += 10;
        FeatureGame.Await(() => other.Post(SaveRoute, ("clientdata", copy.ToJson().ToJsonString()), ("deviceinfo", "{}")));
        Send(new WebQuickLoginEvent());
        game.RunUntil(static () => User.UserNickName.Value == "Berta");
        // The login brings the name, but the picture chosen here since then is kept and does not
        // go back to 3.
        Assert.Equal(5, User.UserAvatarid.Value);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_left_running_shows_the_name_and_picture_from_another_computer(bool hasChosenHere)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Restart();
        // This player does not log in. It takes over the user id and session below and so speaks
        // for June's account without ending her session here.
        var other = game.Server.Player();
        (other.UserId, other.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
        FeatureGame.Await(() => other.Post("/v2/account/setnick", ("nick", "Berta"), ("avatarid", "3"), ("avatartype", "0")));
        game.Tap("TruckMainPanel/widget_profile");
        if (hasChosenHere)
            game.Tap("CommonUserProfilePanel/avatar_5");

        // The game only looks for changes after a pause. Two minutes of sleep and then a key are
        // the player's return to a game that was left running.
        game.Sleep(TimeSpan.FromMinutes(2));
        game.Hand.Key(Key.F9);
        game.RunUntil(static () => Words("CommonUserProfilePanel/text_nickname") == "Berta");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        // The name comes from the other computer in both cases. The picture is 3 from there,
        // unless one was tapped here before the news came, in which case 5 must stay.
        Assert.Equal(("Berta", hasChosenHere ? 5 : 3), (User.UserNickName.Value, User.UserAvatarid.Value));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_picture_that_is_chosen_during_a_login_stays()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Restart();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        // The login's answer is held, so that the picture can be saved between the request and its
        // answer. The frames after the event let the request go out.
        game.Network.HoldResponse("/v2/account/verifylogin");
        Send(new WebQuickLoginEvent());
        game.Frame(5);
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        game.Network.Release();
        game.RunUntil(static () => !ControllerManager.Instance.WebCommonController.IsLoggingIn);
        // The login ends after the picture has been stored, and its answer must not put the former
        // picture back.
        Assert.Equal(5, User.UserAvatarid.Value);
    }

    [Fact]
    public void Enter_pressed_twice_quickly_opens_the_field_for_a_new_name_and_leaves_it_open()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.RunUntilShown("CommonUserProfilePanel/btn_edit");
        game.Run(1);
        // Puts the keyboard's choice on the edit button, so that the first Enter opens the field.
        // The second must not submit the empty name and close it again.
        Engine.Input.Choice.GoTo(Find("CommonUserProfilePanel/btn_edit"));
        game.Hand.DoubleKey(Key.Enter);
        game.Run(1);
        Assert.True(Shows("CommonUserEditNicknamePanel"));
    }

    [Fact]
    public void Enter_pressed_twice_quickly_after_a_new_name_leaves_the_badge_open()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        game.Hand.Type("Opa");
        // The first Enter submits the name. The second must not reach the profile panel behind it,
        // where it could press a button and close that too.
        game.Hand.DoubleKey(Key.Enter);
        game.Run(2);
        Assert.Equal(
            ("Opa", false, true),
            (User.UserNickName.Value, Shows("CommonUserEditNicknamePanel"), Shows("CommonUserProfilePanel"))
        );
    }

    [Fact]
    public void The_profile_is_kept_only_after_the_server_has_stored_it()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        Assert.Equal("", ((CommonUserEditNicknamePanel)UIKit.GetPanel(UICfg.CommonUserEditNicknamePanel)!).ctn_inputField.Value);
        // The truck is dropped, and of the eight characters around it seven remain, so "八" is cut
        // off.
        game.Hand.Type("一二三🚚四五六七八");
        // The request with the name is lost, so the game must go on with the old, empty name and
        // keep what was typed. The second tap sends it without typing anew.
        game.Network.DropRequest("/v2/account/setnick");
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilShown("CommonNoNetWorkPanel");
        Assert.Equal("", User.UserNickName.Value);
        game.Escape();
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilGone("CommonUserEditNicknamePanel");
        // Storing the name does not store the picture along with it: avatar 5 has been tapped, but
        // the id stays 0 until btn_save.
        Assert.Equal(("一二三四五六七", 0), (User.UserNickName.Value, User.UserAvatarid.Value));
        Assert.Equal("一二三四五六七", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        Assert.Same(ProfileFunc.GetShippedImage(5), HallAvatar());

        // After the reinstallation, name and picture can come only from the server, which shows
        // that both were really stored there.
        game.Reinstall("device", static () => HallGame.Own(1));
        Assert.Equal(("一二三四五六七", 5), (User.UserNickName.Value, User.UserAvatarid.Value));

        game.UseHttps();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/btn_facebook");
        game.EnterIdentity("June", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        game.Tap("CommonUserProfilePanel/btn_save");
        // The id alone is not enough, because the picture is loaded separately and the placeholder
        // is shown until it arrives.
        game.RunUntil(static () => User.UserAvatarid.Value == -1 && HallAvatar() != ProfileFunc.Placeholder);
        Assert.Equal(256, HallAvatar()!.Texture.Width);
        game.RunUntilHallIsBack();

        // Looks the image up anew at each call, so the waiting condition sees a sprite that was
        // set in the meantime.
        static Sprite? HallAvatar() => Find("TruckMainPanel/widget_profile/img_headPic").Get<Image>()!.Sprite;
    }

    [Fact]
    public void The_name_of_the_sign_in_does_not_become_the_players()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.UseHttps();
        game.Tap("TruckMainPanel/widget_profile");
        Assert.Equal("Player", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_facebook");
        game.EnterIdentity("June", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        Assert.Equal("Player", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        // "Player" is only shown and not stored: the row has an empty nick, then the separator,
        // then -1 for the sign-in's picture. The name June must not appear.
        Assert.Equal(["|-1"], game.Server.Rows($"SELECT nick || '|' || avatarid FROM profile WHERE userid = {User.Userid.Value}"));
    }

    [Fact]
    public void Two_images_that_ask_for_the_accounts_picture_at_once_both_show_it()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        Image[] images = [new SceneObject("tile").Add<Image>(), new SceneObject("face").Add<Image>()];
        // Both images ask before a frame has run, so the second request comes while the first is
        // still under way.
        foreach (var image in images)
            ProfileFunc.Instance.SetProfileImage(ProfileFunc.AccountAvatarId, image);
        game.Run(2);
        // A sprite alone would not do. Its texture must be alive too, so neither request may have
        // destroyed the one that the other image shows.
        Assert.All(images, static image => Assert.True(image.Sprite != ProfileFunc.Placeholder && image.Sprite!.Texture.IsAlive()));
    }

    [Fact]
    public void A_reused_image_is_not_overwritten_by_the_avatar_that_it_asked_for_before()
    {
        using var game = new FeatureGame();
        // The second row asks for the same picture and keeps waiting for it. When it shows the
        // picture, the answer that could overwrite the first row has come as well.
        Image[] rows = [new SceneObject("reused").Add<Image>(), new SceneObject("waiting").Add<Image>()];
        foreach (var row in rows)
            ProfileFunc.Instance.SetProfileImage(-1, TestNetwork.Host + "/identity/picture/someone.png", row);
        // The first row is given a shipped image while its earlier request is still open. The late
        // answer must be ignored for this row, and the half second after the wait gives it time to
        // do harm.
        ProfileFunc.Instance.SetProfileImage(3, "", rows[0]);
        game.RunUntil(() => rows[1].Sprite != ProfileFunc.Placeholder);
        game.Run(.5f);
        Assert.Same(ProfileFunc.GetShippedImage(3), rows[0].Sprite);
    }
}
