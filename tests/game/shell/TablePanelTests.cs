/*
 * Checks the table panel and the panels opened over it, such as the menu, the choice of deals and
 * the lose panel. A test brings the game into a state, taps objects or sends events, lets frames
 * pass, and then reads active objects, open panels or the models. xUnit creates an instance of the
 * class for each test case, so each has its own ShellGame and disposes of it afterwards. The
 * static members of CardGame act on that running game. Most waits matter, since taps, animations
 * and deals take effect only as frames run.
 */
namespace Pelvane.Tests;

public sealed class TablePanelTests : IDisposable
{
    const string Panel = UICfg.MainPanel;

    readonly ShellGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Deals before opening, so that the panel finds a running game of the given mode when it
    /// appears.
    /// </summary>
    MainPanel Open(GameMode mode = GameMode.Normal)
    {
        game.NewDeal(mode);
        return game.Open<MainPanel>(Panel);
    }

    /// <summary>
    /// Writes directly into the stored settings, without the controller that the test of time and
    /// moves uses to change one.
    /// </summary>
    static void Set(SetType setting, bool on) => CardGame.Model<UserModel>().userData.userSetData[setting] = on;

    [Fact]
    public void The_tools_go_and_come_unless_they_are_to_stay()
    {
        var panel = Open();
        void Turn() => CardGame.Send(new ChangeGameMenuShowStateEvent());
        // Asking lets .3 seconds pass, so each call moves the game on. That wait also lets the
        // next Turn count, because one that follows after only .1 seconds is ignored.
        bool AreThere()
        {
            game.Run(.3f);
            return panel.ctn_btnGroup_1.ActiveSelf;
        }

        // With the setting on, a turn leaves the tools in place. With it off, the same event hides
        // them.
        Set(SetType.ToggleToolbar, true);
        Turn();
        Assert.True(AreThere());
        Set(SetType.ToggleToolbar, false);
        Turn();
        game.Run(.1f);
        Turn(); // too early
        Assert.False(AreThere());
        CardGame.Send(new KlondikeClickHintEvent()); // the hint's button wants to be seen
        Assert.True(AreThere());
        Turn();
        Assert.False(AreThere());
        // Listening starts only now, so that nothing sent for the earlier hint is counted.
        var hints = CardGame.Listen<KlondikeAskHintEvent>();
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.H))); // A tool's key fetches it, and acts then.
        Assert.True(AreThere());
        // The tool acts only after it has appeared, hence a little more time before its hint
        // request is counted.
        game.Run(.1f);
        Assert.Single(hints);
        // While the menu is blocked, a turn no longer hides the group of buttons, but the bottom
        // bar as a whole is gone.
        panel.ChangeBlockMenu(true);
        Turn();
        Assert.True(AreThere());
        Assert.False(panel.ctn_bottom.Object.ActiveSelf);
    }

    [Fact]
    public void A_double_click_opens_the_menu_and_leaves_it_open()
    {
        var panel = Open();
        game.Run(1);
        // A hand of its own sets the gap of six frames between the clicks. If the second click
        // toggled the menu again, it would end up closed.
        new Hand(game.Frame).DoubleClick(ScreenPlace.RectOf(panel.Transform.FindDeep("btn_menu")!.Object).Centre, framesBetween: 6);
        Assert.True(panel.IsMenuOpen);
    }

    [Fact]
    public void Escape_closes_the_menu_before_it_asks_whether_to_leave()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        Open();
        game.Tap(Panel, "btn_menu");
        game.PressEscape();
        // Both must be false: the first Escape hides the settings and must not yet bring up the
        // question.
        Assert.False(ShellGame.Shows(Panel, "settings") || UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
        game.PressEscape();
        Assert.True(UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
    }

    /// <summary>
    /// The name disappears only if the deal is free and there are coupons to show. Each of the
    /// other rows takes away one of these conditions, and the name stays at full alpha.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Normal, 1, 0), InlineData(GameMode.Normal, 0, 1), InlineData(GameMode.PushMap, 1, 1)]
    public void A_free_deals_name_makes_way_for_a_panels_coupons(GameMode mode, int coupons, float alpha)
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, coupons);
        var panel = Open(mode);
        // The second round shows that the name, once restored, makes way again when the shop is
        // reopened.
        for (int time = 0; time < 2; time++)
        {
            UIKit.OpenPanel(UICfg.CommonShopPanel);
            game.Run(1);
            Assert.Equal(alpha, panel.dealAbove.Alpha);
            UIKit.ClosePanel(UICfg.CommonShopPanel);
            game.Run(1);
            Assert.Equal(1, panel.dealAbove.Alpha);
        }
    }

    [Fact]
    public void Cards_that_collect_themselves_have_the_table_until_the_next_deal()
    {
        // The order matters: the collection is offered first, and the feedback for a move comes
        // while the button is waiting to be tapped.
        var panel = Open();
        CardGame.Send(new KlondikeActiveAutoCollectionEvent());
        var started = CardGame.Listen<KlondikeStartAutoCollectionEvent>();
        game.Run(.1f);
        CardGame.Send(new KlondikeMoveCardsFeedBackEvent());
        game.Run(.5f);
        Assert.False(panel.ctn_mainFeedBackEffect.Object.ActiveSelf); // The praise would cover the button.
        game.Tap(Panel, "ctn_autoCollect");
        Assert.Single(started);
        Assert.Equal(
            (false, false, false),
            (panel.ctn_autoCollect.Object.ActiveSelf, panel.ctn_middle.ActiveSelf, panel.ctn_bottom.Object.ActiveSelf)
        );
        // No frame runs between the deal and the check, so dealing itself must bring the table's
        // parts back.
        game.NewDeal();
        Assert.Equal((true, true), (panel.ctn_middle.ActiveSelf, panel.ctn_bottom.Object.ActiveSelf));
    }

    [Fact]
    public void The_player_leaves_the_journey_only_on_purpose()
    {
        Open(GameMode.PushMap);
        GameDataRecordController.Instance.StartCountingGameDuration();
        // The refusal has to come first, because it leaves the journey running for the second
        // round. Agreeing ends the journey and changes the mode to Normal.
        foreach (var (answer, mode) in new[] { ("btn_no", GameMode.PushMap), ("btn_yes", GameMode.Normal) })
        {
            game.Tap(Panel, "btn_menu");
            game.Tap(Panel, "ctn_exit");
            Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
            game.Tap(UICfg.CommonQuestionTipPanel, answer);
            Assert.Equal(mode, CardGame.Game.gameMode);
        }
        Assert.True(ShellGame.Shows(Panel, "ctn_mainGameRecord"));
    }

    /// <summary>
    /// A fixed level with moves left asks before it is dealt again, and one without moves is
    /// replayed at once. If levels are not fixed, the menu of deals opens.
    /// </summary>
    [Theory]
    [InlineData(1, true, "question")]
    [InlineData(1, false, "replay")]
    [InlineData(0, true, "menu")]
    public void Another_deal_is_chosen_asked_for_or_simply_dealt(int isFixed, bool hasMoves, string expected)
    {
        Open();
        CardGame.Levels.SetSeverLevelData(new() { useserver = 1, isfixlevel = isFixed });
        // Empty piles leave no card to move. The loop changes the pile objects and not the
        // dictionary, so enumerating its values remains valid.
        if (!hasMoves)
            foreach (var pile in CardGame.Cards.Values)
                (pile.upCards, pile.downCards) = ([], []);
        // Registered after the table has opened, so that only a replay caused by the tap counts.
        var replays = CardGame.Listen<KlondikeAskReplayEvent>();
        game.Tap(Panel, "btn_play");
        // The first match wins, and an empty string means that nothing happened or that more than
        // one replay was requested.
        Assert.Equal(
            expected,
            UIKit.IsOpen(UICfg.CommonQuestionTipPanel) ? "question"
                : UIKit.IsOpen(UICfg.MainSelectDealPanel) ? "menu"
                : replays.Count == 1 ? "replay"
                : ""
        );
    }

    [Fact]
    public void Time_and_moves_show_as_the_player_likes()
    {
        Open();
        CardGame.Game.gameDurationTime = 3725;
        // Minutes run on past 59 instead of turning into hours: 3725 seconds are 62 × 60 + 5,
        // shown as 62:05.
        CardGame.Send(new KlondikeDurationChangeEvent(3725));
        Assert.Equal("62:05", ShellGame.Find(Panel, "text_time").Object.Get<Text>()!.Value);
        // This switches the setting over. The score stays while time and moves disappear, and as
        // Find throws for a missing object, false here means hidden.
        UserDataController.instance.ChangeSetState(SetType.MoveAndTime);
        Assert.Equal(
            (true, false, false),
            (ShellGame.Shows(Panel, "text_score"), ShellGame.Shows(Panel, "text_time"), ShellGame.Shows(Panel, "text_moves"))
        );
    }

    [Theory]
    [InlineData(GameMode.Normal, "btn_randomGame btn_replay btn_level btn_statistics btn_homepage")]
    [InlineData(GameMode.PushMap, "btn_newDeal btn_replay")]
    public void The_choice_of_deals_fits_the_running_one_and_stops_its_clock(GameMode mode, string expected)
    {
        game.NewDeal(mode);
        // Started by hand, so that opening the panel has a running clock to stop and closing it
        // has one to resume.
        GameDataRecordController.Instance.StartCountingGameDuration();
        var panel = game.Open<MainSelectDealPanel>(UICfg.MainSelectDealPanel);
        // The names are joined in the order of the layout's children, so the order of the buttons
        // is checked along with their choice.
        Assert.Equal(
            expected,
            string.Join(
                ' ',
                panel.ctn_btnLayout.Children.Where(static button => button.Object.ActiveSelf).Select(static button => button.Name)
            )
        );
        Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
        game.Tap(UICfg.MainSelectDealPanel, "close");
        Assert.True(GameDataRecordController.Instance.IsCountingGameDuration());
    }

    [Fact]
    public void A_level_with_a_task_has_only_one_deal()
    {
        game.NewDeal(GameMode.PushMap);
        var journey = CardGame.Model<PushMapActivityModel>();
        // Gives the current level a step limit in place of the [0, 0] that CardGame generates for
        // each level. It has to be set before the panels open.
        journey.PushMapLevelConfig!.type![journey.NowPushMapLevelIndex.Value] = [(int)PushMapTaskLimitType.StepLimit, 0];
        game.Open<MainPanel>(Panel);
        game.Tap(Panel, "btn_play"); // asks whether to lay out the same cards again
        Assert.Equal((false, true), (UIKit.IsOpen(UICfg.MainSelectDealPanel), UIKit.IsOpen(UICfg.CommonQuestionTipPanel)));
        UIKit.ClosePanel(UICfg.CommonQuestionTipPanel);
        game.Open<GameLosePanel>(UICfg.GameLosePanel);
        Assert.False(ShellGame.Shows(UICfg.GameLosePanel, "btn_newDeal"));
        // A new deal is requested here, yet the button must offer a replay, since the level has no
        // other deal.
        var warning = game.Open<CommonLoseStreakPanel>(
            UICfg.CommonLoseStreakPanel,
            new CommonLoseStreakPanelData { dealType = DealType.NewDeal, gameMode = GameMode.PushMap }
        );
        Assert.Equal("common_replay", warning.text_action.Value);
        UIKit.ClosePanel(UICfg.CommonLoseStreakPanel);

        journey.pushMapUserData.completeLevel += 2; // The player has gone on elsewhere, and a new deal leads to the level that he has reached.
        // A tap lands on whatever covers the button, so the lose panel has to go first.
        UIKit.ClosePanel(UICfg.GameLosePanel);
        game.Tap(Panel, "btn_play");
        Assert.True(ShellGame.Shows(UICfg.MainSelectDealPanel, "btn_newDeal"));
    }

    /// <summary>
    /// Without a move the clock must still stand after the panel closes; a single move is enough to
    /// have it run.
    /// </summary>
    [Theory]
    [InlineData(0, false), InlineData(1, true)]
    public void A_look_at_the_deals_starts_the_clock_only_after_a_move(int moves, bool starts)
    {
        game.NewDeal(GameMode.Normal);
        CardGame.Game.gameMoveCount = moves;
        game.Open<MainSelectDealPanel>(UICfg.MainSelectDealPanel);
        game.Tap(UICfg.MainSelectDealPanel, "close");
        Assert.Equal(starts, GameDataRecordController.Instance.IsCountingGameDuration());
    }

    [Theory]
    [InlineData(GameMode.Normal, true), InlineData(GameMode.PushMap, false)]
    public void Who_chooses_between_cards_and_blocks_reads_that_a_free_deal_goes_on(GameMode mode, bool isFree)
    {
        game.NewDeal(mode);
        // Both rows have a move made, so only the mode decides whether the waiting deal is named.
        CardGame.Game.gameMoveCount = 1;
        Assert.Equal(isFree ? "table_deal" : "", game.Open<CommonGameSelectTipPanel>(UICfg.CommonSelectGamePanel).waitingGame.Value);
    }

    [Fact]
    public void From_a_free_deal_the_menu_leads_to_the_next_one_or_back_to_the_level()
    {
        // Picks a button in the menu of deals and returns the cards then on the table, which
        // identify the deal.
        string Choose(string button)
        {
            game.Open<MainSelectDealPanel>(UICfg.MainSelectDealPanel);
            game.Tap(UICfg.MainSelectDealPanel, button);
            game.Run(1);
            return CardGame.Game.mGameCardsData.curLevelStr!;
        }

        game.NewDeal(GameMode.PushMap);
        string level = CardGame.Game.mGameCardsData.curLevelStr!;
        // No free deal has been left waiting yet, so this one is the first.
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
        string first = CardGame.Game.mGameCardsData.curLevelStr!;

        string second = Choose("btn_randomGame");
        Assert.Equal(GameMode.Normal, CardGame.Game.gameMode);
        Assert.NotEqual(first, second);

        // The journey's level returns with the same cards, although two free deals have been on
        // the table since.
        Assert.Equal(level, Choose("btn_level"));
        Assert.Equal(GameMode.PushMap, CardGame.Game.gameMode);
        // Although a new deal is requested, the free deal that was left for the level comes back:
        // the result is the second one and not a third.
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
        Assert.Equal(second, CardGame.Game.mGameCardsData.curLevelStr);
    }

    [Theory]
    [InlineData(GameMode.Normal, UICfg.ThemePanel)]
    [InlineData(GameMode.PushMap, UICfg.ThemePanel)]
    [InlineData(GameMode.Strip, UICfg.CommonQuestionTipPanel)]
    public void The_table_can_be_changed_except_below_a_hidden_picture(GameMode mode, string panel)
    {
        Open(mode);
        // The theme button belongs to the menu, and Tap fails on a hidden object, so the menu has
        // to be open.
        game.Tap(Panel, "btn_menu");
        game.Tap(Panel, "theme");
        Assert.True(UIKit.IsOpen(panel));
    }

    [Theory]
    [InlineData(GameMode.Normal, true), InlineData(GameMode.PushMap, true), InlineData(GameMode.Strip, false)]
    public void A_new_deal_after_a_dead_end_is_one_of_the_journey(GameMode mode, bool hasMoreDeals)
    {
        game.NewDeal(mode);
        string first = CardGame.Game.mGameCardsData.curLevelStr!;
        game.Open<GameLosePanel>(UICfg.GameLosePanel);
        Assert.Equal(hasMoreDeals, ShellGame.Shows(UICfg.GameLosePanel, "btn_newDeal"));
        // The button is hidden in this mode, and tapping it would fail.
        if (!hasMoreDeals)
            return;
        game.Tap(UICfg.GameLosePanel, "btn_newDeal");
        game.Run(1);
        // This also holds for the row that began with a free deal: a new deal after a loss moves
        // the player to the journey.
        Assert.Equal(GameMode.PushMap, CardGame.Game.gameMode);
        Assert.NotEqual(first, CardGame.Game.mGameCardsData.curLevelStr);
    }
}
