/*
 * Checks the panels that ask or tell the player something: how they end, which callback runs and
 * how often, and what Escape does to them. The tests open a panel with its data, then tap a
 * control, press Escape, send an event or let time pass, and compare the collected callbacks with
 * the panels still open. Each test that presses Escape first adds a CommonPhysicsPanel to the
 * scene.
 */
namespace Pelvane.Tests;

public sealed class QuestionTests : IDisposable
{
    readonly ShellGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Closing and Escape count as a no. The list must hold exactly one entry, so a panel that
    /// answers on the tap and again while closing fails. The same Escape must not go on to open the
    /// question whether to leave.
    /// </summary>
    [Theory]
    [InlineData("btn_yes", "yes")]
    [InlineData("btn_no", "no")]
    [InlineData("close", "no")]
    [InlineData("escape", "no")]
    public void A_question_ends_with_one_answer(string control, string expected)
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        var answers = new List<string>();
        game.Open<CommonQuestionTipPanel>(
            UICfg.CommonQuestionTipPanel,
            new CommonQuestionTipPanelData(() => answers.Add("yes"), () => answers.Add("no"), "Well?")
        );
        if (control == "escape")
            game.PressEscape();
        else
            game.Tap(UICfg.CommonQuestionTipPanel, control);
        Assert.Equal([expected], answers);
        Assert.False(UIKit.IsOpen(UICfg.CommonQuestionTipPanel) || UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
    }

    /// <summary>
    /// The callback opens the very panel that is being answered. The new question has to survive
    /// the closing of the old one. It has no callbacks, so it shows neither button, and none may be
    /// left over from the first.
    /// </summary>
    [Fact]
    public void An_answer_may_lead_to_the_next_question()
    {
        var next = new CommonQuestionTipPanelData(des: "Sure?");
        game.Open<CommonQuestionTipPanel>(
            UICfg.CommonQuestionTipPanel,
            new CommonQuestionTipPanelData(() => UIKit.OpenPanel(UICfg.CommonQuestionTipPanel, uiData: next), des: "Well?")
        );
        game.Tap(UICfg.CommonQuestionTipPanel, "btn_yes");
        Assert.Equal("Sure?", ((CommonQuestionTipPanel)UIKit.GetPanel(UICfg.CommonQuestionTipPanel)!).text_des.Value);
        Assert.False(ShellGame.Shows(UICfg.CommonQuestionTipPanel, "btn_yes") || ShellGame.Shows(UICfg.CommonQuestionTipPanel, "btn_no"));
    }

    [Fact]
    public void The_figures_of_the_rule_in_use_go_only_after_a_yes()
    {
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = true;
        // Different counts for the two rules tell them apart: the panel must show 3, the count of
        // the draw-three rule that is switched on.
        var all = CardGame.Game.mGameStatisticData;
        (all.drawOneStatisticData.playedCount, all.drawThreeStatisticData.playedCount) = (2, 3);
        var panel = game.Open<MainStatisticsPanel>(UICfg.MainStatisticsPanel);
        Assert.Equal("3", panel.DataList_Zanth[2].Value);
        // The marker stands at the tab of the rule in use as soon as the panel opens.
        Assert.Equal(ShellGame.Find(UICfg.MainStatisticsPanel, "tab_1").Position.X, panel.MoveBtn_Zanth.Position.X, .5f);
        // The no comes first, while all 5 games are still there to be lost. The yes then removes
        // the 3 of the shown rule and leaves the 2 of the other.
        foreach (var (answer, left) in (ReadOnlySpan<(string, int)>)[("btn_no", 5), ("btn_yes", 2)])
        {
            game.Tap(UICfg.MainStatisticsPanel, "btn_reset");
            game.Tap(UICfg.CommonQuestionTipPanel, answer);
            Assert.Equal(left, all.TotalPlayed);
        }
        Assert.Equal("-", panel.DataList_Zanth[2].Value);
    }

    [Fact]
    public void Escape_asks_once_whether_to_leave()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        game.PressEscape();
        // A held key sends repeats. Taken for a second press, this one would close the question
        // again, as the real press at the end does.
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Escape, IsRepeated: true)));
        game.Run(.5f);
        Assert.True(UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
        game.PressEscape();
        Assert.False(UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
    }

    [Fact]
    public void Behind_the_closed_door_escape_asks_nothing()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        UIRoot.Instance.RollerDoor.Close();
        game.PressEscape();
        Assert.True(UIRoot.Instance.RollerDoor.IsDown && !UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
        // The same key press works once the door is open, which proves that the door, and not a
        // missing watcher, kept the question away.
        UIRoot.Instance.RollerDoor.Open();
        game.PressEscape();
        Assert.True(UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
    }

    /// <summary>
    /// The first Escape opens the question and stops the clock; the second closes it, and the clock
    /// goes on without a new move.
    /// </summary>
    [Fact]
    public void A_timed_deal_waits_for_the_answer()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        game.NewDeal();
        GameDataRecordController.Instance.StartCountingGameDuration();
        game.PressEscape();
        Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
        game.PressEscape();
        Assert.True(GameDataRecordController.Instance.IsCountingGameDuration());
    }

    [Theory]
    [InlineData(UICfg.GameSolutionPanel)]
    [InlineData(UICfg.GameSolutionTipPanel)]
    [InlineData(UICfg.GameLosePanel)]
    public void Escape_leads_back_to_the_cards(string panel)
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        game.NewDeal();
        game.Open<UIPanel>(panel);
        game.PressEscape();
        Assert.False(UIKit.IsOpen(panel) || UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
    }

    /// <summary>
    /// One press closes the topmost panel and no more; the lost game below stays open for the next
    /// one.
    /// </summary>
    [Fact]
    public void Escape_leaves_alone_what_lies_below_another_panel()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        game.NewDeal();
        game.Open<UIPanel>(UICfg.GameLosePanel);
        game.Open<UIPanel>(UICfg.GameMagicDesPanel);
        game.PressEscape();
        Assert.Equal((true, false), (UIKit.IsOpen(UICfg.GameLosePanel), UIKit.IsOpen(UICfg.GameMagicDesPanel)));
    }

    /// <summary>
    /// An asked time of 0 leaves the choice to the panel: 2 seconds for a short text, 5 for the
    /// long one. A time above 0 is taken as asked.
    /// </summary>
    [Theory]
    [InlineData("Done", 0, 2)]
    [InlineData("Done", 5, 5)]
    [InlineData("This text has seventy letters and takes more than two seconds to read.", 0, 5)]
    public void A_tip_goes_by_itself_and_a_second_one_has_its_own_time(string words, float asked, float stays)
    {
        void Tell() => UIKit.OpenPanel(UICfg.CommonTipPanel, uiData: new CommonTipData { Text = words, DisplayTime = asked });
        Tell();
        game.Run(stays - .2f);
        // The second tip comes .2 seconds before the first would end. With 2 seconds each, 3.6
        // have passed at the next check, so the panel is open only if the time began anew; .3 more
        // bring the second tip to 2.1 and end it.
        Tell();
        game.Run(stays - .2f);
        Assert.True(UIKit.IsOpen(UICfg.CommonTipPanel));
        game.Run(.3f);
        Assert.False(UIKit.IsOpen(UICfg.CommonTipPanel));
        // A tip without words does not open at all.
        UIKit.OpenPanel(UICfg.CommonTipPanel, uiData: new CommonTipData());
        Assert.False(UIKit.IsOpen(UICfg.CommonTipPanel));
    }

    [Fact]
    public void A_mask_and_a_lost_connection_call_back_once()
    {
        // Both panels add to one counter, so a late second call from the mask would spoil the
        // count after the lost connection.
        int calls = 0;
        UIKit.OpenPanel(UICfg.CommonMaskPanel, uiData: new MaskPanelData_Zanth { OnComplete_Zanth = () => calls++ });
        game.Run(1);
        Assert.Equal((1, false), (calls, UIKit.IsOpen(UICfg.CommonMaskPanel)));
        game.Open<CommonNoNetWorkPanel>(
            UICfg.CommonNoNetWorkPanel,
            new NoNetworkData_Zanth { TipKey_Zanth = "no_network_common_tip", CloseAction_Zanth = () => calls++ }
        );
        game.Tap(UICfg.CommonNoNetWorkPanel, "btn_ok");
        Assert.Equal((2, false), (calls, UIKit.IsOpen(UICfg.CommonNoNetWorkPanel)));
    }

    /// <summary>
    /// With a truck, two downloads have to finish before the panel is over; without one, the
    /// awaited bundle is enough. Events about other bundles or trucks must change nothing.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_download_is_over_when_everything_is_there(bool withTruck)
    {
        const string Awaited = "awaited.ab",
            Other = "other.ab";
        int begun = 0,
            ended = 0;
        void Open() =>
            game.Open<CommonResourceDownloadTipPanel>(
                UICfg.CommonResourceDownloadTipPanel,
                new ResourceDownloadTipPanelData
                {
                    abData = { [Awaited] = new() },
                    byteSize = 3 << 20,
                    hasTruck = withTruck,
                    truckId = 7,
                    truckByteSize = 1 << 20,
                    okAction = () => begun++,
                    downloadEndAction = () => ended++,
                }
            );
        Open();
        game.Tap(UICfg.CommonResourceDownloadTipPanel, "btn_ok");
        CardGame.Send(new ResourceDownloadingEvent([Awaited], 1, 2, 2 << 20, 3 << 20));
        // The label must keep the 2 MB of the awaited bundle, although this event reports 3 for
        // another. The total is 3 MB, or 4 with the truck, which has not reported anything yet.
        CardGame.Send(new ResourceDownloadingEvent([Other], 1, 2, 3 << 20, 3 << 20));
        Assert.Equal(
            (1, withTruck ? "2.00 / 4.00\u00A0MB" : "2.00 / 3.00\u00A0MB"),
            (begun, ShellGame.Find(UICfg.CommonResourceDownloadTipPanel, "bar/label").Object.Get<Text>()!.Value)
        );
        // A failure and an end that belong to others, the last for truck 6 instead of 7, leave the
        // panel open and the end unannounced.
        CardGame.Send(new ResourceDownloadErrorEvent([Other], "the file is broken"));
        CardGame.Send(new ResourceDownloadCompleteEvent([Other]));
        CardGame.Send(new TruckAbDownloadEndEvent(6));
        Assert.Equal((0, true), (ended, UIKit.IsOpen(UICfg.CommonResourceDownloadTipPanel)));
        CardGame.Send(new ResourceDownloadCompleteEvent([Awaited]));
        Assert.Equal(withTruck ? 0 : 1, ended);
        // Sent in both cases: with a truck it completes the download, and without one it must not
        // announce the end a second time.
        CardGame.Send(new TruckAbDownloadEndEvent(7));
        Assert.Equal((1, false), (ended, UIKit.IsOpen(UICfg.CommonResourceDownloadTipPanel)));

        // The second round keeps the counters, so an end still at 1 means that the failure was not
        // reported as a success.
        Open();
        if (withTruck)
            CardGame.Send(new TruckAbDownLoadErrorEvent(7, "the file is broken"));
        else
            CardGame.Send(new ResourceDownloadErrorEvent([Awaited], "the file is broken"));
        Assert.Equal((1, false), (ended, UIKit.IsOpen(UICfg.CommonResourceDownloadTipPanel)));
        Assert.True(UIKit.IsOpen(UICfg.CommonNoNetWorkPanel), "A failure that says nothing looks like success.");
    }

    [Fact]
    public void A_vehicle_waits_for_the_connection_or_for_another_day()
    {
        var calls = new List<string>();
        bool isOnline = false;
        void Open() =>
            game.Open<CommonDownloadTruckNoNetWorkPanel>(
                UICfg.CommonDownloadTruckNoNetWorkPanel,
                new CommonDownloadTruckNoNetWorkPanelData(() => calls.Add("close"), () => isOnline, () => calls.Add("exit"))
            );
        Open();
        game.Tap(UICfg.CommonDownloadTruckNoNetWorkPanel, "btn_retry");
        Assert.True(UIKit.IsOpen(UICfg.CommonDownloadTruckNoNetWorkPanel) && UIKit.IsOpen(UICfg.CommonTipPanel));
        isOnline = true;
        game.Tap(UICfg.CommonDownloadTruckNoNetWorkPanel, "btn_retry");
        Open();
        game.Tap(UICfg.CommonDownloadTruckNoNetWorkPanel, "btn_exit");
        Assert.Equal(["close", "close", "exit"], calls);
    }

    /// <summary>
    /// Escape answers the tip, and the follow-up runs. A change of scene or another question takes
    /// the tip away unanswered: it has to come back within a second, and the follow-up waits for
    /// the yes given then.
    /// </summary>
    [Theory]
    [InlineData("escape")]
    [InlineData("change of scene")]
    [InlineData("another question")]
    public void A_server_tip_keeps_its_follow_up(string interruption)
    {
        const string Panel = UICfg.CommonQuestionTipPanel;
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        int followUps = 0;
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanelWithCallback("The race is over", () => followUps++);
        game.Run(1);
        if (interruption == "escape")
            game.PressEscape();
        else
        {
            if (interruption == "change of scene")
                UIKit.CloseUILevelPanel(UILevel.Default);
            else
            {
                var other = game.Open<CommonQuestionTipPanel>(Panel, new CommonQuestionTipPanelData(static () => { }, des: "Well?"));
                // The other question uses the same panel and must carry the usual label on its
                // button, not one belonging to the server tip.
                Assert.Equal("common_yes", other.text_yes.Key_Zanth);
                game.Tap(Panel, "btn_yes");
            }
            game.Run(1);
            Assert.Equal(0, followUps);
            game.Tap(Panel, "btn_yes");
        }
        game.Run(1);
        Assert.Equal((1, false), (followUps, UIKit.IsOpen(Panel)));
    }

    /// <summary>
    /// Closing the tip by hand is an answer, unlike losing it to another panel, so it must stay
    /// away.
    /// </summary>
    [Fact]
    public void A_server_tip_that_the_player_declines_does_not_come_again()
    {
        ErrorCodeHandleManager.Instance.OpenLoginQuestionTipPanel("The session is over");
        game.Run(1);
        game.Tap(UICfg.CommonQuestionTipPanel, "close");
        game.Run(1);
        Assert.False(UIKit.IsOpen(UICfg.CommonQuestionTipPanel));
    }
}
