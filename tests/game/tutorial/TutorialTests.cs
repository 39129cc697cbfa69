/*
 * Plays the tutorial through the real panels and checks which steps are shown, completed or put
 * off. A Newcomer taps where the hint points and, in the long walks, meets one kind of Trouble at
 * every step; these walks end with a check of the completed steps or of the resulting state. The
 * shorter tests first set up progress through HallGame, GarageGame and the list of known steps,
 * then let the player act alone and check that a lesson he no longer needs stays away. Steps are
 * known by their GUIDE ids, which GuideManager keeps as completed or current.
 */
using static Pelvane.Tests.RunningGame;
using static Zanth.GuideConst;

namespace Pelvane.Tests;

public class TutorialTests
{
    /// <summary>
    /// None has to stay the zero value, because Newcomer compares Trouble with 0 to decide whether
    /// to disturb a step. A step is disturbed once, when its hand first points, and is tapped
    /// normally if it is still there or comes back. Offline flips the connection instead of cutting
    /// it: the first step goes offline, the second online again, and so on.
    /// </summary>
    public enum Trouble
    {
        None,
        Kill,
        Resize,
        DoubleClick,
        Offline,
        Escape,
        OwnerCloses,
    }

    /// <summary>
    /// Keep these in sorted order: the first walk compares them directly with the sorted keys of
    /// the completed steps. The race test also relies on their number.
    /// </summary>
    static readonly string[] firstDay = [GUIDE_1001, GUIDE_1002, GUIDE_1003, GUIDE_1004, GUIDE_1004_2, GUIDE_1005];

    static Vector2 Window(bool isWide) => isWide ? new(1920, 1080) : new(1080, 1920);

    /// <summary>
    /// isWide defaults to false, so only the undisturbed walk is played in both window shapes.
    /// </summary>
    [Theory]
    [InlineData(Trouble.None, false)]
    [InlineData(Trouble.None, true)]
    [InlineData(Trouble.Kill)]
    [InlineData(Trouble.Resize)]
    [InlineData(Trouble.DoubleClick)]
    [InlineData(Trouble.Offline)]
    [InlineData(Trouble.Escape)]
    [InlineData(Trouble.OwnerCloses)]
    public void A_new_player_is_led_from_the_first_vehicle_to_the_refits_of_the_first_win(Trouble trouble, bool isWide = false)
    {
        // Newcomer runs this callback after it has stored the known steps. None are given here, so
        // the tutorial starts from its very beginning.
        using var player = new Newcomer(Window(isWide), static () => Model<GameModel>().CurGameType.Value = 0) { Trouble = trouble };
        player.PlayUntilDone(GUIDE_1005);
        // The comparison is exact: a step missing from the first day fails, and so does one that
        // was completed too early.
        Assert.Equal(firstDay, Model<GuideModel>().completeGuideMap.Keys.Order());
        Assert.Equal(1, Model<GameModel>().GetLevelProgress());
        player.Game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(Trouble.None, false)]
    [InlineData(Trouble.None, true)]
    [InlineData(Trouble.Kill)]
    [InlineData(Trouble.Escape)]
    [InlineData(Trouble.OwnerCloses)]
    public void The_first_finished_vehicle_is_followed_by_the_way_to_the_list(Trouble trouble, bool isWide = false)
    {
        // One step is left on the vehicle, so the single refit tapped below finishes it and makes
        // the way to the list due.
        using var player = new Newcomer(Window(isWide), static () => HallGame.Work(truckId: 1, stepsLeft: 1), firstDay)
        {
            Trouble = trouble,
        };
        player.Game.Tap("refitBtn");
        player.Game.Tap("TruckNewRefitPanel/btn_refit");
        player.PlayUntilDone(GUIDE_1006);
        if (trouble != Trouble.Escape) // It ends for good a hint at something that the player will find anyway.
            player.Game.RunUntilShown("TruckMenuTruckListPanel");
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void The_number_on_the_lit_button_leads_on_like_the_button()
    {
        using var player = new Newcomer();
        player.PlayUntilShown(GUIDE_1001);
        // The badge lies over the lit button and could swallow the tap. Tapping it by its own path
        // shows that the guide takes it for a tap on the button.
        player.Game.Tap("GuidePanel/redPoint");
        player.PlayUntilShown(GUIDE_1002);
    }

    /// <summary>The lesson lights the button too, for who likes the part that is chosen already.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_chooses_a_part_himself_is_not_shown_how_again(bool putsLessonOff)
    {
        // Leaving out only GUIDE_1005 makes the lesson about choosing a part the next one due.
        // Starts gets the player to the refit, since no hand points there any more.
        using var player = new Newcomer(
            before: static () => HallGame.Work(truckId: 1, stepsLeft: 8),
            known: [.. firstDay.Except([GUIDE_1005])]
        )
        {
            Starts = ["refitBtn", "TruckNewRefitPanel/btn_refit"],
        };
        player.PlayUntilShown(GUIDE_1005);
        // Both ways must end alike: confirming the part completes the lesson whether it is still
        // on screen or was closed with Escape just before.
        if (putsLessonOff)
            player.Game.Escape();
        player.Game.Tap("ConfirmButton");
        player.Game.Run(3);
        Assert.True(GuideManager.Instance.IsGuideComplete(GUIDE_1005));
    }

    /// <summary>The game was closed while the choice was explained. The first row of the list has no options.</summary>
    [Fact]
    public void The_lesson_about_options_leads_back_to_a_refit_that_has_some()
    {
        using var player = new Newcomer(
            before: static () =>
            {
                HallGame.Work(truckId: 1, stepsLeft: 15);
                Career.Wrenches = 100;
            },
            known: [.. firstDay.Except([GUIDE_1005])]
        );
        // Making the step current by hand restores the state of a game that was closed in the
        // middle of this lesson.
        GuideManager.Instance.SetCurGuideId(GUIDE_1005);
        GuideManager.Instance.DoCurGuide();
        // The test waits and taps by itself instead of using PlayUntil, so exactly one tap on the
        // hinted row has to open the choice.
        player.Game.RunUntil(static () => Newcomer.Hint is { Fingertip: not null });
        player.Game.Hand.Tap(Newcomer.Hint!.Fingertip!.Value);
        player.Game.RunUntilShown("TruckMultiSelectOnePanel");
    }

    [Fact]
    public void Who_has_pressed_the_wrong_row_can_go_back_while_the_choice_is_explained()
    {
        using var player = new Newcomer(
            before: static () => HallGame.Work(truckId: 1, stepsLeft: 8),
            known: [.. firstDay.Except([GUIDE_1005])]
        )
        {
            Starts = ["refitBtn", "TruckNewRefitPanel/btn_refit"],
        };
        player.PlayUntilShown(GUIDE_1005);
        // Going back takes away the panel that the lesson explains. The hint has to leave with it,
        // and the two further seconds give any leftover of the step time to show up.
        player.Game.Tap("btn_back");
        player.Game.RunUntilShown("TruckNewRefitPanel");
        player.Game.RunUntil(static () => Newcomer.Hint == null);
        player.Game.Run(2);
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void Who_has_won_by_himself_is_not_shown_where_to_play()
    {
        // With GUIDE_1001 and GUIDE_1002 known, GUIDE_1003 would come next. The level and the win
        // event below stand for a game that the player won without being led to it.
        using var player = new Newcomer(before: static () => HallGame.Own(truckId: 1), known: [GUIDE_1001, GUIDE_1002]);
        GarageGame.SetLevel(2);
        RunningGame.Send(new KlondikeWinEvent());
        player.Game.Tap("refitBtn");
        player.Game.Tap("TruckNewRefitPanel/btn_refit");
        player.Game.RunUntil(static () => TruckDataQuery.InstanceZanth.GetDoneSteps(1).Any());
        // Six seconds give the lesson ample time to appear. Having no hint at all passes too,
        // since null differs from the id.
        player.Game.Run(6);
        Assert.NotEqual(GUIDE_1003, Newcomer.Hint?.GuideId);
    }

    [Fact]
    public void Who_goes_to_the_table_himself_is_not_shown_the_way_again()
    {
        using var player = new Newcomer(before: static () => HallGame.Own(truckId: 1), known: [GUIDE_1001, GUIDE_1002])
        {
            Starts = ["refitBtn", "TruckNewRefitPanel/btn_refit"],
        };
        player.PlayUntilShown(GUIDE_1003);
        // Escape only puts the lesson off. It is the player's own way to the table that must
        // complete it, which the last line waits for.
        player.Game.Escape();
        player.Game.Tap("enterGameBtn");
        player.Game.RunUntilShown("MainPanel");
        player.Game.RunUntil(static () => GuideManager.Instance.IsGuideComplete(GUIDE_1003));
    }

    [Fact]
    public void A_lesson_that_is_put_off_does_not_come_back_after_each_deal()
    {
        using var player = new Newcomer(Window(isWide: false), static () => Model<GameModel>().CurGameType.Value = (int)GameType.Solitaire);
        player.PlayUntilShown(GUIDE_1001);
        player.Game.Escape();
        player.Game.Tap("TruckMainPanel/enterGameBtn");
        player.Game.RunUntilShown("MainPanel");
        player.Game.Run(2);
        // Returning to the workshop is the moment at which a lesson that was put off could start
        // again; the three seconds after it give it the chance.
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        player.Game.RunUntilReady("TruckMainPanel/refitBtn");
        player.Game.Run(3);
        Assert.False(GuideManager.Instance.Guiding);
    }

    [Fact]
    public void Who_fits_the_first_part_himself_is_not_led_to_the_refits_at_the_next_start()
    {
        using var player = new Newcomer();
        player.PlayUntilShown(GUIDE_1001);
        player.Game.Escape();
        player.Game.Tap("refitBtn");
        player.Game.Tap("TruckNewRefitPanel/btn_refit");
        // The lesson must count as completed as soon as the first step of the vehicle is done,
        // because a later start would otherwise lead the player there again.
        player.Game.RunUntil(static () => TruckDataQuery.InstanceZanth.GetDoneSteps(1).Any());
        Assert.True(GuideManager.Instance.IsGuideComplete(GUIDE_1001));
    }

    [Theory]
    [InlineData(GUIDE_1004)]
    [InlineData(GUIDE_1004_2)]
    public void Who_fits_the_next_part_himself_is_not_led_there_again(string lesson)
    {
        // The callback runs after Newcomer has stored its own, empty list of known steps, so the
        // list set here is the one that counts. It holds all of the first day but the tested
        // lesson, which is also made current.
        using var player = new Newcomer(before: () =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 9);
            GuideManager.Instance.SetGuideCompleteData(firstDay.Except([lesson]));
            GuideManager.Instance.SetCurGuideId(lesson);
        });
        player.PlayUntilShown(lesson);
        // Some steps of the vehicle may be done already, so the test waits for the count to rise
        // above this number and not merely for any finished step.
        int done = TruckDataQuery.InstanceZanth.GetDoneSteps(1).Count();
        player.Game.Escape();
        player.Game.Tap("TruckNewRefitPanel/btn_refit");
        player.Game.Tap("TruckMultiSelectOnePanel/ConfirmButton");
        player.Game.RunUntil(() => TruckDataQuery.InstanceZanth.GetDoneSteps(1).Count() > done);
        Assert.True(GuideManager.Instance.IsGuideComplete(lesson));
    }

    [Fact]
    public void Escape_puts_no_lesson_off_that_has_not_been_seen_yet()
    {
        using var player = new Newcomer();
        // PlayUntil checks its condition before it acts, so it stops at the first sight of the
        // hint, before the player can tap and while the hand may not point yet.
        player.PlayUntil(static () => Newcomer.Hint != null, "a lesson");
        player.Game.Hand.Key(Key.Escape);
        // This is also met when there is no hint at all. If Escape did close the lesson, the wait
        // therefore ends and the check below fails on the missing id.
        player.Game.RunUntil(static () => Newcomer.Hint is not { Fingertip: null });
        player.Game.Run(1);
        Assert.Equal(GUIDE_1001, Newcomer.Hint?.GuideId);
    }

    [Fact]
    public void Who_opens_the_vehicle_list_himself_is_not_led_there_again()
    {
        using var player = new Newcomer(before: static () => HallGame.Work(truckId: 1, stepsLeft: 1), known: firstDay);
        player.Game.Tap("refitBtn");
        player.Game.Tap("TruckNewRefitPanel/btn_refit");
        player.PlayUntilShown(GUIDE_1006);
        player.Game.Escape();
        player.Game.Run(1);
        // The event stands for the player opening the list. No frame runs before the check, so the
        // lesson has to be completed while the event is being sent.
        RunningGame.Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));
        Assert.True(GuideManager.Instance.IsGuideComplete(GUIDE_1006));
    }

    [Theory]
    [InlineData(Trouble.None, false)]
    [InlineData(Trouble.None, true)]
    [InlineData(Trouble.Kill)]
    [InlineData(Trouble.Resize)]
    [InlineData(Trouble.DoubleClick)]
    [InlineData(Trouble.Escape)]
    [InlineData(Trouble.OwnerCloses)]
    public void A_player_who_reaches_the_garage_is_led_to_a_first_decoration(Trouble trouble, bool isWide = false)
    {
        // The garage tab is among the Starts because the player may have to open it himself when
        // no hand points there, for example after a step was put off.
        using var player = new Newcomer(Window(isWide), static () => GarageGame.Reach(level: 21), firstDay)
        {
            Trouble = trouble,
            Starts = ["tab_garage/btn_menuItem"],
        };
        player.PlayUntilDone(GUIDE_1007_4);
        player.Game.RunUntilEditIsOver();
        // 101 is the decoration that the lesson sells. The next test shows that 100 stands at this
        // point as long as nothing is bought.
        Assert.Equal(101, GarageGame.ShownAt(GuideManager.GARAGE_GUIDE_POINT_ID));
        player.Game.AssertAllIsWell();
    }

    [Theory, InlineData("close"), InlineData("option_100")]
    public void Who_does_not_want_the_first_decoration_need_not_buy_it(string other)
    {
        using var player = new Newcomer(before: static () => GarageGame.Reach(level: 21), known: firstDay)
        {
            Starts = ["tab_garage/btn_menuItem"],
        };
        player.PlayUntilShown(GUIDE_1007_4);
        // The gems are read once the offer is on screen, so that only the tap below could change
        // them. Neither closing nor picking option 100 may cost anything or place decoration 101.
        int gems = Career.Gems;
        player.Game.Tap($"GuidePanel/{other}");
        player.Game.Run(1);
        Assert.False(GuideManager.Instance.Guiding);
        Assert.Equal((100, gems), (GarageGame.ShownAt(GuideManager.GARAGE_GUIDE_POINT_ID), Career.Gems));
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void The_first_lesson_begins_when_the_levels_card_has_gone()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilShown("MainPanel/FlyTipObj");
        game.RunUntilShown("GuideCardPanel");
        // No frame runs between the card's appearance and this check, so the tip must be gone by
        // the time the card is up, not shortly after.
        Assert.False(Shows("MainPanel/FlyTipObj"));
        game.RunUntilReady("GuideCardPanel/btn_skip");
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_hidden_pictures_are_out_of_reach_until_the_first_deal_has_been_explained()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        // So many wins rule out that the button is missing for want of progress. Only the
        // unfinished explanation can then hide it.
        for (int wins = 0; wins < 99; wins++)
            StripDataController.instance.StripPassLevelCountAdd();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilReady("GuideCardPanel/btn_skip");
        Assert.False(Shows("MainPanel/btn_strip"));
        game.Escape(); // It skips the rest of the tutorial, as the button does.
        game.RunUntilReady("MainPanel/btn_strip");
    }

    /// <summary>
    /// Either sign is enough to silence the hint: only (false, false) expects guiding. With (true,
    /// false) the step GUIDE_1007 is completed, and with (false, true) decoration 101 is owned
    /// although the step is not.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_way_to_the_garage_is_shown_until_the_player_has_gone_it(bool hasGone, bool hasBought)
    {
        using var game = new FeatureGame(() =>
        {
            GarageGame.Reach(level: 21);
            GuideManager.Instance.SetGuideCompleteData(hasGone ? [.. firstDay, GUIDE_1007] : firstDay);
            if (hasBought)
                Model<GarageModel>().UnlockDecoration(101);
        });
        game.Run(3);
        Assert.Equal(!hasGone && !hasBought, GuideManager.Instance.Guiding);
    }

    [Fact]
    public void Who_closes_the_hint_at_the_garage_and_goes_there_by_himself_is_shown_the_way_no_more()
    {
        using var game = new FeatureGame(static () =>
        {
            GarageGame.Reach(level: 21);
            GuideManager.Instance.SetGuideCompleteData(firstDay);
        });
        game.RunUntil(static () => GuideManager.Instance.Guiding);
        game.Run(1);
        game.Escape();
        game.EnterGarage();
        game.Run(1);
        // The garage has a hint of its own, which is turned away as well, so no lesson has been
        // followed by its hand when the player leaves.
        game.Escape();
        game.Tap("tab_workshop/btn_menuItem");
        game.RunUntilHallIsBack();
        // The restart shows that the visit itself was remembered beyond the session.
        game.Restart();
        game.Run(3);
        Assert.False(GuideManager.Instance.Guiding);
    }

    [Fact]
    public void A_refit_that_nobody_can_pay_for_does_not_hold_up_the_way_to_the_garage()
    {
        // GUIDE_1004_2 is current and asks for a refit, but without wrench tokens it cannot be
        // done. The garage lesson has to come up all the same instead of waiting behind it.
        using var player = new Newcomer(
            before: static () =>
            {
                GarageGame.Reach(level: 21);
                GarageGame.Hold(GamePropId.WrenchToken, 0);
                GuideManager.Instance.SetCurGuideId(GUIDE_1004_2);
            },
            known: [GUIDE_1001, GUIDE_1002, GUIDE_1003, GUIDE_1004]
        );
        player.PlayUntilShown(GUIDE_1007);
    }

    [Theory]
    [InlineData(Trouble.None, false)]
    [InlineData(Trouble.None, true)]
    [InlineData(Trouble.Kill)]
    [InlineData(Trouble.Resize)]
    [InlineData(Trouble.DoubleClick)]
    [InlineData(Trouble.Escape)]
    [InlineData(Trouble.OwnerCloses)]
    public void A_first_visit_to_the_race_hall_leads_through_the_race_and_back(Trouble trouble, bool isWide = false)
    {
        using var player = new Newcomer(
            Window(isWide),
            static () =>
            {
                HallGame.Work(truckId: 1, stepsLeft: 0);
                HallGame.Own(truckId: 2);
                GarageGame.SetLevel(15);
            },
            [.. firstDay, GUIDE_1006]
        )
        {
            // Besides the disturbance at each step, Kill strikes once more at the race sign-up,
            // when the player is about to enter.
            Trouble = trouble,
            // No hand points at the race button again after a kill in the race.
            Starts = trouble == Trouble.Kill ? [SeasonPlayer.Entry, SeasonPlayer.RaceButton] : [SeasonPlayer.Entry],
        };
        player.PlayUntilDone(GUIDE_1008_5);
        string[] steps = [GUIDE_1008_2, GUIDE_1008_3, GUIDE_1008_3_0, GUIDE_1008_3_2, GUIDE_1008_4, GUIDE_1008_5];
        // Sorted, the keys begin with the six steps of the first day and GUIDE_1006, so 6 + 1 = 7
        // are skipped. What remains must be exactly the race steps, with GUIDE_1008_6 still open.
        Assert.Equal(steps, Model<GuideModel>().completeGuideMap.Keys.Order().Skip(firstDay.Length + 1));
        Assert.True(Shows("CommonGuideHandPanel/arrowIcon"));
        // The last step is shown by the hand panel's arrow and not by the guide panel. Opening the
        // leaderboard completes it at once.
        player.Game.Tap("RaceMainPanel/btn_leaderboard");
        Assert.True(GuideManager.Instance.IsGuideComplete(GUIDE_1008_6));
        player.Game.AssertAllIsWell();
    }
}
