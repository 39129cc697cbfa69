/*
 * Deletes accounts in a running game and checks what the next start of that game finds on the
 * computer and on the test server. Most tests build progress with the AccountPlay helpers, note
 * the user id and LocalCopy, delete, and compare after a restart. A deletion counts as done once
 * Engine.Preferences.IsFrozen is true, and a test that plays on calls Restart first. PicturesHere
 * and KeepHere read and write a count that shows whether an account's local data came back, and
 * not merely its cloud save.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class AccountDeletionTests
{
    /// <summary>
    /// True deletes the account by an event in this game, false lets the server answer a save with
    /// AccountNotExist. Both ways must leave the computer in the same state.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_an_account_is_deleted_one_that_has_a_passphrase_waits_for_it(bool isDeletedHere)
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        KeepHere(pictures: 5);
        // Taken while the player is still a guest. Comparing with it at the end shows that
        // binding, Bert's stay and Bert's deletion have left Anna's progress as it was.
        string progress = LocalCopy;
        game.Bind("Anna");
        int anna = User.Userid.Value;
        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        string vehicle = TruckRenderTexCaptureManager.PathOf(2);
        Directory.CreateDirectory(Path.GetDirectoryName(vehicle)!);
        File.WriteAllText(vehicle, "A picture of the refitted vehicle");
        DeleteAccount(game, isDeletedHere);
        Assert.False(File.Exists(vehicle));

        // The new guest gets one step where Anna has two, so Steps alone tells which of them is
        // open.
        game.Restart(before: static () =>
        {
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
            Progress(steps: 1, wrenches: 3);
        });
        // Anna is known on this computer, but she has a passphrase. So a new guest with another id
        // and no bound name opens instead of her.
        Assert.NotEqual(anna, User.Userid.Value);
        Assert.Equal((1, ""), (Steps, User.BoundAccountName));
        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        KeepHere(pictures: 4);
        game.Save();
        int guest = User.Userid.Value;
        game.BeginSwitch("Anna");
        game.RunThroughRestart();
        // The cloud save could bring back the id and the progress, but not the 5 pictures. They
        // must have been kept for Anna on this computer while Bert and the guest, who has 4, were
        // playing.
        Assert.Equal((anna, progress, 5), (User.Userid.Value, LocalCopy, PicturesHere));

        // Nobody could ever sign in to the guest, so his account opens by itself.
        DeleteAccount(game, isDeletedHere);
        game.Restart();
        game.RunUntil(static () => Steps == 1);
        Assert.Equal((guest, 4), (User.Userid.Value, PicturesHere));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void After_an_account_is_deleted_the_computers_own_guest_finds_what_only_this_computer_knows_of_him()
    {
        // Bert's account comes from a first computer and has one step. The second computer's guest
        // gets two, so waiting for Steps == 2 later cannot be satisfied by Bert's progress.
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        game.Reinstall("second", static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        KeepHere(pictures: 5);
        (int guest, string progress) = (User.Userid.Value, LocalCopy);
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        // Language and music are changed while Bert is signed in, to see that they survive both
        // his deletion and the return of the guest.
        Localization_Zanth.SetLocalLanguageType_Zanth(LanguageType_Zanth.de);
        UserDataController.instance.ChangeSetState(SetType.Music);
        DeleteAccount(game, isDeletedHere: true);

        game.Restart();
        game.RunUntil(static () => Steps == 2);
        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        game.RunUntilReady("TruckMainPanel/widget_profile");
        Assert.Equal((guest, progress, 5), (User.Userid.Value, LocalCopy, PicturesHere));
        // The language and the sound are the computer's.
        Assert.Equal("Weiter", Localization_Zanth.GetString_Zanth("common_continue"));
        Assert.False(User.userData.userSetData[SetType.Music]);
        // Another save, restart and login must end at the same id, which shows that the returned
        // guest can still use his account on the server and was not merely restored from local
        // data.
        game.Save();
        game.Restart();
        game.RunUntil(static () => User.isLogin);
        Assert.Equal(guest, User.Userid.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>The progress of the hidden pictures, which is not in the cloud save.</summary>
    static int PicturesHere => Model<StripModel>().GetCurStripUserData().stripLevelCount;

    /// <summary>
    /// The count is set in the model and then saved, because the tests read it again after the game
    /// has restarted or changed accounts.
    /// </summary>
    static void KeepHere(int pictures)
    {
        Model<StripModel>().GetCurStripUserData().stripLevelCount = pictures;
        Model<StripModel>().SaveStripUserData();
    }

    /// <summary>
    /// Deletes the signed-in account and returns when the preferences are frozen. The event goes
    /// past the panel and its countdown, which have their own test below. In the other case the
    /// refusal has to be set up before Save, whose request receives it, and the player confirms the
    /// question that follows.
    /// </summary>
    static void DeleteAccount(FeatureGame game, bool isDeletedHere)
    {
        if (isDeletedHere)
            Send(new WebAccountDeleteEvent());
        else
        {
            game.Network.Refuse(SaveRoute, WebResultCode.AccountNotExist);
            game.Save();
            game.Tap("CommonQuestionTipPanel/btn_yes");
        }
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
    }

    [Fact]
    public void Deletion_waits_for_its_countdown_and_for_the_server_and_then_leaves_nothing()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        int id = User.Userid.Value;
        // One file lies in the data folder and one in the persistent folder. Only the latter is
        // created here, so the data folder must exist once the game has started.
        string[] leftovers =
        [
            Path.Combine(Engine.Folders.Data, "preferences-20260101-000000.backup"),
            Path.Combine(Engine.Folders.Persistent, "file"),
        ];
        Directory.CreateDirectory(Engine.Folders.Persistent);
        Array.ForEach(leftovers, static file => File.WriteAllText(file, "old"));

        game.TapSetting("ctnDeleteAccount");
        game.RunUntilShown("AccountDeletePanel");
        Assert.Equal("Delete (30\u00A0s)", Words("AccountDeletePanel/btn_gray"));
        // After 29 of the 30 seconds the confirm button must still be hidden.
        game.Run(29);
        Assert.False(Shows("AccountDeletePanel/btn_confirm"));
        // The first attempt is refused by the server. Nothing on the computer may be gone by then,
        // which is why both leftovers are checked before the second attempt.
        game.Network.Refuse("/v2/account/destroy", WebResultCode.ServerErrorInternal);
        game.Tap("AccountDeletePanel/btn_confirm");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Tap("CommonFeedbackAndEmailPanel/close");
        Assert.All(leftovers, static file => Assert.True(File.Exists(file)));

        // This time the answer is lost, so the game cannot know whether the account still exists.
        // It must keep the player waiting and reach the frozen state without another tap.
        game.Network.DropResponse("/v2/account/destroy");
        game.Tap("AccountDeletePanel/btn_confirm");
        // Other answers may tell that the account is gone before that to the deletion comes.
        game.Network.Refuse(SaveRoute, WebResultCode.AccountNotExist);
        game.Save();
        game.Run(.2f);
        Assert.False(Shows("CommonQuestionTipPanel"));
        // Who could turn away between two attempts would lose the account all the same.
        game.Run(.5f);
        Assert.True(Shows("CommonNetWaitPanel"));
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
        // Once the preferences are frozen, neither a login event nor Escape may cause a request or
        // close the panel. The count taken here is compared after 1.5 seconds.
        int requests = game.Network.Sent().Count;
        Send(new WebQuickLoginEvent());
        game.Escape();
        game.Run(1.5f);
        Assert.True(Shows("AccountDeletePanel") && !Shows("CommonQuestionTipPanel"));
        Assert.Equal(requests, game.Network.Sent().Count);
        // Keys that begin with KEY_AUDIO_MANAGER_ or CheckedMSAA may stay, and so may the one that
        // is exactly _USER_DATA. A key such as _USER_DATA_2 would fail, because the $ belongs to
        // that alternative alone.
        Assert.All(Engine.Preferences.Keys, static key => Assert.Matches("^(KEY_AUDIO_MANAGER_|CheckedMSAA|_USER_DATA$)", key));
        Assert.All(leftovers, static file => Assert.False(File.Exists(file)));

        game.Restart();
        Assert.NotEqual(id, User.Userid.Value);
        Assert.Equal(0, Steps);
    }

    [Fact]
    public void Newer_progress_from_another_computer_keeps_nobody_from_deleting_the_account()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Bind("June");
        // BuyElsewhere edits the copy that it reads from the cloud_save table, so the progress has
        // to be there first.
        game.Save();
        game.TapSetting("ctnDeleteAccount");
        game.Run(31);
        // The server now holds a copy with 77 gems that this game has not seen. Confirming must
        // still lead straight to the frozen state, for the test answers no question in between.
        game.BuyElsewhere(gems: 77);
        game.Tap("AccountDeletePanel/btn_confirm");
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
    }
}
