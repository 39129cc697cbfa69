/*
 * Drives the feedback form of a running game by taps and typing, then checks what reached the
 * server, the clipboard or the tip panel. A test usually fills the form through Write, adds files
 * through Attach, which answers a scripted file dialog, and sends with btn_ok. Typed and
 * Thumbnails read the form back, so the form has to be open by then. xUnit makes a new instance
 * for each test, so no game or picture folder is shared between tests.
 */
using SkiaSharp;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class FeedbackTests : IDisposable
{
    const string Panel = "CommonFeedbackAndEmailPanel",
        Report = "/v2/feedback/report_v3",
        Letter = "Die Hupe <b>quietscht</b>";

    readonly string folder = Directory.CreateTempSubdirectory("pelvane-feedback-").FullName;
    readonly FeatureGame game = new(before: static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    static ScriptedFileDialog Dialog => (ScriptedFileDialog)Engine.Device.FileDialog;
    static string Typed => Find($"{Panel}/inputField_tip").Get<InputField>()!.Value;
    static int Thumbnails => RobotQueries.FindAll($"{Panel}/img_screenshot").Count();

    public void Dispose()
    {
        // The game ends first, so that it cannot still be reading a picture while the folder is
        // deleted.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Starts from the hall: the first tap opens the panel and the second one, inside it, leads to
    /// the form.
    /// </summary>
    void OpenForm()
    {
        game.Tap("widget_emailEntry/button");
        game.Tap($"{Panel}/btn_feedback");
    }

    /// <summary>
    /// The tap puts the focus into the field, since typed text goes where the focus is. An empty
    /// text leaves the field blank but the form open.
    /// </summary>
    void Write(string text)
    {
        OpenForm();
        game.Tap($"{Panel}/inputField_tip");
        game.Hand.Type(text);
    }

    /// <param name="fileSize">Pads the file to this many bytes.</param>
    string Picture(int width, int height, int fileSize = 0)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Teal);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        byte[] bytes = png.ToArray();
        // Zeros are added behind the end of the PNG, where decoders do not look, so the picture
        // stays readable. Math.Max keeps the default of 0 from cutting the file.
        Array.Resize(ref bytes, Math.Max(bytes.Length, fileSize));
        return WriteFile(bytes);
    }

    string WriteFile(byte[] bytes)
    {
        string path = Path.Combine(folder, Path.GetRandomFileName() + ".png");
        File.WriteAllBytes(path, bytes);
        return path;
    }

    /// <summary>
    /// The dialog stays open until it is answered, and the frames afterwards let the game take up
    /// the choice. The button must be showing, which it is not while the form is full.
    /// </summary>
    void Attach(FileChoice choice)
    {
        game.Tap($"{Panel}/btn_addScreenshot");
        Dialog.Answer(choice);
        game.Frame(3);
    }

    [Theory]
    [InlineData("Horn", false)]
    [InlineData("Horn", true)]
    [InlineData("", true)]
    public void Where_nobody_else_reads_letters_the_words_go_to_the_clipboard_or_else_the_picture(string words, bool hasPicture)
    {
        ServerDef_Zanth.outerServerHost = "";
        Write(words);
        if (hasPicture)
            Attach(new(Picture(10, 10)));
        game.Tap($"{Panel}/btn_ok");
        game.RunUntilShown("CommonTipPanel");
        // Words win over the picture: "Horn" with a picture copies only "Horn", while no words
        // with a picture copy the image.
        Assert.Equal((words, words == ""), (Engine.Device.Clipboard, game.HasCopiedImage));
        OpenForm();
        Assert.Equal("", Typed);
    }

    [Fact]
    public void A_double_click_on_send_does_not_reach_the_play_button_below()
    {
        // Taken while the hall is still uncovered, because the form will lie over this point.
        var play = ScreenPlace.PointOn(Find("enterGameBtn"), out _)!.Value;
        OpenForm();
        game.Hand.DoubleClick(play, framesBetween: 18);
        Assert.False(Shows(Panel));
        // Had the second click got through, these frames would give the deal time to replace the
        // hall.
        game.Frame(180);
        Assert.True(Shows("enterGameBtn"));
    }

    [Fact]
    public void Text_and_reduced_pictures_reach_the_server()
    {
        Write(Letter);
        Attach(new(Picture(4000, 3000)));
        Attach(new(Picture(10, 10)));
        Attach(new(Picture(1200, 1600)));
        Attach(new(Picture(1080, 20)));
        // Exactly the largest size allowed; one byte more is refused in the test of unusable
        // files.
        Attach(new(Picture(8, 8, FeedbackComponent.MAX_FILE_SIZE)));
        Assert.False(Shows($"{Panel}/btn_addScreenshot"));
        // Indexes begin at 0, so this removes the second picture, 10 × 10, which is missing from
        // the sizes below.
        game.Tap($"{Panel}/btn_delete[1]");
        game.RunUntilShown($"{Panel}/btn_addScreenshot");
        game.Tap($"{Panel}/btn_show");
        game.Tap("ShowScreenshotPanel/close");
        game.Tap($"{Panel}/btn_ok");
        game.RunUntilGone(Panel);

        Assert.Equal([Letter], game.Server.Rows("SELECT content FROM feedback"));
        var files = Directory.GetFiles(Path.Combine(game.Server.Data, "feedback", "1")).Order();
        // Only widths above 1080 are reduced: 4000 × 3000 becomes 1080 × 810. For 1200 × 1600 the
        // exact height would be 1440, but 1439 comes out. Smaller pictures are not enlarged.
        Assert.Equal(
            [new(1080, 810), new(1080, 1439), new(1080, 20), new SKSizeI(8, 8)],
            files.Select(static file => SKBitmap.DecodeBounds(file).Size)
        );
        OpenForm();
        Assert.Equal(("", 0), (Typed, Thumbnails));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_letter_is_sent_before_newer_progress_from_another_computer_is_loaded()
    {
        game.Save();
        Write(Letter);
        // Makes the server's progress newer than this game's, so the save that follows runs into
        // the conflict while the letter is still unsent.
        game.BuyElsewhere(gems: 77);
        game.Save();
        game.Run(2);
        game.Tap($"{Panel}/btn_ok");
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Contains("Newer progress", Words("CommonQuestionTipPanel/text_des"));
        Assert.Single(game.Network.Sent(Report));
        Assert.Equal("", Model<UserModel>().FeedbackContent_tip);
    }

    [Fact]
    public void An_unusable_file_gets_a_tip_and_the_text_stays()
    {
        Write(Letter);
        (FileChoice Choice, string Tip)[] cases =
        [
            (new(Picture(8, 8, FeedbackComponent.MAX_FILE_SIZE + 1)), "feedback_filesizelimitation"),
            (new(WriteFile(new byte[3 << 20])), "feedback_no_picture"),
            (new(Path: null, HasFailed: true), "feedback_no_dialog"),
            (new(WriteFile(File.ReadAllBytes(Picture(400, 400))[..200])), "feedback_no_picture"),
            (new(Picture(1, 20_000)), "feedback_no_picture"),
            (new(Path.Combine(folder, "missing.png")), "feedback_no_picture"),
        ];
        foreach (var (choice, tip) in cases)
        {
            Attach(choice);
            Assert.Equal(Localization_Zanth.Format(tip, 5), Words("CommonTipPanel"));
            UIKit.ClosePanel(UICfg.CommonTipPanel, closeAction: false);
        }
        // Neither a path nor a failure: the player closed the dialog without choosing, which calls
        // for no tip.
        Attach(new(Path: null));
        Assert.False(Shows("CommonTipPanel") || Shows("CommonNetWaitPanel"));
        Assert.Equal((Letter, 0), (Typed, Thumbnails));

        // The dialog outlives the form.
        game.Tap($"{Panel}/btn_addScreenshot");
        game.Tap($"{Panel}/close");
        game.RunUntilGone(Panel);
        // The answer comes after its form has closed. It must not turn up as a thumbnail in the
        // next form, while the text is still kept.
        Dialog.Answer(new(Picture(8, 8)));
        OpenForm();
        Assert.Equal((Letter, 0), (Typed, Thumbnails));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_failed_report_keeps_the_form_and_a_form_closed_meanwhile_leaves_no_wait_panel()
    {
        Write(Letter);
        game.Network.DropRequest(Report);
        game.Tap($"{Panel}/btn_ok");
        game.Tap("CommonNoNetWorkPanel/close");
        Assert.Equal(Letter, Typed);

        game.Network.HoldResponse("/v2/feedback/prereport_v2");
        game.Tap($"{Panel}/btn_ok");
        game.Run(1);
        UIKit.ClosePanel(UICfg.CommonFeedbackAndEmailPanel);
        game.Network.Release();
        game.RunUntilHallIsBack();
        // This is the report dropped above. The second attempt was still waiting for its prereport
        // when the form closed, and the draft is kept, whereas a delivered letter empties it.
        Assert.Single(game.Network.Sent(Report));
        Assert.Equal(Letter, Model<UserModel>().FeedbackContent_tip);
    }

    [Fact]
    public void A_letter_that_is_half_written_waits_for_the_next_start()
    {
        Write(Letter);
        game.Restart();
        OpenForm();
        Assert.Equal(Letter, Typed);
    }

    [Fact]
    public void A_server_error_leads_to_the_form_which_sends_no_blank_text()
    {
        ErrorCodeHandleManager.Instance.HandleServerActiveError(101, "broken");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Tap($"{Panel}/inputField_tip");
        // Spaces make the field non-empty, so a check of the length alone would let them through.
        game.Hand.Type("   ");
        game.Tap($"{Panel}/btn_ok");
        game.RunUntilHallIsBack();
        Assert.Empty(game.Network.Sent("/v2/feedback"));
    }
}
